"""The theatre is dark. Somewhere above her somebody turns a winch, very slowly, and doesn't look away."""
from kit.closeups import *

NIGHT_, GLOW = '#241b46', '#ffe2a0'


def painted(color, edge, size=1, seed=0):
    """A cloud of wood, 640 wide, its upper edge at 0."""
    d = (
        'M-300 60 C-350 30 -330 -50 -262 -44 C-262 -100 -170 -116 -140 -66 C-110 -110 -40 -100 -30 -56 C10 -90 80 '
        '-86 '
        '96 -50 C130 -96 226 -86 232 -28 '
        'C300 -50 344 20 300 62 C330 110 270 160 220 130 C190 180 100 176 80 140 C40 184 -50 180 -70 140 C-110 180 '
        '-190 170 -206 128 C-270 150 -330 110 -300 60 Z'
    )
    curls = (
        'M-230 50 C-240 6 -180 -6 -172 34 C-168 60 -200 64 -204 44 M-60 70 C-70 16 6 6 10 54 C12 84 -26 86 -28 62 '
        'M130 56 C124 6 196 2 196 46 C196 74 162 76 160 54'
    )
    return group(
        group(shape(d, dark(color, 0.45)), at=(10, 14)), form(d, color, 26, 8), stroke(curls, edge, 13), scale=size
    )


def goddess():
    """Whoever she is, and whatever she wears: she sits at 0, and looks up to where he stands."""
    hair = (
        'M-66 -420 C-96 -470 -110 -530 -84 -580 C-104 -640 -80 -720 -30 -740 C-10 -780 60 -776 76 -730 C116 -700 120 '
        '-640 98 -596 C116 -540 100 -480 74 -446 '
        'C60 -400 -40 -390 -66 -420 Z'
    )
    curls = [disc(x, y, r) for x, y, r in ((-88, -450, 30), (-96, -398, 27), (-90, -348, 24))]
    face = (
        'M-50 -440 C-50 -470 60 -490 76 -450 L84 -424 L106 -398 L90 -386 L93 -373 L82 -365 L84 -350 C72 -328 40 -326 '
        '14 -338 L-46 -350 Z'
    )
    neck = 'M-44 -370 H16 L18 -270 H-48 Z'
    trunk = (
        'M-50 -296 C-44 -280 16 -280 22 -296 C50 -270 92 -262 96 -220 C100 -170 70 -110 66 -50 L-74 -50 C-80 -110 '
        '-116 -170 -110 -214 C-104 -262 -70 -270 -50 -296 Z'
    )
    skirt = (
        'M-74 -66 C-150 -80 -262 -50 -284 10 C-304 70 -280 120 -290 176 C-240 214 -190 176 -150 204 C-100 232 -60 '
        '186 '
        '-10 210 C40 232 80 188 130 208 C180 224 220 188 258 178 '
        'C248 120 282 70 256 8 C236 -50 130 -84 66 -66 Z'
    )
    arms = (
        'M-80 -256 C-150 -220 -214 -140 -242 -60 C-252 -28 -224 -8 -206 -30 C-170 -90 -130 -130 -70 -160 Z',
        'M66 -256 C140 -220 208 -140 236 -60 C246 -28 218 -8 200 -30 C164 -90 120 -130 60 -160 Z',
    )
    feet = (
        'M-64 170 L-74 306 C-78 336 -36 352 14 350 C28 344 18 330 -22 316 L-16 170 Z',
        'M46 170 L44 290 C44 318 90 334 134 326 C144 318 132 308 98 296 L100 170 Z',
    )
    head = [(part, -9) for part in (*curls, face, hair)]
    parts = [(part, 0) for part in (*feet, neck, trunk, *arms, skirt)] + head

    def all_(color):
        return ''.join(group(group(shape(d, color), at=(16, 330)), at=(-16, -330), turn=turn) for d, turn in parts)

    folds = stroke(
        'M-150 10 C-170 70 -160 120 -150 176 M-20 0 C-30 70 -20 120 -10 184 M120 10 C140 70 130 120 130 180',
        '#3d2f6c',
        11,
    )
    return group(all_(GLOW), at=(8, -7)) + all_(NIGHT_) + folds


def shoe(x, y, turn=0):
    """With a heel, and a buckle that catches the light."""
    d = (
        'M-68 24 C-80 4 -50 -12 -18 -30 C2 -42 18 -62 40 -70 C64 -66 62 -32 58 -14 L64 24 H44 L36 -6 C18 6 4 22 -18 '
        '24 Z'
    )
    return group(
        group(shape(d, GLOW), at=(5, -5)),
        shape(d, '#a8345c'),
        group(box(-14, -13, 25, 20, 4, 'none', GLOW, 6), at=(-16, -22), turn=-30),
        at=(x, y),
        turn=turn,
    )


def seats():
    """We sit here, in the dark, and are four hundred empty seats."""
    text = ''
    for row, (y, wide, color) in enumerate(((1420, 190, '#4a2350'), (1560, 250, '#3a1b44'), (1760, 330, '#2a1236'))):
        for i in range(-1, int(1536 / wide) + 2):
            x = i * wide + row % 2 * wide / 2 - 20
            d = (
                f'M{x + 8:.0f} 2100 V{y + 50} C{x + 8:.0f} {y - 20} {x + wide - 8:.0f} {y - 20} {x + wide - 8:.0f} '
                f'{y + 50} V2100 Z'
            )
            text += shape(d, color) + stroke(
                f'M{x + 14:.0f} {y + 60} V{y + 50} C{x + 12:.0f} {y - 8} {x + wide - 12:.0f} {y - 8} '
                f'{x + wide - 14:.0f} {y + 50} V{y + 60}',
                light(color, 0.22),
                8,
            )
    return text


def pictures():
    text = box(0, 0, WIDTH, HEIGHT, 0, down('#1a1540', '#2c2462', '#463278', '#2a1c4c'))
    pick = random.Random(11)
    text += ''.join(
        group(
            shape(star(0, 0, pick.randint(9, 24), 0.36, 4), '#b8a8e0'),
            at=(pick.randint(260, 1280), pick.randint(90, 900)),
            more=f'opacity="{pick.uniform(.3, .8):.2f}"',
        )
        for _ in range(30)
    )
    for x, y, k in ((300, 760, 0.6), (1290, 560, 0.66), (1180, 1120, 0.8), (330, 1180, 0.7)):  # the other six wait
        text += stroke(f'M{x - 130 * k:.0f} {y} V-20 M{x + 130 * k:.0f} {y} V-20', '#5a4a80', 7) + group(
            painted('#54468c', '#6f60a8', k), at=(x, y)
        )
    floor = shape('M0 1330 H1536 V2048 H0 Z', '#2f1c4a') + stroke('M0 1336 H1536', '#6a4a78', 13)
    # One beam, from where he stands
    beam = 'M930 -60 H1090 L1190 1352 C1190 1434 290 1434 290 1352 Z'
    air = gradient(
        'linearGradient',
        'gradientUnits="userSpaceOnUse" x1="1010" y1="0" x2="760" y2="1330"',
        ['#fff0c0/.95', (0.5, '#ffd890/.62'), (1, '#ffb878/.3')],
    )
    pool = oval(740, 1352, 448, 62, '#ffdca0', more='opacity=".4"')
    ropes = stroke('M390 1010 V-40 M1152 1000 V-40', '#3a2450', 22) + stroke(
        'M394 1010 V-40 M1156 1000 V-40', '#ffd890', 9
    )
    cloud_ = group(painted('#f9e2c8', '#dba8a4', 1.26), at=(776, 1010))
    her = group(goddess(), at=(676, 950), scale=0.82)
    shoes = shoe(972, 946) + shoe(1086, 960, 4)
    dust = ''.join(
        oval(
            pick.randint(480, 1080),
            pick.randint(100, 1250),
            pick.choice((3, 4, 6)),
            fill='#fff4d0',
            more=f'opacity="{pick.uniform(.3, .9):.2f}"',
        )
        for _ in range(46)
    )
    drape = ''
    for k in (0, 1):
        d = 'M-20 -20 H250 C230 300 170 620 90 860 C130 1100 120 1240 140 1400 H-20 Z'
        folds = (
            'M40 0 C50 400 40 700 20 860 C40 1100 30 1250 40 1400 M120 0 C120 380 80 700 50 860 C80 1100 80 1250 90 '
            '1400 M190 0 C180 360 120 680 70 860'
        )
        drape += group(
            form(d, '#7a2450', 30, 7),
            clipped(d, stroke(folds, '#541a44', 17)),
            form('M-20 820 C20 850 60 856 104 836 L108 880 C60 904 10 896 -20 876 Z', '#b8843c', 10, 4),
            at=(WIDTH * k, 0),
            scale=(1 - 2 * k, 1),
        )
    edge = gradient('radialGradient', 'cx="0.5" cy="0.42" r="0.75"', [(0.45, '#140c2a/0'), (1, '#140c2a/.7')])
    yield closeup(
        'OnACloud',
        text
        + floor
        + shape(beam, air)
        + pool
        + dust
        + ropes
        + cloud_
        + her
        + shoes
        + drape
        + seats()
        + box(0, 0, WIDTH, HEIGHT, 0, edge),
    )
