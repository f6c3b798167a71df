"""The wedding dress: white, as wide as a door, and nineteen bows. Somebody counted."""
from kit.panniers import *

ICON = 1500  # how far down its icon shows it
SWEEPS = True  # beyond the arms
SATIN = '#f2a3b6'


def draw(f, color):
    gown, (x, _) = panniers(f), f.at(0.27, 806)
    pale, petticoat = mix(color, '#cdb9ec', 0.16), opened(f)
    robe = falls(f, color, -290, -232, -176, 196, 244, share=0.2)
    swags, bows = '', ''
    for y, out, size in ((968, 104, 1.1), (1150, 138, 1.25), (1340, 158, 1.4)):
        places = [(x - out, y), (x - 4, y + 14), (x + out * 0.86, y)]
        for a, b in zip(places, places[1:]):
            (u, v), (w, z) = a, b
            m = (u + w) / 2
            d = joined([a, (m, v + 44), b], [b, (w - 8, z + 44), (m, v + 104), (u + 8, v + 44), a])
            lines = ([(u, v + 8), (m, v + low), (w, z + 8)] for low in (60, 78))
            draped = ''.join(ink(line, 6, dark(color, 0.26)) for line in lines)
            swags += lace([(u + 8, v + 44), (m, v + 104), (w - 8, z + 44)], color, 8)
            swags += outlined(d, lit(d, color, 12, 3, draped), width=4)
        bows += ''.join(bow(*place, SATIN, size, 52) for place in places)
    hips = ''.join(bow(u, v, SATIN, 1.25, 70) for u, v in ((NECK - 246, 872), (NECK + 222, 866)))
    ladder = (648, 1.2), (698, 1.05), (746, 0.9), (790, 0.75)
    ladder = ''.join(bow(*f.at(0.26, y), SATIN, size, 24) for y, size in ladder)
    front = stomacher(f)
    near, far = between(*f.shoulder(-1, 6)[:2], 0.9), between(*f.shoulder(1, 6)[:2], 0.72)
    edge = lace([near, *f.across(612, -0.62, 0.84), far], color, 9)
    seams = ((-0.74, 660), (-0.62, 740), (-0.5, 800)), ((0.86, 660), (0.78, 740), (0.7, 800))
    corners = ''.join(bow(*place, SATIN, 0.7, 26) for place in f.line((-0.68, 600), (0.88, 598)))

    def cuff(arm):
        (a, b), (c, d) = sides_of(f, arm, 0.4, 0)
        return engageantes(f, arm, color, SATIN) + bow((a + c) / 2, (b + d) / 2, SATIN, 0.85, 30)

    return (
        lining(f, color, 0.6, 590)
        + worn(f, color, [gown], robe, deep=52)
        + under_arm(f, outlined(petticoat, lit(petticoat, pale, 30, 4, swags, cast(f)), width=5), bows, hips)
        + worn(
            f,
            color,
            [stays(f)],
            shape(front, pale, dark(color, 0.3), 5),
            fold(f, color, *seams, width=8, share=0.24),
            arms=(0.42, 7, 9, 8),
            cuff=cuff,
            over=(edge, ladder, corners),
            soft=True,
        )
        + pearls(f, '#fff4ea')
    )
