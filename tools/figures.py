"""Makes the animations of figures: drawings whose parts are turned a little for each step.

assets/how-to/figures.md describes how they are written.
"""
import collections
import copy
import dataclasses
import functools
import io
import math
import re
import struct
import xml.etree.ElementTree as xml

from PIL import Image, ImageChops, ImageFilter, ImageOps

import drawings
import modules
from sources import Claims, Piece, SourceError, read_tables

COLUMNS = 8   # frames in a row of the common picture,
WIDEST = 2048  # unless it would be wider than this
MIRRORED = 1  # a flag of a step
SOLID = 127   # a pixel above this opacity can be touched; shadows cannot
APART = 16    # where so many points lie empty, a frame is stored in two pieces

# "0.1 arm=-20 head=5,0,-1 +hat -face glow*1.5 glow:40%", or "walk-left = walk mirrored"
CHANGE = re.compile(r"(?P<switch>[+-])(?P<switched>[\w-]+)|(?P<part>\w[\w-]*)?"
                    r"(=(?P<move>-?\d*\.?\d+(,-?\d*\.?\d+){0,3})|\*(?P<scale>\d*\.?\d+)|:(?P<opacity>\d+)%)")
CHANGES = rf"(\s+({CHANGE.pattern}|mirrored))*"
STEP = re.compile(r"\d*\.?\d" + CHANGES)
DERIVED = re.compile(r"[\w-]+ = [\w-]+" + CHANGES)

Step = collections.namedtuple("Step", "tenths pose mirrored")


@dataclasses.dataclass
class Figure:
    name: str
    where: str = dataclasses.field(repr=False)
    drawing: drawings.Drawing
    dress: str
    poses: list   # one for each frame
    box: tuple    # of a frame: left, top, width, height from the figure's feet
    actions: list  # of (frame, tenths of a second, mirrored)
    mark: tuple = None  # where its name or level is written; above it when the drawing does not say

    def columns(self):
        return max(1, min(COLUMNS, WIDEST // self.box[2]))

    def cells(self):
        _, _, width, height = self.box
        return [modules.Cell(number, number % self.columns() * width, number // self.columns() * height, width, height)
                for number in range(len(self.poses))]


# ---------------------------------------------------------------- reading

@functools.cache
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


def read_figure(library, table, where, name, drawing_name, actions, dress):
    path = library.find(f"figures/{drawing_name}.svg" if "/" not in drawing_name else f"{drawing_name}.svg", table, where)
    drawing = library.read(path)
    if not re.fullmatch(r"(-?\d+ ){2}[1-9]\d* [1-9]\d*", drawing.attribute("viewBox")):
        raise SourceError(f"{where}: {drawing_name}: needs a viewBox of whole numbers")
    known = read_actions(path.with_suffix(".txt"))
    if unknown := set(actions.split()) - set(known):
        raise SourceError(f"{where}: {drawing_name} does not know how to {', '.join(sorted(unknown))}")
    box, mark = (tuple(map(int, drawing.attribute(key).split())) for key in ("viewBox", "data-mark"))
    frames = {}  # the number of each pose
    steps = [[(frames.setdefault(step.pose, len(frames)), step.tenths, step.mirrored) for step in known[action]]
             for action in actions.split()]
    return Figure(name, where, drawing, dress, list(frames), box, steps, mark)


# ---------------------------------------------------------------- drawing

def posed(drawing, pose, where):
    """A copy of the drawing with its parts turned, moved, squeezed, scaled and faded, or shown and hidden."""
    frame = xml.Element(drawing.tag, drawing.attrib)
    whole = xml.SubElement(frame, f"{drawings.SVG}g")
    whole.extend(copy.deepcopy(drawing))
    moves, scales = {}, {}
    for change in map(CHANGE.fullmatch, pose):
        name = change["switched"] or change["part"]
        part = whole.find(f".//*[@id='{name}']") if name else whole
        if part is None:
            raise SourceError(f"{where}: the drawing has no part for {change[0]}")
        if change["switch"]:
            part.set("style", f"display:{'inline' if change['switch'] == '+' else 'none'}")
        elif change["opacity"]:
            part.set("opacity", str(int(change["opacity"]) / 100))
        elif change["scale"]:
            scales[part] = float(change["scale"])
        else:
            moves[part] = [float(number) for number in change["move"].split(",")]
    for part in moves | scales:
        given, scale = moves.get(part, []), scales.get(part, 1)
        angle, x, y, height = given + [0, 0, 0, 1][len(given):]
        joint_x, joint_y = map(float, part.get("data-joint", "0 0").split())
        part.set("transform", f"translate({x + joint_x} {y + joint_y}) rotate({angle}) scale({scale} {scale * height}) "
                              f"translate({-joint_x} {-joint_y})")
    return frame


def draw(figure):
    """All frames as one picture."""
    drawing, cells = figure.drawing.tree(), figure.cells()
    _, _, width, height = figure.box
    sheet = xml.Element(f"{drawings.SVG}svg", width=str(figure.columns() * width), height=str(cells[-1].y + height))
    for pose, cell in zip(figure.poses, cells):
        frame = posed(drawing, pose, figure.where)
        for key in ("x", "y", "width", "height"):
            frame.set(key, str(getattr(cell, key)))
        sheet.append(frame)
    drawings.dress(sheet, figure.dress, figure.where)
    return drawings.render(xml.tostring(sheet))


def drawn_frames(figure, png):
    sheet = Image.open(io.BytesIO(png)).convert("RGBA")
    return [sheet.crop((cell.x, cell.y, cell.x + cell.width, cell.y + cell.height)) for cell in figure.cells()]


# ---------------------------------------------------------------- storing

# Pictures cost the game time and memory by their size, so that a frame is put together from pieces: what stands still is stored
# once for an action, and nothing that is empty.

def seen(picture):
    return picture.width * picture.height - picture.getchannel("A").histogram()[0]


def part_still(frames):
    """What no frame changes, if that is most of them, and what is left of each."""
    changed, nothing = Image.new("L", frames[0].size), Image.new("RGBA", frames[0].size)
    for frame in frames[1:]:
        for difference in ImageChops.difference(frames[0], frame).split():
            changed = ImageChops.lighter(changed, difference)
    changed = changed.point(lambda difference: 255 * (difference > 0))
    still = Image.composite(nothing, frames[0], changed)
    if len(frames) == 1 or 2 * seen(still) < seen(frames[0]):
        return nothing, frames
    # The parts overlap by a point where that is not seen: no seam shows when the figure is enlarged.
    opaque = still.getchannel("A").point(lambda opacity: 255 * (opacity == 255))
    moving = ImageChops.lighter(changed, ImageChops.darker(changed.filter(ImageFilter.MaxFilter(3)), opaque))
    return still, [Image.composite(frame, nothing, moving) for frame in frames]


def pieces(picture, x=0, y=0):
    """What is seen of a picture, each piece with its place."""
    if not picture.getbbox():
        return []
    left, top, right, bottom = picture.getbbox()
    for at in range(left, right - APART, APART):
        if not picture.crop((at, top, at + APART, bottom)).getbbox():
            return pieces(picture.crop((0, 0, at, bottom)), x, y) + pieces(picture.crop((at, 0, right, bottom)), x + at, y)
    for at in range(top, bottom - APART, APART):
        if not picture.crop((left, at, right, at + APART)).getbbox():
            return pieces(picture.crop((0, 0, right, at)), x, y) + pieces(picture.crop((0, at, right, bottom)), x, y + at)
    # An empty border keeps the edges smooth.
    return [(x + left - 1, y + top - 1, picture.crop((left - 1, top - 1, right + 1, bottom + 1)))]


def store(figure, png):
    """The sheet with its cells, and for each frame the cells that it shows, with their places."""
    drawn, frames, numbers, pictures = drawn_frames(figure, png), {}, {}, []
    for steps in figure.actions:
        own = [frame for frame in dict.fromkeys(frame for frame, _, _ in steps) if frame not in frames]
        if not own:
            continue
        still, moving = part_still([drawn[frame] for frame in own])
        for frame, rest in zip(own, moving):
            frames[frame] = []
            for x, y, picture in pieces(still) + pieces(rest):
                number = numbers.setdefault((picture.size, picture.tobytes()), len(pictures))
                if number == len(pictures):
                    pictures.append(picture)
                frames[frame].append((number, x, y))
    cells = modules.place([modules.Cell(number, 0, 0, *picture.size) for number, picture in enumerate(pictures)], math.inf)[0]
    sheet = Image.new("RGBA", (max((cell.x + cell.width for cell in cells), default=1),
                               max((cell.y + cell.height for cell in cells), default=1)))
    for cell in cells:
        sheet.paste(pictures[cell.number], (cell.x, cell.y))
    return sheet, cells, [frames[frame] for frame in range(len(drawn))]


def pack_sheet(figure, png):
    packed = io.BytesIO()
    store(figure, png)[0].save(packed, "PNG")
    return packed.getvalue()


def pack_cells(figure, png):
    return modules.pack({f"{figure.name}.png": store(figure, png)[1]})


# ---------------------------------------------------------------- shapes

def shapes(figure, png):
    """For each frame the pixels that belong to the figure, in a picture that has its feet in the middle column."""
    left, _, width, height = figure.box
    reach = max(-left, left + width)
    drawn = []
    for frame in drawn_frames(figure, png):
        drawn.append(Image.new("1", (2 * reach, height)))
        drawn[-1].paste(frame.getchannel("A").point(lambda opacity: opacity > SOLID, "1"), (reach + left, 0))
    return drawn


def bounds(figure, shape):
    """Left, top, width and height, counted from the figure's feet."""
    if not shape.getbbox():
        return 0, 0, 0, 0
    left, top, right, bottom = shape.getbbox()
    return left - shape.width // 2, top + figure.box[1], right - left, bottom - top


def mask(shape):
    """A bit for each pixel of the bounds. The game counts the rows from 1."""
    if not shape.getbbox():
        return b""
    left, top, right, bottom = shape.getbbox()
    pixels = shape.crop((left, top - 1, right, bottom)).convert("L")
    return Image.frombytes("L", (pixels.width * pixels.height, 1), pixels.tobytes()).convert("1").tobytes("raw", "1;R")


# ---------------------------------------------------------------- packing

def text(value):
    content = value.encode()
    return struct.pack(">H", len(content)) + content


def pack(figure, png):
    drawn = shapes(figure, png)
    left, top, _, _ = figure.box
    content = [text(figure.name), struct.pack(">H", len(figure.poses))]
    for shape, cells in zip(drawn, store(figure, png)[2]):
        content.append(struct.pack(">H", len(cells)))
        content += (struct.pack(">Hhhb", number, left + x, top + y, 0) for number, x, y in cells)
        # No rectangles, and one marked point.
        mark = figure.mark or (0, bounds(figure, shape)[1])
        content.append(struct.pack(">BBhhbbB", 0, 1, *mark, 0, 0, 0))
    content.append(struct.pack(">H", len(figure.actions)))
    whole = []
    for steps in figure.actions:
        content.append(struct.pack(">HH", 0, len(steps)))
        content += (struct.pack(">HhhBbB", frame, 0, 0, tenths, MIRRORED * mirrored, 0)
                    for frame, tenths, mirrored in steps)
        whole.append(functools.reduce(ImageChops.logical_or, (
            ImageOps.mirror(drawn[frame]) if mirrored else drawn[frame] for frame, _, mirrored in steps)))
    content.append(struct.pack(">H", len(whole)))
    content += (struct.pack(">4h", *bounds(figure, shape)) for shape in whole)
    content.append(struct.pack(">i", len(whole)))
    content += (struct.pack(">i", len(bits)) + bits for bits in map(mask, whole))
    return b"".join(content)


def collect(sources, library):
    """The files of all figures, and by their names the numbers that they must have in scenes, or None."""
    files, known, claims = {}, {}, Claims("figure")
    for table, where, title, *description in read_tables(sources, "figures.tsv", 4):
        found = re.fullmatch(r"(?:(\d+) )?(\w+)", title, re.ASCII)
        if not found or int(found[1] or 0) > 255:
            raise SourceError(f"{where}: needs a name of letters and digits, with no number above 255 in front")
        number, name = found[1] and int(found[1]), found[2]
        claims.claim(name, where)
        if number is not None:
            claims.claim(number, where)
        known[name] = number
        figure = read_figure(library, table, where, name, *description)
        files |= {f"anim/{name}.{ending}": (make, figure, Piece(draw, figure))
                  for ending, make in (("png", pack_sheet), ("bxrs", pack_cells), ("bxam", pack))}
    return files, known
