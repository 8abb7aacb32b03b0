#pragma once

#include "engine/base/Ref.h"

#include <curl/curl.h>

#include <atomic>
#include <map>
#include <string>
#include <thread>

class XLHttpRequest;

enum XLHttpMethod { XLHttpMethodGet = 0, XLHttpMethodPost = 1 };

// Members of a delegate that take the request.
using XLHttpSelector = void (eng::Ref::*)(XLHttpRequest*);

// One exchange of JSON texts with a server. It runs on a thread of its own; XLHttpRequestQueue starts it and tells the
// delegate on the main thread how it ended.
//
// Everything here belongs to the main thread. While the request runs, only getStatus and stop may be called.
class XLHttpRequest : public eng::Ref {
public:
    enum Status {
        statusIdle,
        statusRunning,
        statusFinished,  // the server answered, with whatever HTTP status
        statusStopped,
        statusFailed  // no answer after all attempts, or one of more than 64 MB
    };

    static XLHttpRequest* createWithURL(const std::string& url);
    ~XLHttpRequest() override;
    virtual bool initWithURL(const std::string& url);

    // Hands the request to the shared queue; false when that was done before.
    bool startAsynchronous();
    // Called by the queue. A request runs only once.
    bool start();
    // Ends the request without a word to its delegate and waits for its thread; false when it has already finished.
    bool stop();
    // The first half of stop: the thread ends by itself, within a second.
    bool markStopped();

    int getStatus() const { return _status.load(std::memory_order_acquire); }
    // Whether the last attempt got no answer, for any reason.
    bool isRequestTimeOut() const { return _transferResult != CURLE_OK; }
    const std::map<std::string, std::string>& getResponseHeaders() const { return _responseHeaders; }

    virtual const std::string& getURL() const { return _url; }
    virtual void setURL(const std::string& url) { _url = url; }
    virtual XLHttpMethod getMethod() const { return _method; }
    virtual void setMethod(XLHttpMethod method) { _method = method; }
    virtual const std::string& getRequestStr() const { return _requestStr; }
    virtual void setRequestStr(const std::string& body) { _requestStr = body; }

    virtual int getResponseCode() const { return _responseCode; }
    virtual void setResponseCode(int code) { _responseCode = code; }
    virtual const std::string& getResponseStr() const { return _responseStr; }
    virtual void setResponseStr(const std::string& body) { _responseStr = body; }
    virtual int getResponseSize() const { return _responseSize; }
    virtual void setResponseSize(int size) { _responseSize = size; }
    virtual const std::string& getErrorStr() const { return _errorStr; }
    virtual void setErrorStr(const std::string& text) { _errorStr = text; }

    // Further attempts after one that got no answer.
    virtual int getRetryTimesOnTimeout() const { return _retryTimesOnTimeout; }
    virtual void setRetryTimesOnTimeout(int times) { _retryTimesOnTimeout = times; }

    // The delegate is not retained. One that dies early is not called.
    virtual eng::Ref* getDelegate() const { return _delegate; }
    virtual void setDelegate(eng::Ref* delegate) { _delegate = delegate; }
    template <class Target, class Base>
    void setDelegate(Target* target, void (Base::*succeeded)(XLHttpRequest*), void (Base::*failed)(XLHttpRequest*)) {
        setDelegate(target);
        setSuccessedSelector(static_cast<XLHttpSelector>(succeeded));
        setFailedSelector(static_cast<XLHttpSelector>(failed));
    }
    virtual XLHttpSelector getSuccessedSelector() const { return _successedSelector; }
    virtual void setSuccessedSelector(XLHttpSelector selector) { _successedSelector = selector; }
    virtual XLHttpSelector getFailedSelector() const { return _failedSelector; }
    virtual void setFailedSelector(XLHttpSelector selector) { _failedSelector = selector; }

    virtual int getTag() const { return _tag; }
    virtual void setTag(int tag) { _tag = tag; }

    // The figures are collected on request only: KiB, seconds and KiB per second.
    virtual bool getIsNeedInfo() const { return _isNeedInfo; }
    virtual void setIsNeedInfo(bool isNeeded) { _isNeedInfo = isNeeded; }
    virtual float getUploadSize() const { return _uploadSize; }
    virtual void setUploadSize(float size) { _uploadSize = size; }
    virtual float getDownloadSize() const { return _downloadSize; }
    virtual void setDownloadSize(float size) { _downloadSize = size; }
    virtual float getTotalTime() const { return _totalTime; }
    virtual void setTotalTime(float seconds) { _totalTime = seconds; }
    virtual float getUploadSpeed() const { return _uploadSpeed; }
    virtual void setUploadSpeed(float speed) { _uploadSpeed = speed; }
    virtual float getDownloadSpeed() const { return _downloadSpeed; }
    virtual void setDownloadSpeed(float speed) { _downloadSpeed = speed; }

    // Called by the queue when the request has ended.
    virtual void requestFinished() { tellDelegate(_successedSelector); }
    virtual void requestFailed() { tellDelegate(_failedSelector); }

private:
    // On the request's thread.
    void execute();
    Status doHttpRequest();
    void setOptions(CURL* curl, curl_slist* headers);
    void readFigures(CURL* curl);
    // False once the answer has become too large.
    bool accept(size_t bytes);
    void writeHeader(std::string_view line);
    bool isResponseCompressed() const;
    void decompressResponse();
    static size_t writeProxy(char* data, size_t size, size_t count, void* request);
    static size_t writeHeaderProxy(char* data, size_t size, size_t count, void* request);
    static int progressProxy(void* request, curl_off_t, curl_off_t, curl_off_t, curl_off_t);

    void resetResponse();
    void tellDelegate(XLHttpSelector selector);

    std::string _url;
    XLHttpMethod _method = XLHttpMethodGet;
    std::string _requestStr;
    int _responseCode = 0;
    std::string _responseStr;
    int _responseSize = 0;
    size_t _receivedBytes = 0;  // with the headers
    std::string _errorStr;
    int _retryTimesOnTimeout = 0;
    eng::WeakPtr<eng::Ref> _delegate;
    XLHttpSelector _successedSelector = nullptr;
    XLHttpSelector _failedSelector = nullptr;
    int _tag = -1;
    bool _isNeedInfo = false;
    float _uploadSize = 0;
    float _downloadSize = 0;
    float _totalTime = 0;
    float _uploadSpeed = 0;
    float _downloadSpeed = 0;
    CURLcode _transferResult = CURLE_OK;
    std::map<std::string, std::string> _responseHeaders;

    bool _isQueued = false;
    // Written last by the thread, so that whoever reads how it ended also sees the results above.
    std::atomic<int> _status = statusIdle;
    std::thread _thread;
};

// Unpacks a gzip stream. What a damaged or cut-off one gave up to the damage counts as its content. It stops a little
// beyond the largest answer that a request takes.
bool gzipInflate(const char* data, size_t length, std::string& out);
