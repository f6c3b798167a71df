"""Half a sack of flour, a spiral of black velvet, and on top, where nobody can reach it, the crown."""
from kit.hair import *
from people.hair.lilac import roll

ICON = (-280, -490, 520)  # where its icon begins, and how wide it is
ABOVE = 495  # how far it reaches above the eyes
POWDER, VELVET, GOLDEN = '#efe7ef', '#3a2b4c', '#ffc23f'


def crown():
    """As small as it is heavy."""
    d = 'M-52 0 L-66 -62 L-32 -36 L0 -82 L32 -36 L66 -62 L52 0 C30 14 -30 14 -52 0 Z'
    balls = ''.join(oval(x, y, 9, fill='#fff3c8', line=INK, width=4.5) for x, y in ((-67, -66), (0, -88), (67, -66)))
    gems = oval(0, -14, 9, 10, BERRY, INK, 4)
    gems += ''.join(oval(x, -12, 6, fill=TEAL, line=INK, width=3.5) for x in (-30, 30))
    return outlined(d, lit(d, GOLDEN, 12, 4), width=6) + gems + balls


def front(c):
    points = (
        (98, -76),
        (110, -130),
        (126, -202),
        (140, -281),
        (112, -347),
        (36, -377),
        (-60, -375),
        (-142, -341),
        (-178, -274),
        (-166, -195),
        (-152, -120),
        (-146, -30),
        (-122, 24),
        (-100, 10),
        (-84, -24),
        (-66, 8),
        (-60, -40),
        (-34, -90),
        (16, -120),
        (62, -118),
    )
    d = curve(*points, closed=True)
    combed = strands(
        POWDER,
        [(80, -112), (100, -202), (104, -281), (64, -357)],
        [(44, -122), (48, -202), (40, -281), (0, -364)],
        [(4, -120), (-10, -202), (-26, -281), (-60, -360)],
        [(-34, -94), (-72, -186), (-96, -266), (-116, -337)],
        [(-62, -44), (-116, -130), (-134, -202), (-148, -266)],
        width=11,
    )
    glow = shine(
        POWDER,
        [(78, -178), (86, -242), (74, -305)],
        [(22, -171), (14, -249), (-8, -321)],
        [(-40, -178), (-60, -242), (-80, -305)],
        width=20,
    )
    ribbon = ''
    for band in (
        [(-190, -178), (-100, -146), (20, -158), (150, -210)],
        [(-200, -283), (-110, -246), (20, -256), (170, -313)],
    ):
        ribbon += stroke(curve(*band), INK, 33) + stroke(curve(*band), VELVET, 22)
        ribbon += jewels(band, PEARL, 6.5, 34)
    return (
        shade(CAP)
        + group(crown(), at=(30, -387), turn=5)
        + outlined(d, lit(d, POWDER, 44, 5, combed, glow, ribbon))
        + roll(-150, -134, 28, 80, 12, POWDER)
        + roll(-148, -72, 27, 70, 18, POWDER)
        + roll(-136, -10, 25, 50, 26, POWDER)
    )
