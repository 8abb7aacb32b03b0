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
    """window 640x420 "官府": with a title and a close button."""
    width, height = line.size
    title = json.dumps("".join(line.texts), ensure_ascii=False)
    return f"""
        panel {width}x{height}
        titlebar 3,3 {width - 6}x45
        labelTitle = label 52,7 {width - 104}x36 centered {title} 24pt fit #FFE9B0
        button button-close {width - 26},25 centered -> buttonClosedClicked"""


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


ALL = {"panel": panel, "window": window, "tabs": tabs, "list": list_, "row": row, "dialog": dialog,
       "titlebar": titlebar, "well": well, "heading": heading, "price": price, "way": way, "queue": queue}
