"""A living room on a bright afternoon."""
from kit.scenery import *


def sofa(x, y, color):
    return group(
        box(-390, -250, 780, 220, 60, dark(color, 0.12)),
        *(area(cx, -240, 340, 170, light(color, 0.14), color, r=44) for cx in (-350, 10)),
        area(-420, -110, 840, 130, light(color, 0.06), dark(color, 0.18), r=36),
        *(area(cx, -190, 96, 210, light(color, 0.12), dark(color, 0.16), r=44) for cx in (-450, 354)),
        *(box(cx, 14, 22, 46, 6, '#6b4638') for cx in (-390, 368)),
        group(area(-70, -70, 140, 140, '#ffd07a', '#eda94a', r=30), at=(-270, -130), turn=-12),
        group(area(-66, -66, 132, 132, '#f49a8a', '#d96a6a', r=30), at=(268, -126), turn=10),
        at=(x, y),
    )


def pictures():
    view = (
        area(0, 0, WIDTH, 1200, '#8fd0ee', '#d5eef5', '#fff2da')
        + cloud(620, 430, 1.3)
        + cloud(960, 350, 1.0)
        + skyline(1100, '#9fb8cf', '#eaf6fb', 12, 120, 360, share=0.5)
        + ''.join(oval(x, 1110, 90, 70, '#6fae84') for x in range(420, 1180, 110))
    )
    curtain = lambda x, s: group(
        smooth('M0 0 H150 C140 300 110 620 150 960 H0 Z', '#fff6e8', '#f3d6bf'), fold_lines, at=(x, 210), scale=(s, 1)
    )
    fold_lines = ''.join(
        stroke(f'M{x} 10 C{x - 6} 320 {x - 20} 640 {x} 950', '#dcb59c', 6, 'opacity=".5"') for x in (40, 80, 118)
    )
    lamp = (
        glow(1290, 800, 330, color='#fff0b8', strength=0.7)
        + box(1284, 820, 12, 600, 4, '#7a5546')
        + oval(1290, 1424, 74, 14, '#7a5546')
        + smooth('M1220 700 H1360 L1400 850 H1180 Z', '#fff2cc', '#ffd68f')
    )
    rays = ''.join(
        shape(f'M{x} 300 L{x + 170} 300 L{x - 300} 2048 L{x - 660} 2048 Z', '#fff6d6', more='opacity=".14"')
        for x in (560, 800, 1040)
    )
    yield place(
        'Apartment',
        area(0, 0, WIDTH, 1430, '#f6d9c4', '#f1c6ae'),
        window(460, 230, 616, 820, view, '#fffaf2', 2, 2, 24),
        curtain(400, 1),
        curtain(1136, -1),
        box(370, 190, 796, 18, 9, '#8a5f4c'),
        picture_frame(90, 480, 220, 290, '#8a5f4c', '#f7b7a0', '#5d8f98'),
        picture_frame(110, 830, 170, 170, '#fffaf2', '#ffe0a3', '#c8705a'),
        shelf(1210, 480, 270, '#9a6a52', 6, 1),
        floor(1410, '#d79a73', '#a96a4c', '#c08360'),
        box(0, 1392, WIDTH, 22, 0, '#fff0e0'),
        oval(768, 1740, 640, 150, '#f7e6d6'),
        oval(768, 1740, 560, 122, 'none', '#d98f7c', 14),
        lamp,
        plant(250, 1470, 1.35, '#fffaf2'),
        sofa(768, 1480, '#2f8f86'),
        rays,
        corner=0.3,
    )
