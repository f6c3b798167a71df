"""The lamp is off for one minute, and they all come out."""
from kit.body import Pose
from kit.closeups import *
from people.acting import actor, put, silhouette

HORIZON = 1120


def heavens():
    pick, text = random.Random(7), ''
    for i in range(420):
        x = pick.uniform(0, WIDTH)
        near = pick.gauss(0, 150 if i % 2 else 700)  # half of them lie in the band
        y = 980 - x * 0.62 + near
        if 0 < y < HORIZON - 16:
            text += oval(x, y, pick.choice((2, 2.5, 3, 3, 4.5, 6)), fill=pick.choice(('#ffffff', '#cfe0ff', '#ffe8c4')))
    return text


def pictures():
    night = NIGHT._replace(sky=('#070b2c', '#141c54', '#33408c'))
    band = ''.join(
        blur(soft, group(oval(0, 0, 1500, high, color, more=f'opacity="{share}"'), at=(768, 505), turn=-32))
        for high, color, soft, share in ((230, '#5f70d0', 90, 0.55), (120, '#b89aec', 60, 0.5), (40, '#fff0f4', 34, 0.5))
    )
    far = sky(night, 0, HORIZON) + blend('screen', band) + heavens() + sea(night, HORIZON, HEIGHT, 1120)
    bright = ''.join(
        glow(x, y, 46, None, '#dfe8ff', 0.9) + shape(star(x, y, 17, 0.3, 4), WHITE)
        for x, y in ((330, 300), (1130, 180), (700, 640), (1270, 560), (180, 760), (930, 380))
    )
    up = Pose(near=((330, 742), (470, 860)), near_hand=('flat', -60), far=((664, 760), (730, 870)), tilt=4)
    june = actor('June', up, 'tee', '#34507c', nod=-22)
    leo = actor('Leo', up, 'hoodie', '#2f8f7f', nod=-20)
    both = put(leo, 850, 1010, 0.74) + put(june, 640, 1060, 0.74)
    rail = ''.join(box(x, 1480, 24, 600, 0, '#0c0f34') for x in range(40, 1536, 150)) + box(0, 1440, WIDTH, 50, 0, '#0c0f34')
    yield closeup('Stars', far + bright + silhouette('#0c0f34', both) + rail)
