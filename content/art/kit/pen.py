"""Colours, lines and shapes that all drawings share. Every function gives a piece of SVG as text."""
import itertools
import math
import re

INK, BERRY, CREAM, PEACH = '#3b1f33', '#c8385a', '#fff6ec', '#ffd9b8'
TEAL, GOLD, LILAC, WHITE = '#2f8f7f', '#f4b63f', '#8a6fd1', '#ffffff'


class Picture:
    """One PNG: its resource path, its size, and what is drawn on it."""

    def __init__(self, path, width, height, body, border=None, pivot=None, view=None):
        self.path, self.width, self.height, self.body = path, width, height, body
        self.view = view or (0, 0, width, height)
        self.facts = {}
        if border:
            self.facts['border'] = border
        if pivot:
            self.facts['pivot'] = pivot

    def svg(self):
        return (
            f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" '
            f'width="{self.width}" height="{self.height}" viewBox="{" ".join(map(str, self.view))}">'
            f'{numbered(self.body)}</svg>'
        )


def numbered(body):
    """Short names for gradients and clips, the same whenever the same picture is drawn."""
    names = {}
    parts = body.split('§')
    for i in range(1, len(parts), 2):
        parts[i] = names.setdefault(parts[i], f'n{len(names)}')
    return ''.join(parts)


_count = itertools.count()


def new_name():
    return f'§{next(_count)}§'


def mix(a, b, share):
    """Colour a with this share of colour b in it."""
    pairs = ((int(a[i : i + 2], 16), int(b[i : i + 2], 16)) for i in (1, 3, 5))
    return '#' + ''.join(f'{round(x + (y - x) * share):02x}' for x, y in pairs)


def dark(color, share=0.25):
    return mix(color, '#2a1030', share)


def light(color, share=0.25):
    return mix(color, '#fff4e0', share)


def shape(d, fill='none', line=None, width=0, more=''):
    stroke = f' stroke="{line}" stroke-width="{width}" stroke-linejoin="round" stroke-linecap="round"' if line else ''
    return f'<path d="{d}" fill="{fill}"{stroke} {more}/>'


def stroke(d, color=INK, width=7, more=''):
    return shape(d, 'none', color, width, more)


def box(x, y, w, h, r=0, fill=WHITE, line=None, width=0, more=''):
    stroke = f' stroke="{line}" stroke-width="{width}"' if line else ''
    return f'<rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{r}" fill="{fill}"{stroke} {more}/>'


def oval(x, y, rx, ry=None, fill=WHITE, line=None, width=0, more=''):
    stroke = f' stroke="{line}" stroke-width="{width}"' if line else ''
    return f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry or rx}" fill="{fill}"{stroke} {more}/>'


def group(*parts, at=(0, 0), scale=1, turn=0, more=''):
    size = scale if isinstance(scale, tuple) else (scale, scale)
    return (
        f'<g transform="translate({at[0]} {at[1]}) rotate({turn}) scale({size[0]} {size[1]})" {more}>'
        + ''.join(parts)
        + '</g>'
    )


def mirrored(part, axis):
    """The part and its reflection about a vertical line."""
    return part + f'<g transform="matrix(-1 0 0 1 {2 * axis} 0)">{part}</g>'


def clipped(d, *parts):
    """Parts that show only inside a path."""
    name = new_name()
    return f'<clipPath id="{name}"><path d="{d}"/></clipPath><g clip-path="url(#{name})">{"".join(parts)}</g>'


def stops(colors):
    text = ''
    for i, color in enumerate(colors):
        at, color = color if isinstance(color, tuple) else (i / (len(colors) - 1), color)
        value, _, alpha = color.partition('/')
        text += f'<stop offset="{at}" stop-color="{value}" stop-opacity="{alpha or 1}"/>'
    return text


class Paint:
    """A gradient: put `defs` into the drawing and use it as a fill. Colours may end in /opacity."""

    def __init__(self, kind, places, colors):
        name = new_name()
        self.defs = f'<{kind} id="{name}" {places}>{stops(colors)}</{kind}>'
        self.fill = f'url(#{name})'


def down(*colors):
    return Paint('linearGradient', 'x1="0" y1="0" x2="0" y2="1"', colors)


def across(*colors):
    return Paint('linearGradient', 'x1="0" y1="0" x2="1" y2="0"', colors)


def around(*colors):
    return Paint('radialGradient', '', colors)


def blur(size, *parts):
    name = new_name()
    return (
        f'<filter id="{name}" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur '
        f'stdDeviation="{size}"/></filter><g filter="url(#{name})">{"".join(parts)}</g>'
    )


def glow(x, y, rx, ry=None, color='#fff0b8', strength=0.8):
    paint = around(f'{color}/{strength}', (0.35, f'{color}/{strength * .45}'), (1, f'{color}/0'))
    return paint.defs + oval(x, y, rx, ry, paint.fill)


def words(x, y, text, size=44, fill=INK, font='Quicksand', weight=700, anchor='middle', more=''):
    return (
        f'<text x="{x}" y="{y}" font-family="{font}" font-weight="{weight}" font-size="{size}" '
        f'fill="{fill}" text-anchor="{anchor}" {more}>{text}</text>'
    )


def star(x, y, r, inner=0.48, points=5, turn=-90):
    places = []
    for i in range(points * 2):
        a, size = math.radians(turn + i * 180 / points), r * (inner if i % 2 else 1)
        places.append(f'{x + size * math.cos(a):.1f} {y + size * math.sin(a):.1f}')
    return 'M' + ' L'.join(places) + ' Z'


def through(points):
    """The rest of a path that runs smoothly through all points, from the first, where the pen stands."""
    around_ends = [points[0], *points, points[-1]]
    text = ''
    for a, b, c, d in zip(around_ends, around_ends[1:], around_ends[2:], around_ends[3:]):
        text += (
            f' C{b[0] + (c[0] - a[0]) / 6:.1f} {b[1] + (c[1] - a[1]) / 6:.1f}'
            f' {c[0] - (d[0] - b[0]) / 6:.1f} {c[1] - (d[1] - b[1]) / 6:.1f} {c[0]:.1f} {c[1]:.1f}'
        )
    return text


def curve(*points):
    return f'M{points[0][0]:.1f} {points[0][1]:.1f}' + through(points)


def symmetric(points, axis=500):
    """A closed path from the right half of its outline, top to bottom. What ends on the axis stays smooth there."""
    left = [(2 * axis - x, y) for x, y in reversed(points)]
    if points[-1][0] == axis:
        return curve(*points, *left[1:]) + ' Z'
    return curve(*points) + f' L{left[0][0]:.1f} {left[0][1]:.1f}' + through(left) + ' Z'


def form(color, *paths, depth=26, shadow=0.2, shine=0.13):
    """Filled shapes as one body with light from the upper left: a shadow along its right edge, a shine on its left."""
    area, drawn = new_name(), ''.join(f'<path d="{d}"/>' for d in paths)
    cover = '<path d="M-900 -900 H2900 V2900 H-900 Z"'

    def edge(dx, dy, paint, alpha):
        mask = new_name()
        return (
            f'<mask id="{mask}" maskUnits="userSpaceOnUse" x="-900" y="-900" width="3800" height="3800">'
            f'{cover} fill="#fff"/><g transform="translate({dx} {dy})" fill="#000">{drawn}</g></mask>'
            f'{cover} fill="{paint}" opacity="{alpha}" mask="url(#{mask})"/>'
        )

    return (
        f'<clipPath id="{area}">{drawn}</clipPath><g clip-path="url(#{area})">{cover} fill="{color}"/>'
        + edge(-depth, -depth * 0.3, dark(color, 0.9), shadow)
        + edge(depth * 0.4, depth * 0.3, light(color, 0.9), shine)
        + '</g>'
    )


def solid(color, *paths, width=7, depth=26):
    """Shapes that grow together: one outline around all of them."""
    return ''.join(shape(d, color, INK, width * 2) for d in paths) + form(color, *paths, depth=depth)


def moved(d, at, turn=0, scale=(1, 1)):
    """A path of absolute coordinates, in another place."""
    cos, sin = math.cos(math.radians(turn)), math.sin(math.radians(turn))

    def place(pair):
        x, y = float(pair[1]) * scale[0], float(pair[2]) * scale[1]
        return f'{at[0] + x * cos - y * sin:.1f} {at[1] + x * sin + y * cos:.1f}'

    return re.sub(r'(-?[\d.]+) (-?[\d.]+)', place, d)
