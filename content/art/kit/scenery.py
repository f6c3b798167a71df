"""Building blocks of places. A place is drawn on 1536 x 2048: the widest screens see all of it, the tallest phones the
middle 920. Nothing there has an ink outline, so that figures stand out."""
import random

from kit.pen import *

WIDTH, HEIGHT, MIDDLE = 1536, 2048, 768


def place(name, *parts, corner=0.42):
    """A background, darker towards its corners."""
    edge = Paint('radialGradient', 'cx="0.5" cy="0.46" r="0.78"', [(0.5, '#24102a/0'), (1, f'#24102a/{corner}')])
    return Picture(
        f'Backgrounds/{name}', WIDTH, HEIGHT, ''.join(parts) + edge.defs + box(0, 0, WIDTH, HEIGHT, 0, edge.fill)
    )


def area(x, y, w, h, *colors, r=0, more=''):
    if len(colors) == 1:
        return box(x, y, w, h, r, colors[0], more=more)
    paint = down(*colors)
    return paint.defs + box(x, y, w, h, r, paint.fill, more=more)


def smooth(d, *colors, more=''):
    paint = down(*colors)
    return paint.defs + shape(d, paint.fill, more=more)


def floor(y, far, near, line, boards=14, spread=3.2, vanish=None):
    """Boards that run away from us."""
    top = vanish if vanish is not None else y - 500
    k = (HEIGHT - top) / (y - top)
    lines = ''
    for i in range(-boards, boards + 1):
        x = i * WIDTH * spread / boards / 6
        lines += stroke(f'M{MIDDLE + x:.0f} {y} L{MIDDLE + x * k:.0f} {HEIGHT}', line, 4)
    return area(0, y, WIDTH, HEIGHT - y, far, near) + lines


def skyline(ground, color, lit, seed, low=160, high=480, wide=(80, 150), share=0.35, left=0, right=WIDTH):
    """Towers with lit windows."""
    pick, x, text = random.Random(seed), left, ''
    while x < right:
        w, h = pick.randint(*wide), pick.randint(low, high)
        top = ground - h
        text += area(x, top, w + 2, h, light(color, 0.12), color)
        if pick.random() < 0.4:
            text += box(x + w * 0.3, top - 34, w * 0.4, 36, 0, light(color, 0.08)) + box(
                x + w * 0.48, top - 84, 5, 60, 0, color
            )
        for wy in range(top + 22, ground - 20, 36):
            for wx in range(x + 14, x + w - 16, 26):
                if pick.random() < share:
                    text += box(wx, wy, 12, 19, 2, lit, more=f'opacity="{pick.choice((.45, .75, 1))}"')
        x += w
    return text


def window(x, y, w, h, view, frame, across=2, rows=2, thick=20, r=16):
    """A window with a view, drawn in the coordinates of the scene."""
    opening = f'M{x} {y} H{x + w} V{y + h} H{x} Z'
    bars = ''.join(box(x + w * i / across - thick / 3, y, thick * 0.66, h, 0, frame) for i in range(1, across))
    bars += ''.join(box(x, y + h * i / rows - thick / 3, w, thick * 0.66, 0, frame) for i in range(1, rows))
    gleam = shape(
        f'M{x + w * .1} {y + h} L{x + w * .45} {y} H{x + w * .58} L{x + w * .23} {y + h} Z',
        WHITE,
        more='opacity=".07"',
    )
    return (
        clipped(opening, view, gleam)
        + bars
        + box(x, y, w, h, r, 'none', frame, thick)
        + box(x - 26, y + h + 4, w + 52, 26, 8, light(frame, 0.14))
        + box(x - 20, y + h + 30, w + 40, 12, 4, dark(frame, 0.4), more='opacity=".4"')
    )


def cloud(x, y, size, color=WHITE, alpha=0.8):
    puffs = ''.join(
        oval(dx, dy, rx, ry, color)
        for dx, dy, rx, ry in ((0, 0, 120, 34), (-50, -24, 52, 40), (14, -42, 62, 52), (70, -18, 46, 34))
    )
    return group(puffs, at=(x, y), scale=size, more=f'opacity="{alpha}"')


def tree(x, y, size, leaves, trunk='#6b4638', seed=1):
    """Its foot stands at x, y; about 600 high."""
    pick = random.Random(seed)
    crown = [(pick.uniform(-150, 150), pick.uniform(-560, -330), pick.uniform(70, 110)) for _ in range(15)]
    text = smooth(
        'M-26 0 C-14 -120 -20 -220 -60 -340 L-36 -350 L-4 -250 L40 -380 L60 -366 C22 -240 18 -120 30 0 Z',
        trunk,
        dark(trunk, 0.3),
    )
    for dx, dy, paint in ((10, 22, dark(leaves, 0.28)), (0, 0, leaves)):
        text += ''.join(oval(cx + dx, cy + dy, r, r * 0.86, paint) for cx, cy, r in crown)
    text += ''.join(
        oval(cx - 20, cy - 24, r * 0.52, r * 0.42, light(leaves, 0.22), more='opacity=".7"')
        for cx, cy, r in crown[::2]
    )
    return group(text, at=(x, y), scale=size)


def plant(x, y, size, pot='#c8705a', leaves='#3f8f6b'):
    """A pot plant; its foot stands at x, y."""
    text = ''
    for turn, long in ((-64, 200), (-38, 250), (-14, 290), (12, 280), (36, 250), (60, 205)):
        leaf = f'M0 0 C-46 {-long * .35} -40 {-long * .8} 0 {-long} C40 {-long * .8} 46 {-long * .35} 0 0 Z'
        text += group(
            smooth(leaf, light(leaves, 0.2), dark(leaves, 0.25))
            + stroke(f'M0 -10 V{-long * .85}', dark(leaves, 0.35), 4, 'opacity=".5"'),
            at=(0, -100),
            turn=turn,
        )
    text += smooth('M-64 -116 H64 L48 0 H-48 Z', light(pot, 0.12), dark(pot, 0.22)) + box(
        -72, -134, 144, 28, 8, light(pot, 0.2)
    )
    return group(text, at=(x, y), scale=size)


def pendant(x, length, shade, size=1, strength=0.75):
    """A lamp that hangs from the ceiling."""
    lamp = smooth('M-92 70 C-86 -10 -36 -36 0 -36 C36 -36 86 -10 92 70 Z', light(shade, 0.25), dark(shade, 0.2))
    return (
        stroke(f'M{x} 0 V{length}', '#3a2030', 7)
        + glow(x, length + 90, 380 * size, 330 * size, strength=strength)
        + group(oval(0, 70, 40, 24, '#fff3c4'), lamp, at=(x, length + 20), scale=size)
    )


def fairy_lights(points, seed=3, color='#ffe39a', sag=70):
    """Small bulbs on a wire between the points."""
    text = ''
    for (x0, y0), (x1, y1) in zip(points, points[1:]):
        mx, my = (x0 + x1) / 2, (y0 + y1) / 2 + sag * 2
        text += stroke(f'M{x0} {y0} Q{mx} {my} {x1} {y1}', '#3a2030', 4)
        for i in range(1, 8):
            t = i / 8
            x = x0 * (1 - t) ** 2 + 2 * mx * t * (1 - t) + x1 * t * t
            y = y0 * (1 - t) ** 2 + 2 * my * t * (1 - t) + y1 * t * t
            text += glow(x, y + 14, 52, color=color, strength=0.7) + oval(x, y + 14, 9, 12, '#fff6d0')
    return text


def motes(seed, count, color, top=0, bottom=HEIGHT, size=(4, 14), alpha=0.5):
    pick = random.Random(seed)
    return ''.join(
        oval(
            pick.randint(0, WIDTH),
            pick.randint(top, bottom),
            pick.randint(*size),
            fill=color,
            more=f'opacity="{pick.uniform(.15, alpha):.2f}"',
        )
        for _ in range(count)
    )


def shelf(x, y, w, wood, seed, rows=1, gap=150):
    """Books, and now and then something else."""
    pick, text = random.Random(seed), ''
    for row in range(rows):
        base, at = y + row * gap, x + 16
        text += box(x, base, w, 16, 4, wood) + box(x, base + 16, w, 7, 0, dark(wood, 0.45), more='opacity=".45"')
        while at < x + w - 40:
            color = pick.choice(('#c8385a', '#2f8f7f', '#f4b63f', '#8a6fd1', '#e9818a', '#f3e3d0', '#4f74a6'))
            wide, tall = pick.randint(16, 32), pick.randint(70, 112)
            text += box(at, base - tall, wide, tall, 3, mix(color, wood, 0.25)) + box(
                at + 4, base - tall + 12, wide - 8, 6, 0, '#fff4e0', more='opacity=".5"'
            )
            at += wide + 3 + (pick.randint(20, 70) if pick.random() < 0.16 else 0)
    return text


def picture_frame(x, y, w, h, frame, *colors):
    hills = f'M{x} {y + h} V{y + h * .62} Q{x + w * .3} {y + h * .38} {x + w * .55} {y + h * .68} T{x + w} {y + h * .55} V{y + h} Z'
    return (
        box(x + 8, y + 12, w, h, 6, '#24102a', more='opacity=".25"')
        + area(x, y, w, h, *colors)
        + oval(x + w * 0.68, y + h * 0.3, w * 0.1, fill='#fff3d0')
        + shape(hills, dark(colors[-1], 0.3))
        + box(x, y, w, h, 4, 'none', frame, 14)
    )


def person_far(x, y, size, color):
    return group(
        oval(0, -150, 20, 24, color),
        shape('M-30 0 C-34 -70 -34 -122 0 -124 C34 -122 34 -70 30 0 Z', color),
        at=(x, y),
        scale=size,
    )
