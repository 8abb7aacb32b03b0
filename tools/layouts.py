"""Collects the layouts, one small file each, into the game's one layout file."""
from sources import SourceError, read_json

LAYOUT_KEYS = {"nodes": list, "resName": str, "customClass": str, "tag": int}

# A misspelt key is silently nothing to the game, and a value of another kind reads as 0, so both are told here.
ENTRY_KEYS = {
    str: "@type anchorTypeX anchorTypeY customClass buttonFuncName ownerVarName customName text attName "
         "buttonActiveModuleID buttonGroup color shadowColor hAlign vAlign backgroundColor borderColor "
         "fillingModuleID fileName",
    int: "x y width height tag moduleID fontSize touch_x touch_y touch_width touch_height opacity fillingType",
    bool: "flipX flipY hasShadow buttonOnlyUseMenuItem toggleButton selected useDimensions hasBorder "
          "fillingModuleFlipX fillingModuleFlipY clip",
}
ENTRY_KEYS = {name: kind for kind, names in ENTRY_KEYS.items() for name in names.split()}


def check(where, value, keys):
    if type(value) is not dict:
        raise SourceError(f"{where}: is no object")
    for key, member in value.items():
        if key not in keys:
            raise SourceError(f"{where}: nothing reads the key {key}")
        if type(member) is not keys[key]:
            raise SourceError(f"{where}: {key} is no {keys[key].__name__}")


def read_all(folder):
    layouts = {}
    for path in sorted(folder.rglob("*.json")):
        layout = read_json(path)
        check(path, layout, LAYOUT_KEYS)
        for number, entry in enumerate(layout.get("nodes", []), 1):
            check(f"{path}: entry {number}", entry, ENTRY_KEYS)
        name = f"{path.stem}.xui"
        if name in layouts:
            raise SourceError(f"{path}: there is another layout of this name")
        layouts[name] = layout
    return layouts
