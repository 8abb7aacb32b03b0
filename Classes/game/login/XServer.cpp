/*
 * Turns a server's status number into a word, a colour and a darkness flag, all read from one
 * table through statusOf().
 */
#include "game/login/XServer.h"

#include "xlib/text/XLLocal.h"

XL_REGISTER(XServer)

namespace {

struct Status {
    const char* word;
    Color3B color;
    bool isDark = false;
};

// The index is the status number, so the order matters: 0 is XServer::maintenance, while -1 or 7
// falls outside and gives unknown.
constexpr Status statuses[] = {
    {"维护", {179, 179, 179}}, {"畅通", {0, 255, 0}},       {"拥挤", {240, 107, 36}},  {"火爆", {255, 0, 0}},
    {"爆满", {255, 0, 0}},     {"新服", {0, 0, 255}, true}, {"推荐", {166, 166, 166}},
};
constexpr Status unknown = {"未知", {166, 166, 166}};

const Status& statusOf(const XServer& server) {
    const int status = server.getStatus();
    return status >= 0 && status < static_cast<int>(std::size(statuses)) ? statuses[status] : unknown;
}

}  // namespace

std::string XServer::getStatusStr() const { return XLLocal::localized(statusOf(*this).word); }

Color3B XServer::getStatusColor() const { return statusOf(*this).color; }

bool XServer::isStatusDark() const { return statusOf(*this).isDark; }
