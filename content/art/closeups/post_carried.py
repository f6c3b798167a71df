"""Four steps to the east: somebody with a plume carries the border through the night."""
from kit.closeups import *
from people.acting import Pose, actor, put, silhouette
from scenes.border import ferns, post


def pictures():
    hour = NIGHT._replace(shade='#38407c')
    far = sky(hour, 0, 1300) + sun(hour, 800, 470, 150) + glow(800, 470, 760, None, '#a8b8ff', 0.6)
    far += clouds(hour, 560, 130, 6)
    far += shape('M0 1120 L260 940 L520 1060 L820 900 L1120 1050 L1536 920 V1400 H0 Z', '#3c4684')
    land = shape('M0 1260 C400 1180 1100 1180 1536 1270 V2100 H0 Z', '#86b08c')
    land += shape('M0 1500 C500 1420 1100 1440 1536 1520 V2100 H0 Z', '#6f9f82')
    # Where it stood, and where it shall stand
    land += shape(disc(300, 1560, 62, 20), '#5a3a48') + shape(disc(300, 1552, 44, 11), '#2c1a30')
    land += ''.join(
        oval(x, y, r, r * 0.6, '#8a6258') for x, y, r in ((216, 1580, 20), (250, 1600, 14), (372, 1586, 22))
    )
    land += post(1400, 1440, 1.3, 3)
    lantern = (
        shadow('M-50 0 H60 L110 26 H-20 Z', 0.4)
        + form('M-44 0 V-120 H44 V0 Z', '#ffd98c', 14, 4)
        + stroke('M-44 0 V-120 M44 0 V-120 M0 -120 V0', '#3b2f4a', 9)
        + form('M-56 0 H56 V16 H-56 Z M-56 -136 H56 V-118 H-56 Z', '#3b2f4a', 6, 2)
        + stroke('M-36 -136 C-36 -196 36 -196 36 -136', '#3b2f4a', 9)
    )
    carries = Pose(
        near=((300, 660), (452, 520)),
        near_hand=('fist', 170),
        far=((690, 650), (700, 500)),
        far_hand=('fist', 180),
        tilt=12,
        sway=(20, 10, -60),
        knees=((430, 1400), (640, 1370)),
    )
    thief = silhouette('#1c1c4c', actor('Lind', carries, 'guard', '#2f6f7f', style='plume'))
    at = (790, 800)
    carried = group(post(0, 0, 2.2), at=(at[0] - 420, at[1] + 240), turn=72)
    text = far + land + group(lantern, at=(520, 1660), scale=1.2) + put(thief, *at, 0.92) + carried
    text += ferns(2060, '#2f6f6a', 6, 3, (0, 240, 1290, 1536))
    warm = blend('screen', glow(520, 1590, 760, 420, '#ff9a4a', 0.8), glow(520, 1590, 190, None, '#fff0b8', 0.9))
    yield closeup('PostCarried', light_up(hour, text, lamps=[Lamp(520, 1560, 900)], bright=(1200, 300, 900)) + warm)
