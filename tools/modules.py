"""Packs small pictures into one, with the table by which the game finds each of them (a ".bxrs" file)."""
import base64
import dataclasses
import re
import struct

import pictures
from sources import SourceError, read_table

SHEET_WIDTH = 1024
GAP = 2  # keeps a neighbour from shining through where a picture is shown smaller


@dataclasses.dataclass
class Module:
    """One line of the table, with its place on the common picture."""
    number: int
    name: str
    width: int
    height: int
    placeholder: tuple
    drawn: bytes | None  # takes the placeholder's place
    x: int = 0
    y: int = 0


def place(modules):
    """In rows, from the highest to the lowest."""
    x = y = row = 0
    for module in sorted(modules, key=lambda each: -each.height):
        if x + module.width > SHEET_WIDTH:
            x, y, row = 0, y + row + GAP, 0
        module.x, module.y = x, y
        x, row = x + module.width + GAP, max(row, module.height)


def read(table, drawn_folder):
    drawn = {path.stem: path for path in drawn_folder.glob("*") if path.suffix in (".svg", ".png")}
    modules = {}
    names = set()
    for where, number, name, size, *placeholder in read_table(table, 6):
        if not number.isdecimal() or not re.fullmatch(r"[a-z][a-z0-9-]*", name):
            raise SourceError(f"{where}: needs a number and a name of small letters")
        if int(number) in modules or name in names:
            raise SourceError(f"{where}: {number} or {name} stands in the table already")
        path = drawn.pop(number, None)
        names.add(name)
        size = pictures.read_size(where, size, placeholder[0])
        modules[int(number)] = Module(int(number), name, *size, tuple(placeholder), path and pictures.read_drawn(path, size))
    for path in drawn.values():
        raise SourceError(f"{path}: has no line in {table}")
    place(modules.values())
    return list(modules.values())


def draw_sheet(modules):
    width = max(module.x + module.width for module in modules)
    height = max(module.y + module.height for module in modules)
    sheet = [f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}">']
    for module in modules:
        size = module.width, module.height
        if module.drawn:
            content = base64.b64encode(pictures.fit(module.drawn, size)).decode()
            picture = f'<image width="{size[0]}" height="{size[1]}" href="data:image/png;base64,{content}"/>'
        else:
            picture = pictures.drawing(*size, *module.placeholder)
        sheet.append(f'<g transform="translate({module.x} {module.y})">{picture}</g>')
    return pictures.render("".join([*sheet, "</svg>"]).encode())


def pack(modules, picture):
    records = b"".join(struct.pack(">6i", module.number, 1, module.x, module.y, module.width, module.height)
                       for module in modules)
    return (struct.pack(">iiH", 1, 1, len(picture)) + picture.encode("ascii")
            + struct.pack(">i", len(modules)) + records)


def collect(name, modules):
    """The two files of a sprite resource, by the folder and name under which the game asks for it."""
    picture = f"{name}.png"
    return {picture: (draw_sheet, modules), f"{name}.bxrs": (pack, modules, picture.rpartition("/")[2])}
