/*
 * Lets the player choose a group's type, password and, in the newer version, its duration. The
 * window first asks for the present settings, and handle() brings the buttons in line with them.
 * Clicks change only the fields here until the OK button sends them all in one request. After
 * success handles() closes the window, then opens the group's window or refreshes the one that is
 * open.
 */
#include "game/ui/group/GroupSettings.h"

#include "game/request/XActionDefault.h"
#include "game/request/recharge/GroupPurchaseRequests.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/group/GroupParts.h"
#include "game/ui/group/MyGroups.h"
#include "game/world/XWindows.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLTextFieldTTF.h"

XL_REGISTER(XUIGroupSetBase)
XL_REGISTER(XUIGroupSetCtrl)
XL_REGISTER(XUINewGroupSetCtrl)
XL_WINDOW(XUIGroupSetCtrl, bool)
XL_WINDOW(XUINewGroupSetCtrl, bool)

static constexpr int settingsQuery = -1, legionType = 2, firstPasswordType = 3;
// The buttons of the durations have the tags 10 to 13, one for each tier. Types must stay below
// 10, or the two kinds of buttons would be mixed up.
static constexpr int firstDurationTag = 10;

bool XUIGroupSetBase::init(bool isNewGroup) {
    _isNewGroup = isNewGroup;
    return XLUIViewController::init();
}

void XUIGroupSetBase::viewDidLoad() {
    _textFieldPassword = XUILogicManager::getTextFieldFast(getChatContainer(), XLLocal::localized("请输入六位数字"), 20);
    // Shows the state for type 0 until the answer comes. The password field has to be created
    // before this, as refresh() detaches it.
    refresh();
    refreshUI();
}

void XUIGroupSetBase::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

// The query uses the same request class as saving does; only its type of -1 tells them apart.
void XUIGroupSetBase::refreshUI() {
    auto* action = XActionDefault::create<XCRGroupSet>();
    action->request()->setType(settingsQuery);
    action->setOnlyOnStage(this);
    action->send(this, [this](XActionDefault* answered) { handle(*answered->getData()); });
}

// From here on the OK button may save. The legion option is enabled only for a player who has a
// legion.
void XUIGroupSetBase::handle(const XCAsObject& settings) {
    _isKnown = true;
    getOption(legionType)->setEnabled(settings.getPropertyBool("玩家是否有军团"));
    _selectedType = settings.getPropertyInt("type");
    refresh();
}

void XUIGroupSetBase::buttonSelectClicked(Ref* sender) {
    _selectedType = XUILogicManager::getTagFromObj(sender);
    refresh();
}

// Brings the window in line with _selectedType. Type 3 marks the button with tag 3 and shows the
// password field; type 1 marks its own button and hides the field.
void XUIGroupSetBase::refresh() {
    // The bound keeps a type of 10 or more from marking a duration's button. A tag without a
    // button is passed over.
    if (XLMenuItem* option = _selectedType < firstDurationTag ? getOption(_selectedType) : nullptr) option->selected();
    const bool hasPassword = _selectedType >= firstPasswordType;
    getChatContainer()->setVisible(hasPassword);
    if (!hasPassword) _textFieldPassword->detach();
    getLabelAdd()->setVisible(hasPassword);
    getLabelNull()->setVisible(!hasPassword);
}

void XUIGroupSetBase::buttonOkClicked(Ref*) {
    if (!checkGroupIsOpen()) return;
    // Until the settings are known, _selectedType may still be its initial 0, which stands for no
    // password. This click only asks for them again, and the player has to press OK once more.
    if (!_isKnown) return refreshUI();  // the group would lose its password
    const std::optional<std::string> password = encodeCheckedText(_textFieldPassword);
    if (!password) return;
    auto* action = XActionDefault::create<XCRGroupSet>();
    action->request()->setType(_selectedType);
    action->request()->setPassword(*password);  // whatever the type
    // Tier 0 in the first version, which offers no choice.
    action->request()->setGroupTime(getDurationTier());
    action->setOnlyOnStage(this);
    action->send(this, &XUIGroupSetBase::handles);
}

// An existing group's window may have been closed in the meantime, hence the test before its
// refresh.
void XUIGroupSetBase::handles() {
    hideByDefaultAnim();
    refreshRechargeMall();
    if (_isNewGroup) showGroupWindow(createMyGroup());
    else if (XLUIViewController* myGroup = getOpenMyGroup()) myGroup->refreshUI();
}

// ---------------------------------------------------------------- the first version

XLUIViewController* XUIGroupSetCtrl::createMyGroup() const { return XUIMyGroupController::create(); }

XLUIViewController* XUIGroupSetCtrl::getOpenMyGroup() const { return XGroupManager::sharedManager()->getMyGroupController(); }

// ---------------------------------------------------------------- the version with periods

XLUIViewController* XUINewGroupSetCtrl::createMyGroup() const { return XUINewMyGroupController::create(); }

// Each version has its own place in the manager, so this must match the window that
// createMyGroup() makes.
XLUIViewController* XUINewGroupSetCtrl::getOpenMyGroup() const {
    return XGroupManager::sharedManager()->getNewMyGroupController();
}

void XUINewGroupSetCtrl::viewDidLoad() {
    // Tier 2 labels the button with tag 12. A tier without hours keeps the text from the layout.
    for (int tier = 0; tier < GroupDuration::count; ++tier) {
        const std::string hours = GroupDuration::at(tier).total;
        if (!hours.empty()) getOption(firstDurationTag + tier)->setString(XLLocal::localized_f("%s小时", hours.c_str()));
    }
    XUIGroupSetBase::viewDidLoad();
}

// The base class marks the type first. The tier is then forced into 0 to 3, so that the tags built
// from it belong to duration buttons: a 7 from the server becomes 3.
void XUINewGroupSetCtrl::handle(const XCAsObject& settings) {
    XUIGroupSetBase::handle(settings);
    // A group can be made longer, but not shorter.
    _durationTier = std::clamp(settings.getPropertyInt("团购选择时间档次"), 0, GroupDuration::count - 1);
    // With tier 1, the button with tag 10 is disabled, 11 to 13 can be chosen, and 11 is marked.
    for (int tier = 0; tier < GroupDuration::count; ++tier) getOption(firstDurationTag + tier)->setEnabled(tier >= _durationTier);
    getOption(firstDurationTag + _durationTier)->selected();
}

// The button with tag 12 gives tier 2. Nothing is sent before OK.
void XUINewGroupSetCtrl::buttonTimeClicked(Ref* sender) {
    _durationTier = XUILogicManager::getTagFromObj(sender) - firstDurationTag;
}

// Each "%02s" takes the hours of one duration, two places wide. The C library knows no such format.
static std::string tableLine(const char* format, std::string GroupDuration::*hours) {
    constexpr std::string_view gap = "%02s";
    // Localized with the gaps still in it, since the whole format is the key of the translation.
    std::string line = XLLocal::localized(format);
    // Each search starts at the front and finds the first gap that is left, because the earlier
    // ones have been replaced. The tiers thus fill the line from left to right: "8" becomes " 8",
    // and "48" stays as it is. A translation with fewer gaps shows fewer durations.
    for (int tier = 0; tier < GroupDuration::count; ++tier) {
        if (const size_t place = line.find(gap); place != std::string::npos)
            line.replace(place, gap.size(), XLLocal::text_f("%2s", (GroupDuration::at(tier).*hours).c_str()));
    }
    return "\n" + line;
}

void XUINewGroupSetCtrl::showHelpClicked(Ref* sender) {
    const std::string text = GroupDuration::getPeriodsHelp() +
                             tableLine("|团购总时长|   %02s   |   %02s   |   %02s   |   %02s   |", &GroupDuration::total) +
                             tableLine("|    征召期    |   %02s   |   %02s   |   %02s   |   %02s   |", &GroupDuration::recruit) +
                             tableLine("|    锁定期    |   %02s   |   %02s   |   %02s   |   %02s   |", &GroupDuration::lock);
    XWq3TipNode::showm(sender, text, {340, 180}, -140, -245);  // wide enough for the table's lines to stay whole
}
