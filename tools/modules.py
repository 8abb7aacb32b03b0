"""Packs small pictures into sheets, with the table by which the game finds each of them (a ".bxrs" file)."""
import base64
import collections
import dataclasses
import itertools
import re
import struct

import drawings
import pictures
from sources import Claims, Piece, SourceError, in_features, read_tables

SHEET_WIDTH = 1024
SHEET_HEIGHT = 1024  # a row that would reach further begins the next sheet
GAP = 2  # keeps a neighbour from shining through where a picture is shown smaller
FIRST_FREE_NUMBER = 10000  # of the pictures that only layouts use

Cell = collections.namedtuple("Cell", "number x y width height")


@dataclasses.dataclass
class Module:
    """A picture of the common resource."""
    number: int | None
    name: str
    feature: str
    picture: pictures.Picture

    def __post_init__(self):
        self.width, self.height = self.picture.size


def read(sources, library):
    modules = []
    for path in in_features(sources, "res_common/*"):
        number = drawings.NUMBER_IN_FRONT.match(path.stem)
        modules.append(Module(number and int(number[1]), drawings.NUMBER_IN_FRONT.sub("", path.stem), library.feature(path),
                              pictures.of_drawing(library, path)))
    for table, where, number, name, *row in read_tables(sources, "res_common.tsv", 6):
        if number != "-" and not number.isdecimal():
            raise SourceError(f'{where}: needs a number, or "-" for none')
        modules.append(Module(None if number == "-" else int(number), name, library.feature(table),
                              pictures.of_row(library, table, where, *row)))

    claims = Claims("picture", "; one that is drawn needs no line, and has its number in its file's name: 524-frame-80.svg")
    free_numbers = itertools.count(FIRST_FREE_NUMBER)
    for module in modules:
        where = module.picture.where
        if not re.fullmatch(r"[a-z][a-z0-9-]*", module.name) or (module.number or 0) >= FIRST_FREE_NUMBER:
            raise SourceError(f"{where}: needs a name of small letters, and no number above {FIRST_FREE_NUMBER - 1}")
        if module.number is None:
            module.number = next(free_numbers)
        claims.claim(module.name, where)
        claims.claim(module.number, where)
    return modules


def place(modules, sheet_height=SHEET_HEIGHT):
    """The cells of each sheet: in rows, from the highest picture to the lowest."""
    sheets, x, y, row = [[]], 0, 0, 0
    for module in sorted(modules, key=lambda each: -each.height):
        if x and x + module.width > SHEET_WIDTH:
            x, y, row = 0, y + row + GAP, 0
        if y and y + module.height > sheet_height:
            sheets.append([])
            y = 0
        sheets[-1].append(Cell(module.number, x, y, module.width, module.height))
        x, row = x + module.width + GAP, max(row, module.height)
    return sheets


def draw_sheet(places, *pngs):
    width = max(x + width for x, _, width, _ in places)
    height = max(y + height for _, y, _, height in places)
    images = (f'<image x="{x}" y="{y}" width="{w}" height="{h}" href="data:image/png;base64,{base64.b64encode(png).decode()}"/>'
              for (x, y, w, h), png in zip(places, pngs))
    sheet = f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}">{"".join(images)}</svg>'
    return drawings.render(sheet.encode())


def pack(sheets):
    """The table of a resource, from the cells of its sheets by their names."""
    names = [struct.pack(">iH", number, len(name)) + name.encode("ascii") for number, name in enumerate(sheets, 1)]
    records = [struct.pack(">6i", cell.number, number, *cell[1:])
               for number, cells in enumerate(sheets.values(), 1) for cell in cells]
    return b"".join([struct.pack(">i", len(names)), *names, struct.pack(">i", len(records)), *records])


def collect(modules):
    """Each feature has sheets of its own: the game loads only those that it shows, and a change draws only one again."""
    by_number = {module.number: module for module in modules}
    sheets = {f"res_common_{feature}_{number}.png": cells
              for feature in sorted({module.feature for module in modules})
              for number, cells in enumerate(place(module for module in modules if module.feature == feature), 1)}
    files = {"xui/res_common.bxrs": (pack, sheets)}
    for name, cells in sheets.items():
        pieces = (Piece(pictures.draw, by_number[cell.number].picture) for cell in cells)
        files[f"xui/{name}"] = (draw_sheet, [cell[1:] for cell in cells], *pieces)
    return files
