"""Maya reacts: a face in a medallion, and a sign of what it is about."""
from interface.icons import SIGNS
from kit.pen import *
from people.figures import figure
from people.looks import BY_NAME

THUMB = 'M30 44 H16 V80 H30 Z M36 46 C46 40 46 26 48 14 C62 10 64 28 58 42 H78 C86 44 84 54 80 56 C84 60 82 68 77 69 C79 75 74 80 68 80 H48 C42 80 38 78 36 76 Z'
PALM = 'M30 52 V30 C30 22 40 22 40 30 V20 C40 12 50 12 50 20 V18 C50 10 60 10 60 18 V26 C60 18 70 18 70 26 V60 C70 76 62 84 50 84 C38 84 34 76 28 66 L18 50 C16 42 24 40 30 52 Z'

# name: (expression, sign, colour)
MOODS = {
    'DELETE_ACCOUNT': ('cry', SIGNS['Trash'], BERRY),
    'NO_INTERNET': ('nervous', SIGNS['Offline'], '#4f8fc0'),
    'SAD': ('sad', SIGNS['Heart'], LILAC),
    'SIGN_OUT': ('frown', SIGNS['SignOut'], GOLD),
    'STOP': ('surprise', ('', PALM), BERRY),
    'THUMBS_UP': ('laugh', ('', THUMB), TEAL),
    'TRY_AGAIN': ('thinking', SIGNS['Again'], TEAL),
}


def medallion(expression, sign, color):
    lines, filled = sign
    back = down(light(color, 0.62), light(color, 0.2))
    ring = 'M40 210 A170 170 0 1 0 380 210 A170 170 0 1 0 40 210 Z'
    person = group(figure(BY_NAME['Maya'], expression, 0, 0), at=(206 - 500 * 0.53, 54), scale=0.53)
    badge = (
        oval(346, 350, 54, fill=dark(color, 0.4), line=INK, width=8)
        + oval(346, 343, 54, fill=color, line=INK, width=8)
        + group(stroke(lines, WHITE, 9) + shape(filled, WHITE, WHITE, 4), at=(346 - 36, 343 - 36), scale=0.75)
    )
    return back.defs + shape(ring, back.fill) + clipped(ring, person) + stroke(ring, INK, 10) + badge


def pictures():
    for name, mood in MOODS.items():
        yield Picture(f'UI/Emoticons/{name}', 420, 420, medallion(*mood))
