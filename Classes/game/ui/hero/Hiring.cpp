#include "game/ui/hero/Hiring.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/hero/XCGHeroDefinition.h"
#include "game/request/XActionDefault.h"
#include "game/request/hero/HeroRequests.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

namespace {

// Keeps the hero who was meant for as long as the question stands and the answer is out.
class Employment : public Ref {
public:
    bool init(XPHero* hero, Node* page, std::function<void()> done) {
        _hero = hero;
        _page = page;
        _done = std::move(done);
        return true;
    }
    void begin() { send(codes()->getHeroEmploied(), "“%s”已招募"); }
    void endIfConfirmed(bool yes) {
        if (yes) send(codes()->getHeroFired(), "“%s”已解雇");
    }

private:
    static const XCGHeroDefinition* codes() { return XGlobalDefinition::sharedInstance()->getHeroDefinition(); }

    void send(int code, const char* news) {
        auto* action = XActionDefault::create<XCRHeroEmployOrFired>();
        action->request()->setHeroUid(_hero->getPHero()->getUid());
        action->request()->setEmployOrFired(code);
        action->setPopUpLabel(XLLocal::localized_f(news, _hero->getMarkedName().c_str()), nullptr, XL_HCENTER_VCENTER);
        action->send(this, [this] {
            if (_page && _page->isOnStage()) _done();
        });
    }

    RefPtr<XPHero> _hero;
    WeakPtr<Node> _page;
    std::function<void()> _done;
};

}  // namespace

void hireHero(XPHero* hero, Node* page, std::function<void()> done) { make<Employment>(hero, page, std::move(done))->begin(); }

void dismissHero(XPHero* hero, Node* page, std::function<void()> done) {
    XLPostConfirm(XLLocal::localized("解雇将解除武将装备并且武将成为在野武将，是否确认解雇？"),
                  {make<Employment>(hero, page, std::move(done)), &Employment::endIfConfirmed}, -1);
}
