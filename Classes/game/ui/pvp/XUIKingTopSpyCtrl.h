#pragma once

#include "game/ui/pvp/XUIKingTopInfoCtrl.h"

// What spies have found out about another lord: his card, and below it his formation.
class XUIKingTopSpyCtrl : public XUIKingTopInfoCtrl {
    XL_CLASS(XUIKingTopSpyCtrl, XUIKingTopInfoCtrl)
    using XUIKingTopInfoCtrl::init;
    bool init(XCAsObject* answer) override;
    void viewDidLoad() override;
};
