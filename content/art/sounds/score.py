"""Reads a score: who plays which note when. README.md says how scores are written."""
import re
from typing import NamedTuple

from instruments import DRUMS, HELD, INSTRUMENTS

LOUD = {'ppp': 0.16, 'pp': 0.26, 'p': 0.38, 'mp': 0.50, 'mf': 0.62, 'f': 0.76, 'ff': 0.90}
ACCENT = 0.12
STEPS = {'C': 0, 'D': 2, 'E': 4, 'F': 5, 'G': 7, 'A': 9, 'B': 11}
MAJOR, MINOR = tuple(STEPS.values()), (0, 2, 3, 5, 7, 8, 10)
# A chord's tones by their degree over its root.
KINDS = {
    '': '1 3 5',
    'm': '1 b3 5',
    '7': '1 3 5 b7',
    'maj7': '1 3 5 7',
    'm7': '1 b3 5 b7',
    '6': '1 3 5 6',
    'm6': '1 b3 5 6',
    'sus4': '1 4 5',
    'sus2': '1 2 5',
    '7sus4': '1 4 5 b7',
    'add9': '1 3 5 9',
    'madd9': '1 b3 5 9',
    'maj9': '1 3 5 7 9',
    'm9': '1 b3 5 b7 9',
    '9': '1 3 5 b7 9',
    'dim': '1 b3 b5',
    'dim7': '1 b3 b5 6',
    'm7b5': '1 b3 b5 b7',
    'aug': '1 3 #5',
    '7b9': '1 3 5 b7 b9',
    '5': '1 5',
    'mmaj7': '1 b3 5 7',
    '69': '1 3 5 6 9',
    '9sus4': '1 4 5 b7 9',
}


class Wrong(Exception):
    """What is wrong with a score, said to whoever writes it."""


def key_of(note):
    """'F#5' is 78; without an octave it is a number from 0 to 11."""
    found = re.fullmatch(r'([A-G])([#b]*)(-?\d)?', note)
    if not found:
        raise Wrong(f"'{note}' is no note")
    step = STEPS[found[1]] + found[2].count('#') - found[2].count('b')
    return step % 12 if found[3] is None else step + 12 * (int(found[3]) + 1)


class Chord:
    def __init__(self, name):
        found = re.fullmatch(r'([A-G][#b]?)([^/]*)(?:/([A-G][#b]?))?', name)
        if not found or found[2] not in KINDS:
            raise Wrong(f"'{name}' is no chord")
        self.name = name
        self.root = key_of(found[1])
        self.lowest = key_of(found[3]) if found[3] else self.root
        self.tones = dict(
            self.tone(degree) for degree in KINDS[found[2]].split()
        )  # degree to half tones over the root
        self.pitches = {(self.root + tone) % 12 for tone in self.tones.values()}

    @staticmethod
    def tone(degree):
        number = int(degree.strip('b#'))
        octave, step = divmod(number - 1, 7)
        return number, 12 * octave + MAJOR[step] - degree.count('b') + degree.count('#')


class Stretch(NamedTuple):
    """A chord while it sounds, in quarters."""

    start: float
    end: float
    chord: Chord


class Scale:
    def __init__(self, name):
        home = key_of(name.rstrip('m'))
        self.pitches = {(home + step) % 12 for step in (MINOR if name.endswith('m') else MAJOR)}

    def step(self, key, direction, chord):
        """The next key that neither leaves the scale nor rubs against the chord's own tones."""
        strange = chord.pitches - self.pitches
        fits = {pitch for pitch in self.pitches if not {(pitch + 1) % 12, (pitch - 1) % 12} & strange} | chord.pitches
        key += direction
        while key % 12 not in fits:
            key += direction
        return key


def words_of(text):
    """Bars of words; those in brackets are a list that shares the time of one word."""
    bars, outer = [[]], []
    for word in re.findall(r'[()|]|[^\s()|]+', text):
        if word == '|':
            bars.append([])
        elif word == '(':
            outer.append(bars[-1])
            bars[-1] = []
        elif word == ')':
            group, bars[-1] = bars[-1], outer.pop()
            bars[-1].append(group)
        else:
            bars[-1].append(word)
    return bars


def spread(words, at, length):
    share = length / len(words)
    for i, word in enumerate(words):
        if isinstance(word, list):
            yield from spread(word, at + i * share, share)
        else:
            yield at + i * share, share, word


def in_time(bars, count, beats):
    """The words of a pattern that goes round until `count` bars are full: [start, length, word] in quarters."""
    words = []
    for bar in range(count):
        for at, length, word in spread(bars[bar % len(bars)], bar * beats, beats):
            if word == '-' and words:
                words[-1][1] += length
            else:
                words.append([at, length, word])
    return [word for word in words if word[2] not in '.-']


class Line:
    """What one instrument plays in a part."""

    def __init__(self, name, text):
        head, colon, bars = text.partition(':')
        if not colon:
            raise Wrong(f"'{name}' is neither a setting nor followed by ':'")
        self.name, self.instrument = name, name.split('/')[0]
        if self.instrument not in INSTRUMENTS and self.instrument not in DRUMS:
            raise Wrong(f"there is no instrument '{self.instrument}'")
        self.loud, self.above, self.root, self.strum = [LOUD['mf']], None, 48, None
        words = iter(head.split())
        for word in words:
            if word in LOUD:
                self.loud = [LOUD[word]]
            elif word == 'to':
                self.loud.append(LOUD[next(words)])
            elif word == 'above':
                self.above = key_of(next(words))
            elif word == 'root':
                self.root = key_of(next(words))
            elif word == 'strum':
                self.strum = float(next(words)) / 1000
            else:
                raise Wrong(f"what is '{word}'?")
        self.bars = words_of(bars)

    def is_drum(self):
        return self.instrument in DRUMS


class Part:
    def __init__(self, like=None):
        self.chords = like.chords if like else []
        self.lines = dict(like.lines) if like else {}  # an instrument may have several
        self.tempo = like.tempo if like else None
        self.own = set()  # lines that are not those of the part that it is like

    def add(self, name, line):
        self.lines[name] = (self.lines[name] if name in self.own else []) + [line]
        self.own.add(name)

    def length(self):
        return len(self.chords) or max([len(line.bars) for lines in self.lines.values() for line in lines] or [1])


class Note:
    def __init__(self, line, at, length, key, loud, over, is_tune, passes):
        self.line, self.at, self.length, self.key, self.loud = line, at, length, key, loud
        self.over = over  # the Stretch that it begins in
        self.is_tune = is_tune  # written as a note, not as a tone of the chord
        self.passes = passes  # only leads to the next one


class Hand:
    """Finds the keys for what a line says, and remembers where it was."""

    def __init__(self, line, scale, stretches):
        self.line, self.scale, self.stretches = line, scale, stretches
        self.last = self.voicing = self.voiced = None

    def key(self, tone, over, words, i):
        line = self.line
        if line.is_drum():
            return DRUMS[line.instrument].key
        if tone == '>' or tone[0].isdigit():
            if not over:
                raise Wrong('there are no chords')
            if tone == '>':
                self.last = self.walk(words, i, over.chord)
            elif line.above is not None:
                self.last = self.voice(int(tone) - 1, over.chord)
            else:
                self.last = self.over_bass(int(tone), over.chord, deep=INSTRUMENTS[line.instrument].is_bass)
        else:
            key = key_of(tone)
            if not tone[-1].isdigit():
                near = 72 if self.last is None else self.last
                key += 12 * round((near - key) / 12)
            self.last = key
        return self.last

    def voice(self, number, chord):
        if self.voiced is not chord:
            self.voicing, self.voiced = lead(self.voicing, chord, self.line.above), chord
        octave, number = divmod(number, len(self.voicing))
        return self.voicing[number] + 12 * octave

    def over_bass(self, degree, chord, deep=False):
        """The nth step over the chord's bass."""
        root = self.line.root
        base = root + (chord.lowest - root) % 12
        octave, step = divmod(degree - 1, 7)
        base += 12 * octave
        if step == 0:
            return base
        if chord.lowest != chord.root:  # another tone lies below: the next of the chord that is about as far
            key = base + (0, 2, 3, 5, 6, 8, 9)[step]
            while key % 12 not in chord.pitches - {chord.lowest}:
                key += 1
            return key
        for number, tone in chord.tones.items():
            if (number - 1) % 7 == step:
                key = base + tone % 12
                return key - 12 if deep and degree == 5 and key - 12 >= root else key
        for instead in {2: (4, 2), 3: (2,)}.get(step, ()):
            if instead in chord.tones:
                return base + chord.tones[instead]
        key = base
        for _ in range(step):
            key = self.scale.step(key, 1, chord)
        return key

    def walk(self, words, i, chord):
        """'>' goes to the next chord's bass, step by step."""
        left = 0
        while i < len(words) and words[i][2].strip('!?') == '>':
            left, i = left + 1, i + 1
        coming = stretch_at(self.stretches, words[i][0]) if i < len(words) else None
        key = self.over_bass(1, (coming or self.stretches[0]).chord)
        back = 1 if self.last is not None and self.last >= key else -1
        for _ in range(left):
            key = self.scale.step(key, back, chord)
        return key


def lead(before, chord, above):
    """The chord's tones, close together, each as near as can be to where the hand was."""
    tones = dict(chord.tones)
    for left_out in (1, 5):  # the root is the bass's
        if len(tones) > 3:
            del tones[left_out]
    pitches = [(chord.root + tone) % 12 for tone in tones.values()]

    def cost(keys):
        sum_ = 0.25 * (keys[0] - above) + 9 * sum(high - low == 1 for low, high in zip(keys, keys[1:]))
        if before:
            sum_ += sum(min(abs(key - old) for old in before) for key in keys) + 0.5 * abs(keys[-1] - before[-1])
        return sum_

    lowest = [above + (pitch - above) % 12 for pitch in pitches]
    return min((sorted(low + (pitch - low) % 12 for pitch in pitches) for low in lowest), key=cost)


def stretch_at(stretches, at):
    return next((stretch for stretch in stretches if stretch.start <= at + 1e-6 < stretch.end), None)


def cut_at_chords(words, stretches):
    """A chord's tone that is held into the next chord moves with it: '~' marks what goes on."""
    for at, length, word in words:
        cuts = (
            [start for start, _, _ in stretches if at + 0.01 < start < at + length - 0.01]
            if word[0].isdigit()
            else []
        )
        for start, end in zip([at] + cuts, cuts + [at + length]):
            yield start, end - start, word if start == at else '~' + word


class Score:
    GRID = 12  # places in a quarter at which the time is known

    def __init__(self, text):
        self.tempo, self.beats, self.scale = [80], 4, Scale('C')
        self.room, self.breath, self.swing, self.gain, self.kit, self.seconds = 0.5, 0, 0, 0, 40, None
        self.loops, self.noises = False, []
        self.parts, form = {'': Part()}, None
        part = self.parts['']
        for number, line in enumerate(text.splitlines(), 1):
            word, _, rest = line.split('--')[0].strip().partition(' ')
            try:
                if word == 'part':
                    name, *like = rest.split()
                    part = self.parts[name] = Part(self.parts[like[1]] if like else None)
                elif word == 'form':
                    form = rest.split()
                elif word:
                    self.read(part, word, rest.strip())
            except (Wrong, ValueError, KeyError, IndexError, StopIteration) as e:
                raise Wrong(f'line {number}: {e}')
        self.lay(form or [name for name in self.parts if name] or [''])

    def read(self, part, word, rest):
        if word == 'tempo':
            part.tempo = [float(number) for number in rest.split(' to ')]
            if part is self.parts['']:
                self.tempo = part.tempo
        elif word == 'key':
            self.scale = Scale(rest)
        elif word in ('beats', 'room', 'breath', 'swing', 'gain', 'seconds', 'kit'):
            setattr(self, word, float(rest))
        elif word == 'loops':
            self.loops = True
        elif word == 'chords':
            part.chords = words_of(rest)
        elif word == 'noise':
            self.noises.append(rest)
        elif rest == 'rests':
            part.lines.pop(word)
        else:
            part.add(word, Line(word, rest))

    def lay(self, form):
        """Puts the parts one after another: notes in quarters, and how the time runs."""
        self.notes, self.marks, self.clock, beat = [], [], [0.0], 0
        for name in form:
            part = self.parts[name]
            bars = part.length()
            length = bars * self.beats
            self.marks.append((beat, name, bars))
            stretches = []
            if part.chords:
                stretches = [
                    Stretch(at, at + share, Chord(word)) for at, share, word in in_time(part.chords, bars, self.beats)
                ]
            for lines in part.lines.values():
                for line in lines:
                    self.notes += self.played(line, bars, beat, stretches)
            self.run_clock(part.tempo or self.tempo, length)
            beat += length
        self.length = self.clock[-1]
        self.notes.sort(key=lambda note: (note.at, note.line.name, note.key))

    def run_clock(self, tempo, length):
        """Every fourth bar a phrase ends, a little slower."""
        steps = int(length * self.GRID)
        for step in range(steps):
            phrase = step / self.GRID / self.beats % 4 / 4
            now = tempo[0] + (tempo[-1] - tempo[0]) * step / steps
            self.clock.append(self.clock[-1] + 60 / now / self.GRID * (1 + self.breath * (4 * phrase**6 - 0.3)))

    def time(self, beat):
        """Seconds at which a quarter begins."""
        inside = beat % 1  # swing: the second half of a quarter comes late
        place = (beat + self.swing * min(inside, 1 - inside)) * self.GRID
        whole = min(int(place), len(self.clock) - 2)
        return self.clock[whole] + (place - whole) * (self.clock[whole + 1] - self.clock[whole])

    def played(self, line, bars, first, stretches):
        """The notes of a line in a part that begins at the quarter `first`."""
        words = in_time(line.bars, bars, self.beats)
        if not line.is_drum():
            words = list(cut_at_chords(words, stretches))
        holds = not line.is_drum() and INSTRUMENTS[line.instrument].rings == HELD
        hand, notes, sounding = Hand(line, self.scale, stretches), [], {}
        for i, (at, share, word) in enumerate(words):
            goes_on, word = word.startswith('~'), word.strip('~')
            over = stretch_at(stretches, at)
            loud = line.loud[0] + (line.loud[-1] - line.loud[0]) * at / (bars * self.beats)
            loud += ACCENT * (word.count('!') - word.count('?'))
            before, sounding = sounding, {}
            for tone in word.strip('!?').split('+'):
                is_tune = tone[0] in STEPS and not line.is_drum()
                key, old = hand.key(tone, over, words, i), None
                if key in before:  # a tone that two chords share is held, not struck again
                    touches = holds and not is_tune and before[key].at + before[key].length > first + at - 0.01
                    old = before[key] if goes_on or touches else None
                if old:
                    old.length += share
                    sounding[key] = old
                    continue
                place = over and Stretch(first + over.start, first + over.end, over.chord)
                sounding[key] = Note(line, first + at, share, key, loud, place, is_tune, passes=tone == '>')
                notes.append(sounding[key])
        return notes
