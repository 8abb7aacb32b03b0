#pragma once

#include "xlib/node/XLCustomNameProtocol.h"
#include "xlib/reflect/Reflect.h"
#include "xlib/widget/XLCaption.h"

// Every picture of the game's screens: it can turn grey and carry a text.
class XLGraph : public Sprite, public XLReflectable, public XLCaption, public XLCustomNameProtocol {
    XL_CLASS(XLGraph, void)

    // Null when the picture is missing.
    static XLGraph* create() { return make<XLGraph>(); }
    static XLGraph* create(const std::string& path);
    static XLGraph* create(const std::string& path, const Rect& rect);
    static XLGraph* createWithTexture(Texture* texture);
    static XLGraph* createWithTexture(Texture* texture, const Rect& rect);

    // Without colours, and back.
    virtual void setGrayProgram();
    virtual void setNormalProgram();

    // Shows half a pixel less at every side, so that neighbours in the same picture do not shine through.
    virtual bool getIsFixArtifacts() const { return _fixArtifacts; }
    virtual void setIsFixArtifacts(bool fix);

    virtual void scaleToSize(const Size& size, bool keepRatio);
    void scaleToSize(int side, bool keepRatio) { scaleToSize(Size{float(side), float(side)}, keepRatio); }

    void setTextureRect(const Rect& rect) override;

protected:
    using Sprite::setTextureCoords;
    void setTextureCoords(const Rect& rect) override;
    Node* captioned() override { return this; }

private:
    bool _fixArtifacts = false;
};

// One that is grey from the start.
class XLGrayGraph : public XLGraph {
public:
    static XLGrayGraph* create(const std::string& path);
    static XLGrayGraph* create(const std::string& path, const Rect& rect);
    static XLGrayGraph* createWithTexture(Texture* texture);
    static XLGrayGraph* createWithTexture(Texture* texture, const Rect& rect);
    using XLGraph::initWithTexture;
    bool initWithTexture(Texture* texture, const Rect& rect) override;
};
