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
    virtual void showRecord() {}
    // For a tap that the server has turned down. Something else has happened here meanwhile, so all plots are asked for anew.
    void tapRefused();

    // --- The countdown. It goes on while the scene is covered, and says nothing then.
    void startCountdown(long long endTime);  // in milliseconds
    void stopCountdown();
    // Every second while at least one is left.
    virtual void countdownTicked(int /*seconds*/) {}
    // Once, as soon as no counted request is out.
    virtual void countdownEnded() {}
    // For a tap. True when the time is over and the server has yet to agree, which is then asked again.
    bool repeatEnd();
    static std::string clockText(int seconds);  // "01 : 02 : 05"

    // A yellow text that rises from the plot, fades and removes itself.
    void floatText(const std::string& text, float fadeSeconds, float rise);

private:
    void updateCD(float);
    void askForEnd();
    bool isOverdue() const { return _countdown && _countdown->isOver(); }

    WeakPtr<Node> _above;
    RefPtr<XCAsObject> _record;
    long long _nowTime = 0;  // seconds, as the record came
    std::optional<XCountdown> _countdown;
};
