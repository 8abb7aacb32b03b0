/*
 * Posts three lines to the world channel with room for two, one and no lines, and expects exactly
 * that many to be kept.
 */
#include "practice/chat/Chat.h"

#include "tests/practice/PracticeFixture.h"

namespace practice {
namespace {

TEST_F(PracticeServerTest, AChannelHoldsNoMoreLinesThanItHasRoomFor) {
    for (const int room : {2, 1, 0}) {
        server.set("definitions.chatDefinition.chatNumberWorld", room);
        server.edit([&](Player& player) {
            for (int line = 0; line < 3; ++line) postChat(player, Channel::World, player, "好");
            EXPECT_EQ(std::ssize(player.items("PChat")), room);
        });
    }
}

}  // namespace
}  // namespace practice
