"""Makes the pictures: of drawings, and of the lines of the tables. assets/how-to/pictures.md describes both."""
import dataclasses
import re
import xml.etree.ElementTree as xml
from html import escape

import drawings
from sources import Claims, SourceError, in_features, read_tables

FONT = "WenQuanYi Micro Hei"

# Each shape fills a box of w by h points; {c} is the colour, {r} a corner radius that suits the size.
SHAPES = {
    "plain": '<rect width="{w}" height="{h}" fill="{c}"/>',
    "panel": '<rect x="1.5" y="1.5" width="{iw}" height="{ih}" rx="{r}" fill="{c}" stroke="#d9b36b" stroke-width="3"/>'
             '<rect x="5" y="5" width="{iiw}" height="{iih}" rx="{r}" fill="none" stroke="#0006"/>',
    "button": '<rect x="1" y="1" width="{bw}" height="{bh}" rx="{r}" fill="{c}" stroke="#3a1c0a" stroke-width="2"/>'
              '<rect x="2" y="2" width="{iw}" height="{half}" rx="{r}" fill="#fff4"/>',
    "round": '<ellipse cx="{cx}" cy="{cy}" rx="{erx}" ry="{ery}" fill="{c}" stroke="#d9b36b" stroke-width="2"/>',
    "scene": '<rect width="{w}" height="{h}" fill="{c}"/><circle cx="{sunx}" cy="{suny}" r="{r}" fill="#ffe9b0"/>'
             '<path d="M0 {h}V{hill}L{cx} {peak}L{w} {hill}V{h}Z" fill="#0004"/>'
             '<path d="M0 {h}V{peak}L{sunx} {hill}L{w} {low}V{h}Z" fill="#0005"/>',
    # Around something else.
    "frame": '<rect x="1.5" y="1.5" width="{iw}" height="{ih}" rx="3" fill="none" stroke="{c}" stroke-width="3"/>',
    "ring": '<ellipse cx="{cx}" cy="{cy}" rx="{erx}" ry="{ery}" fill="none" stroke="{c}" stroke-width="2"/>',
    "star": '<path transform="scale({w} {h})" fill="{c}" d="M.5 0 .62 .36H1L.69 .58 .81 .95 .5 .72 .19 .95 .31 .58 0 .36H.38Z"/>',
    "down": '<path transform="scale({w} {h})" fill="{c}" d="M.3 0H.7V.5H1L.5 1 0 .5H.3Z"/>',
    # Its copies join without a seam.
    "cloth": '<rect width="{w}" height="{h}" fill="{c}"/><path fill="none" stroke="#fff2" '
             'd="M0 {cy}L{cx} 0L{w} {cy}L{cx} {h}Z"/>',
    # A row of equal cells with one character each, for labels made of pictures.
    "digits": "",
}


def text_width(text):
    """In units of the font size: a Chinese character is as wide as it is high, a Latin one about half."""
    return sum(1.0 if ord(letter) > 0x2E80 else 0.6 for letter in text)


def wrap(text, lines):
    """Splits the text into pieces of about the same width."""
    pieces, limit = [""], text_width(text) / lines
    for letter in text:
        if pieces[-1] and text_width(pieces[-1] + letter) > limit + 0.6 and len(pieces) < lines:
            pieces.append("")
        pieces[-1] += letter
    return pieces


def writing(text, width, height):
    """The text in as many lines as let it be largest."""
    def fit(lines):
        return min(0.86 * width / max(map(text_width, lines)), 0.8 * height / (1.15 * len(lines)), 40)
    lines = max((wrap(text, count) for count in range(1, 5)), key=fit)
    size = fit(lines)
    top = height / 2 - size * 1.15 * (len(lines) - 1) / 2 + size * 0.36
    return "".join(
        f'<text x="{width / 2:.1f}" y="{top + number * size * 1.15:.1f}" font-size="{size:.1f}" text-anchor="middle" '
        f'fill="#fff" stroke="#000a" stroke-width="{size / 9:.1f}" paint-order="stroke">{escape(line)}</text>'
        for number, line in enumerate(lines))


def cells(text, colour, width, height):
    cell = width / len(text)
    size = min(height * 0.95, cell * 1.6)
    return "".join(
        f'<text x="{(number + 0.5) * cell:.1f}" y="{height / 2 + size * 0.36:.1f}" font-size="{size:.1f}" '
        f'text-anchor="middle" fill="{colour}">{escape(letter)}</text>' for number, letter in enumerate(text))


def placeholder(width, height, shape, colour, text):
    half_width, half_height = width / 2, height / 2
    picture = SHAPES[shape].format(
        w=width, h=height, c=colour, r=min(width, height, 60) / 5, cx=half_width, cy=half_height,
        bw=width - 2, bh=height - 2, iw=max(width - 3, 0), ih=max(height - 3, 0), iiw=max(width - 10, 0),
        iih=max(height - 10, 0), half=half_height - 2, erx=half_width - 1, ery=half_height - 1,
        sunx=width * 0.75, suny=height * 0.25, hill=height * 0.8, peak=height * 0.55, low=height * 0.7)
    if shape == "digits":
        picture = cells(text, colour, width, height)
    elif text != "-":
        picture += writing(text, width, height)
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" '
            f'font-family="{FONT}">{picture}</svg>')


@dataclasses.dataclass
class Picture:
    """A drawing, or the name of a placeholder's shape, with what a table says of it."""
    where: str = dataclasses.field(repr=False)
    size: tuple
    shape: drawings.Drawing | str
    colours: str = "-"
    text: str = "-"


def draw(picture):
    if isinstance(picture.shape, str):
        return drawings.render(placeholder(*picture.size, picture.shape, picture.colours, picture.text).encode())
    if picture.shape.is_png():
        return picture.shape.content
    tree = picture.shape.tree()
    drawings.dress(tree, picture.colours, picture.where)
    text = "" if picture.text == "-" else escape(picture.text)
    return drawings.render(xml.tostring(tree, encoding="unicode").replace("{text}", text).encode(), picture.size)


def of_drawing(library, path):
    drawing = library.read(path)
    return Picture(str(path), drawing.size(), drawing)


def of_row(library, table, where, size, shape, colours, text):
    if not re.fullmatch(r"[1-9]\d*x[1-9]\d*", size) or not (shape in SHAPES or shape.endswith(".svg")):
        raise SourceError(f"{where}: needs a size such as 80x50, and a drawing or one of these shapes: {', '.join(SHAPES)}")
    if shape not in SHAPES:
        shape = library.read(library.find(shape, table, where))
    return Picture(where, tuple(map(int, size.split("x"))), shape, colours, text)


def collect(sources, library):
    named = []
    for path in in_features(sources, "pictures/*/*"):
        # The game names some pictures .jpg ("ground.jpg.svg"); what it reads goes by the content.
        name = path.stem if path.stem.endswith(".jpg") else f"{path.stem}.png"
        named.append((f"{path.parent.name}/{name}", of_drawing(library, path)))
    named += [(name, of_row(library, table, where, *row)) for table, where, name, *row in read_tables(sources, "pictures.tsv", 5)]
    names = Claims("picture", "; one that is drawn needs no line")
    for name, picture in named:
        names.claim(name, picture.where)
    return {name: (draw, picture) for name, picture in named}
