"""Reads as much of the C++ sources as check_names.py needs: classes with their XL_ lines, texts, calls and constants."""
import collections
import dataclasses
import re

TEXT = r'"(?:[^"\\\n]|\\.)*"'
NO_CODE = re.compile(rf'''R"(\w*)\((?s:.*?)\)\1"|{TEXT}|(?<!\w)'(?:[^'\\\n]|\\.)+'|//.*|/\*(?s:.*?)\*/''')
MACRO = re.compile(r"^#define (XL_\w+)\(.*(?:(?<=\\)\n.*)*", re.MULTILINE)
CLASS = re.compile(r"\b(?:class|struct) (\w+)(?: final)?\s*(?::(?!:)([^{};()]*))?\{")
METHOD = re.compile(r"^(?=\S)(?:[^\n(=]*?[ *&])?(\w+)::~?\w+\(", re.MULTILINE)
DECLARATION = re.compile(r"\b(XL_[A-Z_]+)\(([^()]*)\)")
BRACKET = re.compile(r"[][(){}]")

# kind is that of the line: NODE, OPTIONAL_NODE, HANDLER, OPTIONAL_HANDLER, FIELD, PROPERTY or COLLECTION.
Member = collections.namedtuple("Member", "name kind type owner where")


def lowered(key):
    return key[:1].lower() + key[1:]


class Source:
    """A file as two texts of one length: `text` without comments, and `code` with its quotations blanked too."""

    def __init__(self, path, name):
        self.name, self.texts = name, []  # (position, content) of each quotation
        self.text = NO_CODE.sub(self.without_comment, path.read_text(encoding="utf-8"))
        self.code = NO_CODE.sub(lambda found: re.sub(r".", '"', found[0]), self.text)
        self.companions = [self]  # with the header of a source file

    def without_comment(self, found):
        if found[0][0] == '"':
            self.texts.append((found.start(), found[0][1:-1]))
        return re.sub(r".", " ", found[0]) if found[0][0] == "/" else found[0]

    def where(self, position):
        return f"{self.name}:{self.text.count(chr(10), 0, position) + 1}"

    def closing(self, opening):
        depth = 0
        for bracket in BRACKET.finditer(self.code, opening):
            depth += 1 if bracket[0] in "([{" else -1
            if not depth:
                return bracket.start()
        return len(self.code)

    def split(self, start, end, separator=","):
        """The (start, end) of the pieces between the separators that stand outside all brackets."""
        pieces, at, marks = [], start, re.compile(rf"[([{{]|{separator}")
        while found := marks.search(self.code, at, end):
            at = found.end()
            if found[0] in "([{":
                at = self.closing(found.start()) + 1
            else:
                pieces.append((start, found.start()))
                start = at
        return [*pieces, (start, end)]

    def first_arguments(self, function):
        """(position, value) of what the first argument of each call can be, as far as the file tells."""
        for call in re.finditer(rf"(?:{function})\(", self.code):
            yield from self.values(*self.split(call.end(), self.closing(call.end() - 1))[0])

    def constants(self, name, seen=()):
        for found in re.finditer(rf"[\w*&>,] (?:{name})(?:\[\w*\])? = ", self.code):
            if found.start() not in seen:
                yield from self.values(*self.split(found.end(), self.code.find(";", found.end()))[0], (*seen, found.start()))

    def values(self, start, end, seen=()):
        """Follows a choice, a list, a constant, and a column of a table, to the numbers and texts in them."""
        text = self.text[start:end].strip()
        start = self.text.find(text, start)
        end = start + len(text)
        if re.fullmatch(r"\d+", text):
            yield self.where(start), int(text)
        elif re.fullmatch(TEXT, text):
            yield self.where(start), text[1:-1]
        elif len(branches := self.split(start, end, r"\?|(?<!:):(?!:)")) > 1:
            for branch in branches:
                if self.code[branch[1]] != "?":
                    yield from self.values(*branch, seen)
        elif text[:1] in ("{", "(") and self.closing(start) == end - 1:
            for piece in self.split(start + 1, end - 1):
                yield from self.values(*piece, seen)
        elif found := re.fullmatch(r"(\w+)(?:\[.*\])?", text, re.DOTALL):
            for source in self.companions:
                yield from source.constants(found[1], seen)
        elif found := re.fullmatch(r"\w+(?:\[.*\]|\(.*\))?(?:\.|->)(\w+)", text, re.DOTALL):
            yield from self.column(found[1], seen)

    def column(self, field, seen):
        """The values of one field in the tables of a struct of this file."""
        for struct in re.finditer(r"\bstruct (\w*) ?\{", self.code):
            end = self.closing(struct.end() - 1)
            declarators = (self.code[slice(*piece)] for piece in self.split(struct.end(), end, r"<[^;]*>|[,;]"))
            fields = [re.findall(r"\w+", each.partition("=")[0].partition("[")[0].replace(")(", " (").partition(" const")[0])[-1:]
                      for each in declarators if not re.fullmatch(r"\s*(const )?std::\w+|\s*", each)]
            if [field] not in fields:
                continue
            table = re.compile(rf"(?:(?<=^.{{{end}}})\}}|\b{struct[1] or '!'}(?:, \d+>)?) \w+(?:\[\w*\])? = \{{", re.DOTALL)
            for found in table.finditer(self.code, end):
                if found.start() not in seen:
                    yield from self.cells(found.end() - 1, field, fields.index([field]), (*seen, found.start()))

    def cells(self, opening, field, index, seen):
        for start, end in self.split(opening + 1, self.closing(opening)):
            if (row := self.code.find("{", start, end)) < 0:
                continue
            for number, (start, end) in enumerate(self.split(row + 1, self.closing(row))):
                named = re.compile(r"\s*\.(\w+) =").match(self.code, start)
                if named[1] == field if named else number == index:
                    yield from self.values(named.end() if named else start, end, seen)


@dataclasses.dataclass(eq=False)
class Class:
    name: str
    source: Source
    span: tuple
    bases: list
    is_reflectable: bool = False
    layout: str = None  # of its XL_PANEL or XL_LAYOUT
    members: dict = dataclasses.field(default_factory=dict)

    @property
    def where(self):
        return self.source.where(self.span[0])


class Program:
    def __init__(self, root, *folders):
        paths = sorted(path for folder in folders for path in (root / folder).rglob("*") if path.suffix in (".h", ".cpp"))
        sources = {path: Source(path, path.relative_to(root).as_posix()) for path in paths}
        for path, source in sources.items():
            if path.suffix == ".cpp" and path.with_suffix(".h") in sources:
                source.companions.append(sources[path.with_suffix(".h")])
        self.sources, self.classes = list(sources.values()), {}
        self.classes_in = collections.defaultdict(list)
        self.macros = {found[1]: (source, found.span()) for source in self.sources for found in MACRO.finditer(source.code)}
        self.registered = {name for source in self.sources for name in re.findall(r"\bXL_REGISTER\((\w+)\)", source.code)}
        for source in self.sources:
            for found in CLASS.finditer(source.code):
                self.read_class(source, found)

    def read_class(self, source, head):
        # A base may itself derive from what it is given: "public ProfileFollower<XLXUINode>".
        bases = re.findall(r"(?:public (?:\w+::)*|(?<=\w)<)(\w+)", head[2] or "")
        made = Class(head[1], source, (head.end(), source.closing(head.end() - 1)), bases)
        self.read_members(made, source, made.span)
        self.classes_in[source].append(made)
        if made.is_reflectable or made.name not in self.classes:
            self.classes[made.name] = made

    def read_members(self, owner, source, span):
        for line in DECLARATION.finditer(source.code, *span):
            kind, words = line[1][3:], [word.strip() for word in source.text[slice(*line.span(2))].split(",")]
            if kind in ("CLASS", "RECORD", "OWNED", "PANEL", "LAYOUT") and words[0] == owner.name:
                owner.is_reflectable = True
                if kind in ("PANEL", "LAYOUT") and len(words) > 2:
                    owner.layout = words[2].strip('"').removesuffix(".xui")
            elif kind in ("NODE", "OPTIONAL_NODE", "FIELD", "PROPERTY"):
                name = lowered(words[-1])
                owner.members[name] = Member(name, kind, words[0].rstrip("*"), owner, source.where(line.start()))
            elif kind in ("HANDLER", "OPTIONAL_HANDLER"):
                owner.members[f"{words[0]}()"] = Member(words[0], kind, None, owner, source.where(line.start()))
            elif kind == "COLLECTION":
                owner.members[lowered(words[0])] = Member(lowered(words[0]), kind, "XCItemsCollection", owner, None)
            elif kind.endswith(("_FIELDS", "_NODES")) and line[1] in self.macros:
                other, (start, end) = self.macros[line[1]]
                self.read_members(owner, other, (other.code.index(")", start), end))

    def lineage(self, name):
        """The class and its bases, the nearest first."""
        found = self.classes.get(name)
        return [found, *(each for base in found.bases if base != name for each in self.lineage(base))] if found else []

    def is_a(self, name, base):
        return name == base or any(base in each.bases for each in self.lineage(name))

    def members(self, name):
        """With those that it inherits. Handlers have "()" behind their names."""
        return {key: member for each in reversed(self.lineage(name)) for key, member in each.members.items()}

    def classes_at(self, source, position):
        """The class in whose body or function the position lies; elsewhere all those that the file has a part of."""
        inside = [each for each in self.classes_in[source] if each.span[0] <= position < each.span[1] and each.is_reflectable]
        if inside:
            return inside[-1:]
        methods = [found for found in METHOD.finditer(source.code) if found[1] in self.classes]
        for method in methods:
            body = source.code.find("{", source.closing(method.end() - 1))
            if method.start() <= position <= source.closing(body):
                return [self.classes[method[1]]]
        return list({*self.classes_in[source], *(self.classes[method[1]] for method in methods)})
