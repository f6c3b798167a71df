"""For once every note is right. She has his jumper on again, over whatever she wears."""
import scenes.rooftop
from kit.body import Pose
from kit.closeups import *
from people.acting import actor, in_light, put


def pictures():
    roof = next(picture for picture in scenes.rooftop.pictures() if picture.path.endswith('/Rooftop-Night')).body
    roof = group(roof, at=(-560, -140), scale=1.5)
    hers = Pose(
        far=((752, 395), (748, 250)),
        far_hand=('open', 176),
        near=((480, 712), (640, 660)),
        near_hand=('flat', -96),
        tilt=10,
        sway=(16, 6, -34),
    )
    his = Pose(
        far=((752, 400), (748, 262)),
        far_hand=('grip', 176),
        near=((460, 712), (630, 670)),
        near_hand=('flat', -96),
        tilt=8,
        sway=(12, 4, -20),
    )
    maya = actor('Maya', hers, 'jumper', '#8566d6', 'happy', blink=True, nod=-8)
    noah = actor('Noah', his, 'jumper', '#e8603c', 'smile', nod=6)
    both = put(noah, 1016, 730, 1.3, mirrored=True) + put(maya, 520, 800, 1.3)
    frame = f'<clipPath id="frame">{box(20, 20, WIDTH - 40, HEIGHT - 40)}</clipPath>'
    people = in_light(
        both,
        shade='#8a80cc',
        rim='#d8e4ff',
        toward=(0.3, -1),
        wide=9,
        lamps=[(768, 1500, 900, '#ffd8a8')],
        area=(0, 0, WIDTH, HEIGHT),
    )
    yield closeup('Dance', roof + frame + people)
