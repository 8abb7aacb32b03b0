#include "game/ui/common/hero/Withdrawal.h"

#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/hero/HeroStatus.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

namespace {

// Keeps the hero who was meant for as long as the question stands and the answer is out.
class Withdrawal : public Ref {
public:
    bool init(XPHero* hero, Node* page, std::function<void()> done) {
        _hero = hero;
        _page = page;
        _done = std::move(done);
        return true;
    }
    void beginIfConfirmed(bool yes) {
        if (!yes) return;
        auto* action = XActionDefault::create<XCRHeroDeployAll>();
        action->request()->setHeroUid(_hero->getPHero()->getUid());
        action->request()->setStatus(HeroStatus::idle);
        action->setPopUpLabel(XLLocal::localized_f("“%s”已下阵", _hero->getMarkedName().c_str()), nullptr, XL_HCENTER_VCENTER);
        action->setOnlyOnStage(_page.get());
        action->send(this, [this] { _done(); });
    }

private:
    RefPtr<XPHero> _hero;
    WeakPtr<Node> _page;
    std::function<void()> _done;
};

}  // namespace

void withdrawHero(XPHero* hero, const char* question, Node* page, std::function<void()> done) {
    XLPostConfirm(XLLocal::localized_f(question, hero->getName().c_str()),
                  {make<Withdrawal>(hero, page, std::move(done)), &Withdrawal::beginIfConfirmed}, -1);
}
