"""Page two hundred and twelve says how to land. He drew the rope before he had thought about it."""
from kit.closeups import *
from closeups.dove import STRAW

SEPIA, RED, HEMP = '#6a4668', '#d8456a', '#e8a33d'


def line(d, width=7, color=SEPIA):
    return stroke(d, color, width)


def balloon(x, y, size, turn=0):
    return group(
        shape('M0 -120 C74 -120 84 -40 24 20 H-24 C-84 -40 -74 -120 0 -120 Z', '#fff6e0'),
        shape('M0 -120 C30 -110 30 -30 10 20 H-10 C-30 -30 -30 -110 0 -120 Z', '#f08a80'),
        line(
            'M0 -120 C74 -120 84 -40 24 20 H-24 C-84 -40 -74 -120 0 -120 Z M-22 22 L-18 52 M22 22 L18 52 M-22 54 H22 '
            'V82 H-22 Z'
        ),
        at=(x, y),
        scale=size,
        turn=turn,
    )


def rain():
    """Page nine: the balloon has an umbrella."""
    umbrella = shape('M-110 -150 C-90 -220 90 -220 110 -150 Z', '#8fc4d8') + line(
        'M-110 -150 C-90 -220 90 -220 110 -150 Q82 -170 56 -150 Q28 -170 0 -150 Q-28 -170 -56 -150 Q-82 -170 '
        '-110 -150 Z M0 -204 V-226'
    )
    drops = line(
        'M-136 -190 l-8 26 M-92 -240 l-8 26 M-20 -262 l-8 26 M64 -252 l-8 26 M124 -210 l-8 26 M146 -130 l-8 26 M-150 '
        '-110 l-8 26',
        7,
        '#5f9ac0',
    )
    return balloon(0, 0, 1) + umbrella + drops


def eagle():
    """Page sixty-one: what to say to it. It has taken its hat off."""
    body = 'M-70 60 C-96 -10 -64 -84 -10 -92 C36 -98 52 -66 46 -40 C80 0 66 50 40 70 Z'
    return (
        shape(body, '#c98a5c')
        + shape('M-36 -78 C-10 -112 50 -96 46 -40 C20 -24 -20 -30 -36 -78 Z', '#fff6e0')
        + shape('M44 -66 C76 -66 84 -44 74 -26 C66 -40 56 -40 46 -40 Z', HEMP)
        + line(
            f'{body} M44 -66 C76 -66 84 -44 74 -26 C66 -40 56 -40 46 -40 M-44 0 C-30 30 0 40 26 30 M-20 70 v22 M12 '
            '72 v22'
        )
        + oval(16, -62, 7, fill=SEPIA)
        + line('M2 -80 L28 -74')
        + group(
            shape('M-50 8 C-40 -16 -26 -44 0 -46 C26 -44 40 -16 50 8 Q0 -14 -50 8 Z', '#5f7fb8', SEPIA, 7),
            at=(112, -116),
            turn=20,
        )
        + line('M60 10 C90 -10 104 -60 106 -100')
    )


def wind():
    """Page seven: it has cheeks."""
    cloud_ = 'M-80 30 C-120 30 -116 -28 -76 -26 C-70 -74 -6 -80 12 -44 C56 -66 96 -30 70 6 C90 40 40 50 20 34 Z'
    return shape(cloud_, '#c9dcec') + line(
        f'{cloud_} M-30 -14 h.1 M8 -14 h.1 M-16 14 a9 9 0 1 0 .1 0 M-30 60 q-30 20 0 40 M-6 58 q-30 30 0 60 M20 '
        '60 q-30 20 0 40'
    )


def goose():
    """The other half of page sixty-one."""
    d = 'M-80 -20 C-70 50 50 60 60 -10 C64 -50 40 -70 46 -96 C50 -128 6 -134 4 -98 C4 -60 -10 -40 -30 -36 Z'
    return (
        shape(d, '#ffffff')
        + shape('M46 -112 L82 -100 L46 -92 Z', HEMP)
        + line(f'{d} M46 -112 L82 -100 L46 -92 M24 -104 h.1 M-20 38 v30 M14 38 v30')
        + line('M100 -20 H150 M134 -36 L152 -20 L134 -4', 9, RED)
    )


def hand():
    """It pulls a rope: the rope by itself, and the hand round it."""
    rope = 'M0 -330 C14 -200 -12 -100 0 20 C8 90 -12 130 4 190'
    twist = ''.join(
        f'M{-13 + 6 * math.sin(y / 60):.0f} {y + 14} L{13 + 6 * math.sin(y / 60):.0f} {y - 10} '
        for y in range(-310, 190, 30)
    )
    drawn = line(rope, 42) + line(rope, 28, HEMP) + line(twist, 6, '#a8683c')
    drawn += line('M-8 196 L-26 236 M4 198 L4 244 M12 196 L34 234', 9, HEMP)
    skin = '#f7c8a4'
    sleeve = 'M96 40 L250 110 V236 L84 130 Z'
    palm = 'M-52 -34 C-56 -64 40 -76 84 -40 C124 -10 130 60 100 96 C70 124 -30 126 -50 100 Z'
    fingers = ''.join(
        shape(f'M-62 {y} C-66 {y - 34} 30 {y - 38} 40 {y - 8} C46 {y + 18} -56 {y + 26} -62 {y} Z', skin, SEPIA, 7)
        for y in (-28, 14, 56, 96)
    )
    cuff = shape('M84 26 L128 20 L116 158 L70 132 Z', '#fff6e0', SEPIA, 7)
    return drawn, shape(sleeve, '#6f9fd0', SEPIA, 7) + cuff + shape(palm, skin, SEPIA, 7) + fingers


def leaf_(flip, wide=640, high=900):
    d = f'M0 16 C120 -26 {wide * .7} -30 {wide} 8 V{high} C{wide * .7} {high - 34} 120 {high - 28} 0 {high + 16} Z'
    fold = gradient(
        'linearGradient',
        'x1="0" y1="0" x2="1" y2="0"',
        ['#8a5a78/.5', (0.1, '#8a5a78/.12'), (0.26, '#8a5a78/0'), (1, '#8a5a78/0')],
    )
    return group(shape(d, '#fff6e0'), shape(d, fold), scale=(flip, 1))


def pictures():
    for name_, after in (('Page', False), ('PageAfter', True)):
        rope, fist = hand()
        arrow = 'M-44 -170 H44 V40 H104 L0 170 L-104 40 H-44 Z'
        arrow = group(shape(arrow, dark(RED, 0.4)), at=(9, 11)) + shape(arrow, RED, dark(RED, 0.45), 8)
        number = line('M258 872 q60 16 124 0', 6) + words(
            320, 856, '212', 62, SEPIA, 'Cabin', 700, more='font-style="italic"'
        )
        last = group(rope, fist, at=(316, 400), scale=(-0.98, 0.98)) + group(arrow, at=(508, 400), scale=1.04)
        if after:
            cross = 'M182 86 C250 250 350 430 452 620 M462 96 C380 260 280 440 174 612'
            last = group(last, more='opacity=".62"') + stroke(cross, '#7a3fb0', 25)
            last += stroke(scribble(96, 752, 420, 27, 12), '#7a3fb0', 8) + stroke(
                'M92 786 C220 770 400 800 540 776', '#7a3fb0', 7
            )
        left = group(rain(), at=(-250, 300), scale=0.92) + group(eagle(), at=(-260, 640), scale=1.1)
        left += group(wind(), at=(-500, 250), scale=0.9) + group(goose(), at=(-510, 660), scale=0.9)
        left += line(scribble(-590, 426, 480, 14, 3), 3.6) + line(scribble(-590, 800, 480, 14, 5), 3.6)
        left += words(-250, 860, '211', 46, SEPIA, 'Cabin', 700, more='font-style="italic"')
        book = (
            group(shadow('M-670 0 H690 V930 H-670 Z', 0.55), at=(22, 36))
            + form('M-668 -16 H668 V924 H-668 Z', '#a8405c', 22, 7)
            + leaf_(-1)
            + leaf_(1)
            + left
            + last
            + number
        )
        string = 'M36 -24 C70 200 20 500 46 960 C60 1080 20 1130 70 1190'
        band = stroke(string, '#9a5a34', 15) + stroke(string, '#f0bc7c', 8)
        pick, straws = random.Random(6), ''
        for x, y in (
            (300, 330),
            (420, 260),
            (1120, 300),
            (1240, 1420),
            (1000, 1500),
            (380, 1460),
            (250, 1390),
            (760, 250),
        ):
            a = pick.uniform(0, 3.1)
            dx, dy = 90 * math.cos(a), 90 * math.sin(a)
            straws += shadow(
                f'M{x - dx:.0f} {y - dy + 12:.0f} L{x + dx:.0f} {y + dy + 12:.0f} l8 10 L{x - dx + 8:.0f} '
                f'{y - dy + 22:.0f} Z',
                0.4,
            )
            straws += stroke(
                f'M{x - dx:.0f} {y - dy:.0f} Q{x + 10} {y - 14} {x + dx:.0f} {y + dy:.0f}', light(STRAW, 0.25), 11
            )
        quill = group(
            shadow('M0 0 C100 -60 300 -90 470 -40 C400 40 200 50 0 0 Z', 0.4),
            stroke('M-90 30 L60 -10', '#e8dcc8', 9),
            form('M20 0 C90 -110 290 -160 470 -110 C440 -20 240 40 20 0 Z', '#b89ae0', 18, 6),
            stroke('M-90 30 C100 -20 280 -70 440 -100', '#fff6ff', 8),
            at=(660, 1420),
            turn=-9,
        )
        ground = planks(5, ('#d9a070', '#e2ac7c', '#d09468', '#dca576'))
        text = ground + straws + group(book + band, at=(556, 400), turn=-4, scale=0.95) + (quill if after else '')
        hour = (
            EVENING._replace(shade='#b98aa8', sun='#ffe0b8', beams=0.4)
            if after
            else MORNING._replace(shade='#a592c0', beams=0.36)
        )
        yield closeup(
            name_, light_up(hour, text, panes_on(-33, -1100, 560, 4000, 560, 26, 1, 5), bright=(800, 700, 1200))
        )
