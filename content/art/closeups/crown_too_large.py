"""The crown is one size too large. Somebody has stuffed it with a napkin."""
from kit.closeups import *
from people.acting import actor, inked, put
from people.extras import crown


def napkin():
    """It looks out on both sides."""
    near = (
        'M-126 -126 C-150 -100 -176 -96 -186 -54 C-176 -50 -164 -62 -154 -46 C-144 -34 -134 -52 -122 -44 L-96 -112 Z'
    )
    far = 'M66 -132 C92 -116 116 -112 132 -78 C122 -74 116 -84 106 -72 C98 -64 92 -78 80 -74 L50 -112 Z'
    hem = stroke('M-178 -66 C-166 -72 -158 -70 -150 -58 C-140 -48 -132 -60 -122 -58', '#d8456a', 5)
    return inked(near, '#fffaf2', hem, deep=10, width=6) + inked(far, '#fffaf2', deep=10, width=6)


def pictures():
    hall = box(0, 0, WIDTH, HEIGHT, 0, down('#6a4a7c', '#a86a8c', '#e0a08c', '#8a5a88'))
    hall += ''.join(
        blur(26, shape(f'M{x} 0 H{x + 210} V1300 H{x} Z', c))
        for x, c in ((-60, '#c8385a'), (420, '#3f4a88'), (1240, '#c8385a'))
    )
    lights = ''.join(
        glow(x, y, r, None, '#ffdc90', 0.75) + oval(x, y, r * 0.34, fill='#fff3c8', more='opacity=".5"')
        for x, y, r in (
            (180, 260, 190),
            (420, 120, 120),
            (1180, 180, 170),
            (1400, 420, 210),
            (1290, 760, 110),
            (120, 640, 120),
        )
    )
    amara = actor('Amara', 'relaxed', 'gown', '#2b8c86', 'nervous', nod=3, wears=napkin() + crown())
    text = hall + put(amara, 800, 1000, 2.3)
    hour = NIGHT._replace(shade='#9a78a8', sun='#ffe6b8', air='#ffc878')
    lit = light_up(hour, text, lamps=[Lamp(700, 700, 1500, '#ffdca0')], bright=(760, 500, 1300))
    yield closeup('CrownTooLarge', lit + blend('screen', lights, opacity=0.5))
