"""Two people before a light. The player has chosen what they wear, so only the light is seen on them, and how she has
done her hair. They stand before the place, in Stories/Story12/Together.xml."""
from closeups.kiss import HAIR
from kit.body import HEAD, Pose
from kit.closeups import *
from people.acting import actor, in_light, put, silhouette, toned
from people.figures import PEOPLE, PIVOT, hair

STAND = 360, 790, 740, HEIGHT - 790  # where they do
HORIZON = 1120


def drawn(place, path):
    return next(picture for picture in place.pictures() if picture.path.endswith(path)).body


def rail(color):
    return ''.join(box(x, 1480, 24, 600, 0, color) for x in range(40, 1536, 150)) + box(0, 1440, WIDTH, 50, 0, color)


def flowers(color, rim, style, nod):
    """In her hair: they are white enough to be seen in the dark."""
    june = PEOPLE['June']
    worn = group(hair(june, style), at=HEAD, turn=june.tilt)
    turned = f'<g transform="rotate({nod} {PIVOT[0]} {PIVOT[1] - june.build.sink})">{worn}</g>'
    return toned((color, color, color, rim), turned)


def at_the_rail(name, color, rim, nod, apart=0):
    """June and Leo, up on the gallery."""
    stand = Pose(near=((330, 742), (470, 860)), near_hand=('flat', -60), far=((664, 760), (730, 870)), tilt=4)
    leo = put(actor('Leo', stand, 'hoodie', '#2f8f7f', nod=nod), 850 + apart, 1010, 0.74)
    close = '' if apart else oval(700, 1200, 90, 62, color)  # nothing shines through between their shoulders
    frame, hers = f'<clipPath id="frame">{box(*STAND)}</clipPath>', (640 - apart, 1060, 0.74)
    for style in HAIR:
        june = put(actor('June', stand, 'tee', '#34507c', style=style, nod=nod), *hers)
        both = silhouette(color, leo, june, close) + put(flowers(color, rim, style, nod), *hers)
        both = in_light(both, shade='#ffffff', rim=rim, toward=(0.2, -1), wide=8, area=STAND)
        yield layer(f'{name}/Hair/{style}', frame + both, STAND)


def stars():
    """The lamp is off for one minute, and they all come out."""
    night = NIGHT._replace(sky=('#070b2c', '#141c54', '#33408c'))
    band = ''.join(
        blur(soft, group(oval(0, 0, 1500, high, color, more=f'opacity="{share}"'), at=(768, 505), turn=-32))
        for high, color, soft, share in (
            (230, '#5f70d0', 90, 0.55),
            (120, '#b89aec', 60, 0.5),
            (40, '#fff0f4', 34, 0.5),
        )
    )
    pick, small = random.Random(7), ''
    for i in range(420):
        x = pick.uniform(0, WIDTH)
        y = 980 - x * 0.62 + pick.gauss(0, 150 if i % 2 else 700)  # half of them lie in the band
        if 0 < y < HORIZON - 16:
            small += oval(
                x, y, pick.choice((2, 2.5, 3, 3, 4.5, 6)), fill=pick.choice(('#ffffff', '#cfe0ff', '#ffe8c4'))
            )
    bright = ''.join(
        glow(x, y, 46, None, '#dfe8ff', 0.9) + shape(star(x, y, 17, 0.3, 4), WHITE)
        for x, y in ((330, 300), (1130, 180), (700, 640), (1270, 560), (180, 760), (930, 380))
    )
    return sky(night, 0, HORIZON) + blend('screen', band) + small + sea(night, HORIZON, HEIGHT, 1120) + bright


def grey():
    """Neither of them can lift an arm."""
    early = DAWN._replace(sky=('#3f4a78', '#8a86ac', '#e8c0b8'))
    return (
        sky(early, 0, HORIZON)
        + clouds(early, 700, 170, 5)
        + clouds(early, 1000, 130, 8)
        + sea(early, HORIZON, HEIGHT, 760)
    )


def pictures():
    yield closeup('Stars', stars() + rail('#0c0f34'))
    yield from at_the_rail('Stars', '#0c0f34', '#8fa0e8', -22)
    yield from at_the_rail('StarsBeside', '#0c0f34', '#8fa0e8', -14, apart=76)
    windows = ''.join(box(1010 + i * 22, HORIZON - 34, 13, 15, 2, '#ffe08a') for i in range(8))
    y = HORIZON - 14
    hull = shape(f'M980 {y} H1214 L1192 {y + 26} H1000 Z M1004 {y} V{y - 30} H1190 V{y} Z', '#0a0e30')
    shine = ''.join(
        glow(1096 + i % 2 * 12, HORIZON + 30 + i * 34, 90 - i * 6, 9, '#ffcf80', 0.7 - i * 0.07) for i in range(9)
    )
    yield closeup('StarsAndFerry', stars() + hull + windows + blend('screen', shine) + rail('#0c0f34'))
    yield closeup('GreyMorning', grey() + rail('#2f2c58'))
    yield from at_the_rail('GreyMorning', '#2f2c58', '#ffd8cc', 0, apart=46)
