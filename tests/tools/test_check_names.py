import pathlib
import sys
import tempfile
import unittest

ROOT = pathlib.Path(__file__).parents[2]
sys.path.insert(0, str(ROOT / "tools"))
from check_names import Check

# A small game without a slip: a window with an heir, two rows that share an embedded layout, and a page that its code loads.
GAME = {
    "Classes/xlib/Base.h": """
class XLNode : public Node {};
class XLLabelTTF : public Label {};
class XLMenuItem : public Node {};
class XLXUINode : public XLNode { bool init(const std::string& layoutName); };
class XLUIViewController { XL_CLASS(XLUIViewController, void) XL_OPTIONAL_HANDLER(buttonClosedClicked) };
class XCUserProfile { XL_RECORD(XCUserProfile, void, package) XL_FIELD(int, Gold) };""",
    "Classes/game/Shop.h": """
class XUIShop : public XLUIViewController {
    XL_PANEL(XUIShop, XLUIViewController, "shop")
    XL_NODE(Label, Price)
    XL_NODE(Array, Stars)
    XL_OPTIONAL_NODE(XLNode, Banner)
    XL_HANDLER(buy)  // XL_NODE(XLNode, InAComment)
};
class XUISale : public Reduced<XUIShop> { XL_PANEL(XUISale, XUIShop, "sale") };
class XRowA : public XLXUINode { XL_CLASS(XRowA, XLXUINode) XL_NODE(XLNode, Left) };
class XRowB : public XLXUINode { XL_LAYOUT(XRowB, XLXUINode, "line") XL_NODE(XLMenuItem, Right) XL_HANDLER(pick) };""",
    "Classes/game/Shop.cpp": """
XL_REGISTER(XUIShop)
struct Look { const char* text; int frame; };
constexpr Look looks[] = {{"a, b", 7}, {.text = "c", .frame = 8}};
bool XRowA::init() { return XLXUINode::init("line"); }
void XUIShop::buy(Ref*) {
    commonPicture(level > 99 ? 7 : look->frame);
    XIconCreator::getDefault()->getGraph(format("head_%d.png", 1));
    XLSprite::createWithAnimName("dot");
    XSoundEngine::playEffect("coin.mp3");
    XWindows::open(isSale ? "XUIShop" : "");
}""",
    "assets/a/shop.layout": """
shop
    panel 90x90
    price = label att=u.gold
    stars = node
    stars = node
    box -> buy
    box -> buttonClosedClicked
sale
    price = label 1,1
    stars = node
line
    layout inside
inside
    left = node
    right = box -> pick""",
    "assets/a/res_common.tsv": "7\ta\t1x1\tplain\t#111\t-\n8\tb\t1x1\tplain\t#111\t-\n20\tskin-panel\t9x9\tplain\t#111\t-",
    "assets/a/pictures.tsv": "icon/head_1.png\t1x1\tplain\t#111\t-\nmap/ground.png\t1x1\tplain\t#111\t-",
    "assets/a/sounds.tsv": "coin.mp3\tbell\t0.1\tC4",
    "assets/a/figures.tsv": "dot\tdot\tstill\t-",
    "assets/a/figures/dot.svg": '<svg viewBox="0 0 1 1"/>',
    "assets/a/scenes/a.scene": "scene 1 32x32\npicture ground.png 0,0",
    "practice/a/specs.tsv": "[IHero IHero]\nid\ticon\trewardIcon\tanim\nHero-1\thead_1.png\t8\tdot.xam",
}


def findings_with(right, wrong):
    with tempfile.TemporaryDirectory() as folder:
        for name, text in GAME.items():
            path = pathlib.Path(folder) / name
            path.parent.mkdir(parents=True, exist_ok=True)
            path.write_text(text.replace(right, wrong), encoding="utf-8")
        return "\n".join(Check(pathlib.Path(folder)).run())


class CheckNames(unittest.TestCase):
    def test_all_that_the_game_names_exists(self):
        if findings := Check(ROOT).run():
            self.fail("\n".join(["tools/check_names.py finds:", *findings]))

    def test_slips_are_found(self):
        self.assertEqual(findings_with("", ""), "")
        for right, wrong, told in (
                ("price = label att", "prise = label att", "shop: prise is no node of XUIShop (is price meant?)"),
                ("price = label att", "price = label 80,9 20x9 att", "shop: price at 80,9 reaches out of the window"),
                ("price = label 1,1", "label 1,1", "Shop.h:4: price stays null in XUISale"),
                ("left = node", "node", "left stays null in XRowA"),
                ("-> buy", "-> bye", "bye is no handler of XUIShop"),
                ("-> buy", "", "no button calls XUIShop::buy"),
                ("-> pick", "-> buy", "buy is no handler of XRowA or XRowB"),
                ("XL_OPTIONAL_NODE", "XL_NODE", "banner stays null"),
                ("price = label 1,1", "price = label -> buy", "it is an XLMenuItem, which is no Label"),
                ("XL_NODE(Array,", "XL_NODE(XLNode,", "2 nodes are called stars"),
                ("left = node", "left = node class=XUIShop", "class=XUIShop is no XLNode"),
                ("u.gold", "u.golt", "XCUserProfile has no field golt"),
                ('"sale"', '"sail"', "there is no layout sail"),
                ('"sale"', '"shop"', "no code names the layout sale"),
                ('init("line")', 'init("lime")', "Shop.cpp:5: there is no layout lime"),
                ("? 7", "? 9", "Shop.cpp:7: there is no picture 9"),
                ('b", 7', 'b", 6', "Shop.cpp:4: there is no picture 6"),
                (".frame = 8", ".frame = 5", "there is no picture 5"),
                ("head_%d", "haed_%d", "there is no picture haed_%d.png"),
                ("icon/head", "xui/head", "is looked for in icon, but lies in xui"),
                ('Name("dot")', 'Name("dit")', "there is no figure dit"),
                ('"coin.mp3', '"con.mp3', "there is no sound con.mp3"),
                ('"XUIShop"', '"XUIShip"', "there is no class XUIShip"),
                ("XL_REGISTER(XUIShop)", "", "XUIShop cannot be made by its name"),
                ("picture ground", "picture grund", "a.scene:2: there is no picture grund.png"),
                ("\thead_1.png", "\thead_2.png", "specs.tsv:3: there is no picture head_2.png"),
                ("png\t8", "png\t3", "specs.tsv:3: there is no picture 3"),
                ("dot.xam", "dit.xam", "specs.tsv:3: there is no figure dit.xam")):
            with self.subTest(told):
                self.assertIn(told, findings_with(right, wrong))


if __name__ == "__main__":
    unittest.main()
