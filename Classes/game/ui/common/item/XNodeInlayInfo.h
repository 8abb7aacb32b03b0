#pragma once

#include "game/ui/common/item/XNodeItemInfo.h"

// A gem of the player; its buttons lead to the forge.
class XNodeInlayInfo : public XNodeItemInfo {
    XL_LAYOUT(XNodeInlayInfo, XNodeItemInfo, "package_stoneInfo")
    using XNodeItemInfo::init;
    virtual bool init(XPInlayItem* gem);

    XL_HANDLER(heCheng)
    XL_HANDLER(xiangQian)
    XL_NODE(XLGraph, ChangePropSprite)  // gold over the silver, for the shop's gems in the same layout
};
