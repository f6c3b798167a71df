"""Story 158: the night train's customer service. He works in what used to be a broom cupboard."""
from people.look import *

LOOK = Look(
    'Steward',
    Face(jaw=6, chin=4, cheek=-3, nose=1.25, bridge=5, lips=1.0, eye=0.96, slant=0, brow=14, lashes=False, quirk=4),
    Build(neck=42, shoulder=152, chest=108, waist=92, hip=106, leg=64, arm=34, bust=4, down=-20, sink=2, swing=0.5),
    *('#e8bd96', '#4a3038', '#5f7a3f', '#b8625a', '#e87a6c'),
    hairstyles=('parted',),
    outfits=(('suit', '#2f5fb0'),),
    poses=('gesture',),
    extras=('spectacles',),
    tilt=2,
)
