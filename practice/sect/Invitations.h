#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// Two rivals who would be his apprentices and two who would be his master invite him, so that he need not wait for anybody.
void sendWelcomeInvitations(Player& player);

}  // namespace practice
