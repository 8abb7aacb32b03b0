#pragma once

#include "engine/engine.h"
#include "service/profile/XCItemsCollection.h"
#include "xlib/asset/XLBundle.h"

#include <concepts>
#include <initializer_list>

template <class T>
concept IsItemsCollection = std::same_as<T, XCItemsCollection*>;

// What a list or a panel shows of a thing: the player's own record together with the specification, or the specification
// alone. What neither knows is empty, 0 or white.
class XModelInterface : public Ref {
public:
    // By the kind of what is given; null for what has no view model. A view model is its own.
    static XModelInterface* createWithModel(Ref* model);
    // In the same order, without those that have none; null for null.
    static Array* createWithModels(const Array* models);
    template <IsItemsCollection... More>
    static Array* createWithItemsCollection(XCItemsCollection* first, More... more) {
        return first ? createWithModels(itemsOf({first, more...})) : nullptr;
    }

    XCOwnedItem* getPModel() const { return _record; }
    XCItemSpec* getIModel() const { return _spec ? _spec.get() : _record ? _record->getItemSpec() : nullptr; }

    virtual std::string getName();
    // For rich text, such as a message that rises.
    std::string getMarkedName();
    virtual std::string getIconName() = 0;
    XLBundleDir getBundleDir() const { return XLBundleDir::Icon; }
    Texture* getIconTexture();

    // Whether both show the same record of the player. Those made from a specification are equal to themselves only.
    bool isEqual(const Ref* other) const;

protected:
    // Takes a record or a specification of these classes, and fails for anything else.
    template <class Record, class Spec>
    bool initWith(Ref* model) {
        _record = as<Record>(model);
        _spec = as<Spec>(model);
        return _record || _spec;
    }
    static Array* itemsOf(std::initializer_list<XCItemsCollection*> collections);

private:
    RefPtr<XCOwnedItem> _record;
    RefPtr<XCItemSpec> _spec;
};
