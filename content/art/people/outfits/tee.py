"""A striped T-shirt and jeans: what one wears on a Sunday."""
from kit.cloth import *


def draw(b, color):
    jeans, top = '#4f74a6', bodice(b, 1175, 7, deep=34)
    sleeves = b.sleeves(0.34, 9, 4)
    stripes = ''.join(stroke(f'M200 {y} Q500 {y + 26} 800 {y}', color, 15) for y in range(740, 1200, 52))
    return (
        trousers(b, jeans)
        + solid('#fff4e6', *sleeves, top)
        + clipped(top, stripes)
        + ''.join(clipped(s, stripes) for s in sleeves)
        + b.creases(INK, 5, ease=4)
        + fold('#e0b090', 'M420 1080 C450 1100 480 1104 500 1100', 'M600 980 C580 1010 560 1020 540 1024')
        + stroke(f'M{500 - b.neck - 22} 634 C{500 - b.neck} 690 {500 + b.neck} 690 {500 + b.neck + 22} 634', color, 9)
    )
