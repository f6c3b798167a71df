"""What the build makes is made once for all checkouts: kept in ~/.cache/talevora by the digest of its sources."""
import contextlib
import hashlib
import os
import pathlib

FOLDER = pathlib.Path(os.environ.get('XDG_CACHE_HOME') or pathlib.Path.home() / '.cache') / 'talevora'
LARGEST = 1 << 30


def name(kind, *sources):
    """How the cache calls what is made from these bytes."""
    return f'{hashlib.sha256(b"".join(sources)).hexdigest()}{kind}'


def give(name, target):
    """Whether it was there to give."""
    kept = FOLDER / name
    try:
        if not kept.stat().st_size:  # a power cut leaves empty files
            return False
        os.utime(kept)
        replace(target, lambda unfinished: link(kept, unfinished))
        return True
    except OSError:
        return False


def make(target, sources, write):
    """`write` makes the file whose path it is given, unless the same was made before from the same bytes."""
    made = name(target.suffix, *sources)
    if give(made, target):
        return
    replace(target, write)
    with contextlib.suppress(OSError):  # a full or read-only disk: the next checkout makes it again
        replace(FOLDER / made, lambda unfinished: link(target, unfinished))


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
