/*
 * Fills a map figure from its record in the scene's stream and keeps its drawing order up to date
 * as it moves. The start of the record arrives already read in info, and the rest has to be read
 * in the order of the file, since each read moves the stream on. updateInScreenState() notes
 * whether the screen shows the figure, and updateZOrder() goes by that note.
 */
#include "xlib/sprite/XLSpritePro.h"

#include "xlib/ctrl/XLController.h"
#include "xlib/scene/XLSceneKd7.h"

bool XLSpritePro::initWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream, XLController* controller) {
    if (!init(controller)) return false;
    readWithInfo(info, stream);
    return true;
}

// Files count from the top.
static Rect readRect(XLDataInputStream* stream) {
    // A top of -40 with a height of 40 gives a bottom edge of 40 - 40 = 0, with y up. Negative
    // sizes lose their sign.
    const int x = stream->readShort(), y = stream->readShort();
    const int width = std::abs(stream->readShort()), height = std::abs(stream->readShort());
    return {static_cast<float>(x), static_cast<float>(-y - height), static_cast<float>(width), static_cast<float>(height)};
}

void XLSpritePro::readWithInfo(const _xlSpriteProInfo& info, XLDataInputStream* stream) {
    setClassID(info.classId);
    _curAction = info.action;
    setLayer(info.layer);
    setFlag(info.flags);
    _indexId = info.index;
    // The flags must be set by now, as getFlagValue() reads them back.
    if (getFlagValue(MirroredX)) setScaleX(-getScaleX());
    if (getFlagValue(MirroredY)) setScaleY(-getScaleY());
    setVisible(getFlagValue(Visible));

    stream->skipBytes(1);
    const int x = stream->readShort(), y = stream->readShort();
    setPosition(static_cast<float>(x), static_cast<float>(y));
    setCollideRect(readRect(stream));
    setActiveRect(readRect(stream));

    std::vector<int> parameters;
    // A length of 34 leaves (34 - 28) / 2 = 3 parameters, and one below 30 leaves none. A stream
    // that ends early stops the loop.
    for (int left = (info.recordLength - 28) / 2; left > 0 && !stream->isCutOff(); --left)
        parameters.push_back(stream->readShort());
    setParameters(parameters);
}

int XLSpritePro::getParameter(int index) const {
    return index >= 0 && index < static_cast<int>(m_Parameters.size()) ? m_Parameters[static_cast<size_t>(index)] : 0;
}

bool XLSpritePro::updateInScreenState() {
    // The screen's rectangle is brought into the figure's own space, where the content rectangle
    // lies. A figure without a parent counts as shown.
    const bool shown = !getParent() || getContentRect().intersectsRect(nodeToWorld().inverted().apply(_screenRect));
    setIsInScreen(shown);
    return shown;
}

void XLSpritePro::updateZOrder(bool force) {
    // A figure whose order is still 0 gets one even off the screen.
    if (!getIsInScreen() && getZOrder() != 0 && !force) return;
    XLSceneKd7* scene = getController() ? getController()->getSceneKd7() : nullptr;
    if (scene) scene->updateSpriteZOrder(this);
}
