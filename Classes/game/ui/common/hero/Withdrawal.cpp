/*
 * Asks the player whether a hero may leave the formations and, on a yes, sends the request. A no
 * ends it without calling `done`.
 */
#include "game/ui/common/hero/Withdrawal.h"

#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/hero/HeroErrand.h"
#include "xlib/world/XLWorld.h"

namespace {

class Withdrawal : public HeroErrand {
public:
    void beginIfConfirmed(bool yes) {
        if (!yes) return;
        auto* action = createAction<XCRHeroDeployAll>();
        // Idle is the status that takes him out of the formations.
        action->request()->setStatus(HeroStatus::idle);
        send(action, "“%s”已下阵");
    }
};

}  // namespace

void withdrawHero(XPHero* hero, HeroProject::Index project, Node* page, std::function<void()> done) {
    // The project must have a question, which Formation has not.
    XLPostConfirm(XLLocal::localized_f(heroProjects[project].question, hero->getName().c_str()),
                  {make<Withdrawal>(hero, page, std::move(done)), &Withdrawal::beginIfConfirmed}, -1);
}
