#!/usr/bin/env python3
"""Has a score played by sampled instruments: play.py SCORE OGG. README.md says how scores are written."""
import math
import pathlib
import random
import re
import shlex
import struct
import subprocess
import sys
import tempfile

from instruments import DRUMS, HELD, INSTRUMENTS, PEDAL
from score import Score, Wrong

HERE = pathlib.Path(__file__).resolve().parent
sys.path.insert(0, str(HERE.parent))
import cache

FONT = '/usr/share/sounds/sf3/MuseScore_General_Lite.sf3'
RATE = 44100
MUSIC_LUFS, SOUND_LUFS = -20, -18  # how loud they are: one reads by the music
TAIL = 5  # seconds that a room needs to fall silent
MUSIC = 20  # seconds from which on it is music: played by people, not by a machine


class Midi:
    TICKS = 2000  # a second
    BANK, BREATH, VOLUME, SEAT, EXPRESSION, ROOM, CHORUS, NOTHING = 0, 2, 7, 10, 11, 91, 93, 20
    DRUMS = 9  # their channel

    def __init__(self):
        self.events = []

    def add(self, seconds, kind, channel, *data):
        self.events.append((max(0, round(seconds * self.TICKS)), len(self.events), bytes([kind | channel, *data])))

    def control(self, seconds, channel, number, value):
        self.add(seconds, 0xB0, channel, number, limit(value))

    def program(self, channel, number):
        self.add(0, 0xC0, channel, number)

    def note(self, start, end, channel, key, strength):
        self.add(start, 0x90, channel, key, strength)
        self.add(end, 0x80, channel, key, 0)

    def write(self, path):
        track, now = bytearray(b'\0\xff\x51\x03' + (500000).to_bytes(3, 'big')), 0
        for at, _, data in sorted(self.events):
            wait, now = at - now, at
            size = [wait & 127]
            while wait > 127:
                wait >>= 7
                size.insert(0, wait & 127 | 128)
            track += bytes(size) + data
        track += b'\0\xff\x2f\0'
        head = struct.pack('>IHHH', 6, 0, 1, self.TICKS // 2)
        path.write_bytes(b'MThd' + head + b'MTrk' + struct.pack('>I', len(track)) + track)


def limit(value, low=0, high=127):
    return int(min(high, max(low, round(value))))


class Musician:
    """Plays one line as somebody would: no two notes quite alike, phrases that rise and fall."""

    def __init__(self, score, name, notes, chance):
        self.score, self.notes, self.chance = score, notes, chance
        self.instrument = name.split('/')[0]
        self.is_drum = self.instrument in DRUMS
        self.plays = DRUMS[self.instrument] if self.is_drum else INSTRUMENTS[self.instrument]
        self.middle = sum(note.key for note in notes) / len(notes)
        self.is_music = score.length > MUSIC
        self.late = 0.0  # wanders

    def sit(self, midi, channel):
        plays = self.plays
        midi.control(0, channel, Midi.BANK, plays.bank)
        midi.control(0, channel, Midi.VOLUME, 127 * 10 ** ((plays.level - 8) / 40))
        midi.control(0, channel, Midi.SEAT, 64 + 63 * plays.seat)
        midi.control(0, channel, Midi.ROOM, 127 * plays.room * self.score.room)
        midi.control(0, channel, Midi.CHORUS, 0)
        midi.control(0, channel, Midi.BREATH, 64)
        midi.control(0, channel, Midi.EXPRESSION, 127)
        midi.program(channel, plays.program)

    def play(self, midi, channel):
        strokes = sorted(self.stroke(i, note) for i, note in enumerate(self.notes))
        for i, (key, start, end, strength, _) in enumerate(strokes):
            if i + 1 < len(strokes) and strokes[i + 1][0] == key:  # or its end would silence the next of the same key
                end = max(start + 0.01, min(end, strokes[i + 1][1] - 0.01))
            midi.note(start, end, channel, key, strength)
        if self.plays.rings == HELD:  # the whole line swells with the tone that came last
            tones = sorted((start, end, loud) for _, start, end, _, loud in strokes)
            begins = [start for start, _, _ in tones[1:]] + [self.score.length + TAIL]
            for (start, end, loud), following in zip(tones, begins):
                if following - start > 0.05:
                    self.swell(midi, channel, start, min(end, following), loud)

    def stroke(self, i, note):
        """Key, start, end, strength and loudness."""
        score, plays, chance = self.score, self.plays, self.chance
        loud = self.loudness(note)
        if self.is_music:
            self.late = 0.7 * self.late + chance.uniform(-0.004, 0.004)
            start = score.time(note.at) + 0.012 + self.late + chance.uniform(0, 0.006)
        else:  # a sound comes at once
            start = score.time(note.at)
        if not self.is_drum:
            together = [other.key for other in self.notes[max(0, i - 6) : i + 7] if other.at == note.at]
            strum = plays.strum if note.line.strum is None else note.line.strum
            start += sorted(together).index(note.key) * strum
        end = max(start + 0.05, self.end(note))
        start -= plays.early
        if score.loops and start < 0:  # it is heard at the end, and goes on under the beginning
            start, end = start + score.length, end + score.length
        if self.is_drum:
            strength = limit(127 * loud * 10 ** (plays.level / 40), 6)
        elif plays.rings == HELD:  # their swelling makes them loud
            strength = limit(60 + 50 * loud)
        else:
            strength = limit(127 * loud, 8)
        return note.key, start, end, strength, loud

    def loudness(self, note):
        beat, phrase = note.at % self.score.beats, note.at / self.score.beats % 4 / 4
        loud = note.loud + 0.07 * math.sin(math.pi * min(1, phrase * 1.15)) - 0.035
        if beat < 0.01:
            loud += 0.05
        elif abs(beat - round(beat)) > 0.01:
            loud -= 0.03
        if note.is_tune:
            loud += max(-0.09, min(0.09, (note.key - self.middle) * 0.012))
        return loud + self.chance.uniform(-0.03, 0.03)

    def end(self, note):
        end = self.score.time(note.at + note.length)
        if self.plays.rings == HELD:
            return end + 0.04
        if self.plays.rings != PEDAL:
            return end + self.plays.rings
        if note.over and not note.is_tune:
            return max(end, self.score.time(note.over.end)) + 0.05
        return end + 0.25

    @staticmethod
    def swell(midi, channel, start, end, loud):
        """A long note of a bow or of breath grows and sinks."""
        length = end - start
        steps = max(1, int(length / 0.08))
        for step in range(steps):
            through, shape = step / steps, 0
            if length >= 0.5:
                shape = 0.10 * math.sin(math.pi * through) * min(1, length) - 0.04 - 0.06 * through**3
            breath = limit(127 * (loud * 0.85 + 0.08 + shape), 12)
            midi.control(start + through * length - 0.005, channel, Midi.BREATH, breath)


def perform(score, seed):
    midi, chance, lines = Midi(), random.Random(seed), {}
    for note in score.notes:
        lines.setdefault(note.line.name, []).append(note)
    channels = iter([channel for channel in range(16) if channel != Midi.DRUMS])
    midi.control(0, Midi.DRUMS, Midi.VOLUME, 110)
    midi.control(0, Midi.DRUMS, Midi.ROOM, 60 * score.room)
    midi.program(Midi.DRUMS, int(score.kit))
    for name, notes in lines.items():
        musician = Musician(score, name, notes, chance)
        channel = Midi.DRUMS
        if not musician.is_drum:
            channel = next(channels, None)
            if channel is None:
                raise Wrong('more than 15 instruments')
            musician.sit(midi, channel)
        musician.play(midi, channel)
    midi.control(score.length + TAIL, 0, Midi.NOTHING, 0)  # fluidsynth plays until here
    return midi


def run(*command):
    done = subprocess.run([str(word) for word in command], capture_output=True, text=True)
    if done.returncode:
        raise Wrong(f'{command[0]}: {done.stderr.strip()}')
    return done.stderr


def synthesize(score, seed, sound):
    """What the musicians play, as long as the room sounds on."""
    notes, font = sound.with_suffix('.mid'), sound.with_suffix('.font')
    perform(score, seed).write(notes)
    # Only the instruments that play are unpacked. Otherwise every channel begins with a grand piano.
    font.write_text(f'load {FONT} 0\n')
    spare = ['synth.dynamic-sample-loading=1', 'synth.default-soundfont=', 'player.reset-synth=0']
    room = {'room-size': 0.35 + 0.5 * score.room, 'damp': 0.35, 'width': 1, 'level': 1}
    settings = [f'synth.reverb.{name}={value}' for name, value in room.items()] + spare
    options = [word for setting in settings for word in ('-o', setting)]
    run(
        'fluidsynth',
        '-niq',
        '-F',
        sound,
        '-T',
        'wav',
        '-O',
        'float',
        '-r',
        RATE,
        '-g',
        0.5,
        '-C',
        0,
        *options,
        '-f',
        font,
        notes,
    )


EAR = 'highpass -1 38 highpass -1 38 treble 4 1500'.split()  # about as an ear weighs what it hears


def level(kind, sound, *effects):
    told = run('sox', sound, '-n', *effects, 'stats', '-w', 0.2)
    return float(re.search(kind + r'\s+(-?[\d.]+|-inf)', told)[1])


def loudness(sound, moment=False):
    """LUFS without gates, or those of the loudest fifth of a second."""
    return level('RMS Pk dB' if moment else 'RMS lev dB', sound, *EAR) - 0.691 + 3.01


def play(name, text, ogg):
    score = Score(text)
    with tempfile.TemporaryDirectory() as folder:
        folder = pathlib.Path(folder)
        whole, cut, done = (folder / f'{step}.wav' for step in ('whole', 'cut', 'done'))
        fine = ['-r', RATE, '-c', 2, '-b', 32, '-e', 'floating-point']
        layers = []
        if score.notes:
            layers.append(folder / 'notes.wav')
            synthesize(score, name, layers[0])
        for number, noise in enumerate(score.noises):
            layers.append(folder / f'{number}.wav')
            run('sox', '-R', '-n', *fine, layers[-1], *shlex.split(noise))
        mixed = sum((['-v', 1, layer] for layer in layers), ['-m'] if len(layers) > 1 else [])
        run('sox', '-R', *mixed, *fine, whole, 'pad', 0, TAIL + (score.seconds or 0))

        if score.loops:  # what sounds on at the end lies under the beginning
            length = f'{round((score.seconds or score.length) * RATE)}s'
            rest, first = folder / 'rest.wav', folder / 'first.wav'
            run('sox', whole, rest, 'trim', length)
            run('sox', whole, first, 'trim', 0, length)
            run('sox', '-m', '-v', 1, first, '-v', 1, rest, *fine, cut, 'trim', 0, length)
        else:
            length = score.seconds or score.length + (3 if score.length > MUSIC else 1)
            run('sox', whole, cut, 'trim', 0, length, 'fade', 't', 0, length, min(2.5, length * 0.4))

        # A piece counts as a whole, a sound by its loudest moment. The highest peaks are pressed down, 6 decibels
        # lower since compand knows nothing above 0.
        is_music = score.length > MUSIC
        gain = (MUSIC_LUFS if is_music else SOUND_LUFS) + score.gain - loudness(cut, moment=not is_music)
        soft = '0,0.05', '3:-90,-90,-10.5,-10.5,0,-7.5', 0, -90
        run('sox', '-R', cut, '-b', 16, done, 'gain', gain - 6, 'compand', *soft, 'gain', 6)
        run('oggenc', '--quiet', '--serial', 1, '--quality', 3, '--output', ogg, done)


def main():
    if len(sys.argv) != 3:
        sys.exit('usage: play.py SCORE OGG')
    path, ogg = map(pathlib.Path, sys.argv[1:])
    try:
        text = path.read_text()
        player = [(HERE / file).read_bytes() for file in ('instruments.py', 'score.py', 'play.py')]
        cache.make(
            ogg, [path.stem.encode(), text.encode(), *player], lambda unfinished: play(path.stem, text, unfinished)
        )
        cache.tidy()
    except (Wrong, OSError) as e:
        sys.exit(f'{path}: {e}')


if __name__ == '__main__':
    main()
