"""Dove, the pet of story 168. The wedding ordered doves; from below, she is one."""
from kit.fur import *

SILK, CREASE = '#ffffff', '#b7a8dc'
NECK = 58  # how much higher than other pets she holds her face


def plume(points, color, deep=12, *inside):
    return furry(curve(*points, closed=True), color, *inside, deep=deep)


def silk(x, y, size=1.0):
    """Her white bow."""
    drawn = ''
    for k in (-1, 1):
        tail = curve((k * 4, 0), (k * 34, 30), (k * 62, 92), (k * 40, 84), (k * 18, 98), (-k * 6, 30), closed=True)
        drawn += furry(tail, SILK, ink([(k * 8, 14), (k * 24, 46), (k * 36, 80)], 6, CREASE), deep=8 * k, line=6)
    for k in (-1, 1):
        loop = curve((0, 0), (k * 40, -44), (k * 104, -58), (k * 128, -18), (k * 112, 32), (k * 54, 34), closed=True)
        folds = ink([(k * 14, -4), (k * 50, -24), (k * 88, -26)], 8, CREASE)
        folds += ink([(k * 16, 6), (k * 48, 12), (k * 76, 8)], 6, CREASE)
        drawn += furry(loop, SILK, folds, deep=10, line=6)
    knot = curve((-24, -24), (0, -28), (24, -24), (28, 0), (22, 26), (0, 29), (-22, 26), (-28, 0), closed=True)
    pressed = ink([(-6, -18), (-10, 0), (-5, 18)], 6, CREASE)
    return group(drawn, furry(knot, SILK, pressed, deep=8, line=6), at=(x, y), scale=size)


def body(kind):
    white, beak = kind['fur'], kind['mark']
    d = both_sides(
        [(0, -330), (70, -318), (112, -284), (152, -236), (186, -160), (196, -84), (170, -18), (110, 0), (0, 2)]
    )
    foot = [(92, -16), (126, -54), (160, -58), (196, -26), (232, 2), (204, 14), (184, 6), (162, 18), (140, 8)]
    foot += [(112, 14), (94, 4)]
    toes = [(150, -44), (152, -20), (150, 2)], [(170, -42), (184, -20), (196, -4)]
    webs = ''.join(ink(line, 5, dark(beak, 0.4)) for line in toes)
    feet = ''.join(group(plume(foot, beak, 8 * k, webs), scale=(k, 1)) for k in (-1, 1))
    down_ = ''.join(
        ink([(x - 15, y), (x, y + 10), (x + 15, y)], 6, kind['shade'])
        for y, xs in ((-70, (-160, 160)), (-104, (-168, 168)), (-36, (-146, 146)))
        for x in xs
    )
    return furry(d, white, down_, deep=26) + feet


def head(kind):
    """With as much neck as a pet has room for, and what she wears around it."""
    white = kind['fur']
    d = both_sides(
        [(0, -378), (66, -370), (122, -326), (146, -252), (140, -178), (104, -122), (76, -78), (74, -24), (92, 30)],
        [(92, 30), (44, 44), (0, 48)],
    )
    rouge = glow(-108, -142, 40, 30, kind['blush'], 0.85) + glow(108, -142, 40, 30, kind['blush'], 0.85)
    throat = curve((-90, -112), (0, -84), (90, -112), (80, -66), (0, -40), (-80, -66), closed=True)
    under = shape(throat, kind['shade'], more='opacity=".7"')
    tuft = ''
    for turn, long in ((-30, 44), (28, 50), (-2, 64)):
        feather = curve((0, 14), (15, -long * 0.4), (4, -long), (-13, -long * 0.5), closed=True)
        tuft += group(furry(feather, white, deep=6, line=6), at=(turn * 0.4, -372), turn=turn)
    return tuft + furry(d, white, rouge, under, deep=26) + silk(0, 14)


def tail(kind):
    white, drawn = kind['fur'], ''
    for turn, long in ((76, 150), (52, 176), (28, 168)):
        edge = (-20, 10), (-30, -long * 0.5), (-12, -long * 0.92), (6, -long), (22, -long * 0.86), (30, -long * 0.4)
        feather = curve(*edge, (20, 10), closed=True)
        rib = ink([(0, -20), (0, -long * 0.5), (4, -long * 0.8)], 6, kind['shade'])
        drawn += group(furry(feather, white, rib, deep=12), at=(0, 0), turn=turn)
    return drawn


def wing(kind, side):
    """Hangs from the shoulder at 0 0 and holds the jar with its tips."""
    white, shade = kind['fur'], kind['shade']
    d = joined(
        [(2, -34), (-34, -8), (-54, 50), (-44, 110), (-14, 148)],
        [(-14, 148), (4, 172), (24, 160)],
        [(24, 160), (46, 172), (52, 146)],
        [(52, 146), (66, 136), (56, 112), (28, 86), (24, 30), (22, -22)],
    )
    rows = ink([(-42, 70), (-26, 86), (-8, 76), (6, 90), (22, 78)], 6, shade)
    rows += ink([(-44, 30), (-26, 46), (-8, 36), (8, 48), (20, 40)], 6, shade)
    tips = ink([(24, 160), (18, 140), (12, 122)], 6) + ink([(52, 146), (40, 130), (30, 116)], 6)
    return group(furry(d, white, rows, deep=10 * side), tips, scale=(side, 1))


def waving(kind):
    """The wing that greets; it hangs down, too."""
    white, shade = kind['fur'], kind['shade']
    d = joined(
        [(-18, -30), (-36, 10), (-46, 80), (-54, 150)],
        [(-54, 150), (-54, 184), (-30, 184)],
        [(-30, 184), (-22, 214), (2, 206)],
        [(2, 206), (24, 216), (32, 186)],
        [(32, 186), (54, 182), (52, 148), (42, 80), (34, 10), (18, -30)],
    )
    tips = [(-30, 184), (-24, 156), (-18, 136)], [(2, 206), (2, 168), (2, 142)], [(32, 186), (26, 158), (20, 138)]
    ribs = ''.join(ink(line, 6) for line in tips)
    rows = ink([(-40, 100), (-20, 116), (0, 104), (20, 116), (40, 100)], 6, shade)
    return growing(furry(d, white, rows, deep=10) + ribs, -30, 0)


def bill(kind):
    """From the front; its lower half belongs to the mouth."""
    beak = kind['mark']
    d = both_sides([(0, -58), (22, -50), (32, -20), (60, 4), (74, 24), (54, 38), (0, 42)])
    holes = ''.join(oval(x, -12, 5, 8, dark(beak, 0.6), turn=x) for x in (-14, 14))
    shine = oval(-20, 8, 15, 7, WHITE, more='opacity=".55" transform="rotate(-24 -20 8)"')
    return furry(d, beak, holes, shine, deep=12)


def mouth(look, kind):
    """0 0 is 28 above the lower edge of the bill."""
    beak = kind['mark']
    if look in ('Smile', 'Sleep', 'Chew'):
        low = {'Smile': 26, 'Sleep': 20, 'Chew': 34}[look]
        d = joined([(-46, 12), (0, 15), (46, 12)], [(46, 12), (26, low), (0, low + 3), (-26, low), (-46, 12)])
        return shape(d, dark(beak, 0.12), INK, 7)
    low = {'Open': 58, 'Wide': 82}[look]
    d = joined([(-50, 12), (0, 15), (50, 12)], [(50, 12), (46, low * 0.6), (0, low), (-46, low * 0.6), (-50, 12)])
    inside = shape(d, '#8a2448') + oval(0, low - 4, 26, low * 0.36, '#f2748e')
    return shape(d, INK, INK, 12) + seamless(d, inside, stroke(d, beak, 17)) + stroke('M-50 12 Q0 18 50 12', INK, 7)


def eyes(look, kind):
    """She looks at people as one looks at the stage, from a box that is paid for."""
    drawn = ''
    for k in (-1, 1):
        one, left, right = eye(look, kind), -18 - 6 * k, -18 + 6 * k
        if look in ('Open', 'Wide'):
            lashes = [(k * 44, -18), (k * 64, -30)], [(k * 38, -32), (k * 54, -48)]
            one += ''.join(ink(lash, 8, INK, 1, 0) for lash in lashes)
        if look == 'Open':
            lid = f'M-46 {left} C-46 -76 46 -76 46 {right} C24 -34 -24 -34 -46 {left} Z'
            one += shape(lid, mix(kind['fur'], kind['shade'], 0.5)) + ink([(-45, left), (0, -32), (45, right)], 10)
        drawn += group(one, at=(k * 84, 0))
    return drawn


def cheek(kind):
    """There is room for one coin, if she keeps her bill shut."""
    d = curve((0, -44), (36, -32), (50, 4), (32, 40), (-8, 48), (-44, 30), (-52, -6), (-34, -36), closed=True)
    rim = ink([(-14, -45), (-40, -28), (-52, -4), (-44, 28), (-8, 48), (26, 44), (44, 24)], 9, INK, 0, 0)
    return group(shape(d, kind['fur']), glow(-2, 4, 36, 30, kind['blush'], 0.6), rim, at=(42, -10))


def drawn(kind):
    """What she has of her own, as all kinds have it."""
    found = {
        'Tail': (tail(kind), (-60, -200, 210, 60)),
        'Body': (body(kind), (-250, -345, 250, 30)),
        'ArmLeft': (wing(kind, 1), (-70, -50, 75, 185)),
        'ArmRight': (wing(kind, -1), (-75, -50, 70, 185)),
        'Paw': (waving(kind), (-70, -50, 70, 230)),
        'EarLeft': ('', (-4, -4, 4, 4)),  # they are under the feathers
        'EarRight': ('', (-4, -4, 4, 4)),
        'Head': (head(kind), (-170, -455, 170, 130)),
    }
    face = {'Muzzle': (bill(kind), (-90, -70, 90, 60)), 'Cheek': (cheek(kind), (-20, -65, 105, 50))}
    for look in ('Open', 'Wide', 'Happy', 'Closed'):
        face[f'Eyes{look}'] = (eyes(look, kind), (-160, -70, 160, 70))
    for look in ('Smile', 'Open', 'Wide', 'Chew', 'Sleep'):
        face[f'Mouth{look}'] = (mouth(look, kind), (-95, -35, 95, 95))
    for name, (part, (left, top, right, bottom)) in face.items():
        found[name] = group(part, at=(0, -NECK)), (left, top - NECK, right, bottom - NECK)
    return found
