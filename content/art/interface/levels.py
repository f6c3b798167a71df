"""A level's picture in its golden frame, and what marks the things in it."""
from games.scene import Placed
from kit.surface import *


def frame():
    gold, low = down('#f4b65f', (0.7, '#dd8a33'), '#dd8a33'), '#a1571f'
    return (
        soft_shadow(6, 4, 148, 162, 44, 1.1, 0.34)
        + box(6, 4, 148, 162, 44, low)
        + box(6, 4, 148, 148, 44, gold)
        + edge_light(6, 4, 148, 148, 44, 0.6)
        + box(24, 22, 112, 112, 28, dark('#dd8a33', 0.35))
    )


def ring(color, width=15):
    """White on both sides, so that it stands out on every picture."""
    return oval(90, 90, 72, fill='none', line=WHITE, width=width + 8) + oval(
        90, 90, 72, fill='none', line=color, width=width
    )


def ducks():
    """For the lesson of odd man out: the one in the middle looks the other way."""
    wall, shelf = down('#8fd6c8', (0.7, '#6fc0b4'), '#6fc0b4'), down('#f0bd7c', (0.3, '#d9954c'), '#d9954c')
    row = ''.join(
        oval(382 + 176 * i, 228, 52, 9, '#8a5a2a', more='opacity=".4"')
        + Placed('duck', 382 + 176 * i, 228, 1.2, flip=i == 0).svg()
        for i in range(-2, 3)
    )
    return box(0, 0, 764, 346, 0, wall) + box(0, 222, 764, 124, 0, shelf) + row


def pictures():
    yield Picture('UI/Levels/OddDuck', 764, 346, ducks())
    yield Picture('UI/Levels/Frame', 160, 176, frame(), border=(50, 48, 50, 64))
    yield Picture('UI/Levels/Found', 180, 180, ring(TEAL))
    # It shines around the thing, not over it.
    halo = around((0.3, '#ffe9a0/0'), (0.62, '#ffdb74/1'), (0.74, '#ffdb74/.5'), (1, '#ffdb74/0'))
    yield Picture('UI/Levels/Hint', 260, 260, oval(130, 130, 130, fill=halo) + group(ring(GOLD), at=(40, 40)))
    band = box(10, 10, 100, 100, 30, 'none', line=GOLD, width=18) + box(10, 10, 100, 100, 30, 'none', line=WHITE, width=9)
    yield Picture('UI/Levels/Band', 120, 120, band, border=(48, 48, 48, 48))
    cross = stroke('M36 36 L84 84 M84 36 L36 84', WHITE, 34) + stroke('M36 36 L84 84 M84 36 L36 84', BERRY, 20)
    yield Picture('UI/Levels/Miss', 120, 120, cross)
