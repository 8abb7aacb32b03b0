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
        self.put("res_common.tsv", "7\tgold\t20x10\tround\t#dca01e\t-\n8\tbutton\t30x12\tbutton\t#b5622a\t-\n")
        self.put("layouts/deep/one.txt", 'one\n    label 3,4 "中文"\n')
        self.put("pictures.tsv", "xui/a.png\t40x20\tbutton\t#123456\t确定\nmap/b.jpg\t30x30\tplain\t#123456\t-\n")
        self.put("figures.tsv", "dot\tdot\tnod back\tink=#ff0000\n")
        self.put("figures/dot.svg", '<svg xmlns="http://www.w3.org/2000/svg" viewBox="-3 -4 6 5">'
                                    '<g id="a"><path class="ink" d="M0-2H1V0H0Z"/></g></svg>')
        self.put("figures/dot.txt", "nod\n    0.2 a=0,-2\n    0.1\nback = nod mirrored\n")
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
                         (["a.png", "res_common.bxrs", "res_common.png"], ["b.jpg"], ["hit.mp3"], []))
        self.assertEqual(self.picture_size("xui/a.png"), (40, 20))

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

    def test_layouts_become_what_the_game_reads(self):
        self.put("layouts/two.txt", """
# Comment
two class=XNodeTwo
    okButton = button 10,20 centered [5] "确 \\"定" 20pt #00FF00 -> okClicked pressed=gold selected
    label 0,0 50x20 right "a"
    box 9x8 #112233 50% fill=gold
    heroes = list 100,50 200x100
""")
        self.assertEqual(self.build()[0], 0)
        layout = json.loads((self.output / "xui.json").read_text())["two.xui"]
        self.assertEqual((layout["resName"], layout["customClass"]), ("res_common.xrs", "XNodeTwo"))
        button, label, box, ground, place = layout["nodes"]
        self.assertEqual(button, {
            "@type": "CCSprite", "x": 10, "y": 20, "width": 30, "height": 12, "moduleID": 8, "tag": 5,
            "anchorTypeX": "HCenter", "anchorTypeY": "VCenter", "text": '确 "定', "fontSize": 20, "color": "00FF00",
            "ownerVarName": "okButton", "buttonFuncName": "okClicked", "buttonActiveModuleID": "7", "selected": True})
        self.assertEqual((label["useDimensions"], label["hAlign"]), (True, "Right"))
        self.assertEqual((box["backgroundColor"], box["opacity"], box["fillingModuleID"]), ("112233", 50, "7"))
        self.assertEqual((ground["x"], ground["width"], place["x"], place["width"]), (100, 200, 104, 192))
        self.assertEqual(place["ownerVarName"], "heroes")

    def test_common_pictures_are_packed_with_their_table(self):
        self.put("res_common/8.svg", '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"/>')
        self.assertEqual(self.build()[0], 0)
        self.assertEqual(self.picture_size("xui/res_common.png"), (52, 12))
        self.assertEqual((self.output / "xui/res_common.bxrs").read_bytes(),
                         struct.pack(">iiH", 1, 1, 14) + b"res_common.png"
                         + struct.pack(">13i", 2, 7, 1, 32, 0, 20, 10, 8, 1, 0, 0, 30, 12))

    def test_figures_become_pictures_and_steps(self):
        self.assertEqual(self.build()[0], 0)
        self.assertEqual((self.output / "world/a.kd7").read_bytes(), b"\0\1\0\3dot")
        self.assertEqual(self.picture_size("anim/dot.png"), (48, 5))
        self.assertEqual((self.output / "anim/dot.bxrs").read_bytes(),
                         struct.pack(">iiH", 1, 1, 7) + b"dot.png" + struct.pack(">13i", 2, 0, 1, 0, 0, 6, 5, 1, 1, 6, 0, 6, 5))
        # Two frames, each with its picture and a point above it; two steps in each action; bounds and shape of both.
        frame = struct.Struct(">HHhhbBBhhbbB")
        step = struct.Struct(">HhhBbB")
        self.assertEqual((self.output / "anim/dot.bxam").read_bytes(), b"".join((
            b"\0\3dot", b"\0\2", *(frame.pack(1, number, -3, -4, 0, 0, 1, 0, -2, 0, 0, 0) for number in (0, 1)),
            b"\0\2", *(b"\0\0\0\2" + step.pack(0, 0, 0, 2, mirrored, 0) + step.pack(1, 0, 0, 1, mirrored, 0) for mirrored in (0, 1)),
            b"\0\2", struct.pack(">8h", -2, -2, 3, 2, -1, -2, 3, 2),
            b"\0\0\0\2", b"\0\0\0\2\x68\1" * 2)))

    def test_drawing_may_say_where_its_name_stands(self):
        self.put("figures/dot.svg", '<svg xmlns="http://www.w3.org/2000/svg" viewBox="-3 -4 6 5" data-mark="2 -9"><g id="a"/></svg>')
        self.assertEqual(self.build()[0], 0)
        self.assertIn(struct.pack(">Bhh", 1, 2, -9), (self.output / "anim/dot.bxam").read_bytes())

    def test_faults_are_told_with_their_place(self):
        for name, text, told in (
                ("layouts/two.txt", "two\n  lable 3,4", "two.txt:2: there is no lable"),
                ("layouts/two.txt", "two\n  image silver", "two.txt:2: names no picture"),
                ("layouts/two.txt", "two\n  node clipped", "two.txt:2: what is clipped?"),
                ("layouts/two.txt", "two\n  node opacity=much", "two.txt:2: opacity is no int"),
                ("layouts/two.txt", "two\n  window", "two.txt:2: window needs a size"),
                ("layouts/two.txt", "one", "two.txt:1: there is another layout one"),
                ("layouts/two.txt", "two\n  layout three", "two shows three, which does not exist"),
                ("layouts/two.txt", "two\n  layout three\nthree\n  layout two", "holds itself"),
                ("res_common.tsv", "7\ta\t1x1\tplain\t#1\t-\n7\tb\t1x1\tplain\t#1\t-\n", "res_common.tsv:2: 7 or b"),
                ("config.json", "{", "config.json: "),
                ("pictures.tsv", "\nxui/a.png\t40x20\tcube\t#1\t-\n", "pictures.tsv:2: "),
                ("figures.tsv", "dot\tdot\tfly\t-\n", "figures.tsv:1: dot does not know how to fly"),
                ("figures.tsv", "dot\tline\tfly\t-\n", "line.svg: "),
                ("figures/dot.txt", "nod\n    0.2 b=3\nback = nod", "figures.tsv:1: the drawing has no part for b=3"),
                ("figures/dot.txt", "nod\n    0.2 a=x\nback = nod", "dot.txt:2: "),
                ("scenes/a.scene", "scene 1 64x64\ncat 3,4", "a.scene:2: is neither a picture nor a figure"),
                ("scenes/a.scene", "scene 1 64x64\ndot 3;4", "a.scene:2: 3;4 is no place"),
                ("scenes/a.scene", "scene 1 65x64", "a.scene:1: a map consists of tiles"),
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
