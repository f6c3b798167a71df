"""The signs of the home screen's rows, by the names of their categories."""
from interface.icons import SIGNS
from kit.pen import *

FLAME = (
    '',
    'M48 10 C54 28 78 36 76 60 C74 78 62 86 48 86 C34 86 20 78 20 60 C20 48 28 42 32 32 C36 38 38 42 40 44 C46 36 46 22 48 10 Z',
)
TREE = ('M48 78 V86', 'M48 10 L66 36 H58 L74 56 H62 L80 76 H16 L34 56 H22 L38 36 H30 Z')
MASKS = (
    'M26 44 C30 38 38 38 42 44 M54 44 C58 38 66 38 70 44 M32 60 C40 70 56 70 64 60 M18 22 C36 30 60 30 78 22 C84 56 70 80 48 84 C26 80 12 56 18 22 Z',
    '',
)
MOON = ('', 'M60 14 C34 14 18 32 20 54 C22 76 48 88 70 74 C50 70 40 56 42 42 C43 30 50 20 60 14 Z')
BAT = (
    '',
    'M48 40 L40 28 V38 C28 24 16 26 8 34 C18 38 20 50 22 60 C30 52 38 54 48 72 C58 54 66 52 74 60 C76 50 78 38 88 34 C80 26 68 24 56 38 V28 Z',
)

CATEGORIES = {
    'WEEKLY': (SIGNS['Calendar'], TEAL),
    'CONTINUE_PLAYING': (SIGNS['Play'], BERRY),
    'EDITOR_CHOICE': (SIGNS['Edit'], LILAC),
    'ROMANCE': (SIGNS['HeartFull'], BERRY),
    'DRAMA': (MASKS, '#d9743f'),
    'ROYAL': (SIGNS['Crown'], GOLD),
    'SUSPENSE': (SIGNS['Eye'], '#44508f'),
    'CATEGORY_LIST': (SIGNS['Menu'], TEAL),
    'TOP_CHARTS': (SIGNS['Trophy'], GOLD),
    'LATEST_STORIES': (SIGNS['Sparkle'], LILAC),
    'COMING_SOON': (SIGNS['Clock'], '#4f8fc0'),
    'ALSO_PLAY': (SIGNS['Play'], TEAL),
    'SHARE': (SIGNS['Share'], '#4f8fc0'),
    'CHRISTMAS': (TREE, TEAL),
    'BILLIONAIRE': (SIGNS['StarFull'], GOLD),
    'LIVEOPS': (SIGNS['Bell'], BERRY),
    'QUICK_READS': (SIGNS['Skip'], TEAL),
    'THANKSGIVING': (SIGNS['Gift'], '#d9743f'),
    'PRIDEMONTH': (SIGNS['HeartFull'], LILAC),
    'COMPLETED_STORIES': (SIGNS['Check'], TEAL),
    'FAVOURITE_STORIES': (SIGNS['HeartFull'], BERRY),
    'MYLIBRARY': (SIGNS['Book'], '#4f8fc0'),
    'TOP10': (SIGNS['Trophy'], GOLD),
    'VAMPIRE': (BAT, '#5a2e52'),
    'TRENDING': (FLAME, '#d9743f'),
    'HALLOWEEN': (BAT, '#d9743f'),
    'RECOMMENDED_POPUP': (SIGNS['StarFull'], LILAC),
    'BEST_OF_YEAR': (SIGNS['Trophy'], LILAC),
    'CHAT_STORY': (SIGNS['Chat'], TEAL),
    'FALLROMANCE': (SIGNS['HeartFull'], '#d9743f'),
    'SEQUELS': (SIGNS['Next'], LILAC),
    'MINI_STORY': (SIGNS['Bookmark'], GOLD),
    'SUPERNATURAL': (MOON, '#44508f'),
    'MOOD_RETRO': (SIGNS['Music'], LILAC),
    'WHATS_YOUR_MOOD': (SIGNS['Heart'], LILAC),
    'TALEVORA_RETRO': (SIGNS['Music'], BERRY),
}


def medal(sign, color):
    lines, filled = sign
    face = down(light(color, 0.18), color)
    return (
        face.defs
        + oval(48, 51, 42, fill=dark(color, 0.4), line=INK, width=5)
        + oval(48, 46, 42, fill=face.fill, line=INK, width=5)
        + group(stroke(lines, WHITE, 10) + shape(filled, WHITE, WHITE, 4), at=(48 - 27, 46 - 27), scale=0.56)
    )


def pictures():
    for name, (sign, color) in CATEGORIES.items():
        yield Picture(f'UI/StorySelection/CategoryIcons/{name}', 96, 98, medal(sign, color))
