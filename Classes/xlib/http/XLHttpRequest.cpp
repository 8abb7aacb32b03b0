/*
 * Runs one HTTP exchange with libcurl on a thread of its own. The path is startAsynchronous, the
 * queue, start, then execute on the new thread, which repeats doHttpRequest while attempts fail
 * and retries are left. Callbacks gather headers and body into the members, which belong to that
 * thread until _status leaves running. This atomic status is also how a stop gets through:
 * markStopped sets it, and the progress callback reads it and breaks off the transfer.
 */
#include "xlib/http/XLHttpRequest.h"

#include "xlib/http/XLHttpRequestQueue.h"
#include "xlib/util/XLTimeUtil.h"

#include <zlib.h>

#include <cstdlib>
#include <system_error>

namespace {

constexpr long connectSeconds = 10;
constexpr long transferSeconds = 60;
// Five minutes in milliseconds, the unit of currentTimeInMS.
constexpr long long longestMemory = 5 * 60 * 1000;
constexpr size_t largestAnswer = 64 * 1024 * 1024;  // packed or unfolded

std::string_view trimmed(std::string_view text) {
    constexpr const char* space = " \t\n\v\f\r";
    size_t first = text.find_first_not_of(space);
    // For " gzip\r\n" the first kept character is at 1 and the last at 4, so 4 - 1 + 1 = 4
    // characters remain. A text of nothing but space gives an empty one.
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(space) - first + 1);
}

float inKiB(CURL* curl, CURLINFO info) {
    // Stays 0 when libcurl cannot tell the figure.
    curl_off_t bytes = 0;
    curl_easy_getinfo(curl, info, &bytes);
    return static_cast<float>(bytes) / 1024;
}

// This machine, and those that the environment names.
std::string hostsWithoutProxy() {
    const char* named = std::getenv("no_proxy");
    if (!named) named = std::getenv("NO_PROXY");
    const std::string others = named ? named : "";
    // libcurl takes "*" for all hosts only when it stands alone, so nothing may be put before it.
    return others == "*" ? others : "localhost,127.0.0.0/8,::1," + others;
}

}  // namespace

XLHttpRequest* XLHttpRequest::createWithURL(const std::string& url) {
    return eng::makeWith<XLHttpRequest>(&XLHttpRequest::initWithURL, url);
}

XLHttpRequest::~XLHttpRequest() {
    // A thread that is still joinable when its object is destroyed ends the whole program, so it
    // is joined here. Marking the request first keeps that wait short.
    markStopped();
    if (_thread.joinable()) _thread.join();
}

bool XLHttpRequest::initWithURL(const std::string& url) {
    _url = url;
    return true;
}

bool XLHttpRequest::startAsynchronous() {
    // The status stays idle until the queue calls start, so _isQueued is what refuses a second
    // call in between.
    if (_isQueued || getStatus() != statusIdle) return false;
    _isQueued = true;
    XLHttpRequestQueue::sharedQueue()->addRequest(this);
    return true;
}

bool XLHttpRequest::start() {
    if (getStatus() != statusIdle) return false;
    // Set before the thread exists, because execute can only replace a running status with its
    // outcome.
    _status = statusRunning;
    resetResponse();
    try {
        _thread = std::thread(&XLHttpRequest::execute, this);
    } catch (const std::system_error& error) {
        _errorStr = error.what();
        // Makes isRequestTimeOut true for a thread that could not be started, as for any other
        // attempt without an answer.
        _transferResult = CURLE_FAILED_INIT;
        _status = statusFailed;
        return false;
    }
    return true;
}

bool XLHttpRequest::stop() {
    if (!markStopped()) return false;
    if (_thread.joinable()) _thread.join();
    return true;
}

bool XLHttpRequest::markStopped() {
    int status = getStatus();
    // A failed exchange reloads status, so the loop ends either stopped or with a finish that came
    // first. An idle or failed request becomes stopped too, and start then refuses it.
    while (status != statusFinished) {
        if (_status.compare_exchange_weak(status, statusStopped)) return true;
    }
    return false;
}

void XLHttpRequest::execute() {
    const long long begin = XLTimeUtil::currentTimeInMS();
    Status outcome = doHttpRequest();
    // With 2 retries there are up to 3 attempts. An HTTP error such as 500 is an answer and counts
    // as finished, so it is not repeated.
    for (int retries = _retryTimesOnTimeout; retries > 0 && outcome == statusFailed; --retries) {
        if (getStatus() == statusStopped) return;
        if (_transferResult == CURLE_FILESIZE_EXCEEDED) break;  // it would be as large again
        // The phone has slept meanwhile. The server may have forgotten that it has acted, and would act again.
        if (XLTimeUtil::currentTimeInMS() - begin >= longestMemory) break;
        resetResponse();
        outcome = doHttpRequest();
    }
    int running = statusRunning;  // a stopped request stays stopped
    // The release pairs with the acquire in getStatus: whoever sees the outcome also sees the
    // results written before it.
    _status.compare_exchange_strong(running, outcome, std::memory_order_release);
}

XLHttpRequest::Status XLHttpRequest::doHttpRequest() {
    CURL* curl = curl_easy_init();
    if (!curl) {
        _errorStr = "m_curl = NULL";
        _transferResult = CURLE_FAILED_INIT;
        return statusFailed;
    }
    curl_slist* headers = nullptr;
    for (const char* header : {"Accept: application/json", "Content-Type: application/json", "charsets: utf-8"}) {
        headers = curl_slist_append(headers, header);
    }
    setOptions(curl, headers);
    _transferResult = curl_easy_perform(curl);
    if (_transferResult == CURLE_OK && isResponseCompressed()) decompressResponse();
    // The first test counts headers and body as they came, the second the unpacked body. When
    // accept refuses data, libcurl reports a write error; it is renamed here so that execute does
    // not try again.
    if (_receivedBytes > largestAnswer || _responseStr.size() > largestAnswer) {
        resetResponse();
        _transferResult = CURLE_FILESIZE_EXCEEDED;
    }
    if (_transferResult == CURLE_OK) {
        long code = 0;
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &code);
        _responseCode = static_cast<int>(code);
        if (_isNeedInfo) readFigures(curl);
    } else {
        _errorStr = curl_easy_strerror(_transferResult);
    }
    curl_slist_free_all(headers);
    curl_easy_cleanup(curl);
    // The HTTP code plays no part in this; callers must look at getResponseCode.
    return _transferResult == CURLE_OK ? statusFinished : statusFailed;
}

void XLHttpRequest::setOptions(CURL* curl, curl_slist* headers) {
    if (_method == XLHttpMethodPost) {
        // Set for an empty body too: libcurl would read one from the standard input.
        curl_easy_setopt(curl, CURLOPT_POST, 1L);
        // libcurl keeps this pointer and copies nothing, so _requestStr must not change while the
        // request runs. The other strings set here are copied, which is why a temporary will do
        // for the proxy list.
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, _requestStr.c_str());
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(_requestStr.size()));
    }
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers);
    curl_easy_setopt(curl, CURLOPT_URL, _url.c_str());
    // Addresses come from servers too.
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_NOPROXY, hostsWithoutProxy().c_str());
    // Header names are compared with their case, and later versions of HTTP send them in lower case.
    curl_easy_setopt(curl, CURLOPT_HTTP_VERSION, static_cast<long>(CURL_HTTP_VERSION_1_1));
    curl_easy_setopt(curl, CURLOPT_SSL_VERIFYPEER, 1L);
    curl_easy_setopt(curl, CURLOPT_SSL_VERIFYHOST, 2L);
    // Keeps libcurl from using signals for its time-outs, which would concern the whole process
    // and not just this thread.
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    // Without it, time-outs and stops wait for the system's look-up of a name, which a dead name server holds up.
    curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L);
    curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, connectSeconds);
    // Holds for one attempt, connecting included; each retry gets its 60 seconds anew.
    curl_easy_setopt(curl, CURLOPT_TIMEOUT, transferSeconds);
    // libcurl calls progressProxy only when this is 0, and a stop reaches a running transfer
    // through that call.
    curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, progressProxy);
    curl_easy_setopt(curl, CURLOPT_XFERINFODATA, this);
    curl_easy_setopt(curl, CURLOPT_HEADERFUNCTION, writeHeaderProxy);
    curl_easy_setopt(curl, CURLOPT_HEADERDATA, this);
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, writeProxy);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, this);
}

void XLHttpRequest::readFigures(CURL* curl) {
    double seconds = 0;
    curl_easy_getinfo(curl, CURLINFO_TOTAL_TIME, &seconds);
    _totalTime = static_cast<float>(seconds);
    _downloadSize = inKiB(curl, CURLINFO_SIZE_DOWNLOAD_T);
    _uploadSize = inKiB(curl, CURLINFO_SIZE_UPLOAD_T);
    _downloadSpeed = inKiB(curl, CURLINFO_SPEED_DOWNLOAD_T);
    _uploadSpeed = inKiB(curl, CURLINFO_SPEED_UPLOAD_T);
}

bool XLHttpRequest::accept(size_t bytes) {
    _receivedBytes += bytes;
    return _receivedBytes <= largestAnswer;
}

size_t XLHttpRequest::writeProxy(char* data, size_t size, size_t count, void* request) {
    auto* self = static_cast<XLHttpRequest*>(request);
    // Taking fewer bytes than were offered makes libcurl break off the transfer.
    if (!self->accept(size * count)) return 0;
    self->_responseStr.append(data, size * count);
    self->_responseSize = static_cast<int>(self->_responseStr.size());
    return size * count;
}

size_t XLHttpRequest::writeHeaderProxy(char* data, size_t size, size_t count, void* request) {
    auto* self = static_cast<XLHttpRequest*>(request);
    if (!self->accept(size * count)) return 0;
    // libcurl hands over one whole header line per call, without a closing null, hence the
    // explicit length.
    self->writeHeader({data, size * count});
    return size * count;
}

int XLHttpRequest::progressProxy(void* request, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
    // Anything but 0 ends the transfer as failed, but execute then leaves the stopped status as it
    // is. libcurl calls this about once a second even when no data moves.
    return static_cast<XLHttpRequest*>(request)->getStatus() == statusStopped ? -1 : 0;
}

void XLHttpRequest::writeHeader(std::string_view line) {
    size_t colon = line.find(": ");
    // Skips the status line and the blank line that ends the headers. "Content-Encoding: gzip" is
    // stored as "gzip" under its name, and a repeated name keeps its last value.
    if (colon == line.npos) return;
    _responseHeaders.insert_or_assign(std::string(line.substr(0, colon)), trimmed(line.substr(colon + 2)));
}

bool XLHttpRequest::isResponseCompressed() const {
    auto encoding = _responseHeaders.find("Content-Encoding");
    return encoding != _responseHeaders.end() && encoding->second.find("gzip") != std::string::npos;
}

void XLHttpRequest::decompressResponse() {
    std::string inflated;
    // False means that zlib could not be set up; the body then stays packed, as it came.
    if (!gzipInflate(_responseStr.data(), _responseStr.size(), inflated)) return;
    _responseStr = std::move(inflated);
    _responseSize = static_cast<int>(_responseStr.size());
}

void XLHttpRequest::resetResponse() {
    // A fresh string gives back the memory of a large body, which clear would usually keep.
    _responseStr = std::string();
    _receivedBytes = 0;
    _errorStr.clear();
    _responseCode = 0;
    _responseSize = 0;
    _responseHeaders.clear();
    _uploadSize = _downloadSize = _totalTime = _uploadSpeed = _downloadSpeed = 0;
    _transferResult = CURLE_OK;
}

void XLHttpRequest::tellDelegate(XLHttpSelector selector) {
    eng::RefPtr<eng::Ref> delegate = _delegate.get();  // alive until its member returns, whatever that lets go
    if (delegate && selector) (delegate.get()->*selector)(this);
}

bool gzipInflate(const char* data, size_t length, std::string& out) {
    // Adding 16 to the window bits makes zlib accept a gzip header and no other.
    constexpr int gzipOnly = 16 + MAX_WBITS;
    out.clear();
    z_stream stream{};
    if (inflateInit2(&stream, gzipOnly) != Z_OK) return false;
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(data));
    stream.avail_in = static_cast<uInt>(length);
    char chunk[16 * 1024];
    int result = Z_OK;
    // Ends at the end of the stream, at damage, or when the input is used up and inflate can make
    // no progress. The size is tested before each chunk, so out can pass the limit by up to 16
    // KiB, which doHttpRequest then sees as too large.
    while (result == Z_OK && out.size() <= largestAnswer) {
        stream.next_out = reinterpret_cast<Bytef*>(chunk);
        stream.avail_out = sizeof chunk;
        result = inflate(&stream, Z_SYNC_FLUSH);
        // avail_out is what inflate left unused, so only the filled part is taken: 40000 bytes
        // arrive as 16384, 16384 and 7232.
        out.append(chunk, sizeof chunk - stream.avail_out);
    }
    // Tells only whether the stream was in order for zlib to release, not whether the data was
    // whole.
    return inflateEnd(&stream) == Z_OK;
}
