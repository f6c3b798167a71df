"""A beach at sunset."""
from kit.scenery import *


def palm(x, y, size, lean=1):
    leaves = ''.join(
        group(
            smooth('M0 0 C60 -70 190 -80 290 20 C200 -20 130 -16 96 6 C70 -6 30 2 0 0 Z', '#3e6b62', '#24424f'),
            turn=a,
            at=(0, 0),
            scale=(s, 1),
        )
        for a, s in ((-70, 1), (-30, 1), (8, 1), (40, 1), (70, -1), (30, -1), (-8, -1), (-44, -1))
    )
    trunk = smooth('M-150 900 C-100 600 -70 260 -12 0 L16 6 C-20 280 -50 620 -84 900 Z', '#6b4658', '#3f2a44')
    rings = ''.join(
        stroke(f'M{-16 - i * 11} {60 + i * 92} q22 14 40 2', '#35233c', 5, 'opacity=".6"') for i in range(8)
    )
    grass = ''.join(
        stroke(f'M{-118 + a * 16} 908 q{a * 9} -40 {a * 20} -{74 - abs(a) * 9}', ('#3e6b62', '#2f5560')[a % 2], 9)
        for a in range(-4, 5)
    )
    mound = smooth('M-290 930 C-220 860 -20 860 60 930 Z', '#f0bd8f', '#e6ae88') + grass
    return group(
        trunk,
        mound,
        rings,
        leaves,
        *(oval(dx, 14, 19, fill='#5a3644') for dx in (-16, 12)),
        at=(x, y),
        scale=(size * lean, size),
    )


def pictures():
    pick = random.Random(4)
    sparkle = ''.join(
        box(
            768 + pick.gauss(0, 60 + (y - 1000) * 0.3),
            y,
            pick.randint(40, 190),
            6,
            3,
            '#fff0c4',
            more='opacity=".75"',
        )
        for y in range(1012, 1420, 9)
    )
    waves = ''.join(
        shape(
            f'M0 {y} C300 {y - 26} 500 {y + 30} 800 {y + 4} S1300 {y - 20} 1536 {y + 10} V{y + 22} C1200 {y - 6} 1000 {y + 40} 700 {y + 20} S200 {y} 0 {y + 26} Z',
            '#ffe9dc',
            more=f'opacity="{a}"',
        )
        for y, a in ((1160, 0.25), (1270, 0.35), (1390, 0.5))
    )
    sand = smooth(
        'M0 1500 C300 1440 560 1500 860 1466 C1140 1440 1340 1480 1536 1440 V2048 H0 Z', '#f7c995', '#d18c72'
    )
    foam = stroke('M0 1500 C300 1440 560 1500 860 1466 C1140 1440 1340 1480 1536 1440', '#fff3e6', 22) + stroke(
        'M0 1530 C300 1470 560 1530 860 1496 C1140 1470 1340 1510 1536 1470', '#c98a74', 12, 'opacity=".4"'
    )
    grains = ''.join(
        oval(pick.randint(0, WIDTH), pick.randint(1560, 2040), pick.randint(2, 6), 2, '#b87560', more='opacity=".6"')
        for _ in range(150)
    )
    shells = ''.join(
        group(shape(star(0, 0, 30, 0.45), c, dark(c, 0.2), 4), at=at, turn=t)
        for at, t, c in (((340, 1820), 14, '#f08a6a'), ((1240, 1720), 40, '#ffd0a8'))
    )
    yield place(
        'Beach',
        area(0, 0, WIDTH, 1010, '#5a4b9a', '#c2679a', '#ff8f74', '#ffd18a'),
        glow(768, 930, 620, 520, '#fff0b0', 0.95),
        oval(768, 930, 118, fill='#fff6d2'),
        *(
            cloud(x, y, s, '#ffb3a0', 0.6)
            for x, y, s in ((300, 460, 2), (1220, 600, 1.8), (900, 300, 1.3), (420, 720, 1.1))
        ),
        smooth(
            'M0 1010 C120 930 260 930 380 1010 Z M1240 1010 C1340 900 1480 920 1536 960 V1010 Z', '#a4588a', '#8a4c86'
        ),
        area(0, 1008, WIDTH, 520, '#ff9d80', '#a85f96', '#5a5aa0'),
        sparkle,
        waves,
        sand,
        foam,
        grains,
        shells,
        palm(240, 560, 1.25),
        palm(1380, 700, 1.1, -1),
        stroke('M560 380 q20 -18 36 0 q18 -18 36 0 M660 440 q14 -13 26 0 q13 -13 26 0', '#4a2f5f', 6),
        corner=0.3,
    )
