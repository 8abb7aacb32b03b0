#!/usr/bin/python3
"""Finds the slips in names that the game passes over in silence. It reads the sources, so nothing has to be built.

    check_names.py [ROOT]

Layouts are held against the classes that show them, and whatever code or data names must exist. assets/how-to/layouts.md tells
what it goes by.
"""
import collections
import difflib
import pathlib
import re
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parent))
import cpp
import drawings
import figures
import layouts
import modules
import pictures
import scenes
import sounds
from sources import SourceError, in_features


# What the game makes of each kind of entry that is no button and names no class.
NODE_TYPES = {"CCSprite": "XLGraph", "CCLabel": "XLLabelTTF", "CCLayer": "XLLayerColor", "CCNode": "XLNode", "CCXUI": "XLNode"}
FILE = re.compile(r"[\w%-]+\.(png|jpg|mp3|xam|xui)")
CLASS_NAME = re.compile(r"(X[A-Z]|Xtool|Zol[A-Z]|Scene_)\w*[a-z]\w*")
ANCHORS = {"HCenter": 0.5, "VCenter": 0.5, "Right": 1, "Bottom": 1}  # how much of the node lies before its position
LAYOUT_CALLS = "createNodeFromName|createGraphFromName|setXuiName"


def hint(name, known):
    near = difflib.get_close_matches(str(name), list(map(str, known)), 1, 0.75)
    return f" (is {near[0]} meant?)" if near else ""


def fitting(name, known):
    """The name may be a format, such as "rtou_0%d.png"."""
    if "%" not in name:
        return [name] if name in known else []
    pattern = re.compile(".+".join(map(re.escape, re.split(r"%\d*l*[dsiu]", name))))
    return [each for each in known if pattern.fullmatch(each)]


class Check:
    def __init__(self, root):
        self.root, self.findings = root, set()
        assets = root / "assets"
        library = drawings.Library(assets)
        common = modules.read(assets, library)
        figure_files, self.figures = figures.collect(assets, library)
        self.numbers = {module.number for module in common}
        self.window_ground = next((str(module.number) for module in common if module.name == "skin-panel"), "")
        self.files = collections.defaultdict(set)  # the folders that have a file, by its name
        for path in (*pictures.collect(assets, library), *sounds.collect(assets), *figure_files):
            self.files[path.partition("/")[2]].add(path.partition("/")[0])
        self.layouts = {name.removesuffix(".xui"): layout for name, layout in layouts.read_all(assets, common).items()}
        self.places, self.written = {}, collections.defaultdict(set)  # of each layout; written are the names not of a template
        for path in in_features(assets, "*.layout"):
            for where, line in self.lines(path):
                words = line.split()
                if line[:1].strip() not in ("", "#"):
                    names = [word for word in words if "=" not in word]
                    self.places |= dict.fromkeys(names, where)
                elif words[1:2] == ["="] and words[0] != "#":
                    for name in names:
                        self.written[name].add(words[0])
        self.program = cpp.Program(root, "Classes", "engine")
        self.game = [source for source in self.program.sources if source.name.startswith("Classes/")]

    def lines(self, path):
        return [(f"{path.relative_to(self.root)}:{number}", line)
                for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), 1)]

    def tell(self, where, fault, advice):
        self.findings.add(f"{where}: {fault}. {advice}.")

    def run(self):
        self.check_layouts()
        self.check_class_names()
        for source in self.game:
            self.check_code(source)
        self.check_scenes()
        self.check_practice_data()
        self.check_property_lists()
        return sorted(self.findings)

    # ------------------------------------------------------------ layouts against their classes

    def named_layouts(self):
        """The layouts whose names stand in the code of each class, or are given to its create."""
        named = collections.defaultdict(set)
        for source in self.game:
            for position, text in source.texts:
                before, after = source.code[max(0, position - 80):position], source.code[position + len(text) + 2:][:2]
                name = text.removesuffix(".xui") + ("%s" if text.endswith("_") and after == " +" else "")
                found = fitting(name, self.layouts) if re.match(r"\w{3}", name) else []
                if not found or re.search(r"XL_(PANEL|LAYOUT)\([^()]*$", before):
                    continue
                made = re.search(r"(\w+)::create\w*\($", before)
                shown_by = [self.program.classes[made[1]]] if made and self.shows_layouts(made[1]) else None
                for owner in shown_by or self.program.classes_at(source, position) or [None]:
                    named[owner] |= set(found)
        return named

    def shows_layouts(self, name):
        return self.program.is_a(name, "XLXUINode") or self.program.is_a(name, "XLUIViewController")

    def with_embedded(self, names):
        inner = [entry["fileName"] for name in names for entry in self.layouts[name]["nodes"] if "fileName" in entry]
        return {*names, *(self.with_embedded(inner) if inner else ())}

    def check_layouts(self):
        named = self.named_layouts()
        shown = {}  # the layouts of each class
        for each in self.program.classes.values():
            lineage = self.program.lineage(each.name)
            declared = next((base.layout for base in lineage if base.layout is not None), None)
            if each.layout:
                self.need_layout(each.where, each.layout)
            names = {name for base in lineage for name in named.get(base, ())} | ({declared} & self.layouts.keys())
            shown[each] = self.with_embedded(names)
        used = self.with_embedded({name for names in (*named.values(), *shown.values()) for name in names})
        for name in self.layouts:
            if name not in used:
                self.tell(self.places[name], f"no code names the layout {name}", "Mend the name here or there, or delete it")
            self.check_layout(name, [each for each, names in shown.items() if name in names])
        for each in shown:
            if each.is_reflectable:
                self.check_class(each, shown)

    def node_type(self, entry):
        if "fileName" in entry:
            return self.layouts[entry["fileName"]].get("customClass", "XLNode")
        return entry.get("customClass") or ("XLMenuItem" if "buttonFuncName" in entry else NODE_TYPES[entry["@type"]])

    def check_layout(self, name, owners):
        where, layout = f"{self.places[name]}: {name}", self.layouts[name]
        whose = " or ".join(sorted(each.name for each in owners if each.is_reflectable)) or "any class that shows it"
        members = collections.defaultdict(set)
        for owner in owners:
            for key, member in self.program.members(owner.name).items():
                members[key].add(member)
        given = collections.Counter(entry.get("ownerVarName") for entry in layout["nodes"])

        self.check_custom_class(where, layout, "XLNode")
        self.check_places(where, layout["nodes"])
        for entry in layout["nodes"]:
            node, function, attribute = (entry.get(key, "") for key in ("ownerVarName", "buttonFuncName", "attName"))
            self.check_custom_class(where, entry, "XLMenuItem" if function else NODE_TYPES[entry["@type"]])
            if attribute:
                self.check_attribute(where, entry, attribute)
            is_taken_over = function == "boundByCode" or attribute.startswith("tip.")
            if function and f"{function}()" not in members and not is_taken_over:
                self.tell(where, f"{function} is no handler of {whose}{hint(f'{function}()', members)}",
                          f"Mend the name, or declare XL_HANDLER({function})")
            if not node:
                continue
            kind = self.node_type(entry)
            if cpp.lowered(node) not in members and node in self.written[name]:
                self.tell(where, f"{node} is no node of {whose}{hint(node, members)}",
                          f"Mend the name, take it away, or declare XL_NODE({kind}, {node[0].upper()}{node[1:]})")
            for member in members.get(cpp.lowered(node), ()):
                if member.type == "Array":
                    continue
                if not self.program.is_a(kind, member.type):
                    self.tell(member.where, f"{node} stays null: in {name} it is an {kind}, which is no {member.type}",
                              f"Declare it as {kind}, or change its kind or class= in the layout")
                if given[node] > 1:
                    self.tell(where, f"{given[node]} nodes are called {node}, and {member.owner.name} keeps only the last",
                              "Give them names of their own, or declare the node as Array")

    def check_places(self, where, nodes):
        """Whatever lies in a window lies on its ground."""
        if not nodes or nodes[0].get("skinModuleID") != self.window_ground:
            return
        for entry in nodes:
            for place, length, anchor in ("x", "width", "anchorTypeX"), ("y", "height", "anchorTypeY"):
                size = entry.get(length, 0)
                start = entry[place] - size * ANCHORS.get(entry.get(anchor), 0)
                if start < 0 or start + size > nodes[0][length]:
                    what = entry.get("ownerVarName") or entry.get("text") or f"a {self.node_type(entry)}"
                    self.tell(where, f"{what} at {entry['x']},{entry['y']} reaches out of the window",
                              "Move it, or enlarge the window")

    def check_custom_class(self, where, entry, base):
        name = entry.get("customClass")
        if name and name not in self.program.registered:
            self.tell(where, f"class={name} is not registered{hint(name, self.program.registered)}",
                      "Mend the name, or give the class XL_CLASS and XL_REGISTER")
        elif name and not self.program.is_a(name, base):
            self.tell(where, f"class={name} is no {base}, so its node is left out", "Choose a kind of node that fits the class")

    def check_attribute(self, where, entry, attribute):
        if entry["@type"] not in ("CCSprite", "CCLabel") or (attribute.startswith("tip.") and "buttonFuncName" not in entry):
            return self.tell(where, f"att={attribute} does nothing here", "Put it on a label or image, and a tip on a button")
        if attribute.startswith("tip."):
            return
        owner = "XGlobalDefinition" if attribute.startswith("g.") else "XCUserProfile"
        for key in re.sub(r"^[gu]\.", "", attribute).split("."):
            members = self.program.members(owner)
            if cpp.lowered(key) not in members:
                return self.tell(where, f"att={attribute}: {owner} has no field {key}{hint(key, members)}", "Mend the name")
            owner = members[cpp.lowered(key)].type

    def check_class(self, owner, shown):
        """Nodes must come from the layouts of each class that is shown; a handler may be there for one of the heirs."""
        heirs = [each for each in shown if owner.name in each.bases]
        if not heirs and not shown[owner] and re.search(r"\binit\([^,)]* (layout|xui)", owner.source.code[slice(*owner.span)]):
            return  # it waits for somebody to give it a layout
        members = self.program.members(owner.name)
        if any(member.kind == "NODE" for member in members.values()) and (owner.layout or not heirs):
            given = {cpp.lowered(name) for name in self.names_in(shown[owner], "ownerVarName")}
            for member in members.values():
                if member.kind == "NODE" and member.name not in given:
                    self.tell(member.where, f"{member.name} stays null in {owner.name}: {self.lack(shown[owner])}",
                              f"Write \"{member.name} = …\" there, or declare it XL_OPTIONAL_NODE and mind the null")
        handlers = [member for member in owner.members.values() if member.kind == "HANDLER"]
        if handlers:
            names = {name for each in shown if shown[each] and self.program.is_a(each.name, owner.name) for name in shown[each]}
            called = self.names_in(names, "buttonFuncName")
            for member in handlers:
                if member.name not in called:
                    self.tell(member.where, f"no button calls {owner.name}::{member.name}: {self.lack(names)}",
                              f"Write \"-> {member.name}\" there, or declare it XL_OPTIONAL_HANDLER")

    def names_in(self, layout_names, key):
        return {entry[key] for name in layout_names for entry in self.layouts[name]["nodes"] if key in entry}

    @staticmethod
    def lack(names):
        return f"it is not in {' or '.join(sorted(names))}" if names else "the code of the class names no layout"

    # ------------------------------------------------------------ what is named must exist

    def need_layout(self, where, name):
        if not fitting(name.removesuffix(".xui"), self.layouts):
            self.tell(where, f"there is no layout {name}{hint(name, self.layouts)}", "Write it in assets/FEATURE/NAME.layout")

    def need_figure(self, where, name):
        if not fitting(name.removesuffix(".xam"), self.figures):
            self.tell(where, f"there is no figure {name}{hint(name, self.figures)}", "Add it to assets/FEATURE/figures.tsv")

    def need_number(self, where, number):
        if number not in self.numbers:
            self.tell(where, f"there is no picture {number}",
                      f"Draw assets/FEATURE/res_common/{number}-NAME.svg; if it is no picture, do not call it …Picture")

    def need_file(self, where, name, folder=None):
        if name.endswith(".xui"):
            return self.need_layout(where, name)
        if name.endswith(".xam"):
            return self.need_figure(where, name)
        folders = {each for found in fitting(name, self.files) for each in self.files[found]}
        if name.endswith(".mp3") and not folders:
            self.tell(where, f"there is no sound {name}{hint(name, self.files)}", "Add it to assets/FEATURE/sounds.tsv")
        elif not folders:
            self.tell(where, f"there is no picture {name}{hint(name, self.files)}",
                      f"Draw assets/FEATURE/pictures/{folder or 'FOLDER'}/{name.removesuffix('.png')}.svg")
        elif folder and folder not in folders and not name.endswith(".mp3"):
            self.tell(where, f"{name} is looked for in {folder}, but lies in {min(folders)}", f"Move it to pictures/{folder}/")

    def check_code(self, source):
        for position, text in source.texts:
            before = source.code[max(0, position - 120):position].rpartition(";")[2]
            if FILE.fullmatch(text) and not before.rstrip().endswith("+"):
                folder = re.search(r"(?:XLBundleDir::(\w+)\)|X(Icon)Creator::getDefault\(\))->\w+\((?:[\w:]*format\()?[^()]*$",
                                   before)
                self.need_file(source.where(position), text, folder and (folder[1] or folder[2]).lower())
            elif re.fullmatch(r"(ui_texiao|tx)_\w*[^\W_]", text):
                self.need_figure(source.where(position), text)
            elif re.fullmatch(r"\w*[^\W_]", text, re.ASCII) and self.takes_layout(source, position, before):
                self.need_layout(source.where(position), text)
        for need, kind, calls, constants in (
                (self.need_layout, str, LAYOUT_CALLS, r"\w+Layouts?"),
                (self.need_figure, str, r"WithAnimName|getSpriteDataForName", r"\w+Figures?"),
                (self.need_number, int, r"commonPicture|getGraphFromCommonRes", r"\w+Picture|\w+Pictures(?=\[)")):
            for where, value in (*source.first_arguments(calls), *source.constants(constants)):
                if isinstance(value, kind) and value != "" and not FILE.fullmatch(str(value)):
                    need(where, value)

    def takes_layout(self, source, position, before):
        """Whether this is the first argument of an init or create that calls it layoutName or xuiName."""
        call = re.search(r"(?:(\w+)::|(?<![\w>.]))(?:init|create)\($", before)
        if not call:
            return False
        names = [call[1]] if call[1] else [each.name for each in self.program.classes_at(source, position)]
        return any(map(self.is_given_layout, names))

    def is_given_layout(self, name):
        for each in self.program.lineage(name):
            if taken := re.findall(r"\binit\(const (?:std::string&|char\*) (\w+)", each.source.code[slice(*each.span)]):
                return all(re.match("layout|xui", parameter) for parameter in taken)
        return False

    def check_class_names(self):
        for source in self.game:
            by_name = set(source.first_arguments(r"XWindows::(?:open|create)|XLReflection::(?:create<\w+>|newInstance)"))
            alike = {(source.where(position), text) for position, text in source.texts
                     if CLASS_NAME.fullmatch(text) and source.name.startswith("Classes/game/")}
            for where, name in by_name | alike:
                known = self.program.classes.get(name)
                if name in self.program.registered or not isinstance(name, str) or not name:
                    continue
                if not known:
                    self.tell(where, f"there is no class {name}{hint(name, [*self.program.registered])}", "Mend the name")
                elif known.is_reflectable or (where, name) in by_name:
                    self.tell(where, f"{name} cannot be made by its name", f"Write XL_REGISTER({name}) in its source file")

    def check_scenes(self):
        assets = self.root / "assets"
        ways = {path.stem for path in in_features(assets, "scenes/*.xml")}
        for path in (*in_features(assets, "scenes/*.scene"), *in_features(assets, "scenes/*.triggers")):
            for where, line in self.lines(path):
                match [word.strip('"') for word in scenes.WORD.findall(line.partition(" # ")[0])]:
                    case ["picture", name, _]:
                        self.need_file(where, name, "map")
                    case ["showDialog", head, *_] if re.fullmatch(r"[\w.]+", head):
                        self.need_file(where, head.removesuffix(".png") + ".png", "icon")
                    case ["setBackground", name, _] if FILE.fullmatch(name):
                        self.need_file(where, name)
                    case [figure, _, "walker", way, *_] if figure in self.figures and way not in ways:
                        self.tell(where, f"there is no way {way}{hint(way, ways)}", f"Write {way}.xml beside the scene")

    def check_property_lists(self):
        for path in (self.root / "assets").glob("*/*.plist"):
            for where, line in self.lines(path):
                for found in FILE.finditer(line):
                    self.need_file(where, found[0])

    def check_practice_data(self):
        """Whatever ends like a file of the game, and the pictures, figures and sounds of the specifications."""
        for path in (self.root / "practice").rglob("*"):
            columns = []
            for where, line in self.lines(path) if path.suffix in (".json", ".tsv", ".cpp", ".h") else ():
                for found in re.finditer(rf'(?<=[",;:|\t]){FILE.pattern}\b', line):
                    if not re.search(r'\+ *"$', line[:found.start()]):
                        self.need_file(where, found[0])
                if line.startswith("id\t"):
                    columns = line.split("\t")
                elif not line.startswith(("#", "[")):
                    for column, value in zip(columns, line.split("\t")):
                        self.check_cell(where, column, value)

    def check_cell(self, where, column, value):
        """Some specifications give a picture by its number, or a name without its ending."""
        if not re.fullmatch(r"\w+", value):
            return
        if re.fullmatch(r"icon(Old1?|New)?|[a-z]+Icon|head", column):
            if value.isdecimal():
                return self.need_number(where, int(value))
            self.need_file(where, f"{value}.png")
        elif re.fullmatch(r"anim(New|Center)?", column):
            self.need_figure(where, value)
        elif column == "sound":
            self.need_file(where, f"{value}.mp3")


def main():
    try:
        findings = Check(pathlib.Path(sys.argv[1]) if sys.argv[1:] else pathlib.Path(__file__).resolve().parents[1]).run()
    except SourceError as fault:
        findings = [str(fault)]
    sys.exit("\n".join(findings) or 0)


if __name__ == "__main__":
    main()
