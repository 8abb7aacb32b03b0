"""The templates of layouts: each is one word in a source and stands for the lines that it returns. Their positions count from its
top left corner."""
import json


def panel(line, _):
    """The ground of whatever stands on the screen by itself."""
    width, height = line.size
    return f"box {width}x{height} skin=skin-panel"


def titlebar(line, _):
    """titlebar 3,3 634x45: the band along the top of a panel."""
    width, height = line.size
    return f"box {width}x{height} skin=skin-title"


def window(line, _):
    """window 640x420 "官府": with a title and a close button, which may name a handler of its own."""
    width, height = line.size
    title = json.dumps("".join(line.texts), ensure_ascii=False)
    return f"""
        panel {width}x{height}
        titlebar 3,3 {width - 6}x45
        labelTitle = label 52,7 {width - 104}x36 centered {title} 24pt fit #FFE9B0
        button button-close {width - 26},25 centered -> {line.function or "buttonClosedClicked"}"""


def oldman(line, layout):
    """oldman 620x334 "神秘老叟" -> handler: the window of an XUIOldManDialog, with his portrait and the ground for what he says."""
    return f"""{window(line, layout)}
        image old-man [1] 18,58
        well 178,58 {line.size[0] - 196}x200"""


def tabs(line, layout):
    """tabs 10,56 620x354 "税收" "官职": a row of tabs, tagged from 0, and below it the place of their pages."""
    width, height = line.size
    buttons = "\n".join(
        f"button tab-selected [{tag}] {tag * 116},0 {json.dumps(text, ensure_ascii=False)} fit -> buttonTabButtonClicked "
        f"class=XWq3TabButton group={layout}_tabs {'' if tag else 'selected'}"
        for tag, text in enumerate(line.texts))
    return f"""
        {buttons}
        well 0,38 {width}x{height - 38}
        contentContainer = node 0,38 {width}x{height - 38}"""


def well(line, _):
    """A sunken ground for what belongs together."""
    width, height = line.size
    return f"box {width}x{height} skin=skin-well"


def readout(line, _):
    """readout 20,60 90x26: the ground of a figure or a state that may be red or green."""
    width, height = line.size
    return f"box {width}x{height} skin=skin-readout"


def label_of(line, place, colour, words):
    """The one label of a template. It takes the line's name, text, colour, size of letters, tag and settings."""
    name = f"{line.property} = " if line.property else ""
    text = json.dumps("".join(line.texts), ensure_ascii=False)
    tag = "" if line.tag is None else f"[{line.tag}]"
    settings = " ".join(f"{key}={json.dumps(value, ensure_ascii=False)}" for key, value in line.settings.items())
    return (f"{name}label {place} left middle {text} {line.points or 18}pt exact fit #{line.colour or colour} "
            f"{tag} {settings} {' '.join(words)}")


def heading(line, _):
    """heading 20,60 300x30 "属性": the band above a section."""
    width, height = line.size
    return f"""
        box {width}x{height} skin=skin-heading
        {label_of(line, f"26,0 {width - 26}x{height}", "FFE9B0", line.words)}"""


def price(line, _):
    """labelCoin = price 20,200 120x24 silver-small: a small picture, and the figure behind it."""
    width, height = line.size
    picture, *words = line.words or line.fail("names no picture, such as silver-small")
    return f"""
        image {picture} 12,{height // 2} centered
        {label_of(line, f"28,0 {width - 28}x{height}", "FFFFFF", words)}"""


def list_(line, _):
    """heroContainer = list 10,60 300x340: a sunken ground, and the node that a list covers."""
    width, height = line.size
    return f"""
        well {width}x{height}
        {line.property or "container"} = node 4,4 {width - 8}x{height - 8}"""


def row(line, _):
    """The ground of a list's row."""
    width, height = line.size
    return f"box {width}x{height} skin=skin-row"


def dialog(line, _):
    """dialog 420x240 "确定" "取消": the place of a message, with one button or two."""
    width, height = line.size
    yes, *no = (json.dumps(text, ensure_ascii=False) for text in line.texts or ["确定"])
    left = f"buttonNo = button {width * 3 // 4},{height - 40} centered button-second {no[0]} -> buttonNoClicked" if no else ""
    return f"""
        panel {width}x{height}
        messageContainer = node 24,50 {width - 48}x{height - 130}
        buttonYes = button {width // 4 if no else width // 2},{height - 40} centered {yes} -> buttonYesClicked
        {left}"""


def way(line, _):
    """way 20,300 300x104 wait-taxes "征收" "a hint" [0] -> handler: a picture and a button that lead to the same screen. Without a
    hint the button stands below the picture."""
    width, height = line.size
    caption, *hint = (json.dumps(text, ensure_ascii=False) for text in line.texts)
    call = f"[{line.tag or 0}] -> {line.function}"
    words = "16pt exact fit #E8D8A8"
    if not hint:
        picture, button, note = f"{width // 2},35", f"button-small {width // 2},{height - 22}", ""
    elif width < 400:
        picture, button = f"39,{height // 2}", f"{(width + 70) // 2},{height - 30}"
        note = f"label 74,8 {width - 80}x{height - 62} centered {hint[0]} {words}"
    else:
        picture, button = f"52,{height // 2}", f"{width - 84},{height // 2}"
        note = f"label 98,8 {width - 260}x{height - 16} left middle {hint[0]} {words}"
    return f"""
        well {width}x{height}
        image {line.words[0]} {picture} centered {call}
        {note}
        button {button} centered {caption} fit {call}"""


def queue(line, _):
    """queue 20,176 100x124 [0]: one of the builders' queues in the queue window, as it looks when owned and when not."""
    width, height = line.size
    middle, place = width // 2, line.tag
    return f"""
        well {width}x{height}
        labelsBuildTitle = label {middle},18 centered 15pt exact #FFE9B0 [{300 + place}]
        buttonsBuildGraph = image queue-building {middle},60 centered [{place}] -> buttonb
        labelsBuild = label {middle},{height - 18} centered 16pt exact #00FF00 [{400 + place}]
        buttonsBuildGraph2 = image queue-shut {middle},44 centered [{100 + place}] -> buttonb
        buttonsBuildOpen = button button-small "开启" {middle},{height - 26} centered [{200 + place}] -> buttonb"""


def herocard(*_):
    """herocard 20,60: the figures of a hero, 400x236, by the tags that showHeroCard fills."""
    caption, figure = "left middle 18pt exact #D9B36B", "left middle 18pt exact fit"
    powers = "\n".join(f"""
        label {24 + 124 * column},208 "{name}" {caption}
        label {48 + 124 * column},196 38x24 {figure} [{tag}]
        label {86 + 124 * column},196 54x24 left middle 16pt exact fit #8CF08C [{tag + 1}]"""
                       for column, (name, tag) in enumerate([("统", 7), ("武", 14), ("智", 21)]))
    return f"""
        box 400x236 skin=skin-card
        well 18,18 84x84
        node 120x120 [1]
        label 120,16 140x30 left middle 22pt exact fit [2]
        label 262,19 66x24 right middle 18pt exact fit #FFE9B0 [3]
        label 330,19 54x24 right middle 18pt exact fit #FFE9B0 [12]
        label 120,64 "职业" {caption}
        label 168,52 216x24 {figure} [5]
        label 120,92 "战法" {caption}
        label 168,80 216x24 {figure} [19]
        label 24,132 "兵力" {caption}
        label 72,120 312x24 {figure} [10]
        label 24,162 "经验" {caption}
        label 72,150 312x24 {figure} [17]
        well 12,190 376x36
        {powers}"""


def herochoice(line, _):
    """herochoice "选择弓将": the window of an XUIHeroChoiceList, 640x370. There is room for one more button at 228,308."""
    return f"""
        window 640x370 {json.dumps("".join(line.texts), ensure_ascii=False)}
        heroList = list 12,58 208x298
        herocard 228,58
        button button-second 368,308 "取消" -> noClicked
        yesButton = button 508,308 "确定" -> yesClicked"""


def targetcell(line, _):
    """targetcell "移除" -> handler: a lord who may be conquered, with his lord's and his master's names, and one more button."""
    return f"""
        node 238x170
        layout world_cell_ground 0,0
        label [0] 10,6 146x28 left middle 18pt exact fit #FFE9B0
        node [100] 157,20 left middle
        node [101] 207,20 left middle
        label 91,42 34x22 left middle "军团" 15pt exact #D9B36B
        label [2] 127,42 106x22 left middle "无" 15pt exact fit
        label 91,64 34x22 left middle "主公" 15pt exact #D9B36B
        label [3] 127,64 106x22 left middle 15pt exact fit
        label 91,86 34x22 left middle "状态" 15pt exact #D9B36B
        label [4] 127,86 106x22 left middle 15pt exact fit
        label 91,108 34x22 left middle "师傅" 15pt exact #D9B36B
        label [5] 127,108 106x22 left middle 15pt exact fit
        button button-small-second 88,148 centered {json.dumps("".join(line.texts), ensure_ascii=False)} 18pt exact -> {line.function}
        button button-small [10] 186,148 centered "征服" 18pt exact -> btnFightClick"""


def equipsheet(*_):
    """What a piece of equipment is worth, 222x310, with room for buttons at the foot."""
    return """
        well 222x310
        image frame-58 41,41 centered [33]
        label 80,12 134x30 left middle 20pt exact fit #FFE9B0 [10]
        label 80,56 left middle "装备等级" 16pt exact #C8A878
        label 152,56 left middle 16pt exact [11]
        box 10,79 202x1 #7A5A3C
        mainPropSprite = image force-attack 24,98 centered
        label 44,86 92x24 left middle 16pt exact fit #E9B95A [7]
        label 136,86 74x24 right middle 16pt exact fit #E9B95A [1]
        image troops-small 24,125 centered
        label 44,125 left middle "兵力" 16pt exact #C8A878
        label 110,113 100x24 right middle 16pt exact fit [2]
        image beat-back 24,152 centered
        label 44,152 left middle "反击" 16pt exact #C8A878
        label 110,140 100x24 right middle 16pt exact fit [3]
        image crit 24,179 centered
        label 44,179 left middle "暴击" 16pt exact #C8A878
        label 110,167 100x24 right middle 16pt exact fit [4]
        image decrease 24,206 centered
        label 44,206 left middle "伤减" 16pt exact #C8A878
        label 110,194 100x24 right middle 16pt exact fit [5]
        box 10,224 202x1 #7A5A3C
        priceCoinGraph = image silver-small 24,243 centered
        priceGoldGraph = image gold-small 24,243 centered
        label 44,243 left middle "价格" 16pt exact #C8A878
        label 90,231 120x24 right middle 16pt exact fit #FFE9B0 [6]"""


def lastreward(line, _):
    """lastreward 12,398 560x52 "上周排名": the last rank and its reward in an XUIBandRanking, and the button for its help."""
    width, height = line.size
    top = height // 2 - 12
    return f"""
        well {width}x{height}
        label 14,{height // 2} left middle {json.dumps(line.texts[0], ensure_ascii=False)} 18pt exact #D9B36B
        label 96,{top} 80x24 left middle 18pt exact fit #FFE9B0 [50]
        label 196,{height // 2} left middle "奖励" 18pt exact #D9B36B
        price 242,{top} 100x24 token-small [51]
        price 350,{top} 110x24 gold-small [52]
        button help {width - 28},{height // 2} centered -> helpClicked"""


def bandheading(*_):
    """The captions above the rows of an XUIBandRanking, 716x30."""
    columns = [(46, "centered", "排名"), (104, "left middle", "君主"), (314, "centered", "国家"), (399, "centered", "等级"),
               (515, "centered", "军团"), (644, "centered", "积分")]
    captions = "\n".join(f'label {x},15 {anchor} "{text}" 16pt exact #D9B36B' for x, anchor, text in columns)
    return f"""
        box 716x30 skin=skin-heading
        {captions}"""


def bandrow(*_):
    """The row of an XUIBandRanking, 708x44."""
    figure = "centered 18pt exact fit"
    return f"""
        node 708x44 [7] -> boundByCode
        row 708x44
        image place 42,22 centered [20]
        label 24,13 36x22 centered 16pt exact fit [1]
        label 100,9 170x26 left middle 18pt exact fit [3]
        node 310,22 centered [4]
        label 350,9 90x26 {figure} [5]
        label 446,9 130x26 {figure} #E8D8A8 [6]
        label 584,9 112x26 {figure} #FFE24A [2]"""


ALL = {"panel": panel, "window": window, "oldman": oldman, "tabs": tabs, "list": list_, "row": row, "dialog": dialog,
       "titlebar": titlebar, "well": well, "readout": readout, "heading": heading, "price": price, "way": way, "queue": queue,
       "herocard": herocard, "herochoice": herochoice, "targetcell": targetcell, "equipsheet": equipsheet,
       "lastreward": lastreward, "bandrow": bandrow, "bandheading": bandheading}
OF_ONE_SIZE = {herocard, herochoice, targetcell, equipsheet, bandheading, bandrow}
