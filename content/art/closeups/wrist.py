"""He takes her wrist, and looks up at the clock. At sixty he forgets the clock."""
from kit.hands import *

HERS, HIS = '#7c4a36', '#c08055'
COAT = '#b07a4a', '#8f5f3c'  # his sleeve and its cuff


def arm(skin):
    """It comes from the left, and the hand hangs a little; the wrist is at 0."""
    text = form(
        'M-1000 -170 C-600 -150 -300 -112 -60 -92 C40 -92 120 -116 190 -116 C300 -112 380 -50 400 30 C404 96 350 136 '
        '270 134 C170 132 90 106 -40 100 C-320 116 -640 170 -1000 210 Z',
        skin,
        36,
        7,
    )
    for points, wide in (
        ([(290, 92), (390, 170), (420, 268)], 62),
        ([(330, 60), (448, 130), (490, 246)], 66),
        ([(350, 10), (486, 66), (548, 176)], 66),
        ([(330, -40), (480, -14), (570, 84)], 62),
    ):
        text += finger(points, skin, wide)
    return text + finger([(170, -76), (300, -120), (420, -86)], skin, 66, 20)


def face(x, y, r):
    """Twenty to six; it waits to be looked at."""
    marks = ''.join(
        f'M{x + r * .8 * math.cos(a):.0f} {y + r * .8 * math.sin(a):.0f} '
        f'L{x + r * .9 * math.cos(a):.0f} {y + r * .9 * math.sin(a):.0f} '
        for a in (i * math.tau / 12 for i in range(12))
    )
    hands_ = ((8, 0.6, 20), (5.67, 0.42, 26), (11.4, 0.7, 8))
    text = shadow(disc(x + 20, y + 30, r * 1.12), 0.4) + oval(x, y, r * 1.12, fill='#c9785c')
    text += oval(x, y, r, fill='#fff6e4') + stroke(marks, '#8a6a80', 16)
    for hour, long, wide in hands_:
        a = (hour - 3) * math.tau / 12
        text += stroke(
            f'M{x} {y} L{x + r * long * math.cos(a):.0f} {y + r * long * math.sin(a):.0f}',
            BERRY if wide < 10 else '#4a3a68',
            wide,
        )
    return text + oval(x, y, 20, fill='#4a3a68')


def pictures():
    wall = box(0, 0, WIDTH, HEIGHT, 0, '#8fb5b4') + ''.join(
        box(x, y, 244, 244, 8, '#a5c8c2') for x in range(-60, 1536, 256) for y in range(1230, 2048, 256)
    )
    wall += box(0, 1180, WIDTH, 40, 0, '#e8a58c')
    behind, before = holding(HIS, *COAT)
    at = (680, 1040)
    his = dict(at=at, scale=0.72, turn=-12)
    pulse = ''.join(
        stroke(
            f'M{at[0] - 210 - k * 70} {at[1] - 290 - k * 26} Q{at[0]} {at[1] - 460 - k * 80} '
            f'{at[0] + 210 + k * 70} {at[1] - 290 - k * 26}',
            '#ffb0a0',
            16 - k * 4,
            f'opacity="{.85 - k * .25}"',
        )
        for k in range(3)
    )
    hers = group(arm(HERS), at=at, turn=-6, scale=1.32)
    text = wall + face(1010, 400, 230) + group(behind, **his) + hers + group(before, **his)
    hour = NIGHT._replace(shade='#6a5590', sun='#ffe6b8', air='#ffc878')
    yield closeup(
        'Wrist',
        light_up(hour, text, lamps=[Lamp(760, 900, 1300)], bright=(900, 500, 1300))
        + pulse
        + blend('screen', glow(700, 1000, 620, None, '#ff9a80', 0.35)),
    )
