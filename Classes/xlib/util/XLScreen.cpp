#include "xlib/util/XLScreen.h"

#include "engine/scene/Stage.h"

#include <cstdlib>
#include <ctime>

void xlibInit() {
    std::srand(static_cast<unsigned>(std::time(nullptr)));
    xlScreenCalc();
}

void xlScreenCalc() {
    Size size = Stage::get().getSize();
    float width = size.width, height = size.height;

    _screenSize = size;
    _screenHalfSize = size * 0.5f;
    _screenRect = Rect{{0, 0}, size};
    _screenPos = size;
    _screenHalfPos = _screenHalfSize;
    _screenLeftTopPos = {0, height};
    _screenRightTopPos = {width, height};
    _screenRightBottomPos = {width, 0};
    _screenOutLeftHalfPos = _screenHalfPos - Vec2{width, 0};
    _screenOutRightHalfPos = _screenHalfPos + Vec2{width, 0};
    _screenOutTopHalfPos = _screenHalfPos + Vec2{0, height};
    _screenOutBottomHalfPos = _screenHalfPos - Vec2{0, height};
}
