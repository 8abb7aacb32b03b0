"""Finds the drawings of all features, and puts together those that take parts from others."""
import collections
import dataclasses
import hashlib
import re
import struct
import subprocess
import xml.etree.ElementTree as xml

from sources import SourceError

SVG = "{http://www.w3.org/2000/svg}"
xml.register_namespace("", SVG[1:-1])

NUMBER_IN_FRONT = re.compile(r"^(\d+)-")
BORROWED = re.compile(r'data-from="([^"#]*)')


@dataclasses.dataclass(repr=False)
class Drawing:
    """An SVG or PNG as it is written. It is only parsed when something has to be made of it."""
    path: str
    content: bytes
    lenders: dict  # the drawings from which it takes parts, by the names under which it does

    def __post_init__(self):
        self.digest = hashlib.sha256(self.content + repr(self.lenders).encode()).hexdigest()

    def __repr__(self):
        return self.digest

    def is_png(self):
        return self.content.startswith(b"\x89PNG\r\n\x1a\n")

    def attribute(self, name):
        """Of the whole drawing; empty if it has none."""
        head = self.content.partition(b"<svg")[2].partition(b">")[0]
        found = re.search(rb'\s%b="([^"]*)"' % name.encode(), head)
        return found[1].decode() if found else ""

    def size(self):
        if self.is_png():
            return struct.unpack(">II", self.content[16:24])
        for size in ([self.attribute("width"), self.attribute("height")], self.attribute("viewBox").split()[2:]):
            if len(size) == 2 and all(side.isdecimal() and int(side) for side in size):
                return tuple(map(int, size))
        raise SourceError(f'{self.path}: needs a size in whole points, such as viewBox="0 0 80 50"')

    def tree(self):
        try:
            drawing = xml.fromstring(self.content)
        except xml.ParseError as fault:
            raise SourceError(f"{self.path}: {fault}") from None
        for place in drawing.findall(".//*[@data-from]"):
            name, _, part = place.get("data-from").partition("#")
            lender = self.lenders[name].tree()
            parts = lender.findall(f".//*[@id='{part}']") if part else [each for each in lender if each.tag != f"{SVG}style"]
            if not parts:
                raise SourceError(f"{self.path}: {name} has no part {part}")
            place.extend(parts)
            # In front, so that the drawing's own style holds.
            for number, style in enumerate(lender.findall(f"{SVG}style")):
                drawing.insert(number, style)
        return drawing


class Library:
    """A drawing is named by its file, wherever that lies; "hero/figures/rider.svg" tells two of one name apart."""

    def __init__(self, sources):
        self.sources, self.known, self.paths = sources, {}, collections.defaultdict(list)
        for path in sorted(sources.rglob("*.svg")):
            self.paths[NUMBER_IN_FRONT.sub("", path.name)].append(path)

    def feature(self, path):
        return path.parts[len(self.sources.parts)]

    def find(self, name, asker, where):
        """The nearest to the file that asks: in its folder, in its feature, anywhere."""
        folder, _, file = name.rpartition("/")
        paths = [path for path in self.paths[NUMBER_IN_FRONT.sub("", file)]
                 if path != asker and (not folder or f"/{folder}/" in f"/{path.as_posix()}")]
        paths = ([path for path in paths if path.parent == asker.parent]
                 or [path for path in paths if self.feature(path) == self.feature(asker)] or paths)
        if not paths:
            raise SourceError(f"{where}: there is no drawing {name}")
        if len(paths) > 1:
            raise SourceError(f"{where}: {name} may be {' or '.join(map(str, paths))}; put the folder in front")
        return paths[0]

    def read(self, path, borrowers=()):
        if path in borrowers:
            raise SourceError(f"{path}: takes parts from itself, by way of {borrowers[-1]}")
        if path not in self.known:
            content = path.read_bytes()
            names = BORROWED.findall(content.decode(errors="replace")) if path.suffix == ".svg" else ()
            lenders = {name: self.read(self.find(name, path, path), (*borrowers, path)) for name in names}
            self.known[path] = Drawing(str(path), content, lenders)
        return self.known[path]


def dress(tree, words, where):
    """Gives the shapes of a class a colour ("coat=#35507a"), and shows ("helmet") or hides ("-beard") parts."""
    rules = []
    for word in words.split() if words != "-" else ():
        name, _, colour = word.partition("=")
        if not re.fullmatch(r"-?[A-Za-z][\w-]*", name):
            raise SourceError(f"{where}: {word} is neither class=colour nor the name of a part")
        if colour:
            rules.append(f".{name}{{fill:{colour};stop-color:{colour};color:{colour}}}")
        else:
            rules.append(f"#{name.removeprefix('-')}{{display:{'none' if name[0] == '-' else 'inline'}}}")
    xml.SubElement(tree, f"{SVG}style").text = "".join(rules)


def render(svg, size=None):
    options = ("-w", str(size[0]), "-h", str(size[1])) if size else ()
    done = subprocess.run(["rsvg-convert", *options], input=svg, capture_output=True, check=False)
    if done.returncode:
        raise SourceError(f"a picture could not be drawn: {done.stderr.decode().strip()}")
    return done.stdout
