// How a page behind a tab asks the server for what it shows.
#pragma once

#include "game/request/XActionDefault.h"

class XLUIView;

// Who has tabs: a window, or a page with pages of its own.
class TabHolder {
public:
    // A lit tab takes no tap. The page may be one that is hidden meanwhile.
    virtual void lightTabOf(const Node* page, bool isLit) = 0;

protected:
    ~TabHolder() = default;
};

// The panel that the node is in, or null. One that hides has none any more.
XLUIView* openViewOf(Node* node);

// What the page shows may no longer be so, or is so again. Its tab is released with it, so that a tap asks anew.
void markOutdated(Node* page, bool isOutdated = true);

// Fills the page from the answer, also while a replay covers its window, but not once that has been closed:
//
//     void XNodeJTList::reload() { askForContent(this, XActionDefault::create<XCRAllianceList>(), &XNodeJTList::showList); }
//
// After any failure, not only a refusal, the page is outdated.
template <class Page>
void askForContent(Page* page, XActionDefault* action, const std::type_identity_t<XActionListener<Page>>& fill) {
    action->sendForOutcome(page, [=](XActionDefault* answer) {
        if (!openViewOf(page)) return;
        markOutdated(page, !answer->isSuccessed());
        if (answer->isSuccessed()) fill(page, answer);
    });
}
