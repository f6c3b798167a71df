"""A foot of hair, powdered and piled up with pins, pearls and hope. The black strands are on their way out."""
from kit.hair import *

ICON = (-264, -456, 484)  # where its icon begins, and how wide it is
ABOVE = 455  # how far it reaches above the eyes
POWDER = '#c9b2ee'


def roll(x, y, r, long, turn, c):
    """A curl rolled up like a napkin; one looks into its end."""
    side = curve(
        (-r, 0), (-r * 0.4, -r), (long, -r * 0.86), (long + r * 0.5, 0), (long, r * 0.86), (-r * 0.4, r), closed=True
    )
    end = oval(0, 0, r * 0.74, r * 0.98, mix(c, dark(c), 0.35), INK, 5)
    coil = (0.3, -0.5), (-0.36, -0.3), (-0.2, 0.5), (0.3, 0.2), (0.06, -0.1)
    coil = ink([(r * u, r * v) for u, v in coil], 6, dark(c, 0.55), 0.3, 0.2)
    lines = strands(c, [(r, -r * 0.3), (long * 0.7, -r * 0.36), (long, -r * 0.2)], width=6)
    return group(outlined(side, lit(side, c, 12, 4, lines), width=6), end, coil, at=(x, y), turn=turn)


def wisp(c, x, y, turn, long, wave=9, turns=1.5, width=12):
    """Hair that has had enough: it leaves at a place, in a direction, in waves that grow."""
    run = [(long * t / 12, wave * (0.3 + t / 12) * math.sin(t / 12 * math.tau * turns)) for t in range(13)]
    return group(ink(run, width, c, 0.7, 0, 0.3), at=(x, y), turn=turn)


def spring(c, x, y, turn, long=64, wide=15, turns=2.5):
    """The same, wound up."""
    run = []
    for i in range(41):
        t = i / 40
        angle = t * math.tau * turns
        run.append((long * t + wide * 0.7 * math.sin(angle), wide * (1 - 0.4 * t) * (1 - math.cos(angle)) * 0.8))
    return group(ink(run, 9, c, 1, 0.3, 0.5), at=(x, y), turn=turn)


def behind(c, powder=POWDER):
    nape = (-60, 20), (-120, 0), (-150, 40), (-146, 92), (-104, 118), (-62, 96)
    return (
        wisp(c, -128, 90, 104, 116, 12, 1.4, 15)
        + wisp(c, -98, 100, 80, 92, 11, 1.2, 14)
        + wisp(c, -152, -276, 222, 112, 20, 1.3, 15)
        + wisp(c, -112, -340, 246, 84, 16, 1.1, 13)
        + wisp(c, 122, -328, -52, 106, 19, 1.3, 15)
        + spring(c, -10, -378, -62, 58, 18, 2)
        + mass(dark(powder, 0.2), *nape, deep=16)
    )


def front(c, powder=POWDER):
    tower = (
        (104, -76),
        (116, -122),
        (137, -200),
        (148, -288),
        (114, -358),
        (32, -386),
        (-64, -378),
        (-138, -326),
        (-168, -240),
        (-160, -150),
        (-152, -76),
        (-134, -14),
        (-108, 16),
        (-100, -16),
        (-82, -28),
        (-68, 12),
        (-60, -38),
        (-34, -86),
        (16, -114),
        (66, -118),
    )
    d = curve(*tower, closed=True)
    hairline = (-72, 20), (-61, -38), (-34, -86), (16, -114), (66, -118), (110, -70)
    grown = stroke(curve(*hairline), dark(powder, 0.5), 16)
    grown += ''.join(
        ink(line, width, c, 0.3, 0, 0.4)
        for width, *line in (
            (13, (-62, -36), (-84, -90), (-122, -130), (-160, -206), (-190, -300)),
            (10, (-40, -78), (-70, -130), (-86, -150), (-96, -180)),
            (16, (-8, -106), (-18, -170), (-44, -230), (-50, -300), (-86, -364)),
            (9, (20, -114), (20, -140), (10, -160), (10, -186)),
            (14, (62, -112), (80, -170), (78, -230), (98, -290), (110, -372)),
            (9, (86, -92), (104, -130), (108, -166)),
        )
    )
    combed = strands(
        powder,
        [(86, -104), (106, -200), (100, -300), (50, -376)],
        [(48, -116), (56, -210), (42, -310), (0, -386)],
        [(6, -116), (-8, -210), (-28, -300), (-60, -376)],
        [(-36, -90), (-78, -190), (-104, -270), (-118, -344)],
        [(-62, -40), (-116, -120), (-144, -200), (-152, -280)],
        width=10,
    )
    glow = shine(
        powder,
        [(82, -196), (84, -266), (66, -330)],
        [(24, -206), (14, -290), (-8, -350)],
        [(-44, -206), (-62, -276), (-82, -330)],
        width=20,
    )
    string = (-172, -236), (-110, -194), (-20, -186), (70, -210), (150, -262)
    return (
        shade(CAP)
        + outlined(d, lit(d, powder, 42, 5, combed, glow, grown))
        + seamless(d, jewels(string, PEARL, 8, 17))
        + roll(-148, -122, 27, 74, 12, powder)
        + roll(-146, -62, 25, 62, 18, powder)
        + roll(-132, -4, 23, 40, 26, powder)
        + wisp(c, -76, -22, 92, 150, 9, 2, 11)
    )
