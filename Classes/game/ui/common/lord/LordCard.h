#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/node/XLNode.h"
#include "xlib/widget/XLTextFieldTTF.h"

class XCUserProfile;

// Fills the layout of a lord's card, whose nodes have these tags. It is a member of the screen that shows the layout.
class LordCard : public TextFieldDelegate {
public:
    // clang-format off
    enum Tag : int {
        Name, Country, Title, Lord, State, Description, Coin, Crop, Soldiers, Prestige, Exploits, Gold,
        DescriptionField = 20, FirstStrike = 30,
    };
    // clang-format on
    static constexpr Vec2 usualHeadPlace{203, 343};

    ~LordCard();

    // From the "userInfo" of a spy's report.
    static void showOther(XLNode* card, const XCAsObject& lord, Vec2 headPlace = usualHeadPlace);
    // With a field in which he may describe himself, and his latest fights; without his first strike and VIP badge. The format
    // takes his name and level.
    void showSelf(XLNode* card, const XCUserProfile& profile, const char* nameFormat);
    // What of it changes as he plays.
    static void showSelfAnew(XLNode* card, const XCUserProfile& profile, const char* nameFormat);

    bool onTextFieldDetach(TextField* field) override { return onTextFieldDetachWithIME(field); }

private:
    void addDescriptionField(XLNode* card, const std::string& description);
    static bool onTextFieldDetachWithIME(TextField* field);

    WeakPtr<XLTextFieldTTF> _descriptionField;
};
