#pragma once

#include "service/direct/XCFileService.h"

// The texts of the player's language. The server has no command for them yet, so the start-up leaves the service out.
class XCLanguageService : public XCFileService {
public:
    static XCLanguageService* create() { return make<XCLanguageService>(); }
};
