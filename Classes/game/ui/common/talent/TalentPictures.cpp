/*
 * Supplies the parts from which talent screens are put together: attribute icons, value texts,
 * bars and the picture in a socket. Icons come from one fixed table of names, and a caller may
 * limit how much of it counts.
 */
#include "game/ui/common/talent/TalentPictures.h"

#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

int talentAttributePicture(std::string_view attribute, int known) {
    // The order matters, because the limit cuts the table by position: with 10, "减伤" at position 9
    // is still found, while "反击" at position 10 gives 0.
    static constexpr struct Attribute {
        std::string_view name;
        int picture;
    } attributes[allTalentAttributes] = {{"物攻", 387}, {"战攻", 392}, {"谋攻", 394}, {"物防", 388}, {"战防", 397}, {"谋防", 396},
                                         {"兵力", 288}, {"暴击", 389}, {"暴伤", 389}, {"减伤", 391}, {"反击", 385}, {"先攻", 777},
                                         {"战功", 290}, {"掉落", 286}, {"威望", 291}, {"掠夺", 387}};
    // An unknown name yields the end of the table, at distance 16, which is below no limit up to
    // 16, so the end is not read.
    const Attribute* found = std::ranges::find(attributes, attribute, &Attribute::name);
    return found - attributes < known ? found->picture : 0;
}

XLGraph* showTalentAttribute(XLGraph* placeholder, std::string_view attribute, int tag, int known) {
    // Taken before the replacement, since the new icon must fit the room that the placeholder had.
    const Size room = placeholder->getContentSize();
    XLGraph* icon = XLNodeUtil::replacePlaceholder(placeholder, commonPicture(talentAttributePicture(attribute, known)), 1, tag);
    XLNodeUtil::scaleToSize(icon, room, true);  // the picture of an unknown attribute is larger
    return icon;
}

std::string talentValueText(const XCAsObject* attribute) {
    return XLLocal::localized_f("+%s", attribute->getPropertyStdStr("副属性值").c_str());
}

// The best value comes as a whole 1.
float talentValuePercentage(const XCAsObject* attribute) { return asFloat(attribute->getProperty("百分比")) * 100; }

ProgressTimer* addTalentBar(Node* holder, float percentage, float length, Vec2 place) {
    constexpr int barPicture = 1013;
    // Cancels the scale of the holder: at 0.5 the unit is 2, so place and size come out as if the
    // holder were unscaled.
    const float unit = 1 / holder->getScaleX();
    const auto add = [&](float filled, Color3B tint) -> ProgressTimer* {
        XLGraph* picture = commonPicture(barPicture);
        if (!picture) return nullptr;
        picture->setColor(tint);
        ProgressTimer* bar = ProgressTimer::create(picture);
        bar->setBarChangeRate({1, 0});
        bar->setMidpoint({0, 1});
        bar->setPercentage(filled);
        bar->setAnchorPoint(XL_LEFT_BOTTOM);
        bar->setPosition(place * unit);
        bar->setScale(length * unit, 1.15f * unit);
        holder->addChild(bar);
        return bar;
    };
    // The full dark bar goes in first and lies beneath as the groove. The caller gets the second,
    // bright one.
    add(100, {60, 40, 70});
    return add(percentage == 0 ? 1 : percentage, {255, 255, 255});
}

void putTalentInto(Node* socket, XLGraph* talent, float scale) {
    constexpr int talentTag = 100;
    if (!talent) return;
    // The tag finds the talent shown before. A null talent has already returned, so the socket
    // then keeps its old picture.
    socket->removeChildByTag(talentTag);
    talent->setScale(scale);
    talent->setPosition(XLNodeUtil::getPointCenter(socket));
    socket->addChild(talent, 1, talentTag);
}
