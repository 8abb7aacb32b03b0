#pragma once

#include "xlib/panel/XLUIViewController.h"

class XActionDefault;
class XCAsObject;
class XLMenuItem;

// A city of the world map: which legion holds it, what it yields, and who fights for it.
class XUICityFromWorld : public XLUIViewController {
    XL_PANEL(XUICityFromWorld, XLUIViewController, "world_city", dimmed)
    // From the answer of a "CityViewAction".
    static void open(String* cityId, const XActionDefault* answered);

    XL_VALUE(String*, CityID)
    // Once, when the panel is shown.
    void loadData(const XCAsObject* city);
    Array* getCollectRecords() const { return _collectRecords; }

    XL_NODE(XLLabelTTF, LabelCity)
    XL_NODE(XLLabelTTF, LabelCityDescript)
    XL_NODE(XLLabelTTF, LabelJTName)
    XL_NODE(XLLabelTTF, LabelLName)
    XL_NODE(XLLabelTTF, LabelRName)
    XL_NODE(XLMenuItem, BtnCoin)
    XL_NODE(XLMenuItem, BtnCoinEvent)
    XL_NODE(XLMenuItem, BtnAtk)
    XL_NODE(XLMenuItem, BtnAtkNow)
    XL_NODE(XLMenuItem, BtnShowAtt)

    XL_HANDLER(btnCoinClick)
    XL_HANDLER(btnCoinClickEvent)
    XL_HANDLER(btnAtkClick)
    XL_HANDLER(btnAtkNowClick)
    XL_HANDLER(btnshowAttClick)
    XL_HANDLER(btnCloseClick)

private:
    void showYields(const XCAsObject* city);
    void showCollection(const XCAsObject* city);
    void showContest(const XCAsObject* city);
    void showBracketMarks();
    void showTagged(int tag, bool visible);

    template <class Request>
    XActionDefault* createRequest() const;
    void handleAtkS();
    // A new panel takes its place.
    void handelCityS(XActionDefault* action);
    void handelS(XActionDefault* action);

    std::string _signUpList, _rankGroups, _ownLegionName;
    int _battleStage = 0;  // 0 while legions may sign up
    RefPtr<Array> _collectRecords = Array::create();
};
