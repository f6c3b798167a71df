"""Under the veil there is no face. There is a wooden knob, very well polished."""
from closeups.dove import white
from kit.brush import smooth
from kit.closeups import *
from kit.hands import finger

WOOD, LINEN_, GOWN, BOW, GLOVE = '#b8642f', '#f0d4b4', '#fff6ee', '#f2a3b6', '#f8f0fa'


def knob():
    """Turned, its middle at 0, 250 wide."""
    neck = 'M-64 104 C-40 150 -44 190 -78 226 H78 C44 190 40 150 64 104 Z'
    ring_ = 'M-92 110 C-92 86 92 86 92 110 C92 138 -92 138 -92 110 Z'
    foot = 'M-112 236 C-112 204 112 204 112 236 C112 268 -112 268 -112 236 Z'
    ball = (
        'M0 -150 C84 -150 138 -84 138 -12 C138 62 80 112 0 112 C-80 112 -138 62 -138 -12 C-138 -84 -84 -150 0 -150 Z'
    )
    round_ = gradient(
        'radialGradient', 'cx=".36" cy=".28" r=".8"', ['#f2b070', (0.3, '#cf7c3c'), (0.65, '#a04c28'), (1, '#5a2434')]
    )
    grain = ''.join(
        stroke(
            f'M{-130 + i * 12} {-70 + i * 34} C-60 {-110 + i * 40} 60 {-100 + i * 40} {130 - i * 10} {-66 + i * 34}',
            '#8a4428',
            5,
            'opacity=".35"',
        )
        for i in range(5)
    )
    pane = (
        'M-84 -84 C-70 -108 -50 -122 -30 -128 L-20 -92 C-38 -88 -50 -78 -58 -62 Z M-96 -56 L-68 -40 C-76 -22 -76 -8 '
        '-72 6 L-102 6 C-108 -18 -106 -38 -96 -56 Z'
    )
    top = form('M-22 -146 C-22 -182 22 -182 22 -146 Z', WOOD, 7, 3)
    return (
        form(neck, dark(WOOD, 0.1), 26, 5)
        + form(foot, WOOD, 24, 6)
        + top
        + shape(ball, round_)
        + clipped(
            ball,
            grain,
            shape('M120 -60 C110 40 40 96 -40 104 C60 130 170 60 150 -60 Z', '#ff9a6a', more='opacity=".4"'),
        )
        + shape(pane, '#fff6e4', more='opacity=".92"')
        + form(ring_, light(WOOD, 0.12), 22, 5)
    )


def along(points, step):
    """Places on a soft line, as far from each other as pearls are."""
    found = []
    for place_ in smooth(points, 40):
        if not found or math.dist(found[-1], place_) >= step:
            found.append(place_)
    return found


def pearls(points, r):
    return ''.join(
        oval(x + 5, y + 8, r * 1.02, fill='#7a4a70', more='opacity=".4"')
        + oval(x, y, r, fill='#cdbcd8')
        + oval(x - r * 0.1, y - r * 0.12, r * 0.86, fill='#fff8f0')
        + oval(x - r * 0.34, y - r * 0.36, r * 0.26, fill=WHITE)
        for x, y in along(points, r * 1.72)
    )


def scallops(points, r, color):
    """An edge of lace along a line."""
    return ''.join(
        oval(x, y, r, fill=color) + oval(x, y, r * 0.42, fill='#b89ac4', more='opacity=".75"')
        for x, y in along(points, r * 1.45)
    )


def dummy():
    """Her shoulders, in the second dress."""
    neck = 'M-96 -10 C-80 60 -84 120 -150 160 L150 160 C84 120 80 60 96 -10 Z'
    linen = form(neck, LINEN_, 34, 6) + stroke('M4 0 V200', dark(LINEN_, 0.25), 6, 'stroke-dasharray="13 11"')
    chest = (
        'M-150 150 C-300 190 -420 220 -470 330 V1300 H470 V330 C420 220 300 190 150 150 C90 190 -90 190 -150 150 Z'
    )
    skin = form(chest, LINEN_, 40, 7) + stroke('M4 170 V420', dark(LINEN_, 0.25), 6, 'stroke-dasharray="13 11"')
    gown = (
        'M-420 250 C-340 330 -220 420 0 430 C220 420 340 330 420 250 C500 280 560 360 590 480 L640 1400 H-640 L-590 '
        '480 C-560 360 -500 280 -420 250 Z'
    )
    dress = white(gown, 50, 8, GOWN)
    front = 'M-150 412 C-60 432 60 432 150 412 L84 1000 H-84 Z'
    panel = shape(front, '#efdcf0') + stroke('M-150 412 L-84 1000 M150 412 L84 1000', '#d4bfe0', 9)
    sleeves = stroke('M-352 330 C-318 520 -330 760 -300 1100 M352 330 C318 520 330 760 300 1100', '#d0bcdf', 14)
    sleeves += stroke(
        'M-470 420 C-440 560 -450 700 -470 860 M-400 460 C-380 560 -390 640 -400 720 M470 420 C440 560 450 700 470 '
        '860 M400 460 C380 560 390 640 400 720',
        '#dccbe6',
        11,
    )
    edge = scallops(
        [(-424, 252), (-330, 330), (-190, 402), (0, 428), (190, 402), (330, 330), (424, 252)], 31, '#fffaf6'
    )
    return linen, skin + dress + panel + sleeves + edge


def ribbon(x, y, size):
    loops = ''.join(
        form(
            f'M0 0 C{k * 30} -70 {k * 130} -90 {k * 140} -40 C{k * 150} 20 {k * 110} 60 {k * 80} 50 C{k * 50} 44 '
            f'{k * 20} 20 0 0 Z',
            BOW,
            14,
            4,
        )
        + form(f'M0 0 C{k * 20} 40 {k * 40} 90 {k * 84} 140 L{k * 40} 150 C{k * 10} 110 0 50 0 0 Z', BOW, 10, 3)
        for k in (-1, 1)
    )
    return group(loops, form('M-24 -26 H24 V26 H-24 Z', BOW, 9, 3), at=(x, y), scale=size)


def hand_():
    """A glove that lifts something; the tips of its fingers at 0."""
    arm = 'M780 1300 C640 860 380 470 180 250 L300 150 C540 360 860 760 1060 1200 Z'
    text = group(shape(arm, '#6a3a70', more='opacity=".25"'), at=(-10, 26)) + white(arm, 34, 6, GLOVE)
    text += stroke('M250 330 C300 300 330 270 350 220 M300 400 C350 372 390 330 410 286', '#cdbfe2', 9)
    palm = 'M80 60 C100 0 190 -20 250 30 C320 90 330 170 290 220 C250 270 190 270 150 220 C110 180 70 120 80 60 Z'

    def one(points, wide):
        return finger(points, GLOVE, wide)

    text += one([(250, 60), (276, -60), (236, -170)], 50) + one([(220, 40), (226, -60), (160, -130)], 56)
    text += one([(190, 30), (164, -60), (86, -90)], 60)
    text += (
        white(palm, 24, 5, GLOVE)
        + one([(170, 60), (90, -28), (8, -14)], 62)
        + one([(190, 170), (110, 110), (18, 30)], 64)
    )
    return text + stroke('M210 60 C214 100 204 140 190 170 M240 70 C250 100 246 130 236 160', '#cdbfe2', 8)


def pictures():
    ball = box(0, 0, WIDTH, HEIGHT, 0, down('#5a2f6a', '#8a4570', '#5a2f6a'))
    pick = random.Random(7)
    for _ in range(26):
        x, y, r = pick.randint(0, WIDTH), pick.randint(80, 1200), pick.randint(26, 84)
        ball += oval(
            x,
            y,
            r,
            fill=pick.choice(('#ffcf7a', '#ffb35c', '#ff8f7a', '#ffe6b0')),
            more=f'opacity="{pick.uniform(.14, .42):.2f}"',
        )
    linen, dressed = dummy()
    at = (660, 930)
    behind = 'M260 -40 C220 300 110 800 40 2100 H1320 C1260 800 1150 300 1010 -40 Z'
    net = ''.join(f'M{x} -60 L{x - 700} 2100 M{x - 700} -60 L{x} 2100 ' for x in range(100, 2300, 74))
    dots = stroke(
        ''.join(f'M{x + (y // 120) % 2 * 60} {y} h.1 ' for y in range(40, 2000, 120) for x in range(0, 1536, 120)),
        WHITE,
        17,
        'opacity=".5"',
    )
    back = shape(behind, '#f4e6fa', more='opacity=".46"') + clipped(
        behind, stroke(net, WHITE, 3, 'opacity=".32"'), dots
    )
    back += stroke(
        'M320 -40 C290 400 200 900 160 2100 M950 -40 C1030 400 1150 900 1210 2100', WHITE, 10, 'opacity=".4"'
    )
    # What the hand lifts
    front = (
        'M372 100 C362 220 400 350 470 440 C560 540 760 560 900 510 C980 480 1040 450 1074 452 C1110 360 1130 240 '
        '1128 100 Z'
    )
    lifted = shape(front, '#fbf4ff', more='opacity=".9"') + clipped(
        front, stroke(net, '#cbb6dc', 3, 'opacity=".5"'), dots
    )
    lifted += stroke(
        'M470 100 C450 240 520 380 640 440 C800 500 980 470 1060 444 M640 100 C600 220 680 330 800 390 C900 430 1000 '
        '440 1060 436 M820 100 C790 190 840 260 930 340 C980 390 1030 420 1062 430 M1000 100 C990 190 1010 260 1066 '
        '420',
        '#bfa8d4',
        10,
        'opacity=".75"',
    )
    hem = (
        'M1074 452 C1000 470 960 560 990 660 C1000 720 960 760 964 820 C1010 800 1040 760 1046 700 C1060 740 1050 '
        '790 '
        '1064 830 C1110 780 1110 700 1096 640 C1120 580 1110 500 1074 452 Z'
    )
    lifted += scallops(
        [(396, 330), (470, 446), (600, 530), (760, 546), (900, 512), (1010, 468), (1070, 450)], 26, '#fffaff'
    )
    fall = white(hem, 20, 5, '#fbf4ff') + stroke(
        'M1070 470 C1030 560 1040 640 1046 700 M1080 480 C1084 540 1080 600 1096 640', '#bfa8d4', 8
    )
    fall += scallops([(964, 820), (1000, 800), (1046, 712), (1064, 826), (1100, 770), (1104, 690)], 22, '#fffaff')
    strands = pearls([(-112, 66), (-156, 130), (-118, 226), (0, 268), (118, 226), (156, 130), (112, 66)], 27)
    strands += pearls([(-100, 44), (-104, 106), (0, 160), (104, 106), (100, 44)], 24)
    bows = ''.join(ribbon(0, y, k) for y, k in ((700, 0.74), (590, 0.9), (462, 1.12)))
    text = (
        ball + back + group(linen, dressed, strands, bows, at=at) + group(knob(), at=(at[0], at[1] - 236), scale=1.1)
    )
    text += group(lifted + fall + group(hand_(), at=(1070, 452), scale=0.9), at=(-136, -112))
    hour = NIGHT._replace(shade='#b89ac4', sun='#ffe6d0', air='#ffc890')
    glints = ''.join(
        shape(star(x, y, r, 0.18, 4), '#fffbe8') for x, y, r in ((584, 620, 50), (770, 560, 26), (520, 740, 20))
    )
    yield closeup(
        'UnderTheVeil', light_up(hour, text, lamps=[Lamp(660, 800, 1300, '#ff9a5a')], bright=(740, 600, 900)) + glints
    )
