"""A ballroom on the night of the ball."""
from kit.scenery import *


def arch(x, y, w, h):
    d = f'M{x} {y + h} V{y + w / 2} A{w / 2} {w / 2} 0 0 1 {x + w} {y + w / 2} V{y + h} Z'
    night = area(x, y, w, h, '#1d2358', '#4a3f86', '#8f5f9c') + ''.join(
        oval(x + (i * 67) % w, y + (i * 113) % (h * 0.7), 3, fill='#fff3d0') for i in range(24)
    )
    return (
        clipped(d, night)
        + stroke(d, '#e9bd6a', 20)
        + stroke(f'M{x + w / 2} {y} V{y + h} M{x} {y + h * .55} H{x + w}', '#e9bd6a', 9)
    )


def column(x):
    return (
        area(x - 52, 330, 104, 1030, '#fff0d9', '#e0b594')
        + ''.join(box(x + dx, 340, 9, 1010, 4, '#c99878', more='opacity=".45"') for dx in (-32, -10, 12, 33))
        + box(x - 76, 290, 152, 46, 10, '#f0c878')
        + box(x - 64, 334, 128, 18, 4, '#cf9a4e')
        + box(x - 72, 1346, 144, 50, 8, '#f0c878')
    )


def chandelier(x, y, size):
    arms, lights = '', ''
    for side in (-1, 1):
        for reach, drop in ((90, 20), (180, 44), (260, 20)):
            arms += stroke(
                f'M0 60 C{side * reach * .4} {140 + drop} {side * reach} {130 + drop} {side * reach} {60 + drop}',
                '#e0a648',
                11,
            )
            lights += (
                glow(side * reach, 14 + drop, 90, strength=0.9)
                + box(side * reach - 9, 12 + drop, 18, 46, 4, '#fffaf0')
                + shape(f'M{side * reach} {-26 + drop} q16 26 0 38 q-16 -12 0 -38 Z', '#ffd46e')
            )
    drops = ''.join(
        shape(f'M{dx} {dy} l9 18 l-9 22 l-9 -22 Z', '#e4f4ff', more='opacity=".9"')
        for dx, dy in (
            (-180, 150),
            (-90, 168),
            (0, 190),
            (90, 168),
            (180, 150),
            (-46, 180),
            (46, 180),
            (-135, 162),
            (135, 162),
        )
    )
    return group(
        box(-4, -400, 8, 440, 0, '#e0a648'),
        arms,
        smooth('M-26 0 C-60 60 -34 130 0 160 C34 130 60 60 26 0 Z', '#ffe2a0', '#d1913a'),
        lights,
        drops,
        at=(x, y),
        scale=size,
    )


def curtain(x, s):
    folds = ''.join(
        stroke(f'M{a} 0 C{a + 10} 500 {a * .6 + 20} 800 {a * .5} 1360', '#7a1c3c', 10, 'opacity=".5"')
        for a in (50, 100, 150, 196)
    )
    return group(
        smooth('M0 0 H250 C240 400 190 760 96 900 C130 1060 150 1200 160 1400 H0 Z', '#cf3f5f', '#8f2446'),
        folds,
        box(0, 880, 116, 34, 14, '#f0c060'),
        at=(x, 0),
        scale=(s, 1),
    )


def pictures():
    gold = area(0, 0, WIDTH, 1400, '#a9576a', '#d98a78', '#f2b78f')
    tiles = floor(1390, '#f2bd8e', '#a85d5a', '#d9987a', 9, 3.2, 900) + ''.join(
        stroke(f'M0 {y} H{WIDTH}', '#d9987a', 4) for y in (1420, 1466, 1530, 1620, 1740, 1900)
    )
    mirror = ''.join(
        box(x, 1400, w, 560, 30, '#fff3d0', more='opacity=".13"')
        for x, w in ((250, 90), (505, 80), (950, 80), (1200, 90))
    )
    frieze = area(0, 210, WIDTH, 70, '#f5d59a', '#d39c52') + ''.join(
        oval(x, 245, 17, fill='#fff0c8') for x in range(30, WIDTH, 64)
    )
    yield place(
        'Ballroom',
        gold,
        *(arch(x, 460, 250, 780) for x in (352, 643, 934)),
        frieze,
        *(column(x) for x in (300, 622, 914, 1236)),
        tiles,
        mirror,
        glow(768, 1480, 700, 200, '#fff0c0', 0.6),
        curtain(0, 1),
        curtain(WIDTH, -1),
        chandelier(768, 330, 1.25),
        glow(768, 420, 800, 560, '#ffe9ad', 0.38),
        motes(7, 50, '#fff3cf', 200, 1700, (3, 9), 0.8),
        corner=0.4,
    )
