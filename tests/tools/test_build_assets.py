import json
import pathlib
import shutil
import struct
import subprocess
import sys
import tempfile
import unittest

ROOT = pathlib.Path(__file__).parents[2]


class BuildAssets(unittest.TestCase):
    def setUp(self):
        folder = tempfile.TemporaryDirectory()
        self.addCleanup(folder.cleanup)
        self.sources = pathlib.Path(folder.name) / "sources"
        self.output = pathlib.Path(folder.name) / "assets"
        self.put("config.json", "{}")
        self.put("layouts/deep/one.json", '{"nodes": [{"@type": "CCLabel", "x": 3, "text": "中文"}]}')
        self.put("pictures.tsv", "xui/a.png\t40x20\tbutton\t#123456\t确定\nmap/b.jpg\t30x30\tplain\t#123456\t-\n")
        self.put("sounds.tsv", "hit.mp3\tdrum\t0.05\tC3 -:2 C3+E3\n")

    def put(self, name, text):
        path = self.sources / name
        path.parent.mkdir(parents=True, exist_ok=True)
        path.write_text(text, encoding="utf-8")

    def build(self):
        done = subprocess.run([sys.executable, ROOT / "tools/build_assets.py", self.sources, self.output],
                              capture_output=True, text=True)
        return done.returncode, done.stdout + done.stderr

    def picture_size(self, name):
        return struct.unpack(">II", (self.output / name).read_bytes()[16:24])

    def test_the_file_list_names_what_is_there(self):
        self.assertEqual(self.build()[0], 0)
        listed = json.loads((self.output / "list.json").read_text())
        self.assertEqual((listed["xui"], listed["map"], listed["sound"], listed["lang"]),
                         (["a.png"], ["b.jpg"], ["hit.mp3"], []))
        self.assertEqual(self.picture_size("xui/a.png"), (40, 20))
        self.assertEqual(json.loads((self.output / "xui.json").read_text())["one.xui"]["nodes"][0]["text"], "中文")

    def test_only_what_changed_is_made_again(self):
        self.build()
        untouched = (self.output / "sound/hit.mp3").stat().st_mtime_ns
        self.assertEqual(self.build(), (0, ""))
        self.put("pictures.tsv", "xui/a.png\t60x20\tbutton\t#123456\t确定\n")
        self.assertEqual(self.build()[0], 0)
        self.assertEqual(self.picture_size("xui/a.png"), (60, 20))
        self.assertFalse((self.output / "map/b.jpg").exists())
        self.assertEqual((self.output / "sound/hit.mp3").stat().st_mtime_ns, untouched)

    def test_a_drawing_takes_the_place_of_its_placeholder(self):
        self.put("pictures/map/b.svg", '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"/>')
        self.assertEqual(self.build()[0], 0)
        self.assertEqual(self.picture_size("map/b.jpg"), (30, 30))
        self.assertFalse((self.output / "map/b.png").exists())

    def test_faults_are_told_with_their_place(self):
        for name, text, told in (
                ("layouts/two.json", '{"nodes": [{}, {"ownerVarname": "a"}]}', "two.json: entry 2: nothing reads the key ownerVarname"),
                ("layouts/two.json", '{"nodes": [{"x": "3"}]}', "two.json: entry 1: x is no int"),
                ("layouts/one.json", "{}", "another layout of this name"),
                ("config.json", "{", "config.json: "),
                ("pictures.tsv", "\nxui/a.png\t40x20\tcube\t#1\t-\n", "pictures.tsv:2: "),
                ("sounds.tsv", "hit.mp3\tdrum\t0.05\tH3\n", "sounds.tsv:1: H3 is no note")):
            with self.subTest(told):
                shutil.rmtree(self.sources)
                self.setUp()
                self.put(name, text)
                status, output = self.build()
                self.assertNotEqual(status, 0)
                self.assertIn(told, output)
                self.assertNotIn("Traceback", output)


if __name__ == "__main__":
    unittest.main()
