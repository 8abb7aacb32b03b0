/*
 * Sends damaged markup through the parser, the rich label and the two forms with a label per
 * character, then draws them together. One rich label serves all inputs, so each also meets what
 * the last one left in it.
 */
#include "tests/fuzz/kit/StageFuzz.h"
#include "xlib/richtext/XLCoreNodesSupport.h"
#include "xlib/richtext/XLCoreText.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/richtext/XLRichLabel.h"

struct RichTextFuzz : StageFuzz {
    RichTextFuzz() : StageFuzz(Form::Text, 200) {
        seeds = {
            "有效期<font color='#7CFC6A'>7天</font><br/>每日领取",
            "<font color='yellow'>城池</font><br/>\n先升级官府",
            "<font color=\"#FFD24A\">银币 +500<font>a</font></font>&lt;&#10;",
            "<b>关羽</b><br>x</br><![CDATA[<]]>\tLv.30",
        };
        label->fitInto({120, 60});
    }

    bool read(const std::string& input) override {
        XLCoreTextParser* name = XLCoreTextParser::create();
        // Escaped input may hold no markup, so it gives one element of text, or none if it is
        // empty.
        promise(name->parse(XLCoreTextParser::escape(input)) && name->getElements()->count() <= 1, "what is escaped stays text");
        label->setString(input);
        // Plain text comes back unchanged and has nothing more to show.
        return label->getString() != input;
    }

    // In the two forms that have a label for each character.
    void play(const std::string& input) override {
        XLNode* all = XLCoreNodesSupport::sharedSupport()->createNodeWithCoreText(input, 20, {100, 0});
        all->addChild(XLCoreText::create(input));
        all->addChild(label);
        show(all);
        // The label is used again, so it must not stay a child of this node.
        label->removeFromParent();
    }

    RefPtr<XLRichLabel> label = XLRichLabel::create("");
};
FUZZ_TARGET(RichTextFuzz)
