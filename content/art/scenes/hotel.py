"""Mr Pelham's room, with a view of what he wants to buy. It is seen behind him, on a telephone."""
from kit.rooms import *
from scenes.lighthouse import LAMP, X, tower

GLASS = 'M340 250 H660 V1010 H340 Z M700 250 H1020 V1010 H700 Z'
FAR = 0.36  # how small the lighthouse is


def view(hour):
    """The lighthouse is on. Nobody has asked him."""
    x, y = 826, 570  # its lamp
    far = sky(hour, 240, 800) + clouds(hour, 700, 150, 5) + sea(hour, 790, 1020, x)
    far += shape('M560 1020 L610 900 C680 850 760 806 840 802 C930 800 1000 830 1060 890 V1020 Z', '#3a4a78')
    far += group(tower(), at=(x - X * FAR, y - LAMP * FAR), scale=FAR)
    beam = shape(f'M{x} {y - 6} L300 {y - 150} V{y + 30} L{x} {y + 6} Z', across('#ffd880/.25', '#fff3c8/.95'))
    return far + blend('screen', beam, glow(x, y, 150, None, '#fff0b8', 1))


def curtain(x, flip):
    cloth = form('M0 0 H200 C190 400 150 800 176 1130 H-10 Z', '#d8587a', 30, 5)
    folds = (f'M{a} 0 C{a} 400 {a * .8:.0f} 800 {a * .9:.0f} 1130' for a in (50, 100, 150))
    return group(cloth, stroke(' '.join(folds), '#a83a5c', 8), at=(x, 170), scale=(flip, 1))


def bedside_lamp():
    return (
        form('M1030 1240 H1560 V1290 H1030 Z M1056 1290 H1560 V2060 H1056 Z', '#a8644c', 26, 5)
        + stroke('M1100 1370 H1560 M1100 1620 H1560', '#7a4038', 9)
        + form('M1226 1090 H1254 V1210 H1290 V1240 H1190 V1210 H1226 Z', GOLD, 8, 3)
        + form('M1180 920 H1300 L1350 1100 H1130 Z', '#ffe6b0', 24, 4)
    )


def pictures():
    wall = box(0, 0, WIDTH, HEIGHT, 0, '#d8b8a0') + ''.join(
        box(x, 0, 48, HEIGHT, 0, '#e6cab0') for x in range(20, WIDTH, 96)
    )
    wall += box(0, 1420, WIDTH, 640, 0, '#a8707c') + box(0, 1400, WIDTH, 26, 0, '#fff0dc')
    frame = box(300, 210, 760, 840, 14, '#fff0dc') + clipped(GLASS, view(NIGHT))
    frame += form('M270 1040 H1090 V1080 H270 Z', '#fff0dc', 14, 4)
    rail = stroke('M100 170 H1260', GOLD, 20) + oval(100, 170, 22, fill=GOLD) + oval(1260, 170, 22, fill=GOLD)
    room = wall + frame + curtain(130, 1) + curtain(1230, -1) + rail + bedside_lamp()
    yield place('Hotel', NIGHT, room, open=GLASS, lamps=[Lamp(1240, 1010, 900)], bright=(826, 570, 700))
