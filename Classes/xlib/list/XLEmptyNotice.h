#pragma once

#include "xlib/widget/XLLabelTTF.h"

// What stands in the middle of a list's place while the list has nothing to show. Tables and chats have theirs by themselves.
XLLabelTTF* createEmptyNotice(const Size& place, const std::string& message);

// For rows that a screen places itself. Called after each filling, it also takes the notice away.
void showEmptyNotice(Node* place, const std::string& message, bool isEmpty);
