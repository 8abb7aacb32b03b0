#include "practice/kit/Kit.h"

namespace practice {

// The hero picker asks about the hunt (type 1), the farm (2) and the private mines (3). Each of them answers for its own type,
// with AFTER_ACTION.
ON_ACTION(HeroSelectAction, "type:int heroId:text heroUpOrDown:int mineNum:int") {
    require(call.number("type") >= 1 && call.number("type") <= 3, "没有这项派遣");
}

}  // namespace practice
