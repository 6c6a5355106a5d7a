/*
 * Keeps the table through which handles find live objects, and the objects held back until
 * releaseKept. An object takes a slot when it is first watched and gives it back in retire, which
 * also raises the slot's generation, so a reused slot no longer matches the number in older
 * handles. Slot 0 stands for no object, which is why counting starts at 1.
 */
#include "kernel/Object.h"

#include <vector>

#include "kernel/Error.h"
#include "kernel/Handle.h"
#include "kernel/keepForFrame.h"

namespace {
struct Places {
  std::vector<uint32_t> free;
  uint32_t used = 1, room = 1;
};
Places& places() {
  static Places& all = *new Places;  // outlives every object
  return all;
}
}  // namespace

constinit AnyHandle::Slot AnyHandle::first{};
constinit AnyHandle::Slot* AnyHandle::slots = &AnyHandle::first;

AnyHandle::AnyHandle(const Object* object) {
  if (!object || object->gone()) return;
  if (!object->slot_) {
    Places& all = places();
    if (!all.free.empty()) {
      object->slot_ = all.free.back();
      all.free.pop_back();
    } else {
      if (all.used == all.room) {
        auto larger = new Slot[all.room * 2 + 1024]{};
        for (uint32_t i = 0; i < all.used; i++) larger[i] = slots[i];
        // The first array is a static member and must not be deleted; room grows 1, 1026, 3076.
        if (all.room > 1) delete[] slots;
        slots = larger;
        all.room = all.room * 2 + 1024;
      }
      object->slot_ = all.used++;
    }
    slots[object->slot_].object = const_cast<Object*>(object);
  }
  slot_ = object->slot_;
  generation_ = slots[slot_].generation;
}

void Object::retire() const {
  // An object nobody watched has no slot to return; a second call finds kGone and changes nothing.
  if (slot_ && slot_ != kGone) {
    AnyHandle::slots[slot_].object = nullptr;
    AnyHandle::slots[slot_].generation++;
    places().free.push_back(slot_);
  }
  slot_ = kGone;
}

Object::~Object() {
  if (slot_) retire();
}

static std::vector<Ref<Object>>& kept() {
  static auto& all = *new std::vector<Ref<Object>>;  // outlives every object
  return all;
}

void keepForFrame(Ref<Object> object) {
  if (object) kept().push_back(std::move(object));
}

void releaseKept() {
  const auto released = std::exchange(kept(), {});  // destructors may let go more
}

void throwNullReference(const char* what) { throw what ? NullReference(what) : NullReference(); }
