#pragma once

#include "game/request/XActionDefault.h"

// Fetches a file that the server keeps for this kind of client, such as the list of products.
class XClientFileAction : public XActionDefault {
public:
    static XClientFileAction* create(const std::string& fileName) { return make<XClientFileAction>(fileName); }
    using XActionDefault::init;
    bool init(const std::string& fileName) override;

    // Null before the answer, and for a file that is no JSON object.
    XCAsObject* getFileAsObject() const;
};
