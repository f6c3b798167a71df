"""The pages of the home screen that lead to moods and to old favourites: pictures side by side, with slanting edges."""
from covers import letter_at_number_nine, salt_and_stars, three_doors
from interface.moods import tile
from kit.pen import *

W, H, SLANT = 1000, 420, 70


def strips(drawings):
    """Each drawing is as wide as its strip, and what matters is in its middle."""
    wide = (W + SLANT) / len(drawings)
    text, edges = '', ''
    for i, drawing in enumerate(drawings):
        x = i * wide - SLANT
        text += clipped(
            f'M{x + SLANT:.0f} 0 H{x + SLANT + wide + 2:.0f} L{x + wide + 2:.0f} {H} H{x:.0f} Z',
            group(drawing, at=(x + (wide + SLANT) / 2, 0)),
        )
        if i:
            edges += f'M{x + SLANT:.0f} -10 L{x:.0f} {H + 10} '
    return text + stroke(edges, '#fff6ec', 12)


def cover(story, x, y, scale):
    """The place of a cover's field that stands in the middle of the upper edge."""
    return group(story.scene(False), at=(-x * scale, -y * scale), scale=scale)


def pictures():
    moods = [group(tile(mood), at=(-224, -6), scale=0.96) for mood in ('TENDER', 'PLAYFUL', 'EERIE', 'COSY')]
    stories = [cover(salt_and_stars, 540, 640, 0.52), cover(letter_at_number_nine, 540, 760, 0.5)]
    stories.append(cover(three_doors, 560, 700, 0.5))
    for name, drawings in (('WHATS_YOUR_MOOD', moods), ('TALEVORA_RETRO', stories)):
        yield Picture(f'UI/StorySelection/MoodRetroBanners/{name}', W, H, strips(drawings))
