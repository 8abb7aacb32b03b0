/*
 * Shows one text in a scrolling area, built anew for each text. The three setters differ in what
 * they take and how they make labels of it: two produce single letters, which showLetters sets in
 * lines, and the third one label that wraps by itself. All end in showBlock, which needs the
 * finished block and its height.
 */
#include "game/ui/mail/XMailScrollView.h"

#include "game/ui/common/picture/XChatLabelCache.h"
#include "game/ui/mail/XMailManager.h"
#include "xlib/list/XLScrollView.h"
#include "xlib/richtext/XLCoreNodesSupport.h"
#include "xlib/richtext/XLTextFlow.h"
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
    std::vector<Label*> letters;
    // A node that is no label casts to null, which showLetters takes for a line break.
    for (Ref* each : *XLCoreNodesSupport::sharedSupport()->createNodes(text, fontSize)) letters.push_back(as<XLLabelTTF>(each));
    showLetters(letters);
}

void XMailScrollView::setContentStr1(const std::string& text) {
    std::vector<Label*> letters;
    for (const std::string& character : XLStringUtil::splitToOneWord(text)) {
        const bool isBreak = character == "\n" || character == "\r";
        letters.push_back(isBreak ? nullptr : XChatLabelCache::sharedCache()->getCatchLabel(character));
    }
    showLetters(letters);
}

void XMailScrollView::setContentStr2(const std::string& base64) {
    // The width is fixed and the height left open at 0, so the text decides it. That height is
    // read below.
    XLLabelTTF* label = XLLabelTTF::create(XMailManager::getMailDecodeContentFromStr(base64), Size(getContentSize().width, 0),
                                           fontSize, AlignX::Left, AlignY::Top);
    label->setExactFontSize(fontSize);
    label->setAnchorPoint(XL_LEFT_TOP);
    showBlock(label, label->getContentSize().height);
}

void XMailScrollView::showLetters(const std::vector<Label*>& letters) {
    XLNode* block = XLNode::create();
    XLTextFlow flow(block, getContentSize().width, lineHeight);
    for (Label* letter : letters) {
        if (!letter) {
            flow.startLine(lineHeight);
            continue;
        }
        // Letters come with the room above and below them, and those of a rich text larger than they were asked for.
        letter->setScale(lineHeight / std::max(letter->getContentSize().height, lineHeight));
        // By now the letter is at most 20 high: one of 30 was scaled by 20 / 30, one of 16 by 20 /
        // 20 = 1, so small letters are not enlarged.
        flow.add(letter);
    }
    // The flow's y falls as lines are added, and the last line needs its own height too: at y =
    // -40 the block is 20 + 40 = 60 high.
    showBlock(block, lineHeight - flow.getY());
}

// The old view goes first, because removing the children later would take the new one with it. The
// block's top is put at the full height, so that it hangs down to 0 and fills the content exactly.
void XMailScrollView::showBlock(Node* block, float height) {
    removeAllChildren();
    XLScrollView* view = XLScrollView::createIn(this);
    block->setPosition(0, height);
    view->addChild(block);
    view->setContentSize({getContentSize().width, height});
    // Start at the end of the range where the top of the text is in view.
    view->setContentOffset(view->getMinOffset());
}
