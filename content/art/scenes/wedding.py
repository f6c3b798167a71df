"""A meadow, a tent and a cake. The rings were here a moment ago."""
from kit.rooms import *

BUNTING = '#ff7f8e', '#3fa99a', '#fff6e6', '#9a7ad8'


def tent():
    """(0, 0) is the middle of its foot."""
    wide, text = 380, shadow('M-380 0 H400 L520 46 H-260 Z', 0.4)
    edges = [-wide + i * wide * 2 / 8 for i in range(9)]
    for i, (a, b) in enumerate(zip(edges, edges[1:])):
        color = ('#fff6ea', '#f79a94')[i % 2]
        if i not in (3, 4):  # there one goes in
            text += shape(f'M{a:.0f} -300 H{b:.0f} V0 H{a:.0f} Z', color)
        text += shape(
            f'M0 -560 L{a * 1.1:.0f} -300 Q{(a + b) * .55:.0f} -236 {b * 1.1:.0f} -300 Z',
            light(color, 0.1) if i < 4 else dark(color, 0.1),
        )
    inside = shape(f'M{edges[3]:.0f} -300 H{edges[5]:.0f} V0 H{edges[3]:.0f} Z', '#8a5a78')
    drapes = ''.join(
        shape(
            f'M{s_ * 96} -290 C{s_ * 80} -180 {s_ * 60} -130 {s_ * 92} -100 L{s_ * 96} 0 H{s_ * 60} Q{s_ * 100} -60 {s_ * 84} -96 Q{s_ * 20} -160 {s_ * 8} -290 Z',
            '#ffe8dc',
        )
        for s_ in (-1, 1)
    )
    pole = stroke('M0 -556 V-640', '#a8607a', 9) + shape('M0 -640 l84 24 l-84 26 Z', '#3fa99a')
    return inside + text + drapes + pole


def garland(start, end, sag):
    (x, y), (u, v) = start, end
    text = stroke(f'M{x} {y} Q{(x + u) / 2} {(y + v) / 2 + sag * 2} {u} {v}', '#a8607a', 5)
    for i in range(1, 12):
        t = i / 12
        a, b = x + (u - x) * t, y + (v - y) * t + sag * 4 * t * (1 - t)
        text += shape(f'M{a - 25:.0f} {b:.0f} h50 l-25 58 Z', BUNTING[i % 4])
    return text


def cake():
    """Three floors, and a place where a goat has been."""
    text = ''
    for y, w, color in ((0, 92, '#fff6ea'), (-62, 66, '#ffd9d4'), (-120, 42, '#fff6ea')):
        text += form(f'M{-w} {y} V{y - 58} H{w} V{y} Z', color, 12, 3)
        drops = ' '.join(f'q{w / 6:.1f} 26 {w / 3:.1f} 0' for _ in range(6))
        text += shape(f'M{-w} {y - 58} {drops} Z', '#ff9aa4')
    text += ''.join(
        flower(x, y, 0.62, c) for x, y, c in ((-30, -186, '#ff6f7d'), (0, -200, '#fff3e4'), (30, -186, '#ffb35c'))
    )
    return text + shape('M92 -4 a26 26 0 0 1 -22 -40 a20 20 0 0 1 22 -12 Z', '#e8a078')


def table():
    """With a cloth down to the grass."""
    folds = ' '.join(f'M{x} -150 Q{x + 8} -70 {x - 4} -6' for x in range(-190, 200, 62))
    cloth = 'M-230 -176 H230 L252 0 Q190 -22 126 0 Q62 -22 0 0 Q-62 -22 -126 0 Q-190 -22 -252 0 Z'
    glasses = ''.join(
        stroke(f'M{x} -182 V-206', WHITE, 4) + shape(f'M{x - 11} -236 H{x + 11} L{x + 5} -206 H{x - 5} Z', '#ffe9a8')
        for x in (-180, -146, 150, 186)
    )
    return (
        shadow('M-240 0 H260 L350 34 H-160 Z', 0.45)
        + form(cloth, '#fff8ee', 12, 4)
        + stroke(folds, '#e0c8d0', 7)
        + form('M-238 -190 H238 V-172 H-238 Z', WHITE, 4, 2)
        + glasses
        + group(cake(), at=(0, -190))
    )


def chairs():
    """In two rows, for those who are looking for the goat."""
    one = (
        stroke('M-26 0 L-20 -70 M26 0 L20 -70 M-24 -70 V-150 M24 -70 V-150', '#fff4e4', 8)
        + form('M-34 -78 H34 V-64 H-34 Z', '#fff4e4', 4, 2)
        + stroke('M-24 -146 Q0 -166 24 -146 M-24 -112 H24', '#fff4e4', 8)
    )
    places = [(x, 1200, 0.72) for x in (230, 340, 450, 560)] + [(x, 1400, 1.1) for x in (90, 260, 430)]
    return ''.join(group(shadow('M-26 0 H40 L70 12 H0 Z', 0.35), one, at=(x, y), scale=k) for x, y, k in places)


def pictures():
    land = (
        shape('M0 1010 C300 960 560 1000 860 960 C1160 930 1360 950 1536 930 V2048 H0 Z', '#b4dc94')
        + shape('M0 1120 C400 1070 900 1110 1536 1050 V2048 H0 Z', '#98cc88')
        + shape('M0 1440 C500 1370 1000 1430 1536 1350 V2048 H0 Z', '#7fbc80')
    )
    carpet = 'M640 2048 C700 1700 790 1380 830 1130 H904 C930 1380 960 1700 1000 2048 Z'
    near = ''.join(grass(x, 2080, 2.3, '#4f9f7c', x, 9) for x in (0, 140, 1400, 1530))
    near += ''.join(
        flower(x, 1830 + x * 7 % 130, 1.9, c)
        for x, c in ((70, '#fff3e4'), (190, '#ff8f9a'), (1340, '#ffcf6a'), (1450, '#fff3e4'))
    )
    trees = ''.join(crown(x, 950, 320, 250, '#7fbf96', x) for x in (-10, 190, 1420)) + crown(
        1560, 900, 360, 330, '#6fb08c', 3
    )
    strings = garland((-60, 330), (862, 500), 90) + garland((870, 500), (1600, 330), 80)
    for hour in (MORNING,):
        far = sky(hour, 0, 1100) + clouds(hour, 700, 180, 5) + sun(hour, 420, 470, 54) + clouds(hour, 880, 110, 9)
        solid = trees + land + shape(carpet, '#f79a94') + group(tent(), at=(866, 1130)) + chairs()
        yield place(
            'Wedding',
            hour,
            solid + group(table(), at=(1230, 1420)) + near + strings,
            bright=(420, 700, 1400),
            far=far,
        )
