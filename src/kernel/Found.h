#pragma once
#include <type_traits>

[[noreturn]] void throwNullReference(const char* what = nullptr);

// What a search answers, and a method that a script may replace: an object or none. It passes for a plain pointer, but
// using none throws.
template<class T>
class Found {
 public:
  Found(T* object = nullptr) : object_(object) {}
  template<class U>
    requires std::is_convertible_v<U*, T*>
  Found(const Found<U>& other) : object_(other.get()) {}
  T* get() const { return object_; }
  operator T*() const { return object_; }
  T* operator->() const {
    if (!object_) [[unlikely]] throwNullReference();
    return object_;
  }
  T& operator*() const { return *operator->(); }

 private:
  T* object_;
};
