"""Short curls, faded at the sides."""
from kit.hair import *
from people.hair.curls import cloud, curl, ring


def behind(c):
    return ''


def front(c):
    fade = 'M346 370 C328 320 330 240 370 200 L630 200 C670 240 672 320 654 370 C650 330 646 290 634 236 H366 C354 290 350 330 346 370 Z'
    places = [
        *ring(132, 72, 36, 10, 184, 356, 222),
        *ring(84, 48, 36, 7, 190, 350, 214),
        (500, 190, 60),
        (430, 222, 34),
        (500, 226, 34),
        (570, 222, 34),
    ]
    marks = ring(124, 62, 13, 9, 192, 348, 222) + ring(76, 30, 13, 5, 200, 340, 214)
    return (
        shape(fade, dark(c, 0.1), INK, 7)
        + cloud(places, c)
        + ''.join(curl(x, y, r, light(c, 0.14)) for x, y, r in marks)
    )
