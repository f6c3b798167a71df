"""A dark suit, a white shirt, a silk tie."""
from kit.cloth import *


def draw(b, color):
    shirt, jacket = bodice(b, 1180, 3, deep=60, point=True), bodice(b, 1250, 12, deep=290, point=True, flare=4)
    n = b.neck
    collar = mirrored(shape(f'M{500 + n - 4} 606 L{500 + n + 18} 646 L540 716 L500 690 Z', WHITE, INK, 6), 500)
    tie = shape('M484 694 H516 L522 726 L536 900 L500 960 L464 900 L478 726 Z', BERRY, INK, 6) + stroke(
        'M480 726 H520', INK, 5
    )
    return (
        trousers(b, dark(color, 0.2))
        + solid('#fffaf4', shirt)
        + tie
        + collar
        + solid(color, *b.sleeves(0.97, 10, 2), jacket)
        + b.creases(INK, 5, ease=9, bottom=1000)
        + lapels(b, light(color, 0.13), 920, 12)
        + stroke('M500 926 C502 1040 500 1150 486 1256', INK, 6)
        + buttons(960, 1050, 2, dark(color, 0.5), 516)
        + shape('M586 826 L640 812 L642 830 L588 844 Z M596 824 L610 796 L622 818 Z', CREAM, INK, 4)
        + mirrored(stroke('M560 1110 L650 1098', INK, 6), 500)
    )
