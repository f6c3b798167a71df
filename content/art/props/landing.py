"""What is held up in “How to Land”: evidence, something that was lost, and two hearts that are patches."""
from closeups.dove import eyeglass
from interface.icons import HEART
from kit.brush import *
from kit.perspective import polygon
from kit.surface import PAPER, round_box, slab
from props.stage import framed

HEMP, RED, WAISTCOAT = '#e9b36a', '#f0504f', '#2f7fa8'


def rope_end():
    """Cut like a slice of cake, and perfectly clean. It comes from a corner of the frame that holds it up."""
    run, half, step, lean = smooth([(-240, 960), (40, 745), (300, 556), (540, 320)], 60), 96, 80, 118
    at = [0.0]
    for a, b in zip(run, run[1:]):
        at.append(at[-1] + math.dist(a, b))

    def bulge(shift):
        return [half + 13 * abs(math.sin(math.pi * (far - shift) / step)) ** 0.6 for far in at]

    left, right = sides(run, bulge(0))[0], sides(run, bulge(lean))[1]

    def inside(far, share):
        k = min(range(len(at)), key=lambda k: abs(at[k] - far))
        return between(left[k], right[k], share)

    d, lines = f'M{run_through(left)} L{run_through(right[::-1])} Z', ''
    for i in range(int((at[-1] - lean) / step) + 1):
        for start, color, width in (
            (i * step + 30, light(HEMP, 0.5), 11),
            (i * step + 56, dark(HEMP, 0.2), 7),
            (i * step, INK, 10),
        ):
            whole = color == INK
            places = (
                ((0, 0), (0.2, 0.16), (0.5, 0.5), (0.8, 0.84), (1, 1))
                if whole
                else ((0.3, 0.22), (0.5, 0.5), (0.7, 0.78))
            )
            lines += ink(
                [inside(start + lean * along, share) for along, share in places],
                width,
                color,
                0.5 if whole else 0,
                0.5 if whole else 0,
            )
    strands = outlined(d, lit(d, HEMP, 40, 8, lines), width=9)
    (x, y), (u, v) = run[-1], run[-4]
    long = math.dist((x, y), (u, v))
    u, v = (x - u) / long, (y - v) / long
    before = polygon(
        [
            (x - v * k * 300 - u * back, y + u * k * 300 - v * back)
            for k, back in ((1, 0), (-1, 0), (-1, 1400), (1, 1400))
        ]
    )
    cut = oval(0, 0, 114, fill=INK) + oval(0, 0, 102, fill='#e0a860') + oval(0, 0, 93, fill='#fff0c8')
    for a in (0, 120, 240):
        arms = stroke('M0 0 C8 -30 44 -40 34 -84', '#c98a4a', 9) + stroke(
            'M-34 -26 C-22 -52 -2 -60 14 -58 M-52 -40 C-40 -66 -18 -78 2 -78', '#f2cf94', 6
        )
        cut += group(arms, turn=a)
    face = group(group(cut, scale=(0.62, 1)), at=(round(x), round(y)), turn=round(math.degrees(math.atan2(v, u))))
    return clipped(round_box(12, 8, 796, 776, 98), clipped(before, strands), face)


def glass():
    """The Dowager's. Its ring has lost a golden ribbon."""
    edge = (
        oval(-2, -2, 127, fill=INK) + stroke('M0 110 V270', INK, 54) + stroke('M0 282 a30 30 0 1 0 .1 0 Z', INK, 36)
    )
    return edge + eyeglass()


def lace():
    """A heart with a soft hem, on a field of 48 as the sign."""
    run = smooth(
        [
            (24.6, 14.4),
            (28.5, 9.6),
            (34, 9),
            (40, 13),
            (41, 21),
            (36, 31),
            (24, 41.5),
            (12, 31),
            (7, 21),
            (8, 13),
            (14, 9),
            (19.5, 9.6),
            (23, 13.6),
        ],
        12,
    )
    hem, last = '', None
    for x, y in run:
        if last is None or math.dist(last, (x, y)) > 3.5:
            hem += oval(x, y, 2.7, fill='%s') + oval(x, y, 0.95, fill='#b8405a')
            last = x, y
    return hem


def patch(cloth):
    """On the cloth of the balloon, with seven stitches by somebody who usually makes clouds."""
    stitches = ''.join(
        group(box(-2.4 * k, -0.85, 4.8 * k, 1.7, 0.85, '#5a2148'), at=at, turn=turn)
        for at, turn, k in (
            ((9, 13), 36, 1.1),
            ((18, 8.4), 78, 0.9),
            ((32, 8.6), 112, 1.15),
            ((41.2, 17), 8, 0.95),
            ((36.2, 31.4), 40, 1.2),
            ((22, 40.4), 100, 1),
            ((10.4, 29), -38, 1.1),
        )
    )
    ground = clipped(
        'M130 18 A106 106 0 1 0 130.1 18 Z',
        box(0, 0, 260, 260, 0, RED),
        box(-6, 0, 52, 260, 0, '#ffe9c8'),
        box(214, 0, 52, 260, 0, '#ffe9c8'),
        oval(118, 112, 118, fill='none', line='#8a1f48', width=14, more='opacity=".22"'),
    )
    return slab(12, 8, 236, 244, 118, PAPER, 12, 1.2, 0.35) + ground + group(cloth, stitches, at=(19, 14), scale=4.6)


GLASS = 'M-150 250 V-150 C-150 -292 150 -292 150 -150 V250 Z'


def mirror():
    """Taller than any wig: the one of the wardrobe, from near. Whoever looks in stands behind its frame."""
    shells = ''.join(
        group(shape(star(0, 0, 22, 0.7, 9), '#ffe08a', '#d9922c', 3) + oval(0, 0, 8, fill='#e8a23a'), at=at)
        for at in ((-157, -20), (157, -20), (-157, 250), (157, 250))
    )
    crest = form(
        'M-96 -264 C-84 -318 -34 -296 0 -342 C34 -296 84 -318 96 -264 C60 -282 -60 -282 -96 -264 Z', GOLD, 7, 2
    ) + oval(0, -296, 14, fill='#ff8f9a', line='#b8405a', width=4)
    leaves = ''.join(
        group(shape('M0 0 C24 -18 50 -12 66 10 C40 22 14 20 0 0 Z', '#ffe08a', '#d9922c', 3), at=at, turn=turn)
        for at, turn in (((-70, -262), 166), ((70, -262), 20), ((-44, -266), 190), ((44, -266), -6))
    )
    frame = stroke(GLASS, '#a8641c', 34) + stroke(GLASS, '#d9922c', 28) + stroke(GLASS, GOLD, 18)
    frame += stroke(GLASS, '#fff0b0', 4, 'opacity=".8"')
    gleam = shape(
        'M-160 -40 L160 -330 V-250 L-160 40 Z M-160 90 L160 -200 V-172 L-160 118 Z', WHITE, more='opacity=".2"'
    )
    return clipped(GLASS, gleam) + frame + leaves + group(crest, at=(0, 26)) + shells


def pictures():
    yield Picture('Props/Mirror', 840, 1540, mirror(), view=(-180, -360, 360, 660))
    yield Picture('Props/MirrorGlass', 840, 1540, shape(GLASS, '#9fb6d8'), view=(-180, -360, 360, 660))
    yield framed('RopeEnd', rope_end())
    yield Picture('Props/Eyeglass', 480, 480, group(glass(), at=(200, 190), turn=-38), view=(30, 20, 480, 480))
    shadow_ = group(shape(HEART, '#8a1f48', '#8a1f48', 3), at=(0.7, 1.3), more='opacity=".6"')
    hem = lace()
    holes = ''.join(
        oval(x, y, r, fill='#e08a9c')
        for x, y, r in ((16, 19, 1.1), (32, 19, 1.1), (24, 33, 1.1), (20, 27, 0.8), (28, 27, 0.8))
    )
    flower = ''.join(group(oval(0, -3.4, 1.5, 2.5, '#e08a9c'), turn=a) for a in range(0, 360, 60))
    white_ = shape(HEART, '#fffaf6') + group(flower, at=(24, 22)) + holes
    yield Picture(
        'Props/LoveLace', 520, 520, patch(shadow_ + hem.replace('%s', '#fffaf6') + white_), view=(0, 0, 260, 260)
    )
    stripes = clipped(
        HEART,
        box(0, 0, 48, 48, 0, WAISTCOAT),
        *(box(x, 0, 3.2, 48, 0, '#fff0d0') for x in (5.4, 13.4, 21.4, 29.4, 37.4)),
        stroke(HEART, dark(WAISTCOAT, 0.4), 1.6, 'opacity=".5"'),
    )
    button = (
        oval(24.6, 26, 4.6, fill='#7a4a10')
        + oval(24, 25.2, 4.6, fill=GOLD)
        + oval(24, 25.2, 3.1, fill='#ffdb84')
        + ''.join(oval(24 + a, 25.2 + b, 0.65, fill='#7a4a10') for a in (-1, 1) for b in (-1, 1))
    )
    yield Picture('Props/LoveStripes', 520, 520, patch(shadow_ + stripes + button), view=(0, 0, 260, 260))
