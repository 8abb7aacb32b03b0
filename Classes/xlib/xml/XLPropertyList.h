#pragma once

#include "engine/base/Containers.h"

// A property list in XML, as Dictionary, Array and String: numbers stay texts. Null unless it is well-formed and a dictionary.
eng::Dictionary* readPropertyList(std::string_view document);
