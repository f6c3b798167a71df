"""An office high above the city."""
from kit.scenery import *


def desk(x, y):
    screen = (
        box(-150, -330, 300, 190, 14, '#2c2f45')
        + area(-138, -318, 276, 164, '#7fb6d9', '#d6e9ef')
        + ''.join(
            box(-120 + i * 50, -180 - h, 34, h, 4, c)
            for i, (h, c) in enumerate(((50, BERRY), (84, GOLD), (66, TEAL), (110, LILAC), (90, BERRY)))
        )
    )
    return group(
        screen,
        box(-18, -142, 36, 50, 0, '#444861'),
        box(-70, -98, 140, 14, 7, '#444861'),
        area(-520, -84, 1040, 40, '#d09a72', '#b57f58', r=8),
        *(box(cx, -46, 36, 420, 4, '#6b4a42') for cx in (-490, 454)),
        area(190, -44, 260, 330, '#a87456', '#8a5c46', r=6),
        *(box(296, cy, 50, 10, 5, '#ffe0b0') for cy in (10, 110, 210)),
        smooth('M260 -150 H326 L318 -84 H268 Z', '#fffaf4', '#e2cfc6'),
        *(stroke(f'M{286 + i * 8} -150 L{274 + i * 16} -214', c, 8) for i, c in enumerate((BERRY, GOLD, TEAL))),
        *(box(-430, -104 - i * 20, 190 - i * 12, 18, 4, c) for i, c in enumerate((TEAL, '#fff4e6', BERRY))),
        at=(x, y),
    )


def pictures():
    view = (
        area(0, 0, WIDTH, 1300, '#78b7e2', '#c3e2ef', '#fff0d9')
        + cloud(360, 420, 1.6)
        + cloud(1080, 330, 1.3)
        + cloud(800, 620, 1)
        + group(skyline(1300, '#a3bfd6', '#e9f5fa', 30, 260, 640, share=0.6), more='opacity=".75"')
        + skyline(1300, '#6f90b4', '#dff0f7', 31, 130, 440, share=0.5)
    )
    ceiling = area(0, 0, WIDTH, 170, '#e9dfe6', '#f7f0f2') + ''.join(
        box(x, 70, 300, 26, 13, '#fffdf0') + glow(x + 150, 90, 260, 110, '#fffbe0', 0.7) for x in (140, 618, 1096)
    )
    yield place(
        'Office',
        view,
        ''.join(box(x, 160, 22, 1200, 0, '#4a5069') for x in (-8, 377, 757, 1137, 1520)),
        box(0, 700, WIDTH, 14, 0, '#4a5069'),
        ceiling,
        shape('M420 170 H560 L260 1300 H60 Z M980 170 H1040 L760 1300 H680 Z', WHITE, more='opacity=".12"'),
        floor(1330, '#8f8ba6', '#5e5a78', '#7b7793', 10),
        box(0, 1310, WIDTH, 30, 0, '#3d4259'),
        plant(170, 1500, 1.5, '#f2ece8'),
        plant(1400, 1480, 1.3, '#c8705a'),
        desk(768, 1480),
        corner=0.34,
    )
