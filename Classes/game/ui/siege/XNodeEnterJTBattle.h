#pragma once

#include "service/object/XCAsObject.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/widget/XLLabelTTF.h"

class XActionDefault;

// A card with a city's name and description, for layouts that want an entrance to its battle. Its button asks for nothing.
class XNodeEnterJTBattle : public XLXUINode {
    XL_LAYOUT(XNodeEnterJTBattle, XLXUINode, "world_city_atk")
    XL_NODE(XLLabelTTF, LabelCityName)
    XL_NODE(XLLabelTTF, LabelCityDes)
    XL_HANDLER(btnEnterClick)
    XL_VALUE(XCAsObject*, DataObj)

    void loadData(XCAsObject* city);
    // Takes the answer of a gathering request, and opens the map.
    void handelS(XActionDefault* action);
};
