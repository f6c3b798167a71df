"""What squeaks when the bride dances: below her hem stands a wooden foot, and it has wheels."""
from closeups.dove import white
from closeups.under_the_veil import GOWN, WOOD, ribbon, scallops
from kit.brush import smooth
from kit.closeups import *

s = Space(eye=0.42, horizon=470, focus=1500)
BRASS = '#f2b95c'


def castor(x, y, size, turn=0):
    """A wheel in its fork; 0 is where it touches the floor."""
    wheel = oval(0, -46, 46, fill='#5a2a40') + oval(-4, -48, 40, fill='#a8642c') + oval(-6, -52, 30, fill=BRASS)
    wheel += oval(-4, -48, 10, fill='#7a3a34') + stroke('M-30 -66 A36 36 0 0 1 6 -84', '#fff0c0', 7)
    fork = form('M-20 -150 H24 L34 -52 C30 -36 8 -36 4 -52 L-2 -104 L-14 -104 Z', BRASS, 9, 3)
    return group(
        shadow('M-70 0 C-60 -18 60 -18 84 2 C60 20 -50 20 -70 0 Z', 0.6),
        wheel,
        fork,
        at=(x, y),
        scale=size,
        turn=turn,
    )


def foot():
    """A column on three legs."""
    legs = form('M640 820 C600 930 520 1010 400 1056 L420 1100 C560 1060 660 980 720 880 Z', WOOD, 14, 5)
    legs += form(
        'M740 820 C780 930 880 1010 1010 1050 L994 1096 C850 1066 740 990 690 890 Z', dark(WOOD, 0.12), 14, 5
    )
    legs += form('M648 840 C656 960 650 1060 640 1150 L716 1156 C728 1060 736 950 740 840 Z', light(WOOD, 0.1), 18, 5)
    ring_ = form('M610 796 C610 760 780 760 780 796 C780 836 610 836 610 796 Z', light(WOOD, 0.16), 12, 4)
    return form('M640 300 H750 V800 H640 Z', WOOD, 26, 5) + legs + ring_


def gown():
    """It swings to the right, and shows on the left what it hides."""
    hem = [(150, 764), (250, 716), (420, 742), (610, 820), (800, 934), (1010, 1030), (1240, 1058), (1420, 986)]
    run = smooth(hem, 16)
    edge = ' '.join(f'L{x:.0f} {y:.0f}' for x, y in run)
    d = f'M430 -60 C360 200 260 500 {run[0][0]:.0f} {run[0][1]:.0f} {edge} C1330 640 1180 260 1110 -60 Z'
    inside = (
        'M150 764 C300 640 560 640 800 780 C1040 900 1260 960 1420 986 L1240 1058 L1010 1030 L800 934 L610 820 L420 742 '
        'L250 716 Z'
    )
    folds = ''.join(
        stroke(f'M{a} -40 C{a - 10} 240 {b - 40} {c - 360} {b} {c}', '#cdb8de', w, 'opacity=".8"')
        for a, b, c, w in (
            (520, 330, 700, 12),
            (600, 520, 760, 16),
            (690, 700, 850, 12),
            (790, 880, 950, 18),
            (880, 1050, 1020, 12),
            (980, 1210, 1040, 16),
        )
    )
    sheen = stroke('M500 -40 C450 260 380 480 290 680 M750 -40 C760 300 790 560 800 880', WHITE, 20, 'opacity=".8"')
    bows = ''.join(
        ribbon(x, y, k)
        for x, y, k in ((330, 520, 0.8), (560, 590, 0.86), (800, 700, 0.92), (1060, 800, 0.9), (1270, 800, 0.76))
    )
    return (
        shape(inside, '#8a6aa0')
        + white(d, 46, 8, GOWN)
        + clipped(d, folds, sheen)
        + scallops(hem, 34, '#fffaf6')
        + bows
    )


def pictures():
    hall = box(0, 0, WIDTH, 480, 0, down('#7a4a80', '#c98a8a'))
    for x, color, wide in ((90, '#e0506c', 150), (330, '#4f5f9a', 60), (1330, '#5fb8a8', 160), (1500, '#8a3a58', 60)):
        hall += shape(
            f'M{x - wide * .5} 500 C{x - wide * .4} 330 {x - 30} 160 {x} -40 C{x + 40} 160 {x + wide * .4} 330 {x + wide * .6} 500 Z',
            color,
        )
    hall = blur(14, hall)
    floor = tiles(s, -4.3, 4, 12, '#cbb0d8', '#8a6aa8', near=0.36, size=0.3)
    tracks = ''.join(
        stroke(f'M{700 - r} 1130 A{r} {r * 0.36:.0f} 0 1 0 {700 + r} 1130', '#f6e6fa', 10, 'opacity=".5"')
        for r in (330, 560)
    )
    glow_ = ''.join(
        glow(x, y, rx, ry, '#ffe6a8', 0.5)
        for x, y, rx, ry in ((360, 700, 260, 60), (1180, 1240, 320, 80), (500, 1420, 300, 70))
    )
    under = shadow('M280 1060 C500 960 1100 980 1330 1100 C1200 1240 480 1250 280 1060 Z', 0.55)
    wheels = castor(1000, 1122, 0.86, 4) + castor(676, 1232, 1.1) + castor(402, 1128, 0.94, -6)
    squeak = ''.join(
        stroke(f'M{x} {y} l{u} {v}', '#fff6d8', 15)
        for x, y, u, v in ((322, 1020, -62, -40), (300, 1078, -84, -8), (318, 1134, -70, 26))
    )
    text = hall + floor + tracks + glow_ + under + foot() + wheels + gown()
    hour = NIGHT._replace(shade='#b89ac4', sun='#ffe6d0', air='#ffc890')
    yield closeup(
        'Castors', light_up(hour, text, lamps=[Lamp(620, 900, 1400, '#ffb070')], bright=(620, 800, 900)) + squeak
    )
