"""1784, and nothing holds them but wicker, eight ropes and hot air. The town has become a toy."""
from kit.rooms import *

WICKER = '#d9a060'


def town(hour):
    """Fields, a river and a church whose bells ring for nobody, far below."""
    text = shape('M0 1180 C300 1120 560 1160 820 1130 C1100 1100 1320 1150 1536 1110 V2048 H0 Z', '#b8dca0')
    for i, (y, color) in enumerate(((1200, '#a3d096'), (1260, '#8cc48c'), (1340, '#79b884'))):
        text += shape(f'M0 {y + 40} C400 {y - 30} 900 {y + 70} 1536 {y - 20 + i * 10} V2048 H0 Z', color)
    text += shape(
        'M820 1136 C760 1190 1010 1230 900 1300 C800 1370 1060 1420 1000 1560 H1120 C1170 1400 930 1370 1000 1300 '
        'C1100 1220 850 1190 866 1134 Z',
        mix(hour.sky[-1], '#5fb8c8', 0.55),
    )
    pick = random.Random(4)
    houses = sorted((pick.randint(1170, 1390), pick.randint(60, 1480)) for _ in range(52))
    for y, x in houses:
        k = (y - 1060) / 190
        if abs(x - 950) < 110 * k:
            continue
        w, h = pick.randint(34, 52) * k, pick.randint(26, 44) * k
        wall, roof = pick.choice(('#ffe3c0', '#ffd0b0', '#fff0dc')), pick.choice(('#d8654c', '#c85a5a', '#4a78a0'))
        text += shape(f'M{x} {y} V{y - h:.0f} h{w:.0f} V{y} Z', wall)
        text += shape(
            f'M{x - 4 * k:.0f} {y - h:.0f} l{w / 2 + 4 * k:.0f} {-24 * k:.0f} l{w / 2 + 4 * k:.0f} {24 * k:.0f} Z',
            roof,
        )
    spire = shape('M-24 0 V-90 H24 V0 Z', '#fff0dc') + shape('M-30 -88 L0 -190 L30 -88 Z', '#4a78a0')
    return text + group(spire, shape('M-7 -50 h14 v26 h-14 Z', '#c8806a'), at=(430, 1290))


def basket():
    """The far side of it; people stand before it."""
    weave = ''
    for row in range(9):
        y = 1600 + row * 54
        strands = ''.join(f'M{x} {y} q36 -16 72 0 v44 q-36 16 -72 0 Z ' for x in range(-40 + row % 2 * 44, 1560, 88))
        weave += shape(strands, mix(WICKER, light(WICKER, 0.3), row % 3 / 2))
    rim = 'M-40 1520 C400 1556 1140 1556 1576 1520 V1606 C1140 1642 400 1642 -40 1606 Z'
    turns = ''.join(f'M{x} 1530 q22 50 8 100 ' for x in range(0, 1536, 46))
    return (
        shape('M-40 1560 C400 1596 1140 1596 1576 1560 V2048 H-40 Z', dark(WICKER, 0.45))
        + weave
        + shadow('M-40 1606 C400 1642 1140 1642 1576 1606 V1680 C1140 1716 400 1716 -40 1680 Z', 0.4)
        + form(rim, '#f0bc7c', 12, 5)
        + clipped(rim, stroke(turns, dark(WICKER, 0.15), 7))
    )


def above():
    """The mouth of the balloon, with ropes down to the basket."""
    ropes = 'M300 150 L40 1540 M560 190 L470 1560 M976 190 L1066 1560 M1236 150 L1496 1540'
    text = stroke(ropes, '#a8683c', 15) + stroke(ropes, '#f0bc7c', 7)
    edges = [-140 + i * 130 for i in range(15)]
    for i, (a, b) in enumerate(zip(edges, edges[1:])):
        foot = lambda x: 215 - ((x - 768) / 900) ** 2 * 160
        low, high = (768 + (x - 768) * 0.92 for x in (a, b))
        text += shape(
            f'M{a} -10 L{low:.0f} {foot(a):.0f} L{high:.0f} {foot(b):.0f} L{b} -10 Z', ('#ff6f66', '#fff0d0')[i % 2]
        )
    hem = curve(*((768 + (x - 768) * 0.92, 215 - ((x - 768) / 900) ** 2 * 160) for x in edges))
    return text + stroke(hem, '#c8384e', 22) + stroke(hem, GOLD, 8)


def pictures():
    for hour in (MORNING, EVENING):
        far = (
            sky(hour, 0, 1300)
            + streaks(hour, 300, 380, 4)
            + sun(hour, 1030, 560 if hour is MORNING else 880, 62)
            + clouds(hour, 900, 190, 6)
            + gull(470, 640, 1.0, -8)
            + gull(590, 720, 0.6, 6)
            + clouds(hour, 1080, 130, 2)
        )
        yield place('Balloon', hour, town(hour) + basket() + above(), bright=(1030, 700, 1300), far=far)
