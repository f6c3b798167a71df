"""Story 168: she rules, and she has not seen a thing since Tuesday."""
from people.cast.lind import LOOK as LIND
from people.look import *

LOOK = Look(
    'Dowager',
    Face(
        jaw=3, chin=9, cheek=-4, eye=0.95, slant=5, nose=1.4, bridge=6, lips=0.7, brow=8, heavy=11, age=1, squints=1.3
    ),
    LIND.build,
    *('#f3d5c8', '#8f8094', '#5f8f96', '#b02f4a', '#e8506a'),
    hairstyles=('tower',),
    outfits=(('regent', '#2d2239'),),
    poses=('relaxed', 'gesture'),
    tilt=-4,
)
