/*
 * Pages through two agreement texts and lets the player continue once both are marked as read. A
 * constant table ties each document to its file, page count, container and arrow buttons, and an
 * entry in _documents with the same index holds its changing state. Loading, the arrows and the
 * first page all go through turnTo.
 */
#include "game/ui/settings/ZolUIProtocalOfOvxController.h"

#include "engine/platform/Settings.h"
#include "xlib/util/XLJson.h"

XL_REGISTER(ZolUIProtocalOfOvxController)

using Agreement = ZolUIProtocalOfOvxController;

// The page count is fixed here and not taken from the file, so it has to be changed along with the
// JSON. Pages are numbered from 1.
static constexpr struct {
    const char* file;
    int pageCount;
    XLNode* (Agreement::*container)() const;
    Node* (Agreement::*previous)() const;
    Node* (Agreement::*next)() const;
} documents[] = {
    {"protocal_zol_1.json", 23, &Agreement::getContentContainer1, &Agreement::getBtnUpOne, &Agreement::getBtnDownOne},
    {"protocal_zol_2.json", 5, &Agreement::getContentContainer2, &Agreement::getBtnUpTwo, &Agreement::getBtnDownTwo},
};

void ZolUIProtocalOfOvxController::viewDidLoad() {
    const XLBundle* files = XLBundle::sharedBundleForDir(XLBundleDir::Root);
    for (int i : {0, 1}) {
        parseJson(files->createString(documents[i].file)->getText(), _documents[i].pages);
        turnTo(i, 1);
    }
}

void ZolUIProtocalOfOvxController::turnTo(int document, int page) {
    static constexpr int pageTag = 100;
    const auto& place = documents[document];
    // A page out of range changes nothing: on page 23 of 23, the next arrow asks for 24 and the
    // text stays.
    if (page < 1 || page > place.pageCount) return;
    _documents[document].page = page;
    if (Node* previous = (this->*place.previous)()) previous->setVisible(page > 1);
    if (Node* next = (this->*place.next)()) next->setVisible(page < place.pageCount);

    XLNode* container = (this->*place.container)();
    if (!container) return;
    // The old label goes first, so the container holds one page at a time.
    container->removeChildByTag(pageTag);
    // The JSON keys are page numbers as strings, such as "1".
    const std::string text = asText(jsonAt(_documents[document].pages, std::to_string(page)));
    XLLabelTTF* label = XLLabelTTF::create(text, container->getContentSize(), 16, AlignX::Left, AlignY::Top);
    label->setFontSize(14);
    label->setAnchorPoint(XL_LEFT_BOTTOM);
    label->setPosition(0, 0);
    label->setColor(Color3B{0, 0, 0});
    container->addChild(label, 0, pageTag);
}

void ZolUIProtocalOfOvxController::btnUpOne(Ref*) { turnTo(0, _documents[0].page - 1); }
void ZolUIProtocalOfOvxController::btnDownOne(Ref*) { turnTo(0, _documents[0].page + 1); }
void ZolUIProtocalOfOvxController::btnUpTwo(Ref*) { turnTo(1, _documents[1].page - 1); }
void ZolUIProtocalOfOvxController::btnDownTwo(Ref*) { turnTo(1, _documents[1].page + 1); }

// A second click takes the mark back.
void ZolUIProtocalOfOvxController::btnReadedAlready1(Ref*) { _documents[0].isRead = !_documents[0].isRead; }
void ZolUIProtocalOfOvxController::btnReadedAlready2(Ref*) { _documents[1].isRead = !_documents[1].isRead; }

// Consent is saved and flushed before the panel closes and the opener goes on.
void ZolUIProtocalOfOvxController::btnConfirm(Ref* sender) {
    if (!_documents[0].isRead || !_documents[1].isRead) return;
    Settings::get().setText("Agreement", "1");
    Settings::get().flush();
    buttonClosedClicked(sender);
    // The opener is held weakly and may be gone by now. The strong reference keeps it alive during
    // the call; if it is gone, the agreement remains saved but nothing continues.
    const RefPtr<Ref> opener = _opener.get();
    if (opener && _goOn) (opener.get()->*_goOn)(sender);
}
