"""A patient who is on no list, what he has in his pocket, and what they find and lose that night."""
from closeups.apple import wallpaper
from closeups.on_the_table import tape
from closeups.wrist import COAT, HERS, HIS, arm
from kit.closeups import *
from kit.hands import holding

CONE = 'M600 -40 H936 L1700 2048 H-160 Z'
HOUR = NIGHT._replace(shade='#5f4c88', sun='#ffe6b8', air='#ffc878', beams=0.4)
SATIN, SCRUBS = '#7a58b0', ('#e8e0f0', '#ffffff')


def band():
    """Quite new."""
    return (
        form('M-170 -150 C-150 -60 -150 60 -170 150 L210 132 C226 50 226 -50 210 -128 Z', '#fffdf8', 22, 6)
        + words(24, -16, 'Brandt, Emil', 53, '#4a4a78')
        + words(24, 66, '11', 70, '#e0405a')
    )


def keepsakes():
    """A ribbon from a wreath, and a drawing that has been folded very small."""
    run = (
        'M-60 -60 C-260 -330 -420 -210 -330 -60 C-250 70 60 -20 40 -260 C30 -420 330 -420 300 -200 '
        'C280 -60 420 40 520 180'
    )
    ribbon = stroke(run, dark(SATIN, 0.45), 124) + stroke(run, SATIN, 108) + stroke(run, GOLD, 86)
    ribbon += stroke(run, SATIN, 74) + stroke(run, light(SATIN, 0.3), 18)
    paper = form('M-170 -190 L160 -210 L180 150 L-160 170 Z', '#fffaf0', 16, 5)
    paper += form('M-170 -190 L160 -210 L100 -30 L-120 -16 Z', '#f6ecdc', 14, 5)
    paper += stroke('M-120 60 q40 -50 80 0 t80 0 M-110 112 h120', '#e0405f', 17) + stroke(
        'M70 70 l60 56 m0 -60 l-56 60', '#4a2a58', 15
    )
    return ribbon + group(
        group(shadow('M-170 -190 H170 V160 H-170 Z', 0.5), at=(12, 18)), paper, at=(20, 20), turn=-12, scale=1.06
    )


def door():
    """From inside. Below the handle something moves that has been put in from the other side."""
    red = '#d8456a'
    text = (
        box(0, 0, WIDTH, HEIGHT, 0, red)
        + box(0, 0, 190, HEIGHT, 0, '#f2e0cc')
        + box(190, 0, 26, HEIGHT, 0, '#6a2040')
    )
    text += form('M470 -60 H1380 V420 H470 Z', light(red, 0.14), 20, 7) + form(
        'M470 1560 H1380 V2200 H470 Z', light(red, 0.14), 20, 7
    )
    plate = 'M560 560 Q560 520 600 520 H800 Q840 520 840 560 V1330 Q840 1370 800 1370 H600 Q560 1370 560 1330 Z'
    text += group(shadow(plate, 0.5), at=(24, 32)) + form(plate, '#cfd6e2', 26, 8)
    lever = (
        'M640 690 C640 640 760 640 770 672 H1180 Q1236 676 1236 724 Q1236 770 1180 772 H770 '
        'C760 806 640 806 640 756 Z'
    )
    text += group(shadow(lever, 0.5), at=(18, 40)) + form(lever, '#eef2f8', 24, 8)
    return (
        text
        + oval(700, 1080, 92, fill='#8a93a8')
        + oval(700, 1080, 76, fill='#2a1838')
        + shape('M664 1110 H736 L760 1270 H640 Z', '#2a1838')
    )


def key_from_outside():
    tip = oval(0, 0, 46, fill=dark(GOLD, 0.4)) + oval(-4, -5, 38, fill=GOLD) + oval(-4, -5, 15, fill='#7a4a1c')
    return group(form('M-20 20 H20 V128 H-20 Z', GOLD, 10, 4), tip, at=(700, 1080), turn=-52)


def turning():
    return stroke(
        'M500 1190 A240 240 0 0 0 880 1240 M880 1240 l-74 -8 M880 1240 l-4 72', '#fff3d0', 17, 'opacity=".85"'
    )


def pictures():
    def seen(name, text, front='', cone=CONE):
        lit = light_up(HOUR, text, cone, cone, lamps=[Lamp(700, 760, 1250)], bright=(768, -60, 1500))
        return closeup(name, lit + front)

    behind, before = holding(HERS, *SCRUBS)
    hand = dict(at=(440, 1010), scale=0.82, turn=8)
    his = group(arm(HIS), band(), at=(800, 960), turn=-5, scale=1.2)
    both = group(group(behind, **hand), his, group(before, **hand), at=(84, 230), scale=0.84)
    yield seen('Pulse', wallpaper() + both)

    behind, before = holding(HIS, *COAT)
    yield seen('FromHisPocket', wallpaper() + group(behind, keepsakes(), before, at=(768, 940), scale=1.1, turn=-4))

    behind, before = holding(HERS, *SCRUBS)
    found = group(tape(), at=(-299, -190), scale=1.3)
    night = box(0, 0, WIDTH, HEIGHT, 0, '#6f8f9c') + box(0, 1240, WIDTH, 900, 0, '#a8705a')
    yield seen('Tape', night + group(behind, found, before, at=(768, 900), scale=1.12, turn=-6))

    yield seen('Locked', door() + key_from_outside(), turning(), cone='')
