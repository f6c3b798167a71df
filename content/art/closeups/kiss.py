"""On three. Both stand before the place, in Stories/Story12/Together.xml: her skin and her hair are as the player has
chosen them, and what else could be chosen hides in a blanket."""
from dataclasses import replace

from kit.body import POSES, Figure, hand
from kit.brush import *
from kit.closeups import *
from kit.cloth import blossom, bow
from kit.hair import mass, plait, shine, strands
from people.acting import in_light
from people.figures import PEOPLE
import scenes.beach
import scenes.ferry_deck

LIPS = 772, 790
SIZE = 1.95
BOTH = -336, 400, 2000, HEIGHT - 400  # wider than the place, which an opened foldable sees enlarged
HERS = 60, 480, 700, 1200
BACK = 'M0 0 H620 V660 L500 720 V2048 H0 Z'  # of her head: where her hair meets a face, it has no bright edge
EDGE = (  # of the blanket behind her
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


def ear(skin):
    return mass(skin, (-34, -10), (-8, -18), (4, 6), (-8, 36), (-26, 46), (-38, 20), deep=8) + ink(
        [(-22, 0), (-10, 4), (-18, 26)], 4, dark(skin, 0.5)
    )


def june(look):
    """Without her hair."""
    freckles = ''.join(
        oval(x, y, 3, 2.6, dark(look.skin, 0.3)) for x, y in ((66, 38), (80, 34), (94, 40), (74, 50), (90, 54))
    )
    return face(look) + freckles + ear(look.skin)


def fringe(c):
    falls = (
        *((-40, -202), (40, -198), (100, -170), (134, -122), (142, -66), (120, -74), (96, -58), (78, -68), (52, -50)),
        *((34, 0), (26, 60), (40, 110), (60, 150), (40, 200), (-60, 212), (-180, 190), (-184, 120)),
        *((-200, 40), (-196, -60), (-156, -148), (-104, -190)),
    )
    return (
        mass(c, *falls)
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


def waves(c):
    falls = (
        *((-40, -200), (30, -198), (84, -176), (112, -138), (96, -118), (68, -92), (46, -54), (34, -10), (42, 40)),
        *((22, 92), (28, 146), (46, 196), (28, 250), (34, 302), (6, 350), (-40, 372), (-52, 342), (-98, 392)),
        *((-116, 348), (-166, 362), (-172, 296), (-200, 236), (-184, 176), (-206, 110), (-188, 40)),
        *((-202, -30), (-190, -90), (-156, -148), (-104, -190)),
    )
    return (
        mass(c, *falls)
        + strands(
            c,
            [(70, -160), (10, -128), (-16, -60), (2, 0), (-14, 70), (4, 140), (-14, 210), (-6, 280)],
            [(40, -182), (-40, -140), (-66, -50), (-42, 30), (-66, 110), (-40, 190), (-62, 270)],
            [(0, -190), (-90, -140), (-120, -50), (-96, 40), (-124, 120), (-100, 210), (-120, 290)],
            [(-70, -180), (-140, -110), (-164, -20), (-144, 60), (-166, 140), (-150, 220)],
        )
        + strands(c, [(92, -140), (46, -110), (20, -60), (18, -10)], width=6)
        + shine(
            c,
            [(-40, -168), (-104, -116), (-134, -40)],
            [(40, -152), (-6, -120), (-32, -70)],
            [(-36, 60), (-42, 100), (-22, 150)],
            [(-140, 90), (-148, 130), (-132, 180)],
            [(-84, 210), (-92, 250), (-80, 290)],
        )
    )


def combed(c):
    """Away from the face and from her ear, down to the nape."""
    cap = (
        *((-40, -194), (34, -192), (88, -170), (112, -136), (92, -122), (62, -104), (40, -74), (24, -36), (20, 12)),
        *((8, -10), (-10, -30), (-36, -22), (-48, 14), (-54, 56), (-78, 96), (-116, 128), (-146, 84)),
        *((-178, 10), (-180, -70), (-150, -146), (-100, -184)),
    )
    return (
        mass(c, *cap)
        + strands(
            c,
            [(84, -150), (10, -134), (-70, -120), (-140, -110)],
            [(48, -104), (-10, -100), (-80, -84), (-150, -70)],
            [(22, -56), (-40, -60), (-100, -40), (-160, -20)],
            [(-56, 10), (-100, 10), (-150, 22)],
            [(-66, 66), (-100, 60), (-138, 60)],
        )
        + shine(
            c,
            [(56, -170), (0, -164), (-60, -158)],
            [(30, -120), (-30, -112), (-90, -102)],
            [(-20, -54), (-70, -52), (-120, -42)],
            [(-76, 38), (-104, 38), (-134, 42)],
        )
    )


def bun(c):
    knot = (-44, -170), (-40, -230), (-80, -266), (-138, -260), (-168, -218), (-154, -168), (-104, -146)
    loose = [(14, 0), (4, 50), (16, 100), (4, 150)]
    return (
        mass(c, *knot, deep=26)
        + strands(c, [(-60, -168), (-72, -222), (-120, -242)], [(-92, -160), (-118, -196), (-150, -204)])
        + shine(c, [(-74, -200), (-88, -234), (-118, -238)])
        + ink(loose, 14, INK, 0.5, 0)
        + combed(c)
        + ink(loose, 8, c, 0.5, 0)
    )


def braid(c):
    line = (-96, 90), (-122, 150), (-114, 220), (-92, 290), (-98, 350)
    tip = (-112, 344), (-84, 344), (-78, 384), (-98, 428), (-120, 386)
    daisies = (-42, -142), (-64, -90), (-74, -34), (-86, 30), (-140, 176), (-84, 240)
    return (
        mass(c, *tip, deep=10)
        + plait(c, line, 84)
        + combed(c)
        + bow(-98, 350, BERRY, 0.9)
        + ''.join(blossom(x, y, i, INK, 2.0, INK) + blossom(x, y, i, WHITE, 1.6) for i, (x, y) in enumerate(daisies))
    )


HAIR = {'fringe': fringe, 'waves': waves, 'braid': braid, 'bun': bun}  # what the player can choose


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
    hood = (-160, 160), (-40, 226), (40, 246), (74, 300), (60, 420), (-260, 420), (-250, 240)
    return (
        face(look, 8)
        + mass(hoodie, *hood, deep=24)
        + ink([(-150, 190), (-60, 250), (40, 280)], 7, dark(hoodie, 0.5), 0, 0)
        + ear(look.skin)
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
    d = joined(EDGE, front, [(1830, 2060), (1830, 2400), (-330, 2400), (-330, 2060)])
    bands = ''.join(
        stroke(curve(*((x + dx * 0.1, y + dx) for x, y in (*EDGE, *front[1:]))), stripe, width)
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


def placed(person, turn=-10, side=1):
    return group(group(group(person, at=(-138, -94)), turn=turn), at=LIPS, scale=(side * SIZE, SIZE))


def couple(her, wool):
    """She has no hair yet."""
    between = oval(782, 850, 26, 40, dark(her.skin, 0.45)) + oval(729, 588, 30, 70, dark(her.skin, 0.3))
    between += oval(704, 470, 24, 60, INK)
    return between + placed(leo(), 14, -1) + placed(june(her)) + on_his_cheek(her) + blanket(*wool)


def in_the_blanket(hair):
    """What hangs below her jaw, and the hem before it."""
    hem = clipped('M160 0 H616 V1200 H160 Z', stroke(curve(*EDGE), INK, 26))
    return clipped(f'{curve(*EDGE)} V0 H{EDGE[0][0]} Z', hair, hem)


def layers(name, at, wool, light):
    """Like those of people: both of them in each tone of skin, and her hairstyles."""
    usual = PEOPLE['June']

    def part(path, drawn, view, lit_):
        """`lit_` is where light falls on its edge."""
        frame = f'<clipPath id="frame">{lit_}</clipPath>'
        drawn = group(group(drawn, at=(-LIPS[0], -LIPS[1])), at=at, scale=0.84)
        drawn = in_light(drawn, toward=(0.2, -1), wide=8, area=view, **light)
        return layer(f'{name}/{path}', frame + drawn, view)

    for number, skin in enumerate((usual.skin, *usual.tones), 1):
        her = replace(usual, skin=skin, blush=mix(usual.blush, skin, 0.3))
        tone = f'Tones/{number}/' if number > 1 else ''
        yield part(f'{tone}Body/kiss', couple(her, wool), BOTH, box(*BOTH))
    for style, hair in HAIR.items():
        worn = placed(hair(usual.hair))
        yield part(f'Hair/{style}', in_the_blanket(worn) if style == 'fringe' else worn, HERS, shape(BACK))


def out_of_focus(place, hour, at, size):
    """What they don't look at."""
    drawn = next(picture for picture in place.pictures() if picture.path.endswith(hour)).body
    drawn = group(drawn, at=at, scale=size)
    return drawn + blur(5, drawn)  # blurred, it fades at the edges


def pictures():
    beach = out_of_focus(scenes.beach, 'Beach-Evening', (-130, -70), 1.22)
    deck = out_of_focus(scenes.ferry_deck, 'FerryDeck-Evening', (-240, 10), 1.2)
    sun_ = glow(380, 770, 700, None, '#ff9a5a', 0.4)
    yield closeup('KissBeach', beach + blend('screen', sun_))
    yield closeup('KissDeck', deck)
    warm = dict(shade='#a0749c', rim='#ffe0a8', lamps=[(380, 770, 900, '#ffe0c4')], glare=sun_)
    late = dict(shade='#8468a0', rim='#ffe8b8', lamps=[(1090, 310, 1000, '#ffd8a8'), (700, 900, 460, '#ffe0c0')])
    yield from layers('KissBeach', (720, 1010), ('#d8456a', '#ffe2b8'), warm)
    yield from layers('KissDeck', (740, 1010), ('#3f5fa8', '#fff0d8'), late)
