/*
 * Hides the figure, then runs its action in a loop that renews itself, or looks again every ten
 * seconds while the level is too low.
 */
#include "game/scene/map/XControllerNPCMove.h"

#include "game/model/user/XUserProfileManager.h"
#include "xlib/action/XLActionCreator.h"
#include "xlib/scene/XLSceneKd7.h"

XL_REGISTER(XControllerNPCMove)

void XControllerNPCMove::ready() {
    XController::ready();
    const XLSpritePro* sprite = getNodeSpritePro();
    getNode()->setVisible(false);
    // The sprite's parameter 0 picks the script text that names the action file.
    if (const auto* scene = as<XLSceneKd7>(getScene())) _way = scene->getScript()->getText(sprite->getParameter(0));
    _minLevel = sprite->getParameter(1);
    runNextAction();
}

void XControllerNPCMove::runNextAction() {
    static constexpr float waitForLevel = 10;
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    FiniteAction* action = Delay::create(waitForLevel);
    // A missing profile counts as level 0, so a figure that asks for level 5 keeps waiting.
    if ((profile ? profile->getLevel() : 0) >= _minLevel)
        action = XLActionCreator::sharedCreator()->createActionsWithFile(_way, XLBundleDir::Action)->at<FiniteAction>(0);
    // The call at the end of the sequence keeps the loop going. Without an action it stops.
    if (action) getNode()->runAction(Sequence::create(action, Call::create(this, &XControllerNPCMove::runNextAction)));
}
