#pragma once

#include "xlib/widget/XLLabelTTF.h"

// What stands in the middle of a list's place while the list has nothing to show. Tables and chats have theirs by themselves.
XLLabelTTF* createEmptyNotice(const Size& place, const std::string& message);
