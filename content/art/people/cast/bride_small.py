"""The same for whoever is small and round: the dress was made for her."""
from dataclasses import replace

from people.cast.bride import LOOK as TALL
from people.cast.odile_small import LOOK as ODILE
from people.look import *

LOOK = replace(TALL, name='BrideSmall', face=ODILE.face, build=ODILE.build)
