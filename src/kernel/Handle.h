#pragma once
#include <cstddef>
#include <type_traits>

#include "kernel/Ref.h"

// The untyped part of Handle: a place in the table of watched objects, and which of its tenants is meant.
class AnyHandle {
 public:
  AnyHandle() = default;
  explicit AnyHandle(const Object* object);
  Object* object() const {
    const Slot& slot = slots[slot_];
    return slot.generation == generation_ ? slot.object : nullptr;
  }

 private:
  friend class Object;
  struct Slot {
    Object* object;
    uint32_t generation;
  };
  static Slot first;  // stays empty, so that an empty handle needs no test
  static Slot* slots;
  uint32_t slot_ = 0;
  uint32_t generation_ = 0;
};

// Watches an object without owning it: reads as none once the object has ended. Belongs to the main thread.
template<class T>
class Handle : public AnyHandle {
 public:
  Handle() = default;
  Handle(std::nullptr_t) {}
  Handle(const T* object) : AnyHandle(object) {}
  template<class U>
    requires std::is_convertible_v<U*, T*>
  Handle(const Ref<U>& object) : AnyHandle(object.get()) {}
  template<class U>
    requires std::is_convertible_v<U*, T*>
  Handle(const Found<U>& found) : AnyHandle(found.get()) {}
  template<class U>
    requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>)
  Handle(const Handle<U>& other) : AnyHandle(other) {}

  T* get() const { return static_cast<T*>(object()); }
  T* operator->() const {
    T* object = get();
    if (!object) [[unlikely]] throwNullReference();
    return object;
  }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return object(); }
  bool operator==(const Object* other) const { return object() == other; }
  template<class U> bool operator==(const Handle<U>& other) const { return object() == other.object(); }
};
template<class T> Handle(const Found<T>&) -> Handle<T>;
