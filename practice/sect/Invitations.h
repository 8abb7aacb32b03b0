#pragma once
#include "practice/kit/Kit.h"

namespace practice {

// Two rivals who would be his apprentices and two who would be his master invite him, so that he need not wait for anybody.
void sendWelcomeInvitations(Player& player);
// Whether the other one stands on a page of his invitations.
bool isAmongInvitations(const Player& player, const Player& other);

}  // namespace practice
