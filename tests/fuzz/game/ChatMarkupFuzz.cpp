/*
 * Feeds one text to the chat in two roles. read() sends it as a system notice and lists the
 * elements that the mark-up reader reports. play() sends it as a player's name and words, checks
 * that the list stays that of a plain line, and lastly puts it as a notice into a scroll view.
 */
#include "game/model/chat/ChatRecords.h"
#include "game/ui/chat/XUIChatController.h"
#include "game/ui/common/chat/ChatMarkup.h"
#include "game/ui/common/chat/ChatType.h"
#include "game/ui/common/chat/XChatScrollView.h"
#include "practice/chat/Chat.h"
#include "tests/fuzz/game/ClientFuzz.h"
#include "xlib/util/XLBase64.h"

// The input is a notice, in which mark-up counts, and also a player's name and words, in which it must not.
struct ChatMarkupFuzz : ClientFuzz<> {
    ChatMarkupFuzz() : ClientFuzz(Form::Text, 50) {
        server.edit([this](practice::Player&) {
            seeds = {"获得" + practice::equipLink(practice::specsOfGroup("IEquip").at(0).text("id")),
                     practice::heroLink(practice::specsOfGroup("IHero").at(0).text("id")) + "来投",
                     practice::battleLink("fight-1", "<战报>"),
                     R"(<player playerAtt="rival-01">刘备</player><vip vipAtt='u'>V</vip>)",
                     R"(<battleJT jtBattleAtt="0">看</battleJT><font color="ff0000">a&#10;b&amp;</font>)",
                     R"(<personalMine personalMineAtt="u,n">矿</personalMine><plant plantAtt="u,n">田</plant>)"};
        });
    }

    struct Tags : XmlHandler {
        // The space after each name keeps the names apart, so that two lists can be compared as
        // plain strings.
        void startElement(const std::string& name, const XmlAttributes&) override { names += name + " "; }
        std::string names;
    };
    static std::string tagsOf(const XCPChat* chat) {
        Tags tags;
        readChatMarkup(XUIChatController::getChatContentByType(chat), tags);
        return tags.names;
    }

    static XCPChat* line(int type, const std::string& text, const std::string& sender = {}) {
        std::string content;
        XLBase64::encode(text, content);
        XCPChat* chat = XCPChat::create();
        chat->setTypeId(type);
        chat->setContent(content);
        chat->setSenderUid(sender);
        chat->setSenderName(sender);
        return chat;
    }

    // An input whose list is exactly "a font " counts as turned down, so each seed has to bring
    // some other list.
    bool read(const std::string& input) override { return tagsOf(line(ChatType::System, input)) != "a font "; }

    void play(const std::string& input) override {
        XCPChat* said = line(ChatType::World, input, "u" + input);
        // Were "<b>" to get through from the name or the words, "b " would stand in the first list
        // and not in the second.
        promise(tagsOf(said) == tagsOf(line(ChatType::World, "x", "u")), "a player cannot write mark-up");
        XChatScrollView* view = XChatScrollView::create({200, 100});
        view->addPersonalMineContents(Array::createWith(line(ChatType::System, input)));
    }
};
FUZZ_TARGET(ChatMarkupFuzz)
