/*
 * Builds a slider from two common pictures, a thumb and a track.
 */
#include "game/ui/common/control/XWq3SimpleSlider.h"

#include "xlib/sprite/XLSpriteRes.h"

static constexpr int thumbPicture = 264, trackPicture = 265;
// The picture of the track goes on beyond the way of the thumb.
static constexpr float trackEnd = 24;

bool XWq3SimpleSlider::init() {
    if (!XLSlider::init()) return false;
    XLSpriteResSupport* pictures = XLSpriteResSupport::sharedSupport();
    XLGraph* thumb = pictures->getGraphFromCommonRes(thumbPicture);
    XLGraph* track = pictures->getGraphFromCommonRes(trackPicture);
    // Without both pictures the slider is still created, but gets no UI here.
    if (!thumb || !track) return true;
    track->setAnchorPoint(XL_LEFT_BOTTOM);
    track->setPosition(-trackEnd, 0);
    XLNode* way = XLNode::create();
    // A track 248 wide gives a way of 200, with 24 of the picture beyond each end.
    way->setContentSize({track->getContentSize().width - 2 * trackEnd, track->getContentSize().height});
    way->addChild(track);
    setSliderUI(thumb, way);
    return true;
}
