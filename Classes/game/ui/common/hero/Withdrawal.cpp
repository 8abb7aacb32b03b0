#include "game/ui/common/hero/Withdrawal.h"

#include "game/request/farm/FarmRequests.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/hero/HeroErrand.h"
#include "game/ui/common/hero/HeroLists.h"
#include "xlib/world/XLWorld.h"

namespace {

class Withdrawal : public HeroErrand {
public:
    bool init(XPHero* hero, HeroProject::Index project, Node* page, std::function<void()> done) {
        _project = project;
        return HeroErrand::init(hero, page, std::move(done));
    }

    void beginIfConfirmed(bool yes) {
        if (!yes) return;
        // The farm keeps its hero while anything grows, and then nobody has to leave his formation in vain.
        const XPHero* farmer = _project == HeroProject::Farming ? firstHeroWithStatus(HeroStatus::farming) : nullptr;
        if (farmer) callBack(farmer);
        else withdraw();
    }

private:
    void callBack(const XPHero* farmer) {
        auto* action = XActionDefault::create<XCRPlantHeroSelect>();
        action->request()->setHeroId(farmer->getPHero()->getUid());
        action->setOnlyOnStage(getPage());
        action->send(this, &Withdrawal::withdraw);
    }

    void withdraw() {
        auto* action = createAction<XCRHeroDeployAll>();
        action->request()->setStatus(HeroStatus::idle);
        send(action, "“%s”已下阵");
    }

    HeroProject::Index _project = HeroProject::Formation;
};

}  // namespace

void withdrawHero(XPHero* hero, HeroProject::Index project, Node* page, std::function<void()> done) {
    XLPostConfirm(XLLocal::localized_f(heroProjects[project].question, hero->getName().c_str()),
                  {make<Withdrawal>(hero, project, page, std::move(done)), &Withdrawal::beginIfConfirmed}, -1);
}
