"""A prince's: white satin with gold all along its edges, lace at the throat and the wrists, and a blue sash."""
from kit.cloth import *

ICON = 1400  # how far down its icon shows it
LINEN_, THREAD, SASH, ICE = '#fffdfb', '#e9a93a', '#4f97cf', '#e4e9fb'
CLOSE, APART, BOTTOM, GAP, WIDE = 640, 0.3, 1340, 0.8, 0.1  # of the coat: it is cut away below the chest


def jabot(f):
    """Lace that falls from the neckcloth."""
    x, y = f.at(0.24, 508)
    tiers = ''
    for low, half_, depth in ((84, 40, 56), (44, 46, 56), (2, 36, 54)):
        line = [(x - half_, y + low - 4), (x, y + low + 4), (x + half_ * 0.86, y + low - 4)]
        tiers += ruffle(f, line, depth, LINEN_, 9, 15)
    return tiers


def sprigs(line):
    """Embroidered leaves to both sides of a stem."""
    drawn = stroke(curve(*line), THREAD, 5)
    for i, (x, y, dx, dy) in enumerate(paced(line, 27)):
        s = 1 if i % 2 else -1
        turn = math.degrees(math.atan2(dy, dx)) + 50 * s
        drawn += group(oval(13, 0, 12, 5.5, THREAD), at=(x, y), turn=turn)
        drawn += blossom(x - dy * 13 * -s, y + dx * 13 * -s, i, '#8fb4ea', 0.8, '#ffe08a') if i % 3 == 0 else ''
    return drawn


def draw(f, color):
    coat = [half(f, side, CLOSE, BOTTOM, WIDE, 10, 46, gap=GAP, apart=APART) for side in (1, -1)]

    def edge(side, inside=0.0):
        """Of the coat, from the neck to the hem, or a little further outside."""
        a, b, *_ = f.shoulder(side, 10)
        x, y = between(a, b, WIDE)
        places = (APART, CLOSE), ((APART + GAP) / 2, (CLOSE + BOTTOM) / 2), (GAP, BOTTOM + 8)
        return [(x + side * inside * 100, y), *f.line(*((0.27 + side * (u + inside), v) for u, v in places))]

    gold = ''.join(
        stroke(curve(*edge(side)), color, 70) + sprigs(edge(side, 0.24)) + stroke(curve(*edge(side)), THREAD, 13)
        for side in (1, -1)
    )
    scallops = (-0.2, 996), (-0.42, 1012), (-0.6, 996), (-0.78, 1010), (-0.98, 994)
    flap = joined(f.across(952, -0.98, -0.2, 12), f.line(*scallops, ease=12))
    pocket = shape(flap, color, INK, INSIDE) + seamless(flap, stroke(flap, THREAD, 13))
    satin = (
        ((-0.82, 640), (-0.74, 760), (-0.8, 880)),
        ((-0.9, 960), (-0.96, 1100), (-1.06, 1300)),
        ((0.92, 640), (0.9, 740), (0.86, 820)),
    )

    def cuff(arm):
        """Turned back as far as it goes; lace falls out of it."""
        (a, b), (c, d) = between(*arm[1:], 0.86), arm[2]
        long = math.hypot(c - a, d - b)
        dx, dy, wide = (c - a) / long, (d - b) / long, f.build.arm * 0.7 + 15
        fringe = [(c - dy * wide * s + dx * 2, d + dx * wide * s + dy * 2) for s in (1, 0, -1)]
        return (
            band(f, arm, 0.88, 0.99, 12, LINEN_)
            + lace(fringe, LINEN_, 9)
            + band(f, arm, 0.7, 0.91, 17, color)
            + ''.join(button(*between(*arm[1:], t), 6.5) for t in (0.56, 0.7))
        )

    line = f.line((-0.62, 560), (-0.1, 700), (0.5, 850), (0.98, 960))
    ribbon = stroke(curve(*line), INK, 62) + stroke(curve(*line), SASH, 50)
    ribbon += stroke(curve(*((x + 13, y - 13) for x, y in line)), light(SASH, 0.4), 7)
    vest = joined(
        neckline(f, 30, 0.08, 4),
        [*f.shoulder(1, 4)[1:], *f.side(1, 660, 1000, 5)],
        [f.at(1, 1060, 5), f.at(0.56, 1080)],
        [f.at(0.27, 960)],
        [f.at(0, 1086), f.at(-1, 1060, 5)],
        [*f.shoulder(-1, 4)[1:], *f.side(-1, 660, 1000, 5)][::-1],
    )
    studs = buttons(f, *((0.27, y) for y in range(700, 950, 46)), r=8)
    tips = ((-1, 1046), (0, 1070), (0.26, 950)), ((0.28, 950), (0.56, 1064), (1, 1046))
    hems = ''.join(stroke(curve(*f.line(*places)), THREAD, 9) for places in tips)
    return (
        lining(f, LINEN_)
        + trousers(f, dark(color, 0.04))
        + worn(f, ICE, [vest], hems, ribbon, over=studs)
        + worn(
            f,
            color,
            coat,
            gleam(f, WHITE, *satin, width=22),
            gold,
            pocket,
            arms=(0.9, 12, 9, 9, 11),
            cuff=cuff,
            deep=26,
        )
        + rollneck(f, LINEN_)
        + jabot(f)
    )
