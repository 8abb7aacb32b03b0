"""Makes the animations of figures: drawings whose parts are turned a little for each step.

assets/figures/README.md describes how they are written.
"""
import collections
import copy
import dataclasses
import re
import struct
import xml.etree.ElementTree as xml
import zlib

import modules
import pictures
from sources import SourceError, read_table

COLUMNS = 8   # frames in a row of the common picture
MIRRORED = 1  # a flag of a step
SOLID = 127   # a pixel above this opacity can be touched; shadows cannot

# "0.1 arm=-20 head=5,0,-1 +hat -face", or "walk-left = walk mirrored"
CHANGES = r"(\s+([+-][\w-]+|[\w-]+=-?[\d.]+(,-?[\d.]+){0,3}|mirrored))*"
STEP = re.compile(r"\d*\.?\d" + CHANGES)
DERIVED = re.compile(r"[\w-]+ = [\w-]+" + CHANGES)

Step = collections.namedtuple("Step", "tenths pose mirrored")
Cell = collections.namedtuple("Cell", "number x y width height")


@dataclasses.dataclass
class Figure:
    name: str
    picture: str  # all frames as one SVG
    frames: int
    box: tuple    # of a frame: left, top, width, height from the figure's feet
    actions: list  # of (frame, tenths of a second, mirrored)
    mark: tuple = None  # where its name or level is written; above it when the drawing does not say

    def cells(self):
        _, _, width, height = self.box
        return [Cell(number, number % COLUMNS * width, number // COLUMNS * height, width, height)
                for number in range(self.frames)]


# ---------------------------------------------------------------- reading

def read_actions(path):
    """What a drawing can do: the steps of each action by its name."""
    actions = {"still": [Step(10, (), False)]}
    name = None
    for number, line in enumerate(path.read_text().splitlines() if path.exists() else (), 1):
        words = line.split()
        change = tuple(word for word in words if word != "mirrored")
        mirrored = change != tuple(words)
        if not words or words[0] == "#":
            continue
        if line[0].isspace() and name and STEP.fullmatch(line.strip()):
            actions[name].append(Step(round(float(words[0]) * 10), change[1:], mirrored))
        elif DERIVED.fullmatch(line.strip()) and words[2] in actions:
            actions[words[0]] = [Step(step.tenths, step.pose + change[3:], step.mirrored != mirrored)
                                 for step in actions[words[2]]]
        elif len(words) == 1 and not line[0].isspace():
            name = words[0]
            actions[name] = []
        else:
            raise SourceError(f"{path}:{number}: is neither an action nor a step")
    return actions


# ---------------------------------------------------------------- drawing

def posed(drawing, pose, where):
    """A copy of the drawing with its parts turned, moved and squeezed, or shown and hidden."""
    drawing = copy.deepcopy(drawing)
    for word in pose:
        name, _, change = word.partition("=")
        part = drawing.find(f".//*[@id='{name.lstrip('+-')}']")
        if part is None:
            raise SourceError(f"{where}: the drawing has no part for {word}")
        if name[0] in "+-":
            part.set("style", f"display:{'inline' if name[0] == '+' else 'none'}")
            continue
        given = [float(number) for number in change.split(",")]
        angle, x, y, height = given + [0, 0, 0, 1][len(given):]
        joint_x, joint_y = map(float, part.get("data-joint", "0 0").split())
        part.set("transform", f"translate({x + joint_x} {y + joint_y}) rotate({angle}) scale(1 {height}) "
                              f"translate({-joint_x} {-joint_y})")
    return drawing


def dressed(dress):
    """The style that shows what a figure wears, in its colours."""
    rules = (word.partition("=") for word in dress.split() if word != "-")
    return "".join(f".{name}{{fill:{colour}}}" if colour else f"#{name}{{display:inline}}" for name, _, colour in rules)


def read_figure(where, folder, name, drawing_name, actions, dress):
    drawing = pictures.read_drawing(folder / f"{drawing_name}.svg")
    if not re.fullmatch(r"(-?\d+ ){2}\d+ \d+", drawing.get("viewBox", "")):
        raise SourceError(f"{where}: {drawing_name}: needs a viewBox of whole numbers")
    known = read_actions(folder / f"{drawing_name}.txt")
    if unknown := set(actions.split()) - set(known):
        raise SourceError(f"{where}: {drawing_name} does not know how to {', '.join(sorted(unknown))}")
    box = tuple(map(int, drawing.get("viewBox").split()))
    frames = {}  # the number of each pose
    steps = [[(frames.setdefault(step.pose, len(frames)), step.tenths, step.mirrored) for step in known[action]]
             for action in actions.split()]
    mark = drawing.get("data-mark")
    figure = Figure(name, "", len(frames), box, steps, mark and tuple(map(int, mark.split())))

    cells = figure.cells()
    sheet = xml.Element(f"{pictures.SVG}svg", width=str(COLUMNS * box[2]), height=str(cells[-1].y + box[3]))
    for pose, cell in zip(frames, cells):
        frame = posed(drawing, pose, where)
        for key in ("x", "y", "width", "height"):
            frame.set(key, str(getattr(cell, key)))
        sheet.append(frame)
    xml.SubElement(sheet, f"{pictures.SVG}style").text = dressed(dress)
    figure.picture = xml.tostring(sheet, encoding="unicode")
    return figure


def draw(figure):
    return pictures.render(figure.picture.encode())


# ---------------------------------------------------------------- shapes

def read_opacity(png):
    """The rows of the picture's fourth channel. Each channel of a PNG is packed on its own."""
    width, height, kind = struct.unpack(">IIH", png[16:26])
    assert kind == 0x0806, "eight bits for each of four channels"
    packed, at = b"", 8
    while at < len(png):
        length, chunk = struct.unpack(">I4s", png[at:at + 8])
        if chunk == b"IDAT":
            packed += png[at + 8:at + 8 + length]
        at += length + 12
    data = zlib.decompress(packed)

    rows, above = [], bytes(width)
    for start in range(0, len(data), width * 4 + 1):
        packing, row = data[start], bytearray(data[start + 4:start + width * 4 + 1:4])
        left = corner = 0
        for x, up in enumerate(above):
            if packing == 1:
                guess = left
            elif packing == 2:
                guess = up
            elif packing == 3:
                guess = (left + up) // 2
            elif packing == 4:
                guess = min((left, up, corner), key=lambda near: abs(left + up - corner - near))
            else:
                guess = 0
            row[x] = left = (row[x] + guess) & 255
            corner = up
        rows.append(row)
        above = row
    return rows


def shapes(figure):
    """For each frame the pixels that belong to the figure, counted from its feet."""
    rows = read_opacity(draw(figure))
    left, top, width, height = figure.box
    return [{(left + x, top + y) for y in range(height) for x in range(width) if rows[cell.y + y][cell.x + x] > SOLID}
            for cell in figure.cells()]


def bounds(shape):
    """Left, top, width and height."""
    if not shape:
        return 0, 0, 0, 0
    columns, rows = zip(*shape)
    return min(columns), min(rows), max(columns) - min(columns) + 1, max(rows) - min(rows) + 1


def mask(shape):
    """A bit for each pixel of the bounds. The game counts the rows from 1."""
    left, top, width, height = bounds(shape)
    bits = bytearray((width * (height + 1) + 7) // 8)
    for x, y in shape:
        bit = (y - top + 1) * width + x - left
        bits[bit // 8] |= 1 << bit % 8
    return bytes(bits)


# ---------------------------------------------------------------- packing

def text(value):
    content = value.encode()
    return struct.pack(">H", len(content)) + content


def pack(figure):
    drawn = shapes(figure)
    left, top, _, _ = figure.box
    content = [text(figure.name), struct.pack(">H", figure.frames)]
    for number, shape in enumerate(drawn):
        # One picture, no rectangles, and one marked point.
        mark = figure.mark or (0, bounds(shape)[1])
        content.append(struct.pack(">HHhhbBBhhbbB", 1, number, left, top, 0, 0, 1, *mark, 0, 0, 0))
    content.append(struct.pack(">H", len(figure.actions)))
    whole = []
    for steps in figure.actions:
        content.append(struct.pack(">HH", 0, len(steps)))
        content += (struct.pack(">HhhBbB", frame, 0, 0, tenths, MIRRORED * mirrored, 0)
                    for frame, tenths, mirrored in steps)
        whole.append({(-x - 1 if mirrored else x, y) for frame, _, mirrored in steps for x, y in drawn[frame]})
    content.append(struct.pack(">H", len(whole)))
    content += (struct.pack(">4h", *bounds(shape)) for shape in whole)
    content.append(struct.pack(">i", len(whole)))
    content += (struct.pack(">i", len(bits)) + bits for bits in map(mask, whole))
    return b"".join(content)


def pack_names(names):
    return struct.pack(">H", len(names)) + b"".join(map(text, names))


def collect(table, folder):
    """The files of all figures, and the list by which the scenes number them."""
    figures = {}
    for where, name, *description in read_table(table, 4):
        if not re.fullmatch(r"\w+", name, re.ASCII) or name in figures:
            raise SourceError(f"{where}: needs a name of its own, of letters and digits")
        figures[name] = read_figure(where, folder, name, *description)
    files = {"world/a.kd7": (pack_names, list(figures))}
    for name, figure in figures.items():
        files |= {f"anim/{name}.png": (draw, figure), f"anim/{name}.bxam": (pack, figure),
                  f"anim/{name}.bxrs": (modules.pack, figure.cells(), f"{name}.png")}
    return files
