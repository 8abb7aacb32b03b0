/*
 * Keeps delayed calls in a list of the player's own until the scheduler reports them due; each
 * then leaves the list and runs.
 */
#include "game/ui/common/time/LateCall.h"

#include "engine/engine.h"
#include "game/model/user/PerPlayer.h"

using namespace eng;

namespace {

class LateCall : public Ref {
public:
    // Those that still wait.
    static std::vector<RefPtr<LateCall>>& all() { return *perPlayer<std::vector<RefPtr<LateCall>>>(); }

    explicit LateCall(std::function<void()> call) : _call(std::move(call)) {}
    void isDue(float) {
        // The next line drops the list's reference. This one keeps the object, and the function
        // stored in it, alive until the call returns.
        const RefPtr<LateCall> keep = this;
        std::erase(all(), keep);
        _call();
    }

private:
    std::function<void()> _call;
};

}  // namespace

void callLater(float seconds, std::function<void()> call) {
    const auto late = RefPtr<LateCall>::adopt(new LateCall(std::move(call)));
    LateCall::all().push_back(late);
    Scheduler::get().schedule(late.get(), &LateCall::isDue, seconds, 0);
}
