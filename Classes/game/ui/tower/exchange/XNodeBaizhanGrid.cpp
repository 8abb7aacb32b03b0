/*
 * Turns a tap on a unit of the grid into a chosen index and leaves the rest to the subclass:
 * unitClicked() moves the mark and calls choose(), whose override can hand a card to
 * showDetails().
 */
#include "game/ui/tower/exchange/XNodeBaizhanGrid.h"

#include "game/request/XActionDefault.h"
#include "game/ui/tower/exchange/ExchangeDetails.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLGraph.h"

XL_REGISTER(XNodeBaizhanGrid)

bool XNodeBaizhanGrid::initWith(SideButton button) {
    if (!XNodeProfilePage::init()) return false;
    // The button that is not wanted is hidden: initWith(Refresh) finds tag 21, Dress, and leaves
    // tag 20 in sight.
    getXuiNode()->getChildByTag(button == Refresh ? Dress : Refresh)->setVisible(false);
    getChosenMark()->setVisible(false);
    return true;
}

void XNodeBaizhanGrid::unitClicked(Ref* sender) {
    const int index = getUnits()->indexOfObject(sender);
    if (index == Array::invalidIndex) return;
    getChosenMark()->setPosition(XLNodeUtil::convertPointToParentSpace(as<Node>(sender)->getParent(), XL_HCENTER_VCENTER));
    choose(index);
}

void XNodeBaizhanGrid::showDetails(XNodeBaiZhanInfo* details, CardEntry entry) {
    Touches::get().interruptAll();  // a finger on the button has not seen these goods
    getChosenMark()->setVisible(details);
    // Pointing at the virtual method lets a subclass's override answer the button.
    if (details) details->getButtonExc()->setTarget(this, &XNodeBaizhanGrid::buttonExchangeClicked);
    slideCardToCentre(getRightContainer(), details ? details : XLNode::create(), entry);
}

void XNodeBaizhanGrid::announce(XActionDefault* exchange, const std::string& name) {
    exchange->setPopUpLabel(XLLocal::localized_f("获得“%s”", XLCoreTextParser::escape(name).c_str()), this, XL_HCENTER_VCENTER);
}
