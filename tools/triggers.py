"""Turns the triggers of a scene into what the game runs.

    # The number under which the player's profile keeps it.
    variable 1 greeted

    when greeted == 0 and level >= 3
        greeted = 1
        wait 2
        if country == 2 or country == 3
            showDialog "" "" "欢迎回来"
        else
            greeted = greeted + 1

The first trigger whose condition holds is run, and the choice is made again ten times a second. A value is a number, a variable or
one of the game's; the commands are the game's too. Numbers are drawn with "dice = random 1 7", which gives 1 to 6.
"""
import dataclasses
import re
import struct

from sources import SourceError

GAME_VALUES = ("country", "level", "troopIndex", "heroFirstTransfer", "heroSecondTransfer", "heroFirstAdvanced", "hasWatchNotice")
# The number of each command, and how many values it takes.
COMMANDS = {"showDialog": (7, 3), "limitButton": (8, 3), "showSelectedHero": (9, 0), "replaceScene": (10, 4),
            "showSelectContry": (11, 0), "closeAllUI": (12, 0), "uploadVars": (13, 0), "showEdicts": (14, 1), "showText": (15, 2),
            "setBackground": (16, 2), "clearBackground": (17, 0), "showRollingText": (18, 1), "showOpenCG": (19, 0),
            "showConfirm": (20, 2), "showNotice": (21, 0)}
COMPARISONS = ("==", "!=", "<", ">", "<=", ">=")
OPERATORS = ("+", "-", "*", "/")
WAIT, SET, RANDOM, COMPUTE, IF = range(5)
ALL, ANY = 1, 2

WORD = re.compile(r'"(?:[^"\\]|\\["\\n])*"|[^\s"]+')
ESCAPED = re.compile(r"\\(.)")


@dataclasses.dataclass
class Line:
    where: str
    depth: int
    words: list
    below: list = dataclasses.field(default_factory=list)   # the lines that stand indented below it
    otherwise: list = dataclasses.field(default_factory=list)

    def fault(self, text):
        return SourceError(f"{self.where}: {text}")


def read_lines(path):
    top = Line(str(path), -1, [])
    parents = [top]
    for number, text in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
        words = WORD.findall(text)
        if not words or words[0].startswith("#"):
            continue
        line = Line(f"{path}:{number}", len(text) - len(text.lstrip()), words)
        while parents[-1].depth >= line.depth:
            parents.pop()
        parents[-1].below.append(line)
        parents.append(line)
    return top.below


# ---------------------------------------------------------------- packing

def joined(lists):
    return [word for words in lists for word in words]


def action(number, *operands):
    """An action begins with the length in bytes of what follows."""
    words = [number, *joined(operands)]
    return [2 * len(words), *words]


NOTHING = action(WAIT, [0, 0])


def branch(condition, then, otherwise):
    """Two blocks of actions, of which the game runs one.

    Behind the first block the game has already read a word of the second when it begins to skip it: it takes the number of actions
    for the unused word, and the words of the first action for the number of lengths and the lengths. So this action is a wait for
    no time whose words also make sense that way: two lengths, of which the second leads behind the length of the next action.
    """
    rest = [0, *joined(otherwise)]
    skipping_wait = [2, WAIT, 2 * len(rest) + 2]
    return action(IF, [0], condition, [0, len(then)], *then, [0, len(otherwise) + 1], skipping_wait, rest)


# ---------------------------------------------------------------- compiling

class Script:
    def __init__(self):
        self.texts = []
        self.variables = {}

    def value(self, line, word):
        if word.startswith('"'):
            text = ESCAPED.sub(lambda escape: "\n" if escape[1] == "n" else escape[1], word[1:-1])
            if text not in self.texts:
                self.texts.append(text)
            return [0, self.texts.index(text)]
        if re.fullmatch(r"-?\d{1,5}", word) and -0x8000 <= int(word) <= 0x7fff:
            return [0, int(word)]
        if word in GAME_VALUES:
            return [1, GAME_VALUES.index(word)]
        return self.variable(line, word)

    def variable(self, line, word):
        if word not in self.variables:
            raise line.fault(f"there is no value {word}")
        return [2, self.variables[word]]

    def condition(self, line, words):
        for kind, link in ((ANY, "or"), (ALL, "and")):
            if link in words:
                at = words.index(link)
                parts = [self.condition(line, part) for part in (words[:at], words[at + 1:])]
                return [kind, 2, *joined(parts)]
        if len(words) != 3 or words[1] not in COMPARISONS:
            raise line.fault("needs a condition like level > 3")
        return [0, *self.value(line, words[0]), COMPARISONS.index(words[1]), *self.value(line, words[2])]

    def actions(self, lines):
        steps = []
        for line in lines:
            if line.words == ["else"] and steps and steps[-1].words[0] == "if" and not steps[-1].otherwise:
                steps[-1].otherwise = line.below
            else:
                steps.append(line)
        # The game closes one block at a time, so something has to stand between the ends of two.
        return [self.action(line) for line in steps] + [NOTHING] * (bool(steps) and steps[-1].words[0] == "if")

    def action(self, line):
        if line.words[0] == "if":
            return branch(self.condition(line, line.words[1:]), self.actions(line.below), self.actions(line.otherwise))
        if line.below:
            raise line.below[0].fault(f"stands below {line.words[0]}")
        match line.words:
            case ["wait", seconds]:
                return action(WAIT, self.value(line, seconds))
            case [name, "=", value]:
                return action(SET, self.variable(line, name), self.value(line, value))
            case [name, "=", "random", low, high]:
                return action(RANDOM, self.variable(line, name), self.value(line, low), self.value(line, high))
            case [name, "=", a, operator, b] if operator in OPERATORS:
                return action(COMPUTE, self.variable(line, name), self.value(line, a), [0, OPERATORS.index(operator)],
                              self.value(line, b))
            case [name, *values] if name in COMMANDS and len(values) == COMMANDS[name][1]:
                return action(COMMANDS[name][0], *(self.value(line, value) for value in values))
        raise line.fault("is no action")

    def trigger(self, line):
        actions = self.actions(line.below)
        words = [*self.condition(line, line.words[1:]), len(actions), *joined(actions)]
        if 2 * len(words) > 0x7fff:
            raise line.fault("this trigger is too long")
        # It answers one event, the one that the game fires all the time.
        return struct.pack(f">bbh{len(words)}h", 1, 0, 2 * len(words), *words)


def read(path):
    """The texts that the triggers show, for the scene's list, and the script as it stands at the end of the scene."""
    script = Script()
    triggers = []
    for line in read_lines(path):
        match line.words:
            case ["variable", number, name] if number.isdecimal():
                script.variables[name] = int(number)
            case ["when", *_]:
                triggers.append(script.trigger(line))
            case _:
                raise line.fault("is neither a variable nor a trigger")
    return script.texts, struct.pack(">hh", 0, len(triggers)) + b"".join(triggers)
