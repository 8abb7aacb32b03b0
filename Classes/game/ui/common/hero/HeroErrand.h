#pragma once

#include "game/model/view/XPHero.h"
#include "game/request/XActionDefault.h"
#include "xlib/text/XLLocal.h"

// A request about a hero. It keeps the one who was meant for as long as a question stands and the answer is out.
class HeroErrand : public Ref {
public:
    // `done` follows a success, unless the page has left the stage by then.
    bool init(XPHero* hero, Node* page, std::function<void()> done) {
        _hero = hero;
        _page = page;
        _done = std::move(done);
        return true;
    }

protected:
    template <class Request>
    XAction<Request>* createAction() const {
        auto* action = XActionDefault::create<Request>();
        action->request()->setHeroUid(_hero->getPHero()->getUid());
        return action;
    }
    // After a success the news, which take his name, rise.
    void send(XActionDefault* action, const char* news) {
        action->setPopUpLabel(XLLocal::localized_f(news, _hero->getMarkedName().c_str()), nullptr, XL_HCENTER_VCENTER);
        action->setOnlyOnStage(_page.get());
        action->send(this, [this] { _done(); });
    }

private:
    RefPtr<XPHero> _hero;
    WeakPtr<Node> _page;
    std::function<void()> _done;
};
