"""A leather jacket over a plain shirt."""
from kit.cloth import *


def draw(b, color):
    inner, jacket = bodice(b, 1190, 3, deep=36), bodice(b, 1170, 12, deep=30)
    half = clipped('M0 500 H444 L420 1300 H0 Z M556 500 H1000 V1300 H580 Z', solid(color, jacket))
    zip_line = stroke('M445 780 L430 1176', INK, 14) + stroke(
        'M445 780 L430 1176', '#cfc6d0', 5, 'stroke-dasharray="5 8"'
    )
    return (
        trousers(b, '#3f4f70')
        + solid('#f4ece4', inner)
        + fold('#d9b7a4', 'M470 960 C490 980 510 984 530 980')
        + solid(color, *b.sleeves(0.98, 11, 2))
        + half
        + mirrored(zip_line, 500)
        + b.creases(INK, 5, ease=10, bottom=1000)
        + lapels(b, light(color, 0.14), 800, 10).replace('L502 800', 'L548 800')
        + mirrored(stroke('M604 940 L650 900', '#cfc6d0', 7) + stroke('M610 1090 H660', INK, 5), 500)
        + clipped(jacket, stroke('M336 760 C330 860 340 940 350 1000', light(color, 0.7), 10, 'opacity=".35"'))
    )
