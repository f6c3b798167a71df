"""Somebody whistles. Where there was silk there is sky, in the shape of a potato."""
from kit.closeups import *

HOLE = (-330, -20), (-296, -160), (-160, -222), (0, -176), (130, -190), (290, -142), (344, 0), (270, 130), (100, 150)
HOLE += (-60, 206), (-240, 152)
AT, SIZE = (768, 780), 1.1
RED, CREAM = '#ff6f66', '#fff0d0'


def silk():
    """From inside: the stripes meet far above."""
    text, seams = '', ''
    for i in range(-6, 7):
        a, b = (768 + k * 300 - 150 for k in (i, i + 1))
        sides = [f'{768 + (x - 768) * .24:.0f} -700 Q{768 + (x - 768) * .82:.0f} 500 {x} 2200' for x in (a, b)]
        (start, *_), (foot, *_) = (side.split(' Q') for side in sides)
        back = f'L{b} 2200 Q{768 + (b - 768) * .82:.0f} 500 {foot}'
        text += shape(f'M{sides[0]} {back} L{start} Z', (RED, CREAM)[i % 2], (RED, CREAM)[i % 2], 2)
        seams += f'M{sides[0]} '
    return text + stroke(seams, '#c8384e', 13) + group(stroke(seams, GOLD, 4), at=(-3, 0))


def rags():
    """What still hangs on flies out."""
    text = ''
    for x, y, turn, long, color in (
        *((-300, -120, 30, 130, RED), (-120, -222, 82, 110, CREAM), (140, -196, 100, 140, RED)),
        *((318, -90, 160, 120, CREAM), (300, 100, 216, 130, CREAM), (60, 166, 262, 110, RED)),
        *((-110, 200, 290, 140, CREAM), (-312, 70, 344, 110, RED)),
    ):
        d = (
            f'M-30 -64 C{long * .4:.0f} -50 {long * .6:.0f} -10 {long} -26 '
            f'C{long * .8:.0f} 20 {long * .3:.0f} 30 -30 62 Z'
        )
        text += group(form(d, dark(color, 0.08), 9, 4), at=(AT[0] + x, AT[1] + y), turn=turn)
    return text


def wind():
    """All the warm air wants to go out at once, and takes straw along."""
    text, straws = '', ''
    for i, (turn, far) in enumerate(
        ((10, 700), (62, 560), (118, 640), (166, 740), (214, 600), (262, 520), (318, 620))
    ):
        a, b = math.radians(turn), math.radians(turn + 46)
        start = AT[0] + far * math.cos(a), AT[1] + far * 0.86 * math.sin(a)
        end = AT[0] + 130 * math.cos(b), AT[1] + 80 * math.sin(b)
        by = AT[0] + far * 0.52 * math.cos(b - 0.1), AT[1] + far * 0.44 * math.sin(b - 0.1)
        u, v = 15 * math.cos(b + 1.57), 15 * math.sin(b + 1.57)
        text += shape(
            f'M{start[0]:.0f} {start[1]:.0f} Q{by[0] - u:.0f} {by[1] - v:.0f} {end[0]:.0f} {end[1]:.0f} '
            f'Q{by[0] + u:.0f} {by[1] + v:.0f} {start[0]:.0f} {start[1]:.0f} Z',
            WHITE,
            more='opacity=".85"',
        )
        for share in (0.3, 0.62)[i % 2 :]:
            x, y = (
                (1 - share) ** 2 * p + 2 * share * (1 - share) * q + share**2 * r for p, q, r in zip(start, by, end)
            )
            straws += f'M{x + 30:.0f} {y - 36:.0f} l{(by[0] - start[0]) * .2:.0f} {(by[1] - start[1]) * .2:.0f} '
    return text + stroke(straws, '#a8641c', 17) + stroke(straws, '#ffdf80', 10)


def pictures():
    hour, edge = MORNING._replace(shade='#b48cb4', beams=0.4), curve(*HOLE, closed=True)
    hole, rim = (moved(edge, AT, scale=(SIZE * k, SIZE * k)) for k in (1, 1.04))
    far = sky(hour, 200, 1500) + clouds(hour, 930, 170, 6) + gull(900, 690, 1.5, -8)
    inside = light_up(hour, silk(), bright=(*AT, 1100))
    out = dict(at=[k * (1 - SIZE) for k in AT], scale=SIZE)
    torn = stroke(hole, '#ffe9cc', 30) + clipped(hole, far) + clipped(rim, group(rags(), **out))
    yield closeup('Hole', inside + torn + group(wind(), **out))
