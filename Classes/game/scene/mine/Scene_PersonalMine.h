// The private mines: the player's own, and those of the player whose badge XUILogicManager holds.
#pragma once

#include "game/scene/plots/XScenePlots.h"

class XScenePrivateMines : public XScenePlots {
    XL_CLASS(XScenePrivateMines, XScenePlots)

protected:
    // The class of the plots, and the answer's keys for their count and list.
    bool initWithPlots(const char* controller, const char* countKey, const char* listKey);
    XCAsObject* createRecord() const override;
    void fillRecord(XCAsObject* record, const XCAsObject& row) const override;
    std::string getTheftLine(const XCAsObject& theft) const override;
};

class Scene_PersonalMine : public XScenePrivateMines {
    XL_CLASS(Scene_PersonalMine, XScenePrivateMines)
    bool init() override;

protected:
    XActionDefault* createLoadRequest() override;
};

class Scene_PersonalMine_Stolen : public XScenePrivateMines {
    XL_CLASS(Scene_PersonalMine_Stolen, XScenePrivateMines)
    bool init() override;

protected:
    const XNodeOwnerBadge* getVictimBadge() const override;
    XActionDefault* createLoadRequest() override;
};
