"""A city street after the rain, at night."""
from kit.scenery import *


def house(side, near, far, top_near, top_far, color, seed):
    """A front that runs towards the far end of the street."""
    pick = random.Random(seed)
    base = lambda x: 1290 + (abs(x - MIDDLE) - 120) * 0.62
    top = lambda x: top_far + (top_near - top_far) * (abs(x - far) / max(1, abs(near - far)))
    text = smooth(
        f'M{near} {top(near)} L{far} {top(far)} L{far} {base(far):.0f} L{near} {base(near):.0f} Z',
        light(color, 0.08),
        dark(color, 0.3),
    )
    columns = 5
    for c in range(columns):
        x0, x1 = (near + (far - near) * (c + s) / columns for s in (0.2, 0.72))
        for r in range(9):
            a, b = (r + 0.25) / 10, (r + 0.72) / 10
            lit = pick.random() < 0.45
            corner = lambda x, t: f'{x:.0f} {top(x) + (base(x) - top(x)) * t * .82:.0f}'
            text += shape(
                f'M{corner(x0, a)} L{corner(x1, a)} L{corner(x1, b)} L{corner(x0, b)} Z',
                pick.choice(('#ffd98a', '#ffc46b', '#fff0c0')) if lit else dark(color, 0.35),
                more=f'opacity="{.9 if lit else .6}"',
            )
    shop = lambda x, t: f'{x:.0f} {base(x) - (base(x) - top(x)) * t:.0f}'
    inner = far + (near - far) * 0.08
    outer = near + (far - near) * 0.1
    return (
        text
        + shape(f'M{shop(outer, .15)} L{shop(inner, .15)} L{shop(inner, .01)} L{shop(outer, .01)} Z', '#ffcf87')
        + shape(
            f'M{shop(outer, .19)} L{shop(inner, .19)} L{shop(inner, .135)} L{shop(outer, .135)} Z',
            pick.choice((BERRY, TEAL, LILAC, GOLD)),
        )
    )


def lamp(x, y, size):
    return glow(x, y - 560 * size, 260 * size, color='#ffe2a0') + group(
        box(-8, -560, 16, 560, 4, '#2a1a38'),
        box(-20, -20, 40, 22, 4, '#2a1a38'),
        shape('M-40 -560 L-26 -640 H26 L40 -560 Z', '#ffeebb'),
        shape('M-46 -640 H46 L20 -674 H-20 Z', '#2a1a38'),
        at=(x, y),
        scale=size,
    )


def pictures():
    road = smooth('M620 1290 H916 L1900 2048 H-364 Z', '#4b3a63', '#2a2040')
    pick = random.Random(8)
    shine = ''.join(
        box(
            pick.randint(200, 1340),
            pick.randint(1400, 1980),
            pick.randint(60, 260),
            pick.randint(6, 14),
            7,
            pick.choice(('#ffcf87', '#e9818a', '#9fd3e8', '#c8a4ff')),
            more='opacity=".28"',
        )
        for _ in range(60)
    )
    crossing = ''.join(
        shape(f'M{MIDDLE + x * 1.0} 1640 h66 l{x * .16 + 14} 110 h-96 Z', '#d8cfe6', more='opacity=".5"')
        for x in range(-520, 500, 130)
    )
    yield place(
        'Street',
        area(0, 0, WIDTH, 1400, '#171a44', '#3a2e6d', '#8a4f8a', '#f09a83'),
        motes(2, 70, WHITE, 0, 620, (2, 4), 0.9),
        glow(930, 250, 210, color='#fff3cf', strength=0.6),
        oval(930, 250, 62, fill='#fff3d6'),
        oval(908, 238, 12, fill='#ecd9b8'),
        oval(948, 270, 8, fill='#ecd9b8'),
        skyline(1300, '#57407f', '#ffd98a', 21, 240, 620, left=420, right=1120),
        glow(768, 1220, 420, 260, '#ffb98a', 0.8),
        area(0, 1280, WIDTH, 768, '#6a5078', '#3b2f55'),
        road,
        house(-1, -60, 300, -260, 260, '#4a3568', 3),
        house(-1, 300, 520, 330, 640, '#5d3f70', 5),
        house(-1, 520, 640, 720, 860, '#6f4a7d', 7),
        house(1, 1596, 1236, -180, 330, '#3f3a72', 4),
        house(1, 1236, 1016, 250, 600, '#573f78', 6),
        house(1, 1016, 896, 760, 900, '#6f4a7d', 8),
        shine,
        crossing,
        glow(768, 1420, 560, 130, '#ffc28f', 0.4),
        lamp(420, 1560, 1.0),
        lamp(1130, 1530, 0.92),
        lamp(628, 1340, 0.42),
        lamp(912, 1340, 0.42),
        person_far(700, 1345, 0.42, '#2a1a38'),
        person_far(728, 1347, 0.44, '#3a2248'),
        person_far(850, 1352, 0.46, '#2a1a38'),
    )
