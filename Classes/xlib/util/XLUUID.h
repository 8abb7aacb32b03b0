#pragma once

class XLUUID {
public:
    // A new random identifier (version 4), such as "1b4e28ba-2fa1-4d3c-883f-0016d3cca427"; valid until the frame ends.
    static const char* generateV4();
};
