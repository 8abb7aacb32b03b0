"""The templates of layouts: each is one word in a source and stands for the lines that it returns. Their positions count from its
top left corner."""
import json


def panel(line, _):
    """The ground of whatever stands on the screen by itself."""
    width, height = line.size
    return f"""
        box {width}x{height} #3C2819 border=D9B36B
        box 3,3 {width - 6}x{height - 6} fill=cloth"""


def window(line, _):
    """window 640x420 "官府": with a title and a close button."""
    width, height = line.size
    title = json.dumps("".join(line.texts), ensure_ascii=False)
    return f"""
        panel {width}x{height}
        box 3,3 {width - 6}x44 #20130C 80%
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
        box 0,38 {width}x{height - 38} #20130C 60% border=7A5A3C
        contentContainer = node 0,38 {width}x{height - 38}"""


def list_(line, _):
    """heroContainer = list 10,60 300x340: a sunken ground, and the node that a list covers."""
    width, height = line.size
    return f"""
        box {width}x{height} #20130C 60% border=7A5A3C
        {line.property or "container"} = node 4,4 {width - 8}x{height - 8}"""


def row(line, _):
    """The ground of a list's row."""
    width, height = line.size
    return f"box {width}x{height} #5A3A28 border=8C6446"


def dialog(line, _):
    """dialog 420x240 "确定" "取消": the place of a message, with one button or two."""
    width, height = line.size
    yes, *no = (json.dumps(text, ensure_ascii=False) for text in line.texts or ["确定"])
    left = f"buttonNo = button {width * 3 // 4},{height - 40} centered {no[0]} -> buttonNoClicked" if no else ""
    return f"""
        panel {width}x{height}
        messageContainer = node 24,50 {width - 48}x{height - 130}
        buttonYes = button {width // 4 if no else width // 2},{height - 40} centered {yes} -> buttonYesClicked
        {left}"""


ALL = {"panel": panel, "window": window, "tabs": tabs, "list": list_, "row": row, "dialog": dialog}
