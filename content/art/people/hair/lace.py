"""What the guests see of the bride: excellent posture, under lace."""
from kit.cloth import lace
from kit.hair import *

ICON = (-270, -440, 500)  # where its icon begins, and how wide it is
ABOVE = 430  # how far it reaches above the eyes
LACE, THREAD, KNOB = '#fdf8fb', '#b9a3cf', '#d9a070'


def front(c):
    left = [(-172, 336), (-170, 262), (-160, 196), (-150, 130), (-156, 50), (-180, -40), (-192, -160), (-186, -280)]
    top = [(-186, -280), (-150, -360), (-70, -406), (20, -408), (100, -374), (142, -290)]
    right = [(142, -290), (142, -190), (126, -80), (118, 20), (98, 110), (84, 160), (96, 208), (146, 262), (184, 342)]
    low = [(184 - i * 356 / 10, 346 + 20 * (1 - (i / 5 - 1) ** 2) + (14 if i % 2 else -8)) for i in range(11)]
    d = joined(left, top, right, low)
    folds = ''.join(
        ink(line, 11, THREAD, 0.1, 0.5, 0.7, 'opacity=".6"')
        for line in (
            [(-130, -340), (-160, -180), (-142, 0), (-126, 140), (-166, 350)],
            [(-80, -390), (-116, -200), (-106, 30), (-90, 150), (-104, 364)],
            [(90, -370), (116, -200), (98, 0), (76, 140), (104, 360)],
            [(4, 150), (-6, 250), (-2, 364)],
        )
    )
    # Who looks closely sees that the lace hangs from something very round.
    under = (-74, 40), (-40, 70), (14, 84), (66, 70), (98, 40), (92, 118), (62, 180), (8, 200), (-40, 180), (-74, 118)
    inside = shape(curve(*under, closed=True), mix(LACE, THREAD, 0.34)) + oval(12, 8, 88, 104, mix(LACE, KNOB, 0.17))
    faint = mix(LACE, THREAD, 0.4)
    net = ''.join(
        oval(-240 + i * 23 + j % 2 * 11, -400 + j * 24, 2.6, fill=faint) for i in range(19) for j in range(32)
    )
    sprigs = ''
    turns = [k * math.tau / 5 for k in range(5)]
    for x, y, *_ in paced([(x, y - 52) for x, y in low], 46):
        petals = ''.join(oval(x + 11 * math.cos(a), y + 11 * math.sin(a), 8, 7, WHITE, THREAD, 3) for a in turns)
        sprigs += petals + oval(x, y, 4, fill=THREAD)
    return lace(low[::-1], LACE, 13) + outlined(d, lit(d, LACE, 30, 5, inside, net, folds, sprigs), width=6)
