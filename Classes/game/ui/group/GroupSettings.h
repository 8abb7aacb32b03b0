// Creates the player's group, or changes who may join it.
#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/panel/XLUIViewController.h"

class XLMenuItem;
class XLTextFieldTTF;

// The tag of an option's button is the type of group that it stands for.
class XUIGroupSetBase : public XLUIViewController {
    XL_CLASS(XUIGroupSetBase, XLUIViewController)
    XL_NODE(XLNode, ChatContainer)
    XL_NODE(XLLabelTTF, LabelAdd)
    XL_NODE(XLLabelTTF, LabelNull)
    XL_HANDLER(buttonOkClicked)
    XL_HANDLER(buttonSelectClicked)
    XL_HANDLER(buttonCloseClicked)

    using XLUIViewController::init;
    // A new group's window opens afterwards; that of an existing one is open behind this.
    bool init(bool isNewGroup);
    void viewDidLoad() override;
    // Asks for the present settings.
    void refreshUI() override;

protected:
    virtual void handle(const XCAsObject& settings);
    virtual int getDurationTier() const { return 0; }
    virtual XLUIViewController* createMyGroup() const = 0;
    virtual XLUIViewController* getOpenMyGroup() const = 0;
    // Null for a tag that the layout does not have.
    XLMenuItem* getOption(int tag) const { return getXuiNode()->tgetXLMenuItem(tag, true); }

private:
    void refresh();
    void handles();

    bool _isNewGroup = false;
    bool _isKnown = false;  // the server has told the present settings
    int _selectedType = 0;
    WeakPtr<XLTextFieldTTF> _textFieldPassword;
};

class XUIGroupSetCtrl : public XUIGroupSetBase {
    XL_PANEL(XUIGroupSetCtrl, XUIGroupSetBase, "shop_group_set")

protected:
    XLUIViewController* createMyGroup() const override;
    XLUIViewController* getOpenMyGroup() const override;
};

// Also chooses how long the group runs.
class XUINewGroupSetCtrl : public XUIGroupSetBase {
    XL_PANEL(XUINewGroupSetCtrl, XUIGroupSetBase, "shop_group_set_new")
    XL_HANDLER(buttonTimeClicked)
    XL_HANDLER(showHelpClicked)
    void viewDidLoad() override;

protected:
    void handle(const XCAsObject& settings) override;
    int getDurationTier() const override { return _durationTier; }
    XLUIViewController* createMyGroup() const override;
    XLUIViewController* getOpenMyGroup() const override;

private:
    int _durationTier = 0;
};
