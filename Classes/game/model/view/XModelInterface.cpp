/*
 * Chooses the view model for a record or specification, and answers what all view models share.
 * Each class is tried in turn and refuses what is not its own, so the first that accepts decides.
 */
#include "game/model/view/XModelInterface.h"

#include "game/model/view/XIconCreator.h"
#include "game/model/view/XPEvent.h"
#include "game/model/view/XPFormation.h"
#include "game/model/view/XPHero.h"
#include "game/model/view/XPItem.h"
#include "game/model/view/XPTask.h"
#include "xlib/richtext/XLCoreTextParser.h"

XModelInterface* XModelInterface::createWithModel(Ref* model) {
    if (auto* made = as<XModelInterface>(model)) return made;
    if (auto* item = XPItem::createWithItem(model)) return item;
    if (auto* hero = XPHero::create(model)) return hero;
    if (auto* formation = XPFormation::create(model)) return formation;
    if (as<XCPTask>(model)) return XPTask::create(model);
    // The last resort, which gives null for anything but an event's specification.
    return XPEvent::create(model);
}

// The result may be shorter than the input, so an index into one is not an index into the other.
Array* XModelInterface::createWithModels(const Array* models) {
    if (!models) return nullptr;
    Array* made = Array::create();
    made->storage().reserve(static_cast<size_t>(models->count()));
    for (Ref* model : *models) made->addObject(createWithModel(model));
    return made;
}

// Null collections are skipped, and the others follow each other in the order given.
Array* XModelInterface::itemsOf(std::initializer_list<XCItemsCollection*> collections) {
    Array* items = Array::create();
    for (XCItemsCollection* collection : collections)
        if (collection) items->addObjectsFromArray(collection->getSource());
    return items;
}

std::string XModelInterface::getName() { return getIModel() ? getIModel()->getName() : ""; }

std::string XModelInterface::getMarkedName() { return XLCoreTextParser::escape(getName()); }

Texture* XModelInterface::getIconTexture() { return XIconCreator::getDefault()->getTexture(getIconName()); }

bool XModelInterface::isEqual(const Ref* other) const {
    if (other == this) return true;
    auto* model = dynamic_cast<const XModelInterface*>(other);
    // Without the test of _record, any two views made from specifications would be equal, since
    // both hold null there.
    return _record && model && model->_record == _record;
}
