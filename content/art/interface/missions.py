"""What the missions ask about: the two answers to each question, by tier and number, as the screen looks them up."""
from games.scene import Placed
from kit.pen import *
from scenes import cafe, lighthouse, rooftop, square

W, H = 462, 220


def view(pictures, name, x, y, wide):
    """A part of a place."""
    drawn = next(picture for picture in pictures() if picture.path == f'Backgrounds/{name}')
    return group(drawn.body, at=(-x * W / wide, -y * W / wide), scale=W / wide)


def thing(name, color, ground, size):
    """One thing on its own."""
    rays = ''.join(
        group(shape('M0 0 L600 -46 V46 Z', WHITE, more='opacity=".28"'), at=(W / 2, H / 2), turn=a)
        for a in range(0, 360, 30)
    )
    return box(0, 0, W, H, 0, ground) + rays + Placed(name, W / 2, H * 0.84, size, 0, color).svg()


def pictures():
    answers = {
        'Tier1_1': (
            view(cafe.pictures, 'Cafe-Evening', 300, 860, 920),
            view(rooftop.pictures, 'RooftopTable-Evening', 240, 890, 920),
        ),
        'Tier1_2': (thing('key', '#f2b95c', '#bfe5d6', 1.2), thing('ring', '#f2b95c', '#ffd3c6', 1.8)),
        'Tier1_3': (
            view(lighthouse.pictures, 'Lighthouse-Dawn', 590, 290, 920),
            view(lighthouse.pictures, 'Lighthouse-Night', 590, 290, 920),
        ),
        'Tier1_4': (
            view(square.pictures, 'Square-Noon', 60, 560, 1100),
            view(square.pictures, 'Square-Noon', 620, 790, 760),
        ),
    }
    for question, drawings in answers.items():
        for i, drawing in enumerate(drawings):
            yield Picture(f'UI/Missions/{question}Option{i + 1}', W, H, drawing)
