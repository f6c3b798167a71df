"""A shepherdess as the court imagines her: pink and green, laced, with a straw hat that has never seen a sheep."""
from kit.panniers import *

ICON = 1500  # how far down its icon shows it
SWEEPS = True  # beyond the arms
GREEN, STRAW, MILK = '#6fae74', '#f0c063', '#fff6ea'


def hat(f, color):
    """On her back, by its ribbon."""
    x, y = NECK + 4, 562
    brim = oval(x, y, 262, 126, STRAW, INK, 14, turn=-5)
    rings = ((262 - i * 22, 126 - i * 11) for i in range(1, 6))
    weave = ''.join(oval(x, y, *size, 'none', dark(STRAW, 0.26), 4, turn=-5) for size in rings)
    turns = (i * math.pi / 8 for i in range(16))
    d = moved(curve(*((262 * math.cos(a), 126 * math.sin(a)) for a in turns), closed=True), (x, y), -5)
    places = (-214, -30), (-186, -62), (-226, 6), (192, -66), (220, -36)
    pinned = ''.join(blossom(x + u, y + v, i, MILK if i % 2 else color, 2.3, GOLD) for i, (u, v) in enumerate(places))
    return brim + lit(d, STRAW, 26, 5) + seamless(d, weave) + pinned


def draw(f, color):
    gown, petticoat = panniers(f, wide=0.86), opened(f, wide=196)
    (x, _), pale = f.at(0.27, 806), light(color, 0.5)
    stripes = ''
    for u in range(-180, 200, 60):
        line = [(x + u * 0.3, 800), (x + u * 0.8, 1000), (x + u, 1240), (x + u * 1.04, 1640)]
        stripes += ink(line, 24, pale, 0.4, 1, 0.8)
    trimmed = ''
    for side, out in ((-1, 1), (1, 0.86)):
        line = [(x + side * u * out, y) for u, y in ((34, 824), (118, 936), (188, 1206), (214, 1640))]
        trimmed += lace(line, MILK, 19)
        trimmed += bow(x + side * 132 * out, 956, color, 1.5, 80)
    front, laced = stomacher(f, 840, 606, 0.4), ''
    for i, y in enumerate(range(650, 812, 36)):
        w = 0.3 - i * 0.035
        for line in ((0.27 - w, y), (0.27 + w * 0.9, y + 30)), ((0.27 + w * 0.9, y), (0.27 - w, y + 30)):
            laced += stroke(curve(*f.line(*line)), INK, 12) + stroke(curve(*f.line(*line)), color, 5)
    near, far = between(*f.shoulder(-1, 6)[:2], 0.86), between(*f.shoulder(1, 6)[:2], 0.66)
    frill = ruffle(f, [near, *f.across(604, -0.66, 0.86)[::2], far], 26, MILK, 6, 26)

    def cuff(arm):
        (a, b), (c, d) = sides_of(f, arm, 0.4, 0)
        return engageantes(f, arm, MILK, color) + bow((a + c) / 2, (b + d) / 2, color, 0.8, 30)

    return (
        behind(f, hat(f, color))
        + lining(f, GREEN, 0.6, 590)
        + worn(f, GREEN, [gown], falls(f, GREEN, -250, -200, 196, 226), deep=46)
        + under_arm(f, outlined(petticoat, lit(petticoat, color, 34, 4, stripes, cast(f)), width=5), trimmed)
        + worn(
            f,
            GREEN,
            [stays(f, 846, 606)],
            shape(front, MILK, dark(GREEN, 0.4), 5),
            laced,
            arms=(0.42, 9, 20, 12),
            cuff=cuff,
            over=(frill,),
            soft=True,
        )
        + ('' if isinstance(f, Hanger) else ribbon(f, color))
    )


def ribbon(f, color):
    """Round the neck: it holds the hat."""
    line = curve(*choker(f))
    return seamless(f.trunk(), stroke(line, INK, 22), stroke(line, color, 13)) + bow(*f.at(0.2, 476), color, 0.95, 46)
