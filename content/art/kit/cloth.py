"""The tailor's patterns. An outfit is a file in people/outfits with `draw(body, color)`: it measures the body, and so
fits all."""
from kit.body import MIDDLE
from kit.pen import *


def bodice(b, bottom, ease=5, wide=24, deep=40, point=False, armholes=False, flare=0):
    """From the shoulders down. The neckline is `wide` beyond the neck and `deep` below its foot."""
    line = b.shoulder_line(ease)
    line[0] = (MIDDLE + b.neck + wide, 632 - ease + (wide - 24) * 0.3)
    if armholes:
        line = [line[0], (MIDDLE + b.shoulder - 66, 662 - ease), (MIDDLE + b.chest - 24, 740)]
    right = [*line, *b.sides(806, bottom, ease)]
    right[-1] = (right[-1][0] + flare, bottom)
    left = [(2 * MIDDLE - x, y) for x, y in reversed(right)]
    (x, y), low = right[0], right[0][1] + deep
    neck = (
        f' L{MIDDLE} {low} L{x:.1f} {y:.1f} Z'
        if point
        else f' C{2 * MIDDLE - x + 6:.1f} {low + deep * .3:.1f} {x - 6:.1f} {low + deep * .3:.1f} {x:.1f} {y:.1f} Z'
    )
    return curve(*right) + f' Q{MIDDLE} {bottom + 14} {left[0][0]:.1f} {left[0][1]:.1f}' + through(left) + neck


def strapless(b, bottom, ease=5, top=770, dip=26):
    """A heart-shaped upper edge."""
    side = b.sides(790, bottom, ease)
    left = [(2 * MIDDLE - x, y) for x, y in reversed(side)]
    x = side[0][0]
    return (
        f'M{MIDDLE} {top + dip} C{MIDDLE + 20} {top - 26} {x - 34:.1f} {top - 32} {x:.1f} 790'
        + through(side)
        + f' L{left[0][0]:.1f} {left[0][1]:.1f}'
        + through(left)
        + f' C{1000 - x + 34:.1f} {top - 32} {MIDDLE - 20} {top - 26} {MIDDLE} {top + dip} Z'
    )


def skirt(b, top=1010, flare=70, bottom=1520, ease=5):
    x = b.side(top, ease)
    hip = b.side(1190, ease) + flare * 0.25
    return symmetric(
        [
            (x, top),
            ((x + hip) / 2 + 4, top + 80),
            (hip, 1190),
            (b.side(1350, ease) + flare * 0.7, 1360),
            (b.side(1500, ease) + flare, bottom),
        ]
    )


def trousers(b, color, top=1150, ease=5):
    return (
        solid(color, symmetric(b.sides(top, 1520, ease)))
        + stroke('M500 1330 V1520', INK, 7)
        + fold(
            color, 'M500 1200 V1320', 'M470 1330 C440 1318 420 1310 400 1308', 'M530 1330 C560 1318 580 1310 600 1308'
        )
    )


def fold(color, *lines, width=5):
    return ''.join(stroke(d, dark(color, 0.5), width, 'opacity=".6"') for d in lines)


def belt(b, y, color, ease=7, tall=30):
    x, low = b.side(y, ease), b.side(y + tall, ease)
    return shape(
        f'M{1000 - x} {y} Q500 {y + 14} {x} {y} L{low} {y + tall} Q500 {y + tall + 14} {1000 - low} {y + tall} Z',
        color,
        INK,
        6,
    )


def lapels(b, color, deep=880, ease=8):
    """The turned collar of a jacket that closes at `deep`."""
    x = MIDDLE + b.neck + 20
    right = (
        f'M{x} {626 - ease} L{x + 34} 700 L{x + 52} 742 L{x + 26} 752 L{x + 36} 772 L{MIDDLE + 2} {deep} '
        f'C{MIDDLE + 26} 800 {x - 14} 720 {x - 6} {640 - ease} Z'
    )
    return mirrored(shape(right, color, INK, 6), MIDDLE)


def buttons(y0, y1, count, color, x=MIDDLE, r=8):
    return ''.join(
        oval(x, y0 + (y1 - y0) * i / max(1, count - 1), r, fill=color, line=INK, width=4) for i in range(count)
    )
