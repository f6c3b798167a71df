#!/usr/bin/env python3
"""Draws every picture of the game: pictures.py [--only TEXT] FOLDER

Each module in the folders below offers `pictures()`, which yields kit.pen.Picture; it may offer `notes()`, which
yields the name and the text of a file that the game wants beside them. Pictures.json says what a picture's pixels
don't: the borders that a nine-slice keeps (left, top, right, bottom) and the pivot, from the lower left corner.
"""
import argparse
import concurrent.futures
import functools
import hashlib
import importlib
import json
import os
import pathlib
import subprocess
import sys

import cache

HERE = pathlib.Path(__file__).parent
FOLDERS = ('interface', 'people', 'props', 'scenes', 'closeups', 'covers', 'games', 'toys')
RENDER = 'rsvg-convert', '--unlimited'
PALETTE = 'pngquant', '--speed', '8', '--floyd=0.5', '--quality', '70-100', '256', '-'
LARGE = 200 * 200  # from this size on a picture gets a palette: it looks the same and is half as large


@functools.cache
def tools():
    """Another version may draw otherwise."""
    versions = [subprocess.run([tool, '--version'], capture_output=True).stdout for tool in (RENDER[0], PALETTE[0])]
    return repr((RENDER, PALETTE, LARGE, versions)).encode()


def modules():
    sys.path.insert(0, str(HERE))
    for folder in FOLDERS:
        for file in sorted((HERE / folder).glob('*.py')):
            yield importlib.import_module(f'{folder}.{file.stem}')


def offered(what):
    for module in modules():
        yield from getattr(module, what, tuple)()


def with_palette(png):
    """As it was, if 256 colours are too few."""
    made = subprocess.run(PALETTE, input=png, stdout=subprocess.PIPE, stderr=subprocess.DEVNULL)
    return made.stdout if made.returncode == 0 and len(made.stdout) < len(png) else png


def draw(svg, is_large):
    png = subprocess.run(RENDER, input=svg.encode(), stdout=subprocess.PIPE, check=True).stdout
    return with_palette(png) if is_large else png


def make(target, svg, is_large):
    cache.make(target, [tools(), svg.encode()], lambda unfinished: unfinished.write_bytes(draw(svg, is_large)))


def main():
    options = argparse.ArgumentParser()
    options.add_argument('folder', type=pathlib.Path)
    options.add_argument('--only', default='', help='draw only pictures with this in their path')
    options = options.parse_args()
    folder = options.folder
    folder.mkdir(parents=True, exist_ok=True)

    drawn_before = folder / '.pictures'  # file to digest of the drawing
    before = json.loads(drawn_before.read_text()) if drawn_before.exists() else {}
    now, facts, drawing = {}, {}, []
    with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as pool:
        for picture in offered('pictures'):
            if options.only not in picture.path:
                continue
            svg, file = picture.svg(), f'{picture.path}.png'
            now[file] = hashlib.sha256(svg.encode()).hexdigest()
            if picture.facts:
                facts[picture.path] = picture.facts
            if before.get(file) != now[file] or not (folder / file).exists():
                drawing.append(pool.submit(make, folder / file, svg, picture.width * picture.height > LARGE))
        for drawn in drawing:
            drawn.result()
    if drawing:
        cache.tidy()
    if options.only:
        return
    for file, text in offered('notes'):
        now[file] = ''
        cache.replace(folder / file, lambda unfinished: unfinished.write_text(text))
    for gone in before.keys() - now.keys():
        if not (folder / gone).is_dir():
            (folder / gone).unlink(missing_ok=True)
    drawn_before.write_text(json.dumps(now))
    (folder / 'Pictures.json').write_text(json.dumps(facts, indent=1, sort_keys=True))


if __name__ == '__main__':
    main()
