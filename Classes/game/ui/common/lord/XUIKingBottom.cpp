/*
 * Asks the server for the player's battle records and lists them as coloured lines from the top
 * down, green for a victory and red for any other result. The labels are added when the answer
 * arrives, and none are removed before.
 */
#include "game/ui/common/lord/XUIKingBottom.h"

#include "game/request/XActionDefault.h"
#include "xlib/util/XLArrayUtil.h"

XL_REGISTER(XUIKingBottom)

void XUIKingBottom::askForRecords() {
    XActionDefault* action = XActionDefault::create("UpdatePVPRecordAction");
    action->startWaiting(this);
    action->setOnlyOnStage(this);
    action->send(this, &XUIKingBottom::handleS2);
}

void XUIKingBottom::handleS2(XActionDefault* records) {
    static constexpr Size line{560, 20};
    static constexpr int won = 1;
    Vec2 corner{165, 216};
    for (const auto* record : objectsOf<XCAsObject>(records->getData()->getPropertyArray("天下战斗记录"))) {
        // Lines start at 216, 196 and so on down to 36. The next would start at 16, lower than a
        // line is high, so there is room for ten.
        if (corner.y < line.height) return;
        XLLabelTTF* label = XLLabelTTF::create(record->getPropertyStdStr("描述"), line, 20.0f, AlignX::Left, AlignY::Center);
        label->fitInto(line);
        label->setColor(record->getPropertyInt("结果") == won ? 0x00FF00 : 0xFF0000);
        label->setAnchorPoint(XL_LEFT_TOP);
        label->setPosition(corner);
        addChild(label);
        corner.y -= line.height;
    }
}
