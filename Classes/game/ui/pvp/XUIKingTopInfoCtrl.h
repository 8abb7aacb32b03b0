#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/widget/XLTextFieldTTF.h"

class XActionDefault;
class XCUserProfile;

// The lower half of the player's own card: his latest fights with other lords.
class XUIKingBottom : public XLXUINode {
    XL_LAYOUT(XUIKingBottom, XLXUINode, "king_zhengzhan")
    // As many as there is room for.
    void showRecords(Array* records);
};

// The card of a lord. Without an answer it is the player's own, on which he may describe himself.
class XUIKingTopInfoCtrl : public XLUIViewController, public TextFieldDelegate {
    XL_PANEL(XUIKingTopInfoCtrl, XLUIViewController, "king_background", dimmed)
    ~XUIKingTopInfoCtrl() override;
    using XLUIViewController::init;
    virtual bool init(XCAsObject* answer);
    XL_VALUE(XCAsObject*, DataObj)  // the other lord

    void viewDidLoad() override;
    bool onTextFieldDetach(TextField* field) override { return onTextFieldDetachWithIME(field); }
    virtual bool onTextFieldDetachWithIME(TextField* field);
    virtual void handleS2(XActionDefault* records);

private:
    void showOther(const XCAsObject& lord);
    void showSelf(const XCUserProfile& profile);
    void showState(int status);
    void showHead(int icon);
    void addDescriptionField(const std::string& description);
    void askForRecords();

    WeakPtr<XUIKingBottom> _conquestBar;
    WeakPtr<XLTextFieldTTF> _descriptionField;
};
