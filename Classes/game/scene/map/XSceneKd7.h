#pragma once

#include "xlib/scene/XLSceneKd7.h"

#include <span>

// A map of the game. The bits of a figure's flag say what drives it; whatever has none of them is for decoration.
class XSceneKd7 : public XLSceneKd7 {
    XL_CLASS(XSceneKd7, XLSceneKd7)

protected:
    // Walking figures are on every map. A scene looks for its own kinds first:
    //
    //     static constexpr FigureKind kinds[] = {{0x1000, "XControllerBuilding"}, …};
    //     XLController* controller = createCtrlOfKind(kinds, info, stream);
    //     return controller ? controller : XSceneKd7::createCtrlWithInfo(info, stream);
    XLController* createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) override;

    struct FigureKind {
        unsigned flag;
        const char* controller;  // its class
    };
    // The first kind whose bit is set decides. Null when none is; a plain controller when its class is missing.
    XLController* createCtrlOfKind(std::span<const FigureKind> kinds, const _xlSpriteProInfo& info, XLDataInputStream* stream);
};
