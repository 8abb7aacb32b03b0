#pragma once

#include "engine/render/Sprite.h"

#include <array>
#include <memory>
#include <optional>

namespace eng {

enum class AlignX { Left, Center, Right };
enum class AlignY { Top, Center, Bottom };

// A text from a font file, or from the system font "Helvetica", which falls back to an installed font with Chinese glyphs. Its
// anchor is its centre, and its content size is right at once after every change.
class Label : public Node, public TextOwner {
public:
    static constexpr const char* systemFont = "Helvetica";

    Label();
    ~Label() override;
    static Label* create(const std::string& text, const std::string& font, float size);
    static Label* create(const std::string& text, const std::string& font, float size, const Size& dimensions,
                         AlignX alignX = AlignX::Left, AlignY alignY = AlignY::Top);
    // A missing font file falls back to the system font with a message.
    virtual bool initWithFont(const std::string& text, const std::string& font, float size, const Size& dimensions = {},
                              AlignX alignX = AlignX::Left, AlignY alignY = AlignY::Top);
    bool init() override { return initWithFont({}, systemFont, 12); }

    void setString(const std::string& text) override;
    std::string getString() const override { return _text; }

    void setFont(const std::string& font, float size);
    const std::string& getFontName() const { return _font; }
    float getFontPixels() const { return _size; }
    bool isSystemFont() const { return _font == systemFont; }

    // The box in which the text is wrapped and aligned; 0 for a side that follows the text.
    void setDimensions(const Size& dimensions);
    const Size& getDimensions() const { return _dimensions; }
    void setAlignment(AlignX alignX, AlignY alignY);
    AlignX getAlignX() const { return _alignX; }
    AlignY getAlignY() const { return _alignY; }
    int getLineCount() const;
    float getLineHeight() const;
    // The width of the longest line if nothing were wrapped.
    float getUnwrappedWidth() const;

    // One colour for each corner of every letter, in place of the label's own; they are tinted by its opacity only.
    struct Corners {
        Color4B topLeft, topRight, bottomLeft, bottomRight;
        bool operator==(const Corners&) const = default;
    };
    void setCornerColors(const Corners& corners);
    void clearCornerColors();
    // Colours of single letters, counted as decodeText() gives them. A letter without one has the label's.
    using LetterColors = std::vector<std::optional<Color3B>>;
    void setLetterColors(LetterColors colors);

    // The whole text as one picture: full line height, blanks included, or the fixed box. Null for an empty text.
    Sprite* createTextSprite() const;
    // The first visible letter as a picture; null when there is none.
    Sprite* createLetterSprite() const;

    void updateColor() override;
    void draw(Renderer& renderer, const Transform& toWorld) override;

private:
    struct Layout;
    void layOut();

    std::string _text, _font = systemFont;
    float _size = 12;
    Size _dimensions;
    AlignX _alignX = AlignX::Left;
    AlignY _alignY = AlignY::Top;
    bool _hasCorners = false;
    Corners _corners;
    LetterColors _letterColors;
    std::unique_ptr<Layout> _layout;
};

// A text from a picture that holds the characters side by side, each of the same size, from the first code on.
class CharMapLabel : public Node, public TextOwner {
public:
    CharMapLabel();
    static CharMapLabel* create(const std::string& text, Texture* texture, int width, int height, int firstCode) {
        return make<CharMapLabel>(text, texture, width, height, firstCode);
    }
    using Node::init;
    virtual bool init(const std::string& text, Texture* texture, int width, int height, int firstCode);
    void setString(const std::string& text) override;
    std::string getString() const override { return _text; }
    void updateColor() override;
    void draw(Renderer& renderer, const Transform& toWorld) override;

private:
    void layOut();

    std::string _text;
    RefPtr<Texture> _texture;
    int _width = 0, _height = 0, _firstCode = 0;
    std::vector<Quad> _quads;
};

}  // namespace eng
