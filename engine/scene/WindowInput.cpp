/*
 * Drains SDL's event queue and turns what it finds into calls on the touches, the keyboard and the
 * stage. Mouse and fingers share one path: press() gives a pointer a slot in _pointers, and the
 * index of that slot is the touch number under which move() and lift() report it. Positions are
 * turned into points with y up before they get there. The accelerometer sends no events here but
 * is read once at the start of poll().
 */
#include "engine/scene/WindowInput.h"

#include "engine/input/Touch.h"
#include "engine/scene/Stage.h"
#include "engine/text/TextField.h"

#include <SDL.h>

namespace eng {

// Window coordinates run down, those of the world up.
static Vec2 world(float x, float y) { return {x, Stage::get().getSize().height - y}; }
// SDL gives fingers as fractions of the window: (0.5, 0.25) in 800 x 480 becomes (400, 120) and,
// counted from below, (400, 360).
static Vec2 world(const SDL_TouchFingerEvent& finger) {
    Size size = Stage::get().getSize();
    return world(finger.x * size.width, finger.y * size.height);
}

// Null when the sensor system does not start or no accelerometer is found. The type is asked by
// device index, so nothing is opened in the search.
static SDL_Sensor* openAccelerometer() {
    if (!SDL_WasInit(SDL_INIT_SENSOR) && SDL_InitSubSystem(SDL_INIT_SENSOR) != 0) return nullptr;
    for (int i = 0; i < SDL_NumSensors(); ++i) {
        if (SDL_SensorGetDeviceType(i) == SDL_SENSOR_ACCEL) return SDL_SensorOpen(i);
    }
    return nullptr;
}

// The device's sensor, if it has one, runs only while the accelerometer is switched on.
static void readAccelerometer() {
    // Follows the switch, not the success of opening: a device without a sensor is searched once
    // per switching on, not at every poll.
    static bool isOn = false;
    static SDL_Sensor* sensor = nullptr;
    if (isOn != Accelerometer::get().isEnabled()) {
        isOn = !isOn;
        if (sensor) SDL_SensorClose(sensor);
        sensor = isOn ? openAccelerometer() : nullptr;
    }
    float force[3];
    if (!sensor || SDL_SensorGetData(sensor, force, 3) != 0) return;
    // It measures the force against gravity, along the sides of the upright device.
    Vec2 down(-force[0] / SDL_STANDARD_GRAVITY, -force[1] / SDL_STANDARD_GRAVITY);
    const SDL_DisplayOrientation orientation = SDL_GetDisplayOrientation(0);
    // Turns the vector from the sides of the device to those of the picture. With gravity along
    // the device's -x, down is (-1, 0) and becomes (0, -1), which is down on the screen.
    if (orientation == SDL_ORIENTATION_LANDSCAPE) down = Vec2(-down.y, down.x);
    if (orientation == SDL_ORIENTATION_LANDSCAPE_FLIPPED) down = Vec2(down.y, -down.x);
    Accelerometer::get().report(down.x, down.y, -force[2] / SDL_STANDARD_GRAVITY);
}

bool WindowInput::poll() {
    readAccelerometer();
    bool isExposed = false;
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        handle(event);
        // The type is tested first because the event is a union, whose window part means something
        // only for window events. The flag is kept while the rest of the queue is handled.
        isExposed |= event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_EXPOSED;
    }
    return isExposed;
}

void WindowInput::handle(const SDL_Event& event) {
    // Fingers also come as a mouse, which would press everything twice.
    const auto& button = event.button;
    // Reads the button part only when called, which happens in the two mouse button cases.
    auto isMouse = [&button] { return button.button == SDL_BUTTON_LEFT && button.which != SDL_TOUCH_MOUSEID; };
    auto at = [](const auto& mouseEvent) { return world(static_cast<float>(mouseEvent.x), static_cast<float>(mouseEvent.y)); };
    switch (event.type) {
        case SDL_QUIT: return Stage::get().quit();
        case SDL_RENDER_DEVICE_RESET: return Stage::get().renewGraphics();
        case SDL_WINDOWEVENT: return handleWindow(event.window.event);
        case SDL_MOUSEBUTTONDOWN: return isMouse() ? press(mouse, at(button)) : void();
        case SDL_MOUSEBUTTONUP: return isMouse() ? lift(mouse, at(button)) : void();
        case SDL_MOUSEMOTION: return event.motion.which != SDL_TOUCH_MOUSEID ? move(mouse, at(event.motion)) : void();
        case SDL_FINGERDOWN: return press(event.tfinger.fingerId, world(event.tfinger));
        case SDL_FINGERMOTION: return move(event.tfinger.fingerId, world(event.tfinger));
        case SDL_FINGERUP: return lift(event.tfinger.fingerId, world(event.tfinger));
        case SDL_TEXTINPUT: return Keyboard::get().type(event.text.text);
        // Backspace and Enter do not arrive as text input, so they are taken from the key itself.
        case SDL_KEYDOWN:
            if (event.key.keysym.sym == SDLK_BACKSPACE) Keyboard::get().backspace();
            if (event.key.keysym.sym == SDLK_RETURN || event.key.keysym.sym == SDLK_KP_ENTER) Keyboard::get().type("\n");
            return;
        default: return;
    }
}

void WindowInput::handleWindow(uint8_t what) {
    switch (what) {
        case SDL_WINDOWEVENT_MINIMIZED: return Stage::get().enterBackground();
        case SDL_WINDOWEVENT_RESTORED: return Stage::get().enterForeground();
        case SDL_WINDOWEVENT_FOCUS_LOST:  // whoever is lifted now may never be told
            // With the slots gone, a late move or lift of an old pointer finds nothing and is
            // ignored, and numbering starts at 0 again.
            _pointers.clear();
            return Touches::get().cancelAll();
        default: return;
    }
}

// Gives the size of the list when the pointer is not there. Looking for nullopt finds the lowest
// free slot.
int WindowInput::find(Pointer pointer) const {
    return static_cast<int>(std::find(_pointers.begin(), _pointers.end(), pointer) - _pointers.begin());
}

// Takes the lowest free number. If fingers 7 and 9 hold 0 and 1 and finger 7 is lifted, 9 keeps
// number 1 and the next pointer gets 0.
void WindowInput::press(int64_t pointer, Vec2 location) {
    int id = find(std::nullopt);
    if (id == static_cast<int>(_pointers.size())) _pointers.emplace_back();
    _pointers[static_cast<size_t>(id)] = pointer;
    Touches::get().touchBegan(id, location);
}

void WindowInput::move(int64_t pointer, Vec2 location) {
    int id = find(pointer);
    // A mouse that moves with no button held has no slot, so it causes no touch.
    if (id < static_cast<int>(_pointers.size())) Touches::get().touchMoved(id, location);
}

void WindowInput::lift(int64_t pointer, Vec2 location) {
    int id = find(pointer);
    if (id == static_cast<int>(_pointers.size())) return;
    // The slot is emptied, not erased, since erasing would shift the numbers of the touches after
    // it.
    _pointers[static_cast<size_t>(id)].reset();
    Touches::get().touchEnded(id, location);
}

}  // namespace eng
