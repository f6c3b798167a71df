"""Two armies, a hundred steps apart. Between them a princess, and two generals who don't look at each other."""
from closeups.rolls import ARMIES, soldier
from kit.hands import *
from people.acting import played, put
from people.extras import crown

GRASS = '#7fa890'


def ranks():
    """They come down two hills, and the last ones stand before everything."""
    text, pick = '', random.Random(5)
    for row in range(7):
        k = 0.24 + row * 0.075
        y, step, gap = 790 + row * row * 17 + row * 34, 150 * k, 250 + row * 26
        for side in (-1, 1):
            for i in range(int(900 / step)):
                x = 768 + side * (gap + i * step + row % 2 * step / 2)
                if -80 < x < WIDTH + 80:
                    text += soldier(
                        round(x),
                        round(y + i * 5 + pick.randint(-6, 6)),
                        ARMIES[side > 0],
                        pick.randint(0, 2),
                        round(k, 3),
                    )
    return text


def between():
    amara = played(161, 'Amara', 'relaxed', 'nervous', wears=crown())
    rosa, anselm = played(161, 'Rosa', 'gesture', 'angry'), played(161, 'Anselm', 'crossed', 'frown')
    return put(rosa, 610, 760, 0.3, mirrored=True) + put(anselm, 930, 760, 0.3) + put(amara, 768, 790, 0.31)


def pictures():
    for hour in (NIGHT, DAWN):
        far = sky(hour, 0, 900) + clouds(hour, 420, 170, 5) + clouds(hour, 640, 130, 9)
        hills = shape('M-20 700 C300 660 560 760 768 800 C980 760 1240 660 1556 700 V2048 H-20 Z', GRASS)
        near = shape('M-20 1240 C400 1130 1140 1130 1556 1240 V2048 H-20 Z', dark(GRASS, 0.12))
        text = hills + ranks() + between() + near
        yield place('Armies', hour, text, bright=(768, 760, 900), far=far, lamps=[Lamp(768, 800, 900)])
