/*
 * Fills one row with an achievement's text, its rewards and the button that collects them, and
 * sends the request behind that button. When the answer comes, the cell announces the reward, has
 * the window rebuild its pages on the same category and hands the category rows from that answer
 * to the page. Window and page are found through XShiTuManager, since the cell keeps no pointer to
 * either.
 */
#include "game/ui/sect/pair/XUIShiTuAchievementRightCell.h"

#include "game/model/view/XIconCreator.h"
#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/goods/Currency.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/sect/pair/XUIShiTuAchievementCtrl.h"
#include "game/ui/sect/pair/XUIShiTuInfoCtrl.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIShiTuAchievementRightCell)

void XUIShiTuAchievementRightCell::loadData(XCAsObject* achievement) {
    setDataObj(achievement);
    getLabelName()->setString(achievement->getPropertyStdStr("成就内容"));
    showReward(1, getGraph1(), getLabel1());
    showReward(2, getGraph2(), getLabel2());
    showReward(3, getGraph3(), getLabel3());
    showReward(4, getGraph4(), getLabel4());
    // A collected achievement keeps its button closed even if the other flag still says that it
    // can be collected.
    const bool isCollected = achievement->getPropertyBool("是否领取");
    getButtonGet()->setString(XLLocal::localized(isCollected ? "已领取" : "领 取"));
    getButtonGet()->setEnabled(!isCollected && achievement->getPropertyBool("玩家是否可以领取"));
}

// The slot number completes the property names, so slot 2 reads "label2" and "image2". An amount
// below 1 clears the text, and a picture id of 0 leaves the placeholder as it is.
void XUIShiTuAchievementRightCell::showReward(int slot, XLGraph* place, XLLabelTTF* amountLabel) {
    static constexpr int intimacyPicture = 916, itemsIcon = 10000;
    const int amount = getDataObj()->getPropertyInt("label" + std::to_string(slot));
    amountLabel->setString(amount < 1 ? "" : shortAmountText(amount));

    const auto put = [&](XLGraph* picture, float scale, Vec2 offset) {
        if (!picture) return;
        picture->setScale(scale);
        // The offset goes to the placeholder, so it has to be applied before the swap.
        place->setPosition(place->getPosition() + offset);
        XLNodeUtil::replaceNode(this, picture, place);
    };
    const int id = getDataObj()->getPropertyInt("image" + std::to_string(slot));
    // Here the id is no picture number: the icon is found by the text in "inlay". That name
    // carries no slot number, so two slots with this id show the same icon.
    if (id == itemsIcon) put(XIconCreator::getDefault()->getGraph(getDataObj()->getPropertyStdStr("inlay")), 0.4f, {0, 2});
    else if (id == intimacyPicture) put(commonPicture(id), 0.8f, {-2, 1});
    else if (id != 0) put(commonPicture(id), 1, {});
}

void XUIShiTuAchievementRightCell::buttonGetClicked(Ref*) {
    auto* action = XActionDefault::create<XCRShiTuAchievement>();
    action->request()->setIsGet(true);
    action->request()->setNum(getDataObj()->getPropertyInt("第几条成就"));
    action->request()->setCategoryNum(getDataObj()->getPropertyInt("成就总类"));
    action->setOnlyOnStage(this);
    action->send(this, &XUIShiTuAchievementRightCell::handles);
}

void XUIShiTuAchievementRightCell::handles(XActionDefault* collection) {
    XWq3PopUpLabel::showReward(collection->getData()->getPropertyStdStr("领取成功信息"));
    const XShiTuManager* windows = XShiTuManager::sharedManager();
    XUIShiTuInfoCtrl* window = windows->getShiTuInfoCtrl();
    if (!window) return;
    // Read before refreshUI, which empties the container this cell sits in. The cell may be gone
    // after that call, so the lines below it use only locals and the answer.
    const int category = getDataObj()->getPropertyInt("成就总类");
    window->achievementCategory = category;
    window->refreshUI(true);
    if (XUIShiTuAchievementCtrl* page = windows->getShiTuAchievementCtrl())
        page->refresh(category, XUIShiTuAchievementCtrl::categoriesOf(collection));
}
