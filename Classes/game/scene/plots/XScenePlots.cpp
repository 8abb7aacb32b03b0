/*
 * Runs a scene of plots around one cycle: a counted request goes out, and its answer reaches
 * serviceFinished, which opens plots, updates the records, lists the thefts and hands each record
 * to its plot. Loads start when the scene is ready, when the player's rights change, after a lost
 * answer, or by a tap on an outdated map. _isOutdated is set by a failed load or changed rights
 * and cleared by an answer; while it is set, taps do not reach the plots. Keys, plot class and
 * view all come from _kind, so initWithKind has to run before any of this.
 */
#include "game/scene/plots/XScenePlots.h"

#include "game/model/chat/ChatRecords.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/scene/plots/XToolbarPlots.h"
#include "game/ui/common/chat/XChatScrollView.h"
#include "game/ui/common/plots/CountedRequest.h"
#include "game/ui/common/plots/OwnerBadges.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLBase64.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XScenePlots)

bool XScenePlots::initWithKind(const Kind& kind) {
    if (!XSceneScript::init()) return false;
    _kind = kind;
    setLevel(kind.level);
    return true;
}

Rect XScenePlots::getMapViewRect() const { return getMapCorner(_kind.view); }

XLController* XScenePlots::createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) {
    XLController* controller = createCtrlOfKind({&_kind.plots, 1}, info, stream);
    if (auto* plot = as<XControllerPlot>(controller)) {
        // The index is the plot's place in _plots, so it is taken before the plot is added.
        // serviceFinished and readRecords find plots by it.
        plot->setindex(static_cast<int>(_plots.size()));
        plot->setPlotScene(this);
        _plots.emplace_back(plot);
    }
    return controller ? controller : XSceneScript::createCtrlWithInfo(info, stream);
}

void XScenePlots::ready() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // A registered badge goes before the player's own profile. With neither, the uid stays empty.
    if (const XNodeOwnerBadge* victim = getVictimBadge()) _ownerUid = victim->getOwnerUid();
    else if (profile) _ownerUid = profile->getUid();
    XSceneScript::ready();
    // Must come before reload, or the request that reload sends would be forgotten too.
    forgetRequestsInFlight();
    reload();
    auto* center = XUserProfileNotifCenter::sharedCenter();
    center->addListObserver(this, &XScenePlots::answerLost, {center->lostAnswer});
    if (getVictimBadge()) return;
    // Taken before the observer is added, so that the first notice is compared with the rights at
    // the first load.
    _rights = rightsOfPlayer();
    center->addListObserver(this, &XScenePlots::rightsChanged,
                            {"level", "vipLevel", "isVipAlive", "shortVipType", "lastChargeTime", center->newSettings});
}

// ---------------------------------------------------------------- the plots

void XScenePlots::load(XActionDefault* action) {
    if (action && PlotScene::current() == this)
        sendCounted(action, this, &XScenePlots::serviceFinished, [this] { _isOutdated = true; });
}

void XScenePlots::sendByClock(XActionDefault* action, const XActionListener<XScenePlots>& succeeded) {
    if (PlotScene::current() != this) return;
    // The action keeps quiet about its errors, because clockRequestFailed decides which of them
    // the player reads.
    action->setPostErrorMessage(false);
    sendCounted(action, this, succeeded, &XScenePlots::clockRequestFailed);
}

void XScenePlots::clockRequestFailed(XActionDefault* action) {
    // A refusal is shown and not repeated. Any other failure leads to a plain load after 3
    // seconds, whatever the first request was, and a failure of that load comes back here, until
    // one succeeds, is refused or finds the scene left.
    if (action->isRefused()) XLPostMessage(action->getErrorMsg());
    else scheduleOnce(&XScenePlots::reloadByClock, 3);
}

void XScenePlots::reloadByClock(float) { sendByClock(createLoadRequest(), &XScenePlots::serviceFinished); }

// Once and without a word: after a failure that he reads, this would be called again.
void XScenePlots::answerLost() {
    XActionDefault* action = createLoadRequest();
    action->setPostErrorMessage(false);
    load(action);
}

void XScenePlots::layerPanZoomClickedAtPoint(XLLayerPanZoom* layer, Vec2 point, int count) {
    // On an outdated map a tap only reloads, and while a request is out it does nothing, so taps
    // cannot pile up requests.
    if (!_isOutdated) XSceneScript::layerPanZoomClickedAtPoint(layer, point, count);
    else if (!isRequestInFlight()) reload();
}

// His level and his payments open plots, and decide who works there.
XScenePlots::Rights XScenePlots::rightsOfPlayer() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    if (!profile) return {};
    const auto* settings = XGlobalDefinition::sharedInstance()->getUserProfileDefinition();
    return {profile->getLevel(),
            profile->getVipLevel(),
            profile->getIsVipAlive(),
            profile->getShortVipType(),
            profile->getLastChargeTime(),
            settings->getPlantSearchLevelUp(),
            settings->getPersonalMineSearchLevelUp()};
}

// Any answer may repeat them, also that to a reload.
void XScenePlots::rightsChanged() {
    const Rights rights = rightsOfPlayer();
    // The new rights are stored even when they are equal. Without this return, a reload whose
    // answer repeats the profile would start the next reload.
    if (std::exchange(_rights, rights) == rights) return;
    // Set before reload, which sends nothing while another scene is current. The mark then stays,
    // and a later tap asks for the plots.
    _isOutdated = true;
    reload();
}

void XScenePlots::serviceFinished(XActionDefault* answer) {
    _isOutdated = false;
    const XCAsObject& data = *answer->getData();
    const int count = data.getPropertyInt(_kind.countKey);
    for (const auto& plot : _plots) {
        // A count of 3 opens the plots 0, 1 and 2. This happens at every answer, so an heir's open
        // has to bear being called again.
        if (plot->getindex() < count) plot->open();
    }
    readRecords(data.getPropertyArray(_kind.listKey));
    showAnswer(data);
    showThefts(data.getPropertyArray("stolenRecord"));

    const long long nowTime = asLong(data.getProperty("nowTime"));
    // All known records are handed out, also those that this answer left out, so that their plots
    // get the new server time as well.
    for (const auto& [index, record] : _records) _plots[index]->receiveData(record, nowTime);
}

// Windows hold the records, so later answers change them in place.
void XScenePlots::readRecords(const Array* rows) {
    for (const XCAsObject* row : objectsOf<XCAsObject>(rows)) {
        const int index = row->getPropertyInt(_kind.idKey);
        // A row that names no plot of this map is dropped. This keeps every key of _records a
        // valid index into _plots.
        if (index < 0 || index >= std::ssize(_plots)) continue;
        RefPtr<XCAsObject>& record = _records[index];
        if (!record) record = createRecord();
        fillRecord(record.get(), *row);
    }
}

XCAsObject* XScenePlots::getRecord(int index) const {
    const auto found = _records.find(index);
    return found == _records.end() ? nullptr : found->second.get();
}

Array* XScenePlots::getRecords() const {
    Array* records = Array::create();
    // They come by rising index, and plots without a record are skipped, so a place in this array
    // is not the index of a plot.
    for (const auto& [index, record] : _records) records->addObject(record.get());
    return records;
}

// ---------------------------------------------------------------- thefts

void XScenePlots::showThefts(const Array* thefts) {
    const auto* toolbar = as<XToolbarPlots>(getToolbar());
    Node* box = toolbar && toolbar->getBar() ? toolbar->getBar()->getStolenRecords() : nullptr;
    if (!box) return;

    Array* chats = Array::create();
    for (const XCAsObject* theft : objectsOf<XCAsObject>(thefts)) {
        XCPChat* chat = XCPChat::create();
        chat->setContent(XLBase64::encode(getTheftLine(*theft)));
        chat->setSenderUid(theft->getPropertyStdStr("thiefId"));
        chat->setSenderName(theft->getPropertyStdStr("thiefName"));
        chat->setTypeId(_kind.chatType);
        // The count does not include this chat yet, so the thefts are numbered 1, 2, 3 in the
        // order of the answer.
        chat->setSendTime(chats->count() + 1);
        chats->addObject(chat);
    }
    box->removeAllChildren();
    XChatScrollView* list = XChatScrollView::createIn(box);
    list->setEmptyMessage("暂无摸金信息");
    list->addPersonalMineContents(chats);
}
