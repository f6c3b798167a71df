"""The god of the palace's opera: golden armour, a purple cloak, and a small brass lightning."""
from kit.cloth import *
from kit.shears import armed

ICON = 1460  # how far down its icon shows it
SWEEPS = True  # beyond the arms
HOSE, ARMOUR, BRASS = '#fff4e2', '#f9bb3c', '#ffe27a'


def lightning():
    d = 'M-8 -126 L32 -126 L14 -74 L42 -74 L6 -6 L22 -6 L-24 92 L-14 14 L-34 14 L-14 -48 L-38 -48 Z'
    return outlined(d, lit(d, BRASS, 10, 3), width=6)


def sun(x, y):
    """The one from the balloon, hammered."""
    line = dark(ARMOUR, 0.6)
    smile = stroke('M-17 -6 q7 -8 14 0 M5 -6 q7 -8 14 0 M-14 9 Q1 26 16 9', line, 5)
    rays = shape(star(0, 0, 58, 0.62, 14), '#ffd667', line, 5)
    return group(rays, oval(0, 0, 32, fill='#ffe9a8', line=line, width=4), smile, at=(x, y))


def cuirass(f):
    muscles = (
        ((-0.9, 690), (-0.5, 716), (0.1, 712), (0.25, 696)),
        ((0.96, 684), (0.74, 710), (0.44, 712), (0.29, 696)),
        ((0.27, 700), (0.27, 890)),
        ((-0.3, 776), (0.0, 788), (0.2, 782)),
        ((0.34, 782), (0.5, 788), (0.7, 776)),
    )
    dull = ((-0.5, 620), (-0.44, 670)), ((0.8, 610), (0.78, 660)), ((-0.66, 740), (-0.6, 870))
    polish = ((0.88, 596), (0.9, 660)), ((-0.76, 736), (-0.72, 850)), ((0.84, 730), (0.82, 780))
    d, neck = bodice(f, 900, 56, 0.3, ease=11), neckline(f, 56, 0.3, 11)
    metal = (
        dusk('#c8641c', 600, 930, 0.75),
        fold(f, ARMOUR, *muscles, width=9, share=0.5),
        gleam(f, ARMOUR, *dull, width=18),
        *(ink(f.line(*places), 15, '#fff3c0', 0, 0) for places in polish),
    )
    rim = ink(neck, 16, INK, 1, 1) + ink(neck, 8, BRASS, 1, 1)
    return outlined(d, lit(d, ARMOUR, 34, 4, cast(f), *metal)) + sun(*f.at(0.27, 640)) + rim


def straps(f, top, bottom, color):
    """A soldier's skirt."""
    drawn = ''
    for i in range(8):
        u, v, low = i / 4 - 1, i / 4 - 0.75, bottom + i % 2 * 10
        tip = f.line((v, low), ((u + v) / 2, low + 22), (u, low), ease=16)
        d = joined(f.line((u, top), (v, top), ease=9), *([place] for place in tip))
        x, y = f.at((u + v) / 2, low - 14, 14)
        drawn += outlined(d, lit(d, light(color, i % 2 * 0.14), 10, 3), width=5) + button(x, y, 8, ARMOUR)
    return under_arm(f, drawn)


def cloak(f, color):
    """Two drawings: what hangs behind him, and what lies over his near shoulder."""
    (a, b, *_), (c, d, *_) = f.shoulder(-1), f.shoulder(1)
    (x, y), (u, v) = between(a, b, 0.8), between(c, d, 0.8)
    near = [(x, y), (x - 120, 740), (x - 180, 1100), (x - 200, 1620)]
    far = [(u + 236, 1620), (u + 206, 1100), (u + 136, 740), (u, v)]
    lines = ([(x + k * 0.2, 700), (x + k * 0.8, 1100), (x + k, 1620)] for k in (-130, -60, 400, 470))
    hang = (ink(line, 18, dark(color, 0.5), 0, 1) for line in lines)
    edges = (stroke(curve(*edge), ARMOUR, 26) for edge in (near, far))
    wing = joined(near, far)

    (x, y), r, (u, v), clasp = f.near[0], f.build.arm * 0.9 + 20, f.shoulder(-1, 10)[0], f.at(0.02, 560)
    outer = (x + 16, y - r - 2), (x - r + 6, y - 20), (x - r - 4, y + 40), (x - 4, y + 84), f.at(-0.6, 640)
    drape = curve((u, v), *outer, clasp, (u + 26, v + 26), closed=True)
    ends = (x - 6, y - 30), (x - 20, y + 16), (x + 8, y + 62)
    folds = (ink([clasp, between(clasp, end, 0.5), end], 9, dark(color, 0.5), 0.3, 0) for end in ends)
    return (
        behind(f, outlined(wing, lit(wing, color, 40, 5, *hang, *edges))),
        outlined(drape, lit(drape, color, 22, 5, *folds)) + button(*clasp, 20, BRASS),
    )


def draw(f, color):
    train, drape = cloak(f, color)
    bolt = group(lightning(), at=f.at(0.0, 896), turn=-6)

    def cuff(arm):
        """Lappets at the shoulder, and a bracer."""
        lappets = striped(dark(color, 0.6), 26, 10, 6)
        sleeve = band(f, arm, 0.13, 0.3, 20, color, lappets) + band(f, arm, 0.3, 0.345, 20, ARMOUR)
        if isinstance(f, Hanger):
            return sleeve
        edges = (band(f, arm, start, start + 0.035, 11, BRASS) for start in (0.66, 0.885))
        return sleeve + band(f, arm, 0.66, 0.92, 8, ARMOUR) + ''.join(edges)

    tunic = dark(color, 0.2), [bodice(f, 900, 90, 0.4, ease=4)]
    return (
        train
        + trousers(f, HOSE)
        + straps(f, 880, 1040, color)
        + worn(f, *tunic, arms=(0.27, 8, 12, 18), cuff=cuff, over=cuirass(f))
        + armed(f, bolt, u=0.74, clasp=-0.5)
        + drape
    )
