"""A roof terrace above the city, at blue hour."""
from kit.scenery import *


def pictures():
    rail = (
        box(0, 1176, WIDTH, 22, 8, '#3a2a4a')
        + box(0, 1420, WIDTH, 16, 4, '#3a2a4a')
        + ''.join(box(x, 1190, 9, 240, 0, '#3a2a4a') for x in range(10, WIDTH, 52))
        + ''.join(box(x, 1160, 26, 300, 6, '#2c1f3c') for x in (0, 376, 756, 1136, 1510))
    )
    box_of_green = (
        lambda x: ''.join(
            oval(x + dx, 1436 + dy, 62, 56, c)
            for dx, dy, c in (
                (0, 0, '#2f6b60'),
                (70, -18, '#3f8270'),
                (150, 0, '#2f6b60'),
                (220, -14, '#478c76'),
                (280, 6, '#2f6b60'),
            )
        )
        + ''.join(
            oval(x + dx, 1420 + dy, 11, fill='#f49aa8')
            for dx, dy in ((10, -20), (74, -40), (130, 0), (200, -34), (262, -12), (44, 8))
        )
        + area(x - 50, 1470, 390, 130, '#8f5c55', '#66404a', r=10)
    )
    lounge = group(
        area(-190, -130, 380, 120, '#e9d8d0', '#bfa3a8', r=34),
        area(-210, -40, 420, 90, '#f7ebe2', '#cdb3b3', r=30),
        box(-190, 44, 380, 26, 6, '#6b4444'),
        area(-150, -110, 110, 100, '#f4b63f', '#d9932c', r=24),
        at=(1220, 1660),
    )
    lantern = (
        glow(300, 1650, 240, color='#ffd68a', strength=0.9)
        + box(256, 1590, 88, 120, 12, '#3a2a4a')
        + area(270, 1606, 60, 88, '#fff3c0', '#ffbf66', r=6)
        + stroke('M270 1590 C270 1550 330 1550 330 1590', '#3a2a4a', 8)
    )
    yield place(
        'Rooftop',
        area(0, 0, WIDTH, 1300, '#1b2358', '#48408c', '#a9629c', '#f99a80', '#ffcf9a'),
        motes(12, 90, WHITE, 0, 560, (2, 4), 0.9),
        cloud(330, 640, 1.7, '#d07ba2', 0.5),
        cloud(1180, 560, 1.5, '#a86aa6', 0.5),
        group(skyline(1320, '#8a5a94', '#ffe0a0', 41, 260, 620), more='opacity=".75"'),
        skyline(1360, '#4a3a78', '#ffd98a', 42, 160, 560),
        skyline(1440, '#2e2656', '#ffcf7a', 43, 90, 340, (110, 200)),
        glow(768, 1120, 800, 240, '#ffb98f', 0.4),
        rail,
        floor(1440, '#7a5560', '#4a3044', '#5e3f50', 12),
        box_of_green(30),
        box_of_green(1190),
        lantern,
        lounge,
        fairy_lights([(-20, 240), (480, 330), (1010, 260), (1560, 340)], sag=90),
        fairy_lights([(-20, 480), (620, 420), (1560, 170)], sag=60),
        corner=0.4,
    )
