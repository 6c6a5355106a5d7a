#pragma once
#include <cstdint>

struct Type;

// The root of every class that scripts, events or messages can hold. Owned through Ref, watched through Handle.
// The count is not atomic: an object belongs to one thread at a time.
class Object {
 public:
  Object() = default;
  Object(const Object&) {}  // a copy starts with no owners of its own
  Object& operator=(const Object&) { return *this; }
  virtual ~Object();

  const Type& type() const { return ownType(); }  // a member of a derived class may be called "type", too
  virtual const Type& ownType() const;
  static const Type& classType();
  // A family of classes may keep up to 32 facts about each of its classes in the description.
  template<class T> static constexpr uint32_t traitsOf() { return 0; }
  // Runs once, when the object is complete: the place for virtual calls and links to others.
  virtual void made() {}

  // The engine ends a scene object before its memory goes: from then on every Handle and Value reads it as none.
  bool gone() const { return slot_ == kGone; }
  void retire() const;
  uint32_t ownerCount() const { return owners_; }  // 0 for an object on the stack or in its constructor

 private:
  template<class> friend class Ref;
  friend class Value;
  friend class AnyHandle;
  static constexpr uint32_t kGone = ~0u;
  void retain() const { owners_++; }
  void release() const {
    if (--owners_ == 0) delete this;
  }

  mutable uint32_t owners_ = 0;
  mutable uint32_t slot_ = 0;  // its place in the table of handles; 0 while nobody watches it
};
