/*
 * Keeps records of listeners and calls those whose type equals that of the event. A dispatch works
 * on copies of the records, so listeners may add or remove records while they run, and the copies
 * keep them alive until the last round is over.
 */
#include "service/event/XCEventDispatcher.h"

#include "service/event/XCZazaCloudEvent.h"
#include "service/remote/XCRemoting.h"

#include <algorithm>

void XCEventDispatcher::addRecord(XCRecord record) {
    if (record.listener && record.perform) _records.push_back(std::move(record));
}

void XCEventDispatcher::removeEventListener(const std::string& type, Ref* target) {
    // A listener may die with its record, and may look at this list while it does.
    std::vector<XCRecord> removed;
    auto fits = [&](const XCRecord& record) { return record.listener == target && record.type == type; };
    // Stable, because the order of the remaining records is the order in which they are called.
    auto rest = std::stable_partition(_records.begin(), _records.end(), [&](const XCRecord& record) { return !fits(record); });
    removed.assign(std::make_move_iterator(rest), std::make_move_iterator(_records.end()));
    _records.erase(rest, _records.end());
}

void XCEventDispatcher::dispatchEvent(XCZazaCloudEvent* event) {
    if (_records.empty()) return;
    // A listener may let go of the dispatcher or of the event, so both are held until the return.
    RefPtr<Ref> self = this, sent = event;
    event->setTarget(as<XCRemoting>(this));

    std::vector<XCRecord> records;
    std::copy_if(_records.begin(), _records.end(), std::back_inserter(records),
                 [event](const XCRecord& record) { return record.type == event->getType(); });
    // Listeners A and B run as A before, B before, A perform, B perform, A after, B after; a null
    // selector is skipped.
    for (Selector XCRecord::*round : {&XCRecord::prePerform, &XCRecord::perform, &XCRecord::postPerform})
        for (const XCRecord& record : records)
            if (record.*round) (record.listener.get()->*(record.*round))(event);
}
