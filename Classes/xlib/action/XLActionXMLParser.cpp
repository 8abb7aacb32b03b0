/*
 * Builds actions from XML while it is being read. A container element opens an array on a stack,
 * its children are collected there, and its end tag turns the array into one action that goes to
 * the element around it. Actions outside any container land in _actions. _position runs through
 * the whole document in the order of the text, so that a move with a speed knows where it starts.
 */
#include "xlib/action/XLActionXMLParser.h"

#include "xlib/action/XLMoveTo.h"
#include "xlib/action/XLSequence.h"
#include "xlib/action/XLSetCurAction.h"
#include "xlib/util/XLMath.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLStringUtil.h"

bool XLActionXMLParser::init() {
    _containers = XLStack::create();
    _actions = Array::create();
    return XLXMLParser::init();
}

// ---------------------------------------------------------------- attributes

static float numberOf(const std::string& text) { return floatAt(text, ',', 0); }

static float coordinateAt(const std::string& text, int index) {
    static constexpr float farthest = 1e6f;  // beyond any map, and small enough to reckon with
    const float value = floatAt(text, ',', index);
    // NaN has to be caught first, because clamp would let it through.
    return std::isnan(value) ? 0 : std::clamp(value, -farthest, farthest);
}

static Vec2 readPosition(const XmlAttributes& attributes) {
    const std::string& text = attributes.get("pos");
    return {coordinateAt(text, 0), coordinateAt(text, 1)};
}

static float readRange(const std::string& text) {
    const bool isRange = text.find('-') != std::string::npos;
    // "1-3" draws a number between 1 and 3, once, while the file is read; a repeated action keeps
    // it.
    const float value = isRange ? xlRandomFloat(floatAt(text, '-', 0), floatAt(text, '-', 1)) : numberOf(text);
    // NaN fails the comparison too and becomes 0.
    return value > 0 ? std::clamp(value, 1e-6f, 1e6f) : 0;  // neither a time nor a speed may make a step endless
}

static float readTime(const XmlAttributes& attributes) { return readRange(attributes.get("time")); }

static uint8_t readOpacity(const XmlAttributes& attributes) {
    const std::string& text = attributes.get("opacity");
    // "50%" gives 127.5, which the cast below cuts to 127.
    const float value = XLStringUtil::endWith(text, "%") ? numberOf(text) / 100 * 255 : numberOf(text);
    // The limits come before the cast, since a float outside the range of uint8_t must not be
    // converted.
    return value > 0 ? static_cast<uint8_t>(std::min(value, 255.0f)) : 0;
}

// ---------------------------------------------------------------- elements

template <class Move>
Action* XLActionXMLParser::createMove(const XmlAttributes& attributes) {
    // Takes the old position and stores the new one in one step, also for a move with a time, so
    // the next move starts from here. After a Place at 100,200, a move to 400,200 at speed 50
    // covers 300 points in 6 seconds.
    const Vec2 from = std::exchange(_position, readPosition(attributes));
    // A time wins when both are given.
    if (attributes.has("time")) return Move::create(readTime(attributes), _position);
    return Move::createWithSpeed(readRange(attributes.get("speed")), from, _position);
}

Action* XLActionXMLParser::createLeaf(const std::string& name, const XmlAttributes& attributes) {
    if (name == "MoveTo") return createMove<XLMoveTo>(attributes);
    if (name == "MoveToZOrder") return createMove<XLMoveToZOrder>(attributes);
    if (name == "Place") return XLPlace::create(_position = readPosition(attributes));
    if (name == "Delay") return Delay::create(readTime(attributes));
    if (name == "FadeTo") return FadeTo::create(readTime(attributes), readOpacity(attributes));
    if (name == "FadeIn") return FadeIn::create(readTime(attributes));
    if (name == "FadeOut") return FadeOut::create(readTime(attributes));
    if (name == "Show") return Show::create();
    if (name == "Hide") return Hide::create();
    if (name == "SetCurAction") return XLSetCurAction::create(intAt(attributes.get("action"), ',', 0));
    // An unknown name, such as the outer "actions", adds nothing itself, but its children are
    // still read.
    return nullptr;
}

static std::vector<FiniteAction*> stepsOf(const Array* actions) {
    std::vector<FiniteAction*> steps;
    // An endless one cannot be a step.
    for (Ref* action : *actions) steps.push_back(as<FiniteAction>(action));
    return steps;
}

using Build = Action* (*)(const Array* actions);
// RepeatForever takes only its first child; several steps must be put into a Sequence to repeat
// together.
static constexpr std::pair<std::string_view, Build> containers[] = {
    {"Sequence", [](const Array* actions) -> Action* { return XLSequence::create(stepsOf(actions)); }},
    {"Spawn", [](const Array* actions) -> Action* { return XLSpawn::create(stepsOf(actions)); }},
    {"RepeatForever", [](const Array* actions) -> Action* { return RepeatForever::create(actions->at<TimedAction>(0)); }},
};

static Build containerCalled(const std::string& name) {
    for (const auto& [each, build] : containers) {
        if (each == name) return build;
    }
    return nullptr;
}

void XLActionXMLParser::startElement(const std::string& name, const XmlAttributes& attributes) {
    if (containerCalled(name)) _containers->push_back(Array::create());
    else collectAction(createLeaf(name, attributes));
}

void XLActionXMLParser::endElement(const std::string& name) {
    const Build build = containerCalled(name);
    if (!build) return;
    // Holds the array before the stack lets go of it. After the pop the top is the surrounding
    // container, which is where the built action belongs.
    RefPtr<Array> actions = static_cast<Array*>(_containers->back());
    _containers->pop_back();
    collectAction(build(actions));
}

void XLActionXMLParser::collectAction(Action* action) {
    static constexpr int deepest = 100;  // a running action calls down through all that it holds
    // With more than 100 containers open an action is dropped, but the containers are still pushed
    // and popped, so the end tags keep matching.
    if (!action || _containers->getObjects()->count() > deepest) return;
    Ref* open = _containers->back();
    (open ? static_cast<Array*>(open) : _actions.get())->addObject(action);
}
