import pathlib
import re
import unittest

ROOT = pathlib.Path(__file__).parents[2]

# What the sources of a folder must not include. A folder's rule holds for the folders in it, unless they have their own.
FORBIDDEN = {
    "engine": ("xlib/", "service/", "game/", "practice/", "shell/"),
    "Classes/xlib": ("service/", "game/", "practice/", "shell/"),
    "Classes/service": ("game/", "practice/", "shell/"),
    "Classes/game": ("game/scene/", "practice/", "shell/"),
    "Classes/game/scene": ("practice/", "shell/"),
    "Classes/game/login": ("game/ui/", "game/scene/", "practice/", "shell/"),
    "practice": ("engine/", "xlib/", "service/", "game/", "shell/"),
}


def includes():
    """Every include of the project's own, as (the innermost folder with a rule, the file, what it includes)."""
    for folder in FORBIDDEN:
        inner = [ROOT / other for other in FORBIDDEN if other.startswith(folder + "/")]
        for path in (ROOT / folder).rglob("*"):
            if path.suffix in (".h", ".cpp") and not any(other in path.parents for other in inner):
                for included in re.findall(r'^\s*#\s*include "(.+)"', path.read_text(encoding="utf-8"), re.MULTILINE):
                    yield folder, path.relative_to(ROOT), included


class Includes(unittest.TestCase):
    def test_they_point_one_way(self):
        found = list(includes())
        self.assertEqual({folder for folder, _, _ in found}, set(FORBIDDEN), "a folder has moved")
        wrong = [f"{path} includes {included}" for folder, path, included in found
                 if included.startswith(FORBIDDEN[folder] + ("Classes/", "tests/", "../"))]
        self.assertEqual(wrong, [])
