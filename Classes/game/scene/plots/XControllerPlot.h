#pragma once

#include "game/scene/map/XController.h"
#include "game/ui/common/time/XCountdown.h"
#include "service/object/XCAsObject.h"

class XLLabelTTF;
class XScenePlots;

// One plot of an XScenePlots. It shows the record that the scene hands it, and counts down to the end of what goes on in it.
class XControllerPlot : public XController {
    XL_CLASS(XControllerPlot, XController)
    using XController::init;
    bool init() override;

    XL_VALUE(int, index)  // its id for the server
    XL_LIVE(XScenePlots, PlotScene)

    // Lies over all plots and has the points of this one, for what rises from it.
    Node* getAbove();

    // The answer's count of plots takes this one in.
    virtual void open() {}
    // Stops the countdown, and shows the record. The time is the server's, in seconds.
    void receiveData(XCAsObject* record, long long nowTime);

protected:
    // Null until the first answer.
    template <class Record>
    Record* getRecord() const {
        return as<Record>(_record.get());
    }
    // Also after a tap that the server has turned down.
    virtual void showRecord() {}

    // --- The countdown. It goes on while the scene is covered, and says nothing then.
    // The time is in milliseconds. Gives the whole seconds that are left.
    int startCountdown(long long endTime);
    void stopCountdown();
    // Every second while at least one is left.
    virtual void countdownTicked(int /*seconds*/) {}
    // Once, as soon as no counted request is out.
    virtual void countdownEnded() {}
    static std::string clockText(int seconds);  // "01 : 02 : 05"

    // A yellow text that rises from the plot, fades and removes itself.
    void floatText(const std::string& text, float fadeSeconds, float rise);

private:
    void updateCD(float);

    WeakPtr<Node> _above;
    RefPtr<XCAsObject> _record;
    double _serverLead = 0;  // seconds that the server's clock is ahead of ours, by the last answer
    XCountdown _countdown;
};
