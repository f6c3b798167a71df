"""Powdered, with two curls over each ear, and a tail that a black bow keeps in order."""
from kit.hair import *
from people.hair.lilac import roll

ICON = (-230, -280, 400)  # where its icon begins, and how wide it is
POWDER, SILK = '#eee8f4', '#33283f'


def behind(c):
    tail = (-112, 40), (-150, 60), (-172, 130), (-178, 220), (-160, 300), (-136, 230), (-120, 140), (-96, 90)
    return mass(dark(POWDER, 0.12), *tail, deep=16) + strands(POWDER, [(-146, 90), (-154, 180), (-158, 280)], width=7)


def front(c):
    points = (
        (98, -78),
        (112, -124),
        (96, -186),
        (34, -220),
        (-50, -218),
        (-122, -178),
        (-156, -104),
        (-160, -30),
        (-150, 40),
        (-128, 78),
        (-104, 62),
        (-96, 20),
        (-72, 10),
        (-62, -34),
        (-40, -84),
        (10, -116),
        (62, -114),
    )
    return (
        shade(CAP)
        + mass(POWDER, *points)
        + strands(
            POWDER,
            [(82, -102), (82, -160), (30, -198)],
            [(44, -116), (30, -168), (-40, -198)],
            [(0, -112), (-36, -154), (-96, -168)],
            [(-36, -84), (-76, -112), (-130, -112)],
        )
        + shine(POWDER, [(62, -138), (56, -172), (20, -194)], [(14, -134), (-10, -168), (-50, -184)], width=16)
        + bow(-154, 84, SILK, 1.5, 70)
        + roll(-140, -40, 25, 62, 8, POWDER)
        + roll(-134, 14, 23, 52, 14, POWDER)
    )
