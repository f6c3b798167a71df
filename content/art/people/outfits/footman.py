"""Red livery, one size too small: one button holds, and one seam doesn't."""
from kit.cloth import *
from kit.shears import armed

ICON = 1380  # how far down its icon shows it
SHIRT, CREASE, BREECHES, BRAID = '#fffaf3', '#d8c4d0', '#f0dfc4', '#ffc94a'


def jabot(f):
    """Three frills at the throat, and the cloth that they hang from."""
    (x, y), drawn = f.at(0.24, 500), ''
    for wide, deep in ((42, 146), (54, 104), (62, 62)):
        waves = (-1, 0), (-0.5, -2), (0, -14), (0.5, -2), (1, 0)
        low = [(x + wide * u, y + deep + v) for u, v in waves]
        near, far = ([(x + s * 20, y), (x + s * wide * 0.8, y + deep * 0.6)] for s in (-1, 1))
        folds = (ink([(x + u * 0.4, y + 8), (x + u, y + deep - 12)], 6, CREASE, 0, 0.4) for u in (-24, 2, 26))
        d = joined([*near, low[0]], low, [low[-1], *far[::-1]])
        drawn += outlined(d, lit(d, SHIRT, 10, 3, *folds), width=5)
    w = f.build.neck + 16
    top, foot = [(x - w - 8, y - 44), (x - 4, y - 26), (x + w - 14, y - 48)], [(x + w - 10, y - 6), (x, y + 16)]
    stock = joined(top, [*foot, (x - w - 8, y)])
    crease = stroke(f'M{x - w} {y - 20} Q{x} {y + 6} {x + w} {y - 26}', CREASE, 5)
    return drawn + outlined(stock, lit(stock, SHIRT, 12, 3, crease), width=6)


def draw(f, color):
    jacket = [half(f, side, 736, 850, 0.16, 9, gap=0.24, apart=0.02) for side in (1, -1)]
    x, y = f.at(0.27, 736)
    ways = (-120, -30), (-130, 12), (-104, 56), (84, -30), (92, 10), (74, 50)
    strain = ''.join(
        ink([(x + u * t, y + v * t) for t in (0.25, 0.65, 1)], 8, dark(color, 0.5), 1, 0) for u, v in ways
    )
    braid, knots = '', []
    for v in (596, 640, 684):
        for side in (-1, 1):
            line = curve(*f.line(*((0.27 + side * u, v - u * 14) for u in (0.2, 0.36, 0.52))))
            braid += stroke(line, INK, 18) + stroke(line, BRAID, 9)
            knots.append((0.27 + side * 0.2, v))
    a, b = f.near[0]
    torn = curve((a + 30, b - 44), (a + 50, b - 6), (a + 40, b + 42), (a + 26, b), closed=True)
    threads = stroke(f'M{a + 22} {b - 18} l32 -4 M{a + 20} {b + 2} l36 2 M{a + 24} {b + 20} l28 4', BRAID, 5)
    pull = ((-0.5, 900), (-0.42, 850)), ((0.14, 900), (0.16, 840)), ((0.4, 900), (0.38, 850))

    def cuff(arm):
        """The jacket's, half way to the elbow; out of it comes the shirt's."""
        return band(f, arm, 0.74, 0.94, 12, SHIRT) + band(f, arm, 0.66, 0.75, 13, BRAID)

    return (
        lining(f, SHIRT)
        + trousers(f, BREECHES)
        + worn(f, SHIRT, [bodice(f, 915, 30, 0.06, ease=5)], fold(f, SHIRT, *pull, share=0.25))
        + worn(f, color, jacket, strain, arms=(0.7, 9, 9, 9, 8), cuff=cuff, over=braid)
        + buttons(f, *knots, r=8, color=BRAID)
        + under_arm(f, jabot(f), button(x, y, 13, BRAID))
        + shape(torn, SHIRT, INK, 6)
        + threads
        + armed(f)
    )
