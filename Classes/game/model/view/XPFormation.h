/*
 * Lets a formation be shown from the player's record or from its specification alone; in the
 * latter case getPFormation gives null.
 */
#pragma once

#include "game/model/hero/FormationRecords.h"
#include "game/model/view/XModelInterface.h"

// A formation.
class XPFormation : public XModelInterface {
public:
    static XPFormation* create(Ref* model) { return make<XPFormation>(model); }
    bool init(Ref* model) { return initWith<XCPFormation, XCIFormation>(model); }
    XCPFormation* getPFormation() const { return as<XCPFormation>(getPModel()); }
    XCIFormation* getIFormation() const { return as<XCIFormation>(getIModel()); }

    // A record need not lead to a formation's specification, hence the test.
    std::string getIconName() override { return getIFormation() ? getIFormation()->getIcon() : ""; }
};
