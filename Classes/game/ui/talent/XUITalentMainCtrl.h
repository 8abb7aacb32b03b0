#pragma once

#include "xlib/panel/XLUIViewController.h"

// The talents of one hero, in two halves. It takes the place of the hero picker, which returns when it closes.
class XUITalentMainCtrl : public XLUIViewController {
    XL_PANEL(XUITalentMainCtrl, XLUIViewController, "talent_background", dimmed)
    using XLUIViewController::init;
    bool init(const std::string& heroUid);

    // Null from the moment at which it begins to close.
    static XUITalentMainCtrl* getOpen();

    enum class Left { Holes, Strengthening };
    enum class Right { Summary, Catalogue, Materials };
    // Fills both halves anew. The panel that calls it is gone afterwards.
    void refresh(Left left, Right right, std::string talentUid = {});
    // The same for the open window, if there is one.
    static void refreshOpen(Left left, Right right, const std::string& talentUid = {});
    void showOnRight(Right mode, Node* panel);
    Right getRightMode() const { return _rightMode; }

    XL_VALUE(std::string, HeroId)
    XL_NODE(XLNode, LeftContainer)
    XL_NODE(XLNode, RightContainer)

    void viewDidLoad() override { refresh(Left::Holes, Right::Summary); }
    void buttonClosedClicked(Ref* sender) override;

private:
    Node* createRight(Right mode, const std::string& talentUid) const;

    Right _rightMode = Right::Summary;
};
