/*
 * Shows the saved remark and takes a new one. The input field is made in showPay, so clearing and
 * sending do nothing before the pay has come. On sending, the text is cut and filtered, and after
 * success the window shows that same string instead of asking the server again.
 */
#include "game/ui/legion/pay/XUIJTTaskSetContentCtrl.h"

#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/legion/pay/PayActions.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLTextFieldTTF.h"

#include <numeric>

XL_REGISTER(XUIJTTaskSetContentCtrl)

static constexpr size_t longestRemark = 200;
static constexpr float inputFontSize = 18;  // at which the longest one fits the field

static std::string cutAndFiltered(const std::string& input) {
    std::vector<std::string> characters = XLStringUtil::splitToOneWord(input);
    // The limit counts the pieces from splitToOneWord and not bytes, so the cut falls between two
    // of them; min keeps resize from growing a shorter list.
    characters.resize(std::min(characters.size(), longestRemark));
    const std::string text = std::accumulate(characters.begin(), characters.end(), std::string());
    // Filtered after the cut, so the check sees just the part that is to be saved.
    return XUILogicManager::containsInvalidStr(text) ? XUILogicManager::getReplacedInvalidStr(text) : text;
}

void XUIJTTaskSetContentCtrl::showPay(const LegionPay& pay) {
    showRemark(getContentGetContainer(), pay.remark);
    _inputField = XUILogicManager::getTextFieldFast(getContentContainer(), XLLocal::localized("请输入你想说的话"), inputFontSize);
    _inputField->setAlignment(AlignX::Left, AlignY::Top);
}

void XUIJTTaskSetContentCtrl::btnDefaultClick(Ref*) {
    if (_inputField) _inputField->setString("");
}

void XUIJTTaskSetContentCtrl::btnSendContentClick(Ref*) {
    if (!_inputField) return;
    const std::string remark = cutAndFiltered(_inputField->getString());
    XActionDefault* action = savePayRemark(remark);
    action->setWaitingText(XLLocal::localized("保存"));
    action->send(this, [this, remark] { handleSendMail(remark); });
}

void XUIJTTaskSetContentCtrl::handleSendMail(const std::string& saved) {
    XWq3PopUpLabel::showReward(XLLocal::localized("保存备注成功"));
    // Empties the field; the argument isn't used.
    btnDefaultClick(nullptr);
    showRemark(getContentGetContainer(), saved);
}
