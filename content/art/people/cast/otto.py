"""Story 168: the groom. Nobody has ever let him get to the end of a sentence."""
from people.look import *

LOOK = Look(
    'Otto',
    Face(jaw=1, chin=4, cheek=4, eye=1.04, slant=-2, nose=1.2, bridge=-3, lips=1.0, brow=11, lashes=False),
    Build(neck=39, shoulder=146, chest=106, waist=90, hip=108, leg=62, arm=33, bust=4, down=-24, swing=0.6),
    *('#f9cfb8', '#b9854f', '#4f8fc0', '#cf5f6c', '#f2727e'),
    hairstyles=('wig',),
    outfits=(('satin', '#fbf5fa'),),
    poses=('pocket', 'gesture'),
    marks=('mask',),
    tilt=5,
)
