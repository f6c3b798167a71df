"""The hall is empty; the piano is in tune. Somebody has left a boxing glove on it."""
from kit.rooms import *

s = Space(eye=1.5, horizon=1010, focus=1500)
BACK, TOP, VELVET = 5.2, 4.8, '#b82a48'


def drape(edges, top, bottom, color, sway=0):
    """Cloth in folds between two heights: `edges` are where the folds meet."""
    text = ''
    for i, (a, b) in enumerate(zip(edges, edges[1:])):
        fold = across(dark(color, 0.42), (0.35, color), (0.6, light(color, 0.14)), dark(color, 0.3))
        low, high = (x + sway * (0.4 + 0.2 * (i % 2)) for x in (a, b))
        text += shape(
            f'M{a} {top} C{a} {(top + bottom) / 2} {low:.0f} {(top + bottom) / 2} {low:.0f} {bottom} '
            f'Q{(low + high) / 2:.0f} {bottom + 26} {high:.0f} {bottom} C{high:.0f} {(top + bottom) / 2} {b} {(top + bottom) / 2} {b} {top} Z',
            fold,
        )
    return text


def wing(side):
    """A curtain that is tied back at the edge of the stage."""
    tied = 1180
    inner = 'M0 0 H470 C470 420 400 800 210 1130 C170 1160 160 1190 190 1230 C280 1420 300 1700 290 2048 H0 Z'
    folds = ''.join(
        f'M{x} 0 C{x - 10} 500 {x * 0.72:.0f} 900 {x * 0.42:.0f} {tied} C{x * 0.5:.0f} 1500 {x * 0.62:.0f} 1800 {x * 0.6:.0f} 2048 '
        for x in range(50, 460, 66)
    )
    cord = 'M-10 1150 C60 1200 150 1200 214 1140 L222 1186 C150 1246 60 1246 -10 1200 Z'
    tassel = stroke('M176 1196 C190 1240 182 1270 180 1290', GOLD, 9) + form(
        'M158 1290 H202 L212 1390 H148 Z', GOLD, 8, 3
    )
    drawn = (
        shadow(moved(inner, (40, 10)), 0.45)
        + shape(inner, across(dark(VELVET, 0.45), VELVET))
        + clipped(
            inner, stroke(folds, dark(VELVET, 0.5), 16), group(stroke(folds, light(VELVET, 0.2), 7), at=(-20, 0))
        )
        + form(cord, GOLD, 8, 3)
        + tassel
    )
    return drawn if side < 0 else group(drawn, at=(WIDTH, 0), scale=(-1, 1))


def piano():
    """In centimetres; its keys are on the left."""
    black, shine = '#3a2444', '#8f6a9c'
    lid = 'M-78 -104 C-40 -196 40 -214 96 -176 C128 -154 116 -128 84 -104 Z'
    legs = ''.join(form(f'M{x} 0 h9 l3 -66 h-15 Z', black, 3, 0.8) for x in (-84, -8, 74))
    keys = box(-112, -78, 44, 5, 0, '#fff8ec') + ''.join(box(x, -78, 2, 3, 0, INK) for x in range(-109, -70, 5))
    glove = form('M-9 0 H9 L10 -6 C20 -12 18 -30 4 -31 C-10 -32 -16 -20 -10 -6 Z', '#f0284a', 4, 1)
    return (
        shadow('M-110 2 H120 L150 14 H-80 Z', 0.5)
        + legs
        + stroke('M66 -104 L52 -168', '#d99a2b', 3)
        + form(lid, dark(black, 0.2), 5, 1)
        + shape('M-60 -108 C-30 -176 34 -190 82 -166 C98 -156 96 -130 76 -108 Z', '#c8824a')
        + stroke(' '.join(f'M{x} -108 L{x * 0.8 + 16:.0f} -160' for x in range(-40, 72, 12)), '#f0c080', 1)
        + form('M-96 -66 H104 C112 -80 110 -98 100 -106 H-72 L-76 -84 H-96 Z', black, 6, 1.2)
        + stroke('M-64 -100 H92', shine, 1.6)
        + form('M-116 -73 H-68 V-64 H-116 Z', black, 3, 0.8)
        + keys
        + group(glove, at=(-40, -106), turn=-6)
    )


def stool():
    return stroke('M-14 0 L-8 -40 M14 0 L8 -40', '#3a2444', 4) + form('M-20 -40 H20 V-50 H-20 Z', VELVET, 4, 1)


def pictures():
    floor = boards(s, -3.4, 3.4, BACK, '#c9824c', wide=0.26)
    middle = s.at(0, 0, 3.6)
    pool = disc(*middle, 420, 120)
    base = (
        drape([x for x in range(-20, 1600, 92)], -10, round(s.at(0, 0, BACK)[1]) - 6, VELVET)
        + floor
        + shadow(s.flat(0, rect(-3.4, BACK - 0.3, 3.4, BACK)), 0.5)
        + s.put(0.6, 0, 3.9, piano())
        + s.put(-0.76, 0, 3.7, stool())
    )
    valance = drape([x for x in range(-40, 1640, 160)], -10, 150, dark(VELVET, 0.1)) + stroke(
        'M-40 150 ' + ' '.join('q80 52 160 0' for _ in range(10)), GOLD, 12
    )
    front = wing(-1) + wing(1) + valance
    for hour in (EVENING, NIGHT):
        beams = f'M700 0 H860 L{middle[0] + 420:.0f} {middle[1]:.0f} H{middle[0] - 420:.0f} Z'
        lamps = [Lamp(middle[0], middle[1] - 60, 760, '#ffe0a8', 0.7), Lamp(768, 160, 420)]
        yield place('Stage', hour, base + front, pool, beams, lamps=lamps, bright=(780, 620, 900))
