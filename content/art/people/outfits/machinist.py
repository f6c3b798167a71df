"""A sooty shirt, rolled up, and the belt with the shears."""
from kit.cloth import *
from kit.shears import armed

ICON = 1380  # how far down its icon shows it
BREECHES, KERCHIEF = '#7d6350', '#d9573a'


def soot(x, y, turn=0, size=1.0):
    """Where four fingers were wiped."""
    lines = (
        [(-29, 4), (-32, 30), (-24, 58)],
        [(-10, -8), (-11, 34), (0, 80)],
        [(9, -9), (10, 30), (22, 74)],
        [(28, 2), (31, 26), (42, 52)],
    )
    fingers = (ink(line, 17, '#43323f', 0.9, 0, 0.25) for line in lines)
    return group(*fingers, at=(x, y), turn=turn, scale=size, more='opacity=".38"')


def shirt(f, color):
    """With a kerchief of the same red as the balloon."""
    pull = ((-0.95, 770), (-0.5, 800), (-0.1, 796)), ((0.95, 750), (0.6, 776)), ((0.5, 880), (0.46, 820))
    wiped = soot(*f.at(-0.5, 790), 24), soot(*f.at(0.66, 640), -40, 0.8)
    dots = tiled(30, 30, oval(8, 8, 4, fill=LINEN), oval(23, 23, 4, fill=LINEN))

    def rolled(arm):
        return band(f, arm, 0.4, 0.5, 17, light(color, 0.3))

    return worn(
        f,
        color,
        [bodice(f, 915, 30, 0.06, ease=8)],
        fold(f, color, *pull, share=0.3),
        *wiped,
        arms=(0.47, 10, 20, 24, 15),
        cuff=rolled,
        pattern=soot(f.near[0][0] - 12, 640, 30, 0.8),
    ) + kerchief(f, KERCHIEF, dots, tails=(84, 76))


def draw(f, color):
    return lining(f, color) + trousers(f, BREECHES) + shirt(f, color) + armed(f)
