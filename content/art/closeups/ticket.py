"""Out of the pocket of the good coat. Whoever drew the trumpet needs practice there, too."""
from kit.closeups import *


def trumpet():
    line = '#c8385a'
    return (
        stroke('M-150 0 H60 M-90 0 C-110 70 30 70 20 0 M-56 -34 V44 M-26 -34 V44 M4 -34 V44', line, 14)
        + shape('M56 -8 C110 -14 134 -40 160 -70 V70 C134 40 110 14 56 8 Z', '#ffbe3d', line, 12)
        + ''.join(
            group(oval(0, 0, 19, 14, line) + stroke('M17 -4 V-72 Q40 -60 44 -34', line, 9), at=(x, y), turn=t)
            for x, y, t in ((214, -60, 8), (290, -110, -10), (276, 30, 14))
        )
    )


def pictures():
    w, h, hole = 1000, 470, 46
    bite = f'a{hole} {hole} 0 0 0 0'
    edge = f'M0 0 H{w} V{h / 2 - hole} {bite} {2 * hole} V{h} H0 V{h / 2 + hole} {bite} {-2 * hole} Z'
    paper = group(
        group(shadow(edge, 0.5), at=(16, 22)),
        form(edge, '#fff3dc', 10, 4),
        stroke(f'M{w - 210} 24 V{h - 24}', '#e0b890', 8, 'stroke-dasharray="4 24"'),
        group(trumpet(), at=(270, 270), turn=-8, scale=1.2),
        words(w - 108, 290, '1', 190, '#3f5fa8', 'Quicksand'),
        stroke(scribble(430, 390, 300, 18, 4), '#3f5fa8', 5),
        at=(250, 560),
        turn=-9,
    )
    coat = ''.join(
        (
            box(0, 0, WIDTH, HEIGHT, 0, '#d8ae78'),
            *(stroke(f'M{x} -20 L{x + 260} 2070', '#c99a66', 10, 'opacity=".5"') for x in range(-300, 1536, 74)),
        )
    )
    pocket = 'M120 930 C500 870 1050 860 1430 900 V2060 H120 Z'
    flap = (
        group(shadow(pocket, 0.5), at=(0, -16))
        + form(pocket, '#dfb782', 30, 6)
        + stroke('M170 1000 C520 940 1040 930 1390 966', '#a87a4c', 8, 'stroke-dasharray="34 16"')
        + oval(770, 1070, 54, fill='#7a4a3a')
        + oval(764, 1062, 46, fill='#a8684c')
        + ''.join(oval(764 + x, 1062 + y, 8, fill='#5a3030') for x in (-14, 14) for y in (-14, 14))
    )
    yield closeup('Ticket', light_up(MORNING._replace(shade='#a594cc'), coat + paper + flap, bright=(700, 620, 1250)))
