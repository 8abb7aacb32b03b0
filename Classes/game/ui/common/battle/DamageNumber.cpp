/*
 * Shows a change in a troop's soldiers as a rising number that removes itself when its animation
 * ends. popDamageNumber decodes the server's value into a loss and a style, and getNumAction times
 * the label.
 */
#include "game/ui/common/battle/DamageNumber.h"

#include "game/model/battle/FightProcess.h"
#include "xlib/asset/XLBundle.h"

#include <climits>

namespace {

// The signs are the two pictures behind the digits.
struct Digits {
    const char* picture;
    int width, height;
    char sign;
};
// In ASCII ':' and ';' follow '9', so an atlas that starts at '0' finds the signs right behind its
// digits.
constexpr Digits gain{"shuzi_1.png", 20, 22, ':'}, loss{"shuzi_2.png", 20, 22, ';'}, criticalLoss{"shuzi_3.png", 30, 30, ';'};

// From two hits on the number waits half a second per hit, so three hits delay it by 1.5 seconds.
Action* getNumAction(int hits) {
    return Sequence::create(hits >= 2 ? Delay::create(0.5f * static_cast<float>(hits)) : nullptr, Show::create(),
                            Parallel::create(MoveBy::create(0.15f, {0, 20}), ScaleTo::create(0.15f, 1)), Delay::create(0.2f),
                            Parallel::create(MoveBy::create(0.3f, {0, 20}), ScaleTo::create(0.3f, 0.9f), FadeOut::create(0.3f)),
                            RemoveSelf::create());
}

}  // namespace

int popDamageNumber(Node* field, Vec2 troop, int value, int hits) {
    if (value == 0) return 0;
    // If the threshold were 10000, 10250 would be a critical loss of 250, and -40 a gain of 40.
    const bool isCritical = value >= criticalThreshold();
    const int lost = isCritical ? value - criticalThreshold() : value;
    const Digits& digits = lost < 0 ? gain : isCritical ? criticalLoss : loss;
    Node* label =
        XLBundle::sharedBundleForDir(XLBundleDir::Anim)
            ->createLabelAtlas(digits.sign + std::to_string(std::llabs(lost)), digits.picture, digits.width, digits.height, '0');
    // The loss is still returned without a label, so the caller's count of soldiers does not
    // depend on the picture.
    if (!label) return lost;
    label->setAnchorPoint(XL_HCENTER_BOTTOM);
    label->setPosition(troop + Vec2{0, 30});
    label->setScale(0.8f);
    label->setVisible(false);
    label->runAction(getNumAction(hits));
    field->addChild(label, INT_MAX);
    return lost;
}
