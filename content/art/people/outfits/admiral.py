"""A blue coat with more gold than the navy has, and epaulettes like two brushes."""
from kit.cloth import *
from kit.shears import armed
from people.outfits.footman import jabot

ICON = 1380  # how far down its icon shows it
IVORY, LACE = '#fff6e8', '#ffc540'


def epaulette(f, arm):
    """Stiff enough to scrub a deck."""
    (x, y), r = arm[0], f.build.arm * 1.12 + 14
    y, drawn = y - 8, ''
    for t in (-1, 1, -0.8, 0.8, -0.6, 0.6, -0.4, 0.4, -0.2, 0.2, 0):
        line = [(x + t * r * 0.9, y), (x + t * r * 1.2, y + 40), (x + t * r * 1.55, y + 92 - abs(t) * 26)]
        color = light(LACE, 0.4) if round(t * 5) % 2 else LACE
        drawn += ink(line, 20, INK, 1, 1) + ink(line, 10, color, 1, 1)
    top = [(x - r, y - 18), (x, y - 36), (x + r, y - 18)]
    back = joined(top, [(x + r + 4, y + 10), (x, y - 4), (x - r - 4, y + 10)])
    holes = (oval(x + t * r, y - 19 + 12 * t * t, 4.5, fill=dark(LACE, 0.5)) for t in (-0.75, -0.38, 0, 0.38, 0.75))
    return drawn + outlined(back, lit(back, LACE, 12, 4, *holes), width=6)


def draw(f, color):
    vest = [half(f, side, 660, 990, 0.3, 9, 8, sleeves=False, gap=0.1) for side in (1, -1)]
    coat = [half(f, side, 640, 1330, 0.14, 15, 40, gap=0.7, apart=0.62) for side in (1, -1)]
    edges = ''
    for side in (-1, 1):
        line = curve(*f.line(*((0.27 + side * u, y) for u, y in ((0.62, 640), (0.66, 985), (0.7, 1338)))))
        edges += stroke(line, LACE, 34) + stroke(line, dark(LACE, 0.4), 4, 'stroke-dasharray="2 15"')
    x, y = f.at(-0.66, 730)
    order = shape(star(x, y, 34, 0.6, 8), LACE, INK, 6) + oval(x, y, 12, fill=BERRY, line=INK, width=4)

    def cuff(arm):
        return band(f, arm, 0.74, 0.95, 17, IVORY) + band(f, arm, 0.72, 0.77, 18, LACE)

    over = lapels(f, 640, IVORY, 0.14, 15, 1.2, 0.62) + order
    return (
        lining(f, IVORY)
        + trousers(f, IVORY)
        + worn(f, IVORY, [bodice(f, 900, 30, 0.06, ease=4)])
        + worn(f, IVORY, vest, over=buttons(f, (0.2, 690), (0.2, 735), r=8))
        + armed(f, u=0.3, clasp=-0.26)
        + worn(f, color, coat, edges, arms=(0.95, 14, 15, 13, 12), cuff=cuff, over=over)
        + under_arm(f, jabot(f))
        + under_arm(f, epaulette(f, f.far), far=False)
        + epaulette(f, f.near)
    )
