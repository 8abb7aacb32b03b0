/*
 * Declares the legion's main page and the cell for one officer. The page is delegate to both its
 * table and its text fields, so cell filling and editing events come back to it, and it keeps the
 * last answer for use when the player leaves.
 */
#pragma once

#include "game/ui/common/cell/XWq3CellItem.h"
#include "game/ui/legion/mine/XNodeMyJT.h"
#include "xlib/list/XLTableView.h"

class XActionDefault;
class XCAsObject;
class XLTextFieldTTF;

// An officer of the player's legion.
class XJTMyJTInfoCellItem : public XWq3CellItem {
    XL_LAYOUT(XJTMyJTInfoCellItem, XWq3CellItem, "jt_my_member_cell")
    void loadData(XCAsObject* officer);

    XL_NODE(XLLabelTTF, LabelLV)
    XL_NODE(XLLabelTTF, LabelName)
    XL_NODE(XLLabelTTF, LabelProc)
    XL_NODE(XLLabelTTF, LabelContr)
    XL_NODE(XLLabelTTF, LabelContrLv)
    XL_NODE(XLLabelTTF, LabelStatus)
};

// What the player's legion is and who leads it. Its two heads edit the declaration and the notice here, and anybody may leave.
class XNodeMyJTInfo : public XNodeMyJTPage, public XLTableViewDelegate, public TextFieldDelegate {
    XL_LAYOUT(XNodeMyJTInfo, XNodeMyJTPage, "jt_my_base_info")
    bool init() override;
    // Also runs after a saved edit, so it must be repeatable.
    void refresh() override;

    XL_NODE(XLLabelTTF, LabelJTName)
    XL_NODE(XLLabelTTF, LabelJTLeaderName)
    XL_NODE(XLLabelTTF, LabelJTLV)
    XL_NODE(XLLabelTTF, LabelJTRank)
    XL_NODE(XLNode, MemberContainer)
    XL_NODE(XLNode, ContainerJTNotice)
    XL_NODE(XLNode, ContainerJTDescipt)
    XL_VALUE(XCAsObject*, DataObj)  // the last answer

    XL_HANDLER(btnQuitClick)
    XL_OPTIONAL_HANDLER(btnWar)

    void tableViewSetupCell(XLTableView*, XLTableViewCell* cell) override;
    // True keeps the field closed.
    bool onTextFieldAttach(TextField*) override;
    // Sends the edited text; always returns false.
    bool onTextFieldDetach(TextField* field) override;

private:
    XLTextFieldTTF* addField(Node* container, const char* placeholder, const char* startingText);
    void handleS(XActionDefault* action);
    // Skips a field that is being typed in.
    void showTexts(const XCAsObject* legion);
    void showEmblem(const std::string& name, int level);
    // The tag is ignored.
    void bindConfirm(bool confirmed, int tag);

    // Weak, as the node tree owns these views.
    WeakPtr<XLTableView> _officerTable;
    WeakPtr<XLTextFieldTTF> _declarationField, _noticeField;
    // Empty until the first answer, and replaced by each later one.
    WeakPtr<Node> _emblem;
};
