/*
 * Shows a percentage as a bar whose end carries a marker. setValue moves both together, at once or
 * by sliding.
 */
#include "game/ui/forge/XNodeStrengthenProgress.h"

#include "game/ui/common/picture/CellParts.h"

static constexpr int barPicture = 535, markerPicture = 540;
static constexpr float slideSeconds = 0.3f;

bool XNodeStrengthenProgress::init() {
    XLGraph* picture = commonPicture(barPicture);
    _marker = commonPicture(markerPicture);
    if (!XLNode::init() || !picture || !_marker) return false;
    _bar = ProgressTimer::create(picture);
    _bar->setAnchorPoint(XL_LEFT_BOTTOM);
    addChild(_bar);
    addChild(_marker);
    setContentSize(picture->getContentSize());
    setAnchorPoint(XL_HCENTER_VCENTER);
    // Comes last, as it needs both children and places the marker at the start.
    setValue(0, false);
    return true;
}

void XNodeStrengthenProgress::setValue(float percent, bool animated) {
    // Values outside are cut: 120 fills the bar and no more. 75 puts the marker at 0.75 of the
    // width, halfway up.
    percent = std::clamp(percent, 0.f, 100.f);
    const Vec2 end = getPoint({percent / 100, 0.5f});
    // A slide still under way would fight the new one. Both new slides start from where the parts
    // are now and take equally long, so the marker stays at the bar's end.
    _bar->stopAllActions();
    _marker->stopAllActions();
    if (animated) {
        _bar->runAction(ProgressFromTo::create(slideSeconds, _bar->getPercentage(), percent));
        _marker->runAction(MoveTo::create(slideSeconds, end));
    } else {
        _bar->setPercentage(percent);
        _marker->setPosition(end);
    }
}
