"""Signs on a field of 96 x 96. Plain ones are white and take their colour from the widget that shows them."""
from kit.pen import *

HEART = 'M48 80 C14 56 12 40 14 32 C18 14 40 14 48 32 C56 14 78 14 82 32 C84 40 82 56 48 80 Z'
SPEAKER = 'M16 38 H30 L48 22 V74 L30 58 H16 Z'
LOCK = 'M24 46 H72 V78 H24 Z'
GEAR = star(48, 48, 37, 0.78, 8)

# name: (lines, filled shapes)
SIGNS = {
    'Close': ('M26 26 L70 70 M70 26 L26 70', ''),
    'Back': ('M58 20 L30 48 L58 76', ''),
    'Next': ('M38 20 L66 48 L38 76', ''),
    'Up': ('M20 60 L48 32 L76 60', ''),
    'Down': ('M20 36 L48 64 L76 36', ''),
    'Search': ('M42 18 A24 24 0 1 0 42.1 18 M60 60 L78 78', ''),
    'Pause': ('M34 24 V72 M62 24 V72', ''),
    'Play': ('', 'M32 20 L76 48 L32 76 Z'),
    'Skip': ('M74 24 V72', 'M24 22 L62 48 L24 74 Z'),
    'Menu': ('M20 28 H76 M20 48 H76 M20 68 H76', ''),
    'More': ('M24 48 H24.1 M48 48 H48.1 M72 48 H72.1', ''),
    'Plus': ('M48 22 V74 M22 48 H74', ''),
    'Minus': ('M22 48 H74', ''),
    'Check': ('M20 50 L40 70 L76 28', ''),
    'Home': ('M16 48 L48 18 L80 48 M28 44 V76 H68 V44 M48 76 V58', ''),
    'Person': ('M18 80 C20 52 76 52 78 80 Z', 'M48 14 A17 17 0 1 0 48.1 14 Z'),
    'Heart': (HEART, ''),
    'HeartFull': ('', HEART),
    'Star': (star(48, 50, 36), ''),
    'StarFull': ('', star(48, 50, 36)),
    'Lock': ('M32 46 V34 C32 12 64 12 64 34 V46', LOCK),
    'Unlock': ('M32 46 V30 C32 10 60 8 64 24', LOCK),
    'Info': ('M48 14 A34 34 0 1 0 48.1 14 M48 46 V66 M48 31 V31.1', ''),
    'Help': ('M48 14 A34 34 0 1 0 48.1 14 M38 39 C40 27 60 29 57 42 C55 50 48 48 48 56 M48 69 V69.1', ''),
    'Sound': ('M60 36 C67 43 67 53 60 60 M69 26 C83 38 83 58 69 70', SPEAKER),
    'Mute': ('M62 38 L80 58 M80 38 L62 58', SPEAKER),
    'Music': ('M38 70 V24 L76 16 V62', 'M28 60 A10 9 0 1 0 28.1 60 Z M66 52 A10 9 0 1 0 66.1 52 Z'),
    'Gift': (
        'M18 36 H78 V50 H18 Z M24 50 V80 H72 V50 M48 36 V80 M48 36 C30 36 24 16 38 16 C46 16 48 28 48 36 '
        'C48 28 50 16 58 16 C72 16 66 36 48 36',
        '',
    ),
    'Share': (
        'M34 42 L64 26 M34 54 L64 70',
        'M24 36 A12 12 0 1 0 24.1 36 Z M72 12 A12 12 0 1 0 72.1 12 Z ' 'M72 60 A12 12 0 1 0 72.1 60 Z',
    ),
    'Bell': ('M22 68 H74 C66 60 68 50 68 42 C68 16 28 16 28 42 C28 50 30 60 22 68 Z M41 80 C45 84 51 84 55 80', ''),
    'Calendar': ('M18 26 H78 V78 H18 Z M18 44 H78 M34 16 V30 M62 16 V30', ''),
    'Camera': ('M16 32 H32 L39 22 H57 L64 32 H80 V74 H16 Z M48 40 A12 12 0 1 0 48.1 40', ''),
    'Chat': ('M16 22 H80 V64 H46 L30 78 V64 H16 Z M34 43 H34.1 M48 43 H48.1 M62 43 H62.1', ''),
    'Video': ('M14 28 H60 V68 H14 Z M60 44 L82 32 V64 L60 52', ''),
    'Download': ('M48 16 V58 M30 42 L48 60 L66 42 M18 66 V78 H78 V66', ''),
    'Offline': ('M14 40 C32 20 64 20 82 40 M28 54 C40 42 56 42 68 54 M48 70 V70.1 M18 78 L78 18', ''),
    'Online': ('M14 40 C32 20 64 20 82 40 M28 54 C40 42 56 42 68 54 M48 70 V70.1', ''),
    'Trash': ('M20 28 H76 M38 28 V18 H58 V28 M27 28 L31 80 H65 L69 28 M42 42 V66 M54 42 V66', ''),
    'Edit': ('M20 76 L25 57 L62 20 L76 34 L39 71 Z M54 28 L68 42', ''),
    'Eye': ('M12 48 C28 22 68 22 84 48 C68 74 28 74 12 48 Z', 'M48 36 A12 12 0 1 0 48.1 36 Z'),
    'Clock': ('M48 14 A34 34 0 1 0 48.1 14 M48 28 V48 L62 56', ''),
    'Again': ('M74 34 A30 30 0 1 0 78 52 M76 16 V36 H56', ''),
    'Globe': ('M48 14 A34 34 0 1 0 48.1 14 M14 48 H82 M48 14 C28 34 28 62 48 82 C68 62 68 34 48 14', ''),
    'Book': ('M48 28 C38 18 24 18 14 22 V74 C24 70 38 70 48 80 C58 70 72 70 82 74 V22 C72 18 58 18 48 28 V80', ''),
    'Dress': (
        'M34 14 V28 L28 40 L36 48 L20 80 H76 L60 48 L68 40 L62 28 V14 M34 26 C42 34 54 34 62 26 M36 48 H60',
        '',
    ),
    'Hair': ('M48 14 C18 14 18 44 16 76 H32 V46 C46 44 56 38 60 30 C66 40 64 54 64 76 H80 C78 44 78 14 48 14 Z', ''),
    'Crown': ('', 'M16 72 L12 30 L32 46 L48 20 L64 46 L84 30 L80 72 Z'),
    'Trophy': (
        'M30 18 H66 V40 C66 62 30 62 30 40 Z M30 26 H16 C16 42 24 46 32 46 M66 26 H80 C80 42 72 46 64 46 '
        'M48 56 V76 M32 78 H64',
        '',
    ),
    'Letter': ('M14 24 H82 V74 H14 Z M16 28 L48 54 L80 28', ''),
    'SignOut': ('M54 18 H20 V78 H54 M40 48 H82 M68 32 L84 48 L68 64', ''),
    'Bookmark': ('M26 16 H70 V80 L48 62 L26 80 Z', ''),
    'Sparkle': ('', star(40, 52, 34, 0.28, 4) + star(74, 22, 16, 0.28, 4)),
}


def coin():
    face = down('#ffd971', GOLD)
    return (
        face.defs
        + oval(48, 52, 39, fill='#b97a1f', line=INK, width=6)
        + oval(48, 46, 39, fill=face.fill, line=INK, width=6)
        + oval(48, 46, 28, fill='none', line='#d18f25', width=4)
        + shape(star(48, 47, 18), '#fff0bd', '#d18f25', 3)
        + stroke('M20 36 C24 24 34 17 44 16', WHITE, 5, 'opacity=".85"')
    )


def diamond():
    return (
        shape('M10 38 L27 15 H69 L86 38 L48 86 Z', LILAC, INK, 6)
        + shape('M27 18 L34 38 L48 18 Z M69 18 L62 38 L48 18 Z', '#c9b6f7')
        + shape('M13 38 H34 L47 80 Z', '#a78be6')
        + shape('M34 38 H62 L48 80 Z', '#b9a2f0')
        + shape('M62 38 H83 L49 80 Z', '#6f53b8')
        + stroke('M24 31 L31 22', WHITE, 5)
        + shape('M10 38 L27 15 H69 L86 38 L48 86 Z', 'none', INK, 6)
    )


def move():
    """The quill: every move writes the next line of the story."""
    feather = 'M24 74 C16 44 34 14 82 10 C84 22 80 32 74 38 L64 40 L70 46 C64 56 56 62 48 64 L42 60 L42 67 C36 71 30 73 24 74 Z'
    face = across('#49b8a4', '#8fe0cb')
    return (
        face.defs
        + shape(feather, face.fill, INK, 6)
        + shape('M24 74 C40 66 62 52 70 46 L64 40 L74 38 C60 46 36 54 24 74Z', TEAL, more='opacity=".55"')
        + stroke('M12 86 C22 66 42 38 66 24', INK, 5)
        + stroke('M11 88 L18 75', INK, 12)
        + stroke('M12 86 L18 76', GOLD, 6)
    )


def ticket():
    return (
        shape('M12 28 H84 V40 A9 9 0 0 0 84 58 V70 H12 V58 A9 9 0 0 0 12 40 Z', BERRY, INK, 6)
        + stroke('M62 32 V66', WHITE, 4, 'stroke-dasharray="5 7"')
        + shape(star(37, 50, 14), '#ffd971')
    )


def pictures():
    for name, (lines, filled) in SIGNS.items():
        width = (
            14 if name in ('More', 'Pause', 'Close', 'Check', 'Plus', 'Minus', 'Back', 'Next', 'Up', 'Down') else 9
        )
        yield Picture(f'UI/Icons/{name}', 96, 96, stroke(lines, WHITE, width) + shape(filled, WHITE, WHITE, 7))
    yield Picture(
        'UI/Icons/Settings',
        96,
        96,
        shape(GEAR + 'M48 34 A14 14 0 1 0 48.1 34 Z', WHITE, WHITE, 7, 'fill-rule="evenodd"'),
    )
    yield Picture('UI/Icons/Coin', 96, 96, coin())
    yield Picture('UI/Icons/Diamond', 96, 96, diamond())
    yield Picture('UI/Icons/Move', 96, 96, move())
    yield Picture('UI/Icons/Ticket', 96, 96, ticket())
