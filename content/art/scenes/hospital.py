"""A quiet hospital room."""
from kit.scenery import *


def pictures():
    view = (
        area(0, 0, WIDTH, 1100, '#9fd6ea', '#e2f3f2', '#fff4df')
        + cloud(430, 420, 1.2)
        + cloud(760, 560, 0.9)
        + ''.join(
            oval(x, 960, 96, 110, c)
            for x, c in ((300, '#8cc7a0'), (440, '#79b992'), (590, '#96cda4'), (740, '#7fbd95'), (880, '#8cc7a0'))
        )
    )
    curtain = smooth('M1090 230 H1536 V1480 H1120 C1150 1000 1060 700 1090 230 Z', '#8fd0c6', '#63ada6') + ''.join(
        stroke(f'M{x} 240 C{x + 18} 700 {x - 16} 1000 {x + 8} 1476', '#4d938f', 8, 'opacity=".4"')
        for x in range(1140, 1530, 62)
    )
    monitor = group(
        box(-8, 0, 16, 660, 4, '#a9b7c4'),
        box(-120, -210, 240, 190, 20, '#e9f0f3'),
        box(-102, -194, 204, 140, 10, '#25384a'),
        stroke('M-96 -120 H-50 L-36 -160 L-16 -84 L0 -120 H30 L42 -140 L54 -120 H96', '#6fe3b4', 6),
        stroke('M-96 -76 H96', '#ffc46b', 4, 'stroke-dasharray="18 8"'),
        *(oval(x, -36, 8, fill=c) for x, c in ((-60, BERRY), (-30, GOLD), (0, TEAL))),
        oval(0, 664, 90, 14, '#8fa0b0'),
        at=(220, 900),
    )
    drip = (
        box(972, 640, 10, 860, 4, '#a9b7c4')
        + stroke('M940 650 C940 620 1014 620 1014 650', '#a9b7c4', 9)
        + smooth('M980 664 H1048 V770 C1048 800 980 800 980 770 Z', '#eafaff', '#9fd8ea')
        + stroke('M1014 792 C1014 1000 900 1100 860 1300', '#cfeaf2', 6)
    )
    bed = group(
        box(-430, -270, 40, 460, 16, '#d6e0e6'),
        box(400, -150, 36, 340, 16, '#d6e0e6'),
        area(-400, -70, 810, 110, '#fbffff', '#d9e8ec', r=34),
        smooth('M-390 -150 C-340 -196 -180 -190 -150 -150 C-140 -110 -150 -70 -180 -62 H-380 Z', WHITE, '#dbe8ee'),
        smooth('M-190 -96 C0 -130 260 -110 400 -84 V50 H-150 Z', '#9fd8d0', '#68b3ad'),
        smooth('M-190 -96 C-180 -60 -160 0 -150 50 L-70 50 C-90 0 -110 -60 -110 -106 Z', '#fbffff', '#e3eff1'),
        box(-400, 40, 810, 30, 12, '#b5c4cf'),
        *(oval(x, 200, 24, fill='#6f8091') for x in (-380, 390)),
        *(box(x, 66, 14, 120, 0, '#b5c4cf') for x in (-387, 383)),
        at=(700, 1480),
    )
    yield place(
        'Hospital',
        area(0, 0, WIDTH, 1460, '#e7f3ef', '#cfe6e2'),
        box(0, 1100, WIDTH, 40, 0, '#a5d3cb'),
        window(330, 260, 560, 700, view, WHITE, 2, 1, 24),
        box(1060, 200, 476, 20, 10, '#a9b7c4'),
        curtain,
        floor(1450, '#c9dcdc', '#93b3b8', '#b3cbcd', 10),
        shape('M400 1000 H820 L560 2048 H-60 Z', '#fffbe0', more='opacity=".2"'),
        monitor,
        drip,
        bed,
        area(1120, 1330, 210, 250, '#fdfaf4', '#dccfc8', r=12),
        box(1196, 1400, 58, 10, 5, '#b8a59c'),
        group(plant(0, 0, 0.55, '#f4b63f', '#5fa97f'), at=(1210, 1334)),
        corner=0.28,
    )
