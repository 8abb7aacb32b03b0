#include "game/ui/common/talent/XNodeTalentLeftStrengCell.h"

#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeTalentLeftStrengCell)

static constexpr int barPicture = 1013;

int talentAttributePicture(std::string_view attribute) {
    static constexpr struct Attribute {
        std::string_view name;
        int picture;
    } attributes[] = {{"物攻", 387}, {"战攻", 392}, {"谋攻", 394}, {"物防", 388}, {"战防", 397}, {"谋防", 396},
                      {"兵力", 288}, {"暴击", 389}, {"暴伤", 389}, {"减伤", 391}, {"反击", 385}, {"先攻", 777},
                      {"战功", 290}, {"掉落", 286}, {"威望", 291}, {"掠夺", 387}};
    const Attribute* found = std::ranges::find(attributes, attribute, &Attribute::name);
    return found == std::end(attributes) ? 0 : found->picture;
}

void XNodeTalentLeftStrengCell::loadData(const XCAsObject* row) {
    if (!row) return;
    const std::string name = row->getPropertyStdStr("副属性名字");
    getLabelName()->setString(name);
    getLabelNum()->setString(XLLocal::localized_f("+%s", row->getPropertyStdStr("副属性值").c_str()));

    const Size room = getIcon()->getContentSize();
    XLGraph* icon = XLNodeUtil::replacePlaceholder(getIcon(), commonPicture(talentAttributePicture(name)), 1, iconTag);
    XLNodeUtil::scaleToSize(icon, room, true);  // the picture of an unknown attribute is larger
    setIcon(icon);

    addBar(100, Color3B{60, 40, 70});  // the groove
    const float percentage = row->getPropertyFloat("百分比") * 100;
    setTimerBar(addBar(percentage == 0 ? 1 : percentage, Color3B{255, 255, 255}));
}

ProgressTimer* XNodeTalentLeftStrengCell::addBar(float percentage, Color3B tint) {
    XLGraph* picture = commonPicture(barPicture);
    if (!picture) return nullptr;
    picture->setColor(tint);
    const float unit = 1 / getIcon()->getScaleX();
    ProgressTimer* bar = ProgressTimer::create(picture);
    bar->setBarChangeRate({1, 0});
    bar->setMidpoint({0, 1});
    bar->setPercentage(percentage);
    bar->setAnchorPoint(XL_LEFT_BOTTOM);
    bar->setPosition(30 * unit, 0);
    bar->setScaleX(8.67f * unit);
    bar->setScaleY(1.15f * unit);
    getIcon()->addChild(bar);
    return bar;
}
