"""On a chair by the door sits a young man, with a photograph of her on his knee. She looks tired."""
from kit.closeups import scribble
from kit.hands import *
from people.acting import actor, put

SKIN, SHIRT, TROUSERS = '#f2bf98', '#e8e0ea', '#4f5f8f'


def pictures():
    floor = box(0, 0, WIDTH, HEIGHT, 0, '#8fa9b0') + ''.join(
        box(x * 300 - 100, y * 300 - 60, 296, 296, 0, '#c9dad6' if (x + y) % 2 else '#9fbcc0')
        for x in range(7)
        for y in range(8)
    )
    legs = ''.join(
        shadow(f'M{x - 150} 760 C{x - 100} 600 {x + 170} 620 {x + 210} 800 L{x + 260} 2100 H{x - 150} Z', 0.4)
        + form(
            f'M{x - 190} 2100 C{x - 200} 1500 {x - 190} 1000 {x - 170} 760 C{x - 140} 620 {x + 130} 620 '
            f'{x + 160} 760 C{x + 190} 1000 {x + 210} 1500 {x + 200} 2100 Z',
            TROUSERS,
            60,
            9,
        )
        + stroke(f'M{x - 120} 800 q100 -60 220 0', dark(TROUSERS, 0.25), 9)
        for x in (500, 1040)
    )
    w, h = 640, 800
    view = f'M40 40 H{w - 40} V{h - 130} H40 Z'
    wall = box(40, 40, w - 80, h - 170, 0, '#a8ccd0') + box(40, 470, w - 80, 300, 0, '#8fb5bc')
    nurse = put(actor('Nurse', 'relaxed', 'scrubs', '#3f9aa6', 'sad'), 330, 340, 0.9)
    photo = (
        group(shadow(f'M0 0 H{w} V{h} H0 Z', 0.5), at=(18, 26))
        + form(f'M0 0 H{w} V{h} H0 Z', '#fffaf2', 10, 4)
        + clipped(view, wall, nurse)
        + shape(f'M40 40 H300 L120 {h - 130} H40 Z', WHITE, more='opacity=".16"')
        + stroke(scribble(170, h - 50, 280, 16, 5), '#5a4a78', 6)
    )
    hand_ = group(holder(SKIN, SHIRT, light(SHIRT, 0.5)), at=(440, 1270), scale=0.8)
    text = floor + legs + group(photo, at=(390, 640), turn=-5) + hand_
    hour = NIGHT._replace(shade='#6a6aa4')
    yield closeup('Wanted', light_up(hour, text, lamps=[Lamp(760, 900, 1300)], bright=(768, 700, 1000)))
