"""What people write to each other with: bubbles, the faces beside them, and the phone of a story."""
from interface.icons import sign
from interface.onlookers import bust, glad
from kit.surface import *
from people.figures import PEOPLE

MINE, THOUGHT = BERRY, '#f1e8ff'


def speech(color, low, right):
    """Round, but for the corner beside whoever writes."""
    x, y, w, h, r, small = 6, 4, 108, 100, 32, 8
    left, end = (r, small) if right else (small, r)

    def outline(y):
        return (
            f'M{x + r} {y} H{x + w - r} Q{x + w} {y} {x + w} {y + r} V{y + h - end} Q{x + w} {y + h} {x + w - end} {y + h} '
            f'H{x + left} Q{x} {y + h} {x} {y + h - left} V{y + r} Q{x} {y} {x + r} {y} Z'
        )

    return soft_shadow(x, y, w, h + 8, r, 0.8, 0.2) + shape(outline(y + 7), low) + shape(outline(y), color)


def thought():
    return soft_shadow(6, 4, 108, 108, 48, 0.8, 0.2) + box(6, 11, 108, 100, 46, '#bfa4ee') + box(6, 4, 108, 100, 46, THOUGHT)


def round_picture(ground, *parts):
    """In a white ring, 128 wide."""
    circle = 'M64 6 A58 58 0 1 0 64.1 6 Z'
    return (
        f'<g opacity=".3">{blur(3, oval(66, 70, 58, fill=SHADE))}</g>'
        + oval(64, 64, 61)
        + clipped(circle, oval(64, 64, 54.5, fill=ground))
        + clipped('M64 9.5 A54.5 54.5 0 1 0 64.1 9.5 Z', *parts)
    )


GROUNDS = '#ffd9a8', '#cdb9f5', '#a9d9e6', '#f7c6d9', '#c5e6c0', '#ffe08a'


def soup():
    """Grandma's picture: she took it herself."""
    steam = stroke('M48 42 C42 34 54 30 48 20 M66 42 C60 34 72 30 66 20 M84 42 C78 34 90 30 84 20', WHITE, 5)
    bowl = shape('M24 60 H104 C104 92 88 104 64 104 C40 104 24 92 24 60 Z', down('#6aa7d8', '#33709b'))
    return steam + bowl + oval(64, 60, 40, 12, '#f9a825') + oval(52, 59, 6, 4, '#e4572e') + oval(74, 62, 6, 4, '#5aa05a')


def cheese():
    """Dad's: what he is proud of."""
    side = shape('M20 66 H108 V96 H20 Z', down('#ffcf4f', '#eda21f'), '#eda21f', 5)
    top = shape('M20 66 L84 34 Q104 42 108 66 Z', '#ffe390', '#ffe390', 5)
    holes = oval(44, 82, 9, 8, '#d98a12') + oval(80, 86, 7, 6, '#d98a12') + oval(84, 54, 7, 5, '#f0bd45')
    return side + top + holes


def seat(number, color):
    return color, words(64, 80, number, 48, WHITE)


# Who has no face in the story, or doesn't show it.
SIGNS = {
    'NightLine': ('#3f7ea6', sign('Moon', 64, 64, 72)),
    'Grandma': ('#f7c6d9', soup()),
    'Dad': ('#7fb8a4', cheese()),
    'Seat12': seat('12', '#6f7f92'),
    'Seat30': seat('30', '#c8385a'),
    'Seat41': seat('41', '#7a5b3e'),
}


def faces():
    for i, look in enumerate(PEOPLE.values()):
        head = group(bust(*glad(look)), at=(-62, -2), scale=0.26)
        yield Picture(f'UI/Faces/{look.name}', 128, 128, round_picture(GROUNDS[i % len(GROUNDS)], head))
    for name, (ground, drawn) in SIGNS.items():
        yield Picture(f'UI/Faces/{name}', 128, 128, round_picture(ground, drawn))


def writing(person, outfit):
    """Who a chat is about, down to the hip, with the phone in hand."""
    return Picture(f'Chats/{person}', 760, 960, bust(person, 'phone', 'happy', outfit), view=(60, -10, 760, 960))


def phone(w, h, r, thick, low):
    """Night around a screen, which shows through."""
    screen, hole = round_box(14 + thick, 10 + thick, w - 2 * thick, h - 2 * thick, r - thick * 0.66), 'fill-rule="evenodd"'
    return (
        shape(f'{round_box(14, 10 + low, w, h, r)} {screen}', '#1a0d24', more=hole)
        + shape(f'{round_box(14, 10, w, h, r)} {screen}', down('#5d3a72', PLUM), more=hole)
        + edge_light(14, 10, w, h, r, 0.5, 6)
    )


def evening():
    """The ground of a chat."""
    return (
        box(0, 0, 270, 480, 0, down('#9a84cf', (0.1, '#cdb4f0'), (0.22, '#cdb4f0'), (0.55, '#e2c8e6'), '#f8d9cf'))
        + glow(215, 200, 110, color='#efe6ff', strength=0.6)
        + glow(20, 300, 150, color='#ffe9cf', strength=0.6)
    )


def garland():
    """Half of it; the other half is the same in a mirror."""
    def at(share):
        return 540 * share, 30 + 62 * 4 * share * (1 - share) - 16 * share

    line = 'M' + ' L'.join(f'{x:.0f} {y:.0f}' for x, y in (at(i / 24) for i in range(25)))
    bulbs = ''
    for share in (0.1, 0.3, 0.5, 0.7, 0.9):
        x, y = at(share)
        bulbs += glow(x, y + 34, 52, color='#fff2b8', strength=0.85)
        bulbs += box(x - 9, y - 4, 18, 18, 5, '#4c3a86') + shape(
            f'M{x - 9} {y + 14} H{x + 9} C{x + 22} {y + 34} {x + 9} {y + 52} {x} {y + 56} C{x - 9} {y + 52} {x - 22} {y + 34} {x - 9} {y + 14} Z',
            down('#fffbe0', '#fff0ae'),
        )
    return stroke(line, '#5f4b98', 5) + bulbs


def pictures():
    border = dict(border=(44, 44, 44, 50))
    yield Picture('UI/Bubble', 120, 120, speech(PAPER, '#d6c6d2', False), **border)
    yield Picture('UI/BubbleMine', 120, 120, speech(MINE, '#8c2744', True), **border)
    yield Picture('UI/BubbleThought', 120, 120, thought(), border=(56, 54, 56, 60))
    yield from faces()
    yield writing('Amara', 'coat')
    yield Picture('UI/NewPhone', 336, 352, phone(308, 308, 118, 52, 24), border=(140, 136, 140, 160))
    yield Picture('Props/CallPhone', 664, 1198, phone(636, 1160, 84, 26, 18))
    yield Picture('UI/ChatGround', 270, 480, evening())
    yield Picture('UI/Garland', 540, 190, garland())
