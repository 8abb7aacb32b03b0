/*
 * Answers how much scenes, toolbars, notices and views are scaled for the screen. Callers ask the
 * shared manager, which passes each question on to one exchangeable resolution object. A default
 * that uses the same factor for all of them is in place from init on.
 */
#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

using namespace eng;

// How much each kind of node is scaled for the screen at hand.
class XLMultiResolutionProtocol : public Ref {
public:
    virtual float scaleWithScreenSize() const = 0;
    virtual float scaleXLSceneKd7() const = 0;
    virtual float scaleXLToolbar() const = 0;
    virtual float scaleXLNotify() const = 0;
    virtual float scaleXLUIView() const = 0;
    // What screens are drawn for.
    virtual Size getDesignSize() const = 0;
};

// One factor for everything: the largest with which the design fits the screen.
class XLMultiResolutionDefault : public XLMultiResolutionProtocol {
public:
    // Measured against the 800 x 480 of getDesignSize; the other factors all lead back to this
    // one.
    float scaleWithScreenSize() const override;
    float scaleXLSceneKd7() const override { return scaleWithScreenSize(); }
    float scaleXLToolbar() const override { return scaleWithScreenSize(); }
    float scaleXLNotify() const override { return scaleWithScreenSize(); }
    float scaleXLUIView() const override { return scaleWithScreenSize(); }
    Size getDesignSize() const override { return {800, 480}; }
};

class XLMultiResolutionManager : public Ref {
public:
    static XLMultiResolutionManager* sharedManager() { return shared<XLMultiResolutionManager>(); }
    bool init();

    XLMultiResolutionProtocol* getResolution() const { return _resolution; }
    // Must not be null, because the methods below use the resolution without a check. The manager
    // keeps a reference to it, and the new factors count from the next question on.
    void setResolution(XLMultiResolutionProtocol* resolution) { _resolution = resolution; }

    float scaleWithScreenSize() const { return _resolution->scaleWithScreenSize(); }
    float scaleXLSceneKd7() const { return _resolution->scaleXLSceneKd7(); }
    float scaleXLToolbar() const { return _resolution->scaleXLToolbar(); }
    float scaleXLNotify() const { return _resolution->scaleXLNotify(); }
    float scaleXLUIView() const { return _resolution->scaleXLUIView(); }
    Size getDesignSize() const { return _resolution->getDesignSize(); }

private:
    RefPtr<XLMultiResolutionProtocol> _resolution;
};
