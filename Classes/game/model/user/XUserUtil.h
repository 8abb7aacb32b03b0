#pragma once

#include "engine/base/Containers.h"

class XUserUtil {
public:
    // What an action brought: the objects of now that old does not hold. Records keep their identity when they change.
    static eng::Array* getDiffAdd(const eng::Array* old, const eng::Array* now);

    // Stories name the player as "${我}". In rich text his name is escaped.
    static std::string fillName(const std::string& text);
    static std::string fillNameInRichText(const std::string& text);
};
