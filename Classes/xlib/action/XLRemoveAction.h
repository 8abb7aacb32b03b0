#pragma once

#include "engine/action/Actions.h"

// Takes its node out of the parent, and so ends all that it does: the last step of many sequences.
using XLRemoveAction = eng::RemoveSelf;
