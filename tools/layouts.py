"""Turns the layout sources into the game's one layout file. assets/how-to/layouts.md describes how they are written."""
import json
import re

import layout_templates
from sources import SourceError, in_features

RESOURCE = "res_common.xrs"

# What the game reads, by the kind of its value. Any of these may be given as key=value, and a flag by its name alone.
ENTRY_KEYS = {
    str: "anchorTypeX anchorTypeY customClass buttonFuncName ownerVarName customName text attName "
         "buttonActiveModuleID buttonGroup color shadowColor hAlign vAlign backgroundColor borderColor "
         "fillingModuleID skinModuleID fileName",
    int: "x y width height tag moduleID fontSize touch_x touch_y touch_width touch_height opacity fillingType",
    bool: "flipX flipY hasShadow buttonOnlyUseMenuItem toggleButton selected useDimensions hasBorder "
          "fillingModuleFlipX fillingModuleFlipY clip fit exact",
}
ENTRY_KEYS = {name: kind for kind, names in ENTRY_KEYS.items() for name in names.split()}
LAYOUT_KEYS = {"resName": str, "customClass": str, "tag": int}
SHORT_KEYS = {"class": "customClass", "att": "attName", "group": "buttonGroup"}
PICTURE_KEYS = {"pressed": "buttonActiveModuleID", "fill": "fillingModuleID", "skin": "skinModuleID"}

KINDS = {"image": "CCSprite", "button": "CCSprite", "label": "CCLabel", "box": "CCLayer", "node": "CCNode", "layout": "CCXUI"}
PLACES = {"left": ("X", "Left"), "center": ("X", "HCenter"), "right": ("X", "Right"),
          "top": ("Y", "Top"), "middle": ("Y", "VCenter"), "bottom": ("Y", "Bottom")}

WORD = re.compile(r'(?:\w+=)?"(?:[^"\\]|\\.)*"|\S+')
SHAPES = {name: re.compile(shape) for name, shape in {
    "position": r"(-?\d+),(-?\d+)", "size": r"(\d+)x(\d+)", "tag": r"\[(-?\d+)\]", "colour": r"#([0-9A-Fa-f]{6})",
    "points": r"(\d+)pt", "opacity": r"(\d+)%", "text": r'(".*")', "setting": r"(\w+)=(.+)", "word": r"([\w.-]+)"}.items()}


class Line:
    """What stands in one line of a source, by the look of each word."""

    def __init__(self, where, line):
        self.where = where
        words = WORD.findall(line)
        self.property = words[0] if words[1:2] == ["="] else None
        words = words[2:] if self.property else words
        self.kind = words[0] if words else self.fail("names no kind of node")
        self.function = self.colour = self.points = self.opacity = self.tag = self.size = None
        self.position, self.texts, self.settings, self.words = (0, 0), [], {}, []
        words = iter(words[1:])
        for word in words:
            if word == "->":
                self.function = next(words, None) or self.fail("names no function after ->")
            else:
                self.read(word)

    def read(self, word):
        name, found = next(((name, match) for name, shape in SHAPES.items() if (match := shape.fullmatch(word))),
                           (None, None))
        if name in ("position", "size"):
            setattr(self, name, (int(found[1]), int(found[2])))
        elif name in ("tag", "points", "opacity"):
            setattr(self, name, int(found[1]))
        elif name == "colour":
            self.colour = found[1]
        elif name == "text":
            self.texts.append(self.unquote(word))
        elif name == "setting":
            self.settings[found[1]] = self.unquote(found[2]) if found[2].startswith('"') else found[2]
        elif name == "word":
            self.words.append(word)
        else:
            self.fail(f"what is {word}?")

    def unquote(self, text):
        try:
            return json.loads(text)
        except ValueError:
            self.fail(f"{text} is no text")

    def fail(self, fault):
        raise SourceError(f"{self.where}: {fault}")


class Reader:
    """Makes entries of lines. Pictures are known by their names and by their numbers."""

    def __init__(self, modules):
        self.modules = {str(key): module for module in modules for key in (module.name, module.number)}

    def entries(self, line, layout):
        template = layout_templates.ALL.get(line.kind)
        if not template:
            return [self.entry(line)]
        if not line.size and template not in layout_templates.OF_ONE_SIZE:
            line.fail(f"{line.kind} needs a size, such as 300x200")
        made = [entry for text in template(line, layout).splitlines() if text.strip()
                for entry in self.entries(Line(line.where, text), layout)]
        for entry in made:
            entry["x"] += line.position[0]
            entry["y"] += line.position[1]
        return made

    def entry(self, line):
        if line.kind not in KINDS:
            line.fail(f"there is no {line.kind}; there are {', '.join([*KINDS, *layout_templates.ALL])}")
        # Without a tag of its own a node must not be found as the first of those that are numbered from 0.
        entry = {"@type": KINDS[line.kind], "x": line.position[0], "y": line.position[1], "tag": -1}
        if line.size:
            entry["width"], entry["height"] = line.size
        for key, value in (("tag", line.tag), ("ownerVarName", line.property), ("buttonFuncName", line.function)):
            if value is not None:
                entry[key] = value
        getattr(self, line.kind)(line, entry)
        for word in line.words:
            self.add_word(line, entry, word)
        for key, value in line.settings.items():
            self.add_setting(line, entry, key, value)
        return entry

    # --- One function for each kind. They take what they read out of line.words.

    def image(self, line, entry):
        picture = next((word for word in line.words if word in self.modules), None)
        if not picture:
            line.fail("names no picture of any feature's res_common")
        line.words.remove(picture)
        module = self.modules[picture]
        entry |= {"moduleID": module.number, "width": module.width, "height": module.height}
        if line.texts or {"fit", "exact"} & {*line.words}:
            entry |= self.writing(line)

    def button(self, line, entry):
        if not any(word in self.modules for word in line.words):
            line.words.append("button")
        self.image(line, entry)
        if line.texts:
            entry["fit"] = True

    def label(self, line, entry):
        entry |= self.writing(line)
        if line.size:
            entry["useDimensions"] = True
        if "scroll" in line.words:
            line.words[line.words.index("scroll")] = "fit"
            entry["customClass"] = "XLLongLabel"
        if "fit" in line.words and not (line.size and all(line.size)):
            line.fail("it needs a box to fit into, such as 120x30")
        if "rich" in line.words:
            line.words.remove("rich")
            entry["customClass"] = "XLRichLabel"

    def box(self, line, entry):
        entry["opacity"] = 100 if line.opacity is None else line.opacity
        if line.colour:
            entry["backgroundColor"] = line.colour
        elif line.opacity is None:
            entry["opacity"] = 0
        if border := line.settings.pop("border", None):
            entry |= {"hasBorder": True, "borderColor": border}

    def node(self, line, entry):
        pass

    def layout(self, line, entry):
        if not line.words:
            line.fail("names no layout")
        entry["fileName"] = line.words.pop(0)

    @staticmethod
    def writing(line):
        return {"text": "".join(line.texts), "fontSize": line.points or 18, "color": line.colour or "FFFFFF"}

    # --- What every kind may have.

    def add_word(self, line, entry, word):
        if word == "centered":
            self.add_word(line, entry, "center")
            self.add_word(line, entry, "middle")
        elif word in PLACES:
            axis, place = PLACES[word]
            # In a label with a box the text has its place there.
            boxed = {"X": "hAlign", "Y": "vAlign"} if entry.get("useDimensions") else {}
            entry[boxed.get(axis, f"anchorType{axis}")] = place
        elif ENTRY_KEYS.get(word) is bool:
            entry[word] = True
        else:
            line.fail(f"what is {word}?")

    def add_setting(self, line, entry, key, value):
        if key in PICTURE_KEYS:
            if value not in self.modules:
                line.fail(f"there is no picture {value}")
            entry[PICTURE_KEYS[key]] = str(self.modules[value].number)
        else:
            add_typed(line, entry, ENTRY_KEYS, SHORT_KEYS.get(key, key), value)


def add_typed(line, values, keys, key, value):
    if key not in keys:
        line.fail(f"nothing reads the key {key}")
    try:
        values[key] = value != "false" if keys[key] is bool else keys[key](value)
    except ValueError:
        line.fail(f"{key} is no {keys[key].__name__}")


def read_file(path, reader, layouts):
    """A heading may name several layouts, which then look the same."""
    names = []
    for number, text in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
        if not text.strip() or text.split()[0] == "#":
            continue
        line = Line(f"{path}:{number}", text)
        if text[0].isspace():
            if not names:
                line.fail("stands in no layout")
            for name in names:
                layouts[name]["nodes"] += reader.entries(Line(line.where, text), name)
            continue
        names = [line.kind, *line.words]
        for name in names:
            if name in layouts:
                line.fail(f"there is another layout {name}")
            layouts[name] = {"resName": RESOURCE, "nodes": []}
            for key, value in line.settings.items():
                add_typed(line, layouts[name], LAYOUT_KEYS, SHORT_KEYS.get(key, key), value)


def check_embedded(layouts, name, above=()):
    """The game would follow a layout that holds itself for ever."""
    if name in above:
        raise SourceError(f"the layout {name} holds itself: {' > '.join([*above, name])}")
    for entry in layouts[name]["nodes"]:
        inner = entry.get("fileName")
        if inner is None:
            continue
        if inner not in layouts:
            raise SourceError(f"the layout {name} shows {inner}, which does not exist")
        check_embedded(layouts, inner, (*above, name))


def read_all(sources, modules):
    reader, layouts = Reader(modules), {}
    for path in in_features(sources, "*.layout"):
        read_file(path, reader, layouts)
    for name in layouts:
        check_embedded(layouts, name)
    return {f"{name}.xui": layout for name, layout in layouts.items()}
