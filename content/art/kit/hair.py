"""Brushes for hair. A hairstyle is a file in people/hair with `behind(color)` and `front(color)`."""
from kit.pen import *


def mass(d, color):
    return solid(color, d, depth=18)


def locks(color, *lines):
    return ''.join(stroke(d, color, 4.5, 'opacity=".7"') for d in lines)


def shine(color, *lines):
    return ''.join(stroke(d, mix(color, '#ffb27a', 0.38), 9, 'opacity=".8"') for d in lines)
