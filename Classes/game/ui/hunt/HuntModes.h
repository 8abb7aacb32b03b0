// The ways into a hunt.
#pragma once

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XCUserProfile.h"

#include <functional>
#include <optional>

class XActionDefault;
class XLLabelTTF;

inline const XCGUserProfileDefinition& huntSettings() { return *XGlobalDefinition::sharedInstance()->getUserProfileDefinition(); }

struct HuntMode {
    // The normal one for an unknown multiple.
    static const HuntMode& of(int multiple);
    int freeHunts() const;

    int multiple;
    int freeType, paidType;    // as the check names it
    const char* freeHuntsKey;  // in the check's answer
    int (XCUserProfile::*getFreeHunts)() const;
    int (XCGUserProfileDefinition::*getGold)() const;  // null where it costs tokens alone
    const char *tip, *question;                        // which takes the gold, if any, and the tokens
};

// What the server says when it is asked whether the player may hunt.
struct HuntCheck {
    explicit HuntCheck(const XActionDefault* answer);
    bool isAllowed() const { return message == "可进入"; }
    // Shows the message, or without one that the hunt is not open.
    void tellRefusal() const;
    static void tellClosed();

    std::optional<std::string> message;
    std::string archerId;  // of his specification
};

// The labels below the buttons of the three modes.
struct HuntPriceLabels {
    XLLabelTTF *normal, *twofold, *twofoldTokens, *threefold, *threefoldTokens;
    void refresh() const;
};

// Asks the server, and then enters a free hunt or offers a paid one. Nothing follows once the page has gone.
void startHunt(int multiple, Node* page, std::function<void()> withoutArcher);
// Without any question.
void enterHunt(int multiple);
// Who is shown during the hunt; nobody without a specification.
void storeArcher(const std::string& specId);
// The hero picker, on its page for the hunt.
void openArcherPicker();
