#pragma once

#include "game/model/user/XCUserProfile.h"
#include "game/ui/common/time/XWq3LabelCDTime.h"
#include "xlib/widget/XLGraph.h"

// One cool-down as the queue menu shows it, as of the last updateData.
class XMenuQueueUnit : public Ref {
public:
    static constexpr int noIndex = -1;
    // The type is a kind of CoolDown; the index counts for the builders' queues alone. Null for a kind that the menu does not
    // know.
    static XMenuQueueUnit* create(int type, int index = noIndex) { return make<XMenuQueueUnit>(type, index); }
    virtual bool init(int type, int index);
    void updateData() { _clock->doUpdateDelegate(); }

    int getType() const { return _type; }
    XLGraph* getGraph() const { return _graph; }
    const std::string& getTitle() const { return _title; }
    // The time that is left, how often he has done it today, or that he may go on.
    std::string getDes() const;
    Color3B getColor() const { return _clock->getColor(); }
    float getRest() const { return _clock->getRest(); }
    bool getOpen() const { return _clock->getOpen(); }  // he owns this queue
    bool getLock() const { return _clock->getLock(); }

private:
    int _type = 0;
    std::string _title;
    RefPtr<XLGraph> _graph;
    RefPtr<XWq3LabelCDTime> _clock;  // reads the profile, and is never shown
    RefPtr<XCUserProfile> _profile;
};
