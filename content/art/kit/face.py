"""Heads and what they show: brows, eyes, nose and mouth."""
from dataclasses import dataclass

from kit.pen import *

EYE_Y, EYE_X = 392, 67


@dataclass(frozen=True)
class Expression:
    """Lengths are pixels of the figure; up is positive. `brow` is inner end, arch, outer end."""

    brow: tuple = (0, 14, 0)
    open: float = 1.0  # upper lids: 1 is at rest, 0 closed
    squint: float = 0.0  # lower lids, up to 1
    look: tuple = (0, 0)
    closed: str = ''  # 'joy' or 'rest': closed eyes
    smile: float = 4  # corners of the mouth
    width: float = 40
    mouth: float = 0  # how far it is open
    teeth: bool = True
    tilt: float = 0  # one corner higher
    blush: float = 0.22
    extra: str = ''  # 'tears', 'sweat', 'hearts'
    lift: float = 0  # one brow higher


@dataclass(frozen=True)
class Head:
    jaw: float  # half width at the corners of the jaw
    chin: float
    cheek: float = 148
    man: bool = False

    def outline(self):
        return symmetric(
            [
                (500, 150),
                (582, 168),
                (636, 232),
                (500 + self.cheek, 330),
                (500 + self.cheek - 3, 402),
                (500 + self.jaw, 470),
                (500 + self.chin + 8, 526),
                (500, 556),
            ]
        )

    def draw(self, skin):
        inner = dark(skin, 0.34)
        ear = form(skin, 'M640 372 C662 350 684 366 680 398 C676 430 660 452 642 444 Z', depth=8)
        rim = shape('M640 372 C662 350 684 366 680 398 C676 430 660 452 642 444 Z', skin, INK, 14)
        ears = mirrored(
            rim + ear + stroke('M654 384 C668 380 670 396 660 410 C656 418 658 424 652 430', inner, 4), 500
        )
        return ears + solid(skin, self.outline(), depth=24)


def eye(side, look, e):
    x, y = 500 + side * EYE_X, EYE_Y
    size = 0.9 if look.head.man else 1
    w = 35 * size
    inner, outer = (x - side * w, y + 7), (x + side * w, y - 3)
    lid_color = INK
    if e.closed:
        bend = -24 if e.closed == 'joy' else 14
        lash = '' if look.head.man else f' M{outer[0]} {y + 4} L{outer[0] + side * 12} {y + (8 if bend < 0 else -2)}'
        return stroke(
            f'M{inner[0]} {y + 6} C{x - side * 16} {y + 6 + bend} {x + side * 16} {y + 4 + bend} {outer[0]} {y + 4}'
            + lash,
            lid_color,
            9 if not look.head.man else 8,
        )
    up, low = 34 * size * e.open, 23 * size * (1 - 0.6 * e.squint)
    upper = f'C{inner[0] + side * 10} {y - up} {outer[0] - side * 18} {y - up * 1.16} {outer[0]} {outer[1]}'
    white = (
        f'M{inner[0]} {inner[1]} {upper} C{outer[0] - side * 10} {y + low} {inner[0] + side * 18} {y + low * 1.25} '
        f'{inner[0]} {inner[1]} Z'
    )
    ix, iy = x + e.look[0] - side * 1.5, y - 2 - e.look[1]
    r = 21.5 * size
    iris = down(dark(look.eyes, 0.55), look.eyes, light(look.eyes, 0.35))
    ball = shape(white, '#fffdf8') + clipped(
        white,
        iris.defs,
        oval(ix, iy, r, r * 1.1, iris.fill, dark(look.eyes, 0.7), 3),
        oval(ix, iy, r * 0.46, r * 0.52, '#1d0f1a'),
        shape(white, 'none', '#8d6a86', 12, f'opacity=".38" transform="translate(0 {-up * .12:.1f})"'),
        oval(ix - 7, iy - 8, 6.2, 7, WHITE),
        oval(ix + 8, iy + 9, 3.2, 3.6, WHITE, more='opacity=".8"'),
    )
    thick = 5 if look.head.man else 6.5
    wing = 3 if look.head.man else 11
    tip = (outer[0] + side * wing, outer[1] - wing * 0.75)
    lid = (
        f'M{inner[0]} {inner[1]} {upper} L{tip[0]} {tip[1]} C{outer[0] - side * 16} {y - up * 1.16 - thick * 1.5} '
        f'{inner[0] + side * 10} {y - up - thick * 1.1} {inner[0]} {inner[1]} Z'
    )
    fold_y = y - up * 0.82 - thick - 6
    fold = f'M{x - side * 18} {fold_y + 4} C{x - side * 4} {fold_y - 4} {x + side * 18} {fold_y - 3} {x + side * 31} {fold_y + 11}'
    under = f'M{outer[0] - side * 2} {y + 2} C{outer[0] - side * 12} {y + low * .9} {x} {y + low * .95} {x - side * 12} {y + low * .86}'
    return (
        ball
        + stroke(under, dark(look.skin, 0.6), 3)
        + shape(lid, lid_color, lid_color, 2)
        + stroke(fold, dark(look.skin, 0.42), 3)
    )


def brow(side, look, e):
    x = 500 + side * EYE_X
    y = 341 if look.head.man else 336
    inner, arch, outer = e.brow
    up = e.lift if side > 0 else 0
    t = 15 if look.head.man else 10.5
    a, m, o = (x - side * 33, y - inner - up), (x + side * 10, y - arch - up), (x + side * 43, y - outer - up + 6)
    d = (
        f'M{a[0]} {a[1] - t * .4} C{x - side * 16} {a[1] - t * .6 - (arch - inner) * .6} {m[0]} {m[1] - t * .6} {o[0]} {o[1]} '
        f'C{m[0]} {m[1] + t * .6} {x - side * 14} {a[1] + t * .55 - (arch - inner) * .5} {a[0] + side * 2} {a[1] + t * .6} Z'
    )
    return shape(d, look.brow, look.brow, 3)


def nose(look):
    shade = dark(look.skin, 0.35)
    wide = 17 if look.head.man else 13
    return shape(
        f'M505 398 C509 420 {508 + wide} 440 {505 + wide} 452 C516 460 508 458 504 455 Z', shade, more='opacity=".32"'
    ) + stroke(f'M{500 - wide} 452 C{492} 461 {508} 461 {500 + wide} 452', dark(look.skin, 0.58), 4.5)


def mouth(look, e):
    y, w = 494, e.width * (1.06 if look.head.man else 1)
    left, right = (500 - w, y - e.smile + e.tilt), (500 + w, y - e.smile - e.tilt)
    sag = y + e.smile * 0.55
    line = f'C{500 - w * .45} {sag} {500 + w * .45} {sag} {right[0]} {right[1]}'
    lips, full = look.lips, 7 if look.head.man else 10
    bow = full * (1.75 if e.smile > -3 else 1.15)
    upper = (
        f'M{left[0] + 3} {left[1]} C{500 - w * .5} {sag - full * 1.1} 491 {sag - bow} 500 {sag - full * 1.05} '
        f'C509 {sag - bow} {500 + w * .5} {sag - full * 1.1} {right[0] - 3} {right[1]} '
        f'C{500 + w * .45} {sag} {500 - w * .45} {sag} {left[0] + 3} {left[1]} Z'
    )
    low = sag + e.mouth * 1.33 + max(0, -e.smile)
    lower = (
        f'M{left[0] + w * .2} {left[1] + (sag - left[1]) * .45} C{500 - w * .55} {low + full * 1.5} {500 + w * .55} {low + full * 1.5} '
        f'{right[0] - w * .2} {right[1] + (sag - right[1]) * .45} C{500 + w * .4} {sag} {500 - w * .4} {sag} {left[0] + w * .2} {left[1] + (sag - left[1]) * .45} Z'
    )
    if e.mouth and not e.teeth:
        return (
            oval(500, y + 4, w * 0.78, e.mouth * 0.8, lips)
            + oval(500, y + 4, w * 0.55, e.mouth * 0.58, '#6d1c33', dark(lips, 0.65), 3)
            + oval(500, y + e.mouth * 0.42, w * 0.3, e.mouth * 0.18, '#e8737f')
        )
    art = shape(lower, light(lips, 0.16)) + shape(upper, lips)
    if not e.mouth:
        gleam = '' if look.head.man else stroke(f'M492 {sag + full * .55} H505', WHITE, 3, 'opacity=".45"')
        return art + gleam + stroke(f'M{left[0]} {left[1]} {line}', dark(lips, 0.62), 5)
    hole = f'M{left[0]} {left[1]} {line} C{500 + w * .62} {low} {500 - w * .62} {low} {left[0]} {left[1]} Z'
    inside = oval(500, y + e.smile * 0.4 + e.mouth * 1.05, w * 0.55, e.mouth * 0.42, '#e8737f')
    if e.teeth:
        tall = min(15, e.mouth * 0.5)
        inside += shape(
            f'M{left[0]} {left[1] - 8} {line} L{right[0]} {right[1] + tall} C{500 + w * .45} {sag + tall} '
            f'{500 - w * .45} {sag + tall} {left[0]} {left[1] + tall} Z',
            WHITE,
        )
    return art + shape(hole, '#6d1c33') + clipped(hole, inside) + stroke(hole, dark(lips, 0.65), 4.5)


EXTRAS = {
    'tears': mirrored(
        shape(
            'M590 420 C592 440 608 458 602 474 C594 486 578 482 576 468 C574 450 584 440 582 420 Z',
            '#b5e4f5',
            '#5aa6cc',
            3,
        )
        + stroke('M584 462 C584 468 586 472 590 474', WHITE, 4),
        500,
    ),
    'sweat': shape('M598 262 C614 286 618 304 604 312 C586 314 586 288 598 262 Z', '#b9e6f5', '#5aa6cc', 4),
    'hearts': '',
}


def face(look, e):
    blush = around(f'{look.blush}/1', (0.55, f'{look.blush}/.55'), (1, f'{look.blush}/0'))
    cheeks = ''.join(
        oval(500 + side * 92, 446, 40, 25, blush.fill, more=f'opacity="{e.blush * 1.8}"') for side in (-1, 1)
    )
    eyes = ''.join(eye(side, look, e) + brow(side, look, e) for side in (-1, 1))
    if e.extra == 'hearts':
        heart = 'M0 17 C-26 -2 -20 -20 -9 -20 C-3 -20 0 -15 0 -11 C0 -15 3 -20 9 -20 C20 -20 26 -2 0 17 Z'
        eyes = ''.join(
            group(shape(heart, '#e8395c', INK, 4), at=(500 + side * EYE_X, EYE_Y), scale=1.5) + brow(side, look, e)
            for side in (-1, 1)
        )
    return blush.defs + cheeks + eyes + nose(look) + look.beard + mouth(look, e) + EXTRAS.get(e.extra, '')


def blink(look):
    """Lids over the open eyes of any expression."""
    rest = Expression(closed='rest')
    lids = ''.join(
        oval(500 + side * (EYE_X + 3), EYE_Y - 7, 48, 38, look.skin) + eye(side, look, rest) for side in (-1, 1)
    )
    return lids
