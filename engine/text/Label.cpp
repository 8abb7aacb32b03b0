/*
 * Lays texts out and draws them as textured quads. A Label works in two stages: layOut() places
 * the letters in whole points after a change of text, font, box or alignment, and draw() makes
 * quads in pixels from them when the scale or the letter sheet calls for it. New quads have no
 * colours until updateColor() has run. CharMapLabel needs one stage only, as its letters are equal
 * cells of one picture. Both draw through drawQuads(), which leaves the kept quads untouched.
 */
#include "engine/text/Label.h"

#include "engine/text/TextLines.h"

namespace eng {

// Opacity scales the alpha before the colour is premultiplied with it: alpha 128 at opacity 128
// gives 128 * 128 / 255 = 64.
static void setColors(std::span<Quad> quads, const Label::Corners& corners, uint8_t opacity) {
    auto shown = [opacity](Color4B color) {
        return premultiplied({color.r, color.g, color.b}, static_cast<uint8_t>(color.a * opacity / 255));
    };
    Color4B bottomLeft = shown(corners.bottomLeft), bottomRight = shown(corners.bottomRight);
    Color4B topLeft = shown(corners.topLeft), topRight = shown(corners.topRight);
    for (Quad& quad : quads) {
        quad.bottomLeft.color = bottomLeft;
        quad.bottomRight.color = bottomRight;
        quad.topLeft.color = topLeft;
        quad.topRight.color = topRight;
    }
}

// The box is that of the picture, in pixels and y down; the quad's bottom left corner lies at (x, y).
static Quad pictureQuad(float x, float y, const Rect& box, Size texture) {
    // Texture coordinates are fractions of the page: a box from 32 to 48 in a page 128 wide gives
    // 0.25 to 0.375. As the picture runs down, its largest y belongs to the bottom of the quad.
    float left = box.getMinX() / texture.width, right = box.getMaxX() / texture.width;
    float top = box.getMinY() / texture.height, bottom = box.getMaxY() / texture.height;
    float farX = x + box.size.width, farY = y + box.size.height;
    return {{{x, y}, {left, bottom}, {}},
            {{farX, y}, {right, bottom}, {}},
            {{x, farY}, {left, top}, {}},
            {{farX, farY}, {right, top}, {}}};
}

// Where one scale is taken for another.
constexpr float tiny = 1e-4f;

// Places a copy of the quads in the world and hands it to the renderer. The stretch corrects
// texture heights that were reckoned for a page of another height.
static void drawQuads(Renderer& renderer, std::span<const Quad> quads, Transform toWorld, const Texture* texture,
                      Program* program, float textureStretch = 1) {
    // Between two pixels letters would be smeared.
    if (std::abs(toWorld.a - 1) < tiny && std::abs(toWorld.d - 1) < tiny && std::abs(toWorld.b) < tiny &&
        std::abs(toWorld.c) < tiny) {
        // Snaps only when the picture is shown at its own size and unturned: an offset of (10.4,
        // 20.6) becomes (10, 21). Under any other transform the offset keeps its fraction, so
        // scaled movement stays smooth.
        toWorld = {1, 0, 0, 1, std::round(toWorld.tx), std::round(toWorld.ty)};
    }
    // Kept between calls to save allocations. It is a copy because the caller's quads are used
    // again in later frames, in their own coordinates.
    static std::vector<Quad> placed;
    placed.assign(quads.begin(), quads.end());
    for (Quad& quad : placed) {
        for (Vertex* vertex : {&quad.bottomLeft, &quad.bottomRight, &quad.topLeft, &quad.topRight}) {
            vertex->position = toWorld.apply(vertex->position);
            vertex->texture.y *= textureStretch;
        }
    }
    renderer.addQuads(placed, texture, program);
}

// --- Label

struct Label::Layout {
    explicit Layout(Font& font) : font(font) {}

    struct Letter {
        char32_t code;
        // In whole points, with y up from the lower edge of the label.
        int pen, baseLine;  // in the label
        size_t index;       // in the text
    };
    // The letters of one page of the sheet.
    struct Run {
        int page;
        // One past the last; a run begins where the one before it ends.
        size_t end;  // of its quads
    };

    Font& font;
    int lineCount = 0;
    std::vector<Letter> letters;

    // How the letters are drawn: in pixels, for the scale at which the label is seen. Without a sheet it has to be made.
    LetterSheet* sheet = nullptr;
    // As it was when the quads were made; a different number on the sheet means that they may show
    // the wrong letters.
    unsigned version = 0;  // of the sheet
    // The scale of the present quads, 0 before the first ones, and the scale seen in the last
    // drawn frame.
    float scale = 0, lastSeenScale = 0;
    std::vector<Quad> quads;
    // Needed because letters without a picture get no quad, so quads and letters do not count
    // alike.
    std::vector<size_t> quadLetters;  // for each quad, the index of its letter in the text
    std::vector<Run> runs;

    float chooseScale(float seen, float fontSize);
    void makeQuads();
};

// One that changes from frame to frame, as in an animation, gets no letters of its own: it has to last.
float Label::Layout::chooseScale(float seen, float fontSize) {
    // What is hardly seen will grow, and a letter has to fit into a page.
    seen = std::clamp(seen, 0.5f, std::max(1.0f, 400 / fontSize));
    // Compares by ratio, so 2 and 2.0001 count as the same scale.
    auto isSeen = [seen](float other) { return std::abs(other / seen - 1) < tiny; };
    const bool isLasting = isSeen(std::exchange(lastSeenScale, seen));
    // A new scale is taken when it is seen twice running. With quads made for 1, frames at 1.2,
    // 1.5 and 1.5 keep 1 twice and then change to 1.5; until then the old quads are drawn
    // stretched.
    return scale == 0 || (isLasting && !isSeen(scale)) ? seen : scale;
}

// Needs sheet and scale to be set. Leaves the quads without colours.
void Label::Layout::makeQuads() {
    const float side = static_cast<float>(sheet->getPageSide());
    quads.clear();
    quadLetters.clear();
    runs.clear();
    // New letters may take the place of others, which are then drawn again for the next frame.
    version = sheet->getVersion();
    static std::vector<LetterSheet::Glyph> glyphs;
    glyphs.clear();
    // All glyphs are asked for before the pages are counted, so the loop below sees the sheet as
    // it is after the last request.
    for (const Letter& letter : letters) glyphs.push_back(sheet->getGlyph(letter.code));
    // Going page by page puts the quads of one texture next to each other, so each page takes one
    // draw call. A glyph whose page is negative matches none and gets no quad.
    for (int page = 0; page < sheet->getPageCount(); ++page) {
        for (size_t i = 0; i < letters.size(); ++i) {
            const LetterSheet::Glyph& glyph = glyphs[i];
            if (glyph.page != page) continue;
            // The pen is rounded before the glyph's own offset is added, which keeps letters on
            // whole pixels: pen 7 at scale 1.5 is 10.5 and becomes 11.
            const float x = std::round(static_cast<float>(letters[i].pen) * scale) + static_cast<float>(glyph.left);
            const float y = std::round(static_cast<float>(letters[i].baseLine) * scale) + static_cast<float>(glyph.bottom);
            quads.push_back(pictureQuad(x, y, Rect(glyph.x, glyph.y, glyph.width, glyph.height), {side, side}));
            quadLetters.push_back(letters[i].index);
        }
        // A page without letters of this text gets no run: 12 quads on page 0, none on page 1 and
        // 5 on page 2 give the ends 12 and 17.
        if (quads.size() > (runs.empty() ? 0 : runs.back().end)) runs.push_back({page, quads.size()});
    }
}

Label::Label() { setAnchorPoint({0.5f, 0.5f}); }
// Stands here because deleting _layout needs the complete Layout, which the header only declares.
Label::~Label() = default;

Label* Label::create(const std::string& text, const std::string& font, float size) { return create(text, font, size, {}); }

Label* Label::create(const std::string& text, const std::string& font, float size, const Size& dimensions, AlignX alignX,
                     AlignY alignY) {
    return makeWith<Label>(&Label::initWithFont, text, font, size, dimensions, alignX, alignY);
}

bool Label::initWithFont(const std::string& text, const std::string& font, float size, const Size& dimensions, AlignX alignX,
                         AlignY alignY) {
    _text = text;
    _font = font;
    _size = size;
    _dimensions = dimensions;
    _alignX = alignX;
    _alignY = alignY;
    // The layout holds a reference to its Font, which cannot be pointed at another; layOut() makes
    // a new one for the new font.
    _layout.reset();
    layOut();
    return true;
}

void Label::setString(const std::string& text) {
    // An equal text keeps layout and quads, so setting it in every frame costs little. Letter
    // colours stay when the text changes and then apply to the new letters by index.
    if (text == _text) return;
    _text = text;
    layOut();
}

void Label::setFont(const std::string& font, float size) {
    if (font == _font && size == _size) return;
    _font = font;
    _size = size;
    // Dropped for the same reason as in initWithFont(): the old layout is bound to the old font.
    _layout.reset();
    layOut();
}

void Label::setDimensions(const Size& dimensions) {
    if (dimensions == _dimensions) return;
    _dimensions = dimensions;
    layOut();
}

void Label::setAlignment(AlignX alignX, AlignY alignY) {
    if (alignX == _alignX && alignY == _alignY) return;
    _alignX = alignX;
    _alignY = alignY;
    layOut();
}

int Label::getLineCount() const { return _layout ? _layout->lineCount : 0; }

float Label::getLineHeight() const { return static_cast<float>(Font::find(_font, _size).getLineHeight()); }

// Breaks the text afresh with no limit and leaves the layout as it is.
float Label::getUnwrappedWidth() const {
    std::vector<char32_t> letters;
    std::vector<TextLine> lines;
    decodeText(_text, letters);
    breakLines(letters, Font::find(_font, _size), unlimitedWidth, lines);
    int width = 0;
    for (const TextLine& line : lines) width = std::max(width, line.width);
    return static_cast<float>(width);
}

// How much of the free room lies before what is aligned. Whole points keep letters on whole pixels.
template <class Align>
static int roomBefore(Align align, float room, int used) {
    // Relies on the order of the enums: 0, 1 and 2 give none, half and all of the free room.
    // Centring 60 in 101 leaves 41 and gives 20. Text larger than the box gives a negative number
    // and sticks out: 61 in 50 gives -6 when centred.
    return static_cast<int>(std::floor((room - static_cast<float>(used)) * static_cast<float>(align) / 2));
}

void Label::layOut() {
    if (!_layout) _layout = std::make_unique<Layout>(Font::find(_font, _size));
    Font& font = _layout->font;
    static std::vector<char32_t> codes;
    static std::vector<TextLine> lines;
    decodeText(_text, codes);
    // A width of 0 or less means no wrapping.
    breakLines(codes, font, _dimensions.width > 0 ? static_cast<int>(_dimensions.width) : unlimitedWidth, lines);
    _layout->lineCount = static_cast<int>(lines.size());

    const int textHeight = _layout->lineCount * font.getLineHeight();
    Size size = _dimensions;
    // A side that is not fixed takes the extent of the text, so no free room is left there to
    // align in.
    if (size.height <= 0) size.height = static_cast<float>(textHeight);
    if (size.width <= 0) {
        size.width = 0;
        for (const TextLine& line : lines) size.width = std::max(size.width, static_cast<float>(line.width));
    }

    _layout->letters.clear();
    // The first base line, counted up from the lower edge. For a height of 100, a text of 40 and
    // an ascent of 15 it lies at 85 when aligned to the top and at 55 when centred.
    int baseLine = static_cast<int>(size.height) - roomBefore(_alignY, size.height, textHeight) - font.getAscent();
    for (const TextLine& line : lines) {
        int pen = roomBefore(_alignX, size.width, line.width);
        for (size_t i = line.begin; i < line.end; ++i) {
            _layout->letters.push_back({codes[i], pen, baseLine, i});
            pen += font.getAdvance(codes[i]);
        }
        baseLine -= font.getLineHeight();
    }
    // Marks the quads as outdated. They are not made here because their scale is known only in
    // draw(), and several changes in one frame then cost one making.
    _layout->sheet = nullptr;
    setContentSize(size);
}

void Label::setCornerColors(const Corners& corners) {
    if (_hasCorners && corners == _corners) return;
    _hasCorners = true;
    _corners = corners;
    updateColor();
}

void Label::clearCornerColors() {
    // Without corner colours there is nothing to take back.
    if (!std::exchange(_hasCorners, false)) return;
    updateColor();
}

void Label::setLetterColors(LetterColors colors) {
    _letterColors = std::move(colors);
    updateColor();
}

// Colours all quads first, by corners or by the label's colour, and then overwrites those of
// letters with a colour of their own. A letter colour therefore wins over the corners.
void Label::updateColor() {
    if (!_layout) return;
    Color4B color = getShownColor();
    setColors(_layout->quads, _hasCorners ? _corners : Corners{color, color, color, color}, getShownOpacity());
    if (_letterColors.empty()) return;
    for (size_t quad = 0; quad < _layout->quads.size(); ++quad) {
        const size_t letter = _layout->quadLetters[quad];
        // The list may be shorter than the text, or longer; what has no counterpart is passed
        // over.
        if (letter >= _letterColors.size() || !_letterColors[letter]) continue;
        const Color4B own(*_letterColors[letter]);
        setColors({&_layout->quads[quad], 1}, {own, own, own, own}, getShownOpacity());
    }
}

void Label::draw(Renderer& renderer, const Transform& toWorld) {
    if (!_layout || _layout->letters.empty() || getShownOpacity() == 0) return;
    Layout& layout = *_layout;
    // The length of the longer axis, so turning a label does not count as scaling, and one
    // stretched in a single direction gets letters fine enough for it.
    const float seen = std::max(std::hypot(toWorld.a, toWorld.b), std::hypot(toWorld.c, toWorld.d));
    const float scale = layout.chooseScale(seen, _size);
    // The sheet is tested first, as the last condition reads from it.
    if (!layout.sheet || scale != layout.scale || layout.version != layout.sheet->getVersion()) {
        layout.scale = scale;
        layout.sheet = &layout.font.getSheet(scale);
        layout.makeQuads();
        // The new quads have no colours yet. The qualified name runs this version even where a
        // subclass overrides it.
        Label::updateColor();
    }

    // Brings pixels back to points before the node's transform. At scale 2 a letter of 24 pixels
    // becomes 12 points, and the node's 2 makes it 24 again, so the product has scale 1 and
    // drawQuads() can snap it to pixels.
    const Transform pixelsToWorld = toWorld * Transform{1 / scale, 0, 0, 1 / scale, 0, 0};
    size_t begin = 0;
    for (const Layout::Run& run : layout.runs) {
        const Texture* texture = layout.sheet->getTexture(run.page);
        if (!texture) break;
        // The quads were made for a page that has grown to a square.
        const float stretch = texture->getContentSize().width / texture->getContentSize().height;
        // The quads reckon with a square page. In a page 512 wide and 256 high, row 128 was stored
        // as 0.25 and the stretch of 2 makes it 0.5.
        drawQuads(renderer, std::span(layout.quads).subspan(begin, run.end - begin), pixelsToWorld, texture, getProgram(),
                  stretch);
        begin = run.end;
    }
}

// Paints the laid out letters into a new image at one pixel per point, whatever the scale at which
// the label is seen.
Sprite* Label::createTextSprite() const {
    if (!_layout || _text.empty()) return nullptr;
    const Size& size = getContentSize();
    Image image{static_cast<int>(std::lround(size.width)), static_cast<int>(std::lround(size.height)), {}};
    if (image.empty()) return nullptr;
    // Four bytes for each pixel, all 0 and so transparent. The cast comes first so that the
    // product is not reckoned in int.
    image.pixels.resize(static_cast<size_t>(image.width) * image.height * 4);
    LetterSheet& sheet = _layout->font.getSheet(1);
    for (const Layout::Letter& letter : _layout->letters) {
        const LetterSheet::Glyph& glyph = sheet.getGlyph(letter.code);
        sheet.paint(glyph, image, letter.pen + glyph.left, image.height - letter.baseLine - glyph.bottom - glyph.height);
    }
    Sprite* sprite = Sprite::create(Texture::create(image));
    // The label's own colour and opacity go to the sprite; colours of corners and single letters
    // are not carried over.
    sprite->setColor(getColor());
    sprite->setOpacity(getOpacity());
    return sprite;
}

Sprite* Label::createLetterSprite() const {
    if (!_layout) return nullptr;
    LetterSheet& sheet = _layout->font.getSheet(1);
    for (const Layout::Letter& letter : _layout->letters) {
        const LetterSheet::Glyph& glyph = sheet.getGlyph(letter.code);
        // Such a letter has no picture, so the search goes on to the next.
        if (glyph.page < 0) continue;
        // Shows a part of the sheet's page, not a copy of it.
        Sprite* sprite = Sprite::create(sheet.getTexture(glyph.page), Rect(glyph.x, glyph.y, glyph.width, glyph.height));
        sprite->setColor(getColor());
        sprite->setOpacity(getOpacity());
        return sprite;
    }
    return nullptr;
}

// --- CharMapLabel

CharMapLabel::CharMapLabel() { setAnchorPoint({0.5f, 0.5f}); }

bool CharMapLabel::init(const std::string& text, Texture* texture, int width, int height, int firstCode) {
    // Refuses empty cells because layOut() divides by their sides.
    if (!texture || width <= 0 || height <= 0) return false;
    _text = text;
    _texture = texture;
    _width = width;
    _height = height;
    _firstCode = firstCode;
    layOut();
    return true;
}

void CharMapLabel::setString(const std::string& text) {
    if (text == _text) return;
    _text = text;
    layOut();
}

void CharMapLabel::layOut() {
    _quads.clear();
    static std::vector<char32_t> codes;
    decodeText(_text, codes);
    // Without a texture there are no cells, and the division by a width that is still 0 is
    // avoided.
    const int columns = _texture ? _texture->getPixelsWide() / _width : 0;
    const int cells = _texture ? columns * (_texture->getPixelsHigh() / _height) : 0;
    float x = 0;
    for (char32_t code : codes) {
        // What the picture lacks leaves a gap.
        int cell = static_cast<int>(code) - _firstCode;
        if (cell >= 0 && cell < cells) {
            // Cells are counted row by row. With 4 columns of 20 x 30 and a first code of 48, code
            // 53 is cell 5, which lies in column 1 of row 1, at (20, 30).
            Rect box(cell % columns * _width, cell / columns * _height, _width, _height);
            _quads.push_back(pictureQuad(x, 0, box, _texture->getContentSize()));
        }
        // Moves on for codes without a cell too, so the width is the number of codes times that of
        // a cell.
        x += static_cast<float>(_width);
    }
    CharMapLabel::updateColor();
    setContentSize({x, static_cast<float>(_height)});
}

void CharMapLabel::updateColor() {
    Color4B color = getShownColor();
    setColors(_quads, {color, color, color, color}, getShownOpacity());
}

void CharMapLabel::draw(Renderer& renderer, const Transform& toWorld) {
    if (_quads.empty() || getShownOpacity() == 0) return;
    // The quads are already in the label's own coordinates, so no scale has to be taken out first.
    drawQuads(renderer, _quads, toWorld, _texture, getProgram());
}

}  // namespace eng
