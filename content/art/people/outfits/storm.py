"""The Storm, from the opera: a collar of clouds, and lightning down to the floor. The front row asks for towels."""
from kit.panniers import *

ICON = 1500  # how far down its icon shows it
SWEEPS = True  # beyond the arms
CLOUD = '#eceef8'


def cloud(line, size, color=CLOUD, seed=0):
    """Puffs along a line, with one edge of ink round them all."""
    puffs = []
    for i, (x, y, dx, dy) in enumerate(paced(line, size * 0.86)):
        r = size * (0.84 + 0.34 * ((i * 0.618 + seed) % 1))
        puffs.append((x - dy * size * 0.3 * (i % 2), y + dx * size * 0.34 * (1 if i % 2 else -1), r))
    rim = ''.join(oval(x, y, r + 6, fill=INK) for x, y, r in puffs)
    low = ''.join(oval(x, y, r, fill=mix(color, '#6a78ac', 0.5)) for x, y, r in puffs)
    high = ''.join(oval(x + r * 0.12, y - r * 0.18, r * 0.82, fill=color) for x, y, r in puffs)
    shade = mix(color, '#6a78ac', 0.6)
    curls = ''.join(
        ink([(x - r * 0.5, y + r * 0.1), (x - r * 0.1, y + r * 0.42), (x + r * 0.4, y + r * 0.14)], 6, shade, 0, 0)
        for x, y, r in puffs[::2]
    )
    return rim + low + high + curls


def bolt(x, y, size, count=3):
    """Lightning: one slanting stroke after another, the last one to a point."""
    drawn, rims = '', ''
    for i in range(count):
        wide, last = 58 * size * (1 - 0.14 * i), i == count - 1
        low, left = 118 * size * (1.5 if last else 1), 62 * size * (1.35 if last else 1)
        tip = '' if last else f'L{x - left + wide:.1f} {y + low:.1f} '
        d = f'M{x:.1f} {y:.1f} L{x - left:.1f} {y + low:.1f} {tip}L{x + wide:.1f} {y:.1f} Z'
        rims += shape(d, INK, INK, 12)
        drawn += lit(d, SILVER, 8, 4)
        x, y = x - left + wide * 0.62, y + low - 16 * size
    return rims + drawn


def draw(f, color):
    gown, (x, _) = panniers(f, wide=0.96), f.at(0.27, 806)
    deep = mix(color, '#141a48', 0.5)
    rain = ''
    for i in range(54):
        u, v = x - 330 + (i * 0.618 % 1) * 620, 880 + i * 13.5
        drop = curve((u, v - 17), (u + 7, v + 2), (u, v + 9), (u - 7, v + 2), closed=True)
        rain += shape(drop, '#a8c4ee')
    strikes = bolt(x - 20, 850, 1.5, 5) + bolt(x - 176, 872, 0.95) + bolt(x + 168, 868, 0.95)
    (a, b), (c, d) = f.near[0], f.far[0]
    shoulders = [(a - 14, b + 14), *f.line((-0.62, 590), (0.1, 630), (0.7, 594)), (c + 12, d + 6)]
    folds = falls(f, color, -280, -224, -160, 176, 236, share=0.4)
    seams = ((-0.74, 660), (-0.6, 740), (-0.44, 800)), ((0.86, 660), (0.78, 740), (0.66, 800))
    small = bolt(*f.at(0.26, 676), 0.5, 3)

    def cuff(arm):
        return cloud(list(sides_of(f, arm, 0.42, 8)), 20)

    return (
        lining(f, color, 0.6, 590)
        + worn(f, color, [gown], dusk(deep, 900, 1600), folds, rain, strikes, deep=50)
        + worn(
            f, color, [stays(f)], fold(f, color, *seams, width=8), small, arms=(0.42, 7, 16, 8), cuff=cuff, soft=True
        )
        + over_shoulders(f, cloud(shoulders, 41))
        + pearls(f, '#a8d4ff')
    )
