#!/usr/bin/env python3
"""Builds the sources in assets/ into the one asset folder that the game reads.

    build_assets.py SOURCES OUTPUT

What is already there and unchanged is left alone, and what no source makes any more is removed.
"""
import concurrent.futures
import hashlib
import json
import os
import pathlib
import subprocess
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parent))
import figures
import layouts
import modules
import pictures
import scenes
import sounds
from sources import SourceError, read_json

# The folders whose content the game looks up in the file list.
LISTED_FOLDERS = ("anim", "icon", "map", "sound", "action", "world", "zaza", "xui", "lang")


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
    common = modules.read(sources / "res_common.tsv", sources / "res_common")
    files = {"xui.json": (compact, layouts.read_all(sources / "layouts", common)),
             "font/font_common.ttf": (pathlib.Path.read_bytes, font_file())}
    for each in sorted(sources.glob("*.json")):
        files[each.name] = (compact, read_json(each))
    for text in sorted((sources / "lang").glob("*.json")):
        files[f"lang/{text.name}"] = (compact, read_json(text))
    files |= pictures.collect(sources / "pictures.tsv", sources / "pictures")
    files |= modules.collect("xui/res_common", common)
    files |= figures.collect(sources / "figures.tsv", sources / "figures")
    _, known_figures = files["world/a.kd7"]
    files |= scenes.collect(sources / "scenes", known_figures)
    files |= sounds.collect(sources / "sounds.tsv")
    listed = {folder: [] for folder in LISTED_FOLDERS}
    for name in sorted(files):
        folder, _, rest = name.partition("/")
        if folder in listed:
            listed[folder].append(rest)
    files["list.json"] = (compact, listed)
    return files


def fingerprint(make, arguments, tool_version):
    digest = hashlib.sha256(f"{tool_version} {make.__qualname__}".encode())
    for argument in arguments:
        if isinstance(argument, pathlib.Path):
            state = argument.stat()
            argument = (str(argument), state.st_mtime_ns, state.st_size)
        digest.update(repr(argument).encode())
    return digest.hexdigest()


def write(path, make, arguments):
    path.parent.mkdir(parents=True, exist_ok=True)
    unfinished = path.with_name(path.name + ".part")
    unfinished.write_bytes(make(*arguments))
    unfinished.replace(path)


def build(sources, output):
    record_path = output.with_name(output.name + ".record")
    try:
        record = json.loads(record_path.read_text())
    except (OSError, ValueError):
        record = {}
    tools = pathlib.Path(__file__).parent.glob("*.py")
    tool_version = hashlib.sha256(b"".join(tool.read_bytes() for tool in sorted(tools))).hexdigest()

    files = collect(sources)
    wanted = {name: fingerprint(make, arguments, tool_version) for name, (make, *arguments) in files.items()}
    stale = [name for name in files if record.get(name) != wanted[name] or not (output / name).exists()]
    gone = [path for path in output.rglob("*") if path.is_file() and path.relative_to(output).as_posix() not in files]
    if not stale and not gone:
        return

    print(f"Assets: {len(stale)} of {len(files)} files to make", flush=True)
    # The record is written last: a build that breaks off makes its files again.
    record_path.unlink(missing_ok=True)
    for path in gone:
        path.unlink()
    with concurrent.futures.ProcessPoolExecutor(os.cpu_count()) as workers:
        jobs = [workers.submit(write, output / name, files[name][0], files[name][1:]) for name in stale]
        for job in jobs:
            job.result()
    record_path.write_text(json.dumps(wanted))


def main():
    if len(sys.argv) != 3:
        sys.exit(__doc__)
    try:
        build(pathlib.Path(sys.argv[1]), pathlib.Path(sys.argv[2]))
    except SourceError as fault:
        sys.exit(f"error: {fault}")


if __name__ == "__main__":
    main()
