import json
import pathlib
import shutil
import struct
import subprocess
import sys
import tempfile
import unittest

from PIL import Image

ROOT = pathlib.Path(__file__).parents[2]
sys.path.insert(0, str(ROOT / "tools"))
import drawings
import figures
import scenes


def svg(box, content=""):
    return f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="{box}">{content}</svg>'


class BuildAssets(unittest.TestCase):
    def setUp(self):
        folder = tempfile.TemporaryDirectory()
        self.addCleanup(folder.cleanup)
        self.sources = pathlib.Path(folder.name) / "sources"
        self.output = pathlib.Path(folder.name) / "assets"
        self.put("config.json", "{}")
        self.put("a/res_common.tsv", "7\tgold\t20x10\tround\t#dca01e\t-\n8\tbutton\t30x12\tbutton\t#b5622a\t-\n")
        self.put("a/one.layout", 'one\n    label 3,4 "中文"\n')
        self.put("a/pictures.tsv", "xui/a.png\t40x20\tbutton\t#123456\t确定\nmap/b.jpg\t30x30\tplain\t#123456\t-\n")
        self.put("a/figures.tsv", "dot\tdot\tnod back\tink=#ff0000\n")
        self.put("b/figures/dot.svg", '<svg xmlns="http://www.w3.org/2000/svg" viewBox="-3 -4 6 5">'
                                    '<g id="a"><path class="ink" d="M0-2H1V0H0Z"/></g></svg>')
        self.put("b/figures/dot.txt", "nod\n    0.2 a=0,-2\n    0.1\nback = nod mirrored\n")
        self.put("a/sounds.tsv", "hit.mp3\tdrum\t0.05\tC3 -:2 C3+E3\n")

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

    def opacity(self, name):
        opacity = Image.open(self.output / name).convert("RGBA").getchannel("A")
        return [[opacity.getpixel((x, y)) for x in range(opacity.width)] for y in range(opacity.height)]

    def test_the_file_list_names_what_is_there(self):
        self.assertEqual(self.build()[0], 0)
        listed = json.loads((self.output / "list.json").read_text())
        self.assertEqual((listed["xui"], listed["map"], listed["sound"], listed["lang"]),
                         (["a.png", "res_common.bxrs", "res_common_a_1.png"], ["b.jpg"], ["hit.mp3"], []))
        self.assertEqual(self.picture_size("xui/a.png"), (40, 20))

    def test_only_what_changed_is_made_again(self):
        self.build()
        untouched = (self.output / "sound/hit.mp3").stat().st_mtime_ns
        self.assertEqual(self.build(), (0, ""))
        self.put("a/pictures.tsv", "xui/a.png\t60x20\tbutton\t#123456\t确定\n")
        self.assertEqual(self.build()[0], 0)
        self.assertEqual(self.picture_size("xui/a.png"), (60, 20))
        self.assertFalse((self.output / "map/b.jpg").exists())
        self.assertEqual((self.output / "sound/hit.mp3").stat().st_mtime_ns, untouched)

    def test_a_drawing_alone_is_a_picture(self):
        self.put("b/pictures/map/c.jpg.svg", svg("0 0 9 8"))
        self.put("b/res_common/anvil.svg", svg("0 0 5 6"))
        self.put("b/res_common/12-tongs.svg", svg("0 0 3 4"))
        self.put("a/one.layout", "one\n  image anvil\n  image tongs")
        self.assertEqual(self.build()[0], 0)
        self.assertEqual(self.picture_size("map/c.jpg"), (9, 8))
        anvil, tongs = json.loads((self.output / "xui.json").read_text())["one.xui"]["nodes"]
        self.assertEqual((anvil["width"], tongs["moduleID"]), (5, 12))
        self.assertIn(struct.pack(">6i", anvil["moduleID"], 2, 0, 0, 5, 6), (self.output / "xui/res_common.bxrs").read_bytes())

    def test_a_drawing_is_dressed_and_follows_the_one_whose_part_it_takes(self):
        stone = '<path id="stone" class="stone" d="M0 0H1V1H0Z"/>'
        self.put("b/drawings/stone.svg", svg("0 0 2 1", stone))
        self.put("c/drawings/gem.svg", svg("0 0 2 1", '<g data-from="stone.svg#stone"/><path id="crack" d="M1 0H2V1H1Z"/>'))
        self.put("a/pictures.tsv", "icon/x.png\t2x1\tgem.svg\t-\t-\nicon/y.png\t2x1\tgem.svg\tstone=#f008 -crack\t-\n")
        self.assertEqual(self.build()[0], 0)
        self.assertEqual((self.opacity("icon/x.png"), self.opacity("icon/y.png")), ([[255, 255]], [[0x88, 0]]))
        self.put("b/drawings/stone.svg", svg("0 0 2 1", stone.replace("M0 0H1V1H0Z", "M1 0H2V1H1Z")))
        self.assertEqual(self.build()[0], 0)
        self.assertEqual(self.opacity("icon/y.png"), [[0, 0x88]])

    def test_steps_scale_and_fade(self):
        self.put("b/figures/dot.svg", svg("0 0 4 1", '<path id="a" d="M0 0H1V1H0Z"/>'))
        self.put("b/figures/dot.txt", "nod\n  0.1 a*2 a=0,1\n  0.1 *3 :20%\nback = nod")
        self.assertEqual(self.build()[0], 0)
        self.assertEqual(self.opacity("anim/dot.png")[1][:10], [0, 255, 255, 0, 0, 0, 0, 51, 51, 51])

    def test_scenes_can_name_their_figures_among_any_number(self):
        known = {f"extra{number}": None for number in range(300)} | {"palace": 1}
        self.put("b/scenes/a.scene", "scene 1 64x64\nextra299 0,0\nextra298 0,0\npalace 0,0")
        make, *arguments = scenes.collect(self.sources, known)["world/a.kd7"]
        self.assertEqual(make(*arguments), b"\0\3\0\10extra298\0\6palace\0\10extra299")

    def test_tabs_are_buttons_that_guides_find(self):
        self.put("b/res_common.tsv", "9\ttab-selected\t110x38\tbutton\t#b5622a\t-\n10\tskin-well\t48x48\tpanel\t#20130c\t-\n")
        self.put("b/two.layout", 'two\n    tabs 10,56 620x354 "一" "二"\n')
        self.assertEqual(self.build()[0], 0)
        nodes = json.loads((self.output / "xui.json").read_text())["two.xui"]["nodes"]
        self.assertEqual([(tab["customClass"], tab["tag"], tab.get("selected", False)) for tab in nodes[:2]],
                         [("XWq3TabButton", 0, True), ("XWq3TabButton", 1, False)])

    def test_layouts_become_what_the_game_reads(self):
        self.put("b/two.layout", """
# Comment
two same class=XNodeTwo
    okButton = button 10,20 centered [5] "确 \\"定" 20pt #00FF00 -> okClicked pressed=gold selected
    label 0,0 50x20 right "a"
    box 9x8 #112233 50% fill=gold
    heroes = list 100,50 200x100
    cost = price 10,200 100x24 gold [2] att=u.gold
""")
        self.put("b/res_common.tsv", "9\tskin-well\t9x9\tplain\t#111\t-\n")
        self.assertEqual(self.build()[0], 0)
        layouts = json.loads((self.output / "xui.json").read_text())
        layout = layouts["two.xui"]
        self.assertEqual(layouts["same.xui"], layout)
        self.assertEqual((layout["resName"], layout["customClass"]), ("res_common.xrs", "XNodeTwo"))
        button, label, box, ground, place, coin, cost = layout["nodes"]
        self.assertEqual(button, {
            "@type": "CCSprite", "x": 10, "y": 20, "width": 30, "height": 12, "moduleID": 8, "tag": 5,
            "anchorTypeX": "HCenter", "anchorTypeY": "VCenter", "text": '确 "定', "fontSize": 20, "color": "00FF00",
            "ownerVarName": "okButton", "buttonFuncName": "okClicked", "buttonActiveModuleID": "7", "selected": True,
            "fit": True})
        self.assertEqual((label["useDimensions"], label["hAlign"]), (True, "Right"))
        self.assertEqual((box["backgroundColor"], box["opacity"], box["fillingModuleID"]), ("112233", 50, "7"))
        self.assertEqual((ground["x"], ground["width"], place["x"], place["width"]), (100, 200, 104, 192))
        self.assertEqual(place["ownerVarName"], "heroes")
        self.assertEqual(ground["skinModuleID"], "9")
        self.assertEqual((coin["moduleID"], cost["ownerVarName"], cost["tag"], cost["attName"], cost["x"]), (7, "cost", 2, "u.gold", 38))

    def test_common_pictures_are_packed_with_their_table(self):
        self.put("b/res_common.tsv", "1\tupper\t900x600\tplain\t#111\t-\n2\tlower\t900x500\tplain\t#111\t-\n")
        self.assertEqual(self.build()[0], 0)
        self.assertEqual([self.picture_size(f"xui/res_common_{name}.png") for name in ("a_1", "b_1", "b_2")],
                         [(52, 12), (900, 600), (900, 500)])
        self.assertEqual((self.output / "xui/res_common.bxrs").read_bytes(), b"".join((
            b"\0\0\0\3", *(struct.pack(">iH", number, 18) + b"res_common_%b.png" % name
                           for number, name in enumerate((b"a_1", b"b_1", b"b_2"), 1)),
            struct.pack(">25i", 4, 8, 1, 0, 0, 30, 12, 7, 1, 32, 0, 20, 10, 1, 2, 0, 0, 900, 600, 2, 3, 0, 0, 900, 500))))

    def test_figures_become_pictures_and_steps(self):
        self.assertEqual(self.build()[0], 0)
        self.assertEqual(self.picture_size("anim/dot.png"), (3, 4))
        self.assertEqual((self.output / "anim/dot.bxrs").read_bytes(),
                         struct.pack(">iiH", 1, 1, 7) + b"dot.png" + struct.pack(">7i", 1, 0, 1, 0, 0, 3, 4))
        # Two frames, with one picture in two places and a point above it; two steps in each action; bounds and shape of both.
        frame = struct.Struct(">HHhhbBBhhbbB")
        step = struct.Struct(">HhhBbB")
        self.assertEqual((self.output / "anim/dot.bxam").read_bytes(), b"".join((
            b"\0\3dot", b"\0\2", *(frame.pack(1, 0, x, -3, 0, 0, 1, 0, -2, 0, 0, 0) for x in (-3, -1)),
            b"\0\2", *(b"\0\0\0\2" + step.pack(0, 0, 0, 2, mirrored, 0) + step.pack(1, 0, 0, 1, mirrored, 0) for mirrored in (0, 1)),
            b"\0\2", struct.pack(">8h", -2, -2, 3, 2, -1, -2, 3, 2),
            b"\0\0\0\2", b"\0\0\0\2\x68\1" * 2)))

    def test_frames_are_put_together_from_what_stands_still_and_what_moves(self):
        self.put("b/figures/dot.svg", svg("-40 -60 80 60", '<path fill-opacity=".5" d="M-30-9H30V0H-30Z"/><path d="M-20-50H20V0H-20Z"/>'
                                                           '<path id="a" fill="#f00" data-joint="15 -40" d="M15-40H35V-30H15Z"/>'))
        self.put("b/figures/dot.txt", "nod\n  0.1\n  0.1 a=25\n  0.1 a=-25\nback = nod mirrored")
        figure = figures.collect(self.sources, drawings.Library(self.sources))[0]["anim/dot.png"][1]
        drawn = figures.draw(figure)
        sheet, cells, frames = figures.store(figure, drawn)
        self.assertLess(sheet.width * sheet.height, 2 * 80 * 60)
        for shown, wanted in zip(frames, figures.drawn_frames(figure, drawn), strict=True):
            frame = Image.new("RGBA", wanted.size)
            for number, x, y in shown:
                _, left, top, width, height = next(cell for cell in cells if cell.number == number)
                layer = Image.new("RGBA", wanted.size)
                layer.paste(sheet.crop((left, top, left + width, top + height)), (x, y))
                frame = Image.alpha_composite(frame, layer)
            self.assertEqual(frame.tobytes(), wanted.tobytes())

    def test_drawing_may_say_where_its_name_stands(self):
        self.put("b/figures/dot.svg", '<svg xmlns="http://www.w3.org/2000/svg" viewBox="-3 -4 6 5" data-mark="2 -9"><g id="a"/></svg>')
        self.assertEqual(self.build()[0], 0)
        self.assertIn(struct.pack(">Bhh", 1, 2, -9), (self.output / "anim/dot.bxam").read_bytes())

    def test_faults_are_told_with_their_place(self):
        for name, text, told in (
                ("b/two.layout", "two\n  lable 3,4", "two.layout:2: there is no lable"),
                ("b/two.layout", "two\n  image silver", "two.layout:2: names no picture"),
                ("b/two.layout", "two\n  node clipped", "two.layout:2: what is clipped?"),
                ("b/two.layout", "two\n  node opacity=much", "two.layout:2: opacity is no int"),
                ("b/two.layout", "two\n  window", "two.layout:2: window needs a size"),
                ("b/two.layout", "one", "two.layout:1: there is another layout one"),
                ("b/two.layout", "two\n  layout three", "two shows three, which does not exist"),
                ("b/two.layout", "two\n  layout three\nthree\n  layout two", "holds itself"),
                ("a/res_common.tsv", "7\ta\t1x1\tplain\t#1\t-\n7\tb\t1x1\tplain\t#1\t-\n", "res_common.tsv:2: the picture 7 stands in"),
                ("b/res_common.tsv", "-\tgold\t1x1\tplain\t#1\t-\n", "b/res_common.tsv:1: the picture gold stands in"),
                ("b/res_common/7-silver.svg", svg("0 0 9 9"), "the picture 7 stands in"),
                ("b/pictures/xui/a.svg", svg("0 0 9 9"), "the picture xui/a.png stands in"),
                ("b/pictures/anim/dot.svg", svg("0 0 9 9"), "anim/dot.png is made twice"),
                ("b/figures.tsv", "dot\tdot\tnod\t-\n", "the figure dot stands in"),
                ("b/figures.tsv", "3 x\tdot\tnod\t-\n3 y\tdot\tnod\t-\n", "the figure 3 stands in"),
                ("b/sounds.tsv", "hit.mp3\tdrum\t0.05\tC3\n", "the sound hit.mp3 stands in"),
                ("b/two.txt", "two", "two.txt: nothing reads"),
                ("b/res_common/x.svg", svg("0 0 9 9", '<g data-from="dot.svg#b"/>'), "x.svg: dot.svg has no part b"),
                ("b/res_common/x.svg", "<svg/>", "x.svg: needs a size"),
                ("config.json", "{", "config.json: "),
                ("a/pictures.tsv", "\nxui/a.png\t40x20\tcube\t#1\t-\n", "pictures.tsv:2: "),
                ("a/figures.tsv", "dot\tdot\tfly\t-\n", "figures.tsv:1: dot does not know how to fly"),
                ("a/figures.tsv", "dot\tline\tfly\t-\n", "there is no drawing figures/line.svg"),
                ("b/figures/dot.txt", "nod\n    0.2 b=3\nback = nod", "figures.tsv:1: the drawing has no part for b=3"),
                ("b/figures/dot.txt", "nod\n    0.2 a=x\nback = nod", "dot.txt:2: "),
                ("b/scenes/a.scene", "scene 1 64x64\ncat 3,4", "a.scene:2: is neither a picture nor a figure"),
                ("b/scenes/a.scene", "scene 1 64x64\ndot 3;4", "a.scene:2: 3;4 is no place"),
                ("b/scenes/a.scene", "scene 1 65x64", "a.scene:1: a map consists of tiles"),
                ("a/sounds.tsv", "hit.mp3\tdrum\t0.05\tH3\n", "sounds.tsv:1: H3 is no note")):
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
