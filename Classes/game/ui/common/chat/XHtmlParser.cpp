/*
 * Builds one chat line from its mark-up, as single characters and link buttons set one after the
 * other by a text flow. During initHtmlParse the reader calls startElement, text and endElement;
 * the first leaves the kind and attribute of the element in fields, and text picks by them between
 * characters and a link. A tap comes later through handleBtnClick, which passes it to the delegate
 * by the kind kept as the link's tag.
 */
#include "game/ui/common/chat/XHtmlParser.h"

#include "game/model/chat/ChatRecords.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/view/XPEquip.h"
#include "game/model/view/XPHero.h"
#include "game/ui/common/chat/ChatMarkup.h"
#include "game/ui/common/picture/XChatLabelCache.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/util/XLColor.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLMenu.h"

static constexpr float lineStep = 30, wrapGap = 2;
static constexpr Color3B red{255, 0, 0}, yellow{228, 227, 62};

// These values index the table of tags and are also the tags of the link nodes, so both lists must
// keep the same order.
enum { PlainText, ItemLink, PlayerLink, BattleLink, HeroLink, LegionBattleLink, VipLink, MineLink, FarmLink };

// By kind.
static constexpr struct {
    const char *tag, *attribute;
    Color3B color;
} tags[] = {
    {"font", "color", {}},           {"itemBtn", "itemAtt", {}},
    {"player", "playerAtt", yellow}, {"battle", "battleAtt", red},
    {"hero", "heroAtt", {}},         {"battleJT", "jtBattleAtt", red},
    {"vip", "vipAtt", red},          {"personalMine", "personalMineAtt", red},
    {"plant", "plantAtt", red},
};

// A line whose font names no colour goes on with that of the line before it.
static Color3B s_defaultColor;

bool XHtmlParser::initHtmlParse(const std::string& markup, int width) {
    if (!XLNode::init()) return false;
    setAnchorPoint(XL_LEFT_TOP);
    std::string valid = markup;
    // The repair works in place, hence the copy of the markup.
    XLStringUtil::fix_utf8_string(valid);
    _width = static_cast<float>(width);
    _flow = {this, _width - 1, lineStep + wrapGap};  // what reaches the width begins the next line
    readChatMarkup(valid, *this);
    for (const Node* piece : getChildren()) {
        const Size size = piece->getContentSize();
        // Pieces lie at y = 0 or below, so depth is height minus y: a piece 30 high at y = -32
        // reaches down to 62.
        _drawnSize = {std::max(_drawnSize.width, piece->getPositionX() + size.width),
                      std::max(_drawnSize.height, size.height - piece->getPositionY())};
    }
    return true;
}

void XHtmlParser::startElement(const std::string& tag, const XmlAttributes& attributes) {
    const auto* found = std::ranges::find(tags, tag, [](const auto& each) { return std::string_view(each.tag); });
    // The place in the table is the kind. A name that is not in it gives nothing, and its text is
    // dropped.
    _tagKind = found == std::end(tags) ? nothing : static_cast<int>(found - tags);
    if (_tagKind == nothing) return;
    const bool has = attributes.has(found->attribute);
    const std::string& value = attributes.get(found->attribute);
    // A link tag without its attribute clears the one left by an earlier link. A font leaves it
    // alone and sets the colour: 0xe4e33e becomes 228, 227, 62.
    if (_tagKind != PlainText) _attribute = has ? String::create(value) : nullptr;
    else if (has) s_defaultColor = colorFromRGB(XLStringUtil::hexstr2int(value));
}

void XHtmlParser::text(const std::string& text) {
    if (_tagKind == PlainText) addCharacters(text);
    else if (_tagKind != nothing) addLink(text);
}

void XHtmlParser::addCharacters(const std::string& text) {
    // Each character is a piece of its own, so the flow can wrap between any two; a link goes in
    // whole.
    for (const std::string& character : XLStringUtil::splitToOneWord(text)) {
        if (character == "\n") {
            // A line break passes 30 here, not the 32 that the flow was set up with.
            _flow.startLine(lineStep);
            continue;
        }
        Label* glyph = XChatLabelCache::sharedCache()->getCatchLabel(character);
        // The cache is asked by character alone, so the colour has to be set on every glyph.
        glyph->setColor(s_defaultColor);
        _flow.add(glyph);
    }
}

// ---------------------------------------------------------------- links

// The first thing that this player has said, of what is still known.
static XCPChat* chatOf(const std::string& senderUid) {
    const XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    if (!profile || !profile->getPChats()) return nullptr;
    for (Ref* each : *profile->getPChats()->getSource()) {
        auto* chat = as<XCPChat>(each);
        if (chat && chat->getSenderUid() == senderUid) return chat;
    }
    return nullptr;
}

// Gives the link a model made from the item's spec, and the model's colour. For an unknown id the
// link stays without a model, and a tap on it reports null.
template <class Model>
static void showModel(XChatMenuItem* link, const std::string& id) {
    XCItemSpec* spec = XCItemSpecManager::sharedManager()->getItemForID(id);
    Model* model = spec ? Model::create(spec) : nullptr;
    if (!model) return;
    link->setUserObject(model);
    link->setStringColor(model->getColor());
}

// In the letters of the text around it. One that no line could hold is cut short.
static XChatMenuItem* createLink(const std::string& text, float widest) {
    const Label* measure = Label::create(text, Label::systemFont, XChatLabelCache::fontSize);
    const Size size{std::min(measure->getContentSize().width, widest), measure->getLineHeight()};
    XLNode* content = XLNode::create();
    content->setContentSize(size);

    XChatMenuItem* link = XChatMenuItem::create(content);
    link->getLabelTTF()->setFont(Label::systemFont, XChatLabelCache::fontSize);
    link->setString(text);
    if (size != measure->getContentSize()) link->getLabelTTF()->fitInto(size);
    return link;
}

void XHtmlParser::addLink(const std::string& text) {
    XChatMenuItem* link = createLink(text, _width);
    const Size size = link->getContentSize();
    link->setAnchorPoint(XL_LEFT_TOP);
    link->setTag(_tagKind);

    // A default colour in the table means that the tag sets none; items and heroes take theirs
    // from the model.
    if (tags[_tagKind].color != Color3B()) link->setStringColor(tags[_tagKind].color);
    // Without an attribute the link is shown but gets no target, so a tap calls nothing.
    if (_attribute) {
        const std::string& id = _attribute->getText();
        if (_tagKind == ItemLink) showModel<XPEquip>(link, id);
        if (_tagKind == HeroLink) showModel<XPHero>(link, id);
        // Null when nothing by that sender is known, and the delegate then gets null.
        if (_tagKind == PlayerLink || _tagKind == VipLink) link->setUserObject(chatOf(id));
        link->setCurrentAtt(_attribute);
        link->setTarget(this, &XHtmlParser::handleBtnClick);
    }

    // A menu item takes touches through its menu. The menu gets the link's size, since the flow
    // places the menu and not the link.
    XLMenu* menu = XLMenu::create();
    menu->setContentSize(size);
    menu->addChild(link);
    _flow.add(menu);
}

void XHtmlParser::handleBtnClick(Ref* sender) {
    auto* link = as<XChatMenuItem>(sender);
    if (!link) return;
    link->runAction(Sequence::create(ScaleTo::create(0.2f, 1.2f), ScaleTo::create(0.2f, 1)));
    XHtmlParserDelegator* delegate = getDelegate();
    // The delegate is held weakly, so it may be gone while the line is still there.
    if (!delegate) return;
    Ref* model = link->getUserObject();
    String* attribute = link->getCurrentAtt();
    // Items, players, heroes and vip links hand over the object found when the line was built; the
    // others hand over the attribute's text.
    switch (link->getTag()) {
        case ItemLink: return delegate->itemBtnClickCallback(as<XPEquip>(model));
        case PlayerLink: return delegate->itemPlayerClickCallback(as<XCPChat>(model));
        case BattleLink: return delegate->itemBattleClickCallback(attribute);
        case HeroLink: return delegate->itemHeroClickCallback(as<XPHero>(model));
        case LegionBattleLink: return delegate->itemJTBattleClick(attribute);
        case VipLink: return delegate->itemVipClickCallback(as<XCPChat>(model));
        case MineLink: return delegate->personalMineClickCallback(attribute);
        case FarmLink: return delegate->plantClickCallback(attribute);
    }
}
