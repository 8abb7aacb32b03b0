/*
 * Gives each text or file a parser of its own and returns the outermost actions it collected, or
 * runs them on a node. A failed parse gives an empty array, so the run methods then start nothing.
 */
#include "xlib/action/XLActionCreator.h"

#include "xlib/util/XLStringUtil.h"

Array* XLActionCreator::createActionsWithXML(const std::string& xml) {
    XLActionXMLParser* parser = XLActionXMLParser::create();
    return parser->parse(xml.data(), static_cast<int>(xml.size())) ? parser->getActions() : Array::create();
}

Array* XLActionCreator::createActionsWithFile(const std::string& name, XLBundleDir dir) {
    XLActionXMLParser* parser = XLActionXMLParser::create();
    // Both "walk" and "walk.xml" open "walk.xml".
    const std::string file = XLStringUtil::endWith(name, ".xml") ? name : name + ".xml";
    return parser->parse(file, dir) ? parser->getActions() : Array::create();
}

static void runAll(Node* node, const Array* actions) {
    // The cast is unchecked and relies on the parser putting nothing but actions into its array.
    for (Ref* action : *actions) node->runAction(static_cast<Action*>(action));
}

void XLActionCreator::runActionsWithXML(Node* node, const std::string& xml) { runAll(node, createActionsWithXML(xml)); }

void XLActionCreator::runActionsWithFile(Node* node, const std::string& name, XLBundleDir dir) {
    runAll(node, createActionsWithFile(name, dir));
}
