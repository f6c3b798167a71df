"""Where Maya and Noah are seen from near. They stand in Stories/Story155/Together.xml: the player has dressed her."""
import scenes.rooftop
import scenes.third_floor
import scenes.train
from closeups.two import drawn
from kit.closeups import *


def seat():
    """Behind both, with a cloth for their heads."""
    return (
        form('M130 2060 V760 Q130 560 330 560 H1206 Q1406 560 1406 760 V2060 Z', '#2c4a72', 44, 9)
        + stroke('M768 600 V2060', '#223a5e', 12)
        + ''.join(form(f'M{x} 566 H{x + 440} V860 Q{x + 220} 890 {x} 860 Z', '#8a94b4', 14, 4) for x in (240, 856))
    )


def pictures():
    # They go up side by side, one step at a time.
    stairs = group(drawn(scenes.third_floor, '/ThirdFloor-Night'), at=(-1382, -420), scale=1.9)
    yield closeup('CountingStairs', stairs, NIGHT.people)

    # He is asleep before the next station.
    train = group(drawn(scenes.train, 'Train-Night'), at=(-640, -700), scale=1.8)
    yield closeup('OnHerShoulder', train + seat(), NIGHT.people)

    # He says it. It takes four words.
    roof = drawn(scenes.rooftop, '/Rooftop-Evening')
    yield closeup('FourWords', group(roof, at=(-560, -260), scale=1.5), EVENING.people)

    # For once every note is right.
    last_light = blend('screen', glow(768, 760, 900, None, '#ffb56e', 0.45))
    lamps = group(scenes.rooftop.bulbs(EVENING), at=(-230, 100), scale=1.3)
    yield closeup('Dance', group(roof, at=(-500, -180), scale=1.4) + last_light + lamps, EVENING.people)
