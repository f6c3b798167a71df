"""A soft hoodie."""
from kit.cloth import *


def draw(b, color):
    top = bodice(b, 1210, 14, deep=38)
    n = b.neck
    hood = (
        f'M{500 - n - 40} 650 C{500 - n - 34} 600 {500 - n - 4} 580 {500 - n + 6} 590 C{500 - n} 690 {500 + n} 690 {500 + n - 6} 590 '
        f'C{500 + n + 4} 580 {500 + n + 34} 600 {500 + n + 40} 650 C{500 + n + 10} 752 {500 - n - 10} 752 {500 - n - 40} 650 Z'
    )
    pocket = 'M410 1060 H590 L620 1170 H380 Z'
    return (
        trousers(b, '#3d4a63')
        + solid(color, *b.sleeves(0.98, 13, 2), top)
        + b.creases(INK, 5, ease=10, bottom=960)
        + shape(pocket, dark(color, 0.08), INK, 5)
        + belt(b, 1184, dark(color, 0.2), 16, 34)
        + solid(light(color, 0.1), hood)
        + mirrored(
            stroke('M528 730 C534 780 530 810 532 846', INK, 11)
            + stroke('M528 730 C534 780 530 810 532 842', CREAM, 6),
            500,
        )
        + fold(color, 'M400 960 C430 990 450 996 480 994', 'M610 930 C590 960 570 970 540 972')
    )
