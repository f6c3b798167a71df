"""What the build makes is made once for all checkouts: kept in ~/.cache/talevora by the digest of its sources."""
import contextlib
import hashlib
import os
import pathlib

FOLDER = pathlib.Path(os.environ.get('XDG_CACHE_HOME') or pathlib.Path.home() / '.cache') / 'talevora'
LARGEST = 1 << 30


def make(target, sources, write):
    """`write` makes the file whose path it is given, unless the same was made before from the same bytes."""
    kept = FOLDER / f'{hashlib.sha256(b"".join(sources)).hexdigest()}{target.suffix}'
    try:
        if kept.stat().st_size:  # a power cut leaves empty files
            os.utime(kept)
            return replace(target, lambda unfinished: link(kept, unfinished))
    except OSError:
        pass
    replace(target, write)
    with contextlib.suppress(OSError):  # a full or read-only disk: the next checkout makes it again
        replace(kept, lambda unfinished: link(target, unfinished))


def link(file, name):
    """The builds share the files themselves where they can."""
    try:
        os.link(file, name)
    except OSError:
        name.write_bytes(file.read_bytes())


def replace(target, write):
    """Nobody ever sees half a file."""
    target.parent.mkdir(parents=True, exist_ok=True)
    unfinished = target.with_name(f'.{os.getpid()}.{target.name}')
    try:
        write(unfinished)
        os.replace(unfinished, target)
    finally:
        unfinished.unlink(missing_ok=True)


def tidy():
    """What was not used for longest goes. For whoever has made something, once at the end."""
    room, known = LARGEST, []
    for file in FOLDER.glob('*'):
        with contextlib.suppress(FileNotFoundError):  # another build tidies too
            known.append((file.stat(), file))
    for state, file in sorted(known, key=lambda each: -each[0].st_mtime):
        room -= state.st_size
        if room < 0:
            file.unlink(missing_ok=True)
