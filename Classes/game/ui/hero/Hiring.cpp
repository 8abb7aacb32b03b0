/*
 * Sends one kind of request both to hire a hero and to dismiss him, told apart by a code from the
 * global hero definition; hiring sends at once, while dismissal puts a question to the player
 * first and reaches employ only through endIfConfirmed.
 */
#include "game/ui/hero/Hiring.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/hero/XCGHeroDefinition.h"
#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/hero/HeroErrand.h"
#include "xlib/world/XLWorld.h"

namespace {

class Employment : public HeroErrand {
public:
    void begin() { employ(codes()->getHeroEmploied(), "“%s”已招募"); }
    void endIfConfirmed(bool yes) {
        // A no sends nothing, and the hero stays as he is.
        if (yes) employ(codes()->getHeroFired(), "“%s”已解雇");
    }

private:
    static const XCGHeroDefinition* codes() { return XGlobalDefinition::sharedInstance()->getHeroDefinition(); }

    void employ(int code, const char* news) {
        auto* action = createAction<XCRHeroEmployOrFired>();
        action->request()->setEmployOrFired(code);
        send(action, news);
    }
};

}  // namespace

void hireHero(XPHero* hero, Node* page, std::function<void()> done) { make<Employment>(hero, page, std::move(done))->begin(); }

void dismissHero(XPHero* hero, Node* page, std::function<void()> done) {
    XLPostConfirm(XLLocal::localized("解雇将解除武将装备并且武将成为在野武将，是否确认解雇？"),
                  {make<Employment>(hero, page, std::move(done)), &Employment::endIfConfirmed}, -1);
}
