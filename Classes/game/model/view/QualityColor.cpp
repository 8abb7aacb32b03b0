/*
 * Reads a quality's colour from the equipment definition, as a hexadecimal number. A missing
 * table, an empty quality or an empty entry gives the default colour.
 */
#include "game/model/view/QualityColor.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "xlib/util/XLColor.h"
#include "xlib/util/XLStringUtil.h"

Color3B qualityColor(const std::string& quality) {
    XCAsObject* colors = XGlobalDefinition::sharedInstance()->getEquipDefinition()->getEquipColors();
    std::string color = colors && !quality.empty() ? colors->getPropertyStdStr(quality) : "";
    return color.empty() ? Color3B() : colorFromRGB(XLStringUtil::hexstr2int(color));
}
