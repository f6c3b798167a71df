"""At eight she puts a tape on the table, a chart, and a list with ten names. On Thursdays there is porridge."""
from kit.closeups import *


def tape():
    """460 wide."""
    reels = ''.join(
        oval(x, 150, 62, fill='#3b3a58')
        + oval(x, 150, 44, fill='#fff6e4')
        + stroke(''.join(f'M{x} 150 l{a} {b} ' for a, b in ((36, 0), (-18, 31), (-18, -31))), '#3b3a58', 9)
        for x in (140, 320)
    )
    return (
        group(shadow('M0 0 H460 V290 H0 Z', 0.5), at=(16, 26))
        + form('M14 0 H446 Q460 0 460 14 V276 Q460 290 446 290 H14 Q0 290 0 276 V14 Q0 0 14 0 Z', '#4a4a78', 24, 7)
        + box(36, 28, 388, 56, 6, '#fffaf0')
        + words(230, 72, '4:02', 46, '#c8385a')
        + box(56, 100, 348, 100, 50, '#2c2a4c')
        + reels
        + shape('M90 290 L120 230 H340 L370 290 Z', '#5f5f92')
    )


def bowl():
    """From above, 300 wide each way."""
    steam = 'M-60 -120 q-34 -50 0 -96 t0 -92 M30 -130 q-34 -50 0 -96 t0 -92'
    return (
        group(shadow(disc(0, 0, 300), 0.5), at=(20, 34))
        + oval(0, 0, 300, fill='#3f88b0')
        + oval(-8, -10, 288, fill='#6fb4d8')
        + oval(0, 0, 236, fill='#2f6f98')
        + oval(6, 8, 226, fill='#f2dcae')
        + ''.join(
            oval(x, y, r, r * 0.7, c)
            for x, y, r, c in (
                (-90, -60, 40, '#f8e8c4'),
                (70, 90, 52, '#f8e8c4'),
                (-40, 110, 30, '#e8cc98'),
                (110, -70, 34, '#e8cc98'),
            )
        )
        + ''.join(
            group(form('M-46 0 C-40 -40 40 -40 46 0 Z', '#e0405a', 8, 3), at=p, turn=t)
            for p, t in (((-20, -30), 20), ((50, -10), -30), ((10, 40), 70))
        )
        + stroke('M180 -150 L420 -390', '#8a93a8', 34)
        + stroke('M180 -150 L420 -390', '#dfe6ee', 24)
        + stroke(steam, WHITE, 16, 'opacity=".5"')
    )


def pictures():
    table = planks(6, ('#d9a07c', '#e2ac86', '#d09674', '#dca580'))
    chart = group(
        group(shadow('M0 0 H560 V760 H0 Z', 0.5), at=(18, 28)),
        form('M0 0 H560 V760 H0 Z', '#b5654c', 20, 6),
        group(sheet(500, 680, '#fffaf0', 9, 4), at=(30, 54)),
        form('M190 -20 H370 V50 H190 Z', '#a8b0c4', 12, 4),
        at=(250, 420),
        turn=-8,
    )
    rows = ''.join(
        words(44, 108 + i * 62, i + 1, 40, '#c8385a', anchor='start')
        + stroke(scribble(110, 106 + i * 62, 160 + i * 37 % 90, 14, i + 3), '#4a3a68', 5)
        for i in range(10)
    )
    names = group(sheet(430, 740, '#fff6e2'), rows, at=(850, 430), turn=6)
    sun_ = 'M-100 900 L1000 -200 H1700 V500 L200 2200 H-100 Z'
    hour = DAWN._replace(shade='#a08fc0', sun='#ffe8cc')
    proof = table + chart + names + group(tape(), at=(560, 1130), turn=-3)
    yield closeup('OnTheTable', light_up(hour, proof, sun_, sun_, bright=(900, 500, 1300)))
    tray = group(
        group(shadow('M0 0 H1060 V860 H0 Z', 0.4), at=(18, 30)),
        form(
            'M40 0 H1020 Q1060 0 1060 40 V820 Q1060 860 1020 860 H40 Q0 860 0 820 V40 Q0 0 40 0 Z', '#8fc0b4', 30, 8
        ),
        box(46, 46, 968, 768, 20, '#a8d4c6'),
        at=(238, 480),
        turn=-3,
    )
    breakfast = table + tray + group(bowl(), at=(720, 930))
    yield closeup('Porridge', light_up(hour, breakfast, sun_, sun_, bright=(900, 500, 1300)))
