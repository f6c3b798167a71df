"""Four hundred masks, and behind every one somebody is being polite."""
from kit.closeups import *

SKINS = '#f3c9ac', '#c98d5b', '#8a5a40', '#e8b08c', '#6f4430', '#f5d6c0'
WIGS = '#f4eefa', '#e4d2f2', '#f6dfe6', '#dfe8f6', '#fbf0dc'
SATIN = '#2e2444', '#b83a58', '#d99a2e', '#1f7a74', '#5a3a9a', '#f2e6f6'
GOWNS = '#c8385a', '#2f7a8a', '#6a4aa0', '#c98a2e', '#3f5fa0', '#a04a7a'
HALF = (
    'M0 -30 C-30 -48 -84 -50 -104 -30 C-108 0 -92 34 -60 36 C-36 36 -20 16 0 14 C20 16 36 36 60 36 C92 34 108 0 104 -30 '
    'C84 -50 30 -48 0 -30 Z'
)


def feathers(color):
    return ''.join(
        group(form('M0 0 C-26 -50 -22 -120 10 -160 C36 -110 32 -50 0 0 Z', color, 8, 3), at=(86, -36), turn=a)
        for a in (-8, 22, 50)
    )


def guest(pick, number, x, y, size):
    """They smile, and look at whoever is being looked at."""
    skin, wig, satin, gown = (
        colors[number * step % len(colors)] for colors, step in ((SKINS, 1), (WIGS, 3), (SATIN, 5), (GOWNS, 5))
    )
    lady, look = pick.random() < 0.55, pick.choice((-7, 0, 7))
    high = pick.randint(40, 120) if lady else 0
    body = form('M-200 420 C-190 270 -110 232 0 226 C110 232 190 270 200 420 V700 H-200 Z', gown, 26, 5)
    body += form('M-44 130 H44 V240 C20 262 -20 262 -44 240 Z', dark(skin, 0.14), 10, 2)
    if lady:
        body += ''.join(oval(k * 17, 222 + 12 * (1 - (k / 3) ** 2), 9, fill='#fff8f0') for k in range(-3, 4))
    else:
        body += form(
            'M-52 206 C-30 300 -40 360 0 400 C40 360 30 300 52 206 C20 226 -20 226 -52 206 Z', '#fff8f0', 12, 3
        )
    hair = form(
        f'M-132 30 C-160 -70 -140 -{190 + high} 0 -{200 + high} C140 -{190 + high} 160 -70 132 30 '
        'C120 -70 60 -110 0 -112 C-60 -110 -120 -70 -132 30 Z',
        wig,
        22,
        5,
    )
    rolls = ''.join(
        oval(k * 122, y_ + 4, 38, 27, dark(wig, 0.34))
        + oval(k * 122 - 5, y_, 34, 24, wig)
        + oval(k * 130, y_, 13, 15, dark(wig, 0.2))
        for k in (-1, 1)
        for y_ in (-8, 44, 94)
    )
    rolls += form('M-112 -14 C-104 -150 104 -150 112 -14 C90 -92 -90 -92 -112 -14 Z', light(wig, 0.2), 8, 3)
    face = form('M-100 -60 C-104 60 -70 150 0 156 C70 150 104 60 100 -60 C60 -130 -60 -130 -100 -60 Z', skin, 14, 3)
    smile = stroke('M-34 96 C-14 112 14 112 34 96', dark(mix(skin, '#b83a4a', 0.6), 0.2), 9) + oval(
        0, 62, 13, 8, dark(skin, 0.16)
    )
    mask = form(HALF, satin, 12, 4) + stroke(
        'M-84 -34 C-60 -40 -36 -36 -16 -26 M16 -26 C36 -36 60 -40 84 -34', light(satin, 0.5), 5
    )
    eyes = ''.join(
        oval(k * 50, -2, 26, 17, '#fffaf4')
        + oval(k * 50 + look, -1, 12, 14, '#3a2030')
        + oval(k * 50 + look - 4, -6, 4, fill=WHITE)
        for k in (-1, 1)
    )
    plume = feathers(pick.choice(SATIN[1:5])) if lady and pick.random() < 0.5 else ''
    return group(body, hair, face, smile, rolls, mask, eyes, plume, at=(x, y), scale=size)


def pictures():
    pick = random.Random(1784)
    hall = box(0, 0, WIDTH, HEIGHT, 0, down('#5a2f6a', '#a85a70', '#5a2f6a'))
    for _ in range(30):
        hall += oval(
            pick.randint(0, WIDTH),
            pick.randint(0, 420),
            pick.randint(20, 60),
            fill=pick.choice(('#ffcf7a', '#ffe6b0')),
            more=f'opacity="{pick.uniform(.2, .5):.2f}"',
        )
    crowd, number = '', 0
    for row, (y, size, gap) in enumerate(
        ((330, 0.56, 190), (520, 0.68, 226), (760, 0.84, 272), (1060, 1.04, 330), (1430, 1.3, 410))
    ):
        for i in range(-1, 10):
            x = i * gap + (row % 2) * gap / 2 + pick.randint(-14, 14)
            if -200 < x < WIDTH + 200:
                number += 1
                crowd += guest(pick, number, x, y + pick.randint(-22, 22), size)
        crowd += box(0, 0, WIDTH, HEIGHT, 0, '#7a3a6a', more=f'opacity="{(0.2, 0.15, 0.1, 0.05, 0)[row]}"')
    hour = NIGHT._replace(shade='#c4a8d8', sun='#ffe6d0', air='#ffc890')
    yield closeup(
        'Masks', light_up(hour, hall + crowd, lamps=[Lamp(768, 420, 1500, '#ffb070')], bright=(768, 600, 1000))
    )
