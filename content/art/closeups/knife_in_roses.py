"""She only wanted to be a little late. The icing is still on it, and a thread of the rope."""
from closeups.dove import white
from kit.closeups import *

ROSES, LEAF = ('#e8506c', '#c8385a', '#d83a58', '#f07c8e'), '#3f8a58'


def petal_ring(count, far, long, wide, color, seed, turn):
    pick, text = random.Random(seed), ''
    for i in range(count):
        a = turn + 360 * i / count + pick.uniform(-6, 6)
        w, h = wide * pick.uniform(0.92, 1.1), long * pick.uniform(0.92, 1.08)
        d = (
            f'M{-w * .3:.0f} {far * .2:.0f} C{-w:.0f} {-h * .2:.0f} {-w * .95:.0f} {-h:.0f} {-w * .2:.0f} {-h:.0f} '
            'Q0 '
            f'{-h * .93:.0f} {w * .22:.0f} {-h:.0f} C{w * .95:.0f} {-h:.0f} {w:.0f} {-h * .2:.0f} {w * .3:.0f} '
            f'{far * .2:.0f} Z'
        )
        edge = (
            f'M{-w * .8:.0f} {-h * .62:.0f} C{-w * .78:.0f} {-h * .9:.0f} {-w * .5:.0f} {-h:.0f} {-w * .2:.0f} '
            f'{-h:.0f} Q0 {-h * .93:.0f} {w * .22:.0f} {-h:.0f} C{w * .5:.0f} {-h:.0f} {w * .78:.0f} {-h * .9:.0f} '
            f'{w * .8:.0f} {-h * .62:.0f}'
        )
        shade_ = group(shape(d, dark(color, 0.45), more='opacity=".6"'), at=(0, 8))
        text += group(shade_, shape(d, color), stroke(edge, light(color, 0.38), 6), turn=a)
    return text


def rose(x, y, r, color, seed=1):
    """From above, wide open."""
    text = oval(r * 0.08, r * 0.12, r * 1.02, fill='#4a1a40', more='opacity=".45"')
    text += petal_ring(6, 0, r, r * 0.62, dark(color, 0.12), seed, seed * 23) + petal_ring(
        5, 0, r * 0.76, r * 0.5, color, seed + 1, seed * 41
    )
    text += petal_ring(4, 0, r * 0.53, r * 0.38, light(color, 0.1), seed + 2, seed * 67) + oval(
        0, 0, r * 0.27, fill=dark(color, 0.3)
    )
    spiral = [
        (r * (0.05 + i * 0.022) * math.cos(i * 0.75 + seed), r * (0.05 + i * 0.022) * math.sin(i * 0.75 + seed))
        for i in range(11)
    ]
    return group(text, stroke(curve(*spiral), light(color, 0.35), r * 0.06), at=(x, y))


def knife():
    """A cake knife, 900 long: the tip of its blade on the left, its handle from 0 to the right."""
    blade = 'M-560 26 C-520 -46 -380 -92 -200 -92 H-10 V48 H-420 C-480 50 -530 44 -560 26 Z'
    silver = gradient(
        'linearGradient',
        'x1="0" y1="0" x2="0" y2="1"',
        ['#ffffff', (0.45, '#dfe6f2'), (0.5, '#b4bdd4'), (1, '#e8eef8')],
    )
    text = (
        shape(blade, '#6a6a90')
        + group(shape(blade, silver), at=(-4, -6))
        + stroke('M-520 0 C-440 -52 -330 -70 -200 -72 H-40', WHITE, 7)
    )
    pattern = stroke(
        'M-150 -26 c30 -34 60 -4 34 10 c-20 10 -34 -10 -16 -20 M-150 -26 c-30 -34 -60 -4 -34 10 c20 10 34 -10 16 -20 '
        'M-150 -20 v34',
        '#9aa4c0',
        6,
    )
    # Icing, up to the handle
    icing = (
        'M6 -96 V52 C-10 84 -34 84 -44 56 C-60 52 -64 92 -92 90 C-118 88 -112 50 -140 44 C-170 40 -170 74 -200 70 '
        'C-226 66 -220 26 -250 22 '
        'C-290 20 -300 50 -330 44 C-356 36 -340 4 -316 -10 C-290 -26 -296 -50 -262 -58 C-220 -66 -214 -40 -180 -50 '
        'C-140 -64 -150 -104 -100 -100 Z'
    )
    cream = (
        group(shape(icing, '#c88aa8'), at=(5, 9))
        + shape(icing, '#ffd9e2')
        + stroke('M-300 14 C-260 -30 -240 -30 -200 -20 C-150 -14 -130 -60 -70 -66', '#ffffff', 13)
    )
    crumbs = ''.join(
        oval(x, y, r, fill='#f0b870')
        for x, y, r in ((-236, 0, 10), (-168, 34, 8), (-90, 30, 11), (-60, -20, 8), (-120, -50, 7))
    )
    bolster = form('M-6 -66 H40 L54 -40 V24 L40 46 H-6 Z', '#c8cee0', 12, 4)
    handle = 'M48 -36 C120 -58 260 -60 330 -48 C390 -40 400 34 330 40 C260 46 120 40 48 20 Z'
    grip = form(handle, '#dfe4f0', 20, 5) + clipped(
        handle,
        stroke('M90 -8 C140 -40 180 24 230 -8 C270 -34 310 10 350 -8', '#a4aec8', 9),
        stroke('M60 -34 C140 -52 260 -52 330 -38', WHITE, 8),
    )
    hemp = 'M-470 42 C-500 80 -450 110 -476 150 C-500 186 -440 210 -452 250'
    thread = stroke(hemp, '#5a2a30', 25) + stroke(hemp, '#ffd070', 15)
    thread += stroke(
        'M-470 44 C-440 70 -430 92 -440 120 M-476 150 C-516 160 -520 186 -540 196 M-452 248 l-18 30 M-452 248 l6 34 '
        'M-452 248 l26 22',
        '#ffd070',
        8,
    )
    return text + pattern + cream + crumbs + bolster + grip + thread


def pictures():
    x0, y0 = 768, 840
    points = [
        (
            x0 + (720 + 46 * (-1) ** i) * math.cos(i * math.tau / 44),
            y0 + (800 + 46 * (-1) ** i) * math.sin(i * math.tau / 44),
        )
        for i in range(44)
    ]
    lace = curve(*points, closed=True)
    holes = ''.join(
        oval(x0 + 706 * math.cos(a), y0 + 786 * math.sin(a), 15, fill='#c9a8c8')
        for a in (i * math.tau / 44 for i in range(44))
    )
    satin = box(0, 0, WIDTH, HEIGHT, 0, '#fff4f0') + stroke(
        'M200 1500 C300 1700 260 1900 200 2100 M620 1640 C660 1800 600 1950 640 2100 M1040 1640 C1010 1800 1100 '
        '1950 1060 2100 M1380 1480 C1300 1700 1400 1900 1420 2100',
        '#ecd8e4',
        24,
    )
    text = satin + group(shadow(lace, 0.45), at=(14, 30)) + white(lace, 14, 5, '#fffaf6') + holes
    text += oval(x0, y0, 660, 740, '#24563a')
    pick = random.Random(4)
    for i in range(23):
        a, long = i * math.tau / 23 + pick.uniform(-0.08, 0.08), pick.uniform(0.8, 1.15)
        green = mix(LEAF, '#2a6a50', pick.random() * 0.6)
        drawn = form(leaf(210, 74), green, 12, 4) + stroke('M0 -20 V-170', light(LEAF, 0.3), 5)
        at = round(x0 + 550 * math.cos(a)), round(y0 + 630 * math.sin(a))
        text += group(drawn, at=at, turn=math.degrees(a) + 90 + pick.uniform(-30, 30), scale=long)
    places = [
        (x0 + 490 * math.cos(a), y0 + 570 * math.sin(a), 176) for a in (i * math.tau / 13 + 0.2 for i in range(13))
    ]
    places += [
        (700, 420, 160),
        (520, 560, 180),
        (880, 480, 176),
        (1060, 700, 170),
        (480, 1130, 178),
        (820, 1230, 180),
        (1060, 1060, 176),
        (620, 800, 150),
        (880, 900, 150),
    ]
    text += ''.join(rose(round(x), round(y), r, ROSES[i * 3 % 4], i) for i, (x, y, r) in enumerate(places))
    text += group(
        group(
            shadow('M-560 26 C-520 -46 -380 -92 -200 -92 H330 C400 -40 400 34 330 40 L-10 60 H-420 Z', 0.6),
            at=(12, 34),
        ),
        knife(),
        at=(850, 790),
        turn=-24,
        scale=1.06,
    )
    text += ''.join(
        rose(*where)
        for where in (
            (1160, 860, 158, ROSES[0], 31),
            (1090, 470, 150, ROSES[1], 33),
            (560, 640, 140, ROSES[3], 35),
            (690, 1120, 168, ROSES[1], 38),
        )
    )
    hour = MORNING._replace(shade='#d6bcd4', beams=0.3)
    yield closeup('KnifeInRoses', light_up(hour, text, bright=(700, 700, 1300)))
