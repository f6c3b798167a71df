"""Court dress of 1784: hips as wide as a door, stays, sleeves that end in lace at the elbow."""
from kit.cloth import *


def panniers(f, top=806, wide=1.0, bottom=1620):
    """A skirt over two baskets: it leaves the waist sideways, then falls straight. `wide` 1 just fits the field."""
    (a, b), (c, d) = f.at(-1, top, 5), f.at(1, top, 5)
    near, far = max(NECK - 318, 182) + (1 - wide) * 150, NECK + 282 - (1 - wide) * 130
    left = [(a, b), (between((a, b), (near, b), 0.4)[0], b + 4), (near + 36, b + 34), (near + 4, b + 92)]
    right = [(c, d), (between((c, d), (far, d), 0.4)[0], d + 6), (far - 32, d + 38), (far - 4, d + 92)]
    left += [(near, b + 240), (near - 6, bottom)]
    right += [(far, d + 240), (far + 8, bottom)]
    return joined(left, [left[-1], right[-1]], right[::-1], f.across(top, 1, -1, 5))


def falls(f, color, *ends, top=826, bottom=1620, width=13, share=0.26):
    """Folds, from the waist out and down; each end is a place beside the middle, in pixels."""
    lines = ''
    for x in ends:
        a, b = f.at(0.2 + x / 420, top)
        line = [(a, b), (NECK + x * 0.84, b + 120), (NECK + x, b + 330), (NECK + x * 1.04, bottom)]
        lines += ink(line, width, dark(color, share), 0.1, 0.6)
    return lines


def opened(f, top=806, wide=150, bottom=1620):
    """Where the robe opens over the petticoat."""
    x, y = f.at(0.27, top)
    return joined(
        [(x - 34, y), (x - wide * 0.62, y + 130), (x - wide, y + 400), (x - wide * 1.1, bottom)],
        [(x + wide * 0.98, bottom), (x + wide * 0.88, y + 400), (x + wide * 0.54, y + 130), (x + 30, y)],
    )


def stays(f, low=852, top=610):
    """A stiff bodice, square above and pointed below."""
    near, far = f.shoulder(-1, 6), f.shoulder(1, 6)
    square = [between(*near[:2], 0.9)], f.across(top, -0.62, 0.84), [between(*far[:2], 0.72)]
    right, left = [*far[2:], *f.side(1, 660, 804, 6)], [*near[2:], *f.side(-1, 660, 804, 6)]
    point = [f.at(1, 806, 6), f.at(0.66, 824), f.at(0.27, low), f.at(-0.34, 826), f.at(-1, 806, 6)]
    return joined(*square, right, point, left[::-1])


def stomacher(f, low=846, top=610, wide=0.42):
    """The stiff piece in front, from the neckline to the point."""
    far, near = f.line((0.27 + wide * 0.5, 730), (0.3, low)), f.line((0.24, low), (0.27 - wide * 0.62, 730))
    return joined(f.across(top, 0.27 - wide, 0.27 + wide * 0.86), far, near)


def engageantes(f, arm, color, *edge, start=0.4):
    """Two frills of lace at the elbow, one longer than the other."""
    drawn = ''
    for end, out, tone in ((start + 0.2, 38, dark(color, 0.08)), (start + 0.12, 30, color)):
        d = f.arm(arm, start, end, [7, out])
        a, b = sides_of(f, arm, end, out)
        pleats = ''.join(
            ink([between(*sides_of(f, arm, start, 7), t), between(a, b, t)], 5, dark(color, 0.28), 0.2, 1)
            for t in (0.2, 0.4, 0.6, 0.8)
        )
        drawn += lace([a, between(a, b, 0.5), b], tone, 9) + outlined(d, lit(d, tone, 12, 4, pleats), width=5)
    return drawn + band(f, arm, start - 0.02, start + 0.02, 9, *edge)


def pearls(f, color):
    """Close round the neck, where there is one."""
    return '' if isinstance(f, Hanger) else seamless(f.trunk(), jewels(choker(f), color, 7, 15))


def over_shoulders(f, *parts):
    """Collars lie on the arms, but under a raised hand, and under what both hands hold."""
    if isinstance(f, Hanger):
        return ''.join(parts)
    name, held = new_name(), body.before_all(f, '#000000')
    if f.pose.far_hand[0] == 'open':
        held = hand(f, f.far[2], *f.pose.far_hand, '#000000')[0].replace(INK, '#000000')
        held += shape(f.arm(f.far, 0.6), '#000000', '#000000', OUTSIDE * 2)
    return (
        f'<mask id="{name}" maskUnits="userSpaceOnUse" x="0" y="0" width="1000" height="1700">'
        f'{shape("M0 0 H1000 V1700 H0 Z", WHITE)}{held}</mask><g mask="url(#{name})">{"".join(parts)}</g>'
    )


def sides_of(f, arm, share, ease):
    """The two edges of a sleeve at a share of its length."""
    a, b, c = arm
    run = smooth([a, between(a, b, 0.5), between(a, b, 0.87), between(b, c, 0.13), between(b, c, 0.5), c])
    i = min(round(share * (len(run) - 1)), len(run) - 2)
    (x, y), (u, v) = run[i], run[i + 1]
    long, r = math.hypot(u - x, v - y) or 1, f.build.arm * 0.84 + ease
    dx, dy = (v - y) / long * r, (u - x) / long * r
    return (x - dx, y + dy), (x + dx, y - dy)
