#pragma once

#include "engine/engine.h"
#include "service/object/XCAsObject.h"

#include <functional>

// In place of the former cells of a window, one for each target on the places tagged 0, 1, 2 …, as far as there are any.
void replaceCells(Node* window, Array* targets, const std::function<Node*(XCAsObject* target)>& createCell);
