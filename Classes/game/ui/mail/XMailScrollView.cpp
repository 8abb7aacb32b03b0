#include "game/ui/mail/XMailScrollView.h"

#include "game/ui/common/picture/XChatLabelCache.h"
#include "game/ui/mail/XMailManager.h"
#include "xlib/list/XLScrollView.h"
#include "xlib/richtext/XLCoreNodesSupport.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLLabelTTF.h"

static constexpr float fontSize = 20, lineHeight = 20;

XMailScrollView* XMailScrollView::createIn(Node* container) {
    XMailScrollView* view = create(container->getContentSize());
    container->addChild(view);
    return view;
}

bool XMailScrollView::init(const Size& size) {
    if (!XLNode::init()) return false;
    setContentSize(size);
    return true;
}

void XMailScrollView::setContentStr(const std::string& base64) {
    const std::string text = XMailManager::getMailDecodeContentFromStr(base64);
    std::vector<Node*> pieces;
    for (Ref* each : *XLCoreNodesSupport::sharedSupport()->createNodes(text, fontSize)) pieces.push_back(as<XLLabelTTF>(each));
    if (pieces.empty()) return setContentStr1(text);
    showPieces(pieces);
}

void XMailScrollView::setContentStr1(const std::string& text) {
    std::vector<Node*> pieces;
    for (const std::string& character : XLStringUtil::splitToOneWord(text)) {
        const bool isBreak = character == "\n" || character == "\r";
        pieces.push_back(isBreak ? nullptr : XChatLabelCache::sharedCache()->getCatchLabel(character));
    }
    showPieces(pieces);
}

void XMailScrollView::setContentStr2(const std::string& base64) {
    XLLabelTTF* label = XLLabelTTF::create(XMailManager::getMailDecodeContentFromStr(base64), Size(getContentSize().width, 0),
                                           fontSize, AlignX::Left, AlignY::Top);
    label->setExactFontSize(fontSize);
    label->setAnchorPoint(XL_LEFT_TOP);
    showBlock(label, label->getContentSize().height);
}

void XMailScrollView::showPieces(const std::vector<Node*>& pieces) {
    XLNode* block = XLNode::create();
    Vec2 pen;
    for (Node* piece : pieces) {
        // Letters come with the room above and below them, and those of a rich text larger than they were asked for.
        if (piece) piece->setScale(lineHeight / std::max(piece->getContentSize().height, lineHeight));
        const float width = piece ? piece->getContentSize().width * piece->getScaleX() : 0;
        if (!piece || pen.x + width > getContentSize().width) pen = {0, pen.y - lineHeight};
        if (!piece) continue;
        piece->setAnchorPoint(XL_LEFT_TOP);
        piece->setPosition(pen);
        block->addChild(piece);
        pen.x += width;
    }
    showBlock(block, lineHeight - pen.y);
}

void XMailScrollView::showBlock(Node* block, float height) {
    removeAllChildren();
    XLScrollView* view = XLScrollView::createIn(this);
    block->setPosition(0, height);
    view->addChild(block);
    view->setContentSize({getContentSize().width, height});
    view->setContentOffset(view->getMinOffset());
}
