/*
 * Chooses a figure's controller by the bits of its flags, then builds the sprite from the stream
 * and joins the two.
 */
#include "game/scene/map/XSceneKd7.h"

#include "game/scene/map/XControllerNPCMove.h"
#include "xlib/reflect/XLReflection.h"

XL_REGISTER(XSceneKd7)

static constexpr int walkerFlag = 0x20000;

XLController* XSceneKd7::createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) {
    if (!(info.flags & walkerFlag)) return XLSceneKd7::createCtrlWithInfo(info, stream);
    XLController* walker = XControllerNPCMove::create(this);
    walker->setNode(XLSpritePro::createWithInfo(info, stream, walker));
    return walker;
}

XLController* XSceneKd7::createCtrlOfKind(std::span<const FigureKind> kinds, const _xlSpriteProInfo& info,
                                          XLDataInputStream* stream) {
    // The table's order settles a figure with several bits: flags 0x3000 match both 0x1000 and
    // 0x2000, and the one listed first wins.
    const auto kind =
        std::ranges::find_if(kinds, [&](const FigureKind& k) { return static_cast<unsigned>(info.flags) & k.flag; });
    // Returns before the stream has been handed to a sprite, so the caller can still build the
    // figure from it.
    if (kind == kinds.end()) return nullptr;
    XLController* controller = XLReflection::create<XLController>(kind->controller);
    if (!controller) controller = XLController::create();
    controller->setNode(XLSpritePro::createWithInfo(info, stream, controller));
    return controller;
}
