"""From straight above. The round shadow is theirs, and one of the dots has a question."""
from kit.closeups import *


def sheep(x, y, turn=0, size=1):
    wool = ''.join(
        oval(26 * math.cos(a), 18 * math.sin(a), 17, fill='#ffffff') for a in (i * math.tau / 8 for i in range(8))
    )
    under = ''.join(
        oval(26 * math.cos(a), 18 * math.sin(a), 17, fill='#cfc4e0') for a in (i * math.tau / 8 for i in range(8))
    )
    return group(
        oval(16, 22, 46, 32, '#2f5f50', more='opacity=".4"'),
        group(
            group(under, at=(4, 5)),
            wool,
            oval(0, 0, 28, 19),
            stroke('M-14 -4 q8 -8 14 0 M2 8 q8 -8 14 0', '#d8cfe8', 4),
            oval(47, 0, 15, 11, '#4a3448'),
            oval(37, -11, 9, 5, '#4a3448', turn=-30),
            oval(37, 11, 9, 5, '#4a3448', turn=30),
            turn=turn,
            scale=size,
        ),
        at=(x, y),
    )


def shepherd(x, y, size=1):
    """A hat from above, and a face in it, since he looks up."""
    crook = 'M78 70 L66 -64 C62 -112 112 -112 108 -70'
    return group(
        oval(30, 44, 84, 62, '#2f5f50', more='opacity=".45"'),
        oval(0, 40, 62, 48, '#3f6fa8'),
        oval(-6, 36, 54, 42, '#5f92cc'),
        stroke(crook, '#7a4630', 14),
        stroke(crook, '#c98a5c', 7),
        oval(76, 20, 17, fill='#f2b48c'),
        oval(4, 5, 76, fill='#b8741c'),
        oval(0, 0, 76, fill='#f7c860'),
        *(oval(0, 0, r, fill='none', line='#e0a040', width=4) for r in (68, 59)),
        oval(0, 6, 49, fill='#c8384e'),
        oval(0, 8, 44, fill='#f2b48c'),
        oval(-16, 0, 7, 9, '#3a1f38'),
        oval(16, 0, 7, 9, '#3a1f38'),
        oval(-13, -4, 2.6, fill=WHITE),
        oval(19, -4, 2.6, fill=WHITE),
        oval(0, 12, 8, 6, '#e0906c'),
        oval(0, 31, 9, 7, '#8a2f48'),
        at=(x, y),
        scale=size,
    )


def tree(x, y, r, seed, color='#3f9a74'):
    return oval(x + r * 0.35, y + r * 0.4, r * 1.05, r * 0.9, '#2f5f50', more='opacity=".4"') + crown(
        x, y, r * 2, r * 2, color, seed
    )


def pictures():
    text = box(0, 0, WIDTH, HEIGHT, 0, '#8fce84')
    rings = ((1.0, '#84c67e'), (0.84, '#93d088'), (0.68, '#a2d992'), (0.52, '#b2e29c'), (0.36, '#c0e9a6'))
    for k, color in rings:  # the hill, as a map would show it
        d = curve(
            *(
                (
                    820 + 1060 * k * math.cos(a) * (1 + 0.1 * math.sin(a * 3 + 1)),
                    900 + 1200 * k * math.sin(a) * (1 + 0.08 * math.cos(a * 2)),
                )
                for a in (i * math.tau / 14 for i in range(14))
            ),
            closed=True,
        )
        text += shape(d, color)
    pick = random.Random(8)
    tufts = ''
    for _ in range(150):
        x, y = pick.randint(0, WIDTH), pick.randint(0, HEIGHT)
        tufts += f'M{x} {y} q6 -16 12 0 q6 -16 12 0 '
    text += stroke(tufts, '#6fb878', 5, 'opacity=".7"')
    path = 'M-40 1730 C300 1560 240 1300 480 1240 C760 1170 1180 1300 1300 1000 C1380 800 1240 600 1580 380'
    text += stroke(path, '#c9b078', 62) + stroke(path, '#f0dcaa', 48)
    wall = 'M-40 560 C200 520 330 400 420 -40'
    text += (
        group(stroke(wall, '#2f5f50', 26, 'opacity=".35"'), at=(14, 16))
        + stroke(wall, '#a89ab0', 24)
        + stroke(wall, '#e0d8e4', 17, 'stroke-dasharray="22 15"')
    )
    text += ''.join(
        tree(*where)
        for where in (
            (90, 240, 110, 1),
            (250, 110, 84, 2),
            (60, 440, 70, 3, '#5fae74'),
            (1440, 1480, 120, 4),
            (1300, 1640, 90, 5, '#5fae74'),
            (1500, 1700, 100, 6),
            (1420, 120, 90, 7),
        )
    )
    # The balloon's: round, with ropes and a basket that nobody sees from here
    at = (800, 700)
    soft = around('#2f6f78/.62', (0.94, '#2f6f78/.62'), (1, '#2f6f78/0'))
    inside = [(700, 560, 20), (900, 590, 160), (780, 860, -60)]
    flock = inside + [
        (360, 560, 190),
        (420, 820, 150),
        (500, 1010, 130),
        (1210, 520, -20),
        (1230, 760, 10),
        (1120, 1040, 50),
        (620, 300, -120),
        (960, 270, -60),
        (340, 1140, 170),
        (1030, 1230, 80),
        (1180, 330, -40),
        (700, 1120, 96),
    ]
    text += oval(*at, 330, 330, soft) + ''.join(sheep(x, y, a, 1.06) for x, y, a in flock)
    text += blend('multiply', oval(*at, 324, 324, '#c3d2ea')) + shepherd(860, 1370 - 130, 1.1)
    hour = MORNING._replace(shade='#d3c8dc', beams=0.3)
    yield closeup('Shepherd', light_up(hour, text, bright=(800, 800, 1500)))
