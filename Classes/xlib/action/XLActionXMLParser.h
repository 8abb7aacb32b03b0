#pragma once

#include "engine/action/Action.h"
#include "xlib/util/XLStack.h"
#include "xlib/xml/XLXMLParser.h"

// Reads what figures do on a map:
//
//     <actions>
//       <Sequence>
//         <Place pos="100,200"/>
//         <MoveToZOrder pos="400,200" speed="50"/>
//         <Spawn> <Delay time="1-3"/> <FadeTo time="1" opacity="50%"/> </Spawn>
//       </Sequence>
//     </actions>
//
// A way with a speed begins where the last one ended. A time may be a range, from which one is drawn.
class XLActionXMLParser : public XLXMLParser {
public:
    static XLActionXMLParser* create() { return make<XLActionXMLParser>(); }
    bool init() override;
    // Those that stand in no other.
    Array* getActions() const { return _actions; }
    Action* getAction() const { return _actions->at<Action>(0); }

protected:
    void startElement(const std::string& name, const XmlAttributes& attributes) override;
    void endElement(const std::string& name) override;
    void textHandler(const std::string&) override {}
    void collectAction(Action* action);

private:
    template <class Move>
    Action* createMove(const XmlAttributes& attributes);
    Action* createLeaf(const std::string& name, const XmlAttributes& attributes);

    RefPtr<XLStack> _containers;  // the actions so far of each element that is open
    RefPtr<Array> _actions;
    Vec2 _position;
};
