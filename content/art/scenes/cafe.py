"""A corner café at dusk."""
from kit.scenery import *


def cup(x, y, size):
    return group(
        oval(0, 6, 84, 16, '#f1ddd0'),
        smooth('M-54 -66 H54 C52 -16 34 4 0 4 C-34 4 -52 -16 -54 -66 Z', '#fffaf2', '#e6cabb'),
        stroke('M54 -54 C92 -56 88 -10 42 -14', '#f3e2d6', 12),
        oval(0, -66, 54, 12, '#6b3b2a'),
        stroke('M-14 -96 C-30 -124 6 -136 -8 -166 M18 -96 C4 -122 36 -138 24 -160', WHITE, 7, 'opacity=".35"'),
        at=(x, y),
        scale=size,
    )


def pictures():
    view = (
        area(0, 200, WIDTH, 900, '#4d4488', '#b8638f', '#f78f7d', '#ffcf94')
        + glow(980, 880, 420, 300, '#ffe3a6')
        + cloud(520, 470, 1.4, '#e98aa0', 0.5)
        + cloud(1130, 400, 1.1, '#c97aa5', 0.5)
        + group(skyline(1100, '#7a4a80', '#ffd98a', 4, 180, 470), more='opacity=".7"')
        + skyline(1110, '#48305f', '#ffd98a', 9, 90, 330)
    )
    board = (
        box(58, 420, 220, 330, 12, '#7a4a34')
        + box(74, 436, 188, 298, 6, '#2f2a35')
        + words(168, 500, 'today', 44, '#ffe9c9')
        + ''.join(
            stroke(f'M100 {y} H{x}', '#d9c6c0', 5, 'opacity=".7"')
            for y, x in ((550, 200), (590, 230), (630, 186), (670, 216))
        )
    )
    table = area(0, 1800, WIDTH, 248, '#a8654a', '#6d3a30') + box(0, 1790, WIDTH, 16, 0, '#d08c63')
    yield place(
        'Cafe',
        area(0, 0, WIDTH, HEIGHT, '#6a3d52', '#94565d'),
        area(0, 1250, WIDTH, 560, '#5b3243', '#482636'),
        ''.join(
            box(x, 1290, 168, 470, 10, '#6b3d4c') + box(x + 14, 1304, 140, 442, 6, '#5f3546')
            for x in range(20, WIDTH, 190)
        ),
        box(0, 1240, WIDTH, 26, 0, '#8a5059'),
        window(320, 250, 896, 850, view, '#45283a', 3, 2, 26),
        board,
        shelf(1264, 560, 250, '#7a4a34', 5, 3),
        plant(1316, 1240, 0.9),
        plant(226, 1240, 0.8, '#d9a05f'),
        fairy_lights([(300, 150), (768, 130), (1240, 150)]),
        pendant(470, 190, TEAL),
        pendant(1066, 190, TEAL),
        glow(768, 1180, 760, 300, '#ffbf88', 0.35),
        blur(3, table, cup(420, 1846, 1.1), cup(1150, 1870, 1.3)),
    )
