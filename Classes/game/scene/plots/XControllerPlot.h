#pragma once

#include "game/scene/map/XController.h"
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

    // On an outdated scene it asks for the plots instead.
    void clicked() override;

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

    // --- The countdown. It rests once the scene has been left.
    void startCountdown(long long endTime);  // in milliseconds
    void stopCountdown();
    // Every second while at least one is left.
    virtual void countdownTicked(long long /*seconds*/) {}
    // Once, as soon as no counted request is out.
    virtual void countdownEnded() {}
    // For a tap. True when the time is over and the server has yet to agree, which is then asked again.
    bool repeatEnd();
    static std::string clockText(long long seconds);  // "01 : 02 : 05"

    // A yellow text that rises from the plot, fades and removes itself.
    void floatText(const std::string& text, float fadeSeconds, float rise);

private:
    void updateCD(float);

    RefPtr<XCAsObject> _record;
    long long _nowTime = 0, _endTime = 0;  // seconds
    bool _isOverdue = false;
};
