#pragma once

#include "xlib/ctrl/XLController.h"

#include <optional>

// Whatever holds controllers.
class XLCtrlContainer {
public:
    virtual ~XLCtrlContainer() = default;
    virtual Array* getCtrlChildren() const = 0;
    virtual void addCtrlChild(XLController* controller) = 0;
    virtual void addCtrlChild(XLController* controller, int zOrder) = 0;
    virtual void removeCtrlChild(XLController* controller) = 0;
    virtual void removeAllCtrlChildren() = 0;
    virtual XLController* getCtrlChildWithTag(int tag) const = 0;
};

// A node that holds controllers in the order of adding, with their nodes as its children.
class XLCtrlContainerImpl : public XLNode, public XLCtrlContainer {
public:
    XLCtrlContainerImpl();
    ~XLCtrlContainerImpl() override;

    Array* getCtrlChildren() const override { return _controllers; }
    // A controller needs a node at the latest when its ctrlWillAdd has run. Without a z-order the node keeps its own.
    void addCtrlChild(XLController* controller) override { add(controller, std::nullopt); }
    void addCtrlChild(XLController* controller, int zOrder) override { add(controller, zOrder); }
    void removeCtrlChild(XLController* controller) override;
    void removeAllCtrlChildren() override;
    // The first that was added.
    XLController* getCtrlChildWithTag(int tag) const override;

    void cleanup() override;

private:
    void add(XLController* controller, std::optional<int> zOrder);

    RefPtr<Array> _controllers;
};
