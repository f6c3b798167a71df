"""Small faces and signs that stand within texts. '.notdef' is seen for a name that there is not."""
from kit.pen import *

SKIN = '#ffd264'
HEART = 'M48 84 C10 58 6 38 12 26 C20 10 42 12 48 30 C54 12 76 10 84 26 C90 38 86 58 48 84 Z'
HAND = 'M32 42 H16 V82 H32 Z M36 46 C46 38 46 26 48 12 C64 8 66 28 58 42 H80 C88 46 86 56 80 58 C84 64 82 70 77 71 C79 78 74 84 66 84 H48 C42 84 38 80 36 78 Z'
EYES = 'M33 40 V47 M63 40 V47'
TEAR = 'M30 54 C22 66 22 74 30 74 C38 74 38 66 30 54 Z'


def face(lines, more='', color=SKIN):
    round_ = oval(48, 48, 40, fill=color, line=INK, width=6)
    return round_ + more + stroke(lines, INK, 7)


def small_heart(x, y, size):
    return group(shape(HEART, BERRY), at=(x - 48 * size, y - 48 * size), scale=size)


EMOJI = {
    'smile': face(EYES + ' M30 58 C38 72 58 72 66 58'),
    'laugh': face('M26 44 C30 34 38 34 41 44 M55 44 C58 34 66 34 70 44', shape('M27 54 H69 C68 80 28 80 27 54 Z', WHITE, INK, 5)),
    'wink': face('M33 40 V47 M56 44 H70 M30 58 C38 72 58 72 66 58'),
    'love': face('M32 62 C40 74 56 74 64 62', small_heart(31, 41, 0.27) + small_heart(65, 41, 0.27)),
    'kiss': face('M33 40 V47 M57 44 H69 M44 58 C54 58 54 65 46 65 C54 65 54 72 44 72', small_heart(74, 68, 0.3)),
    'blush': face('M28 44 C31 38 38 38 41 44 M55 44 C58 38 65 38 68 44 M36 60 C42 68 54 68 60 60',
                  oval(27, 57, 7, fill='#f58a7a') + oval(69, 57, 7, fill='#f58a7a')),
    'sad': face(EYES + ' M32 70 C40 58 56 58 64 70'),
    'cry': face(EYES + ' M34 70 C40 62 56 62 62 70', shape(TEAR, '#58a9e0')),
    'angry': face('M27 34 L41 41 M69 34 L55 41 M35 46 V49 M61 46 V49 M34 70 C40 62 56 62 62 70', color='#f2745f'),
    'surprised': face(EYES, oval(48, 65, 10, fill=INK)),
    'thinking': face('M30 34 C33 30 38 30 41 33 M35 44 V47 M61 42 V46 M36 66 L60 61'),
    'heart': shape(HEART, BERRY, INK, 6),
    'broken_heart': shape(HEART, BERRY, INK, 6) + stroke('M48 30 L40 44 L56 54 L46 68 L48 82', INK, 6),
    'thumbs_up': shape(HAND, SKIN, INK, 6),
    'fire': shape('M50 6 C54 26 80 36 78 62 C76 82 62 90 48 90 C32 90 18 80 18 60 C18 46 28 42 30 28 C38 32 40 38 40 44 C50 36 52 22 50 6 Z', '#f2703f', INK, 6)
    + shape('M48 82 C36 82 32 72 38 62 C42 66 46 62 47 54 C58 60 64 80 48 82 Z', GOLD),
    'star': shape(star(48, 50, 40), GOLD, INK, 6),
    '.notdef': shape('M26 12 H70 C76 12 80 16 80 22 V74 C80 80 76 84 70 84 H26 C20 84 16 80 16 74 V22 C16 16 20 12 26 12 Z', '#efe3e8', INK, 6)
    + stroke('M37 38 C39 26 59 27 57 40 C55 48 48 47 48 56 M48 69 V69.1', INK, 7),
}


def pictures():
    for name, drawing in EMOJI.items():
        yield Picture(f'UI/Emoji/{name}', 96, 96, drawing)
