#pragma once

#include "game/ui/common/time/XTickedCountdown.h"
#include "game/ui/window/XNodeProfilePage.h"
#include "service/object/XCAsObject.h"
#include "xlib/widget/XLMenuItem.h"

// The lucky draw: a ring of prizes, round which a light runs to each one that was drawn. Closing the result brings a
// new panel.
class XNodeShopActivityLuckyRightCtrl : public XNodeProfilePage {
    XL_LAYOUT(XNodeShopActivityLuckyRightCtrl, XNodeProfilePage, "shop_mall_shop_activity_lucky_right")
    using XNodeProfilePage::init;
    virtual bool init(XCAsObject* data);
    virtual void refreshUI(const Array* prizes);
    // The sectors that the light visits: two full turns, then on to each stop, which stands there twice.
    static std::vector<int> spinPath(int sectors, const std::vector<int>& stops);

    XL_NODE(XLLabelTTF, LabelTimes)
    XL_NODE(XLLabelTTF, LabelTime)
    XL_NODE(XLMenuItem, ButtonFree)
    XL_NODE(XLMenuItem, ButtonOne)
    XL_NODE(XLMenuItem, ButtonMore)
    XL_HANDLER(buttonFreeClicked)
    XL_HANDLER(buttonOneClicked)
    XL_HANDLER(buttonMoreClicked)

private:
    enum Draw { Free, Single, Fivefold };

    void profileChanged() override;
    void showSector(int sector, const XCAsObject* prize);
    void showFreeDraws(const XCAsObject* answer);
    void updateCD(float);
    static int priceOf(Draw kind);
    void ask(Draw kind);
    void bindConfirm(bool yes);
    void sendDraw(Draw kind);

    void handle(const XCAsObject* answer, Draw kind);
    bool canSpin(int sectors, const std::vector<int>& stops) const;
    void runAct(float);
    void runAct2(float);
    void showNextPrize();
    void hideOffers();
    void showResult();

    XTickedCountdown _countdown;
    bool _awaitsAnswer = false;  // his to the question, or the server's to the draw
    Draw _asked = Single;
    int _askedPrice = 0;

    Draw _kind = Free;
    std::vector<int> _path;
    std::vector<std::string> _prizes;  // one for each stop
    std::string _glowText;
    size_t _step = 0, _nextPrize = 0;
    int _nextSlot = 0;
    WeakPtr<Node> _light;
};
