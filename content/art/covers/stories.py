"""Thumbs, banners and covers of the stories in stories.md."""
import importlib

from kit.pen import *
from people.figures import figure
from people.looks import BY_NAME


def scene(name):
    return next(importlib.import_module(f'scenes.{name}').pictures()).body


def three_doors():
    hall = down('#2b2358', '#6b3f86', '#3a2450')
    text = hall.defs + box(0, 0, 1536, 2048, 0, hall.fill)
    for x, color in ((330, '#ff9d7a'), (768, '#ffe08a'), (1206, '#7fe0d0')):
        door = f'M{x - 150} 1330 V620 A150 150 0 0 1 {x + 150} 620 V1330 Z'
        light_ = down(light(color, 0.7), color)
        text += (
            glow(x, 860, 360, 560, color, 0.8)
            + light_.defs
            + shape(door, light_.fill, '#3a2044', 34)
            + shape(door, 'none', GOLD, 9)
            + clipped(
                door,
                shape(f'M{x - 150} 400 H{x + 20} L{x - 30} 1400 H{x - 150} Z', '#5c3560')
                + oval(x - 40, 960, 13, fill=GOLD),
            )
            + shape(f'M{x - 30} 1330 H{x + 150} L{x + 330} 2048 H{x - 260} Z', color, more='opacity=".3"')
        )
    return text


def chat():
    back = down('#2f8f7f', '#57b7a0', '#ffcf9d')
    text = back.defs + box(0, 0, 1536, 2048, 0, back.fill) + glow(768, 900, 900, 900, '#fff0c0', 0.5)
    for x, y, w, mine in (
        (330, 260, 420, False),
        (800, 420, 430, True),
        (300, 590, 300, False),
        (980, 750, 260, True),
        (280, 930, 240, False),
    ):
        color = '#c8385a' if mine else '#fffaf2'
        text += box(x + 8, y + 12, w, 116, 54, '#1f4f50', more='opacity=".25"') + box(x, y, w, 116, 54, color)
        text += (
            ''.join(oval(x + w / 2 + dx, y + 58, 13, fill='#fff' if mine else '#2f8f7f') for dx in (-40, 0, 40))
            if w < 280
            else (
                box(x + 44, y + 36, w - 88, 14, 7, '#fff' if mine else '#2f8f7f', more='opacity=".7"')
                + box(x + 44, y + 66, (w - 88) * 0.6, 14, 7, '#fff' if mine else '#2f8f7f', more='opacity=".45"')
            )
        )
    return text


def envelope(x, y, size, turn):
    return glow(x, y, 260 * size, color='#fff0c0') + group(
        box(-110, -72, 220, 144, 12, '#fff3dd', INK, 7),
        shape('M-106 66 L-20 -10 M106 66 L20 -10', 'none', '#d9a98a', 6),
        shape('M-108 -66 L0 24 L108 -66 Z', '#ffe6c4', INK, 7),
        group(
            shape(
                'M0 17 C-26 -2 -20 -20 -9 -20 C-3 -20 0 -15 0 -11 C0 -15 3 -20 9 -20 C20 -20 26 -2 0 17 Z',
                BERRY,
                INK,
                4,
            ),
            at=(0, 20),
            scale=1.5,
        ),
        at=(x, y),
        scale=size,
        turn=turn,
    )


def stars(x, y, size, turn):
    return ''.join(
        glow(dx, dy, r * 4, color='#fff0c0', strength=0.6) + shape(star(dx, dy, r, 0.3, 4), '#fffbe6')
        for dx, dy, r in (
            (x - 250, y, 26),
            (x, y - 70, 38),
            (x + 200, y + 30, 22),
            (x + 330, y - 90, 30),
            (x - 400, y - 120, 20),
        )
    )


def key(x, y, size, turn):
    return glow(x, y, 220 * size, color='#ffe9a8') + group(
        shape(
            'M-40 0 A40 40 0 1 0 40 0 A40 40 0 1 0 -40 0 Z M-18 0 A18 18 0 1 1 18 0 A18 18 0 1 1 -18 0 Z M-10 38 H10 V150 H46 V130 H34 V112 H10 Z',
            GOLD,
            INK,
            7,
            'fill-rule="evenodd"',
        ),
        at=(x, y),
        scale=size,
        turn=turn,
    )


def crown(x, y, size, turn):
    return glow(x, y, 260 * size, color='#ffe9a8') + group(
        shape('M-90 50 L-108 -44 L-48 0 L0 -80 L48 0 L108 -44 L90 50 Z', GOLD, INK, 7)
        + box(-92, 46, 184, 28, 8, '#ffd46e', INK, 7),
        oval(0, 12, 12, fill=BERRY, line=INK, width=4),
        *(oval(dx, dy, 11, fill='#fff3c8', line=INK, width=5) for dx, dy in ((-108, -52), (0, -90), (108, -52))),
        at=(x, y),
        scale=size,
        turn=turn,
    )


def nothing(x, y, size, turn):
    return ''


# Cast: (who, expression, outfit, hairstyle), the one in front last.
STORIES = (
    (
        155,
        1,
        ('The Letter at', 'Number Nine'),
        lambda: scene('cafe'),
        '#ff9d8a',
        (('Noah', 'thinking', 2, 0), ('Maya', 'smile', 3, 0)),
        envelope,
    ),
    (
        155,
        2,
        ('The Letter at', 'Number Nine'),
        lambda: scene('rooftop'),
        '#b08aff',
        (('Maya', 'sad', 1, 1), ('Noah', 'nervous', 3, 0)),
        envelope,
    ),
    (
        12,
        1,
        ('Salt and', 'Stars'),
        lambda: scene('beach'),
        '#ffb07a',
        (('Leo', 'happy', 0, 0), ('June', 'shy', 2, 1)),
        stars,
    ),
    (138, 1, ('Three', 'Doors'), three_doors, '#c79aff', (('Maya', 'surprise', 1, 1),), key),
    (158, 1, ('Typing ...',), chat, '#fff0c0', (('Leo', 'smirk', 1, 2), ('Amara', 'laugh', 0, 0)), nothing),
    (
        161,
        1,
        ('Her Own', 'Map'),
        lambda: scene('ballroom'),
        '#ffcf8a',
        (('Idris', 'idle', 3, 0), ('Amara', 'smirk', 3, 1)),
        crown,
    ),
    (
        162,
        1,
        ('Night', 'Shift'),
        lambda: scene('street'),
        '#7fa0ff',
        (('Noah', 'frown', 2, 0), ('June', 'fear', 1, 0)),
        nothing,
    ),
)


def people(cast, x, y, size, apart, blinks=False):
    """Side by side, the last one nearer to us; they share the light of the place. She may blink."""
    text = ''
    for i, (who, expression, outfit, hairstyle) in enumerate(cast):
        near = i == len(cast) - 1
        side = 0 if len(cast) == 1 else (-1 if near else 1)
        k = size * (1 if near else 0.98)
        text += group(
            figure(BY_NAME[who], expression, outfit, hairstyle, blinks and near),
            at=(x + side * apart - 500 * k, y + (0 if near else -50 * size)),
            scale=k,
        )
    return text


def title(lines, x, y, size, anchor='start', fill=WHITE, rim=0.2):
    """Lettering with a thickness, like everything that can be tapped."""
    text = ''
    for i, line in enumerate(lines):
        at = y + i * size * 1.04
        edge = f'stroke="{INK}" stroke-width="{size * rim:.1f}" stroke-linejoin="round"'
        text += (
            words(x, at + size * 0.07, line, size, INK, anchor=anchor, more=edge)
            + words(x, at, line, size, INK, anchor=anchor, more=edge)
            + words(x, at, line, size, fill, anchor=anchor)
        )
    return text


def fade(w, h, top, strength=0.85, color=INK):
    paint = down(f'{color}/0', f'{color}/{strength}')
    return paint.defs + box(0, top, w, h - top, 0, paint.fill)


def wash(w, h, color):
    """The light of the place upon everybody."""
    paint = Paint(
        'linearGradient', 'x1="0" y1="0" x2="1" y2="1"', [f'{color}/.30', (0.5, f'{color}/0'), f'{INK}/.28']
    )
    return paint.defs + box(0, 0, w, h, 0, paint.fill)


def cover(place, cast, prop, color, blinks=False):
    return (
        group(place, at=(-180, 0), scale=0.9375)
        + glow(540, 900, 640, 760, color, 0.55)
        + people(cast, 540, 590, 1.08 if len(cast) > 1 else 1.2, 218, blinks)
        + prop(540, 360, 1.15, -8)
        + wash(1080, 1920, color)
        + fade(1080, 1920, 1380)
    )


def thumb(place, cast, prop, color, lines):
    size = min(84, 770 // max(map(len, lines)))
    return (
        group(place, at=(-80, -40), scale=0.42)
        + glow(240, 260, 300, 320, color, 0.5)
        + people(cast, 240, 130 if len(cast) > 1 else 100, 0.54 if len(cast) > 1 else 0.62, 110)
        + wash(480, 660, color)
        + fade(480, 660, 400)
        + title(lines, 240, 612 - (len(lines) - 1) * size * 1.04, size, 'middle')
    )


def banner(place, cast, prop, color):
    """Its name is written on it in the player's language, left of the people."""
    dusk = across(f'{INK}/.85', f'{INK}/.5', (0.62, f'{INK}/0'))
    return (
        group(place, at=(0, -330), scale=0.79)
        + glow(860, 300, 460, 400, color, 0.6)
        + people(cast, 880, 84, 0.76, 158)
        + wash(1200, 600, color)
        + dusk.defs
        + box(0, 0, 1200, 600, 0, dusk.fill)
    )


def pictures():
    for id, part, lines, place, color, cast, prop in STORIES:
        back = place()
        if part == 1:
            yield Picture(f'StoryIcons/Thumbs/Story{id}', 480, 660, thumb(back, cast, prop, color, lines))
        yield Picture(f'StoryIcons/Banners/StoryBanner{id}-{part}', 1200, 600, banner(back, cast, prop, color))
        yield Picture(f'StoryIcons/Intro/Story{id}-{part}', 1080, 1920, cover(back, cast, prop, color))
        if part == 1:
            # The part of it with the eyes, for the moment in which they are closed.
            blink = cover(back, cast, prop, color, True)
            yield Picture(f'StoryIcons/Intro/Blink{id}', 1080, 500, blink, view=(0, 780, 1080, 500))
