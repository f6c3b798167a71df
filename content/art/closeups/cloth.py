"""On the top of the pile lies a small white cloth with a brown ring. Somebody has wiped out a teacup with it."""
from kit.closeups import *


def folds(d, color, lines):
    creases = clipped(d, stroke(lines, dark(color, 0.16), 16))
    return group(shadow(d, 0.4), at=(14, 24)) + form(d, color, 50, 9) + creases


def pictures():
    pile = box(0, 0, WIDTH, HEIGHT, 0, '#8f9fc4')
    for d, color, lines in (
        (
            'M-100 300 C300 160 900 260 1700 120 V900 C1100 1000 500 820 -100 980 Z',
            '#c9d6ee',
            'M-60 420 C400 300 900 460 1600 300 M-60 640 C500 520 1000 700 1600 520',
        ),
        (
            'M-100 820 C400 660 1000 860 1700 640 V1500 C1200 1620 500 1400 -100 1600 Z',
            '#e4ecf6',
            'M-60 980 C500 840 1000 1040 1600 860 M-60 1240 C400 1100 1000 1320 1600 1120',
        ),
        (
            'M-100 1380 C500 1240 1100 1460 1700 1240 V2200 H-100 Z',
            '#b9c8e6',
            'M-60 1560 C500 1420 1000 1620 1600 1440 M-60 1800 C500 1660 1100 1860 1600 1680',
        ),
    ):
        pile += folds(d, color, lines)
    cloth_ = (
        'M-330 -300 C-120 -340 140 -270 350 -320 C390 -120 330 110 370 310 C140 350 -120 280 -340 330 '
        'C-380 120 -300 -90 -330 -300 Z'
    )
    hem = (
        'M-290 -262 C-110 -296 130 -232 312 -280 C346 -100 290 100 330 272 C130 308 -110 244 -300 290 '
        'C-336 110 -262 -90 -290 -262 Z'
    )
    ring = oval(10, 10, 150, 138, 'none', '#a8683c', 34) + oval(16, 4, 142, 130, 'none', '#7a4630', 9)
    ring += ''.join(
        oval(x, y, r, r * 0.8, '#b5784a') for x, y, r in ((-190, 120, 16), (206, 150, 11), (190, -150, 20))
    )
    small = group(
        group(shadow(cloth_, 0.5), at=(16, 30)),
        form(cloth_, '#fffdf8', 40, 8),
        stroke(hem, '#d8dce8', 7, 'stroke-dasharray="22 14"'),
        stroke('M-330 -20 C-120 10 130 -40 350 0', '#e4e6ee', 14),
        blend('multiply', ring, opacity=0.8),
        at=(768, 860),
        turn=-9,
        scale=1.15,
    )
    hour = NIGHT._replace(shade='#6f6aa4', sun='#fff0d8')
    yield closeup('Cloth', light_up(hour, pile + small, lamps=[Lamp(820, 760, 1300)], bright=(768, 500, 1000)))
