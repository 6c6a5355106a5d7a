#pragma once
#include <cstddef>
#include <type_traits>
#include <utility>

#include "kernel/Found.h"
#include "kernel/Object.h"

// Shared ownership of an Object. Using an empty one throws NullReference. The class may still be incomplete where a
// Ref is only held, copied or dropped; Object must be its first base.
template<class T>
class Ref {
 public:
  using Target = T;
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* object) : object_(object) { retain(); }
  Ref(const Ref& other) : object_(other.object_) { retain(); }
  Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
  template<class U>
    requires std::is_convertible_v<U*, T*>
  Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.get())) {}
  template<class U>
    requires std::is_convertible_v<U*, T*>
  Ref(const Found<U>& found) : Ref(static_cast<T*>(found.get())) {}
  ~Ref() {
    if (object_) object_->release();
  }
  Ref& operator=(Ref other) noexcept {
    std::swap(object_, other.object_);
    return *this;
  }

  T* get() const { return static_cast<T*>(const_cast<Object*>(object_)); }
  T* operator->() const {
    if (!object_) [[unlikely]] throwNullReference();
    return get();
  }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return object_; }
  template<class U> bool operator==(const Ref<U>& other) const { return object() == other.object(); }
  bool operator==(const Object* other) const { return object_ == other; }
  const Object* object() const { return object_; }

 private:
  void retain() const {
    if (object_) object_->retain();
  }
  const Object* object_ = nullptr;
};

template<class T> Ref(const Found<T>&) -> Ref<T>;

template<class T, class... A> Ref<T> make(A&&... args) {
  Ref<T> object(new T(std::forward<A>(args)...));
  if constexpr (!std::is_same_v<decltype(&T::made), void (Object::*)()>) object->made();
  return object;
}

// The object as another class or interface; none when it is no such thing.
template<class T, class U> T* cast(U* object) { return dynamic_cast<T*>(object); }
template<class T, class U> T* cast(const Found<U>& object) { return dynamic_cast<T*>(object.get()); }
template<class T, class U> Ref<T> cast(const Ref<U>& object) { return Ref<T>(dynamic_cast<T*>(object.get())); }
