"""His good waistcoat, over a shirt that has stood beside too many fires."""
from kit.cloth import *
from kit.shears import armed
from people.outfits.machinist import BREECHES, shirt

ICON = 1380  # how far down its icon shows it
LINEN_, STRIPE = '#f3e6d2', '#fff0d0'


def draw(f, color):
    halves = [half(f, side, 690, 1010, 0.3, 11, 14, sleeves=False, gap=0.1) for side in (1, -1)]
    stripes = ''.join(stroke(curve(*f.side(u / 4.5, 490, 1030, 11)), STRIPE, 17) for u in range(-5, 6))
    return (
        lining(f, LINEN_)
        + trousers(f, BREECHES)
        + shirt(f, LINEN_)
        + worn(f, color, halves, stripes, over=buttons(f, (0.2, 704), (0.2, 748), r=9))
        + armed(f)
    )
