"""Maya has drawn on them what they hold. Box four is right."""
from kit.closeups import *

CARD = '#d9a06c'


FOUR, TWO = 'M40 -90 L-20 20 H80 M50 -30 V80', 'M-20 -50 C-10 -100 80 -100 70 -40 C66 0 10 40 -20 80 H80'
CUP = 'M-60 -50 H60 C60 40 40 70 0 70 C-40 70 -60 40 -60 -50 Z M60 -30 C110 -40 110 30 50 26'
SHIRT = 'M-34 -80 L-96 -50 L-80 -6 L-54 -16 V80 H54 V-16 L80 -6 L96 -50 L34 -80 C20 -60 -20 -60 -34 -80 Z'


def marks(number, thing):
    return stroke(number, '#3f5fa8', 17) + group(stroke(thing, '#3f5fa8', 14), at=(250, 0))


def saucepan(x, y, r, turn, color):
    """From above, with its handle."""
    return group(
        shadow(disc(14, 20, r), 0.5),
        form(f'M{r * .9} -22 H{r * 2.1} V22 H{r * .9} Z', '#5a4a58', 10, 4),
        oval(0, 0, r, fill=dark(color, 0.2)),
        oval(-4, -5, r * 0.95, fill=color),
        oval(0, 0, r * 0.8, fill=dark(color, 0.5)),
        oval(r * 0.05, r * 0.06, r * 0.74, fill=dark(color, 0.3)),
        at=(x, y),
        turn=turn,
    )


def closed():
    """From above, taped."""
    lid = 'M250 330 H1290 V1330 H250 Z'
    return (
        shadow('M290 380 H1350 V1400 H290 Z', 0.55)
        + form(lid, CARD, 24, 6)
        + box(250, 816, 1040, 12, 0, dark(CARD, 0.35))
        + box(250, 760, 1040, 120, 0, '#f2dcae', more='opacity=".75"')
        + stroke('M250 760 H1290 M250 880 H1290', '#fff4d8', 4, 'opacity=".8"')
        + group(marks(FOUR, CUP), at=(640, 560), scale=1.25, turn=-4)
        + ''.join(stroke(f'M{x} {y} h60', dark(CARD, 0.2), 7) for x, y in ((330, 1180), (1090, 430), (980, 1240)))
    )


def open_box(sign, *things):
    """What is in it, and a lot of newspaper."""
    inside = 'M330 470 H1210 V1290 H330 Z'
    pick, paper = random.Random(5), ''
    for _ in range(26):
        x, y, r = pick.randint(350, 1190), pick.randint(500, 1270), pick.randint(90, 170)
        points = [
            (x + r * pick.uniform(0.7, 1.1) * math.cos(a), y + r * pick.uniform(0.6, 1) * math.sin(a))
            for a in (i * math.pi / 4 for i in range(8))
        ]
        color = pick.choice(('#f0e2cc', '#e6d4bc', '#f7ecd8'))
        paper += form(polygon(points), color, 12, 3) + stroke(
            f'M{x - r * .4:.0f} {y} l{r * .5:.0f} {-r * .3:.0f} M{x} {y + r * .3:.0f} l{r * .4:.0f} {-r * .1:.0f}',
            '#c9b8a8',
            5,
        )
    flaps = (
        form('M330 470 L250 200 H1290 L1210 470 Z', light(CARD, 0.1), 20, 5)
        + form('M330 1290 L230 1560 H1310 L1210 1290 Z', CARD, 20, 5)
        + form('M330 470 L80 420 V1340 L330 1290 Z', light(CARD, 0.05), 20, 5)
        + form('M1210 470 L1460 420 V1340 L1210 1290 Z', dark(CARD, 0.08), 20, 5)
    )
    return (
        shadow('M120 460 H1500 V1620 H260 Z', 0.45)
        + flaps
        + group(sign, at=(640, 330), scale=0.9, turn=-3)
        + clipped(
            inside, box(330, 470, 880, 820, 0, '#8a5a48'), paper, shadow('M330 470 H1210 V540 H400 V1290 H330 Z', 0.5)
        )
        + ''.join(things)
    )


def pictures():
    floor = planks(4, ('#d98f68', '#e0986e', '#cf8662', '#d68d68'))
    evening = EVENING._replace(shade='#a07a9c')
    yield closeup(
        'BoxFour', light_up(evening, floor + closed(), panes_on(-18, -200, 420, 600, 560), bright=(620, 640, 1250))
    )
    pans = saucepan(640, 780, 190, 24, '#d8456a'), saucepan(930, 1030, 150, -150, '#5fb0a0')
    two = open_box(marks(TWO, SHIRT), *pans)
    yield closeup(
        'BoxTwo', light_up(evening, floor + two, panes_on(-18, -200, 420, 600, 560), bright=(620, 640, 1250))
    )
    night, one = NIGHT._replace(shade='#7a6a9c'), cup_above(770, 850, 150, drink='#efe0cc')
    yield closeup(
        'OneCup',
        light_up(
            night, floor + open_box(marks(FOUR, CUP), one), lamps=[Lamp(768, 780, 1300)], bright=(768, 760, 900)
        ),
    )
