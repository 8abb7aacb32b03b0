// What the windows of the group purchase share.
#pragma once

#include <optional>
#include <string>

class XCGShopDefinition;
class XLTextFieldTTF;
class XLUIViewController;

const XCGShopDefinition* groupDefinition();
// Tells the player when it is not.
bool checkGroupIsOpen();
// What is typed, in Base64. None when it has a banned word: the player is told, and the field shows it masked.
std::optional<std::string> encodeCheckedText(XLTextFieldTTF* field);
// The window may be null.
void showGroupWindow(XLUIViewController* window);
// Lets the top-up mall behind the window ask for its summary again, if there is one.
void refreshRechargeMall();

// One of the durations between which the creator of a group chooses, in hours.
struct GroupDuration {
    static constexpr int count = 4;
    static GroupDuration at(int tier);
    // What the two periods mean, without a line feed at the end.
    static std::string getPeriodsHelp();

    std::string total, recruit, lock;
};
