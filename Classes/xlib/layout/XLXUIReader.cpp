#include "xlib/layout/XLXUIReader.h"

#include "xlib/asset/XLJsonValueCache.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLJson.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLMenu.h"
#include "xlib/widget/XLMenuItem.h"

namespace {

enum class Kind { Image, Label, Layer, Layout, Node };

// The function that a button calls, and whose it is. The owner may go before its button does.
class ButtonFunction : public String {
public:
    ButtonFunction(const std::string& name, Ref* owner) : String(name), owner(owner) {}
    const WeakPtr<Ref> owner;
};

// What a layout says about one of its nodes. A missing key reads as 0, false or an empty text.
class Entry {
public:
    explicit Entry(const Json::Value& json) : _json(json) {}
    int number(std::string_view key) const { return asInt(jsonAt(_json, key)); }
    float length(std::string_view key) const { return static_cast<float>(std::clamp(number(key), -longest, longest)); }
    bool flag(std::string_view key) const { return asBool(jsonAt(_json, key)); }
    std::string text(std::string_view key) const { return asText(jsonAt(_json, key)); }
    int color(std::string_view key) const { return XLStringUtil::hexstr2int(text(key)); }

    Vec2 position() const { return {length("x"), length("y")}; }
    Size size() const { return {length("width"), length("height")}; }

    Kind kind() const {
        const std::string type = text("@type");
        for (auto [ending, kind] : {std::pair<std::string_view, Kind>{"CCSprite", Kind::Image},
                                    {"CCLabel", Kind::Label},
                                    {"CCLayer", Kind::Layer},
                                    {"CCXUI", Kind::Layout}}) {
            if (type.ends_with(ending)) return kind;
        }
        return Kind::Node;
    }

    float anchorX() const {
        const std::string type = text("anchorTypeX");
        return type == "HCenter" ? 0.5f : type == "Right" ? 1.0f : 0.0f;
    }
    // The point (x, y) of the node's box, counted from its bottom (up) or its top.
    Vec2 anchor(bool up) const {
        const std::string type = text("anchorTypeY");
        if (type == "VCenter") return {anchorX(), 0.5f};
        const bool isTop = type.empty() || type == "Top", isBottom = type == "Bottom";
        return {anchorX(), (up ? isTop : isBottom) ? 1.0f : 0.0f};
    }

    AlignX alignX() const {
        const std::string type = text("hAlign");
        return type == "HCenter" ? AlignX::Center : type == "Right" ? AlignX::Right : AlignX::Left;
    }
    AlignY alignY() const {
        const std::string type = text("vAlign");
        return type == "VCenter" ? AlignY::Center : type == "Bottom" ? AlignY::Bottom : AlignY::Top;
    }

private:
    static constexpr int longest = 100000;  // far beyond any screen, and small enough to reckon with
    const Json::Value& _json;
};

// A layout while it is measured or built. One that lies within itself would have no end.
class OpenLayout {
public:
    explicit OpenLayout(const Json::Value& layout) { _all.push_back(&layout); }
    OpenLayout(const OpenLayout&) = delete;
    ~OpenLayout() { _all.pop_back(); }
    static bool isOpen(const Json::Value& layout) { return std::ranges::find(_all, &layout) != _all.end(); }

private:
    inline static std::vector<const Json::Value*> _all;
};

// Null when there is none of this name, and for one that is open.
const Json::Value& findLayout(std::string_view name) {
    constexpr std::string_view ending = ".xui";
    std::string fullName(name);
    if (!name.ends_with(ending)) fullName += ending;
    const Json::Value& layout = XLJsonValueCache::sharedCache()->getJsonValueForName(fullName);
    return OpenLayout::isOpen(layout) ? Json::Value::nullSingleton() : layout;
}

// The box around all entries, y down.
Rect boundsOf(const Json::Value& layout) {
    std::optional<Rect> bounds;
    for (const Json::Value& json : jsonAt(layout, "nodes")) {
        const Entry entry(json);
        Rect box;
        if (entry.kind() == Kind::Layout) {
            const Json::Value& embedded = findLayout(entry.text("fileName"));
            if (embedded.isNull()) continue;
            const OpenLayout open(embedded);
            box = {entry.position(), boundsOf(embedded).size};
        } else {
            const Vec2 anchor = entry.anchor(false);
            const Size size = entry.size();
            box = {entry.position() - Vec2(size.width * anchor.x, size.height * anchor.y), size};
        }
        bounds = bounds ? bounds->unionWith(box) : box;
    }
    return bounds.value_or(Rect());
}

// An object of the named class, or of T itself without a name. Null when it is no T or its init fails.
template <class T, class Init>
T* create(const std::string& className, Init init) {
    RefPtr<Ref> object = className.empty() ? RefPtr<Ref>::adopt(new T) : XLReflection::newInstance(className);
    T* made = as<T>(object);
    return made && init(made) ? keepForFrame(made) : nullptr;
}

void fillOwnerForNode(const Entry& entry, Node* node, Ref* owner) {
    const std::string name = entry.text("ownerVarName");
    if (!owner || name.empty()) return;
    const RTTIMethodDescriptor* setter = XLReflection::findMethodWithSubName(owner, name, RTTIMethodDescriptor::setter);
    if (!setter) return;
    if (setter->getType()->getParameterType()->getTag() != RTTIType::EngineArray)
        return XLReflection::invokeSetterFunc(owner, setter, node);

    auto* nodes = as<Array>(XLReflection::invokeGetterFuncWithSubName(owner, name));
    if (!nodes) {
        nodes = Array::create();
        XLReflection::invokeSetterFunc(owner, setter, nodes);
    }
    nodes->addObject(node);
    XLArrayUtil::sort(nodes, _compareXUINodesYX);
}

// Guides find the nodes by these names. What shows a text is named after it.
void fillCustomNameForNode(const Entry& entry, Node* node, const std::string& rawText) {
    auto* named = as<XLCustomNameProtocol>(node);
    if (!named) return;
    if (std::string name = entry.text("customName"); !name.empty()) return named->setCustomName(name);
    if (auto* writing = as<TextOwner>(node); !rawText.empty() && writing && !writing->getString().empty())
        named->setCustomName(XLLocal::text_f("按钮_%s", rawText.c_str()));
}

void fillGraphTextAtt(const Entry& entry, XLCaption* caption, const std::string& rawText) {
    if (rawText.empty() && !entry.flag("fit") && !entry.flag("exact")) return;
    caption->setString(XLLocal::localized(rawText));
    caption->setStringFontSize(entry.length("fontSize"));
    if (entry.flag("exact")) caption->getLabelTTF()->setExactFontSize(entry.length("fontSize"));
    if (entry.flag("fit")) caption->fitCaption();
    caption->setStringColor(colorFromRGB(entry.color("color")));
    if (entry.flag("hasShadow")) caption->setStringShadowColor(colorFromRGB(entry.color("shadowColor")));
}

class Builder {
public:
    Builder(XLXUIReader* reader, const Json::Value& layout, Ref* owner, XLBundleDir dir)
        : _reader(reader), _owner(owner), _dir(dir), _bounds(boundsOf(layout)) {
        const std::string resource = asText(jsonAt(layout, "resName"));
        if (!resource.empty()) _sprites = XLSpriteResCache::sharedCache()->getSpriteResForName(resource, dir);
    }

    const Size& size() const { return _bounds.size; }

    // The node that stands in the layout; null when it cannot be made.
    Node* build(const Entry& entry) {
        const Kind kind = entry.kind();
        if (kind == Kind::Layout) return buildLayout(entry);

        const bool isButton = !entry.text("buttonFuncName").empty(), isImage = kind == Kind::Image;
        const std::string rawText = isImage || kind == Kind::Label ? entry.text("text") : "";
        // The class of a button's entry is that of the button.
        Node* content = buildContent(entry, kind, isButton ? "" : entry.text("customClass"), rawText);
        XLMenuItem* button = isButton && content ? buildButton(entry, content, isImage) : nullptr;
        Node* named = isButton ? button : content;
        if (!named) return nullptr;
        if (isImage) fillGraphTextAtt(entry, as<XLCaption>(named), rawText);

        Node* placed = button && !(isImage && entry.flag("buttonOnlyUseMenuItem")) ? menuAround(button) : named;
        if (kind == Kind::Layer) {
            placed->addChild(buildFilling(entry));
            placed->addChild(buildSkin(entry));
        }
        placed->setAnchorPoint(entry.anchor(true));
        placed->setPosition(placeOf(entry));
        placed->setTag(entry.number("tag"));
        named->setTag(entry.number("tag"));

        fillOwnerForNode(entry, named, _owner);
        fillCustomNameForNode(entry, named, rawText);
        const std::string attribute = isImage || kind == Kind::Label ? entry.text("attName") : "";
        if (_reader->getBinder() && !attribute.empty()) _reader->getBinder()->bindUserProfileAttToNode(attribute, named);
        return placed;
    }

private:
    Vec2 placeOf(const Entry& entry) const {
        const Vec2 place = entry.position() - _bounds.origin;
        return {place.x, _bounds.size.height - place.y};
    }

    Node* buildLayout(const Entry& entry) {
        XLNode* node = _reader->createNodeFromName(entry.text("fileName"), _owner, _dir);
        if (!node) return nullptr;
        node->setPosition(placeOf(entry) - Vec2(0, node->getContentSize().height));
        node->setTag(entry.number("tag"));
        fillOwnerForNode(entry, node, _owner);
        fillCustomNameForNode(entry, node, "");
        return node;
    }

    Node* buildContent(const Entry& entry, Kind kind, const std::string& className, const std::string& rawText) {
        switch (kind) {
            case Kind::Image: return buildImage(entry, className, entry.number("moduleID"));
            case Kind::Label: return buildLabel(entry, className, rawText);
            case Kind::Layer: return buildLayer(entry, className);
            default: return buildNode(entry, className);
        }
    }

    Node* buildImage(const Entry& entry, const std::string& className, int moduleId) {
        const XLSpriteModule* module = _sprites ? _sprites->getModule(moduleId) : nullptr;
        Texture* texture = module ? _sprites->getTexture(module) : nullptr;
        if (!texture) return nullptr;
        auto* image = create<XLGraph>(className, [&](XLGraph* graph) { return graph->initWithTexture(texture, module->rect); });
        if (!image) return nullptr;
        image->setFlippedX(entry.flag("flipX"));
        image->setFlippedY(entry.flag("flipY"));
        return image;
    }

    Node* buildLabel(const Entry& entry, const std::string& className, const std::string& rawText) {
        const std::string text = rawText.empty() ? rawText : XLLocal::localized(rawText);
        const float fontSize = entry.length("fontSize");
        auto* label = create<XLLabelTTF>(className, [&](XLLabelTTF* made) {
            return entry.flag("useDimensions")
                       ? made->initWithString(text, entry.size(), fontSize, entry.alignX(), entry.alignY())
                       : made->initWithString(text, fontSize);
        });
        if (!label) return nullptr;
        if (entry.flag("exact")) label->setExactFontSize(fontSize);
        if (entry.flag("fit")) label->fitInto(entry.size());
        label->setColor(entry.color("color"));
        if (entry.flag("hasShadow")) label->setShadowColor(colorFromRGB(entry.color("shadowColor")));
        return label;
    }

    Node* buildLayer(const Entry& entry, const std::string& className) {
        const int color = entry.color("backgroundColor");
        auto* layer = create<XLLayerColor>(className, [&](XLLayerColor* made) { return made->init(color, entry.size()); });
        if (!layer) return nullptr;
        layer->setAnchorIgnored(false);
        if (entry.flag("hasBorder")) layer->setBorderColor(colorFromRGB(entry.color("borderColor")));
        layer->setOpacity(static_cast<uint8_t>(std::clamp(entry.number("opacity"), 0, 100) * 255 / 100));
        return layer;
    }

    Node* buildNode(const Entry& entry, const std::string& className) {
        auto* node = create<XLNode>(className, [](XLNode* made) { return made->init(); });
        if (!node) return nullptr;
        node->setContentSize(entry.size());
        node->setTag(entry.number("tag"));
        node->setClipSize(entry.flag("clip"));
        return node;
    }

    XLMenuItem* buildButton(const Entry& entry, Node* content, bool isImage) {
        const std::string pressed = isImage ? entry.text("buttonActiveModuleID") : "";
        Node* pressedImage = pressed.empty() ? nullptr : buildImage(entry, "", XLStringUtil::str2int(pressed));
        auto* button = create<XLMenuItem>(entry.text("customClass"), [&](XLMenuItem* item) {
            return item->init(content, pressedImage, nullptr, _reader, objectSelector(&XLXUIReader::buttonClicked));
        });
        if (!button) return nullptr;
        button->setAnchorPoint(XL_LEFT_BOTTOM);
        button->setUserObject(autorelease(new ButtonFunction(entry.text("buttonFuncName"), _owner)));
        if (!isImage) return button;
        button->setButtonGroupName(entry.text("buttonGroup"));
        button->setTouchRect(
            {entry.length("touch_x"), entry.length("touch_y"), entry.length("touch_width"), entry.length("touch_height")});
        button->setToggleButton(entry.flag("toggleButton"));
        if (entry.flag("selected")) button->selected();
        return button;
    }

    static XLMenu* menuAround(XLMenuItem* button) {
        XLMenu* menu = XLMenu::create();
        menu->setAnchorIgnored(false);
        menu->setContentSize(button->getContentSize());
        menu->addChild(button);
        return menu;
    }

    const XLSpriteModule* moduleNamedBy(const std::string& id) const {
        return id.empty() || !_sprites ? nullptr : _sprites->getModule(XLStringUtil::str2int(id));
    }

    // A picture in nine parts: its corners keep their shape, and the thirds between them stretch. Null when the layer has none.
    Node* buildSkin(const Entry& entry) {
        const XLSpriteModule* module = moduleNamedBy(entry.text("skinModuleID"));
        Texture* texture = module ? _sprites->getTexture(module) : nullptr;
        if (!texture) return nullptr;
        const Size size = entry.size(), third{module->rect.size.width / 3, module->rect.size.height / 3};
        // Corners shrink where two of them have no room.
        const float scale = std::min({1.0f, size.width / (2 * third.width), size.height / (2 * third.height)});
        const float xs[] = {0, third.width * scale, size.width - third.width * scale, size.width};
        const float ys[] = {size.height, size.height - third.height * scale, third.height * scale, 0};

        XLNode* skin = XLNode::create();
        skin->setContentSize(size);
        for (int row = 0; row < 3; ++row) {
            for (int column = 0; column < 3; ++column) {
                const Vec2 offset{third.width * static_cast<float>(column), third.height * static_cast<float>(row)};
                XLGraph* part = XLGraph::createWithTexture(texture, Rect(module->rect.origin + offset, third));
                part->setAnchorPoint(XL_LEFT_TOP);
                part->setPosition(xs[column], ys[row]);
                part->setScale((xs[column + 1] - xs[column]) / third.width, (ys[row] - ys[row + 1]) / third.height);
                skin->addChild(part);
            }
        }
        return skin;
    }

    // Null when the layer has none.
    Node* buildFilling(const Entry& entry) {
        const XLSpriteModule* module = moduleNamedBy(entry.text("fillingModuleID"));
        Texture* texture = module ? _sprites->getTexture(module) : nullptr;
        if (!texture) return nullptr;
        texture->setNearest(true);
        const int type = entry.number("fillingType");
        return XLNodeUtil::createNodeWithFillImage(texture, module->rect, entry.size(), entry.flag("fillingModuleFlipX"),
                                                   entry.flag("fillingModuleFlipY"),
                                                   type == 1   ? XLFill::TopRow
                                                   : type == 2 ? XLFill::LeftColumn
                                                               : XLFill::FromTop);
    }

    XLXUIReader* _reader;
    Ref* _owner;
    XLBundleDir _dir;
    Rect _bounds;
    const XLSpriteRes* _sprites = nullptr;
};

}  // namespace

XLNode* XLXUIReader::createNodeFromName(std::string_view name, Ref* owner, XLBundleDir dir) {
    const Json::Value& layout = findLayout(name);
    if (layout.isNull()) return nullptr;
    const OpenLayout open(layout);
    auto* root = create<XLNode>(asText(jsonAt(layout, "customClass")), [](XLNode* node) { return node->init(); });
    if (!root) return nullptr;

    Builder builder(this, layout, owner, dir);
    root->setAnchorPoint(XL_LEFT_BOTTOM);
    root->setContentSize(builder.size());
    root->setTag(asInt(jsonAt(layout, "tag")));
    for (const Json::Value& entry : jsonAt(layout, "nodes")) root->addChild(builder.build(Entry(entry)));
    return root;
}

XLGraph* XLXUIReader::createGraphFromName(std::string_view name, XLBundleDir dir) {
    XLNode* root = createNodeFromName(name, nullptr, dir);
    if (!root) return nullptr;
    auto* target =
        RenderTarget::create(static_cast<int>(root->getContentSize().width), static_cast<int>(root->getContentSize().height));
    target->draw(root);
    XLGraph* graph = XLGraph::createWithTexture(target->getTexture());
    if (graph) graph->setFlippedY(true);
    return graph;
}

void XLXUIReader::buttonClicked(Ref* sender) {
    auto* button = as<XLMenuItem>(sender);
    auto* function = button ? as<ButtonFunction>(button->getUserObject()) : nullptr;
    if (function) XLReflection::invokeHandler(function->owner, function->getText(), sender);
}

// A button stands where the menu around it does.
static Vec2 placeOnScreen(Ref* object) {
    auto* node = as<Node>(object);
    if (!node) return {};
    return as<XLMenuItem>(object) && node->getParent() ? node->getParent()->getPosition() : node->getPosition();
}

bool _compareXUINodesYX(Ref* a, Ref* b) {
    const Vec2 first = placeOnScreen(a), second = placeOnScreen(b);
    return first.y != second.y ? first.y < second.y : first.x < second.x;
}
