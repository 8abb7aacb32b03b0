/*
 * Declares a colour rectangle that layouts can name, with colours given as ARGB integers or as
 * Color3B.
 */
#pragma once

#include "engine/engine.h"
#include "xlib/node/XLCustomNameProtocol.h"
#include "xlib/reflect/Reflect.h"
#include "xlib/util/XLColor.h"

// A filled rectangle that can have an outline.
class XLLayerColor : public ColorLayer, public XLReflectable, public XLCustomNameProtocol {
    XL_CLASS(XLLayerColor, void)

    using ColorLayer::init;
    virtual bool init(int argb, const Size& size) { return ColorLayer::init(colorFromARGB(argb), size); }

    void setBorderColor(int argb) { _border = Color4F(colorFromARGB(argb)); }
    void setBorderColor(Color3B color) { _border = Color4F(Color4B(color)); }
    void clearLayerProperties();

    void draw(Renderer& renderer, const Transform& toWorld) override;

private:
    // Empty until a setBorderColor is called, and draw adds no outline while it is. There is no
    // way here to empty it again.
    std::optional<Color4F> _border;
};
