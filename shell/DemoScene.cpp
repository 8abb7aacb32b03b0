/*
 * Builds a start screen that works even without its pictures, and counts the clicks on its button.
 * init() lays the nodes from back to front, and onButton() writes into the label that init() has
 * left in a member.
 */
#include "shell/DemoScene.h"

static Node* buttonFace(const char* text, Color3B color) {
    auto* picture = Sprite::create("xui/button_start.png");
    // Without the picture a plain coloured layer takes its place, so the button can still be seen
    // and pressed.
    Node* face = picture ? static_cast<Node*>(picture) : ColorLayer::create({181, 98, 42, 255}, {180, 60});
    face->setColor(color);
    auto* label = Label::create(text, Label::systemFont, 24);
    label->setPosition(Vec2(face->getContentSize()) / 2);
    face->addChild(label);
    return face;
}

bool DemoScene::init() {
    if (!Scene::init()) return false;
    const Size size = getContentSize();
    if (auto* picture = Sprite::create("xui/ui_cover.png")) {
        picture->setPosition(Vec2(size) / 2);
        // The larger ratio covers the whole screen: a 500 x 500 picture on 1000 x 500 is doubled,
        // and its overhang lies outside.
        picture->setScale(std::max(size.width / picture->getContentSize().width, size.height / picture->getContentSize().height));
        addChild(picture);
    }
    auto* title = Label::create("欢迎，将军", Label::systemFont, 56);
    title->setColor({255, 236, 180});
    title->setPosition(size.width / 2, size.height * 0.82f);
    addChild(title);

    // Two separate faces, since a node can have only one parent; the darker one shows while
    // pressed.
    auto* button = ImageItem::create(buttonFace("开始游戏", {255, 255, 255}), buttonFace("开始游戏", {170, 170, 170}), nullptr, this,
                                     objectSelector(&DemoScene::onButton));
    auto* menu = Menu::createWith(button);
    menu->setPosition(size.width / 2, size.height * 0.2f);
    addChild(menu);

    _answer = Label::create("", Label::systemFont, 18);
    _answer->setPosition(size.width / 2, size.height * 0.08f);
    addChild(_answer);
    return true;
}

void DemoScene::onButton(Ref*) { _answer->setString("点击次数：" + std::to_string(++_clicks)); }
