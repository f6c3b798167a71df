#!/usr/bin/env python3
"""Looks for what an ear would mind: check.py [--lines] SCORE..., or check.py --instruments

Says what rubs in the notes of a score, and measures its sound in build/content: loudness, peaks, the seam of a loop.
--lines says how loud each line is beside the others, --instruments what the levels in instruments.py should be.
"""
import argparse
import array
import math
import pathlib
import subprocess
import tempfile

import play
from instruments import INSTRUMENTS, PEDAL
from score import STEPS, Score

NAMES = ['C', 'C#', 'D', 'Eb', 'E', 'F', 'F#', 'G', 'G#', 'A', 'Bb', 'B']
BUILT = play.HERE.parents[2] / 'build/content'


def name(key):
    return NAMES[key % 12] + str(key // 12 - 1)


def samples(sound, *effects, rate=play.RATE):
    """Both sides together, from -1 to 1."""
    form = '-t', 'raw', '-e', 'float', '-b', '32', '-c', '1', '-r', str(rate)
    return array.array(
        'f', subprocess.run(['sox', sound, *form, '-', *effects], capture_output=True, check=True).stdout
    )


def decibels(power):
    return 10 * math.log10(max(1e-12, power))


class Checker:
    """Goes through the notes of a score."""

    def __init__(self, score):
        self.score = score
        self.notes = [note for note in score.notes if not note.line.is_drum()]
        self.tune = self.find_tune()
        self.found = {}

    def check(self):
        self.clashes()
        self.hidden()
        self.unresolved()
        self.parallels()
        return self.found.values()

    def say(self, kind, note, text):
        """Once for each part: what comes again is one fault."""
        start, part, _ = next(mark for mark in reversed(self.score.marks) if note.at >= mark[0] - 1e-6)
        bar, beat = divmod(note.at - start, self.score.beats)
        self.found.setdefault((part, text), f'{kind:10} {part}:{int(bar) + 1}.{beat + 1:<6g} {text}')

    @staticmethod
    def end(note):
        rings_on = INSTRUMENTS[note.line.instrument].rings == PEDAL and note.over and not note.is_tune
        return note.over.end if rings_on else note.at + note.length

    def clashes(self):
        for i, one in enumerate(self.notes):
            for other in self.notes[i + 1 : i + 60]:
                together = min(self.end(one), self.end(other)) - other.at
                if together <= 0.01 or (one.passes or other.passes) and together <= 1:
                    continue
                low, high = sorted((one, other), key=lambda note: note.key)
                gap = high.key - low.key
                pair = f'{low.line.name} {name(low.key)} and {high.line.name} {name(high.key)}'
                meant = (
                    gap == 1 and one.line is other.line and {one.key % 12, other.key % 12} <= other.over.chord.pitches
                )
                if gap in (1, 13) and together > 0.5 and not meant:
                    self.say('clash', other, f'{pair} for {together:g}')
                if 0 < gap < 5 and high.key < 55 and together >= 0.5:
                    self.say('mud', other, pair)

    def find_tune(self):
        """Note by note, the loudest line that has a tune of its own."""
        tunes = [note for note in self.notes if note.is_tune and note.line.instrument != 'timpani']
        return [
            note
            for note in tunes
            if all(
                (other.loud, other.key) <= (note.loud, note.key)
                for other in tunes
                if other.line is not note.line and other.at <= note.at < other.at + other.length
            )
        ]

    def hidden(self):
        for note in self.tune:
            over = [
                other
                for other in self.notes
                if other.line is not note.line
                and not other.is_tune
                and other.key > note.key
                and other.loud > note.loud - 0.15
                and note.at - 0.01 <= other.at < note.at + note.length
            ]
            if over:
                self.say(
                    'hidden', note, f'{note.line.name} {name(note.key)} under {over[0].line.name} {name(over[0].key)}'
                )

    def unresolved(self):
        """A strange tone on a strong beat wants to go on by a step."""
        for line in {note.line for note in self.notes if note.is_tune}:
            notes = [note for note in self.notes if note.line is line]
            for i, note in enumerate(notes):
                beat = note.at % self.score.beats
                strong = beat < 0.01 or self.score.beats == 4 and abs(beat - 2) < 0.01
                if not strong or note.length < 0.5 or not note.over or note.key % 12 in note.over.chord.pitches:
                    continue
                after = next((other for other in notes[i + 1 :] if other.at > note.at), None)
                if after and after.key == note.key:
                    continue  # it stays while the chords move
                if not after or abs(after.key - note.key) > 2 or after.at > note.at + note.length + 1:
                    goes = name(after.key) if after else 'nothing'
                    self.say(
                        'unresolved', note, f'{line.name} {name(note.key)} over {note.over.chord.name} goes to {goes}'
                    )

    def parallels(self):
        """Tune and bass that go the same way in octaves or fifths sound like one."""
        bass = [note for note in self.notes if INSTRUMENTS[note.line.instrument].is_bass and not note.is_tune]
        bass = bass or [note for note in self.notes if note.key < 55]

        def at(notes, beat):
            return [note for note in notes if note.at <= beat + 0.01 < note.at + note.length]

        before = None
        start, _, bars = self.score.marks[-1]
        for beat in range(int(start + bars * self.score.beats)):
            high = max(at(self.tune, beat), key=lambda note: note.key, default=None)
            low = min(at(bass, beat), key=lambda note: note.key, default=None)
            now = (high.key, low.key) if high and low else None
            if now and before:
                gap = (now[0] - now[1]) % 12
                same_way = (now[0] - before[0]) * (now[1] - before[1]) > 0
                if same_way and gap == (before[0] - before[1]) % 12 and gap in (0, 7):
                    kind = 'octaves' if gap == 0 else 'fifths'
                    self.say(
                        'parallel',
                        high,
                        f'{kind} of {high.line.name} {name(before[0])}-{name(now[0])} and {low.line.name}',
                    )
            before = now


def measures(score, sound):
    """Loudness as a whole and of any three seconds, the highest peak, and how the end of a loop meets its beginning."""
    heard, second = samples(sound, *play.EAR, rate=8000), 8000
    powers = [
        sum(value * value for value in heard[i : i + second]) / second
        for i in range(0, len(heard) - second + 1, second)
    ]
    three = [decibels(sum(powers[i : i + 3]) / 3) + 2.3 for i in range(len(powers) - 2)]
    told = f'{play.loudness(sound):.1f} LUFS'
    if three:
        told += f', {min(three):.0f} to {max(three):.0f}'
    told += f', peak {play.level("Pk lev dB", sound):.1f} dB'
    whole = samples(sound)
    if score.loops:
        seam = abs(whole[0] - whole[-1])
        usual = max(abs(a - b) for a, b in zip(whole[-2000:], whole[-1999:]))
        told += f', seam {decibels(seam**2):.0f} dB where steps are up to {decibels(usual**2):.0f}'
    return f'{len(whole) / play.RATE:.1f} s, {told}'


def loud(score, sound):
    """Loudness and peak while it plays, and the share of that time."""
    play.synthesize(score, 'check', sound)
    heard, length = samples(sound, *play.EAR, rate=16000), 6400
    powers = [
        sum(value * value for value in heard[i : i + length]) / length for i in range(0, len(heard) - length, length)
    ]
    playing = [power for power in powers if power > max(powers) / 300]
    peak = max(abs(value) for value in heard)
    return decibels(sum(playing) / len(playing)) + 2.3, decibels(peak * peak), len(playing) / len(powers)


def lines(score, sound):
    whole, notes = loud(score, sound)[0], score.notes
    for line in dict.fromkeys(note.line.name for note in notes):
        score.notes = [note for note in notes if note.line.name == line]
        level, peak, share = loud(score, sound)
        print(f'   {line:14} {level - whole:6.1f}, peak {peak - whole:5.1f}, plays {share * 100:.0f}%')
    score.notes = notes


def instruments(sound):
    """Each plays the same few notes where it is at home."""
    low = {
        'bass': 'D2',
        'lowstrings': 'D2',
        'timpani': 'D2',
        'cello': 'G2',
        'bassoon': 'G2',
        'violin': 'G4',
        'oboe': 'G4',
        'kalimba': 'G4',
        'harpsichord': 'G4',
        'glocken': 'G5',
        'celesta': 'G5',
        'musicbox': 'G5',
        'flute': 'G5',
    }
    for instrument in INSTRUMENTS:
        first = sum(STEPS[note[0]] + 12 * int(note[1]) + 12 for note in [low.get(instrument, 'G3')])
        keys = [name(first + step).replace('Eb', 'D#').replace('Bb', 'A#') for step in (0, 4, 7, 9, 12, 9, 7, 4)]
        score = Score(f'tempo 80\nroom 0\n{instrument} mf : {" ".join(keys[:4])} | {" ".join(keys[4:])}')
        level, peak, _ = loud(score, sound)
        print(f'{instrument:12} {level:6.1f}, peak {peak:6.1f}; its level is {INSTRUMENTS[instrument].level}')


def main():
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument('scores', nargs='*', type=pathlib.Path, metavar='SCORE')
    options.add_argument('--lines', action='store_true')
    options.add_argument('--instruments', action='store_true')
    options = options.parse_args()
    with tempfile.TemporaryDirectory() as folder:
        sound = pathlib.Path(folder) / 'sound.wav'
        if options.instruments:
            instruments(sound)
        for path in options.scores:
            score, built = Score(path.read_text()), BUILT / path.resolve().relative_to(play.HERE).with_suffix('.ogg')
            print(f'{path.stem}: {measures(score, built) if built.exists() else "not built yet"}')
            for fault in Checker(score).check():
                print('  ', fault)
            if options.lines:
                lines(score, sound)


if __name__ == '__main__':
    main()
