// The mall's activities. All are open every day; each adds its share to the one answer from a file of its own:
//
//     AFTER_ACTION(ShopActivityAction) { activityInfo(call, "inlayDraw")["price"] = 10; }
#pragma once
#include "practice/shop/Goods.h"

namespace practice {

// The object that the answer has for an activity. Its goods lie in it under the activity's name again.
Json::Value& activityInfo(Call& call, const std::string& activity);

}  // namespace practice
