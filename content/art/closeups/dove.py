"""The wedding ordered doves. From below, she is one. What she sits on, he feeds to the fire."""
from kit.closeups import *

FEATHERS, BEAK, STRAW, VELVET = '#fdf8f4', '#ff9a3c', '#f4c55e', '#c8385a'


def silk(x, y, size, turn=0):
    """A bow, its knot at x, y."""
    color, text = '#ffffff', ''
    for k in (-1, 1):
        tail = (
            f'M0 0 C{k * 20} 50 {k * 30} 110 {k * 64} 168 L{k * 30} 160 L{k * 8} 182 C{k * -2} 120 {k * -6} 50 0 0 Z'
        )
        text += shape(tail, '#a99ad0') + group(shape(tail, '#ece6fb'), at=(-4, -5))
    for k in (-1, 1):
        loop = (
            f'M0 0 C{k * 30} -74 {k * 120} -96 {k * 142} -52 C{k * 156} -6 {k * 120} 56 {k * 84} 52 C{k * 50} 46 '
            f'{k * 20} 20 0 0 Z'
        )
        text += shape(loop, '#a99ad0') + group(shape(loop, color), at=(-4, -6))
        text += shape(
            f'M{k * 12} -4 C{k * 50} -40 {k * 96} -46 {k * 112} -24 C{k * 90} -20 {k * 50} -6 {k * 12} 4 Z', '#c9bfe6'
        )
    return group(
        text, form('M-24 -26 H22 Q32 0 22 26 H-24 Q-34 0 -24 -26 Z', color, 9, 3), at=(x, y), scale=size, turn=turn
    )


def white(d, deep=30, rim=6, color='#ffffff', shade='#cdbfe2'):
    """A white thing has a lilac shadow on its right."""
    return clipped(
        d,
        shape(d, shade),
        group(shape(d, mix(color, shade, 0.42)), at=(-deep * 0.55, -deep * 0.2)),
        group(shape(d, color), at=(-deep, -deep * 0.4)),
        stroke(d, WHITE, rim * 2, 'opacity=".6"'),
    )


def feathers(*rows):
    """Scallops: x, y, how many, how wide, and how much the row sinks."""
    return ''.join(
        stroke(
            f'M{x} {y}' + ''.join(f' q{wide / 2:.0f} {wide * .62:.0f} {wide} {sink}' for _ in range(count)),
            '#c3b6dc',
            7,
        )
        for x, y, count, wide, sink in rows
    )


def goose(look='proud', legs=False):
    """540 wide; she sits at 0 and looks to the right."""
    body = curve(
        *((-300, -214), (-262, -92), (-160, -14), (20, 6), (170, -40), (238, -140), (222, -246), (184, -336)),
        *((180, -420), (206, -470), (250, -500), (262, -548), (226, -598), (162, -598), (116, -548), (104, -462)),
        *((104, -370), (74, -290), (-20, -250), (-130, -232), (-220, -246)),
        closed=True,
    )
    wing = curve(
        *((120, -206), (40, -244), (-90, -226), (-210, -236), (-318, -262), (-262, -150), (-150, -76), (0, -66)),
        *((104, -104),),
        closed=True,
    )
    text = ''
    if legs:
        text += ''.join(
            stroke(f'M{x} -30 V96', dark(BEAK, 0.25), 26)
            + stroke(f'M{x - 4} -30 V92', BEAK, 17)
            + form(
                f'M{x - 20} 84 H{x + 14} L{x + 84} 120 Q{x + 60} 134 {x + 40} 122 Q{x + 20} 136 {x} 124 Q{x - 20} '
                f'134 {x - 34} 120 Z',
                BEAK,
                8,
                3,
            )
            for x in (-40, 60)
        )
    text += ''.join(
        group(
            white(curve((-10, 8), (-15, -26), (0, -58), (14, -26), (10, 8), closed=True), 9, 3, FEATHERS),
            at=(180 + turn * 0.4, -604),
            turn=turn,
        )
        for turn in (-38, 24, -8)
    )
    text += white(body, 44, 5, FEATHERS)
    text += group(shape(wing, '#b8a8d6'), at=(8, 18), more='opacity=".55"') + white(wing, 24)
    text += clipped(wing, feathers((-250, -176, 6, 62, 6), (-190, -126, 5, 62, 4), (-270, -222, 6, 60, 2)))
    # Her face: rouge, and the eye of somebody who has paid for her seat
    beak = 'M240 -574 C286 -574 346 -546 360 -520 C352 -498 300 -494 238 -500 C222 -520 224 -556 240 -574 Z'
    text += form(beak, BEAK, 14, 5) + stroke('M242 -524 C280 -530 320 -526 350 -516', dark(BEAK, 0.42), 6)
    text += oval(286, -552, 8, 4, dark(BEAK, 0.5), turn=16) + glow(170, -512, 42, 32, '#ff7a90', 0.75)
    iris = gradient('radialGradient', 'cx=".5" cy=".95" r=".8"', ['#8fd0f0', (0.55, '#3f6f9f'), (1, '#2c1a3c')])
    if look == 'proud':
        eye = oval(196, -546, 27, 31, '#3a1f38') + oval(196, -543, 22, 26, iris) + oval(198, -546, 11, 14, '#2c1228')
        eye = clipped(
            'M160 -548 C184 -568 212 -568 234 -554 V-500 H160 Z',
            eye + oval(206, -552, 8, 8, WHITE) + oval(186, -530, 5, 5, WHITE),
        )
        eye += stroke('M166 -546 C186 -566 212 -568 230 -556 M167 -547 L148 -552 M174 -554 L156 -568', '#3a1f38', 8)
    else:
        eye = (
            oval(196, -552, 34, 38, WHITE, '#3a1f38', 6)
            + oval(186, -546, 21, 25, '#3a1f38')
            + oval(186, -543, 17, 20, iris)
            + oval(186, -546, 9, 11, '#2c1228')
        )
        eye += oval(194, -556, 7, 7, WHITE) + stroke('M164 -612 Q192 -630 222 -612', '#3a1f38', 8)
    return text + eye


def bundle(long=420, thick=128, seed=1, color=STRAW):
    """Lying, its left end at 0, tied with balloon string."""
    pick, h = random.Random(seed), thick / 2
    ends = ''
    for side in (0, 1):
        for i in range(13):
            y = -h + thick * (i + 0.5) / 13
            x = long - 30 if side else 30
            far = (long + pick.randint(8, 46)) if side else -pick.randint(8, 46)
            ends += stroke(
                f'M{x} {y * .86:.0f} L{far} {y * 1.1:.0f}',
                pick.choice((color, light(color, 0.4), dark(color, 0.16))),
                11,
            )
    d = (
        f'M20 {-h * .96} C{long * .1} {-h * 1.1} {long * .18} {-h * .84} {long * .26} {-h * .84} C{long * .36} '
        f'{-h * 1.1} {long * .64} {-h * 1.1} {long * .74} {-h * .84} C{long * .82} {-h * .84} {long * .9} {-h * 1.1} '
        f'{long - 20} {-h * .96} V{h * .96} C{long * .9} {h * 1.1} {long * .82} {h * .84} {long * .74} {h * .84} '
        f'C{long * .64} {h * 1.1} {long * .36} {h * 1.1} {long * .26} {h * .84} C{long * .18} {h * .84} {long * .1} '
        f'{h * 1.1} 20 {h * .96} Z'
    )
    lines = ''
    for i in range(16):
        y = -h + thick * pick.random()
        x = pick.randint(0, long - 120)
        lines += stroke(
            f'M{x} {y:.0f} q{60} {pick.randint(-6, 6)} {pick.randint(90, 200)} 0',
            pick.choice((light(color, 0.5), dark(color, 0.2), dark(color, 0.12))),
            6,
        )
    ties = ''.join(
        stroke(f'M{long * x:.0f} {-h * .86:.0f} q{h * .3:.0f} {h * .86:.0f} 0 {h * 1.72:.0f}', c, w)
        for x in (0.26, 0.74)
        for c, w in (('#9a3a4c', 17), ('#e8607c', 9))
    )
    return ends + form(d, color, 20, 6) + clipped(d, lines) + ties


IRON, BOWL = '#5f4f70', 'M-170 0 H170 C166 70 100 112 0 112 C-100 112 -166 70 -170 0 Z'


def pan():
    """Iron, on three legs; its rim at 0, 340 wide."""
    legs = 'M-96 70 L-136 196 M96 70 L136 196 M0 90 V222'
    return (
        shadow('M-190 200 C-100 170 140 170 230 200 C240 250 -180 250 -190 200 Z', 0.5)
        + stroke(legs, dark(IRON, 0.45), 25)
        + group(stroke(legs, IRON, 13), at=(-4, -3))
        + stroke('M-168 14 C-224 10 -224 66 -158 60 M168 14 C224 10 224 66 158 60', light(IRON, 0.15), 13)
        + form(BOWL, IRON, 30, 7)
        + oval(0, 0, 171, 33, light(IRON, 0.35))
        + oval(0, 4, 152, 25, '#3a2438')
    )


def fire():
    """It has just been fed."""
    tongues = (
        (
            'M-140 6 C-176 -90 -110 -130 -120 -220 C-70 -190 -56 -150 -60 -120 C-40 -190 -60 -270 0 -350 C10 -270 60 '
            '-240 56 -150 C74 -170 80 -200 76 -236 C130 -190 164 -90 138 6 C80 30 -80 30 -140 6 Z',
            '#ff5f3c',
        ),
        (
            'M-104 8 C-130 -60 -84 -90 -88 -140 C-50 -110 -44 -80 -40 -60 C-30 -120 -34 -170 6 -230 C10 -170 48 -140 '
            '40 -74 C60 -90 62 -110 62 -130 C100 -90 120 -40 102 8 C60 26 -60 26 -104 8 Z',
            '#ff9f38',
        ),
        (
            'M-60 10 C-80 -30 -44 -50 -44 -80 C-20 -60 -20 -40 -14 -26 C-8 -60 0 -90 14 -116 C18 -80 46 -50 36 -20 '
            'C50 -24 52 -36 54 -46 C76 -20 74 0 62 10 C30 22 -30 22 -60 10 Z',
            '#ffe488',
        ),
    )
    straws = 'M-84 12 L-168 -52 M-56 16 L-128 -74 M-20 18 L-76 -66 M70 14 L158 -44 M40 16 L112 -78 M4 18 L44 -56'
    sparks = ''.join(
        oval(x, y, r, fill='#ffd070')
        for x, y, r in ((-96, -280, 7), (66, -330, 8), (110, -262, 6), (-40, -390, 6), (24, -420, 5))
    )
    rim = 'M-171 2 A171 33 0 0 0 171 2 L152 6 A152 25 0 0 1 -152 6 Z'
    return (
        ''.join(shape(d, c) for d, c in tongues)
        + sparks
        + stroke(straws, '#b86a28', 15)
        + stroke(straws, '#ffdf80', 9)
        + clipped('M-180 6 H180 V140 H-180 Z', form(BOWL, IRON, 30, 7))
        + shape(rim, light(IRON, 0.35))
    )


def wicker(a, b, tops, feet, color, rows=22, wide=128):
    """A wall from x = a to x = b: strands that go over one stake and under the next."""
    d = f'M{a} {tops[0]} L{b} {tops[1]} V{feet[1]} L{a} {feet[0]} Z'
    text, count = shape(d, dark(color, 0.5)), round(abs(b - a) / wide)

    def at(u, v):
        top, foot = (y0 + (y1 - y0) * u for y0, y1 in (tops, feet))
        return f'{a + (b - a) * u:.0f} {top + (foot - top) * v:.0f}'

    for row in range(rows):
        strands, shine, v, h = '', '', (row + 0.5) / rows, 0.62 / rows
        for i in range(-1, count + 1):
            u, e = (i + row % 2 * 0.5) / count, 1 / count
            strands += (
                f'M{at(u - .04 * e, v)} Q{at(u + .1 * e, v - h)} {at(u + .5 * e, v - h)} Q{at(u + .9 * e, v - h)} '
                f'{at(u + 1.04 * e, v)} '
            )
            strands += (
                f'Q{at(u + .9 * e, v + h)} {at(u + .5 * e, v + h)} Q{at(u + .1 * e, v + h)} {at(u - .04 * e, v)} Z '
            )
            shine += f'M{at(u + .24 * e, v - h * .42)} Q{at(u + .5 * e, v - h * .7)} {at(u + .76 * e, v - h * .42)} '
        tone = mix(dark(color, 0.06), light(color, 0.2), row % 3 / 2)
        text += clipped(d, shape(strands, tone, dark(color, 0.4), 4), stroke(shine, light(tone, 0.45), 5))
    return text


def corner(color='#d9a060'):
    """Of the basket, from inside: its walls meet at x = 640."""
    walls_ = wicker(640, -60, (640, 850), (1210, 1440), light(color, 0.08)) + wicker(
        640, 1600, (640, 910), (1210, 1500), dark(color, 0.07)
    )
    floor = 'M640 1210 L-60 1440 V2400 H1600 V1500 Z'
    boards = ''.join(f'M{640 - i * 130} {1210 + i * 43} l1500 460 ' for i in range(1, 20))
    rim = 'M-60 804 L640 590 L1600 846 V930 L640 674 L-60 888 Z'
    turns = ''.join(f'M{x} {590 + abs(x - 640) * .29:.0f} q16 40 4 90 ' for x in range(-40, 1600, 44))
    return (
        walls_
        + shape(floor, '#c07c48')
        + clipped(
            floor, stroke(boards, '#9a5a3c', 8), shadow('M640 1210 L-60 1440 V1500 L640 1260 L1600 1560 V1500 Z', 0.4)
        )
        + shadow('M-60 888 L640 674 L1600 930 V990 L640 730 L-60 948 Z', 0.4)
        + form(rim, '#f0bc7c', 16, 6)
        + clipped(rim, stroke(turns, dark(color, 0.12), 8))
    )


def coin(x, y, turn=0, flat=0.62):
    return group(
        oval(0, 12, 46, 46 * flat, '#a4560c'),
        oval(0, 0, 46, 46 * flat, '#ffd65e'),
        oval(0, 0, 34, 34 * flat, '#f6a823'),
        group(shape(star(0, 0, 24, 0.46), '#ffe9a0'), scale=(1, flat)),
        at=(x, y),
        turn=turn,
    )


def eyeglass(color='#f7bd4a'):
    """Its lens at 0, with a radius of 100, on a handle whose ring has lost its ribbon."""
    ring = stroke('M0 282 a30 30 0 1 0 .1 0 Z', dark(color, 0.45), 20) + stroke(
        'M-2 280 a30 30 0 1 0 .1 0 Z', color, 12
    )
    handle = form('M-13 104 H13 L18 150 Q26 168 16 184 L12 280 H-12 L-16 184 Q-26 168 -18 150 Z', color, 10, 4)
    lens = (
        oval(0, 0, 118, fill=dark(color, 0.42))
        + oval(-4, -4, 114, fill=color)
        + oval(-2, -2, 92, fill=dark(color, 0.36))
    )
    glass = oval(
        0, 0, 90, fill=gradient('linearGradient', 'x1="0" y1="0" x2="1" y2="1"', ['#f4ffff', '#a8dce4', '#7fb8d0'])
    )
    shine = shape('M-66 30 L20 -78 L44 -66 L-48 58 Z', WHITE, more='opacity=".7"') + shape(
        'M-22 74 L70 -38 L76 -22 L-4 80 Z', WHITE, more='opacity=".5"'
    )
    beads = ''.join(group(oval(0, -103, 6, fill='#fff0b8'), turn=a) for a in range(0, 360, 30))
    return ring + handle + lens + glass + shine + beads


def curtain(x, flip=1):
    """One half of what makes a box of a corner; its upper outer edge at x, 250."""
    d = 'M-30 -20 H210 C200 180 150 330 60 470 C90 620 70 760 90 900 H-30 Z'
    folds = (
        'M30 -10 C40 200 30 340 16 470 M84 -10 C84 180 60 330 36 460 M140 -10 C130 180 90 330 50 450 M14 520 C24 640 '
        '10 760 20 890 M46 520 C60 640 40 760 56 890'
    )
    tie = form('M-40 440 C-10 470 40 480 84 452 L88 492 C50 520 -10 510 -40 480 Z', GOLD, 9, 4)
    tassel = stroke('M70 480 V530', GOLD, 10) + form('M52 530 H88 L98 610 H42 Z', GOLD, 10, 3)
    return group(
        form(d, VELVET, 24, 8),
        clipped(d, stroke(folds, dark(VELVET, 0.3), 12)),
        tie,
        tassel,
        at=(x, 272),
        scale=(flip, 1),
    )


def valance(a, b, y):
    """With a golden fringe."""
    count, text = 4, ''
    wide = (b - a) / count
    for i in range(count):
        x = a + i * wide
        d = f'M{x - 4:.0f} {y} H{x + wide + 4:.0f} V{y + 60} Q{x + wide / 2:.0f} {y + 190} {x - 4:.0f} {y + 60} Z'
        text += form(d, VELVET, 12, 4) + stroke(
            f'M{x:.0f} {y + 60} Q{x + wide / 2:.0f} {y + 188} {x + wide:.0f} {y + 60}', GOLD, 17
        )
        text += stroke(
            f'M{x + 30:.0f} {y + 50} Q{x + wide / 2:.0f} {y + 120} {x + wide - 30:.0f} {y + 50}',
            dark(VELVET, 0.28),
            9,
        )
    text += ''.join(form(f'M{a + i * wide - 15:.0f} {y + 64} h30 l8 62 h-46 Z', GOLD, 8, 3) for i in range(count + 1))
    return text + form(f'M{a - 40} {y - 20} H{b + 40} V{y + 16} H{a - 40} Z', GOLD, 8, 4)


def treasure():
    """Nineteen coins, an earring and an eyeglass, on what is left of the straw."""
    pick, lines = random.Random(3), ['', '', '']
    for i in range(70):
        a = pick.uniform(0, math.tau)
        x, y, lean = (
            430 * math.cos(a) * pick.uniform(0.8, 1.1),
            170 * math.sin(a) * pick.uniform(0.8, 1.1),
            pick.uniform(-0.5, 0.5),
        )
        dx, dy = -math.sin(a + lean) * 70, math.cos(a + lean) * 32
        lines[i % 3] += f'M{x - dx:.0f} {y - dy:.0f} L{x + dx:.0f} {y + dy:.0f} '
    text = shadow('M-430 20 C-430 -170 430 -170 430 20 C430 210 -430 210 -430 20 Z', 0.4)
    text += ''.join(stroke(d, c, 10) for d, c in zip(lines, (dark(STRAW, 0.25), STRAW, light(STRAW, 0.45))))
    places = (
        *((-150, -140), (-50, -150), (54, -148), (156, -136), (-244, -100), (-130, -92), (196, -92), (284, -76)),
        *((-320, -44), (-206, -40), (246, -30), (350, -10), (-270, 10), (-158, 16), (212, 36), (312, 44)),
        *((-330, 66), (-214, 70), (250, 96)),
    )
    assert len(places) == 19
    return text + ''.join(coin(x, y, (x * 7) % 24 - 12) for x, y in places)


def earring():
    """A pearl that somebody misses; its hook at 0."""
    return (
        stroke('M0 0 C-22 -30 22 -46 26 -14', '#b8741c', 11)
        + stroke('M0 0 C-22 -30 22 -46 26 -14', GOLD, 6)
        + form('M-16 0 H16 L10 24 H-10 Z', GOLD, 6, 2)
        + form('M0 18 C22 50 36 66 36 90 A36 36 0 0 1 -36 90 C-36 66 -22 50 0 18 Z', '#fff4f4', 16, 4)
        + oval(-12, 82, 9, 13, WHITE)
    )


def pictures():
    hour = MORNING._replace(shade='#cdb6cc', beams=0.4)
    ropes = 'M332 700 V-40 M880 640 V-40 M1400 820 L1330 -40'
    ropes = stroke(ropes, '#a8683c', 26) + stroke(ropes, '#f0bc7c', 13)
    where = dict(at=(110, 164), scale=0.88)

    stack = ''.join(
        shadow(f'M{x} {y + 50} h430 v36 h-430 Z', 0.3) + group(bundle(seed=i), at=(x, y))
        for i, (x, y) in enumerate(((150, 1410), (560, 1430), (190, 1300), (500, 1316), (346, 1206)))
    )
    cushion = (
        'M270 1120 C300 1096 830 1096 860 1120 Q880 1142 860 1162 C700 1184 430 1184 270 1162 Q250 1142 270 1120 Z'
    )
    seat = form(cushion, VELVET, 18, 6) + ''.join(
        stroke(f'M{x} 1146 v26', GOLD, 9) + form(f'M{x - 14} 1170 h28 l8 58 h-44 Z', GOLD, 8, 3) for x in (272, 858)
    )
    box_ = curtain(240) + curtain(890, -1) + stack + seat + group(goose(), at=(560, 1130), scale=1.02)
    box_ += group(silk(0, 0, 1), at=(696, 792)) + valance(250, 880, 270)
    at = (1062, 1260)
    text = ropes + corner() + group(box_, group(pan(), at=at), **where)
    far = sky(hour, 0, 1100) + clouds(hour, 640, 180, 6)
    blaze = blend('screen', glow(at[0], at[1] - 120, 460, None, '#ff9a4a', 0.5)) + group(fire(), at=at)
    yield closeup('Dove', light_up(hour, text, bright=(700, 700, 1400), far=far) + group(blaze, **where))

    hour = DAWN._replace(shade='#b9a0c4')
    far = sky(hour, 0, 1100) + clouds(hour, 640, 180, 6)
    text = ropes + group(corner(), at=(0, -170))
    text += group(curtain(240), curtain(890, -1), valance(250, 880, 270), at=(-45, -290), scale=1.44)
    text += group(goose('caught', True), silk(130, -330, 1), at=(690, 950), scale=1.04)
    glass = group(shadow(disc(16, 26, 112), 0.45), eyeglass(), turn=-62)
    things_ = group(glass, at=(20, 46), scale=(1.05, 0.96)) + group(earring(), at=(-120, 66), turn=30, scale=1.2)
    text += group(treasure(), things_, at=(768, 1270), scale=1.06)
    yield closeup('Nest', light_up(hour, text, lamps=[Lamp(768, 1200, 900)], bright=(700, 900, 1300), far=far))
