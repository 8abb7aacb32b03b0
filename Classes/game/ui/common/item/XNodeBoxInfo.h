#pragma once

#include "game/ui/common/item/XNodeItemInfo.h"

// A treasure box of the player, and the button that opens it.
class XNodeBoxInfo : public XNodeItemInfo {
    XL_LAYOUT(XNodeBoxInfo, XNodeItemInfo, "package_boxInfo")
    using XNodeItemInfo::init;
    virtual bool init(XPBox* box);

    XL_HANDLER(buttonUseClick)

private:
    RefPtr<XPBox> _box;
};
