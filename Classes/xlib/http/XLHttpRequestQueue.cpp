#include "xlib/http/XLHttpRequestQueue.h"

#include "engine/time/Scheduler.h"

#include <algorithm>
#include <cstdlib>

using eng::Scheduler;

namespace {
constexpr float pollSeconds = 0.2f;
}

XLHttpRequestQueue* XLHttpRequestQueue::sharedQueue() { return eng::shared<XLHttpRequestQueue>(); }

bool XLHttpRequestQueue::init() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    // Registered after libcurl's set-up, so that no transfer is left when its TLS library cleans up.
    std::atexit([] { sharedQueue()->stopAll(); });
    Scheduler::get().schedule(this, &XLHttpRequestQueue::update, pollSeconds, Scheduler::forever, 0, true);
    return true;
}

void XLHttpRequestQueue::addRequest(XLHttpRequest* request) {
    if (!request) return;
    _waiting.emplace_back(request);
    Scheduler::get().resumeTarget(this);
}

size_t XLHttpRequestQueue::countTransfers() const {
    return static_cast<size_t>(
        std::ranges::count_if(_running, [](auto& request) { return request->getStatus() == XLHttpRequest::statusRunning; }));
}

void XLHttpRequestQueue::update(float) {
    deliverEnded();
    promoteWaiting();
    for (auto& request : _running) request->start();
    if (!isNetworkInUse()) Scheduler::get().pauseTarget(this);
}

// A delegate may queue further requests and stop others of the running ones, and any of them may end meanwhile. So each
// status is looked at once, and what was dealt with is taken out afterwards.
void XLHttpRequestQueue::deliverEnded() {
    std::vector<XLHttpRequest*> ended;
    for (size_t i = 0; i < _running.size(); ++i) {
        XLHttpRequest* request = _running[i];
        int status = request->getStatus();
        if (status == XLHttpRequest::statusIdle || status == XLHttpRequest::statusRunning) continue;
        ended.push_back(request);
        if (status == XLHttpRequest::statusFinished) request->requestFinished();
        if (status == XLHttpRequest::statusFailed) request->requestFailed();
    }
    std::erase_if(_running, [&](auto& request) { return std::ranges::find(ended, request.get()) != ended.end(); });
}

void XLHttpRequestQueue::promoteWaiting() {
    while (!_waiting.empty() && _running.size() < _maxConcurrentOperations) {
        _running.push_back(std::move(_waiting.front()));
        _waiting.pop_front();
    }
}

void XLHttpRequestQueue::cancelRequestForDelegate(eng::Ref* delegate) {
    for (auto& request : _running) {
        if (request->getDelegate() == delegate) request->stop();
    }
}

void XLHttpRequestQueue::stopAll() {
    _waiting.clear();
    for (auto& request : _running) request->markStopped();  // all at once, since each may take a second to notice
    for (auto& request : _running) request->stop();
    _running.clear();
}
