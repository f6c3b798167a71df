"""A crown of tight curls."""
import math

from kit.hair import *


def cloud(places, c):
    """Curls that grow together."""
    return ''.join(oval(x, y, r, fill=c, line=INK, width=14) for x, y, r in places) + ''.join(
        oval(x, y, r, fill=c) for x, y, r in places
    )


def ring(radius_x, radius_y, size, count, start, end, y=300):
    steps = [math.radians(start + (end - start) * i / (count - 1)) for i in range(count)]
    return [
        (500 + radius_x * math.cos(a), y + radius_y * math.sin(a), size + (i % 2) * 6) for i, a in enumerate(steps)
    ]


def curl(x, y, r, c):
    return stroke(f'M{x - r} {y + r * .3} A{r} {r} 0 0 1 {x + r * .6} {y - r * .7}', c, 5, 'opacity=".8"')


def behind(c):
    shade = dark(c, 0.28)
    return cloud([(500, 340, 190), *ring(192, 190, 54, 17, 130, 410, 345)], shade)


def front(c):
    places = [
        *ring(166, 138, 46, 11, 182, 358, 268),
        *ring(122, 96, 50, 8, 190, 350, 246),
        (500, 172, 66),
        (332, 330, 36),
        (668, 330, 36),
    ]
    marks = ring(166, 146, 18, 9, 190, 350, 262) + ring(112, 88, 17, 6, 200, 340, 240)
    return cloud(places, c) + ''.join(curl(x, y, r, light(c, 0.14)) for x, y, r in marks)
