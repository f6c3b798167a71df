"""A park in spring, by the lake."""
from kit.scenery import *


def bench(x, y, size):
    slats = ''.join(area(-190, dy, 380, 22, '#b9744e', '#97583c', r=6) for dy in (-190, -158, -126, -84))
    return group(*(box(cx, -200, 16, 210, 6, '#3c3350') for cx in (-160, 144)), slats, at=(x, y), scale=size)


def pictures():
    pick = random.Random(5)
    far = ''.join(
        oval(
            x,
            900 + pick.randint(-16, 20),
            100,
            pick.randint(70, 130),
            pick.choice(('#8fc3a0', '#7fb895', '#f2b8c6', '#a4cfa6')),
        )
        for x in range(0, 1600, 76)
    )
    lake = area(0, 950, WIDTH, 240, '#a8dcea', '#6fb8cf') + ''.join(
        box(pick.randint(0, 1400), pick.randint(980, 1180), pick.randint(60, 200), 5, 3, WHITE, more='opacity=".5"')
        for _ in range(28)
    )
    grass = smooth('M0 1180 C400 1130 1100 1140 1536 1190 V2048 H0 Z', '#8fc77a', '#4f9a62')
    path = smooth(
        'M700 1160 C740 1260 560 1340 620 1480 C700 1680 420 1820 240 2048 H1240 C1180 1800 960 1700 920 1480 C900 1340 860 1260 800 1160 Z',
        '#f7e0bd',
        '#e3b98f',
    )
    tufts = ''.join(
        stroke(f'M{x} {y} q-6 -24 -14 -32 M{x} {y} q0 -28 2 -40 M{x} {y} q8 -22 18 -30', '#3f8657', 5, 'opacity=".6"')
        for x, y in (
            (pick.choice((pick.randint(0, 380), pick.randint(1120, 1536))), pick.randint(1260, 2030))
            for _ in range(70)
        )
    )
    flowers = ''.join(
        group(
            ''.join(oval(0, -9, 6, 8, c, more=f'transform="rotate({a})"') for a in range(0, 360, 72))
            + oval(0, 0, 5, fill=GOLD),
            at=(x, y),
            scale=1.3,
        )
        for x, y, c in (
            (
                pick.choice((pick.randint(0, 360), pick.randint(1160, 1536))),
                pick.randint(1280, 2030),
                pick.choice((WHITE, '#ffc1d3', '#ffe28a')),
            )
            for _ in range(60)
        )
    )
    petals = ''.join(
        group(
            oval(0, 0, 11, 6, '#ffc9d8'),
            at=(pick.randint(0, WIDTH), pick.randint(200, 1900)),
            turn=pick.randint(0, 180),
        )
        for _ in range(60)
    )
    yield place(
        'Park',
        area(0, 0, WIDTH, 1000, '#79c3ea', '#c9ebf3', '#fff3dc'),
        glow(1120, 260, 420, color='#fff6cf'),
        cloud(360, 330, 1.7),
        cloud(980, 480, 1.3, alpha=0.7),
        cloud(700, 190, 1),
        far,
        lake,
        group(far, at=(0, 1850), scale=(1, -1), more='opacity=".18"'),
        grass,
        path,
        tufts,
        flowers,
        tree(230, 1370, 1.25, '#f3a6bd', seed=2),
        tree(1350, 1330, 1.3, '#6fb574', seed=6),
        tree(1010, 1200, 0.55, '#f3a6bd', seed=9),
        tree(520, 1190, 0.5, '#7fbf7d', seed=4),
        bench(1180, 1430, 1.1),
        tree(-40, 1620, 1.9, '#ee93b0', seed=12),
        petals,
        corner=0.28,
    )
