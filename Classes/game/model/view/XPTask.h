#pragma once

#include "game/model/task/TaskRecords.h"
#include "game/model/view/XModelInterface.h"
#include "xlib/node/XLNode.h"

// A task of the player.
class XPTask : public XModelInterface {
public:
    static XPTask* create(Ref* model) { return make<XPTask>(model); }
    bool init(Ref* model) { return initWith<XCPTask, XCITask>(model); }
    XCPTask* getPTask() const { return as<XCPTask>(getPModel()); }
    XCITask* getITask() const { return as<XCITask>(getIModel()); }

    std::string getIconName() override { return ""; }
    // What there is to do, as a row of coloured texts.
    XLNode* getTargetNode();

private:
    static std::string getNameByItemID(const std::string& id);
    static int getBuildingLevel(const std::string& id);
};
