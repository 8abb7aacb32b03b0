// The dialogs that show what a draw has won.
#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/panel/XLUIViewController.h"

// Five slots in a row before a glow. A single prize stands in the middle one.
class XUIDropCtrl : public XLUIViewController {
    XL_PANEL(XUIDropCtrl, XLUIViewController, "shop_mall_shop_activity_drop")
    static constexpr int slots = 5, middleSlot = 2;
    void viewDidLoad() override;

    XL_HANDLER(buttonOkClicked)

protected:
    virtual void closed() {}
    // Lights the slot and shows its label. Gives the place for its picture.
    Node* openSlot(int slot, bool isSpecial);
    XLLabelTTF* labelOf(int slot) const { return getXuiNode()->tgetXLLabelTTF(100 + slot); }

private:
    bool _isClosed = false;
};

class XUIShopActivityInlayDropCtrl : public XUIDropCtrl {
    XL_CLASS(XUIShopActivityInlayDropCtrl, XUIDropCtrl)
    using XUIDropCtrl::init;
    bool init(XCAsObject* answer);
    void viewDidLoad() override;

private:
    std::vector<std::string> _gems;
};

class XUIShopActivityLuckeyDropCtrl : public XUIDropCtrl {
    XL_CLASS(XUIShopActivityLuckeyDropCtrl, XUIDropCtrl)
    using XUIDropCtrl::init;
    // The glow text has the positions of the special prizes between "&".
    bool init(const std::vector<std::string>& keys, const std::vector<std::string>& texts, const std::string& glowText);
    void viewDidLoad() override;

private:
    void closed() override;

    std::vector<std::string> _keys, _texts, _specialPositions;
};
