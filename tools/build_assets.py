#!/usr/bin/python3
"""Builds the sources in assets/ into the one asset folder that the game reads.

    build_assets.py SOURCES OUTPUT

What is already there and unchanged is left alone, and what no source makes any more is removed.
"""
import concurrent.futures
import contextlib
import fcntl
import functools
import hashlib
import json
import os
import pathlib
import re
import subprocess
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parent))
import drawings
import figures
import layouts
import modules
import pictures
import scenes
import sounds
from sources import Piece, SourceError, read_json

TOOLS = pathlib.Path(__file__).parent

# The folders whose content the game looks up in the file list.
LISTED_FOLDERS = ("anim", "icon", "map", "sound", "action", "world", "zaza", "xui", "lang")
# Every file among the sources is one of these, so that none is passed over in silence.
SOURCE = re.compile(rf"""[^/]+\.json | lang/[^/]+\.json | .*\.md | (.*/)?\..* | .*~ | \w+/(
    [^/]+\.(layout|plist) | (pictures|res_common|figures|sounds)\.tsv |
    (res_common|pictures/({"|".join(LISTED_FOLDERS)}))/[^/]+\.(svg|png) |
    drawings/[^/]+\.svg | figures/[^/]+\.(svg|txt) | scenes/[^/]+\.(scene|triggers|xml))""", re.VERBOSE)


def font_file():
    """The installed font that the game's texts are drawn with."""
    name, languages = subprocess.run(
        ["fc-match", "-f", "%{file}\n%{lang}", "WenQuanYi Micro Hei:lang=zh-cn"],
        check=True, capture_output=True, text=True).stdout.split("\n")
    if "zh-cn" not in languages.split("|"):
        raise SourceError("no font with Chinese glyphs is installed (for example the package fonts-wqy-microhei)")
    return pathlib.Path(name)


def compact(value):
    return json.dumps(value, ensure_ascii=False, separators=(",", ":")).encode()


def collect(sources):
    """Every file of the asset folder: its name, and the function and arguments that give its bytes."""
    library = drawings.Library(sources)
    common = modules.read(sources, library)
    files = {"xui.json": (bytes, compact(layouts.read_all(sources, common))),
             "font/font_common.ttf": (pathlib.Path.read_bytes, font_file())}
    for each in sorted(sources.glob("*.json")):
        files[each.name] = (compact, read_json(each))
    for text in sorted((sources / "lang").glob("*.json")):
        files[f"lang/{text.name}"] = (compact, read_json(text))
    for each in sorted(sources.glob("*/*.plist")):
        files[f"anim/{each.name}"] = (pathlib.Path.read_bytes, each)
    figure_files, known_figures = figures.collect(sources, library)
    for more in (pictures.collect(sources, library), modules.collect(common), figure_files,
                 scenes.collect(sources, known_figures), sounds.collect(sources)):
        for name in more.keys() & files.keys():
            raise SourceError(f"{name} is made twice: give the picture or the figure another name")
        files |= more
    listed = {folder: [] for folder in LISTED_FOLDERS}
    for name in sorted(files):
        folder, _, rest = name.partition("/")
        if folder in listed:
            listed[folder].append(rest)
    files["list.json"] = (compact, listed)
    return files


@functools.cache
def tool_version(module):
    """Of a tool and those that it imports."""
    path = TOOLS / f"{module}.py"
    if not path.exists():
        return ""
    text = path.read_text(encoding="utf-8")
    imported = re.findall(r"^(?:import|from) (\w+)", text, re.MULTILINE)
    return hashlib.sha256("".join([text, *map(tool_version, imported)]).encode()).hexdigest()


def fingerprint(make, *arguments):
    digest = hashlib.sha256(f"{tool_version(make.__module__)} {make.__qualname__}".encode())
    for argument in arguments:
        digest.update((fingerprint(*argument) if isinstance(argument, Piece) else repr(argument)).encode())
    return digest.hexdigest()


def states(folder):
    """When each file below the folder was written, and its size."""
    found = {}
    for parent, _, names in os.walk(folder):
        for name in names:
            state = os.stat(f"{parent}/{name}")
            found[f"{parent}/{name}".removeprefix(f"{folder}/")] = [state.st_mtime_ns, state.st_size]
    return found


def write(path, pieces, make, *arguments):
    arguments = ((pieces / fingerprint(*each)).read_bytes() if isinstance(each, Piece) else each for each in arguments)
    path.parent.mkdir(parents=True, exist_ok=True)
    unfinished = path.with_name(path.name + ".part")
    unfinished.write_bytes(make(*arguments))
    unfinished.replace(path)


def write_all(folder, pieces, files):
    if not files:
        return
    with concurrent.futures.ProcessPoolExecutor(min(len(files), os.cpu_count())) as workers:
        for job in [workers.submit(write, folder / name, pieces, *recipe) for name, recipe in files.items()]:
            job.result()


def remove_others(folder, wanted):
    for name in states(folder).keys() - wanted:
        (folder / name).unlink()


@contextlib.contextmanager
def alone(output):
    """Waits for another build of the same folder."""
    output.parent.mkdir(parents=True, exist_ok=True)
    with open(output.with_name(output.name + ".lock"), "w") as lock:
        fcntl.flock(lock, fcntl.LOCK_EX)
        yield


def build(sources, output):
    record_path, pieces_folder = output.with_name(output.name + ".record"), output.with_name(output.name + ".pieces")
    try:
        record = json.loads(record_path.read_text())
    except (OSError, ValueError):
        record = {}
    present = states(output)
    inputs = {"sources": states(sources), "tools": tool_version("build_assets")}
    if record.get("inputs") == inputs and record["made"].keys() == present.keys():
        return

    for name in inputs["sources"]:
        if not SOURCE.fullmatch(name):
            raise SourceError(f"{sources / name}: nothing reads a file of this name in this place; see assets/README.md")
    files = collect(sources)
    wanted = {name: fingerprint(*recipe) for name, recipe in files.items()}
    made = {name: mark for name, mark in record.get("made", {}).items() if wanted.get(name) == mark and name in present}
    stale = {name: recipe for name, recipe in files.items() if name not in made}
    pieces = {fingerprint(*each): each for recipe in files.values() for each in recipe if isinstance(each, Piece)}
    if stale:
        print(f"Assets: {len(stale)} of {len(files)} files to make", flush=True)

    # A build that breaks off makes the stale files again.
    output.mkdir(parents=True, exist_ok=True)
    record_path.write_text(json.dumps({"made": made}))
    remove_others(output, files.keys())
    write_all(pieces_folder, None, {name: piece for name, piece in pieces.items() if not (pieces_folder / name).exists()})
    write_all(output, pieces_folder, stale)
    remove_others(pieces_folder, pieces.keys())
    record_path.write_text(json.dumps({"inputs": inputs, "made": wanted}))


def main():
    if len(sys.argv) != 3:
        sys.exit(__doc__)
    try:
        sources, output = map(pathlib.Path, sys.argv[1:])
        with alone(output):
            build(sources, output)
    except SourceError as fault:
        sys.exit(f"error: {fault}")


if __name__ == "__main__":
    main()
