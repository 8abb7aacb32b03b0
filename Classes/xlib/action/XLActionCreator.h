#pragma once

#include "xlib/action/XLActionXMLParser.h"

// Makes and runs the actions of a file or text that XLActionXMLParser describes.
class XLActionCreator : public Ref {
public:
    static XLActionCreator* sharedCreator() { return shared<XLActionCreator>(); }
    bool init() { return true; }

    // Empty when the text is damaged. A name may lack its ".xml".
    Array* createActionsWithXML(const std::string& xml);
    Array* createActionsWithFile(const std::string& name, XLBundleDir dir);

    // All of them at the same time.
    void runActionsWithXML(Node* node, const std::string& xml);
    void runActionsWithFile(Node* node, const std::string& name, XLBundleDir dir);
};
