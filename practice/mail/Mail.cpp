#include "practice/kit/Kit.h"

namespace practice {

ON_START {
    if (player.uid() != knownPlayer) return;
    player.addItem(
        "PReceiveMail",
        object({{"uid", "mail-1"}, {"title", "欢迎"}, {"content", toBase64("主公，城中一切安好。")}, {"sendTime", now()}}));
}

}  // namespace practice
