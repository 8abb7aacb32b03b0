/*
 * Answers the client's call for payment without a real shop. The recorder catches the Java call
 * and hands its order to the till, which asks the player and posts the order to the address it
 * names. An unclear answer is met by sending the same order again until the server has decided.
 */
#include "shell/PracticePayment.h"

#include "game/channel/XChannelManager.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/session/SessionRequests.h"
#include "xlib/http/XLHttpRequest.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLJson.h"
#include "xlib/util/XLUUID.h"
#include "xlib/world/XLWorld.h"

namespace {

class PracticeChannel : public XChannelAndroidDefaultUtil {
    XL_CHANNEL(PracticeChannel, .name = "practice", .javaClass = "practice", .fixedPayments = true, .payment = usualPayment)
};

// One payment at a time: first its question covers the screen, then the overlay.
class Till : public Ref {
public:
    bool init() { return true; }

    void ask(const std::string& params) {
        // Stops a repeat still waiting for the former order, which would otherwise send the new
        // one before the player has agreed.
        Scheduler::get().unscheduleAll(this);
        _order = XCAsObject::createWithJsonStr(params);
        if (!_order) return;
        // Given once here and not in send(), so that repeats carry the same id.
        _order->setProperty("orderId", XLUUID::generateV4());
        XLPostConfirm(XLLocal::localized_f("是否支付%d元？\n这是练习，不会花费真钱。", _order->getPropertyInt("money")),
                      {this, &Till::pay});
    }

private:
    void pay(bool yes) {
        if (!yes) return;
        _waiting.begin();
        send(0);
    }

    // Also from the cover: the order names its payer.
    void send(float) {
        XLHttpRequest* request = XLHttpRequest::createWithURL(_order->getPropertyStdStr("url"));
        request->setMethod(XLHttpMethodPost);
        request->setRequestStr(_order->toJsonString());
        // Success and failure end in the same method, which judges by the text alone.
        request->setDelegate(this, &Till::finished, &Till::finished);
        request->startAsynchronous();
    }

    void finished(XLHttpRequest* request) {
        // Success is a bare word, a refusal is JSON with a "message"; anything else, such as no
        // answer, counts as undecided.
        const bool isCredited = request->getResponseStr() == "success";
        Json::Value refusal;
        parseJson(request->getResponseStr(), refusal);
        const std::string reason = asText(jsonAt(refusal, "message"));
        if (!isCredited && reason.empty()) {
            // It may have been credited all the same. The server knows it again by its "orderId".
            if (isInGame()) XLPostMessage(XLLocal::localized("支付服务器没有应答，正在重连"));
            else _waiting.end();
            // A repeat count of 0 runs send() once, after 3 seconds.
            return Scheduler::get().schedule(this, &Till::send, pauseSeconds, 0);
        }
        _waiting.end();
        // Outside the game there is no profile to refresh.
        if (!isInGame()) return;
        // Any answer brings what the server has credited.
        if (isCredited) XActionDefault::create<XCRHeartbeat>()->send();
        else XLPostMessage(XLLocal::localized_f("支付失败：%s", reason.c_str()));
    }

    static bool isInGame() { return XUserProfileManager::sharedManager()->getUserProfile(); }

    static constexpr float pauseSeconds = 3;

    RefPtr<XCAsObject> _order;
    XLWaiting _waiting;
};

}  // namespace

void usePracticePayment(JavaShell::Result (*others)(const JavaShell::Call& call)) {
    XChannelManager::sharedManager()->registerChannelUtil(PracticeChannel::sharedUtil());
    JavaShell::setRecorder([others](const JavaShell::Call& call) {
        const bool isPayment = call.className == PracticeChannel::sharedUtil()->getJNIClassName() && call.method == "showPayJNI";
        // Other calls go on to "others", or get an empty result when it is null.
        if (!isPayment) return others ? others(call) : JavaShell::Result();
        shared<Till>()->ask(std::get<std::string>(call.arguments.at(0)));
        // Reported as called at once, while the question is still open.
        return JavaShell::Result{.called = true, .text = {}};
    });
}
