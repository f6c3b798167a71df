"""Who looks over the edge of a popup, and why: down to where its box begins."""
import dataclasses

from kit.body import POSES, Figure
from kit.pen import *
from people.expressions import EXPRESSIONS
from people.extras import crown
from people.figures import PEOPLE, body, eyes, features, hair, hair_behind, head, headwise, mouth, part, posed, sign

# name: (person, pose, expression)
ONLOOKERS = {
    'Asks': ('Maya', 'gesture', 'smile'),  # leaving already?
    'Comforts': ('Nurse', 'gesture', 'sad'),  # no lives left
    'Dark': ('Electrician', 'hold', 'nervous'),  # no internet
    'Explains': ('Lind', 'gesture', 'idle'),  # something doesn't work on this device
    'Gives': ('Baker', 'hold', 'happy'),  # a reward
    'Listens': ('Noah', 'gesture', 'smile'),  # a question about reading
    'Misses': ('Hanna', 'hip', 'sad'),  # there is no video
    'Redeems': ('Pelham', 'phone', 'smirk'),  # a code
    'Redeemed': ('Pelham', 'gesture', 'happy'),
    'Seeks': ('Hanna', 'hold', 'smile'),  # looking for a video
    'Waits': ('Caretaker', 'hold', 'idle'),  # please wait
    'Wishes': ('Amara', 'hold', 'smile'),  # something is missing
}
SEEN, SIZE = (120, -60, 824, 790), (740, 710)
# The box begins at the elbow, so the hand is held higher than on the stage: its sleeve is seen, too.
RAISED = {
    'gesture': dict(far=((664, 742), (724, 616)), far_hand=('open', -142)),
    'hold': dict(far=((676, 752), (716, 634))),
    'phone': dict(far=((664, 752), (690, 640))),
}


def raised(look, pose):
    figure = posed(look, pose)
    if f'{pose} {look.holds}' in POSES:  # Caspar's, and what is held in both hands
        return figure
    return Figure(look.build, dataclasses.replace(figure.pose, **RAISED.get(pose, {})), figure.thing)


def bust(person, pose, expression, outfit=None, wears=''):
    look = PEOPLE[person]
    figure, mood, style = raised(look, pose), EXPRESSIONS[expression], look.hairstyles[0]
    cut, color = next(one for one in look.outfits if outfit in (None, one[0]))
    return group(
        headwise(look, hair_behind(look, style)),
        body(figure, look.skin),
        part('outfits', cut).draw(figure, color),
        headwise(
            look,
            head(look),
            features(look, mood),
            mouth(look, mood),
            eyes(look, mood),
            hair(look, style),
            wears,
            sign(mood),
        ),
        at=(0, look.build.down - 20),
    )


def glad(look):
    """At the end of a chapter its heroine or hero is happy for the reader."""
    pose = next((pose for pose in ('gesture', 'hold', 'hip') if pose in look.poses), look.poses[0])
    return look.name, pose, 'happy'


def room_above(look):
    """How far a tower of hair rises above 0, where that of others ends."""
    above = getattr(part('hair', look.hairstyles[0]), 'ABOVE', 0)
    return max(0, above - 255 - look.build.down - look.build.sink)


def pictures():
    for look in PEOPLE.values():
        seen, size = bust(*glad(look)), 730 / (730 + room_above(look))
        if size < 1:
            seen = group(seen, at=(532 * (1 - size), 730 * (1 - size)), scale=size)
        yield Picture(f'UI/Onlookers/Glad/{look.name}', *SIZE, seen, view=SEEN)
    queen = group(bust(*glad(PEOPLE['Amara']), 'gown', crown()), at=(84, 117), scale=0.84)  # with room for her crown
    yield Picture('UI/Onlookers/Glad/Amara-gown', *SIZE, queen, view=SEEN)
    yield Picture('UI/Onlookers/Glad/Amara-coat', *SIZE, bust(*glad(PEOPLE['Amara']), 'coat'), view=SEEN)
    for name, who in ONLOOKERS.items():
        yield Picture(f'UI/Onlookers/{name}', *SIZE, bust(*who), view=SEEN)
