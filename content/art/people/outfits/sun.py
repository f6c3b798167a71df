"""The Sun: gold from head to foot, a wide collar of rays, and on her bodice the face of somebody who is looked at."""
from kit.panniers import *

ICON = 1500  # how far down its icon shows it
SWEEPS = True  # beyond the arms


def rays(x, y, inner, outer, start, end, count, color):
    """Long and short ones in turn, on an oval; where it is flat they keep the same distance."""
    step, flat = (end - start) / (count - 1), 0.24 * (inner[0] > inner[1])

    def place(degrees, size):
        a = math.radians(degrees)
        a += flat * math.sin(2 * a)
        return f'{x + size[0] * math.cos(a):.1f} {y + size[1] * math.sin(a):.1f}'

    drawn = ''
    for i in range(count):
        turn, long = start + step * i, 1 if i % 2 else 0.8
        tip = place(turn, (outer[0] * long, outer[1] * long))
        d = f'M{place(turn - step * 0.52, inner)} L{tip} L{place(turn + step * 0.52, inner)} Z'
        drawn += outlined(d, lit(d, color if i % 2 else light(color, 0.5), 9, 4), width=5)
    return drawn


def face(x, y, r):
    """It has been told that it is the centre of everything."""
    crown = rays(x, y, (r * 0.9, r * 0.9), (r * 1.8, r * 1.8), 0, 337.5, 16, '#ff9f2e')
    disc = oval(x, y, r, fill='#ffe08a', line=INK, width=6)
    eyes = ''.join(ink([(x + u - 9, y - 6), (x + u, y - 1), (x + u + 9, y - 6)], 5, INK, 0.5, 0.5) for u in (-14, 16))
    cheeks = ''.join(oval(x + u, y + 9, 7, 5, '#ff9d7a') for u in (-20, 22))
    return crown + disc + cheeks + eyes + ink([(x - 10, y + 14), (x + 3, y + 20), (x + 15, y + 11)], 5, INK, 0.4, 0.4)


def draw(f, color):
    gown, (x, y) = panniers(f), f.at(0.27, 820)
    pale, amber = light(color, 0.6), '#f08a24'
    beams = ''
    for i in range(15):
        a = math.radians(4 + 172 * i / 14)
        d = f'M{x:.0f} {y:.0f} L{x + 1000 * math.cos(a - 0.05):.0f} {y + 1000 * math.sin(a - 0.05):.0f} '
        d += f'L{x + 1000 * math.cos(a + 0.05):.0f} {y + 1000 * math.sin(a + 0.05):.0f} Z'
        beams += shape(d, pale if i % 2 else '#ffab30')
    sparks = ''.join(glint(x - 270 + (i * 0.618 % 1) * 520, 900 + i * 21, 20 - i % 3 * 5) for i in range(30))
    wide, x, y = f.build.shoulder / 134, NECK + 8, 520
    back = rays(x, y, (124 * wide, 48), (292 * wide, 96), 180, 360, 11, color)
    front = rays(x, y, (124 * wide, 48), (272 * wide, 150), 0, 180, 11, color)
    (a, b, *_), (c, d, *_) = f.shoulder(-1), f.shoulder(1)
    neck = [between(a, b, 0.2), (NECK - 26, 534), (NECK + 12, 542), (NECK + 52, 532), between(c, d, 0.2)]
    edge = (128, -4), (92, 40), (0, 62), (-92, 44), (-130, 0)
    plate = joined(neck, [(x + u * wide, y + v) for u, v in edge])
    seams = ((-0.74, 660), (-0.6, 740), (-0.44, 800)), ((0.86, 660), (0.78, 740), (0.66, 800))

    def cuff(arm):
        return engageantes(f, arm, pale, amber)

    return (
        lining(f, color, 0.6, 590)
        + behind(f, back)
        + worn(f, color, [gown], beams, sparks, deep=50)
        + worn(
            f,
            color,
            [stays(f)],
            fold(f, color, *seams, width=8),
            arms=(0.42, 7, 16, 8),
            cuff=cuff,
            over=(face(*f.at(0.27, 742), 36),),
            soft=True,
        )
        + over_shoulders(f, front, outlined(plate, lit(plate, color, 12, 4), width=6), jewels(neck, pale, 7, 15))
    )
