/*
 * Reads a layout by name and centres it over a grey layer in a new scene.
 */
#include "shell/LayoutScene.h"

#include "xlib/layout/XLXUIReader.h"

Scene* createLayoutScene(const std::string& name) {
    XLNode* layout = XLXUIReader::sharedReader()->createNodeFromName(name);
    if (!layout) return nullptr;
    Scene* scene = Scene::create();
    scene->addChild(ColorLayer::create(Color4B(96, 96, 96, 255)));
    // Anchored at its middle, so that the position below centres it.
    layout->setAnchorPoint(XL_HCENTER_VCENTER);
    layout->setPosition(Vec2(scene->getContentSize()) / 2);
    scene->addChild(layout);
    return scene;
}
