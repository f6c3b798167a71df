"""An evening gown: satin, a jewelled belt, a pendant."""
from kit.cloth import *


def draw(b, color):
    top, low = strapless(b, 1016, 5, 766, 34), skirt(b, 1000, 30)
    gleam = stroke('M430 1060 C400 1200 400 1340 420 1500', light(color, 0.5), 26, 'opacity=".3"') + stroke(
        'M470 1070 C456 1220 450 1360 460 1500', light(color, 0.5), 9, 'opacity=".45"'
    )
    stones = ''.join(
        shape(star(500 + x, 1018 + 8 * (1 - (x / 110) ** 2), 10, 0.4, 4), WHITE) for x in range(-88, 89, 44)
    )
    neck = stroke(
        f'M{500 - b.neck - 14} 628 C{500 - 40} 690 470 714 500 722 C530 714 {500 + 40} 690 {500 + b.neck + 14} 628',
        GOLD,
        5,
    ) + shape('M500 718 L514 736 L500 762 L486 736 Z', '#9fe0f0', INK, 4)
    slit = shape(
        'M590 1200 C580 1300 590 1420 620 1520 L700 1520 C650 1420 620 1300 590 1200 Z',
        dark(color, 0.38),
        more='opacity=".55"',
    )
    return (
        solid(color, low)
        + clipped(low, gleam, slit)
        + fold(color, 'M556 1050 C580 1180 590 1260 590 1200', 'M540 1060 C560 1240 556 1380 552 1500')
        + solid(color, top)
        + fold(color, 'M440 900 C460 940 480 970 490 1000', 'M560 900 C540 940 520 970 510 1000')
        + clipped(top, stroke('M392 800 C402 860 400 900 412 960', light(color, 0.5), 16, 'opacity=".35"'))
        + belt(b, 996, GOLD)
        + stones
        + neck
    )
