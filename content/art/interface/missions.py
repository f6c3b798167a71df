"""What the missions ask about: the two answers to each question, by tier and number, as the screen looks them up."""
from closeups.dove import goose
from games.scene import Placed
from games.stock import STOCK
from kit.pen import *
from scenes import cafe, lighthouse, rooftop, square

W, H = 462, 220
MINT, ROSE, SUN, SKY = '#bfe5d6', '#ffd3c6', '#ffe6a8', '#c2dcf6'


def view(pictures, name, x, y, wide):
    """A part of a place."""
    drawn = next(picture for picture in pictures() if picture.path == f'Backgrounds/{name}')
    return group(drawn.body, at=(-x * W / wide, -y * W / wide), scale=W / wide)


def alone(drawn, ground):
    rays = ''.join(
        group(shape('M0 0 L600 -46 V46 Z', WHITE, more='opacity=".28"'), at=(W / 2, H / 2), turn=a)
        for a in range(0, 360, 30)
    )
    return box(0, 0, W, H, 0, ground) + rays + drawn


def thing(name, color, ground, size=1):
    """One thing of the stock on its own; size 1 is as high as fits."""
    scale = size * min(H * 0.76 / STOCK[name].height, W * 0.6 / STOCK[name].width)
    return alone(Placed(name, W / 2, H * 0.88, scale, 0, color).svg(), ground)


def pictures():
    answers = {
        'Tier1_1': (
            view(cafe.pictures, 'Cafe-Evening', 300, 860, 920),
            view(rooftop.pictures, 'RooftopTable-Evening', 240, 890, 920),
        ),
        'Tier1_2': (thing('teapot', '#5fb7a8', MINT), thing('cake', '', ROSE)),
        'Tier1_3': (
            view(lighthouse.pictures, 'Lighthouse-Dawn', 590, 290, 920),
            view(lighthouse.pictures, 'Lighthouse-Night', 590, 290, 920),
        ),
        'Tier1_4': (
            view(square.pictures, 'Square-Noon', 60, 560, 1100),
            view(square.pictures, 'Square-Noon', 620, 790, 760),
        ),
        'Tier1_6': (thing('shoe', '#d8456a', MINT, 0.8), thing('desk_lamp', '#8a6fd1', ROSE)),
        'Tier1_7': (thing('book', '#3f8fc0', SUN, 0.9), thing('top_hat', '#5a4a7a', SKY, 0.9)),
        'Tier1_9': (thing('key', '#f2b95c', MINT, 0.8), thing('ring', '#f2b95c', ROSE)),
        'Tier1_10': (thing('letter', '#fff1dc', ROSE, 0.9), thing('suitcase', '#e8705a', SKY)),
        'Tier1_12': (thing('pot', '#d8456a', SUN), thing('anchor', '#3f6f9f', SKY)),
        'Tier1_14': (thing('bird', '#ffffff', SKY, 0.9), alone(group(goose(), at=(W / 2, 202), scale=0.3), SUN)),
    }
    for question, drawings in answers.items():
        for i, drawing in enumerate(drawings):
            yield Picture(f'UI/Missions/{question}Option{i + 1}', W, H, drawing)
