"""The same bride, small and round."""
from dataclasses import replace

from people.cast.odile import LOOK as TALL
from people.look import *

LOOK = replace(
    TALL,
    name='OdileSmall',
    face=replace(TALL.face, jaw=9, chin=-4, cheek=10, nose=0.85, bridge=-4),
    build=Build(
        neck=39, shoulder=146, chest=122, waist=108, hip=150, leg=82, arm=38, bust=30, belly=12, down=86, sink=8
    ),
)
