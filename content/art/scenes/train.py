"""A compartment of a train that crosses the hills in the evening."""
from kit.scenery import *


def seat(x, s):
    return group(
        area(0, 0, 330, 560, '#3f8f8a', '#276a6c', r=60),
        area(24, 26, 282, 330, '#57a8a0', '#3c8b87', r=46),
        area(70, -34, 190, 120, '#fffaf0', '#ead9c8', r=30),
        *(stroke(f'M{a} 70 V330', '#2f7a78', 7, 'opacity=".55"') for a in (100, 165, 230)),
        area(-10, 500, 430, 130, '#57a8a0', '#2d7375', r=46),
        area(300, 380, 70, 190, '#8a5a44', '#6b4233', r=30),
        at=(x, 1220),
        scale=(s, 1),
    )


def pictures():
    hills = (
        smooth('M0 900 C200 760 420 800 620 880 S1100 740 1536 880 V1300 H0 Z', '#b0709a', '#9a6a9f')
        + smooth('M0 990 C300 880 500 960 800 960 S1300 880 1536 980 V1300 H0 Z', '#7f6a9f', '#5f7f8f')
        + smooth('M0 1070 C260 1010 620 1080 900 1040 S1400 1010 1536 1060 V1300 H0 Z', '#5c8a7e', '#3f6f6a')
    )
    view = (
        area(0, 0, WIDTH, 1200, '#5d5aa6', '#d27aa0', '#ffb187', '#ffe2a4')
        + glow(980, 800, 420, color='#fff0b4')
        + oval(980, 800, 66, fill='#fff7d8')
        + cloud(430, 520, 1.5, '#ffc0b4', 0.7)
        + cloud(1150, 450, 1.2, '#f0a8b8', 0.6)
        + hills
        + ''.join(
            group(
                oval(0, -44, 24, 46, '#35605f') + box(-4, -10, 8, 26, 0, '#3f3a48'),
                at=(x, 1090 + (x * 7) % 22),
                scale=s,
            )
            for x, s in ((260, 1), (330, 1.3), (600, 0.9), (880, 1.2), (930, 0.9), (1240, 1.3))
        )
    )
    racks = (
        ''.join(stroke(f'M{x} 250 V330', '#c9a36c', 12) for x in (200, 768, 1336))
        + box(60, 322, 1416, 20, 10, '#d9b57c')
        + box(60, 352, 1416, 10, 5, '#b08a58')
    )
    bags = (
        area(210, 200, 250, 124, '#b8654a', '#8f4638', r=20)
        + stroke('M290 200 C290 164 380 164 380 200', '#6b3329', 12)
        + box(240, 200, 16, 124, 0, '#e8b070')
        + box(414, 200, 16, 124, 0, '#e8b070')
        + area(1050, 226, 210, 98, '#5f7fa6', '#45608a', r=30)
        + area(930, 250, 100, 74, '#f4b63f', '#d9962c', r=12)
    )
    table = (
        area(598, 1290, 340, 34, '#c98d62', '#a66c48', r=12)
        + box(752, 1324, 32, 300, 0, '#7a5546')
        + smooth('M700 1230 H752 L746 1290 H706 Z', WHITE, '#e0cfc6')
        + box(812, 1272, 100, 18, 4, BERRY)
        + box(818, 1256, 90, 16, 4, '#fff4e6')
    )
    yield place(
        'Train',
        area(0, 0, WIDTH, HEIGHT, '#e9c9a0', '#b98768'),
        area(0, 0, WIDTH, 180, '#fff0d9', '#e6c7a2'),
        box(420, 60, 696, 34, 17, '#fffdf0'),
        glow(768, 90, 640, 180, '#fffbe0', 0.8),
        window(190, 410, 1156, 720, view, '#8a5a44', 2, 1, 34, 50),
        racks,
        bags,
        area(0, 1190, WIDTH, 560, '#a86f52', '#7d4c3d'),
        ''.join(box(x, 1210, 6, 500, 0, '#6b3f33', more='opacity=".5"') for x in range(40, WIDTH, 96)),
        area(0, 1700, WIDTH, 348, '#6a4a5c', '#432e44'),
        table,
        seat(40, 1),
        seat(1496, -1),
        shape('M260 1130 H1180 L1400 2048 H100 Z', '#ffd7a0', more='opacity=".13"'),
        corner=0.38,
    )
