"""What stories hold up to the player, and the signs that slide into a scene."""
from interface.icons import HEART
from kit.pen import *

PAPER, OLD_INK = '#f3dfbd', '#5b4660'


def envelope():
    """An old letter, seen from its front."""
    paper = across(light(PAPER, 0.4), PAPER, dark(PAPER, 0.14))
    stamp = (
        box(478, 76, 104, 124, 6, WHITE, OLD_INK, 4)
        + box(490, 88, 80, 100, 4, TEAL)
        + shape('M490 188 L520 140 L542 164 L556 148 L570 188 Z', dark(TEAL, 0.45))
        + oval(550, 112, 11, fill=GOLD)
    )
    postmark = ''.join(oval(420, 128, r, fill='none', line=OLD_INK, width=5, more='opacity=".55"') for r in (40, 56))
    waves = ''.join(
        stroke(curve(*((470 + i * 26, 96 + n * 24 + (-1) ** i * 7) for i in range(5))), OLD_INK, 5, 'opacity=".55"')
        for n in range(3)
    )
    return (
        paper.defs
        + box(36, 40, 580, 396, 18, paper.fill, INK, 8)
        + shape('M40 300 C120 316 150 380 132 432 H54 C46 432 40 426 40 418 Z', dark(PAPER, 0.2), more='opacity=".6"')
        + stamp
        + postmark
        + waves
        + words(300, 282, 'Maya', 92, OLD_INK, 'Cabin', 500, more='font-style="italic"')
        + stroke('M196 304 C250 296 340 314 408 298', OLD_INK, 5)
        + words(310, 368, 'Number Nine', 46, OLD_INK, 'Cabin', 500, more='font-style="italic"')
    )


def framed(name, size, body):
    """Parts of the frame share a field, so that they lie on each other; it fits on a narrow phone."""
    return Picture(f'Props/{name}', size, size, body, view=(0, 0, 820, 820))


def pictures():
    card = down('#fff6ec', '#ffe3cb')
    yield framed(
        'Frame',
        660,
        card.defs + box(6, 6, 808, 808, 96, card.fill, INK, 12) + glow(410, 400, 340, 340, '#ffffff', 0.9),
    )
    yield Picture('Props/Letter', 548, 386, group(envelope(), at=(20, 26), turn=-3), view=(0, 0, 680, 480))
    stars = ((150, 168, 46), (672, 640, 54), (706, 176, 30))
    yield framed('Sparkles', 660, ''.join(shape(star(x, y, r, 0.3, 4), GOLD, INK, 6) for x, y, r in stars))
    badge = down(light(BERRY, 0.18), BERRY)
    yield Picture(
        'Props/Love',
        260,
        260,
        badge.defs
        + oval(130, 130, 120, fill=CREAM, line=INK, width=10)
        + group(shape(HEART, badge.fill, INK, 5), at=(34, 34), scale=2)
        + stroke('M82 92 C84 78 96 72 106 76', WHITE, 9, 'opacity=".7"'),
    )
