/*
 * Shows a fellow member's two attacks and his best one, each with a row of three flags. The rows
 * stay hidden until the answer to refreshUI reaches handlUi, which fills them.
 */
#include "game/ui/legionwar/XUIJTCtrlFriend_War.h"

#include "game/request/legion/LegionBattleRequests.h"
#include "game/ui/common/legion/FlagRow.h"
#include "game/ui/legionwar/WarFigures.h"

XL_REGISTER(XUIJTCtrlFriend_War)

void XUIJTCtrlFriend_War::viewDidLoad() {
    hideFlags({getFone(), getFtwo(), getFthree()});
    hideFlags({getSone(), getStwo(), getSthree()});
    hideFlags({getTone(), getTtwo(), getTthree()});
    refreshUI();
}

void XUIJTCtrlFriend_War::refreshUI() { load<XCRAllianceWarFriendUi>(getFriendName()); }

void XUIJTCtrlFriend_War::handlUi(XActionDefault* answered) {
    const XCAsObject* record = objectIn(answered, "友军界面");
    showTexts(record, {{getNiceName(), "niceName"}, {getOneName(), "第一次攻击"}, {getTwoName(), "第二次攻击"}});
    showFlags({getFone(), getFtwo(), getFthree()}, record->getPropertyInt("第一次获得旗数"));
    showFlags({getSone(), getStwo(), getSthree()}, record->getPropertyInt("第二次获得旗数"));
    // The best result is a figure of its own in the answer, not worked out from the two above.
    showFlags({getTone(), getTtwo(), getTthree()}, record->getPropertyInt("最佳进攻旗数"));
    getShowWar()->setEnabled(record->getPropertyBool("战报"));
}
