"""The summer is so dry that the drowned village comes back. Its church stands in the mud, and has swept steps."""
from kit.rooms import *

SHORE = 1010  # where the water stands today
STONE, WEED = '#c4cdb4', '#5f9a80'


def church():
    """(0, 0) is the middle of its foot. Weed marks how high the lake was."""
    roof = 'M-104 -560 L0 -800 L104 -560 Z'
    rows = ''.join(f'M-100 {y} H100 ' for y in range(-770, -560, 30))
    bricks = ''.join(
        box(x + y // 40 % 2 * 26, y, 38, 22, 4, dark(STONE, 0.1))
        for y in range(-520, -20, 40)
        for x in range(-88, 70, 62)
        if (x * 7 + y * 3) % 5 < 2
    )
    hang = ''.join(f'M{x} -250 q8 {60 + x * 13 % 60} 16 0 Z ' for x in range(-96, 84, 18))
    nave = 'M92 -230 H420 L404 0 H92 Z'
    return (
        shadow('M-90 0 H430 L560 40 H20 Z', 0.4)
        + form(nave, STONE, 14, 4)
        + form('M80 -226 L140 -350 H380 L440 -226 Z', '#a8685c', 14, 4)
        + stroke('M104 -260 H424 M122 -296 H406', dark('#a8685c', 0.2), 5)
        + ''.join(shape(f'M{x} -40 V-130 a24 26 0 0 1 48 0 V-40 Z', '#3f5a68') for x in (170, 270))
        + clipped(nave, shape('M80 -110 H440 V10 H80 Z', WEED, more='opacity=".7"'))
        + form('M-92 -560 H92 L102 0 H-102 Z', STONE, 22, 4)
        + clipped(
            'M-92 -560 H92 L102 0 H-102 Z',
            bricks,
            shape('M-110 -250 H110 V0 H-110 Z' + hang, WEED, more='opacity=".8"'),
        )
        + clipped(
            roof,
            shape(roof, '#5a7f8a'),
            stroke(rows, '#46686f', 5),
            shape('M0 -800 L104 -560 H30 Z', '#3f5f6c', more='opacity=".5"'),
        )
        + shape('M-104 -572 H104 V-550 H-104 Z', light(STONE, 0.3))
        + stroke('M0 -796 V-860 M-20 -838 H20', '#5a4a58', 8)
        + shape('M-42 -400 V-470 a42 46 0 0 1 84 0 V-400 Z', '#3f5a68')
        + shape('M-6 -494 C-24 -490 -20 -450 -32 -428 H32 C20 -450 24 -490 6 -494 Z', '#e8a83c')
        + shape('M-34 0 V-96 a34 38 0 0 1 68 0 V0 Z', '#6a4a50')
        + ''.join(
            form(f'M{-48 - i * 14} {i * 12} h{96 + i * 28} v12 h{-96 - i * 28} Z', light(STONE, 0.3), 4, 2)
            for i in range(3)
        )
    )


def drowned(x, y, size, roof='#b8705c'):
    """The roof of a house that is still under water."""
    tiles_ = ' '.join(f'M{-118 - i * 16} {-48 + i * 24} H{126 + i * 14}' for i in range(4))
    body = 'M-180 44 L-112 -76 H118 L184 44 Z'
    return group(
        form('M40 -60 V-128 H78 V-60 Z', dark(roof, 0.15), 5, 2),
        form(body, roof, 12, 3),
        clipped(body, stroke(tiles_, dark(roof, 0.2), 5)),
        shape('M-230 46 Q0 24 236 46 Q0 66 -230 46 Z', '#f4fff4', more='opacity=".6"'),
        at=(x, y),
        scale=size,
    )


def mud(seed):
    """Dry ground, cracked like a honeycomb, with larger cells close by."""
    pick, lines = random.Random(seed), ''

    def corner(row, i):
        """Every second corner of a crack is lower."""
        spot = random.Random(row * 97 + i)
        y, wide = 1130 + 34 * row + 8 * row * row, 46 + 15 * row
        x = 768 + (i - 18 + row % 2) * wide
        return x + spot.uniform(-0.3, 0.3) * wide, y + (i % 2 + spot.uniform(-0.3, 0.3)) * (10 + 5 * row)

    for row in range(10):
        lines += curve(*(corner(row, i) for i in range(37))) + ' '
        for i in range(1, 37, 2):
            (a, b), (c, d) = corner(row, i), corner(row + 1, i - 1 + row % 2 * 2)
            if pick.random() < 0.85:
                lines += f'M{a:.0f} {b:.0f} L{c:.0f} {d:.0f} '
    return stroke(lines, '#b98a78', 5, 'opacity=".5"')


def boat():
    """Nobody needs it now."""
    hull_ = 'M-190 -96 C-150 -16 -90 6 10 8 C110 6 170 -30 214 -110 C130 -78 -100 -74 -190 -96 Z'
    return group(
        shadow('M-170 0 C-90 40 170 40 250 0 L200 -20 H-140 Z', 0.45),
        form(hull_, '#4f8f9a', 20, 5),
        shape('M-180 -98 C-100 -124 120 -130 204 -110 C120 -78 -100 -76 -180 -98 Z', '#6a4458'),
        stroke('M-120 -120 L160 -60', '#e8b98c', 11),
        at=(330, 1420),
        turn=-7,
        scale=1.15,
    )


def pictures():
    ground = 'M0 1120 C260 1070 420 1104 620 1076 C840 1046 1100 1086 1536 1040 V2048 H0 Z'
    path = 'M560 2048 C640 1700 860 1500 900 1330 C930 1230 948 1180 950 1146 H1014 C1016 1200 1000 1300 990 1380 C960 1580 900 1800 900 2048 Z'
    land = (
        shape(ground, '#dcb490')
        + shape('M0 1180 C300 1130 620 1160 900 1130 C1200 1100 1400 1120 1536 1096 V2048 H0 Z', '#e8c49c')
        + mud(4)
        + shape(path, '#f7dcb4')
        + stroke('M0 1120 C260 1070 420 1104 620 1076 C840 1046 1100 1086 1536 1040', '#fff8ea', 9, 'opacity=".7"')
    )
    reeds = ''.join(grass(x, 2070, 2.5, '#7fa878', x, 10) for x in (10, 150, 1400, 1530))
    far_reeds = ''.join(grass(x, 1190 + x % 50, 0.9, '#8fa878', x, 8) for x in (60, 150, 560, 640, 1300, 1420))
    for hour in (MORNING, EVENING):
        x, y = (500, 520) if hour is MORNING else (470, 850)
        far = sky(hour, 0, SHORE) + streaks(hour, 180, 360, 6) + sun(hour, x, y, 56)
        for i, (top, color) in enumerate(((800, '#a8cfc0'), (890, '#86b8a8'))):
            hills = [(a, top + 46 * math.sin(a / 230 + i * 4) + 18 * math.sin(a / 67)) for a in range(-60, 1620, 60)]
            far += shape(
                curve(*hills) + ' V1100 H-60 Z', mix(mix(color, hour.shade, 0.35), hour.sky[-1], 0.45 - i * 0.2)
            )
        far += sea(hour, SHORE - 20, 1180, x) + gull(640, 420, 0.8, -8) + gull(740, 470, 0.5, 6)
        village = drowned(250, 1024, 0.6) + drowned(520, 1010, 0.42, '#a8685c') + drowned(90, 1060, 0.78, '#a8685c')
        yield place(
            'Lake',
            hour,
            village + land + far_reeds + group(church(), at=(980, 1150)) + boat() + reeds,
            bright=(x, 800, 1250),
            far=far,
            lamps=[Lamp(980, 700, 300)],
        )
