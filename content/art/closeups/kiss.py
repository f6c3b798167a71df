"""On three. The player has chosen how she looks: her skin has its tone, and what else could be chosen hides in a blanket."""
from dataclasses import replace

from kit.body import POSES, Figure, hand
from kit.brush import *
from kit.closeups import *
from kit.hair import lock, mass, shine, strands
from people.acting import in_light
from people.figures import PEOPLE
import scenes.beach
import scenes.ferry_deck

LIPS = 772, 790
SIZE = 1.95
PROFILE = (  # of a face that looks to the right, with its eyes at 0
    (-40, -168),
    (40, -168),
    (98, -136),
    (124, -84),
    (128, -40),
    (119, -12),
    (130, 14),
    (158, 44),
    (154, 58),
    (134, 64),
    (131, 74),
    (141, 83),
    (136, 92),
    (140, 103),
    (129, 114),
    (134, 134),
    (118, 154),
    (84, 160),
)


def face(look, chin=0):
    """With its eyes closed, and the neck below it."""
    skin, line = look.skin, dark(look.skin, 0.55)
    front = [(x, y + (chin if y > 110 else 0)) for x, y in PROFILE]
    throat = [(84, 160 + chin), (50, 152), (22, 176), (14, 230), (30, 420)]
    nape = [(-150, 420), (-122, 250), (-118, 120), (-150, -40), (-40, -168)]
    under_chin = curve((90, 150 + chin), (40, 132), (-30, 90), (-60, 200), (-60, 420), (60, 420), closed=True)
    return (
        outlined(joined(front, throat, nape), lit(joined(front, throat, nape), skin, 22, 4))
        + seamless(
            joined(front, throat, nape),
            shape(under_chin, '#7a2048', more='opacity=".26"'),
            oval(78, 50, 34, 21, look.blush, more='opacity=".5"'),
        )
        + ink([(60, -6), (74, 9), (94, 13), (112, 3)], 10, INK, 0.1, 0.3, 0.4)
        + ink([(70, 22), (88, 25), (104, 18)], 3.5, line)
        + shape(brush([(56, -32), (82, -48), (114, -38)], look.face.brow, 0.4, 0, 0.35), look.brow, look.brow, 3)
        + ink([(133, 54), (126, 50), (121, 57)], 4, line)
    )


def june(look):
    """However she wears her hair: what hangs below her jaw is in the blanket."""
    c = look.hair
    falls = (
        *((-40, -202), (40, -198), (100, -170), (134, -122), (142, -66), (120, -74), (96, -58), (78, -68), (52, -50)),
        *((34, 0), (26, 60), (40, 110), (60, 150), (40, 200), (-60, 212), (-180, 190), (-184, 120)),
        *((-200, 40), (-196, -60), (-156, -148), (-104, -190)),
    )
    freckles = ''.join(
        oval(x, y, 3, 2.6, dark(look.skin, 0.3)) for x, y in ((66, 38), (80, 34), (94, 40), (74, 50), (90, 54))
    )
    return (
        face(look)
        + freckles
        + mass(c, *falls)
        + strands(
            c,
            [(-30, -184), (-20, -130), (6, -80), (22, -20), (10, 50)],
            [(-50, -184), (-66, -110), (-46, -10), (-30, 80), (-6, 170)],
            [(-70, -180), (-120, -100), (-124, 0), (-100, 100), (-90, 190)],
            [(-104, -166), (-156, -80), (-166, 20), (-150, 130)],
        )
        + strands(c, [(16, -184), (58, -136), (80, -74)], [(50, -180), (96, -136), (118, -80)], width=6)
        + shine(
            c,
            [(-74, -160), (-126, -100), (-142, -30)],
            [(-10, -156), (4, -110), (28, -70)],
            [(46, -156), (76, -124), (92, -84)],
            [(-56, 50), (-50, 100), (-36, 150)],
        )
    )


def leo():
    look = PEOPLE['Leo']
    c, hoodie = look.hair, '#2f8f7f'
    blown = (
        *((-112, 100), (-160, 40), (-172, -60), (-138, -150), (-60, -202), (30, -216), (106, -192), (152, -140)),
        *(
            (154, -90),
            (122, -104),
            (84, -112),
            (40, -100),
            (14, -60),
            (4, 14),
            (-14, -24),
            (-38, -30),
            (-52, 20),
            (-74, 70),
        ),
    )
    ear = (-34, -10), (-8, -18), (4, 6), (-8, 36), (-26, 46), (-38, 20)
    hood = (-160, 160), (-40, 226), (40, 246), (74, 300), (60, 420), (-260, 420), (-250, 240)
    return (
        face(look, 8)
        + mass(hoodie, *hood, deep=24)
        + ink([(-150, 190), (-60, 250), (40, 280)], 7, dark(hoodie, 0.5), 0, 0)
        + mass(look.skin, *ear, deep=8)
        + ink([(-22, 0), (-10, 4), (-18, 26)], 4, dark(look.skin, 0.5))
        + mass(c, *blown)
        + strands(
            c,
            [(-40, -110), (10, -160), (80, -170), (136, -126)],
            [(-50, -90), (-100, -60), (-128, 0), (-112, 70)],
            [(-40, -130), (-100, -120), (-146, -60)],
            [(-20, -100), (30, -130), (92, -134)],
        )
        + shine(c, [(-30, -180), (30, -194), (90, -168)], [(-110, -130), (-140, -80), (-146, -30)])
    )


def blanket(color, stripe):
    """Round both of them."""
    back = (
        (-460, 2060),
        (-400, 1560),
        (-240, 1290),
        (-50, 1170),
        (70, 1070),
        (146, 968),
        (230, 944),
        (400, 984),
        (560, 968),
        (640, 990),
        (690, 1130),
        (740, 1290),
        (790, 1450),
    )
    front = (
        (790, 1450),
        (880, 1370),
        (1010, 1220),
        (1180, 1110),
        (1340, 1080),
        (1480, 1130),
        (1600, 1250),
        (1760, 1600),
        (1830, 2060),
    )
    d = joined(back, front, [(1830, 2060), (1830, 2400), (-330, 2400), (-330, 2060)])
    bands = ''.join(
        stroke(curve(*((x + dx * 0.1, y + dx) for x, y in (*back, *front[1:]))), stripe, width)
        for dx, width in ((74, 16), (116, 34), (300, 16), (342, 34), (526, 16), (568, 34))
    )
    folds = ''.join(
        ink(line, 12, dark(color, 0.5), 0, 0)
        for line in (
            [(790, 1500), (770, 1700), (800, 2060)],
            [(210, 1000), (170, 1110), (60, 1240)],
            [(560, 1030), (590, 1150), (660, 1290)],
            [(420, 1260), (560, 1500), (590, 1800)],
            [(1150, 1270), (1010, 1500), (980, 1760)],
            [(230, 1300), (200, 1560), (240, 1800)],
            [(1370, 1300), (1400, 1560), (1350, 1800)],
        )
    )
    return outlined(d, lit(d, color, 50, 8, bands), width=13) + folds


def on_his_cheek(look):
    rim, flesh = hand(Figure(look.build, POSES['hip']), (0, 0), 'flat', 0, look.skin)
    arm = curve((905, 1200), (868, 1290), (850, 1420), (846, 1560))
    bare = stroke(arm, INK, 96) + stroke(arm, dark(look.skin, 0.16), 68) + stroke(arm, look.skin, 50)
    return (
        group(rim, at=(905, 1200), turn=-152, scale=2.3) + bare + group(flesh, at=(905, 1200), turn=-152, scale=2.3)
    )


def couple(at, size, wool, stripe, skin, **light):
    her = replace(PEOPLE['June'], skin=skin, blush=mix(PEOPLE['June'].blush, skin, 0.3))

    def placed(person, turn, side):
        return group(group(group(person, at=(-138, -94)), turn=turn), at=LIPS, scale=(side * SIZE, SIZE))

    between = oval(782, 850, 26, 40, dark(skin, 0.45)) + oval(729, 588, 30, 70, dark(skin, 0.3))
    both = between + placed(leo(), 14, -1) + placed(june(her), -10, 1) + on_his_cheek(her) + blanket(wool, stripe)
    both = group(group(both, at=(-LIPS[0], -LIPS[1])), at=at, scale=size)
    frame = f'<clipPath id="frame">{box(20, 20, WIDTH - 40, HEIGHT - 40)}</clipPath>'
    return frame + in_light(both, toward=(0.2, -1), wide=8, area=(0, 0, WIDTH, HEIGHT), **light)


def out_of_focus(place, hour, at, size):
    """What they don't look at."""
    drawn = next(picture for picture in place.pictures() if picture.path.endswith(hour)).body
    drawn = group(drawn, at=at, scale=size)
    return drawn + blur(5, drawn)  # blurred, it fades at the edges


def pictures():
    beach = out_of_focus(scenes.beach, 'Beach-Evening', (-130, -70), 1.22)
    deck = out_of_focus(scenes.ferry_deck, 'FerryDeck-Evening', (-240, 10), 1.2)
    sun_ = blend('screen', glow(380, 770, 700, None, '#ff9a5a', 0.4))
    warm = dict(shade='#a0749c', rim='#ffe0a8', lamps=[(380, 770, 900, '#ffe0c4')])
    late = dict(shade='#8468a0', rim='#ffe8b8', lamps=[(1090, 310, 1000, '#ffd8a8'), (700, 900, 460, '#ffe0c0')])
    for number, skin in enumerate((PEOPLE['June'].skin, *PEOPLE['June'].tones), 1):
        tone = number if number > 1 else ''
        both = couple((720, 1010), 0.84, '#d8456a', '#ffe2b8', skin, **warm)
        yield closeup(f'KissBeach{tone}', beach + both + sun_)
        both = couple((740, 1010), 0.84, '#3f5fa8', '#fff0d8', skin, **late)
        yield closeup(f'KissDeck{tone}', deck + both)
