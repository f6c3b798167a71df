"""White, starched, buttoned by somebody who has time; in the breast pocket a row of pens."""
from kit.cloth import *

ICON = 1420  # how far down its icon shows it

SHIRT, TIE, VEST = '#bcd4ea', '#7a2f52', '#8a7a9c'


def pen(x, y, color):
    return stroke(f'M{x} {y} V{y - 34}', INK, 16) + stroke(f'M{x} {y} V{y - 32}', color, 8)


def draw(f, color):
    halves = [half(f, side, 740, 1330, 0.22, 13, 26, gap=0.14, apart=0.05) for side in (1, -1)]
    hang = (
        ((-0.6, 960), (-0.64, 1150), (-0.7, 1320)),
        ((0.84, 960), (0.88, 1150), (0.94, 1310)),
        ((-0.95, 780), (-0.5, 806)),
    )
    x, y = f.at(0.25, 512)
    knot = f'M{x - 17} {y - 8} H{x + 17} L{x + 10} {y + 26} H{x - 10} Z'
    blade = f'M{x - 10} {y + 24} L{x - 20} {y + 250} H{x + 20} L{x + 10} {y + 24} Z'
    tie = ''.join(outlined(d, lit(d, TIE, 9, 3), width=5) for d in (blade, knot))
    pockets = ''
    for a, b, top, low in ((-0.86, -0.2, 970, 1100), (0.5, 0.92, 970, 1100), (0.52, 0.9, 650, 736)):
        d = joined(f.across(top, a, b, 12), f.across(low, b, a, 12))
        pockets += shape(d, light(color, 0.5), dark(color, 0.4), 5)
    a, b = f.at(0.7, 652)
    pens = pen(a - 18, b, '#3f5fa8') + pen(a + 2, b + 2, GOLD) + pen(a + 20, b + 4, BERRY)
    return (
        trousers(f, '#6d6478')
        + worn(f, SHIRT, [bodice(f, 900, 30, 0.08)], over=tie)
        + worn(f, VEST, [bodice(f, 950, 190, 0.2, True, 7)])
        + under_arm(f, collar(f, SHIRT, 0.9))
        + worn(
            f,
            color,
            halves,
            fold(f, color, *hang, width=9),
            over=lapels(f, 740, color, 0.22, 13, 1.1, 0.05),
            arms=(0.95, 12, 13, 12, 13),
            deep=40,
        )
        + under_arm(f, pens, pockets)
        + buttons(f, *((0.27, y) for y in (770, 860, 950)), r=8, color='#d8d0dc')
    )
