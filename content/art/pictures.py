#!/usr/bin/env python3
"""Draws every picture of the game: pictures.py [--only TEXT] FOLDER

Each module in the folders below offers `pictures()`, which yields kit.pen.Picture; it may offer `notes()`, which
yields the name and the text of a file that the game wants beside them. Pictures.json says what a picture's pixels
don't: the borders that a nine-slice keeps (left, top, right, bottom) and the pivot, from the lower left corner.

What was drawn once, for any checkout, is taken from the cache in ~/.cache/talevora.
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

HERE = pathlib.Path(__file__).parent
FOLDERS = ('interface', 'people', 'props', 'scenes', 'closeups', 'covers', 'games', 'toys')
RENDER = 'rsvg-convert', '--unlimited'
PALETTE = 'pngquant', '--speed', '8', '--floyd=0.5', '--quality', '70-100', '256', '-'
LARGE = 200 * 200  # from this size on a picture gets a palette: it looks the same and is half as large


class Cache:
    """Finished pictures by the digest of what they are made from. The builds share the files themselves."""

    FOLDER = pathlib.Path(os.environ.get('XDG_CACHE_HOME') or pathlib.Path.home() / '.cache') / 'talevora'
    LARGEST = 1 << 30

    @staticmethod
    @functools.cache
    def tools():
        """Another version may draw otherwise."""
        versions = [subprocess.run([tool, '--version'], capture_output=True).stdout for tool in (RENDER[0], PALETTE[0])]
        return repr((RENDER, PALETTE, LARGE, versions)).encode()

    def __init__(self, svg):
        self.file = self.FOLDER / f'{hashlib.sha256(self.tools() + svg.encode()).hexdigest()}.png'

    def give(self, target):
        """Whether there was a whole picture to give."""
        try:
            with self.file.open('rb') as file:
                file.seek(-8, os.SEEK_END)
                if file.read(4) != b'IEND':
                    return False
            os.utime(self.file)
            replace(target, lambda unfinished: link(self.file, unfinished))
            return True
        except OSError:
            return False

    def keep(self, made):
        try:
            replace(self.file, lambda unfinished: link(made, unfinished))
        except OSError:
            pass  # a full or read-only disk: the next build draws again

    @classmethod
    def tidy(cls):
        """What was not used for longest goes."""
        room = cls.LARGEST
        known = [(file.stat(), file) for file in cls.FOLDER.glob('*')]
        for state, file in sorted(known, key=lambda each: -each[0].st_mtime):
            room -= state.st_size
            if room < 0:
                file.unlink(missing_ok=True)


def link(file, name):
    try:
        os.link(file, name)
    except OSError:
        name.write_bytes(file.read_bytes())


def replace(target, write):
    """Nobody ever sees half a file."""
    target.parent.mkdir(parents=True, exist_ok=True)
    unfinished = target.with_name(f'.{target.name}.{os.getpid()}')
    try:
        write(unfinished)
        os.replace(unfinished, target)
    finally:
        unfinished.unlink(missing_ok=True)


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


def draw(target, svg, is_large):
    cache = Cache(svg)
    if cache.give(target):
        return
    png = subprocess.run(RENDER, input=svg.encode(), stdout=subprocess.PIPE, check=True).stdout
    if is_large:
        png = with_palette(png)
    replace(target, lambda unfinished: unfinished.write_bytes(png))
    cache.keep(target)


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
                drawing.append(pool.submit(draw, folder / file, svg, picture.width * picture.height > LARGE))
        for drawn in drawing:
            drawn.result()
    if drawing:
        Cache.tidy()
    if options.only:
        return
    for file, text in offered('notes'):
        now[file] = ''
        replace(folder / file, lambda unfinished: unfinished.write_text(text))
    for gone in before.keys() - now.keys():
        if not (folder / gone).is_dir():
            (folder / gone).unlink(missing_ok=True)
    drawn_before.write_text(json.dumps(now))
    (folder / 'Pictures.json').write_text(json.dumps(facts, indent=1, sort_keys=True))


if __name__ == '__main__':
    main()
