"""A forest in the morning mist."""
from kit.scenery import *


def trunks(count, seed, color, width, foot, leaf):
    pick, text = random.Random(seed), ''
    for i in range(count):
        x, w = WIDTH * (i + pick.uniform(0.1, 0.9)) / count, pick.uniform(0.7, 1.3) * width
        y, bend = foot + pick.randint(-20, 40), pick.randint(-40, 40)
        text += smooth(
            f'M{x - w / 2:.0f} -20 C{x - w / 2 + bend:.0f} 500 {x - w / 2:.0f} 900 {x - w:.0f} {y} H{x + w:.0f} C{x + w / 2:.0f} 900 {x + w / 2 + bend:.0f} 500 {x + w / 2:.0f} -20 Z',
            dark(color, 0.15),
            color,
        )
        text += oval(x, y, w * 2.4, w * 0.5, '#7fb06e' if width > 60 else '#a4cf88')
        for _ in range(3):
            text += oval(
                x + pick.randint(-150, 150),
                pick.randint(-60, 260),
                pick.randint(110, 190),
                pick.randint(60, 120),
                leaf,
                more='opacity=".85"',
            )
    return text


def fern(x, y, size, color):
    leaf = 'M0 0 C10 -60 60 -130 150 -150 C110 -90 70 -40 0 0 Z'
    return group(
        *(
            group(smooth(leaf, light(color, 0.2), dark(color, 0.2)), turn=a, scale=(s, 1))
            for a, s in ((-50, 1), (-22, 1), (10, 1), (50, -1), (22, -1), (-10, -1))
        ),
        at=(x, y),
        scale=size,
    )


def pictures():
    pick = random.Random(3)
    mist = lambda y, a: blur(
        40,
        oval(500, y, 700, 70, '#f3fbe4', more=f'opacity="{a}"'),
        oval(1200, y + 50, 560, 60, '#f3fbe4', more=f'opacity="{a}"'),
    )
    rays = blur(
        10,
        *(
            shape(f'M{x} -40 h{w} L{x - 560 + w * 2} 2160 h-{w * 2.4} Z', '#fffbd0', more='opacity=".17"')
            for x, w in ((560, 90), (740, 140), (980, 80), (1160, 150))
        ),
    )
    path = smooth(
        'M740 1180 C800 1300 620 1380 700 1520 C780 1700 500 1860 380 2048 H1160 C1120 1840 980 1700 930 1520 C890 1380 880 1280 820 1180 Z',
        '#e9d9a4',
        '#a58a63',
    )
    stones = ''.join(
        oval(
            pick.randint(560, 960),
            pick.randint(1540, 2030),
            pick.randint(8, 24),
            pick.randint(5, 11),
            '#8f7757',
            more='opacity=".5"',
        )
        for _ in range(26)
    )
    ferns = ''.join(
        fern(x, y, s, c)
        for x, y, s, c in (
            (120, 1560, 1.1, '#4f9a68'),
            (330, 1640, 0.9, '#3f8a60'),
            (1400, 1580, 1.2, '#4f9a68'),
            (1190, 1660, 0.9, '#3a8059'),
            (60, 1960, 1.9, '#2f6f55'),
            (1480, 1980, 2, '#2a6650'),
            (300, 2040, 1.3, '#357a58'),
            (1230, 2050, 1.3, '#357a58'),
        )
    )
    mushrooms = ''.join(
        group(
            smooth('M-10 0 C-6 -30 -8 -40 -12 -50 H12 C8 -40 6 -30 10 0 Z', '#fff4e0', '#e0c9a8'),
            smooth('M-40 -46 C-34 -96 34 -96 40 -46 Z', '#e0604f', '#b83a44'),
            *(oval(dx, dy, 5, 4, WHITE) for dx, dy in ((-16, -62), (4, -74), (20, -58))),
            at=at,
            scale=s,
        )
        for at, s in (((420, 1700), 1), ((466, 1716), 0.7), ((1100, 1730), 0.9))
    )
    yield place(
        'Forest',
        area(0, 0, WIDTH, 1300, '#c7e8b4', '#f4f9cf', '#fdf6cc'),
        glow(800, 640, 760, 700, '#fffde0', 0.95),
        trunks(11, 5, '#b3d3a4', 26, 1200, '#b5dba0'),
        mist(1080, 0.8),
        trunks(8, 8, '#7fae86', 42, 1250, '#86bf86'),
        mist(1170, 0.7),
        smooth('M0 1220 C400 1160 1100 1160 1536 1230 V2048 H0 Z', '#9ccb7e', '#3f7f58'),
        path,
        stones,
        rays,
        group(trunks(2, 22, '#5f6b52', 64, 1420, '#559a6a'), at=(-230, 0)),
        group(trunks(1, 4, '#4a4a44', 150, 1700, '#3c7d5a'), at=(-760, 0)),
        group(trunks(1, 4, '#4a4a44', 150, 1680, '#3c7d5a'), at=(800, 0)),
        ferns,
        mushrooms,
        motes(6, 60, '#fffbd0', 400, 1900, (3, 9), 0.95),
        corner=0.36,
    )
