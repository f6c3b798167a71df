"""Beside the green door. Ten years, and not one moth has dared."""
from kit.cloth import Hanger
from kit.closeups import *
from people.figures import PEOPLE, part


def hung(outfit, x, turn=0):
    look = PEOPLE['Maya']
    drawn = part('outfits', outfit).draw(Hanger(look.build), dict(look.outfits)[outfit])
    hook = stroke('M505 470 V410 C505 380 540 380 540 404', '#d8c8b8', 9) + stroke(
        'M400 520 Q505 440 610 520', '#a8684c', 22
    )
    return group(group(hook, drawn, at=(-505, -392)), at=(x, 420), turn=turn, scale=0.8)


def pictures():
    paper = box(0, 0, WIDTH, HEIGHT, 0, '#7fb0ac') + ''.join(
        box(x, 0, 46, HEIGHT, 0, '#ffffff', more='opacity=".16"') for x in range(20, WIDTH, 108)
    )
    rail = form('M-20 400 H1560 V432 H-20 Z', '#b5654c', 10, 4)
    clothes = hung('silk', 500, 2) + hung('trench', 800, -1) + hung('gown', 1070, 1)
    hour = NIGHT._replace(shade='#8476ac')
    yield closeup(
        'HerClothes', light_up(hour, paper + rail + clothes, lamps=[Lamp(760, 620, 1300)], bright=(768, 700, 900))
    )
