/*
 * Fills a page with the player's present title and the next one, and sends the requests for salary
 * and promotion. Both halves are redrawn together from the profile: at init, on a profile change
 * and after the answer to either request. A missing title turns into a substitute text and a
 * disabled button.
 */
#include "game/ui/office/XNodeRemainsTitle.h"

#include "game/request/XActionDefault.h"
#include "game/request/building/BuildingRequests.h"
#include "game/ui/office/Titles.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeRemainsTitle)

// The labels of the next title.
static constexpr int nameTag = 1, prestigeTag = 2, salaryTag = 3, descriptionTag = 4;

bool XNodeRemainsTitle::init() {
    if (!XNodeProfilePage::init()) return false;
    refreshUI();
    return true;
}

void XNodeRemainsTitle::refreshUI() {
    showPresentTitle();
    showNextTitle();
}

void XNodeRemainsTitle::showPresentTitle() {
    const XCITitle* title = findTitle(getProfile()->getTitleId());
    getLabelCurTitle()->setString(title ? title->getName() : XLLocal::localized("当前无爵位"));
    // The profile holds fractions, so 0.25 appears as 25%. Without a title both additions show 0%.
    getLabelAttackAdd()->setNumber("%.0f%%", title ? getProfile()->getAttackAddition() * 100 : 0);
    getLabelDefAdd()->setNumber("%.0f%%", title ? getProfile()->getDefenseAddition() * 100 : 0);
    getButtonGainSalary()->setEnabled(title && !getProfile()->getIsHasGainSalary());
}

void XNodeRemainsTitle::showNextTitle() {
    const XCITitle* next = findTitleAbove(getProfile()->getTitleId());
    XLNode* layout = getXuiNode();
    layout->tsetString(nameTag, next ? next->getName() : XLLocal::localized("无下级爵位"));
    layout->tsetString(prestigeTag, next ? std::to_string(next->getPrestige()) : "");
    layout->tsetString(salaryTag, next ? std::to_string(next->getSalary()) : "");
    layout->tsetString(descriptionTag, next ? describeTitle(*next, getProfile()->getCountry()) : "");
    // Prestige equal to the requirement is enough. At the highest title there is no next one, and
    // the button stays off.
    getButtonTitleUp()->setEnabled(next && getProfile()->getPrestige() >= next->getPrestige());
}

void XNodeRemainsTitle::buttonGainSalaryClicked(Ref*) {
    auto* action = XActionDefault::create<XCRGainSalary>();
    action->request()->setSalary(getProfile()->getSalary());
    action->setPopUpAtts(nullptr);
    action->send(this, &XNodeRemainsTitle::refreshUI);
}

void XNodeRemainsTitle::buttonTitleUpClicked(Ref*) {
    auto* action = XActionDefault::create<XCRAddTitle>();
    action->request()->setPrestige(getProfile()->getPrestige());
    // The news is composed before sending, while the profile still has the old title. Once it
    // holds the new one, the same lookup would give the title after that.
    if (const XCITitle* next = findTitleAbove(getProfile()->getTitleId())) {
        const std::string news = describePromotion(*next, getProfile()->getCountry());
        // Escaping keeps characters in names and descriptions from being read as rich text markup.
        action->setPopUpLabel(XLCoreTextParser::escape(news), nullptr, XL_HCENTER_VCENTER);
    }
    action->send(this, &XNodeRemainsTitle::refreshUI);
}
