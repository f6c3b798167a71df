"""The body that clothes are cut for. A figure is drawn on 1000 x 1500, its middle at x = 500."""
import math

from kit.pen import *

MIDDLE = 500


class Body:
    """Half widths at the places that a tailor measures. `akimbo` puts the viewer's left hand behind the hip."""

    def __init__(self, neck, shoulder, chest, waist, hip, arm, akimbo=False):
        self.neck, self.shoulder, self.chest, self.waist, self.hip, self.arm = neck, shoulder, chest, waist, hip, arm
        self.akimbo = akimbo

    def side(self, y, ease=0):
        """Where the right side of the trunk runs at a height."""
        places = [
            (700, self.chest + 2),
            (800, self.chest - 5),
            (865, self.chest),
            (990, self.waist),
            (1150, self.hip),
            (1280, self.hip + 2),
            (1500, self.hip - 10),
        ]
        for (y0, x0), (y1, x1) in zip(places, places[1:]):
            if y <= y1:
                t = max(0, (y - y0) / (y1 - y0))
                return MIDDLE + ease + x0 + (x1 - x0) * t * t * (3 - 2 * t)
        return MIDDLE + ease + places[-1][1]

    def sides(self, top, bottom, ease=0):
        steps = max(1, round((bottom - top) / 60))
        return [
            (self.side(top + (bottom - top) * i / steps, ease), top + (bottom - top) * i / steps)
            for i in range(steps + 1)
        ]

    def shoulder_line(self, ease=0):
        """From the neck to where the arm begins."""
        return [
            (MIDDLE + self.neck + 24, 634 - ease),
            (MIDDLE + self.shoulder - 58, 662 - ease),
            (MIDDLE + self.shoulder - 34, 690),
        ]

    def trunk(self):
        return symmetric(
            [(MIDDLE + self.neck, 500), (MIDDLE + self.neck, 596), *self.shoulder_line(), *self.sides(800, 1500)]
        )

    def joints(self, sign):
        """Shoulder, elbow and wrist of the arm on the viewer's left (-1) or right (1)."""
        x = MIDDLE + sign * (self.shoulder - self.arm - 2)
        if self.akimbo and sign < 0:
            return [(x, 722), (x - 108, 925), (MIDDLE - self.waist + 6, 1068)]
        return [(x, 722), (x + sign * 36, 915), (x + sign * 50, 1105)]

    def sleeve(self, sign, length=1.0, ease=0, flare=0):
        """The outline of an arm down to this share of its length, wider by `ease`, at its end by `flare` more."""
        a, b, c = self.joints(sign)
        outer, inner = [], []
        for i in range(1, 10):
            t = i / 9 * length
            (p, q, u) = (a, b, t * 2) if t < 0.5 else (b, c, t * 2 - 1)
            x, y = p[0] + (q[0] - p[0]) * u, p[1] + (q[1] - p[1]) * u
            bend = min(1, max(0, (t - 0.36) / 0.28))  # the elbow is round
            angle = math.atan2(b[1] - a[1], b[0] - a[0]) * (1 - bend) + math.atan2(c[1] - b[1], c[0] - b[0]) * bend
            half = self.arm * (1 - 0.1 * t - 0.4 * max(0, t - 0.45) / 0.55) + ease + flare * (i / 9) ** 2
            dx, dy = sign * half * math.sin(angle), -sign * half * math.cos(angle)
            outer.append((x + dx, y + dy))
            inner.append((x - dx, y - dy))
        tip = self.shoulder + ease
        top = [
            (MIDDLE + sign * x, y)
            for x, y in ((self.shoulder - 58, 662 - ease), (tip - 24, 678 - ease * 0.7), (tip - 5, 706))
        ]
        there, back = [*top, *outer], [*reversed(inner), (MIDDLE + sign * (self.shoulder - 80), 720)]
        if sign < 0:  # all outlines run the same way round, so that they can grow together
            there, back = back[::-1], there[::-1]
        return curve(*there) + f' L{back[0][0]:.1f} {back[0][1]:.1f}' + through(back) + ' Z'

    def sleeves(self, length=1.0, ease=0, flare=0):
        return [self.sleeve(sign, length, ease, flare) for sign in (-1, 1)]

    def creases(self, color=INK, width=5, top=792, bottom=880, ease=0):
        """Between arm and trunk."""
        right = curve(*self.sides(top, bottom, ease))
        return mirrored(stroke(right, color, width), MIDDLE)

    def hand(self, sign):
        """Its outline, and the lines between the fingers."""
        _, elbow, wrist = self.joints(sign)
        turn = math.degrees(math.atan2(wrist[1] - elbow[1], wrist[0] - elbow[0])) - 90
        size = self.arm / 35
        outline = (
            'M-18 -16 C-21 10 -31 26 -29 50 C-28 70 -25 92 -18 106 C-13 115 -3 116 2 109 C9 112 15 106 16 97 '
            'C20 86 21 70 20 56 C26 66 33 66 34 57 C36 40 29 18 18 2 L17 -16 Z'
        )
        if sign < 0:
            outline = (
                'M17 -16 L18 2 C29 18 36 40 34 57 C33 66 26 66 20 56 C21 70 20 86 16 97 C15 106 9 112 2 109 '
                'C-3 116 -13 115 -18 106 C-25 92 -28 70 -29 50 C-31 26 -21 10 -18 -16 Z'
            )
        lines = 'M-14 68 C-14 84 -12 95 -9 104 M0 68 C1 84 3 96 3 107 M20 56 C17 48 15 40 14 32'
        return [moved(d, wrist, turn, (-sign * size, size)) for d in (outline, lines)]

    def draw(self, skin):
        line = dark(skin, 0.45)
        hands = [self.hand(sign) for sign in (-1, 1) if not (self.akimbo and sign < 0)]
        trunk = self.trunk()
        throat = oval(MIDDLE + 10, 548, self.neck + 30, 70, dark(skin, 0.34), more='opacity=".55"')
        bones = mirrored(
            stroke(
                f'M{MIDDLE + 20} 676 C{MIDDLE + 50} 662 {MIDDLE + 90} 664 ' f'{MIDDLE + self.shoulder - 66} 676',
                line,
                4,
                'opacity=".55"',
            ),
            MIDDLE,
        )
        return (
            solid(skin, *self.sleeves(), trunk, *(outline for outline, _ in hands))
            + ''.join(stroke(lines, dark(skin, 0.5), 3.5) for _, lines in hands)
            + clipped(trunk, throat)
            + bones
            + self.creases(line)
            + stroke(f'M{MIDDLE} 1310 V1500', line, 5)
        )
