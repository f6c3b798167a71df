#!/usr/bin/env python3
"""Makes the levels of Word connect: ./levels.py writes them to content/resources/Words, and says what they hold.

They are made once and kept in content, not by the build: saves know levels by their number, so a level must stay what
it was, also when Debian's word list changes. They can be mended by hand, too. The same list makes the same levels.

The words come from SCOWL (package scowl), which sorts them by how common they are: 10 and 20 are what everybody
knows, and only those stand on boards. What the player finds beside them may be as rare as 50."""
import codecs
import json
import random
import re
from collections import Counter
from itertools import groupby
from pathlib import Path

HERE = Path(__file__).parent
OUT = HERE.parent / 'resources/Words'

# Each pack lies in a place of its own, with three categories of eight levels. A category's line says how many letters
# its first and its last level have, and how many words at least.
PACKS = [
    ('lake', '#15907c', [('boats', 3, 4, 3), ('harbour', 4, 4, 4), ('storm', 4, 5, 4)]),
    ('snow', '#3f7fc4', [('tracks', 5, 5, 4), ('fireside', 5, 5, 5), ('northern_lights', 5, 5, 5)]),
    ('meadow', '#3f8f4f', [('poppies', 5, 5, 6), ('bees', 5, 6, 6), ('picnic', 5, 6, 6)]),
    ('hills', '#b8475f', [('path', 6, 6, 6), ('echo', 6, 6, 7), ('sunset', 6, 6, 7)]),
    ('rooftops', '#3a7f93', [('umbrellas', 6, 6, 7), ('chimneys', 6, 6, 8), ('windows', 6, 7, 8)]),
    ('above', '#7a57c4', [('kites', 6, 7, 8), ('moonlight', 7, 7, 9), ('stars', 7, 7, 9)]),
]
LEVELS = 8
COLUMNS, ROWS = 8, 8  # what a phone shows large enough


def kind_words():
    """Nobody is reminded of pain, of hate or of the bedroom: stems, word by word, for boards, and what is never
    taken as a word. That list is turned by 13 letters, so that nobody has to read it."""
    stems = (HERE / 'unkind.txt').read_text().split()
    never = codecs.decode((HERE / 'never.rot13').read_text(), 'rot13').split()
    return re.compile('|'.join(stems)), set(never)


UNKIND, NEVER = kind_words()


def words(rarest, kinds=('english',)):
    known = {}
    for size in (10, 20, 35, 40, 50):
        for kind in kinds if size <= rarest else ():
            for line in open(f'/usr/share/dict/scowl/{kind}-words.{size}', encoding='latin-1'):
                if re.fullmatch('[a-z]{3,7}', word := line.strip()) and word not in NEVER:
                    known.setdefault(word, size)
    return known


def within(word, letters):
    return all(word.count(letter) <= letters.count(letter) for letter in word)


class Finder:
    """All words that can be made of some letters."""

    def __init__(self, known):
        self.by_letters = {}
        for word in known:
            self.by_letters.setdefault(frozenset(word), []).append(word)

    def within(self, letters):
        have = frozenset(letters)
        fitting = (group for used, group in self.by_letters.items() if used <= have)
        return [word for group in fitting for word in group if within(word, letters)]


def same(word, other):
    """One is hardly more than the other with an ending: boats and boat."""
    short, long = sorted((word, other), key=len)
    return long in (short + 's', short + 'es', short + 'd', short + 'ed', short + 'r')


class Board:
    """Words that cross. Across and down, x and y from the upper left; they may reach beyond it until the end."""

    def __init__(self, first):
        self.cells, self.placed = {}, []
        self.put(first, 0, 0, False)

    def put(self, word, x, y, down):
        for i, letter in enumerate(word):
            self.cells[x + i * (not down), y + i * down] = letter
        self.placed.append((word, x, y, down))

    def size(self, more=()):
        places = list(self.cells) + list(more)
        xs, ys = [x for x, _ in places], [y for _, y in places]
        return max(xs) - min(xs) + 1, max(ys) - min(ys) + 1

    def crossings(self, word, x, y, down):
        """How many letters it shares; none where it does not fit or would touch a neighbour."""
        step = (0, 1) if down else (1, 0)
        side = (1, 0) if down else (0, 1)
        at = [(x + i * step[0], y + i * step[1]) for i in range(len(word))]
        before, after = (x - step[0], y - step[1]), (at[-1][0] + step[0], at[-1][1] + step[1])
        if before in self.cells or after in self.cells:
            return 0
        shared = 0
        for (cx, cy), letter in zip(at, word):
            if (cx, cy) in self.cells:
                # Two in a row are another word of this line, which would vanish in the longer one.
                if self.cells[cx, cy] != letter or (cx - step[0], cy - step[1]) in self.cells:
                    return 0
                shared += 1
            elif (cx + side[0], cy + side[1]) in self.cells or (cx - side[0], cy - side[1]) in self.cells:
                return 0
        width, height = self.size(at)
        return shared if shared < len(word) and width <= COLUMNS and height <= ROWS else 0

    def places(self, word):
        for (x, y), letter in self.cells.items():
            for i, own in enumerate(word):
                for down in (False, True) if own == letter else ():
                    place = (x, y - i, True) if down else (x - i, y, False)
                    if shared := self.crossings(word, *place):
                        yield shared, place

    def beauty(self):
        """Close together, many crossings, rather wide than high, no direction alone."""
        width, height = self.size()
        crossings = sum(len(word) for word, *_ in self.placed) - len(self.cells)
        downs = sum(down for *_, down in self.placed)
        return (
            8 * len(self.placed)
            + 3 * (crossings - len(self.placed))
            - 0.5 * width * height
            - 2 * max(0, height - width)
            - 1.5 * abs(len(self.placed) - 2 * downs)
        )


def lay_out(chosen, chance):
    best = None
    for _ in range(40):
        first, *rest = chosen
        board = Board(first)
        chance.shuffle(rest)
        waiting = sorted(rest, key=lambda word: -len(word) + chance.random() * 2)
        for word in waiting + waiting:
            if any(word == other for other, *_ in board.placed):
                continue
            places = list(board.places(word))
            if not places:
                continue

            def worth(option):
                shared, (x, y, down) = option
                width, height = board.size((x + i * (not down), y + i * down) for i in range(len(word)))
                return 4 * shared - 0.6 * width * height - 2 * max(0, height - width) + 2 * chance.random()

            board.put(word, *max(places, key=worth)[1])
        if not best or board.beauty() > best.beauty():
            best = board
    return best


class Maker:
    def __init__(self):
        self.common = {word: size for word, size in words(20).items() if not UNKIND.fullmatch(word)}
        self.known = words(50, ('english', 'american', 'british'))
        self.seen = Counter()  # on how many boards a word stands already
        self.wheels = set()
        finder = Finder(self.common)
        self.found = {base: self.choose(finder.within(base)) for base in self.common}

    def choose(self, found):
        """Long and common ones first, and of two that are nearly the same only one."""
        kept = []
        for word in sorted(found, key=lambda w: (-len(w), self.common[w], w)):
            if not any(same(word, other) for other in kept):
                kept.append(word)
        return kept

    def candidates(self, letters, least):
        """Words whose letters make enough others, each with those, and with how worn and rare these are."""
        options = []
        for base, kept in self.found.items():
            wheel = ''.join(sorted(base))
            if len(base) != letters or wheel in self.wheels or wheel in FORBIDDEN_WHEELS:
                continue
            if least <= len(kept) <= 2 * least + 3:
                tired = sum(self.seen[word] for word in kept) / len(kept)
                rare = sum(self.common[word] for word in kept[:least]) / least / 20
                options.append((tired * 2 + rare, base, kept))
        return options

    def level(self, name, letters, least, chance):
        for few in range(least, 2, -1):
            options = self.candidates(letters, few)
            if len(options) >= 3:
                break
        options.sort(key=lambda option: (option[0] + chance.random() * 0.8, option[1]))
        boards = []
        for _, base, kept in options[:12]:
            chosen = [base] + [word for word in kept if word != base]
            board = lay_out(chosen[: few + 2], chance)
            if len(board.placed) >= few:
                boards.append((board.beauty(), base, board))
        _, base, board = max(boards, key=lambda b: b[:2])
        self.wheels.add(''.join(sorted(base)))
        self.seen.update(word for word, *_ in board.placed)
        wheel = list(base)
        while ''.join(wheel) in self.known:
            chance.shuffle(wheel)
        return self.written(name, ''.join(wheel), board)

    def written(self, name, wheel, board):
        left, top = min(x for x, _ in board.cells), min(y for _, y in board.cells)
        width, height = board.size()
        entries = [
            {'word': word.upper(), **({'vertical': True} if down else {}), 'rowIndex': y - top, 'colIndex': x - left}
            for word, x, y, down in sorted(board.placed, key=lambda p: (len(p[0]), p[0]))
        ]
        return {'id': name, 'letters': wheel.upper(), 'rowCount': height, 'colCount': width, 'words': entries}


def add_coins(level, number, chance):
    """From the fourth level on every third board hides coins under the letters of one word."""
    if number < 4 or number % 3:
        return
    word = chance.choice(level['words'])
    word['coinIndices'] = sorted(chance.sample(range(len(word['word'])), 2 if number > 48 else 1))


def as_list(level):
    """The last level of a category is a list: nothing crosses, and one short word is worth coins."""
    words = [{'word': word['word']} for word in level['words']]
    words[0]['awardCoins'] = True
    return {'id': level['id'], 'type': 1, 'letters': level['letters'], 'words': words}


FORBIDDEN_WHEELS = {''.join(sorted(word)) for word in NEVER}


def main():
    maker, number, letters = Maker(), 0, set()
    OUT.mkdir(exist_ok=True)
    for place, (pack, color, categories) in enumerate(PACKS, 1):
        lines = []
        for category, first, last, least in categories:
            levels = []
            for index in range(LEVELS):
                number += 1
                name = f'{category}_{index + 1}'
                chance = random.Random(name)
                count = round(first + (last - first) * index / (LEVELS - 1) + 0.01)
                level = maker.level(name, count, least, chance)
                add_coins(level, number, chance)
                levels.append(as_list(level) if index == LEVELS - 1 else level)
                letters.add(level['letters'].lower())
            body = ',\n'.join('      ' + json.dumps(level) for level in levels)
            lines.append(f'    {{"displayName": "words_{category}", "levels": [\n{body}\n    ]}}')
        text = f'{{\n  "packName": "words_{pack}",\n  "color": "{color}",\n  "categoryInfos": [\n'
        (OUT / f'Pack{place}.json').write_text(text + ',\n'.join(lines) + '\n  ]\n}\n')
    known = Finder(maker.known)
    extra = sorted({word for wheel in letters for word in known.within(wheel)})
    (OUT / 'Words.txt').write_text('\n'.join(extra) + '\n')
    print(f'{number} levels, {len(maker.seen)} words on boards, {len(extra)} that are known')
    for length, group in groupby(sorted(maker.seen, key=lambda w: (len(w), w)), key=len):
        print(length, ' '.join(group))


if __name__ == '__main__':
    main()
