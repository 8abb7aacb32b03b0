/*
 * Links the story's script with the game: it keeps the script's variables in the user's profile,
 * answers its questions for values and carries out its commands, both by number. A command that
 * takes time makes its trigger wait. Either the runner pauses it with pushPauseTrigger and lets it
 * go with popResumeTrigger, or an overlay gets the trigger and holds it itself. cleanup cuts the
 * link to the script, and a late answer from the server recognises by this that the scene is gone.
 */
#include "game/scene/story/XScriptRunner.h"

#include "game/model/user/XCustomProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/user/XUserUtil.h"
#include "game/request/XActionDefault.h"
#include "game/request/player/PlayerRequests.h"
#include "game/scene/story/XNodeEdicts.h"
#include "game/scene/story/XNodeLimitButton.h"
#include "game/scene/story/XNodeOpenCG.h"
#include "game/scene/story/XNodePushStrings.h"
#include "game/scene/story/XNodeShowText.h"
#include "game/scene/story/XUIDialogBottomController.h"
#include "game/scene/story/XUISelectCountryCtrl.h"
#include "game/scene/story/XUISelectHeroCtrl.h"
#include "game/ui/common/help/XUIAnnounController.h"
#include "game/world/XWorld.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/scene/XLSceneKd7.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

static XLToolbar* toolbar() { return XLRefrence::sharedRefrence()->getCurToolbar(); }

// ---------------------------------------------------------------- variables

static constexpr int variableCount = 150;

void XScriptAbstractRunner::setSceneScript(XLSceneKd7* scene) { _script = scene ? scene->getScript() : nullptr; }

// Fills the list with zeros up to 150 entries, so that indices 0 to 149 exist; a list of 20 gets
// 130 more. Without a profile each call makes a new list, and a value written to it is not kept.
Array* XScriptAbstractRunner::getUserKd7Var() {
    XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    Array* variables = profile ? profile->getKd7vars() : nullptr;
    if (!variables) {
        variables = Array::create();
        if (profile) profile->setKd7vars(variables);
    }
    while (variables->count() < variableCount) variables->addObject(box(0));
    return variables;
}

int XScriptAbstractRunner::getKd7Var(int index) { return intAt(getUserKd7Var(), index); }

void XScriptAbstractRunner::setKd7Var(int index, int value) { getUserKd7Var()->replaceObjectAtIndex(index, box(value)); }

// ---------------------------------------------------------------- waiting triggers

void XScriptAbstractRunner::pushPauseTrigger(XLKd7Trigger* trigger) {
    // Triggers are kept as a stack, and popResumeTrigger names none: the one paused last goes on
    // first.
    trigger->setIsPause(true);
    _pausedTriggers.emplace_back(trigger);
}

void XScriptAbstractRunner::popResumeTrigger() {
    // Nothing is left after cleanup, so a late call does nothing.
    if (_pausedTriggers.empty()) return;
    _pausedTriggers.back()->setIsPause(false);
    _pausedTriggers.pop_back();
}

void XScriptAbstractRunner::cleanup() {
    XLNode::cleanup();
    // The script must not call a runner that has gone. The waiting triggers are dropped without
    // being resumed.
    if (_script) _script->setDelegate(nullptr);
    _script = nullptr;
    _pausedTriggers.clear();
}

// ---------------------------------------------------------------- the game's values

int XScriptRunner::getFunctionValue(int id) {
    // The position in this table is the number used in the scripts: 0 is the country, 2 the troop
    // index.
    static constexpr int (XCUserProfile::*values[])() const = {
        &XCUserProfile::getCountry,
        &XCUserProfile::getLevel,
        &XCUserProfile::getTroopIndex,
        &XCUserProfile::getHeroFirstTransfer,
        &XCUserProfile::getHeroSecondTransfer,
        &XCUserProfile::getHeroFirstAdvanced,
    };
    // The number after the last entry, now 6. Another entry in the table would move it to 7, and
    // scripts that ask for 6 would get something else.
    static constexpr int hasWatchNotice = std::size(values);
    const auto* manager = XUserProfileManager::sharedManager();
    if (id == hasWatchNotice) return manager->getCustomProfile() ? manager->getCustomProfile()->getHasWatchNotice() : 0;
    if (id >= 0 && id < hasWatchNotice) {
        const auto value = values[id];
        return manager->getUserProfile() ? (manager->getUserProfile()->*value)() : 0;
    }
    // An unknown number is reported and counts as 0, so the script still gets a value.
    if (getScript()) getScript()->postError(XLLocal::localized_f("这个功能变量未实现. functionId = %d", id));
    return 0;
}

// ---------------------------------------------------------------- commands

void XScriptRunner::executeAction(int id, XLKd7Trigger* trigger) {
    // The script itself carries out the numbers below.
    static constexpr int first = 5;
    // The order is part of the script format. The first entry is number 5, limitButton is 8 and
    // showNotice, the last, is 21; new commands can only go at the end without shifting the
    // others.
    static constexpr void (XScriptRunner::*commands[])(XLKd7Trigger*) = {
        &XScriptRunner::printALLVars,     &XScriptRunner::doNothing,        &XScriptRunner::showDialog,
        &XScriptRunner::limitButton,      &XScriptRunner::showSelectedHero, &XScriptRunner::replaceScene,
        &XScriptRunner::showSelectContry, &XScriptRunner::closeAllUI,       &XScriptRunner::uploadVars,
        &XScriptRunner::showEdict,        &XScriptRunner::showText,         &XScriptRunner::setBackground,
        &XScriptRunner::clearBackground,  &XScriptRunner::showRollingText,  &XScriptRunner::showOpenCG,
        &XScriptRunner::showConfirm,      &XScriptRunner::showNotice,
    };
    if (id >= first && id < first + static_cast<int>(std::size(commands))) {
        const auto command = commands[id - first];
        return (this->*command)(trigger);
    }
    trigger->postError(XLLocal::localized_f("这个动作未实现. actionId = %d", id));
    // The arguments of an unknown command have not been read here, so the trigger is told to skip
    // it.
    trigger->skipAction();
}

// For whoever writes a story.
void XScriptRunner::printALLVars(XLKd7Trigger*) {
    std::string text;
    for (int i = 0; i < getUserKd7Var()->count(); ++i) text += XLStringUtil::format("[%d]=%d, ", i, getKd7Var(i));
    std::fprintf(stderr, "%s\n", text.c_str());
}

void XScriptRunner::showDialog(XLKd7Trigger* trigger) {
    // Declarators are evaluated from left to right, which keeps the script's order of head, name
    // and text. As arguments of one function call they would have no fixed order.
    const std::string head = trigger->nextText(), name = trigger->nextText(), text = trigger->nextText();
    // If either head or name is empty, both are left out and the dialog without a head is used.
    const bool hasSpeaker = !head.empty() && !name.empty();
    XUIDialogBottomController* dialog =
        hasSpeaker ? XUIDialogBottomController::create() : XUIDialogBottomNoHeadController::create();
    if (hasSpeaker) {
        dialog->setHead(head);
        dialog->setName(name);
    }
    dialog->setText(text);
    dialog->setTrigger(trigger);
    dialog->show();
}

void XScriptRunner::limitButton(XLKd7Trigger* trigger) { XNodeLimitButton::show(trigger); }

template <class Panel>
void XScriptRunner::showChoice(XLKd7Trigger* trigger) {
    // The trigger waits before the panel opens, and choiceFinished is handed over as the callback
    // for its hiding.
    pushPauseTrigger(trigger);
    Panel* panel = Panel::create();
    panel->template setDelegateAnimHide<XScriptRunner>(this, &XScriptRunner::choiceFinished, nullptr);
    panel->showByDefaultAnim();
}

void XScriptRunner::showSelectedHero(XLKd7Trigger* trigger) { showChoice<XUISelectHeroCtrl>(trigger); }
void XScriptRunner::showSelectContry(XLKd7Trigger* trigger) { showChoice<XUISelectCountryCtrl>(trigger); }

void XScriptRunner::replaceScene(XLKd7Trigger* trigger) {
    // The script's number is the index: 0 home, 1 instance, 2 world, 3 the tutorial.
    static constexpr int types[] = {XSceneType::Home, XSceneType::Instance, XSceneType::World, XSceneType::First};
    const int scene = trigger->nextParameter();
    // These three arguments have no effect but must be read, or the next command would start at
    // the wrong place.
    for (int unused = 0; unused < 3; ++unused) trigger->nextParameter();
    if (scene < 0 || scene >= static_cast<int>(std::size(types)))
        return trigger->postError(XLLocal::localized_f("切换场景type错误, type=%d", scene));

    XLWorld* world = XLRefrence::sharedRefrence()->getWorld();
    // Pictures of the tutorial are not seen again.
    if (world->getCurType() == XSceneType::First) TextureCache::get().removeUnused();
    // Kept only to compare the address afterwards; the old scene is not used through it.
    const XLScene* here = world->getCurScene();
    world->replaceScene(types[scene]);
    // The scene that is left stops its script by itself, but only after this command. One that can't be entered ends no story.
    if (world->getCurScene() != here) trigger->setIsPause(true);
}

// ---------------------------------------------------------------- panels

// Not the toolbar's other controllers, which stay.
static std::vector<RefPtr<XLUIViewController>> openPanels() {
    // A list of its own with references: hiding a panel may change the toolbar's children while
    // closeAllUI goes through them.
    std::vector<RefPtr<XLUIViewController>> panels;
    for (Ref* controller : *toolbar()->getCtrlChildren()) {
        if (auto* panel = as<XLUIViewController>(controller)) panels.emplace_back(panel);
    }
    return panels;
}

void XScriptRunner::closeAllUI(XLKd7Trigger* trigger) {
    pushPauseTrigger(trigger);
    // The panels are hidden with an animation, so the end is found by asking every frame. If none
    // is open, the first call already resumes the trigger.
    schedule(&XScriptRunner::closeAllUIFinished);
    for (const auto& panel : openPanels()) panel->hideByDefaultAnim();
}

void XScriptRunner::closeAllUIFinished(float) {
    if (!openPanels().empty()) return;
    unschedule(&XScriptRunner::closeAllUIFinished);
    popResumeTrigger();
}

void XScriptRunner::showConfirm(XLKd7Trigger* trigger) {
    const std::string question = trigger->nextText();
    // The index of the variable, not its value. It travels through the question as the tag and
    // comes back to confirmFinished.
    const int variable = trigger->nextVarIndex();
    pushPauseTrigger(trigger);
    XLPostConfirm(question, {this, &XScriptRunner::confirmFinished}, variable);
}

void XScriptRunner::confirmFinished(bool yes, int variable) {
    // Stored as 1 or 0 before the trigger goes on, so that the script's next step can already test
    // the answer.
    setKd7Var(variable, yes);
    popResumeTrigger();
}

void XScriptRunner::showNotice(XLKd7Trigger* trigger) {
    // This is the flag that getFunctionValue returns for number 6. It is set when the notice is
    // opened, not when it is closed.
    if (XCustomProfile* profile = XUserProfileManager::sharedManager()->getCustomProfile()) profile->setHasWatchNotice(1);
    XUIAnnounController::showAnnoun(trigger);
}

// ---------------------------------------------------------------- sending the variables

void XScriptRunner::uploadVars(XLKd7Trigger* trigger) {
    // Paused once for all tries; the repetitions call startUploadVars directly and push nothing
    // more.
    pushPauseTrigger(trigger);
    startUploadVars(true);
}

void XScriptRunner::startUploadVars(bool showsWaiting) {
    auto* action = XActionDefault::create<XCRUploadKd7Vars>();
    action->request()->setVars(getUserKd7Var());
    // Only the first try shows the waiting message. The repetitions run without it.
    action->setPostWaitingMessage(showsWaiting);
    action->sendForOutcome(this, &XScriptRunner::uploadVarsFinished);
}

// The story goes on only when the server knows how far it is.
void XScriptRunner::uploadVarsFinished(XActionDefault* action) {
    static constexpr float secondsBetweenTries = 3;
    if (!getScript()) return;  // the scene is gone
    if (action->isSuccessed()) return popResumeTrigger();
    // The trigger stays paused meanwhile, and there is no limit to the number of tries.
    scheduleOnce(&XScriptRunner::uploadVarsAgain, secondsBetweenTries);
}

void XScriptRunner::uploadVarsAgain(float) {
    // When the script has been stopped or the game is returning to the cover, the tries end and
    // the trigger is not resumed.
    if (getScript()->isRun() && !XActionDefault::isReturningToCover()) startUploadVars(false);
}

// ---------------------------------------------------------------- texts and pictures

template <class Overlay>
static void showOverlay(XLKd7Trigger* trigger) {
    // The trigger is handed over before show, so that the overlay has something to pause when it
    // appears.
    Overlay* overlay = Overlay::create(trigger->nextText());
    overlay->setTrigger(trigger);
    overlay->show();
}

void XScriptRunner::showEdict(XLKd7Trigger* trigger) { showOverlay<XNodeEdicts>(trigger); }
void XScriptRunner::showRollingText(XLKd7Trigger* trigger) { showOverlay<XNodePushStrings>(trigger); }

void XScriptRunner::showText(XLKd7Trigger* trigger) {
    static constexpr int smallest = 36;
    static constexpr Vec2 aboveCentre{0, 20};
    const std::string text = trigger->nextText();
    // A size of 0 or 20 becomes 36, while 48 stays 48. The result is multiplied by the toolbar's
    // scale and rounded down: 36 at a scale of 1.5 gives 54.
    const auto size = static_cast<float>(std::max(trigger->nextParameter(), smallest));
    // Left only after both arguments have been read. No trigger is paused yet, so an empty text
    // does not hold up the story.
    if (text.empty()) return;

    XNodeShowText* node = XNodeShowText::create();
    node->setCoreText(XUserUtil::fillNameInRichText(text),
                      std::floor(size * XLMultiResolutionManager::sharedManager()->scaleXLToolbar()));
    node->setPosition(_screenHalfPos + aboveCentre);
    // This call already pauses the trigger; the node has no show of its own for that.
    node->setTrigger(trigger);
    toolbar()->addChild(node);
}

void XScriptRunner::showOpenCG(XLKd7Trigger* trigger) {
    XNodeOpenCG* pictures = XNodeOpenCG::create();
    pictures->setTrigger(trigger);
    pictures->show();
}

static constexpr int backgroundTag = 100;

// "#204060" is a colour, anything else a picture.
static Node* createBackground(const std::string& name) {
    if (name.starts_with('#')) {
        // The upper byte makes the colour opaque: "#204060" becomes 0xFF204060.
        const int color = XLStringUtil::hexstr2int(name.substr(1)) | static_cast<int>(0xFF000000);
        return XLLayerColor::create(color, _screenSize);
    }
    const bool isPicture = name.ends_with("png") || name.ends_with("jpg");
    // Any other ending, and an empty name too, gives null, and setBackground then leaves the
    // screen as it is.
    return isPicture ? XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createGraph(name) : nullptr;
}

void XScriptRunner::setBackground(XLKd7Trigger* trigger) {
    Node* background = createBackground(trigger->nextText());
    // Read before the test for null, so that the command has used up its arguments in either case.
    const bool fades = trigger->nextParameter();
    if (!background) return;

    background->setAnchorIgnored(false);
    background->setAnchorPoint(XL_LEFT_BOTTOM);
    XLNodeUtil::fillScreen(background);
    // A new background is laid over those already there. The shared tag is what clearBackground
    // finds them by, and it repeats the search until none is left.
    toolbar()->addChild(background, 0, backgroundTag);
    if (!fades) return;

    // Only a background that fades in makes the story wait, for the one second of the fade; the
    // last action of the sequence then releases the trigger.
    pushPauseTrigger(trigger);
    background->setOpacity(0);
    background->runAction(Sequence::create(FadeTo::create(1, 255), getPopTriggerAction()));
}

void XScriptRunner::clearBackground(XLKd7Trigger*) {
    while (Node* background = toolbar()->getChildByTag(backgroundTag)) background->removeFromParent();
}
