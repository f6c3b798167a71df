"""A school corridor between lessons."""
from kit.scenery import *

FAR = (608, 760, 928, 1180)  # left, top, right, bottom of the far end


def wall_point(side, t, height):
    """A point of a side wall: t runs from the far end (0) to us (1), height from floor (0) to ceiling (1)."""
    left, top, right, bottom = FAR
    x0, x1 = (left, -60) if side < 0 else (right, 1596)
    s = t**1.6
    low, high = bottom + (2060 - bottom) * s, top + (-260 - top) * s
    return x0 + (x1 - x0) * s, low + (high - low) * height


def panel(side, t0, t1, h0, h1, color, more=''):
    points = [wall_point(side, t, h) for t, h in ((t0, h0), (t1, h0), (t1, h1), (t0, h1))]
    return shape('M' + ' L'.join(f'{x:.1f} {y:.1f}' for x, y in points) + ' Z', color, more=more)


def lockers(side):
    text, count = '', 14
    for i in range(count):
        t0, t1 = i / count, (i + 0.93) / count
        color = mix(('#3f9c8c', '#e0785f')[i // 3 % 2], '#fff0d9', 0.3 - 0.25 * t0)
        text += panel(side, t0, t1, 0.03, 0.56, color) + panel(
            side, t0 + (t1 - t0) * 0.1, t0 + (t1 - t0) * 0.2, 0.05, 0.54, light(color, 0.35)
        )
        for h in (0.47, 0.49, 0.51):
            text += panel(side, t0 + (t1 - t0) * 0.32, t0 + (t1 - t0) * 0.72, h, h + 0.008, dark(color, 0.4))
        text += panel(side, t0 + (t1 - t0) * 0.76, t0 + (t1 - t0) * 0.86, 0.28, 0.33, '#f4ece4')
    return text


def pictures():
    left, top, right, bottom = FAR
    ceiling = smooth(f'M{left} {top} H{right} L1596 -260 H-60 Z', '#f5ecdf', '#cbbfcf')
    lamps, tiles = '', ''
    for i in range(5):
        a, b = ((t**1.6) for t in ((i + 0.25) / 5, (i + 0.7) / 5))
        ya, yb = (top + (-260 - top) * s for s in (a, b))
        wa, wb = (38 + 210 * s for s in (a, b))
        lamps += shape(f'M{768 - wa} {ya} H{768 + wa} L{768 + wb} {yb} H{768 - wb} Z', '#fffdf0') + glow(
            768, (ya + yb) / 2, wb * 2.2, 90 + 110 * b, '#fffbe0', 0.6
        )
    for i in range(1, 12):
        y = bottom + (2060 - bottom) * (i / 12) ** 1.6
        tiles += stroke(f'M0 {y:.0f} H{WIDTH}', '#b98f83', 4, 'opacity=".45"')
    tiles += ''.join(
        stroke(f'M{768 + x * .24} {bottom} L{768 + x * 1.35} 2048', '#b98f83', 4, 'opacity=".45"')
        for x in range(-660, 700, 165)
    )
    floor_shape = f'M{left} {bottom} H{right} L1596 2060 H-60 Z'
    sides = ''.join(panel(s, 0, 1, 0, 1, c) for s, c in ((-1, '#f3dcc2'), (1, '#e6c9b4')))
    posters = ''.join(
        panel(s, a, b, 0.66, 0.84, c)
        + panel(s, a + (b - a) * 0.2, a + (b - a) * 0.8, 0.78, 0.8, WHITE)
        + panel(s, a + (b - a) * 0.2, a + (b - a) * 0.65, 0.74, 0.755, WHITE)
        for s, a, b, c in (
            (-1, 0.44, 0.56, GOLD),
            (-1, 0.7, 0.8, LILAC),
            (1, 0.36, 0.48, BERRY),
            (1, 0.62, 0.74, '#4f8fc0'),
        )
    )
    door = (
        area(left, top, right - left, bottom - top, '#fff4dc', '#f3d9ba')
        + area(660, 850, 216, 330, '#cdeaf3', '#fff9e6')
        + glow(768, 1000, 260, 260, '#fffbe0', 0.9)
        + box(660, 850, 216, 330, 0, 'none', '#9a6a52', 12)
        + box(763, 850, 10, 330, 0, '#9a6a52')
        + oval(768, 805, 26, fill=WHITE, line='#9a6a52', width=5)
        + stroke('M768 805 V790 M768 805 H778', '#9a6a52', 4)
    )
    yield place(
        'Corridor',
        ceiling,
        sides,
        lamps,
        door,
        smooth(floor_shape, '#f6dcc0', '#c8947f'),
        clipped(floor_shape, tiles, glow(768, 1380, 280, 360, '#fff6da', 0.7)),
        lockers(-1),
        lockers(1),
        posters,
        person_far(716, 1196, 0.5, '#8a5f7a'),
        person_far(746, 1198, 0.52, '#5f6f9a'),
        corner=0.34,
    )
