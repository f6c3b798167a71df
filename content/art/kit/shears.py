"""What Caspar has in his belt, whatever he wears."""
from kit.cloth import *

STEEL, LACQUER = '#cfd8e8', '#4a3f60'


def shears():
    """A tailor's, point down, as long as a forearm. (0, 0) is where the belt holds them."""
    near, far = 'M-15 -44 L-26 0 L-10 190 L1 178 L8 -44 Z', 'M15 -44 L27 0 L14 186 L0 170 L-6 -44 Z'
    bows = (47, -106, 25, 44, 20), (-41, -92, 27, 31, -34)  # for four fingers, and for a thumb
    drawn = ''.join(outlined(d, lit(d, STEEL, 8, 3), width=6) for d in (far, near))
    for color, width in ((INK, 26), (LACQUER, 14)):
        drawn += stroke('M-9 -18 L25 -62 M9 -18 L-24 -62', color, width)
        drawn += ''.join(oval(x, y, a, b, 'none', color, width, turn=turn) for x, y, a, b, turn in bows)
    for x, y, a, b, turn in bows:
        gloss = f'M{a} {-b * 0.3:.0f} A{a} {b} 0 0 0 {-a * 0.5:.0f} {-b * 0.87:.0f}'
        drawn += group(stroke(gloss, light(LACQUER, 0.5), 4), at=(x + 2, y - 2), turn=turn)
    return drawn + button(0, -32, 10, GOLD)


def armed(f, *beside, color=HIDE, u=0.66, clasp=0.04):
    """A belt with the shears in it, and what else may be `beside` them."""
    y = 896
    a, b = f.at(clasp, y, 11)
    d = f'M{a - 20:.0f} {b - 21:.0f} h40 v42 h-40 Z'
    buckle = shape(d, 'none', INK, 15) + shape(d, 'none', GOLD, 7)
    return (
        under_arm(f, *beside, group(shears(), at=f.at(u, y, 11), turn=-8))
        + belt(f, y, color, 32, 11)
        + under_arm(f, buckle)
    )
