"""Packs the maps of scenes, with what stands on them and what happens there. assets/how-to/scenes.md describes them."""
import dataclasses
import re
import struct

import triggers
from figures import text
from sources import Claims, SourceError, in_features

TILE = 32
# What a figure is to the game.
KINDS = {"building": 0x1000, "troop": 0x2000, "site": 0x4000, "special": 0x8000, "flag": 0x10000, "walker": 0x20000, "mine": 0x40000,
         "public-mines": 0x80000, "seat": 0x100000, "boss": 0x200000, "war-seat": 0x400000, "old-man": 0x800000,
         "mini-games": 0x1000000, "hunt": 0x2000000, "mine-plot": 0x8000000, "own-mine": 0x10000000, "farm-plot": 0x20000000,
         "closed-game": 0x40000000, "port": -0x80000000}
MIRRORED, VISIBLE = 1, 8
PICTURE, GROUND_TO_WALK_ON = 0, 3

WORD = re.compile(r'"[^"]*"|[^\s"]+')


@dataclasses.dataclass
class Scene:
    number: int = -1
    size: tuple = ()
    pictures: list = dataclasses.field(default_factory=list)  # of (name, x, y)
    figures: list = dataclasses.field(default_factory=list)   # of (name, action, flags, x, y, values)
    texts: list = dataclasses.field(default_factory=list)
    script: bytes = struct.pack(">hh", 0, 0)


# ---------------------------------------------------------------- reading

def pair(word, separator):
    if not re.fullmatch(rf"-?\d{{1,4}}{separator}-?\d{{1,4}}", word):
        raise ValueError(f"{word} is no place or size")
    return tuple(map(int, word.split(separator)))


def read_figure(scene, name, place, words):
    action, flags, values = 0, VISIBLE, []
    for word in words:
        if word in KINDS:
            flags |= KINDS[word]
        elif word == "mirrored":
            flags |= MIRRORED
        elif word == "hidden":
            flags &= ~VISIBLE
        elif word.startswith("action="):
            action = int(word[7:])
        elif word.startswith('"'):
            if word[1:-1] not in scene.texts:
                scene.texts.append(word[1:-1])
            values.append(scene.texts.index(word[1:-1]))
        else:
            values.append(int(word))
    scene.figures.append((name, action, flags, *pair(place, ","), values))


def read_line(scene, words, known):
    match words:
        case ["scene", number, size]:
            scene.number, scene.size = int(number), pair(size, "x")
            if scene.size[0] % TILE or scene.size[1] % TILE:
                raise ValueError(f"a map consists of tiles of {TILE} points")
        case ["picture", name, place]:
            scene.pictures.append((name, *pair(place, ",")))
        case [name, place, *rest] if name in known:
            read_figure(scene, name, place, rest)
        case _:
            raise ValueError("is neither a picture nor a figure")


def read(path, known):
    scene = Scene()
    script = path.with_suffix(".triggers")
    if script.exists():
        scene.texts, scene.script = triggers.read(script)
    for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
        words = WORD.findall(line)
        if not words or words[0].startswith("#"):
            continue
        try:
            read_line(scene, words, known)
        except ValueError as fault:
            raise SourceError(f"{path}:{number}: {fault}") from None
    if not scene.size:
        raise SourceError(f"{path}: has no line with its number and size")
    return scene


# ---------------------------------------------------------------- packing

def pack_layer(kind, picture, body):
    return struct.pack(">b", kind) + text(picture) + struct.pack(">B", 0) + body


def pack_background(scene):
    """The first picture, the ground on which the figures stand, and the pictures above them."""
    columns, rows = (side // TILE for side in scene.size)
    layers = [pack_layer(PICTURE, name, struct.pack(">10h", x, y, *[0] * 8)) for name, x, y in scene.pictures]
    layers.insert(1, pack_layer(GROUND_TO_WALK_ON, "", b"\1" * (columns * rows)))
    return struct.pack(">HbiHHHHh", 0, 0, 0, TILE, TILE, columns, rows, len(layers)) + b"".join(layers)


def pack_figure(number, action, flags, x, y, values):
    content = struct.pack(f">BBbiB{10 + len(values)}h", number, action, 0, flags, 0, x, y, *[0] * 8, *values)
    return struct.pack(">h", len(content)) + content


def pack_scene(name, scene, numbers):
    layer_of_figures = min(len(scene.pictures), 1)
    return b"".join([struct.pack(">H", 0), text(name), struct.pack(">hbbb", scene.number, 0, 1, layer_of_figures),
                     struct.pack(">h", len(scene.texts)), *map(text, scene.texts),
                     struct.pack(">h", len(scene.figures)),
                     *(pack_figure(numbers[figure], *rest) for figure, *rest in scene.figures), scene.script])


def pack_names(numbers):
    names = {number: name for name, number in numbers.items()}
    count = max(names, default=-1) + 1
    return struct.pack(">H", count) + b"".join(text(names.get(number, "")) for number in range(count))


def number_figures(scenes, known):
    """A scene names a figure by one byte, so only those that a scene places get a number, unless they bring their own."""
    numbers = {name: number for name, number in known.items() if number is not None}
    free = [number for number in range(256) if number not in numbers.values()]
    placed = sorted({figure[0] for scene in scenes for figure in scene.figures} - set(numbers))
    if len(placed) > len(free):
        raise SourceError(f"the scenes place {len(placed) - len(free)} kinds of figures more than the 256 that they can name")
    return numbers | dict(zip(placed, free))


def collect(sources, known):
    """The files of all scenes, and the ways that their figures walk. The known figures come with their numbers, or None."""
    files, ways, scene_numbers = {}, Claims("way"), Claims("scene")
    for path in in_features(sources, "scenes/*.xml"):
        ways.claim(path.name, path)
        files[f"action/{path.name}"] = (bytes, path.read_bytes())
    scenes = {path: read(path, known) for path in in_features(sources, "scenes/*.scene")}
    numbers = number_figures(scenes.values(), known)
    files["world/a.kd7"] = (pack_names, numbers)
    for path, scene in scenes.items():
        scene_numbers.claim(scene.number, path)
        files[f"world/s{scene.number}.kd7"] = (pack_scene, path.stem, scene, numbers)
        files[f"world/b{scene.number}.kd7"] = (pack_background, scene)
    return files
