/*
 * Makes the row of a mail and keeps its picture up to date. On creation lookOf picks a prefix and
 * a picture from the mail's class, type and state, and the decoded text is cut to a short
 * beginning. A click on an unread mail tells the server, and only its success changes the picture,
 * through handleClick. Collecting an attachment changes it through refAtta.
 */
#include "game/ui/mail/XMailCellItem.h"

#include "game/request/XActionDefault.h"
#include "game/request/mail/MailRequests.h"
#include "game/ui/mail/XMailManager.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLStringUtil.h"

XL_REGISTER(XMailCellItem)

static constexpr int selectedPicture = 233, readPicture = 518, unreadPicture = 519, sentPicture = 520, answeredPicture = 521,
                     askedPicture = 522, unreadReportPicture = 567, readReportPicture = 568;
static constexpr size_t shownCharacters = 17;

namespace {

struct Look {
    std::string prefix;
    int picture;
};

// The class is tested before the type, because questions to customer service and sent mails have
// looks of their own, whatever their type and whether or not they were read.
Look lookOf(XCPMail* mail) {
    if (as<XCPGMail>(mail)) return {"[客服]", mail->getReply() ? answeredPicture : askedPicture};
    // Not by the sender's name: the player may have had another one then.
    if (as<XCPSendMail>(mail)) return {"[" + mail->getReceiverName() + "]", sentPicture};

    const int letter = mail->getHasRead() ? readPicture : unreadPicture;
    switch (mail->getTypeId()) {
        case MailType::System: return {XLLocal::localized("[系统]"), letter};
        case MailType::Player: return {XLLocal::localized("[玩家]"), letter};
        case MailType::BattleReport:
            return {XLLocal::localized("[战报]"), mail->getHasRead() ? readReportPicture : unreadReportPicture};
        // Here the picture tells whether an attachment is still to be collected, not whether the
        // mail was read.
        case MailType::Reward: return {{}, mail->getHaveAtta() ? unreadPicture : readPicture};
        default: return {{}, letter};
    }
}

// Cuts between whole characters, never inside one of several bytes. The prefix counts too: "[系统]"
// takes 4 of the 17 and leaves 13 for the text. Line breaks become spaces, so they cannot start a
// second line in the row.
std::string beginningOf(const std::string& text) {
    std::vector<std::string> characters = XLStringUtil::splitToOneWord(text);
    characters.resize(std::min(characters.size(), shownCharacters));
    std::string beginning;
    for (const std::string& character : characters) beginning += character == "\n" || character == "\r" ? " " : character;
    return beginning;
}

}  // namespace

bool XMailCellItem::init(Ref* model) {
    _mail = as<XCPMail>(model);
    if (!_mail || !XLXUIRow::init()) return false;
    setSelectedNode(commonPicture(selectedPicture));
    showStatus(lookOf(_mail).picture);
    std::string text = XMailManager::getMailDecodeContent(_mail);
    // Markup goes before the cut, or it would use up the few characters shown and could be cut in
    // half.
    if (_mail->getTypeId() == MailType::Reward) text = XLCoreTextParser::plainText(text);
    getMailContentLabel()->setString(beginningOf(lookOf(_mail).prefix + text));
    getMailTypeIcon()->setVisible(false);
    return true;
}

void XMailCellItem::showStatus(int picture) {
    XLGraph* status = commonPicture(picture);
    if (!status) return;
    XLNodeUtil::replaceNode(getXuiNode(), status, getMailStatusNode());
    // The row must remember the new node, since the next change of picture replaces the one
    // remembered here. If there is no such picture, the old one stays.
    setMailStatusNode(status);
}

void XMailCellItem::btnClickMailCell() {
    // A mail already read never sets the flag. For an unread one the first tap sets it and goes
    // on, and further taps return until the answer is in. A failure clears the flag too, so the
    // player can try again.
    if (_mail->getHasRead() || std::exchange(_isTelling, true)) return;
    auto* action = XActionDefault::create<XCRReadMail>();
    action->request()->setPItemUid(_mail->getUid());
    action->startWaiting(this);
    action->sendForOutcome(this, [this, action] {
        _isTelling = false;
        if (action->isSuccessed()) handleClick();
    });
}

// Other types keep their picture: that of a reward depends on its attachment and changes in
// refAtta.
void XMailCellItem::handleClick() {
    const int type = _mail->getTypeId();
    if (type == MailType::System || type == MailType::Player) showStatus(readPicture);
    if (type == MailType::BattleReport) showStatus(readReportPicture);
}

void XMailCellItem::refAtta() { showStatus(readPicture); }
