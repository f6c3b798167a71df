"""A shirt with rolled sleeves, its collar open."""
from kit.cloth import *


def draw(b, color):
    top, n = bodice(b, 1190, 8, deep=84, point=True), b.neck
    collar = mirrored(
        shape(f'M{500 + n - 4} 612 L{500 + n + 30} 648 L{500 + 62} 742 L500 716 Z', light(color, 0.3), INK, 6), 500
    )
    return (
        trousers(b, '#54463f')
        + belt(b, 1186, '#7a4a2c', 7, 34)
        + box(480, 1196, 40, 30, 6, GOLD, INK, 5)
        + solid(color, *b.sleeves(0.6, 9, 5), top)
        + b.creases(INK, 5, ease=6, bottom=960)
        + stroke('M500 722 V1196', INK, 5)
        + collar
        + buttons(780, 1140, 5, CREAM, 514, 7)
        + shape('M560 830 H630 V890 L595 906 L560 890 Z', light(color, 0.06), INK, 4)
        + fold(
            color,
            'M410 1050 C440 1080 470 1084 490 1080',
            'M420 930 C440 950 460 956 480 954',
            'M610 1060 C580 1090 560 1090 530 1090',
        )
    )
