"""Who goes up and down between the floors."""
import scenes.staircase
from closeups.two import drawn
from kit.body import Pose
from kit.closeups import *
from people.acting import actor, in_light, put

AREA = 0, 0, WIDTH, HEIGHT


def pictures():
    # A red gown comes down, very slowly. Whose head is above it only the player knows.
    hall = group(drawn(scenes.staircase, 'Staircase-Evening'), at=(-1536, -1300), scale=2)
    down = Pose(
        near=((318, 748), (352, 914)), far=((664, 742), (740, 850)), far_hand=('flat', -70), sway=(14, 4, -30)
    )
    gown = put(actor('Maya', down, 'gown', '#c8385a'), 900, -190, 1.02)
    frame = f'<clipPath id="frame">{box(20, 20, WIDTH - 40, HEIGHT - 40)}</clipPath>'
    lamp = 1100, 400, 900, '#ffe8d0'
    gown = in_light(gown, shade='#b890b0', rim='#ffe0a8', toward=(0.6, -1), wide=9, lamps=[lamp], area=AREA)
    board = group(
        shadow('M14 18 H254 V338 H14 Z', 0.6),
        form('M0 0 H240 V320 H0 Z', '#9a5048', 14, 4),
        box(18, 34, 204, 268, 3, '#e0c8d0'),
        box(70, -12, 100, 42, 8, '#c9ccd8'),
        stroke(''.join(scribble(38, 84 + i * 40, 150, 11, i + 2) for i in range(5)), '#5a3a58', 4),
        turn=-16,
    )
    lies = group(board, at=(640, 1404), scale=(0.9, 0.3))
    yield closeup('GownOnStairs', hall + lies + frame + gown)
