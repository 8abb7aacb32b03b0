/*
 * Asks the server for targets and puts a cell for each into the panel's four fixed slots. Loading
 * the panel and pressing refresh take the same path.
 */
#include "game/ui/hunt/grain/UITest_TouCai_main.h"

#include "game/request/XActionDefault.h"
#include "game/request/theft/GrainTheftRequests.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/hunt/grain/UITest_TouCai_node.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(UITest_TouCai_main)

bool UITest_TouCai_main::init() {
    if (!XLUIViewController::init()) return false;
    setTitle(XLLocal::localized("偷粮"));
    return true;
}

void UITest_TouCai_main::refresh(Ref*) {
    // Empties the slots first, so no earlier target can be pressed while the answer is awaited.
    showTargets(nullptr);
    auto* action = XActionDefault::create<XCRGetUserTest>();
    action->startWaiting(getXuiNode());
    action->setOnlyOnStage(this);
    action->send(this, &UITest_TouCai_main::getUserFinesh);
}

void UITest_TouCai_main::getUserFinesh(XActionDefault* answer) {
    showTargets(objectsIn(answer->getData()->getPropertyArray("data")));
}

void UITest_TouCai_main::showTargets(const Array* targets) {
    int index = 0;
    for (Node* slot : {getInfo1(), getInfo2(), getInfo3(), getInfo4()}) {
        slot->removeAllChildren();
        // Slots fill in order: with two targets Info1 and Info2 get cells, the other two stay
        // empty.
        if (auto* target = objectAt<XCAsObject>(targets, index++)) slot->addChild(UITest_TouCai_node::create(target));
    }
}
