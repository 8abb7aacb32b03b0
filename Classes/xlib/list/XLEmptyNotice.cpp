#include "xlib/list/XLEmptyNotice.h"

#include "xlib/text/XLLocal.h"

XLLabelTTF* createEmptyNotice(const Size& place, const std::string& message) {
    static constexpr Color3B sand{200, 168, 120};
    XLLabelTTF* notice = XLLabelTTF::create(XLLocal::localized(message));
    notice->setAlignment(AlignX::Center, AlignY::Center);
    notice->fitInto(place);
    notice->setPosition(Vec2(place) / 2);
    notice->setColor(sand);
    return notice;
}
