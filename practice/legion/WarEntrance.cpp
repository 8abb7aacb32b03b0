#include "practice/kit/Kit.h"

namespace practice {

// There is no war to announce while "hidden.warState" is not set.
ON_ACTION(AllianceWarZhuJieMianEnter) {
    if (player.hidden().has("warState"))
        call.answer["主界面争霸"] = object({{"战争状态", player.hidden().number("warState")}, {"敌方军团名字", "虎豹骑"}});
}

}  // namespace practice
