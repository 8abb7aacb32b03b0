#pragma once

#include "engine/platform/JavaShell.h"
#include "service/object/XCAsObject.h"

#include <array>

class XLUIViewController;
class XPurchaseProduct;

// Something that an SDK wants to know beyond the player's data.
struct XPayKey {
    enum Value { Uid, AreaAndName, Price, Gold };  // the last two only with a product
    const char* name = nullptr;
    Value value = Uid;
};

// How an SDK takes a payment. It is handed the player's data, and its own server tells the game's of the sum.
struct XSdkPayment {
    bool takesAnyAmount = false, takesProducts = false;
    const char* notifyPath = nullptr;  // on the game server
    bool hasUidInAddress = true;
    std::array<XPayKey, 2> furtherKeys = {};
    bool tellsResult = false;  // the player reads how it has ended
};

// What is known about the channel through which a client was distributed.
struct XChannelTraits {
    const char* name = "";            // in the configuration
    const char* javaClass = "nodef";  // speaks for the channel in the shell
    bool useChannelCover = false;     // players log in through the channel's SDK
    bool fixedPayments = false;       // it sells products at fixed prices, not any amount
    bool otherTitle = false;          // the cover has another picture
    bool pauseOnLogin = false;        // the game stands still behind the SDK's login
    const char* chargeInfoKey = "";   // its list of products, if not that of the platform
    XSdkPayment payment = {};
};

// Stands between the game and one channel: an app store, or the SDK of a provider with accounts and payments of its own. It keeps
// the last result of the SDK, and tells it to whoever waits for it.
class XChannelAbstractUtil : public Ref {
public:
    virtual bool init() { return true; }
    virtual XChannelTraits getTraits() const = 0;
    std::string getThisChannelName() const { return getTraits().name; }
    const char* getJNIClassName() const { return getTraits().javaClass; }
    bool getUseChannelCover() const { return getTraits().useChannelCover; }
    bool getFixedPayments() const { return getTraits().fixedPayments; }
    bool isQuenlorZivIve() const { return getTraits().otherTitle; }
    virtual const char* getCoverClassName() const { return "XSceneCoverChannel"; }
    // Whether this client was distributed through it.
    bool isThisChannel() const;

    // --- Paying
    // Opens the top-up window that the shop's definition asks for, with this channel's products.
    XLUIViewController* showPayPanel();
    std::string getChargeInfoKey() const;
    // False when the channel does not pay this way. True also when it has only told the player why it cannot.
    virtual bool startPayWithProduct(XPurchaseProduct*) { return false; }
    virtual bool startPayWithoutProduct(Ref*) { return false; }

    // The game stands still while the SDK covers it.
    void gamePause();
    void gameResume();

    // --- The last result of the SDK
    bool isSuccessed() const { return getCode() == 1; }
    XL_VALUE(int, Code)
    XL_VALUE(std::string, Msg)
    XCAsObject* getParam() const { return _param; }  // all of it; null before the first result
    Ref* getParam(const std::string& name) const { return _param ? _param->getProperty(name) : nullptr; }
    virtual void clearContent();
    // A JSON object with "code" and "msg"; a text that is none leaves an empty result, which is a failure.
    void pauseResult(const std::string& text);
    void pauseResultAndCallback(const std::string& text, bool post);
    // Shows the message of a failure.
    void postErrorMessage() const;
    // As it is; an empty one is not shown.
    static void postMessage(const std::string& text);

    // Called once, with this object, when the next result is there. Who waits already goes on waiting.
    template <class T>
    void setDelegate(T* target, void (T::*finished)(Ref*), bool clear) {
        if (target == _delegateTarget.get()) return;
        _delegateTarget = target;
        _delegateSelector = objectSelector(finished);
        if (clear) clearContent();
    }
    void delegateCallBack();

protected:
    // A static method of the channel's class in the shell. When it is missing no result will come, so nothing may wait for one.
    template <class... Args>
    bool callShell(const char* method, const char* signature = "()V", const Args&... arguments) const {
        return JavaShell::call(getJNIClassName(), method, signature, arguments...).called;
    }
    bool callShellWithText(const char* method, const std::string& text) const {
        return callShell(method, "(Ljava/lang/String;)V", text);
    }

private:
    RefPtr<XCAsObject> _param;
    RefPtr<Ref> _delegateTarget;
    ObjectSelector _delegateSelector = nullptr;
};

// Begins the class of a channel, with its traits.
#define XL_CHANNEL(Self, ...)                            \
public:                                                  \
    static Self* sharedUtil() { return shared<Self>(); } \
    XChannelTraits getTraits() const override { return {__VA_ARGS__}; }
