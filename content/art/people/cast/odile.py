"""Story 168: late for her own wedding, in a balloon. One eyebrow has always known it."""
from people.look import *

LOOK = Look(
    'Odile',
    Face(jaw=-2, chin=6, cheek=-1, eye=1.08, slant=7, nose=1.05, lips=1.2, brow=17, quirk=18, gap=True),
    Build(neck=33, shoulder=134, chest=97, waist=76, hip=112, leg=60, arm=29, bust=13, down=30, sink=-4, swing=0.9),
    *('#c98d5b', '#2a1b28', '#5a3420', '#b23f52', '#dc6058'),
    hairstyles=('lilac', 'rose', 'sky'),
    outfits=(('bridal', '#fff6ee'), ('shepherdess', '#f294ac'), ('storm', '#2f3f78'), ('sun', '#ffc23f')),
    poses=('hip', 'gesture', 'hold'),
    holds='roses',
    accessories=('veil',),
    marks=('soot', 'mask'),
    tilt=-2,
    tones=('#f5cbab', '#95593a', '#6f4430'),
)
