"""June's glasshouse, when the moths come. The ferns are older than she is."""
from covers.made_of_moths import moth
from kit.rooms import *

s = Space(eye=1.5, horizon=1000, focus=1500)
SIDE, BACK, EAVES, RIDGE = 2.2, 6.2, 2.7, 4.7
IRON = '#f0f4e4'


def gable(z):
    """The outline of the house at a depth."""
    return [(-SIDE, 0), (-SIDE, EAVES), (0, RIDGE), (SIDE, EAVES), (SIDE, 0)]


def ribs():
    """Iron that holds the glass: arches from front to back, and what joins them."""
    text = ''
    for z in (1.6, 2.6, 3.7, 4.9, BACK):
        points = [s.at(x, y, z) for x, y in gable(z)]
        d = 'M' + ' L'.join(f'{x:.0f} {y:.0f}' for x, y in points)
        text += stroke(d, IRON, round(90 / z))
    along = [(-SIDE, 0.9), (-SIDE, 1.8), (SIDE, 0.9), (SIDE, 1.8), (0, RIDGE)]
    along += [
        (side * SIDE * share, EAVES + (RIDGE - EAVES) * (1 - share)) for side in (-1, 1) for share in (0.34, 0.67, 1)
    ]
    for x, y in along:
        (a, b), (c, d) = s.at(x, y, 1), s.at(x, y, BACK)
        text += stroke(f'M{a:.0f} {b:.0f} L{c:.0f} {d:.0f}', IRON, 9)
    back = ' '.join(
        f'M{s.at(x, 0.5, BACK)[0]:.0f} {s.at(x, 0.5, BACK)[1]:.0f} V{s.at(x, RIDGE - abs(x) * 0.9, BACK)[1]:.0f}'
        for x in (-1.5, -0.75, 0, 0.75, 1.5)
    )
    return text + stroke(back, IRON, 8) + stroke(s.front(BACK, 'M-2.2 1.8 L2.2 1.8 M-2.2 2.7 L2.2 2.7'), IRON, 8)


def fern(x, foot, size, color, seed):
    pick, text = random.Random(seed), ''
    for i in range(9):
        turn, long = -72 + i * 18 + pick.uniform(-6, 6), pick.uniform(240, 360)
        tone = mix(color, pick.choice(('#a8dc9a', '#1f6470')), pick.uniform(0, 0.35))
        blade = ''.join(
            group(shape(leaf(92, 15), tone), at=(0, round(-long * k)), turn=side * (62 - 24 * k))
            for k in (0.22, 0.34, 0.46, 0.58, 0.7, 0.82, 0.94)
            for side in (-1, 1)
        )
        text += group(stroke(f'M0 0 V{-long:.0f}', dark(tone, 0.2), 6), blade, turn=turn)
    return group(text, at=(x, foot), scale=size)


def bench(side):
    """A table for pots along the glass."""
    x = side * SIDE - (0.62 if side > 0 else 0)
    text = ''.join(s.block(x + 0.04, 0, z, 0.08, 0.78, 0.08, '#8a6a5c') for z in (5.2, 3.0))
    text += s.block(x, 0.78, 2.9, 0.62, 0.07, 2.6, '#c99a78', lit=-side)
    for i, z in enumerate((5.2, 4.7, 4.2, 3.7, 3.2)):
        pot = ('#d9775f', '#e8a078', '#c8654c')[i % 3]
        text += s.put(
            x + 0.3, 0.85, z, plant(0.85 + i % 2 * 0.25, pot, ('#4fa27a', '#3f8f8a')[i % 2], i + (side > 0) * 7)
        )
    return text


def lantern():
    return (
        stroke('M0 -160 V-34', '#d99a2b', 1)
        + form('M-11 0 H11 L9 -24 H-9 Z', '#fff0b0', 2, 1)
        + form('M-13 -24 H13 L6 -34 H-6 Z', GOLD, 2, 0.6)
    )


def pictures():
    floor = tiles(s, -SIDE, SIDE, BACK, '#e8cdb4', '#d4a898', size=0.5)
    floor += ''.join(shape(s.side(x, rect(1, 0, BACK, 0.5)), '#c98a78') for x in (-SIDE, SIDE))
    floor += shape(s.front(BACK, rect(-SIDE, 0, SIDE, 0.5)), '#d99a84')
    near = fern(0, 1980, 1.6, '#2f7f78', 3) + fern(1536, 2000, 1.7, '#2f7f78', 8)
    green = fern(300, 1390, 0.9, '#4fa27a', 5) + fern(1240, 1390, 0.95, '#4fa27a', 6)
    flying = ''.join(
        moth(x, y, size, turn, '#fff3dc', 0.9)
        for x, y, size, turn in (
            *((700, 620, 0.5, 20), (880, 560, 0.4, -30), (820, 760, 0.6, 8), (600, 800, 0.36, -14)),
            *((960, 800, 0.45, 34), (740, 930, 0.34, -40), (1060, 640, 0.3, 12), (520, 560, 0.3, -20)),
        )
    )
    for hour in (EVENING, NIGHT):
        x, y = (1010, 820) if hour is EVENING else (1040, 330)
        far = sky(hour, 0, 1250) + sun(hour, x, y, 50) + clouds(hour, 820, 170, 3)
        leaves = mix(mix('#5fa888', hour.shade, 0.5), hour.sky[-1], 0.2)
        far += box(0, 1080, WIDTH, 300, 0, dark(leaves, 0.3))
        far += ''.join(crown(a, 1090 - a * 7 % 90, 330, 300 + a * 3 % 110, leaves, a) for a in range(-20, 1600, 150))
        panes_ = shape(polygon([s.at(a, b, BACK) for a, b in gable(BACK)]), '#dff4f0', more='opacity=".16"')
        solid = floor + ribs() + bench(-1) + bench(1) + green + s.put(0, RIDGE - 1.5, 4.4, lantern()) + near
        lamp = s.at(0, RIDGE - 1.4, 4.4)
        yield place(
            'Glasshouse',
            hour,
            solid,
            lamps=[Lamp(*lamp, 820)],
            bright=(x, y, 1000),
            far=far + panes_,
            front=flying + glow(*lamp, 130, None, '#fff0c0', 0.9),
        )
