"""Figures as layers: hair behind, body, outfit, head, face, hair in front. All are placed by the same point."""
import importlib

from kit.face import blink, face
from kit.pen import *
from people.expressions import EXPRESSIONS
from people.looks import LOOKS

WIDTH, HEIGHT = 1000, 1500
# What a layer needs of the field.
FACE = (320, 190, 360, 400)
FIGURE = (180, 480, 640, 1020)  # without the head


def part(kind, name):
    return importlib.import_module(f'people.{kind}.{name}')


def headwise(*parts):
    """Heads are drawn a little smaller than they are worn: a face must read on a phone."""
    return group(*parts, at=(500 - 500 * 1.14, 590 - 575 * 1.14), scale=1.14)


def figure(look, expression='idle', outfit=0, hairstyle=0, blinks=False):
    """The whole figure, for covers and other pictures."""
    hair = part('hair', look.hairstyles[hairstyle])
    cut, color = look.outfits[outfit]
    return (
        headwise(hair.behind(look.hair))
        + look.body.draw(look.skin)
        + part('outfits', cut).draw(look.body, color)
        + headwise(
            look.head.draw(look.skin),
            face(look, EXPRESSIONS[expression]),
            blink(look) if blinks else '',
            hair.front(look.hair),
        )
    )


def layer(look, name, body, room=(0, 0, WIDTH, HEIGHT)):
    x, y, w, h = room
    pivot = [(WIDTH / 2 - x) / w, 1 - (HEIGHT / 2 - y) / h]
    return Picture(f'Figures/{look.name}/{name}', w, h, body, pivot=pivot, view=room)


def pictures():
    for look in LOOKS:
        yield layer(look, 'Body', look.body.draw(look.skin), FIGURE)
        yield layer(look, 'Head', headwise(look.head.draw(look.skin)), (280, 80, 440, 520))
        yield layer(look, 'Blink', headwise(blink(look)), FACE)
        for name, expression in EXPRESSIONS.items():
            yield layer(look, f'Faces/{name}', headwise(face(look, expression)), FACE)
        for name in look.hairstyles:
            hair = part('hair', name)
            yield layer(look, f'Hair/{name}', headwise(hair.front(look.hair)), (220, -60, 560, 760))
            if behind := hair.behind(look.hair):
                yield layer(look, f'HairBehind/{name}', headwise(behind), (180, -60, 640, 1040))
        for cut, color in look.outfits:
            yield layer(look, f'Outfits/{cut}', part('outfits', cut).draw(look.body, color), FIGURE)
