"""Colours, lines and shapes that all drawings share. Every function gives a piece of SVG as text."""
import itertools
import math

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
        return (f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" '
                f'width="{self.width}" height="{self.height}" viewBox="{" ".join(map(str, self.view))}">'
                f'{numbered(self.body)}</svg>')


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
    pairs = ((int(a[i:i + 2], 16), int(b[i:i + 2], 16)) for i in (1, 3, 5))
    return '#' + ''.join(f'{round(x + (y - x) * share):02x}' for x, y in pairs)


def dark(color, share=.25):
    return mix(color, '#2a1030', share)


def light(color, share=.25):
    return mix(color, '#fff4e0', share)


def shape(d, fill='none', line=None, width=0, more=''):
    stroke = (f' stroke="{line}" stroke-width="{width}" stroke-linejoin="round" stroke-linecap="round"'
              if line else '')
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
    return (f'<g transform="translate({at[0]} {at[1]}) rotate({turn}) scale({size[0]} {size[1]})" {more}>'
            + ''.join(parts) + '</g>')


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
    return (f'<filter id="{name}" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur '
            f'stdDeviation="{size}"/></filter><g filter="url(#{name})">{"".join(parts)}</g>')


def glow(x, y, rx, ry=None, color='#fff0b8', strength=.8):
    paint = around(f'{color}/{strength}', (.35, f'{color}/{strength * .45}'), (1, f'{color}/0'))
    return paint.defs + oval(x, y, rx, ry, paint.fill)


def words(x, y, text, size=44, fill=INK, font='Quicksand', weight=700, anchor='middle', more=''):
    return (f'<text x="{x}" y="{y}" font-family="{font}" font-weight="{weight}" font-size="{size}" '
            f'fill="{fill}" text-anchor="{anchor}" {more}>{text}</text>')


def star(x, y, r, inner=.48, points=5, turn=-90):
    places = []
    for i in range(points * 2):
        a, size = math.radians(turn + i * 180 / points), r * (inner if i % 2 else 1)
        places.append(f'{x + size * math.cos(a):.1f} {y + size * math.sin(a):.1f}')
    return 'M' + ' L'.join(places) + ' Z'
