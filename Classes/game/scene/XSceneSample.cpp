/*
 * Shows the building blocks of the interface at work in one sample scene. The toolbar adds a menu
 * whose buttons open a panel, a reward pop-up, a question, a tip and the world scene. The scene
 * itself turns flagged sprites into walkers that repeat an action from a file, and passes rolling
 * text from its script to the message display. The panel combines a table, a slider and a text
 * field, and receives the callbacks of the first two itself.
 */
#include "game/scene/XSceneSample.h"

#include "game/request/XActionDefault.h"
#include "game/scene/XWorld.h"
#include "game/ui/common/XWq3SimpleSlider.h"
#include "game/ui/common/XWq3TipNode.h"
#include "service/action/XCActionManager.h"
#include "service/event/XCEventTypes.h"
#include "xlib/action/XLActionCreator.h"
#include "xlib/action/XLSequence.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/list/XLTableView.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLMenuItem.h"
#include "xlib/widget/XLTextFieldTTF.h"

namespace {

class XCellSample : public XLXUIRow {
    XL_LAYOUT(XCellSample, XLXUIRow, "sample_row")
    XL_NODE(XLLabelTTF, LabelName)
    XL_HANDLER(buttonBuyClicked)
};

// Is its own table delegate and the target of its slider, so both report to methods of this class.
class XUISampleCtrl : public XLUIViewController, public XLTableViewDelegate {
    XL_PANEL(XUISampleCtrl, XLUIViewController, "sample_panel", dimmed)
    XL_NODE(Node, Container)
    XL_NODE(XLLabelTTF, LabelNumber)
    XL_NODE(Node, SliderNode)
    XL_NODE(Node, FieldNode)

    void viewDidLoad() override;
    void tableViewSetupCell(XLTableView* table, XLTableViewCell* cell) override;
    void sliderMoved(Ref* slider);
};

class XMenuSample : public XLXUINode {
    XL_LAYOUT(XMenuSample, XLXUINode, "sample_menu")
    XL_HANDLER(buttonPanelClicked)
    XL_HANDLER(buttonRewardClicked)
    XL_HANDLER(buttonConfirmClicked)
    XL_HANDLER(buttonTipClicked)
    XL_HANDLER(buttonSceneClicked)

    void confirmed(bool yes);
};

// Somebody who goes his way again and again. The way itself shows him.
class XWalkerSample : public XLController {
    XL_CLASS(XWalkerSample, XLController)
    void ready() override;
    // Calls itself again through the action it starts, so one call from ready keeps the walker
    // going.
    void walk();
};

// These four classes live in the unnamed namespace and can only be named in this file, so they are
// registered inside it.
XL_REGISTER(XWalkerSample)
XL_REGISTER(XCellSample)
XL_REGISTER(XUISampleCtrl)
XL_REGISTER(XMenuSample)

void XWalkerSample::ready() {
    // Hidden until the action makes him visible; an action file that never does so leaves him
    // unseen.
    getNode()->setVisible(false);
    walk();
}

void XWalkerSample::walk() {
    // The sprite holds only a number: its first parameter picks a text of the scene's script, and
    // that text is the name of the action file.
    const std::string way = getSceneKd7()->getScript()->getText(getNodeSpritePro()->getParameter(0));
    const Array* actions = XLActionCreator::sharedCreator()->createActionsWithFile(way, XLBundleDir::Action);
    // The call at the end of the sequence starts the next round, which reads the file again. If
    // the file yields no action, nothing is started and the walker stays as he is.
    if (auto* action = actions->at<FiniteAction>(0)) getNode()->runAction(XLSequence::create(action, Call::create(this, &XWalkerSample::walk)));
}

void XCellSample::buttonBuyClicked(Ref*) { XLPostMessage(getLabelName()->getString()); }

void XUISampleCtrl::viewDidLoad() {
    Array* goods = Array::create();
    // Each name becomes one item of the table and comes back in tableViewSetupCell as the item of
    // its cell.
    for (const char* name : {"青龙刀", "丈八矛", "方天戟", "雌雄剑", "诸葛弩", "赤兔马", "的卢马", "锁子甲"})
        goods->addObject(String::create(name));
    XLTableView::createIn(getContainer(), this)->setItems(goods, false);

    XWq3SimpleSlider* slider = XWq3SimpleSlider::create();
    // The range must be set before use: the number shown by sliderMoved then runs from 1 to 50.
    slider->setMinMaxValue(1, 50, 1);
    slider->setScale(0.7f);
    slider->setDelegate(this, &XUISampleCtrl::sliderMoved);
    getSliderNode()->addChild(slider);

    auto* field = XLTextFieldTTF::create(XLLocal::localized("点此输入"), getFieldNode()->getContentSize(), AlignX::Center);
    // Half the size of the node is its middle: in a node of 200 by 40 the field is placed at (100,
    // 20).
    field->setPosition(Vec2(getFieldNode()->getContentSize()) / 2);
    getFieldNode()->addChild(field);
}

void XUISampleCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    XCellSample* row = XCellSample::create();
    // An item that is not a String leaves the label with the text of the layout.
    if (auto* name = as<String>(cell->getItem())) row->getLabelName()->setString(name->getText());
    cell->setContent(row);
}

// The cast is used unchecked, so this handler may only be attached to an XLSlider, as viewDidLoad
// does.
void XUISampleCtrl::sliderMoved(Ref* slider) { getLabelNumber()->setNumber(as<XLSlider>(slider)->getValue()); }

void XMenuSample::buttonPanelClicked(Ref*) { XUISampleCtrl::create()->showByDefaultAnim(); }

void XMenuSample::buttonRewardClicked(Ref*) {
    XCActionManager::sharedManager()->initEngine(XC_ACTION_SERVICE);
    XActionDefault* action = XActionDefault::create("HeartbeatAction");
    // The reward text is fixed here and does not depend on what the server answers; the line break
    // puts each reward on its own line.
    action->setPopUpLabel("元宝+100\n粮草+2000", nullptr, XL_HCENTER_VCENTER);
    action->execute();
}

// The choice arrives later in confirmed, true for yes, so nothing that depends on it may stand
// here.
void XMenuSample::buttonConfirmClicked(Ref*) { XLPostConfirm("敌军已至，是否出征？", {this, &XMenuSample::confirmed}, 0, "军情"); }

void XMenuSample::confirmed(bool yes) { XLPostMessage(yes ? "大军出征" : "坚守不出"); }

void XMenuSample::buttonTipClicked(Ref* sender) {
    XWq3TipNode::showm(sender, "军械库出售兵器与坐骑，价格每日变动。", {334, 84}, -100, 0);
}

void XMenuSample::buttonSceneClicked(Ref*) {
    // The scene is replaced and not stacked, so there is no sample scene beneath the world to
    // return to.
    Stage::get().replaceScene(Transition::fadeThrough(0.5f, XWorld::sharedWorld()->frontScene()));
}

}  // namespace

// These two are declared in the header and therefore registered outside the unnamed namespace.
XL_REGISTER(XSceneSample)
XL_REGISTER(XToolbarSample)

static constexpr int walkerFlag = 0x20000, rollingText = 18;

XLController* XSceneSample::createCtrlWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) {
    // Only this one bit decides: 0x20001 gives a walker, 0x10000 goes to the base class.
    if (!(info.flags & walkerFlag)) return XLSceneKd7::createCtrlWithInfo(info, stream);
    XWalkerSample* walker = XWalkerSample::create();
    // The walker has to exist first because the sprite is created with its controller. The sprite
    // also takes its data from the stream, which is why the base class is not called as well.
    walker->setNode(XLSpritePro::createWithInfo(info, stream, walker));
    return walker;
}

void XSceneSample::ready() {
    XLSceneKd7::ready();
    // Makes this scene the receiver of the script's actions, which arrive in executeAction.
    getScript()->setDelegate(this);
}

void XSceneSample::executeAction(int id, XLKd7Trigger* trigger) {
    // Any other id is ignored, so a new kind of script action needs its own case here.
    if (id == rollingText) XLPostMessage(trigger->nextText());
}

void XToolbarSample::setup() { addChild(XMenuSample::create(), true); }
