#pragma once

#include "xlib/layout/XLXUIReader.h"

// Declares a class that shows a layout, in place of XL_CLASS. Its nodes follow, one line each:
//
//     class XCellGateway : public XLXUIRow {
//         XL_LAYOUT(XCellGateway, XLXUIRow, "logo_row")
//         XL_NODE(XLLabelTTF, LabelName)      // the layout hands it over as "labelName"
//     };
//
// XL_HANDLER declares a function that one of the layout's buttons calls.
#define XL_LAYOUT(Self, Base, layout) \
    XL_CLASS(Self, Base)              \
    const char* getLayoutName() const override { return layout; }

// A piece of a screen that shows one layout and owns it: a page of a window, a menu, a block of details.
class XLXUINode : public XLNode {
    XL_CLASS(XLXUINode, XLNode)
    bool init() override;
    // False when there is no such layout.
    virtual bool init(const std::string& layoutName);
    virtual const char* getLayoutName() const { return ""; }

    virtual XLNode* getXuiNode() const { return _xuiNode; }
    virtual void setXuiNode(XLNode* node) { _xuiNode = node; }
    // Shows the data as it is now.
    virtual void refresh() {}

protected:
    // Puts the layout into this node.
    virtual void showLayout(XLNode* layout) { addChild(layout); }

private:
    WeakPtr<XLNode> _xuiNode;
};

// A row of a list, to be put into its cell. The whole layout is one button, on which the row is tapped.
class XLXUIRow : public XLXUINode {
    XL_CLASS(XLXUIRow, XLXUINode)

    static constexpr int buttonTag = 1, selectedTag = 2;  // by which the cell finds them
    virtual XLMenuItem* getButton() const { return tgetXLMenuItem(buttonTag); }
    // Shows in the middle of the row while its cell is selected.
    virtual Node* getSelectedNode() const { return getChildByTag(selectedTag); }
    void setSelectedNode(Node* mark);

protected:
    void showLayout(XLNode* layout) override;
};
