#pragma once

#include "game/request/XActionListener.h"
#include "game/scene/plots/XControllerPlot.h"
#include "game/scene/story/XSceneScript.h"
#include "game/ui/common/plots/PlotScene.h"

class XActionDefault;
class XNodeOwnerBadge;

// A map of numbered plots with a list of thefts: a farm or private mines, the player's own or those that he robs. It asks the
// server for their state, keeps one record for each plot, and hands it to the plot after every answer.
class XScenePlots : public XSceneScript, public PlotScene {
    XL_CLASS(XScenePlots, XSceneScript)
    void ready() override;
    Rect getMapViewRect() const override;

    void reload() override { load(createLoadRequest()); }
    // Counted as well, for what a countdown asks for and not a tap. Where there is no network, as on a phone that has just woken,
    // the plots are asked for a little later, and the player is not led to the cover.
    void sendByClock(XActionDefault* action, const XActionListener<XScenePlots>& succeeded);
    // After a load that has failed, any tap on the map asks for the plots again.
    void layerPanZoomClickedAtPoint(XLLayerPanZoom* layer, Vec2 point, int count) override;
    Array* getRecords() const override;
    XCAsObject* getRecord(int index) const override;

    // The player, or the one whose badge was registered when the scene began.
    const std::string& getOwnerUid() const { return _ownerUid; }
    // By their index.
    const std::vector<RefPtr<XControllerPlot>>& getPlots() const { return _plots; }
    // In place of those that the list shows.
    void showThefts(const Array* thefts);

protected:
    struct Kind {
        int level = 0;
        Size view;  // what may be seen, from the map's top left corner
        FigureKind plots{};
        const char *countKey = "", *listKey = "", *idKey = "";  // in the answer
        int chatType = 0;
    };
    // For an heir's init.
    bool initWithKind(const Kind& kind);
    // Counted, and answered with the state of the plots. A scene that has been left sends nothing.
    void load(XActionDefault* action);
    void serviceFinished(XActionDefault* answer);

    virtual XActionDefault* createLoadRequest() { return nullptr; }
    // Null where the player is at home.
    virtual const XNodeOwnerBadge* getVictimBadge() const { return nullptr; }
    virtual XCAsObject* createRecord() const { return XCAsObject::create(); }
    virtual void fillRecord(XCAsObject* /*record*/, const XCAsObject& /*row*/) const {}
    virtual std::string getTheftLine(const XCAsObject& /*theft*/) const { return {}; }
    // What else an answer tells.
    virtual void showAnswer(const XCAsObject& /*data*/) {}

    XLController* createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) override;

private:
    using Rights = std::array<long long, 7>;
    static Rights rightsOfPlayer();
    void rightsChanged();
    void clockRequestFailed(XActionDefault* action);
    void reloadByClock(float);
    void answerLost();
    void readRecords(const Array* rows);

    Kind _kind;
    std::string _ownerUid;
    std::vector<RefPtr<XControllerPlot>> _plots;
    std::map<int, RefPtr<XCAsObject>> _records;  // by the index of their plot
    Rights _rights{};                            // as the plots were last asked for
    bool _isOutdated = false;                    // the plots may show what is no longer so, or nothing yet
};
