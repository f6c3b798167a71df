"""Story 168: the bride, who has come eight hours early, and has not said one wrong word. What looks like skin is her
gloves."""
from dataclasses import replace

from people.cast.odile import LOOK as ODILE
from people.look import *

LOOK = replace(
    ODILE,
    name='Bride',
    skin='#f7f0fa',
    blush='#f7f0fa',
    hairstyles=('lace',),
    outfits=ODILE.outfits[:1],
    poses=('folded',),
    extras=('veil',),
    accessories=(),
    marks=(),
    tilt=0,
    tones=(),
    veiled=True,
)
