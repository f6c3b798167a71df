#!/usr/bin/env python3
"""Films an episode, unless it was filmed before from the same sources: film.py TOOL PICTURES SCENE CHAPTER FILM.mp4

What the game's stage itself looks like is not asked: a film stays as it was filmed until its own sources change.
"""
import json
import os
import pathlib
import re
import shutil
import subprocess
import sys
import tempfile

HERE = pathlib.Path(__file__).parent
TOP = HERE.parent.parent
sys.path.append(str(HERE.parent / 'art'))
import cache


def sources(pictures, scene, chapter):
    """All that is seen in it, as bytes."""
    told = HERE / 'Stories' / scene / f'Chapter{chapter}.xml'
    cast = TOP / 'content/resources/Stories' / scene / 'Cast.json'
    files = [told, cast, HERE / 'Scenes' / f'{scene}.xml', *sorted((HERE / 'Film').glob('*')), TOP / 'tools/film.cpp']
    shown = {f'Backgrounds/{place}.png' for place in re.findall('backGroundName="([^"]+)"', told.read_text())}
    people = tuple(f'Figures/{one["person"]}/' for one in json.loads(cast.read_text())['people'])
    drawn = json.loads((pictures / '.pictures').read_text())
    places = {file.removeprefix('../served/'): name for file, name in drawn.items()}
    seen = sorted((file, name) for file, name in places.items() if file in shown or file.startswith(people))
    return [*(file.read_bytes() for file in files), repr(seen).encode()]


def main():
    tool, pictures, scene, chapter, film = sys.argv[1:]

    def shoot(unfinished):
        """Nothing stays behind when it is broken off."""
        with tempfile.TemporaryDirectory() as folder:
            shot = pathlib.Path(folder) / 'film.mp4'
            environment = os.environ | {'TMPDIR': folder}
            made = subprocess.run([tool, scene, chapter, shot], capture_output=True, text=True, env=environment)
            if made.returncode:
                sys.exit(made.stdout[-2000:] + made.stderr)
            shutil.copy(shot, unfinished)

    cache.make(pathlib.Path(film), sources(pathlib.Path(pictures), scene, chapter), shoot)


if __name__ == '__main__':
    main()
