"""The groom has begun without her. Nobody can find the knife."""
from closeups.dove import white
from kit.closeups import *

SATIN, SKIN, STONE = '#fffafc', '#f9cfb8', '#f0d8c4'


def tier(y, half, high, swags=5, color='#fffafa'):
    """Its foot at y."""
    deep = half * 0.16
    d = f'M{-half} {y - high} A{half} {deep:.0f} 0 0 1 {half} {y - high} V{y} A{half} {deep:.0f} 0 0 1 {-half} {y} Z'
    text = white(d, 36, 4, color) + oval(0, y - high, half, deep, '#ffffff')
    wide = 2 * half / swags
    d = ''
    for i in range(swags):
        a, b = -half + i * wide, -half + (i + 1) * wide
        sink = lambda x: deep * math.sqrt(max(0, 1 - (x / half) ** 2))
        ya, yb, ym = (y - high + sink(x) + 14 for x in (a, b, (a + b) / 2))
        d += f'M{a:.0f} {ya:.0f} Q{(a + b) / 2:.0f} {ym + high * .62:.0f} {b:.0f} {yb:.0f} '
    beads = ''.join(
        oval(half * math.cos(t), y + deep * math.sin(t), 11, 10, '#ffd0dc')
        for t in (math.pi * (i + 0.5) / 15 for i in range(15))
    )
    return (
        text
        + clipped(
            f'M{-half} {y - high - 60} H{half} V{y + 60} H{-half} Z',
            stroke(d, '#f07c8e', 15),
            group(stroke(d, '#ffb8c4', 6), at=(-2, -4)),
        )
        + beads
    )


def cake():
    """His height, its foot at 0. On top stands a groom, and somebody has left two footprints beside him."""
    plate = shadow('M-250 10 C-250 -50 290 -50 310 20 C290 80 -240 80 -250 10 Z', 0.5) + form(
        'M-236 -10 H236 C230 60 -230 60 -236 -10 Z', GOLD, 20, 6
    )
    text = ''
    for y, half, high, count in ((-6, 214, 150, 6), (-156, 162, 130, 5), (-286, 112, 112, 4), (-398, 66, 84, 3)):
        text += tier(y, half, high, count)
    roses_ = ''.join(
        group(oval(0, 0, 22, 20, '#c8385a'), oval(-3, -4, 14, 12, '#f07c8e'), oval(-5, -6, 6, 5, '#ffc0cc'), at=at)
        for at in ((150, -150), (110, -146), (60, -282), (48, -394))
    )
    little = (
        form('M-13 0 V-36 C-13 -52 13 -52 13 -36 V0 Z', '#ffffff', 6, 2)
        + oval(0, -60, 12, fill=SKIN)
        + shape('M-14 -60 C-16 -82 16 -82 14 -60 C6 -70 -6 -70 -14 -60 Z', '#e8e0f0')
        + oval(0, -61, 11, 4, '#32294a')
    )
    prints = oval(30, -484, 7, 4, '#d8a8b8') + oval(44, -480, 7, 4, '#d8a8b8')
    # Where the spoon has been, one sees the layers
    spoons = [
        (-222, -92, 76),
        (-190, -50, 56),
        (-180, -124, 50),
        (-180, -190, 56),
        (-150, -232, 52),
        (-124, -196, 40),
    ]
    spoons += [(-240, -140, 50), (-196, -266, 40), (-236, -36, 50)]
    eaten, name_ = [disc(*spoon) for spoon in spoons], new_name()
    inside = ''
    for y, half, high in ((-6, 214, 150), (-156, 162, 130), (-286, 112, 112)):
        d = f'M{-half + 26} {y - high} H0 V{y + 12} H{-half + 26} Z'
        inside += (
            shape(d, '#d8954c')
            + group(shape(d, '#f6cc88'), at=(12, 0))
            + stroke(f'M{-half + 32} {y - high * .66:.0f} H0 M{-half + 32} {y - high * .3:.0f} H0', '#e8506c', 13)
        )
    hole = (
        f'<mask id="{name_}" maskUnits="userSpaceOnUse" x="-400" y="-700" width="900" '
        f'height="900">{box(-400, -700, 900, 900)}{"".join(shape(d, "#000000") for d in eaten)}</mask>'
    )
    crumbs = ''.join(
        oval(x, y, r, fill='#f6cc88')
        for x, y, r in ((-190, 18, 10), (-160, 28, 7), (-214, 6, 7), (-130, 20, 9), (-100, 34, 6))
    )
    figures = roses_ + group(little, at=(-18, -480)) + prints
    return plate + inside + f'{hole}<g mask="url(#{name_})">{text}</g>' + crumbs + figures


def groom():
    """He sits at 0, 440 high; a spoon in the air."""
    legs = ''.join(
        stroke(f'M{x} -20 C{x + k * 40} 10 {x + k * 56} 30 {x + k * 50} 60', c, w)
        + stroke(f'M{x + k * 50} 60 L{x + k * 42} 176', c2, w * 0.72)
        for x, k in ((-44, -1), (44, 1))
        for c, c2, w in (('#b9aad4', '#a99ac8', 82), (SATIN, '#f4ecfa', 72))
    )
    shoes = ''.join(
        form(f'M{x - 34} 214 C{x - 36} 176 {x + 32} 170 {x + 34} 200 L{x + 36} 222 H{x - 34} Z', '#3a2a48', 8, 3)
        + box(x - 12, 180, 24, 17, 4, 'none', GOLD, 6)
        for x in (-94, 94)
    )
    coat = 'M-104 10 C-120 -90 -104 -180 -56 -196 H56 C104 -180 120 -90 104 10 C60 36 -60 36 -104 10 Z'
    open_ = 'M-48 -196 L-32 24 H34 L50 -196 Z'
    sash = shape('M56 -190 L-44 -14 V30 H-14 L64 -116 Z', '#4f97cf')
    trunk = white(coat, 30, 5, SATIN) + clipped(open_, shape(open_, '#e4e9fb'), sash)
    trunk += ''.join(oval(2, y, 7, fill=GOLD) for y in (-86, -54, -22, 8)) + stroke(
        'M-50 -190 L-34 24 M52 -190 L36 24', '#e9a93a', 11
    )
    napkin = white('M-60 -200 H60 L46 -140 L20 -146 L0 -112 L-20 -146 L-46 -140 Z', 12, 4)
    rest = stroke('M-90 -150 C-150 -110 -160 -60 -120 -16', '#b9aad4', 62) + stroke(
        'M-92 -152 C-152 -112 -162 -62 -122 -20', SATIN, 52
    )
    rest += oval(-112, -8, 27, 24, SKIN) + white('M-152 -44 L-106 -58 L-88 -28 L-136 -8 Z', 6, 2)
    raised = stroke('M88 -152 C150 -150 176 -200 172 -262', '#b9aad4', 62) + stroke(
        'M86 -154 C148 -152 174 -202 170 -264', SATIN, 52
    )
    raised += white('M140 -262 H204 L212 -300 H134 Z', 8, 2)
    spoon = stroke('M146 -300 L214 -450', '#8f8aa8', 15) + stroke('M145 -302 L212 -450', '#eef0f8', 8)
    spoon += oval(226, -478, 28, 40, '#c8cce0', turn=24) + form(
        'M192 -486 C184 -540 250 -556 268 -512 C276 -486 250 -466 226 -468 C206 -466 194 -470 192 -486 Z',
        '#ffffff',
        12,
        4,
    )
    spoon += shape('M200 -492 C220 -480 246 -482 262 -496 L258 -482 C240 -468 214 -468 202 -478 Z', '#f6c884') + oval(
        232, -528, 12, 11, '#e8506c'
    )
    fist = oval(172, -318, 31, 30, SKIN) + stroke(
        'M152 -330 q16 -10 34 -2 M150 -314 q16 -10 36 -2', dark(SKIN, 0.2), 5
    )
    tail = shape('M-66 -262 C-120 -300 -140 -250 -112 -236 C-136 -214 -104 -180 -66 -240 Z', '#32294a')
    wig = 'M-74 -250 C-96 -390 96 -390 74 -250 C60 -220 -60 -220 -74 -250 Z'
    curls = ''.join(
        white(
            curve(
                *((k * 72 + 24 * math.cos(a), y + 17 * math.sin(a)) for a in (i * math.tau / 8 for i in range(8))),
                closed=True,
            ),
            7,
            2,
            '#f4eefa',
        )
        for k in (-1, 1)
        for y in (-282, -250)
    )
    face = form(
        'M-54 -300 C-54 -346 54 -346 54 -300 C56 -236 36 -206 0 -206 C-36 -206 -56 -236 -54 -300 Z', SKIN, 10, 3
    )
    mask = (
        'M-60 -306 C-40 -326 -14 -316 0 -304 C14 -316 40 -326 60 -306 C58 -270 34 -262 12 -278 C4 -284 -4 -284 -12 '
        '-278 C-34 -262 -58 -270 -60 -306 Z'
    )
    eyes = ''.join(oval(k * 28, -294, 13, 10, WHITE) + oval(k * 28 + 5, -295, 6, 7, '#2f4f7a') for k in (-1, 1))
    mouth = shape('M-24 -246 Q0 -236 24 -246 Q20 -216 0 -216 Q-20 -216 -24 -246 Z', '#8a2f48') + shape(
        'M-18 -244 Q0 -236 18 -244 L16 -237 Q0 -231 -16 -237 Z', WHITE
    )
    cream = (
        oval(32, -236, 10, 8, WHITE)
        + oval(-6, -206, 12, 8, WHITE)
        + oval(-34, -252, 9, 6, '#ff9aa8', more='opacity=".7"')
        + oval(0, -268, 8, 7, WHITE)
    )
    head = tail + white(wig, 18, 4, '#f4eefa') + face + curls + shape(mask, '#32294a') + eyes + mouth + cream
    return (
        legs
        + shoes
        + trunk
        + rest
        + head
        + napkin
        + raised
        + group(group(spoon, at=(-172, 318)), at=(172, -318), turn=-24)
        + fist
    )


def portal():
    """The cathedral's door, and steps with a carpet."""
    text = box(0, 0, WIDTH, HEIGHT, 0, STONE)
    for y in range(-40, 1100, 92):
        text += stroke(f'M0 {y} H1536', dark(STONE, 0.16), 5) + stroke(
            ''.join(f'M{x + (y // 92) % 2 * 80} {y} v92 ' for x in range(-40, 1600, 160)), dark(STONE, 0.12), 5
        )
    for k, c in ((0, '#d8b8ac'), (44, '#f6e4d4'), (84, '#c89a98'), (116, '#5a3558')):
        text += shape(
            f'M{400 + k} 1120 V{470 + k * .4} C{400 + k} {220 + k} {620 + k * .4} {90 + k} 768 {40 + k} '
            f'C{916 - k * .4} {90 + k} {1136 - k} {220 + k} {1136 - k} {470 + k * .4} V1120 Z',
            c,
        )
    text += glow(768, 620, 240, 420, '#ffc070', 0.55)
    for i, (y, c) in enumerate(((930, '#f4dccb'), (1020, '#e8ccbc'), (1120, '#f4dccb'), (1240, '#e8ccbc'))):
        text += (
            box(0, y, WIDTH, 170, 0, c)
            + box(0, y, WIDTH, 15, 0, '#fff4e8')
            + box(0, y + 82 + i * 12, WIDTH, 30, 0, dark(c, 0.22))
        )
    carpet = 'M560 930 H976 L1060 1480 H476 Z'
    steps = ''.join(shape(f'M400 {y} H1140 V{y + 26} H400 Z', dark('#d8384e', 0.3)) for y in (1010, 1110, 1228))
    return (
        text
        + shape(carpet, '#d8384e')
        + clipped(carpet, steps)
        + stroke('M576 930 L496 1480 M960 930 L1040 1480', GOLD, 12)
    )


def pictures():
    hour = MORNING._replace(shade='#e2d4e2', beams=0.3)
    text = (
        portal()
        + group(cake(), at=(634, 1056), scale=0.9)
        + group(
            shadow(disc(20, 216, 150, 22), 0.5) + shadow(disc(24, 16, 130, 26), 0.4),
            groom(),
            at=(926, 966),
            scale=0.86,
        )
    )
    view = light_up(hour, text, bright=(700, 600, 1000))
    x, y, r = 768, 800, 432
    rim = gradient(
        'radialGradient',
        f'gradientUnits="userSpaceOnUse" cx="{x}" cy="{y}" r="{r}"',
        [(0.8, '#1c0f2c/0'), (0.95, '#1c0f2c/.4'), (1, '#1c0f2c/.9')],
    )
    tube = gradient(
        'radialGradient',
        f'gradientUnits="userSpaceOnUse" cx="{x}" cy="{y}" r="1400"',
        [(0.3, '#4a2f52'), (0.42, '#2a1838'), (1, '#160c24')],
    )
    rings = ''.join(
        oval(x, y, r + 14 + k * 62, fill='none', line=c, width=w, more=f'opacity="{o}"')
        for k, (c, w, o) in enumerate((('#c88a3c', 20, 1), ('#8a5a4a', 8, 0.6), ('#6a4458', 6, 0.5)))
    )
    arc_ = stroke(f'M{x - 315} {y - 316} A446 446 0 0 1 {x + 96} {y - 436}', '#ffe9a8', 8)
    glass = shape(
        f'M{x - 380} {y - 120} C{x - 340} {y - 280} {x - 220} {y - 370} {x - 100} {y - 400} C{x - 220} {y - 320} '
        f'{x - 310} {y - 230} {x - 380} {y - 120} Z',
        WHITE,
        more='opacity=".35"',
    )
    inside = clipped(disc(x, y, r), view, oval(x, y, r, fill=rim), glass)
    yield closeup('Telescope', box(0, 0, WIDTH, HEIGHT, 0, tube) + rings + arc_ + inside)
