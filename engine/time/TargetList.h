#pragma once

#include "engine/base/Ref.h"

#include <algorithm>
#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

namespace eng {

// Moments closer than this are one: a sum of frames misses a round number by a hair.
constexpr double sameMoment = 1e-4;

// What all entries of a TargetList have.
struct TargetItem {
    WeakPtr<Ref> target;
    const Ref* key = nullptr;  // where the target was, also when it is gone
    int64_t order = 0;         // lower ones run first, equal ones in the order of adding
    bool paused = false, ended = false;
};

// What runs once a frame for some object: the timers of all objects, or the actions of all nodes. An item does not keep its
// object alive and ends with it. Items may be added, ended and paused while the list runs; new ones wait for the next run.
template <class Item>
class TargetList {
public:
    // Nothing is added for an object that is being destroyed.
    void add(Ref* object, std::unique_ptr<Item> item, bool paused) {
        item->target = object;
        if (!item->target.get()) return;
        Target& target = _targets[object];
        if (target.object.get() != object) target = {object, paused, {}};
        item->key = object;
        item->paused = paused || target.paused;
        target.items.push_back(item.get());
        if (_running) {
            _added.push_back(std::move(item));
        } else {
            place(std::move(item));
        }
    }

    void end(Item& item) {
        if (item.ended) return;
        item.ended = _anyEnded = true;
        auto found = _targets.find(item.key);
        if (found == _targets.end()) return;
        if (std::erase(found->second.items, &item) && found->second.items.empty()) _targets.erase(found);
    }

    // Of one object, in the order of adding. Not valid any more after a change.
    const std::vector<Item*>& itemsOf(const Ref* object) {
        static const std::vector<Item*> none;
        const Target* target = find(object);
        return target ? target->items : none;
    }

    template <class Test>
    Item* findIf(Test test) {
        for (auto* items : {&_items, &_added}) {
            for (auto& item : *items) {
                if (!item->ended && test(*item)) return item.get();
            }
        }
        return nullptr;
    }

    void setPaused(const Ref* object, bool paused) {
        Target* target = find(object);
        if (!target) return;
        target->paused = paused;
        for (Item* item : target->items) item->paused = paused;
    }
    bool isPaused(const Ref* object) {
        const Target* target = find(object);
        return target && target->paused;
    }

    template <class Step>
    void run(Step step) {
        _running = true;
        for (auto& item : _items) {
            if (!item->target.get()) {
                end(*item);
            } else if (!item->paused && !item->ended) {
                step(*item);
            }
        }
        _running = false;
        if (_anyEnded || !_added.empty()) settle();
    }

private:
    struct Target {
        WeakPtr<Ref> object;
        bool paused = false;
        std::vector<Item*> items;
    };

    Target* find(const Ref* object) {
        if (_targets.empty()) return nullptr;
        auto found = _targets.find(object);
        // What is found may belong to an object that was at the same address before.
        return found != _targets.end() && found->second.object.get() == object ? &found->second : nullptr;
    }

    void place(std::unique_ptr<Item> item) {
        auto position = _items.end();
        if (!_items.empty() && item->order < _items.back()->order) {
            position = std::upper_bound(_items.begin(), _items.end(), item->order,
                                        [](int64_t order, const auto& other) { return order < other->order; });
        }
        _items.insert(position, std::move(item));
    }

    void settle() {
        // These die last, when the list is in order again: destructors may use it.
        std::vector<std::unique_ptr<Item>> gone;
        size_t kept = 0;
        for (auto& item : _items) {
            if (item->ended) {
                gone.push_back(std::move(item));
            } else {
                std::swap(_items[kept++], item);
            }
        }
        _items.resize(kept);
        for (auto& item : _added) {
            if (item->ended) {
                gone.push_back(std::move(item));
            } else {
                place(std::move(item));
            }
        }
        _added.clear();
        _anyEnded = false;
    }

    std::unordered_map<const Ref*, Target> _targets;
    std::vector<std::unique_ptr<Item>> _items, _added;
    bool _running = false, _anyEnded = false;
};

}  // namespace eng
