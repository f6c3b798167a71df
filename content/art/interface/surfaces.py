"""What panels, buttons, fields and bars are made of: pictures that stretch between their borders."""
from kit.pen import *

COLORS = {'Berry': BERRY, 'Teal': TEAL, 'Gold': GOLD, 'Lilac': LILAC, 'Cream': '#fffaf4', 'Grey': '#b9a7b0'}


def slice_of(name, width, height, body, *border):
    return Picture(f'UI/{name}', width, height, body, border=border)


def button(color):
    """It stands 12 above the ground, and its face catches the light."""
    face = down(light(color, 0.16), color)
    return (
        box(4, 14, 152, 122, 46, dark(color, 0.42), INK, 7)
        + face.defs
        + box(4, 4, 152, 118, 46, face.fill, INK, 7)
        + box(34, 14, 92, 10, 5, WHITE, more='opacity=".42"')
    )


def pressed(color):
    return box(4, 14, 152, 122, 46, dark(color, 0.12), INK, 7) + box(34, 24, 92, 8, 4, WHITE, more='opacity=".2"')


def round_button(color):
    face = down(light(color, 0.16), color)
    return (
        box(4, 12, 104, 104, 40, dark(color, 0.38), INK, 6) + face.defs + box(4, 4, 104, 102, 40, face.fill, INK, 6)
    )


def pictures():
    for name, color in COLORS.items():
        yield slice_of(f'Button{name}', 160, 140, button(color), 60, 58, 60, 66)
        yield slice_of(f'Button{name}Pressed', 160, 140, pressed(color), 60, 58, 60, 66)
        yield slice_of(f'Round{name}', 112, 120, round_button(color), 48, 50, 48, 56)

    panel = down('#fffaf3', CREAM)
    yield slice_of(
        'Panel',
        200,
        212,
        box(5, 18, 190, 188, 62, '#d9a58f', INK, 8) + panel.defs + box(5, 5, 190, 188, 62, panel.fill, INK, 8),
        80,
        80,
        80,
        92,
    )
    yield slice_of('PanelPlain', 120, 120, box(0, 0, 120, 120, 40, WHITE), 48, 48, 48, 48)
    yield slice_of('Frame', 120, 120, box(4, 4, 112, 112, 38, 'none', INK, 8), 50, 50, 50, 50)
    yield slice_of('CardMask', 120, 120, box(2, 2, 116, 116, 38, WHITE), 50, 50, 50, 50)
    yield slice_of('Speech', 160, 160, box(4, 4, 152, 152, 52, CREAM, INK, 7), 64, 64, 64, 64)
    yield slice_of('Thought', 160, 160, box(4, 4, 152, 152, 72, '#f1eafc', INK, 7), 76, 76, 76, 76)
    yield slice_of(
        'NameTag',
        120,
        92,
        box(4, 4, 112, 84, 40, BERRY, INK, 7) + box(34, 13, 52, 7, 3.5, WHITE, more='opacity=".35"'),
        50,
        44,
        50,
        44,
    )
    yield slice_of('Pill', 100, 76, box(4, 4, 92, 68, 34, WHITE, INK, 6), 42, 37, 42, 37)
    yield slice_of('PillDark', 100, 76, box(0, 0, 100, 76, 38, INK, more='opacity=".72"'), 44, 37, 44, 37)
    yield slice_of('Tag', 80, 56, box(3, 3, 74, 50, 25, GOLD, INK, 5), 34, 27, 34, 27)
    yield slice_of(
        'Field', 140, 116, box(4, 4, 132, 108, 40, '#f3dccd', INK, 6) + box(8, 14, 124, 94, 34, WHITE), 56, 54, 56, 54
    )
    yield slice_of('Track', 60, 28, box(2, 2, 56, 24, 12, '#e9cdbf', INK, 4), 26, 13, 26, 13)
    yield slice_of('TrackDark', 40, 16, box(0, 0, 40, 16, 8, INK, more='opacity=".5"'), 18, 7, 18, 7)
    for name in ('Gold', 'Teal', 'Berry'):
        yield slice_of(
            f'Fill{name}',
            60,
            28,
            box(2, 2, 56, 24, 12, COLORS[name], INK, 4) + box(14, 7, 32, 5, 2.5, WHITE, more='opacity=".5"'),
            26,
            13,
            26,
            13,
        )
    yield slice_of('FillThin', 40, 16, box(0, 0, 40, 16, 8, GOLD), 18, 7, 18, 7)
    yield Picture(
        'UI/Knob',
        76,
        80,
        oval(38, 43, 33, fill='#d9a58f', line=INK, width=6)
        + oval(38, 37, 33, fill=WHITE, line=INK, width=6)
        + oval(38, 37, 12, fill=BERRY),
    )
    yield Picture(
        'UI/ToggleOn',
        160,
        92,
        box(4, 6, 152, 80, 40, TEAL, INK, 7)
        + oval(114, 46, 31, fill=WHITE, line=INK, width=6)
        + stroke('M101 46 L111 56 L128 37', TEAL, 8),
    )
    yield Picture(
        'UI/ToggleOff',
        160,
        92,
        box(4, 6, 152, 80, 40, '#cbb9bd', INK, 7) + oval(46, 46, 31, fill=WHITE, line=INK, width=6),
    )
    yield Picture(
        'UI/CheckOn', 84, 84, box(5, 5, 74, 74, 24, TEAL, INK, 7) + stroke('M24 43 L37 56 L61 29', WHITE, 11)
    )
    yield Picture('UI/CheckOff', 84, 84, box(5, 5, 74, 74, 24, WHITE, INK, 7))
    yield slice_of(
        'TabOn', 140, 100, shape('M4 100 V46 Q4 4 46 4 H94 Q136 4 136 46 V100', CREAM, INK, 7), 56, 56, 56, 20
    )
    yield slice_of(
        'TabOff', 140, 100, shape('M4 100 V56 Q4 16 46 16 H94 Q136 16 136 56 V100', '#e7b5a6', INK, 7), 56, 62, 56, 20
    )
    yield slice_of('Toast', 120, 96, box(3, 3, 114, 90, 44, INK, light(INK, 0.3), 4), 52, 46, 52, 46)
    yield slice_of('Shadow', 160, 160, blur(14, box(36, 36, 88, 88, 36, INK, more='opacity=".5"')), 76, 76, 76, 76)
    fade = down(f'{INK}/0', f'{INK}/.85')
    yield Picture('UI/FadeDown', 16, 256, fade.defs + box(0, 0, 16, 256, 0, fade.fill))
    yield Picture('UI/Glow', 256, 256, glow(128, 128, 128, color=WHITE, strength=1))
    yield Picture('UI/Dot', 28, 28, oval(14, 14, 13))
    yield Picture(
        'UI/Sparkle', 96, 96, glow(48, 48, 34, color=WHITE, strength=0.5) + shape(star(48, 48, 44, 0.16, 4), WHITE)
    )
    yield Picture('UI/White', 8, 8, box(0, 0, 8, 8))
    dots = ''.join(
        group(oval(0, -44, 11 - i * 0.9, fill=mix(BERRY, PEACH, i / 8)), at=(64, 64), turn=-45 * i) for i in range(8)
    )
    yield Picture('UI/Spinner', 128, 128, dots)
