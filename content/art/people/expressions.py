"""What a face can say. The first thirteen are those that stories call by name."""
from kit.face import Expression as E

EXPRESSIONS = {
    'idle': E(),
    'smile': E(brow=(2, 17, 2), smile=12, width=42, blush=0.3),
    'happy': E(brow=(6, 21, 5), smile=15, width=46, mouth=25, squint=0.35, blush=0.34),
    'sad': E(brow=(13, 8, -9), open=0.82, look=(0, -4), smile=-8, width=34),
    'angry': E(brow=(-13, 8, 10), open=0.84, squint=0.3, smile=-7, width=36, blush=0.3),
    'surprise': E(brow=(13, 29, 10), open=1.26, squint=-0.2, smile=-2, width=22, mouth=30, teeth=False),
    'nervous': E(brow=(12, 14, -4), open=1.04, look=(-8, 0), smile=-1, width=38, mouth=9, extra='sweat'),
    'smirk': E(brow=(-2, 13, 4), open=0.82, squint=0.25, smile=6, tilt=7, width=38, lift=7),
    'sarcastic': E(brow=(-4, 8, 1), open=0.6, look=(7, 3), smile=2, tilt=6, width=36, lift=13),
    'frown': E(brow=(-9, 7, 3), open=0.86, smile=-9, width=33),
    'fear': E(brow=(18, 20, -3), open=1.24, squint=-0.1, smile=-8, width=36, mouth=17, blush=0.06),
    'pain': E(brow=(-8, 2, -4), closed='rest', smile=-7, width=38, mouth=15, blush=0.3),
    'disgust': E(brow=(-8, 6, 6), open=0.68, squint=0.5, look=(6, 0), smile=-7, tilt=-5, width=36, lift=4),
    'laugh': E(brow=(8, 22, 5), closed='joy', smile=17, width=50, mouth=38, blush=0.4),
    'cry': E(brow=(17, 10, -9), open=0.78, squint=0.2, smile=-10, width=36, mouth=14, extra='tears', blush=0.36),
    'shy': E(brow=(10, 16, 1), open=0.76, look=(-8, -6), smile=7, width=30, blush=0.6),
    'thinking': E(brow=(1, 15, 2), look=(9, 9), smile=-2, tilt=4, width=28, lift=10),
    'love': E(brow=(8, 22, 5), smile=15, width=46, mouth=25, extra='hearts', blush=0.5),
}
