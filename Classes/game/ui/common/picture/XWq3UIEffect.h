#pragma once

#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/sprite/XLSprite.h"

// An animation that plays over a panel when something has worked:
//
//     XWq3UIEffect* effect = XWq3UIEffect::createWithAnimName("ui_texiao_hecheng");
//     panel->addChild(effect);
//     effect->startAnimationOnce();
class XWq3UIEffect : public XLSprite {
public:
    static XWq3UIEffect* createWithAnimName(const std::string& name, XLController* controller = nullptr) {
        return makeWith<XWq3UIEffect>(&XWq3UIEffect::initWithAnimName, name, controller);
    }

    // It is as large on a small icon as on the toolbar itself.
    void onEnter() override {
        XLSprite::onEnter();
        const Transform parent = getParent()->nodeToWorld();
        const float scale = std::hypot(parent.a, parent.b);
        if (scale > 0) setScale(XLMultiResolutionManager::sharedManager()->scaleXLToolbar() / scale);
    }
};
