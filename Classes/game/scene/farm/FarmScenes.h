// The player's own farm and one that he robs, on the same map.
#pragma once

#include "game/scene/plots/XScenePlots.h"

class XSceneFarm : public XScenePlots {
    XL_CLASS(XSceneFarm, XScenePlots)

    virtual void checkPlant() { reload(); }
    // Tells the server that the time has come for a crop to reach this PlantStatus.
    virtual void refreshPlant(int plantId, int toState);

protected:
    bool initWithPlots(const char* controllerClass);
    XCAsObject* createRecord() const override;
    void fillRecord(XCAsObject* record, const XCAsObject& row) const override;
    std::string getTheftLine(const XCAsObject& theft) const override;
};

class Scene_Plant : public XSceneFarm {
    XL_CLASS(Scene_Plant, XSceneFarm)
    bool init() override;
    void ready() override;

    // A reload after digging, with a wheel on the map.
    virtual void checkPlantDelete();
    // Those of the farm's plots that lie beyond this count.
    void hidePlotsFrom(int count);

protected:
    XActionDefault* createLoadRequest() override;
    void showAnswer(const XCAsObject& data) override;
};

class Scene_PlantStolen : public XSceneFarm {
    XL_CLASS(Scene_PlantStolen, XSceneFarm)
    bool init() override;
    // Not while a request is out.
    void reload() override;

protected:
    XActionDefault* createLoadRequest() override;
    const XNodeOwnerBadge* getVictimBadge() const override;
    void showAnswer(const XCAsObject& data) override;
};
