#pragma once

#include "game/model/user/XCUserProfile.h"
#include "game/world/popup/XWq3PopUpLabel.h"

// Remembers what the player has before an answer changes it, and tells afterwards what has changed.
class XWq3PopUpAttsCreator : public Ref {
public:
    static XWq3PopUpAttsCreator* create() { return make<XWq3PopUpAttsCreator>(); }
    virtual bool init();

    // One line for each change since then; null when there is none.
    virtual XWq3PopUpLabel* createPopUpLabel();
    // The same as rich text.
    std::string getChanges() const;

private:
    RefPtr<XCUserProfile> _profile;
    std::vector<RefPtr<Ref>> _values;
    RefPtr<Array> _items;
    std::vector<int> _numbers;  // of each of them
};
