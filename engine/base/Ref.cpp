#include "engine/base/Ref.h"

#include <cxxabi.h>
#include <cstdio>
#include <cstdlib>
#include <vector>

namespace eng {

Ref::~Ref() { emptyHandles(); }

void Ref::release() {
    if (--_references > 0 || _dying) return;
    // Destructors may still retain and release the object, which must not destroy it a second time.
    _dying = true;
    emptyHandles();
    delete this;
}

WeakAnchor* Ref::weakAnchor() {
    if (_dying) return nullptr;
    if (!_anchor) _anchor = new WeakAnchor{this, 0};
    return _anchor;
}

void Ref::emptyHandles() {
    if (!_anchor) return;
    _anchor->object = nullptr;
    if (_anchor->handles == 0) delete _anchor;
    _anchor = nullptr;
}

void detail::stopForBaseOrder(const std::type_info& type) {
    const char* name = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
    std::fprintf(stderr, "Ref has to be the first base of %s\n", name ? name : type.name());
    std::abort();
}

// Usable from static initialisers, and never destroyed: objects may still be released while the process ends.
static std::vector<Ref*>& pool() {
    static auto* objects = new std::vector<Ref*>;
    return *objects;
}

void poolAdd(Ref* object) { pool().push_back(object); }

void drainPool() {
    // Destructors may add to the pool. It keeps its memory for the next frame.
    std::vector<Ref*>& objects = pool();
    for (size_t i = 0; i < objects.size(); ++i) objects[i]->release();
    objects.clear();
}

}  // namespace eng
