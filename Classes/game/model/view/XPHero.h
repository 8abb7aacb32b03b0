#pragma once

#include "game/model/hero/HeroRecords.h"
#include "game/model/view/XModelInterface.h"
#include "xlib/widget/XLGraph.h"

// A hero.
class XPHero : public XModelInterface {
public:
    static XPHero* create(Ref* model) { return make<XPHero>(model); }
    bool init(Ref* model) { return initWith<XCPHero, XCIHero>(model); }
    XCPHero* getPHero() const { return as<XCPHero>(getPModel()); }
    XCIHero* getIHero() const { return as<XCIHero>(getIModel()); }

    std::string getIconName() override { return getIHero() ? getIHero()->getIcon() : ""; }
    Color3B getColor();
    std::string getSkillName();
    // What he wears at a place; an XPEquip, or null.
    XModelInterface* getPEquip(int index);

    // Frames for icons of these widths. Only the large one shows the quality.
    XLGraph* getBorderGraph80();
    XLGraph* getBorderGraph58() { return getBorderGraphNormal58(); }
    XLGraph* getBorderGraph50() { return getBorderGraphNormal50(); }
    XLGraph* getBorderGraphNormal58();
    XLGraph* getBorderGraphNormal50();
};
