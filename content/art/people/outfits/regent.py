"""Black, and so stiff that it could rule without her. On the golden ribbon there is nothing."""
from kit.panniers import *

ICON = 1500  # how far down its icon shows it
SWEEPS = True  # beyond the arms
LACE, RIBBON = '#fff6f4', '#ffc23f'


def standing_collar(f):
    """It holds up her chin, should that ever be necessary."""
    (a, b, *_), (c, d, *_) = f.shoulder(-1), f.shoulder(1)
    near, far = between(a, b, 0.72), between(c, d, 0.74)
    edge = [near, (near[0] - 24, 470), (near[0] - 10, 418), (500, 396), (far[0] + 6, 414), (far[0] + 26, 462), far]
    rays = ''.join(ink([(512, 570), between((512, 570), at, 0.92)], 5, dark(LACE, 0.3)) for at in smooth(edge, 3))
    d = joined(edge)
    return behind(f, lace(edge, LACE, 12), outlined(d, lit(d, LACE, 14, 4, rays)))


def empty_ribbon(f):
    """Something used to hang here, until Tuesday."""
    x, y = f.at(0.24, 752)
    near = [(486, 440), *f.line((-0.24, 560), (0.0, 664)), (x - 6, y)]
    far = [(566, 440), *f.line((0.66, 560), (0.44, 664)), (x + 6, y)]
    drawn = ''.join(stroke(curve(*line), INK, 27) for line in (far, near))
    drawn += stroke(curve(*far), dark(RIBBON, 0.16), 16) + stroke(curve(*near), RIBBON, 16)
    hook = curve((x + 2, y + 18), (x + 33, y + 30), (x + 31, y + 66), (x, y + 78), (x - 26, y + 64), (x - 28, y + 48))
    clasp = f'M{x - 17:.0f} {y - 14:.0f} h34 l-6 36 h-22 Z'
    hook = stroke(hook, INK, 21) + stroke(hook, RIBBON, 10)
    return seamless(f.trunk(), drawn) + hook + outlined(clasp, lit(clasp, RIBBON, 8, 3), width=5)


def draw(f, color):
    sheen, jet = mix(color, '#9c8fb4', 0.34), dark(color, 0.5)
    gown, petticoat, front = panniers(f, wide=0.5), opened(f, wide=120), stomacher(f, wide=0.34)
    shines = falls(f, sheen, -214, -150, 148, 196, width=26, share=0)
    robe = falls(f, color, -250, -182, -122, 120, 172, 226, share=0.7)
    (x, _), rows = f.at(0.27, 806), ''
    for y, out in ((1420, 124), (1270, 114), (1120, 98), (970, 70)):
        rows += ruffle(f, [(x - out, y), (x, y + 12), (x + out * 0.9, y)], 58, jet, 12, 25)
    near, far = between(*f.shoulder(-1, 6)[:2], 0.9), between(*f.shoulder(1, 6)[:2], 0.72)
    edge = lace([near, *f.across(612, -0.62, 0.84), far], LACE, 9)
    bones = [((u, 640), (u * 0.8 + 0.05, 740), (u * 0.62 + 0.1, 812)) for u in (-0.78, -0.5, 0.72, 0.92)]
    return (
        standing_collar(f)
        + worn(f, color, [gown], shines, robe, deep=46)
        + under_arm(f, outlined(petticoat, lit(petticoat, sheen, 26, 4, rows, cast(f)), width=5))
        + worn(
            f,
            color,
            [stays(f)],
            shape(front, sheen, INK, 5),
            fold(f, color, *bones, width=8, share=0.7),
            gleam(f, color, ((-0.66, 650), (-0.56, 740), (-0.42, 800)), width=14),
            arms=(0.42, 7, 9, 8),
            cuff=lambda arm: engageantes(f, arm, LACE, color),
            over=edge,
            soft=True,
        )
        + empty_ribbon(f)
    )
