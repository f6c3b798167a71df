"""The best desk in the library stands by the window. Two people share it, and have never met."""
from kit.rooms import *

s = Space(eye=1.6, horizon=960, focus=1500)
LEFT, RIGHT, BACK, TOP = -2.1, 2.1, 5.6, 4.9
WOOD, WALL = '#a8604a', '#e8b48c'
SPINES = '#c8654c', '#2f8f82', '#e8a84a', '#5a6ab8', '#f4e0c0', '#a83a5c'
NOTES = (
    (-0.98, 2.2, '#ffe66a', -8),
    (-0.96, 2.62, '#8fe8d0', 6),
    (0.98, 2.34, '#ff9fb0', 7),
    (0.95, 1.94, '#ffe66a', -5),
)


def shelves(place, start, end, seed):
    """A wall of books, up to where one needs the ladder; `place` puts a path on that wall."""
    pick, spines = random.Random(seed), {color: '' for color in SPINES}
    for row in range(8):
        at, y = start, 0.24 + row * 0.52
        while at < end - 0.1:
            wide, high = pick.uniform(0.05, 0.11), pick.uniform(0.3, 0.43)
            if pick.random() < 0.95:
                spines[pick.choice(SPINES)] += place(rect(at, y, at + wide * 0.92, y + high))
            at += wide
    frame = ''.join(place(rect(start, 0.17 + i * 0.52, end, 0.24 + i * 0.52)) for i in range(9))
    frame += ''.join(place(rect(at, 0, at + 0.07, 4.4)) for at in (start, (start + end) / 2, end - 0.07))
    case = shape(place(rect(start, 0, end, 4.4)), dark(WOOD, 0.55))
    return case + ''.join(shape(d, color) for color, d in spines.items()) + shape(frame, WOOD)


def ladder():
    """It leans on the shelves beside the window."""
    rails, rungs = '', ''
    for x in (1.3, 1.68):
        (a, b), (c, d) = s.at(x, 0, BACK - 1), s.at(x + 0.04, 4, BACK - 0.35)
        rails += f'M{a:.0f} {b:.0f} L{c:.0f} {d:.0f} '
    for i in range(1, 11):
        y, z = i * 0.36, BACK - 1 + i * 0.06
        (a, b), (c, d) = s.at(1.3, y, z), s.at(1.7, y, z)
        rungs += f'M{a:.0f} {b:.0f} L{c:.0f} {d:.0f} '
    return stroke(rungs, '#c98050', 10) + stroke(rails, '#f0b070', 15)


def lamp():
    """Green glass on brass."""
    return (
        form('M-11 0 H11 L7 -4 H-7 Z', GOLD, 2, 0.6)
        + box(-1.4, -32, 2.8, 30, 0, '#d99a2b')
        + form('M-21 -30 C-20 -42 20 -42 21 -30 Z', '#2f9f7c', 4, 0.8)
        + box(-18, -30, 36, 2.4, 1, '#fff3c0')
    )


def desk():
    """With what each of them left for the other."""
    text = s.put(0.1, 0, 4.75, chair('#8a4a4a'))
    text += ''.join(s.block(x, 0, 3.95, 0.1, 0.74, 0.1, dark(WOOD, 0.25)) for x in (-0.98, 0.88))
    text += s.block(-1.05, 0.74, 3.9, 2.1, 0.08, 0.85, '#c87a54')
    text += s.put(-0.72, 0.82, 4.2, lamp()) + s.put(0.5, 0.82, 4.3, pile())
    text += s.put(-0.2, 0.82, 4.1, cup('#fff4e4', True))
    return text + shape(s.flat(0.825, 'M0.02 4.0 L0.2 3.98 L0.22 4.14 L0.04 4.16 Z'), '#ffe66a')


def pictures():
    base = walls(s, LEFT, RIGHT, BACK, TOP, WALL, 0, ceiling='#c98a70') + boards(s, LEFT, RIGHT, BACK, '#b9745a')
    rug = s.flat(0, rect(-0.8, 1, 0.8, 3.7))
    base += shape(rug, '#a83a5c') + shape(s.flat(0, rect(-0.66, 1, 0.66, 3.56)), '#c8506a')
    back, sides = lambda d: s.front(BACK - 0.05, d), ''
    for x, seed in ((LEFT, 1), (RIGHT, 2)):
        sides += shelves(lambda d: s.side(x, d), 1, BACK, seed)
    sides += shelves(back, LEFT, -1.22, 3) + shelves(back, 1.22, RIGHT, 4)
    for hour in (MORNING, NIGHT):
        view = sky(hour, 0, 1000) + clouds(hour, 640, 120, 4) + skyline(hour, 1120, 130, 330, '#e8a088', 7)
        framed, glass = window(s, BACK, -0.86, 1.05, 1.72, 2.1, view, 2, 3, 0.75)
        sun_, beam = s.sunlight(BACK, panes(-0.86, 1.05, 1.72, 2.1, 2, 3, 0.05, 0.75), (0.25, -0.95))
        notes = ''.join(
            s.put(
                x,
                y,
                BACK - 0.02,
                box(-7, -7, 14, 14, 0, color),
                stroke('M-4 -2 H4 M-4 2 H2', dark(color, 0.4), 1),
                turn=turn,
            )
            for x, y, color, turn in NOTES
        )
        lights = [Lamp(*s.at(-0.72, 1.15, 4.2), 620), Lamp(*s.at(0, 4.2, 3.4), 760, flat=0.7)]
        globes = s.put(0, TOP, 3.4, globe(70, 17))
        is_day = hour is MORNING
        yield place(
            'Library',
            hour,
            base + framed + notes + sides + ladder() + globes + desk(),
            sun_ if is_day else '',
            beam if is_day else '',
            glass,
            lights,
            (*s.at(0, 2.2, BACK), 1000),
        )
