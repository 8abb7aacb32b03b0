#pragma once

#include "game/ui/window/PageContent.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"

// The catalogue: a tab for each kind of talent, and below them its groups or the player's talents of one group.
class XNodeTalentRightCtrl : public XLXUINode, public TabHolder {
    XL_LAYOUT(XNodeTalentRightCtrl, XLXUINode, "talent_package_right")
    bool init(const std::string& heroUid) override;

    // Asks the server for the present list again.
    void refresh() override;
    int getType() const { return _type; }
    // To the groups of this kind.
    void turnToKind(int kind);
    // To the talents that fit the last hole.
    void turnToSpecialGroup();
    void lightTabOf(const Node* page, bool isLit) override;
    // A group of the present kind. Without a picture, the heading stays that of the group before.
    void showGroup(int position, const std::string& name, int picture, float scale);

    XL_NODE(XLNode, ItemsContainer)
    XL_NODE(XLMenuItem, ButtonBack)
    XL_NODE(XLGraph, Icon)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelType)
    XL_HANDLER(buttonTalentClicked)
    XL_HANDLER(buttonBackClicked)

private:
    static constexpr int allGroups = -1;
    void pressTab(int kind);
    template <class List>
    void showList(int tag);

    std::string _heroId;
    int _type = 1, _secondType = allGroups;
};
