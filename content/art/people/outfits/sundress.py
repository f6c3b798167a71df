"""A summer dress with straps and scattered flowers."""
from kit.cloth import *


def draw(b, color):
    top, low = strapless(b, 1016), skirt(b, 1000, 64)
    straps = mirrored(
        stroke(
            f'M{b.side(800) - 40} 776 C{b.side(800) - 46} 720 {500 + b.neck + 44} 680 {500 + b.neck + 36} 646',
            INK,
            24,
        )
        + stroke(
            f'M{b.side(800) - 40} 780 C{b.side(800) - 46} 720 {500 + b.neck + 44} 680 {500 + b.neck + 36} 646',
            color,
            12,
        ),
        500,
    )
    flowers = ''.join(
        group(
            ''.join(oval(0, -9, 6, 8, WHITE, more=f'transform="rotate({a})"') for a in range(0, 360, 72))
            + oval(0, 0, 5, fill=GOLD),
            at=(310 + (i * 97) % 400, 800 + i * 27),
            scale=1.1,
            turn=i * 31,
        )
        for i in range(27)
    )
    return (
        straps
        + solid(color, low)
        + clipped(low, flowers)
        + fold(
            color,
            'M440 1040 C410 1200 380 1350 364 1500',
            'M500 1050 C500 1200 490 1360 480 1500',
            'M560 1040 C590 1200 610 1350 620 1500',
        )
        + solid(color, top)
        + clipped(top, flowers)
        + belt(b, 996, light(color, 0.5))
    )
