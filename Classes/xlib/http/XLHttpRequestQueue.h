#pragma once

#include "xlib/http/XLHttpRequest.h"

#include <deque>
#include <vector>

// Starts every request in the order of its arrival, a few at a time, and delivers what came of them on the main thread.
// Its poll runs only while there is something to do.
class XLHttpRequestQueue : public eng::Ref {
public:
    static XLHttpRequestQueue* sharedQueue();
    virtual bool init();

    void addRequest(XLHttpRequest* request);
    bool isNetworkInUse() const { return !_running.empty() || !_waiting.empty(); }
    // All that are not delivered yet, and those of them whose threads still wait for a server.
    size_t countRequests() const { return _running.size() + _waiting.size(); }
    size_t countTransfers() const;
    // Stops the delegate's running requests without a word to it; those that wait start later as usual.
    void cancelRequestForDelegate(eng::Ref* delegate);
    // Drops what waits, stops what runs and returns when no thread is left. Happens by itself when the program ends.
    void stopAll();

    virtual unsigned getMaxConcurrentOperations() const { return _maxConcurrentOperations; }
    virtual void setMaxConcurrentOperations(unsigned count) { _maxConcurrentOperations = count; }

    virtual void update(float elapsed);

private:
    void deliverEnded();
    void promoteWaiting();

    unsigned _maxConcurrentOperations = 5;
    std::vector<eng::RefPtr<XLHttpRequest>> _running;
    std::deque<eng::RefPtr<XLHttpRequest>> _waiting;
};
