#pragma once

#include "engine/base/Ref.h"

#include <string>

using namespace eng;

class XLNotifyNode;

// One request's share in the waiting overlay of the scene on which it began. The overlay goes with the last share, whatever
// scene is shown by then and whatever text the overlay was given since.
class XLWaiting {
public:
    XLWaiting() = default;
    XLWaiting(const XLWaiting&) = delete;
    XLWaiting& operator=(const XLWaiting&) = delete;
    ~XLWaiting() { end(); }

    // Ends an earlier one first.
    void begin(const std::string& text = {});
    void end();

private:
    WeakPtr<XLNotifyNode> _notify;
};
