#!/usr/bin/env python3
"""Draws every picture of the game: pictures.py [--only TEXT] [--rsvg PROGRAM] FOLDER

Each module in the folders below offers `pictures()`, which yields kit.pen.Picture. A picture is made anew only
when its drawing has changed, all cores at once. Pictures.json says what a picture's pixels don't: the borders
that a nine-slice keeps (left, top, right, bottom) and the pivot, from the lower left corner.
"""
import argparse
import concurrent.futures
import hashlib
import importlib
import json
import os
import pathlib
import subprocess
import sys

HERE = pathlib.Path(__file__).parent
FOLDERS = ('interface', 'people', 'props', 'scenes', 'covers')


def all_pictures():
    sys.path.insert(0, str(HERE))
    for folder in FOLDERS:
        for file in sorted((HERE / folder).glob('*.py')):
            module = importlib.import_module(f'{folder}.{file.stem}')
            yield from getattr(module, 'pictures', tuple)()


def draw(picture, svg, folder, rsvg):
    target = folder / f'{picture.path}.png'
    target.parent.mkdir(parents=True, exist_ok=True)
    unfinished = target.with_suffix('.part')
    subprocess.run([rsvg, '--unlimited', '-o', unfinished], input=svg.encode(), check=True)
    os.replace(unfinished, target)


def main():
    options = argparse.ArgumentParser()
    options.add_argument('folder', type=pathlib.Path)
    options.add_argument('--only', default='', help='draw only pictures with this in their path')
    options.add_argument('--rsvg', default='rsvg-convert')
    options = options.parse_args()
    folder = options.folder
    folder.mkdir(parents=True, exist_ok=True)

    notes = folder / 'Pictures.json'
    drawn_before = folder / '.pictures'  # path to digest of the drawing
    before = json.loads(drawn_before.read_text()) if drawn_before.exists() else {}
    now, facts, changed = {}, {}, []
    for picture in all_pictures():
        svg = picture.svg()
        now[picture.path] = hashlib.sha256(svg.encode()).hexdigest()
        if picture.facts:
            facts[picture.path] = picture.facts
        if options.only in picture.path and (
            before.get(picture.path) != now[picture.path] or not (folder / f'{picture.path}.png').exists()
        ):
            changed.append((picture, svg))

    with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as pool:
        list(pool.map(lambda job: draw(*job, folder, options.rsvg), changed))
    if options.only:
        return
    for gone in before.keys() - now.keys():
        (folder / f'{gone}.png').unlink(missing_ok=True)
    drawn_before.write_text(json.dumps(now))
    notes.write_text(json.dumps(facts, indent=1, sort_keys=True))


if __name__ == '__main__':
    main()
