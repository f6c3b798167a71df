"""Who plays, where they sit and how loud they are. `check.py --instruments` measures the levels."""
from typing import NamedTuple

HELD = 'held'  # sounds as long as its note
PEDAL = 'pedal'  # until the chord changes


class Instrument(NamedTuple):
    bank: int
    program: int
    level: float  # decibels
    seat: float  # from left -1 to right 1
    room: float  # how much of it one hears
    rings: str | float  # HELD, PEDAL, or so many seconds after its note
    early: float = 0  # seconds: bows and breath need a moment to speak
    strum: float = 0  # seconds between the tones of a chord
    is_bass: bool = False  # takes the fifth below when there is one


INSTRUMENTS = {
    'piano': Instrument(8, 0, 2, -0.10, 0.5, PEDAL, strum=0.006),
    'epiano': Instrument(0, 4, -6, 0.10, 0.5, PEDAL),
    'celesta': Instrument(0, 8, 2, 0.35, 0.8, 1.5),
    'glocken': Instrument(0, 9, 2, 0.40, 0.8, 1.5),
    'musicbox': Instrument(0, 10, 7, 0.20, 0.8, 1.5),
    'vibes': Instrument(0, 11, 0, 0.25, 0.7, PEDAL),
    'marimba': Instrument(0, 12, 2, 0.25, 0.5, 0.5),
    'guitar': Instrument(0, 24, -2, -0.25, 0.5, PEDAL, strum=0.022),
    'ukulele': Instrument(8, 24, -4, -0.25, 0.4, 0.3, strum=0.018),
    'harp': Instrument(0, 46, 0, -0.35, 0.8, 1.5, strum=0.045),
    'kalimba': Instrument(0, 108, 3, 0.30, 0.6, 0.8),
    'bass': Instrument(0, 32, -4, 0.00, 0.2, 0.05, is_bass=True),
    'pizzicato': Instrument(0, 45, 5, 0.20, 0.7, 0.3, is_bass=True),
    'timpani': Instrument(0, 47, 1, 0.10, 0.9, 1.0),
    'harpsichord': Instrument(0, 6, 2, 0.25, 0.7, 0.1),
    'accordion': Instrument(17, 21, -2, 0.20, 0.5, HELD, early=0.03),
    'violin': Instrument(17, 40, -4, -0.20, 0.9, HELD, early=0.06),
    'viola': Instrument(17, 41, -5, 0.15, 0.9, HELD, early=0.08),
    'cello': Instrument(17, 42, -8, 0.20, 0.8, HELD, early=0.08),
    'lowstrings': Instrument(17, 43, -4, 0.10, 0.6, HELD, early=0.06, is_bass=True),
    'strings': Instrument(17, 49, -6, 0.00, 0.9, HELD, early=0.12),
    'violins': Instrument(17, 48, -5, -0.25, 0.9, HELD, early=0.06),
    'tremolo': Instrument(17, 44, 1, 0.00, 0.9, HELD, early=0.04),
    'choir': Instrument(17, 53, -5, 0.00, 1.0, HELD, early=0.02),
    'trumpet': Instrument(17, 56, -8, 0.25, 0.9, HELD),
    'horn': Instrument(17, 60, -5, -0.25, 1.0, HELD, early=0.05),
    'oboe': Instrument(17, 68, -8, 0.10, 0.9, HELD),
    'coranglais': Instrument(17, 69, -1, 0.15, 0.9, HELD),
    'bassoon': Instrument(17, 70, -6, 0.15, 0.8, HELD),
    'clarinet': Instrument(17, 71, -6, 0.15, 0.8, HELD, early=0.035),
    'flute': Instrument(17, 73, -9, -0.15, 0.9, HELD, early=0.03),
    'pad': Instrument(17, 89, 5, 0.00, 0.7, HELD, early=0.15),
}


class Drum(NamedTuple):
    """A stroke without a pitch."""

    key: int  # of the brush kit
    level: float
    rings: float = 0.2
    early: float = 0
    strum: float = 0


DRUMS = {
    'kick': Drum(36, -11),
    'rim': Drum(37, -8),
    'brush': Drum(38, -8),
    'clap': Drum(39, -12),
    'sweep': Drum(39, -10),
    'hat': Drum(42, -12),
    'tom': Drum(45, -6),
    'cymbal': Drum(49, -10),
    'ride': Drum(51, -12),
    'tambourine': Drum(54, -12),
    'bongo': Drum(60, -8),
    'conga': Drum(63, -8),
    'shaker': Drum(70, -9),
    'block': Drum(76, -10),
    'triangle': Drum(81, -12),
}
