#!/usr/bin/env python3
"""Draws every picture of the game: pictures.py [--only TEXT] [--small] FOLDER

Each module in the folders below offers `pictures()`, which yields kit.pen.Picture; it may offer `notes()`, which
yields the name and the text of a file that the game wants beside them. Pictures.json says what a picture's pixels
don't: the borders that a nine-slice keeps (left, top, right, bottom) and the pivot, from the lower left corner.
What is downloaded, because only stories on the content server show it or because it is a later level of a game, lies in
FOLDER/../served, and living pets in FOLDER/../pets. Large pictures that are downloaded get a palette: they look the same
and are half as large, but that takes as long as drawing them. With --small, for a release, all others get one, too.
"""
import argparse
import concurrent.futures
import functools
import importlib
import json
import os
import pathlib
import re
import subprocess

import cache

HERE = pathlib.Path(__file__).parent
FOLDERS = ('interface', 'people', 'props', 'scenes', 'closeups', 'covers', 'games', 'toys')
RENDER = 'rsvg-convert', '--unlimited'
PALETTE = 'pngquant', '--speed', '8', '--floyd=0.5', '--quality', '70-100', '256', '-'
LEVELS_THAT_SHIP = 3  # of each game
LARGE = 200 * 200


@functools.cache
def tools(reduces):
    """Another version may draw otherwise."""
    used = (RENDER, PALETTE) if reduces else (RENDER,)
    versions = [subprocess.run([tool, '--version'], capture_output=True).stdout for tool, *_ in used]
    return repr((used, versions)).encode()


def offered(what):
    for folder in FOLDERS:
        for file in sorted((HERE / folder).glob('*.py')):
            yield from getattr(importlib.import_module(f'{folder}.{file.stem}'), what, tuple)()


@functools.cache
def served():
    """The places of films and stories that come from the content server, unless a story that ships shows them, too."""

    def places(folder):
        chapters = (HERE.parent / folder).rglob('Chapter*.xml')
        return {place for file in chapters for place in re.findall('backGroundName="([^"]+)"', file.read_text())}

    return {f'Backgrounds/{place}' for place in (places('server') | places('films')) - places('resources')}


def home(path):
    """Where it lies, from FOLDER: what is downloaded does not ship."""
    if path.startswith('Toys/Pet') and 'Still' not in path:
        return '../pets/'
    level = re.match(r'Levels/\w+/\w+_(\d+)/', path)
    return '../served/' if path in served() or level and int(level[1]) > LEVELS_THAT_SHIP else ''


def with_palette(png):
    """As it was, if 256 colours are too few."""
    made = subprocess.run(PALETTE, input=png, stdout=subprocess.PIPE, stderr=subprocess.DEVNULL)
    return made.stdout if made.returncode == 0 and len(made.stdout) < len(png) else png


def draw(svg, reduces):
    png = subprocess.run(RENDER, input=svg, stdout=subprocess.PIPE, check=True).stdout
    return with_palette(png) if reduces else png


def make(target, svg, reduces):
    cache.make(target, [tools(reduces), svg], lambda unfinished: unfinished.write_bytes(draw(svg, reduces)))


def draw_all(folder, before, small, only=''):
    """What there is now: `pictures` by their names in the cache, `texts` as they are. Meanwhile `.drawing` says how many
    are done, and how many there are to draw."""
    told = folder / '.drawing'
    folder.mkdir(parents=True, exist_ok=True)
    pictures, facts, drawing = {}, {'': {}, '../served/': {}, '../pets/': {}}, []
    with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as pool:
        for picture in offered('pictures'):
            if only not in picture.path:
                continue
            svg, file = picture.svg().encode(), f'{home(picture.path)}{picture.path}.png'
            reduces = picture.width * picture.height > LARGE and (small or bool(home(picture.path)))
            pictures[file] = cache.name('.png', tools(reduces), svg)
            if picture.facts:
                facts[home(picture.path)][picture.path] = picture.facts
            if before.get(file) != pictures[file] or not (folder / file).exists():
                drawing.append(pool.submit(make, folder / file, svg, reduces))
        for count, drawn in enumerate(drawing):
            drawn.result()
            if count % 20 == 0:
                told.write_text(f'{count} {len(drawing)}')
        told.unlink(missing_ok=True)
    said = {f'{place}Pictures.json': json.dumps(of_place) for place, of_place in facts.items()}
    notes = {f'{home(name)}{name}': text for name, text in offered('notes')}
    return {'pictures': pictures, 'texts': notes | said}


def make_all(folder, before, small):
    """Another checkout may have drawn the same sources: then there is nothing to draw."""
    files = [
        HERE / 'pictures.py',
        *(file for part in ('kit', *FOLDERS) for file in sorted((HERE / part).rglob('*.py'))),
        *sorted(HERE.parent.glob('resources/Stories/*/Cast.json')),
    ]
    said = [repr(sorted(served())).encode(), *(file.read_bytes() for file in files)]
    sources = cache.FOLDER / cache.name('.json', tools(True), repr(small).encode(), *said)
    if sources.exists():
        now = json.loads(sources.read_text())
        changed = (
            (file, name)
            for file, name in now['pictures'].items()
            if before.get(file) != name or not (folder / file).exists()
        )
        if all(cache.give(name, folder / file) for file, name in changed):
            return now
    now = draw_all(folder, before, small)
    cache.replace(sources, lambda unfinished: unfinished.write_text(json.dumps(now)))
    cache.tidy()
    return now


def main():
    options = argparse.ArgumentParser()
    options.add_argument('folder', type=pathlib.Path)
    options.add_argument('--only', default='', help='draw only pictures with this in their path')
    options.add_argument('--small', action='store_true', help='for a release')
    options = options.parse_args()
    folder, there = options.folder, options.folder / '.pictures'  # what lies there already
    before = json.loads(there.read_text()) if there.exists() else {}
    if options.only:
        draw_all(folder, {}, options.small, options.only)
        return
    now = make_all(folder, before, options.small)
    for file, text in now['texts'].items():
        cache.replace(folder / file, lambda unfinished: unfinished.write_text(text))
    now = now['pictures'] | dict.fromkeys(now['texts'])
    for gone in before.keys() - now.keys():
        if (folder / gone).is_file():
            (folder / gone).unlink()
    there.write_text(json.dumps(now))


if __name__ == '__main__':
    main()
