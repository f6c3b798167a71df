"""The game's own pictures: its name, what it shows while it opens, and covers for stories that have none."""
from covers.stories import fade, people, scene, title
from kit.pen import *
from kit.scenery import motes


def book(x, y, size):
    """An open book that shines."""
    page = lambda s: group(
        shape('M0 0 C60 -60 220 -74 330 -30 V150 C220 110 70 120 0 176 Z', '#fffaf0', INK, 8)
        + ''.join(stroke(f'M44 {a} C110 {a - 44} 210 {a - 52} 288 {a - 24}', '#e0b9a4', 7) for a in (40, 72, 104)),
        scale=(s, 1),
    )
    cover_ = shape(
        'M0 26 C-90 -40 -240 -60 -362 -14 V184 C-230 140 -80 150 0 204 C80 150 230 140 362 184 V-14 C240 -60 90 -40 0 26 Z',
        BERRY,
        INK,
        9,
    )
    return group(cover_, page(-1), page(1), stroke('M0 0 V176', INK, 8), at=(x, y), scale=size)


def logo():
    letters = title(('Talevora',), 450, 262, 184, 'middle', '#fffaf2', 0.28)
    gleam = down(f'{WHITE}/0', (0.55, f'{WHITE}/0'), (0.56, '#ffc9a8/.75'), '#ff9d8a/.9')
    return (
        book(450, 66, 0.26)
        + ''.join(
            shape(star(x, y, r, 0.3, 4), '#ffe08a', INK, 3)
            for x, y, r in ((450, 26, 26), (372, 44, 15), (528, 44, 15))
        )
        + letters
        + gleam.defs
        + words(450, 262, 'Talevora', 184, gleam.fill)
    )


def opening():
    night = down('#2a1f5c', '#7a3f86', '#e0607a', '#ffb58a')
    bubbles = ''
    for name, x, y, r, at in (
        ('beach', 424, 606, 146, (768, 900)),
        ('ballroom', 1112, 606, 146, (768, 620)),
        ('street', 768, 566, 126, (768, 900)),
    ):
        ring = f'M{x - r} {y} A{r} {r} 0 1 0 {x + r} {y} A{r} {r} 0 1 0 {x - r} {y} Z'
        bubbles += (
            glow(x, y, r * 1.5, color='#ffe9b8', strength=0.7)
            + clipped(ring, group(scene(name), at=(x - at[0] * 0.34, y - at[1] * 0.34), scale=0.34))
            + stroke(ring, '#fff3dc', 12)
        )
    beam = down('#fff3c0/0', '#fff3c0/.75')
    crowd = ''.join(
        people((who,), x, y, 0.76, 0)
        for who, x, y in (
            (('Leo', 'happy', 0, 0), 350, 790),
            (('Noah', 'smirk', 3, 0), 1196, 780),
            (('Amara', 'laugh', 2, 0), 934, 830),
            (('Maya', 'smile', 3, 0), 618, 840),
        )
    )
    return (
        night.defs
        + box(0, 0, 1536, 2048, 0, night.fill)
        + motes(3, 90, '#fff3d0', 0, 1400, (2, 5), 0.9)
        + glow(768, 1300, 900, 900, '#ffe0a0', 0.8)
        + bubbles
        + beam.defs
        + shape('M300 560 H1236 L1010 1620 H526 Z', beam.fill)
        + clipped('M0 0 H1536 V1700 H0 Z', crowd)
        + glow(768, 1640, 760, 260, '#fff0b8', 0.95)
        + book(768, 1600, 1.75)
        + ''.join(
            glow(x, y, r * 3, color='#fff0c0') + shape(star(x, y, r, 0.3, 4), '#fffbe6')
            for x, y, r in (
                (210, 900, 34),
                (1340, 880, 40),
                (1190, 1480, 26),
                (330, 1480, 30),
                (592, 470, 20),
                (950, 480, 24),
            )
        )
    )


def plain(w, h, size):
    """For a story whose own picture has not arrived."""
    back = down('#8a6fd1', BERRY, '#f49a7a')
    return (
        back.defs
        + box(0, 0, w, h, 0, back.fill)
        + glow(w / 2, h * 0.48, w * 0.55, h * 0.5, '#ffe0b0', 0.6)
        + book(w / 2, h * 0.5 - 60 * size, size)
        + ''.join(
            shape(star(w / 2 + x * size, h * 0.5 + y * size, r * size, 0.3, 4), '#fff3c8')
            for x, y, r in ((0, -210, 54), (-170, -150, 28), (180, -170, 32), (-90, -270, 20), (100, -290, 22))
        )
    )


def pictures():
    yield Picture('UI/Logo', 900, 330, logo())
    yield Picture('UI/Opening', 1536, 2048, opening())
    yield Picture('StoryIcons/Thumbs/Default', 480, 660, plain(480, 660, 0.5))
    yield Picture('StoryIcons/Banners/Default', 1200, 600, plain(1200, 600, 0.62))
    yield Picture('StoryIcons/Intro/Default', 1080, 1920, plain(1080, 1920, 1.1) + fade(1080, 1920, 1400, 0.6))
