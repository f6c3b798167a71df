"""A fitted blazer over a silk top, with dark trousers."""
from kit.cloth import *


def draw(b, color):
    inner, jacket = bodice(b, 1180, 2, deep=70, point=True), bodice(b, 1230, 10, deep=270, point=True, flare=8)
    return (
        trousers(b, '#4a3550')
        + solid('#fff1e2', inner)
        + fold('#e8b89a', 'M500 720 V900')
        + solid(color, *b.sleeves(0.97, 8, 3), jacket)
        + b.creases(INK, 5, ease=8, bottom=1000)
        + lapels(b, light(color, 0.12), 905, 10)
        + stroke('M500 905 C504 1010 500 1120 484 1236', INK, 6)
        + buttons(940, 1010, 2, GOLD, 514)
        + mirrored(stroke('M548 1096 L620 1086', INK, 6), 500)
        + fold(color, 'M420 960 C440 980 460 986 480 984', 'M590 980 C570 1000 550 1004 530 1000')
    )
