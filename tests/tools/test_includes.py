import pathlib
import re
import unittest

ROOT = pathlib.Path(__file__).parents[2]

# Each folder includes only itself and those above it in this list.
LAYERS = ["engine", "Classes/xlib", "Classes/service", "Classes/game/model", "Classes/game/world", "Classes/game/request",
          "Classes/game/login", "Classes/game/channel", "Classes/game/ui", "Classes/game/scene", "shell"]


def includes_of(folder):
    """What the sources of a folder include of the project's own, as pairs of paths."""
    for path in (ROOT / folder).rglob("*"):
        if path.suffix in (".h", ".cpp"):
            for name in re.findall(r'^\s*#\s*include "(.+)"', path.read_text(encoding="utf-8"), re.MULTILINE):
                yield str(path.relative_to(ROOT)), name if (ROOT / name).exists() else "Classes/" + name


class Includes(unittest.TestCase):
    def assert_only(self, folder, allowed):
        includes = list(includes_of(folder))
        self.assertTrue(includes, f"{folder} has moved")
        allowed = tuple(other + "/" for other in allowed)
        self.assertEqual([f"{path} includes {name}" for path, name in includes if not name.startswith(allowed)], [])

    def test_layers_include_only_those_below(self):
        for i, layer in enumerate(LAYERS):
            with self.subTest(layer):
                self.assert_only(layer, LAYERS[:i + 1])

    def test_practice_server_shares_no_code_with_the_client(self):
        self.assert_only("practice", ["practice"])

    def test_bases_of_windows_include_no_window(self):
        ui = LAYERS.index("Classes/game/ui")
        self.assert_only("Classes/game/ui/window", [*LAYERS[:ui], "Classes/game/ui/window"])

    def test_features_do_not_include_each_other(self):
        for layer, shared in {"ui": ["common", "window"], "scene": ["map", "story", "plots"]}.items():
            folder = f"Classes/game/{layer}"
            features = sorted(path.name for path in (ROOT / folder).iterdir() if path.name not in shared)
            below = [other for other in LAYERS if other != folder] + [f"{folder}/{name}" for name in shared]
            for feature in features:
                with self.subTest(f"{layer}/{feature}"):
                    self.assert_only(f"{folder}/{feature}", [*below, f"{folder}/{feature}"])
            with self.subTest(f"{layer}, what is shared"):
                for name in shared:
                    self.assert_only(f"{folder}/{name}", below)
