"""The people of the stories."""
from dataclasses import dataclass

from kit.body import Body
from kit.face import Head
from kit.pen import *

SOFT, ROUND, LONG = Head(132, 66), Head(138, 74, 152), Head(126, 62, 145)
SQUARE, STRONG, LEAN = Head(138, 80, 150, True), Head(142, 84, 154, True), Head(130, 72, 147, True)

STUBBLE = (
    'M356 428 C366 500 420 546 500 552 C580 546 634 500 644 428 C634 452 610 470 580 468 C550 456 530 462 500 462 '
    'C470 462 450 456 420 468 C390 470 366 452 356 428 Z'
)


@dataclass(frozen=True)
class Look:
    name: str
    head: Head
    body: Body
    skin: str
    hair: str
    eyes: str
    lips: str
    hairstyles: tuple  # the first is the usual one
    outfits: tuple  # (outfit, colour)
    blush: str = '#ee6f72'
    beard: str = ''

    @property
    def brow(self):
        return dark(self.hair, 0.3)


WOMEN, MEN = ('waves', 'bun', 'bob', 'curls'), ('quiff', 'parted', 'crop')


def woman(blazer, dress, gown, tee=BERRY):
    return ('tee', tee), ('blazer', blazer), ('sundress', dress), ('gown', gown)


def man(shirt, hoodie, leather, suit):
    return ('shirt', shirt), ('hoodie', hoodie), ('leather', leather), ('suit', suit)


LOOKS = (
    Look(
        'Maya',
        SOFT,
        Body(42, 188, 146, 110, 164, 33, akimbo=True),
        '#f6c3a0',
        '#6b3326',
        '#4f8a5b',
        '#cf5364',
        ('waves', 'bun', 'bob'),
        woman('#2f8f7f', '#e8795f', '#c8385a'),
    ),
    Look(
        'Amara',
        LONG,
        Body(42, 192, 150, 116, 174, 34),
        '#9a5b3c',
        '#3b2630',
        '#5a3320',
        '#a83a4c',
        ('curls', 'bun', 'bob'),
        woman('#8a6fd1', '#f4b63f', '#2b8c86', TEAL),
        '#d6504e',
    ),
    Look(
        'June',
        ROUND,
        Body(46, 204, 168, 142, 196, 38),
        '#f3c9ac',
        '#c8642b',
        '#3f7fae',
        '#d4606c',
        ('bob', 'waves', 'bun'),
        woman('#34507c', '#57a68f', '#6b4aa8', '#34507c'),
    ),
    Look(
        'Noah',
        SQUARE,
        Body(60, 244, 186, 154, 162, 42),
        '#b87850',
        '#241a22',
        '#5b3a22',
        '#a8584c',
        ('quiff', 'parted', 'crop'),
        man('#6fa3c8', '#c8385a', '#4a3540', '#2c3f66'),
        '#d65f56',
    ),
    Look(
        'Leo',
        LEAN,
        Body(54, 226, 170, 142, 154, 38),
        '#f2c09a',
        '#b5793a',
        '#3d7a8c',
        '#c4706a',
        ('parted', 'quiff', 'crop'),
        man('#f0e3d2', '#2f8f7f', '#7a4630', '#54426e'),
    ),
    Look(
        'Idris',
        STRONG,
        Body(64, 258, 200, 172, 178, 46),
        '#70432f',
        '#1d151b',
        '#3f2618',
        '#8a4540',
        ('crop', 'quiff', 'parted'),
        man('#d9805a', '#56688f', '#2e2a38', '#3a3440'),
        '#a34a3c',
        shape(STUBBLE, '#1d151b', more='opacity=".42"'),
    ),
)
BY_NAME = {look.name: look for look in LOOKS}
