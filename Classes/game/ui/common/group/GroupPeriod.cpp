/*
 * Reads the period of a group purchase from the server's object and, at each tick, writes it with
 * its colour into a label.
 */
#include "game/ui/common/group/GroupPeriod.h"

#include "service/object/XCAsObject.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLLabelTTF.h"

GroupPeriod GroupPeriod::read(const XCAsObject& group) {
    return {.isRecruitPeriod = group.getPropertyBool("是否征召期"),
            .isLockPeriod = group.getPropertyBool("是否锁定期"),
            .isFinished = group.getPropertyBool("团购是否结束"),
            .leftTime = XTickedCountdown(group.getPropertyInt("团购状态剩余时间"))};
}

bool GroupPeriod::tick(XLLabelTTF* label) {
    // Once the time has run out, the label keeps its last text and colour.
    if (!leftTime.tick()) return false;
    // Recruiting wins if both flags are set. With none of the three flags the label stays as it
    // is, yet the result is true.
    if (isRecruitPeriod || isLockPeriod) {
        label->setString(leftTime.getText(isRecruitPeriod ? "征召期:%02d:%02d:%02d" : "锁定期:%02d:%02d:%02d"));
        label->setColor(groupRed);
    } else if (isFinished) {
        label->setString(XLLocal::localized("团购已完成"));
        label->setColor(groupGreen);
    }
    return true;
}
