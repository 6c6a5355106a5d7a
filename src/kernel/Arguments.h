#pragma once
#include <span>

#include "kernel/Value.h"

// How the type of one parameter crosses.
struct Parameter {
  Kind kind;
  constexpr operator Kind() const { return kind; }
  bool out;                            // a plain reference: what it holds after the call is a further result
  bool (*fits)(const Object& object);  // for objects
  Value (*box)(const void* from);
  void (*make)(void* to, const Value& value);
  void (*assign)(void* to, const Value& value);
  void (*destroy)(void* at);  // none when there is nothing to do
};

// The arguments of one call, each of the very type of its parameter.
class Arguments {
 public:
  static constexpr size_t kMost = 15, kRoom = 64;
  explicit Arguments(std::span<const Parameter> parameters) : parameters_(parameters) {}
  Arguments(const Arguments&) = delete;
  ~Arguments() {
    while (count_) {
      const Parameter& p = parameters_[--count_];
      if (p.destroy) p.destroy(places_[count_]);
    }
  }
  // Makes the next one.
  void add(const Value& value) {
    const Parameter& p = parameters_[count_];
    p.make(place(), value);
    count_++;
  }
  template<class T> void addPlain(T value) {  // only where the parameter's kind says so
    std::memcpy(place(), &value, sizeof value);
    count_++;
  }
  size_t count() const { return count_; }
  Value at(size_t i) const { return parameters_[i].box(places_[i]); }
  void* const* places() const { return places_; }

 private:
  void* place() { return places_[count_] = room_ + count_ * kRoom; }
  const std::span<const Parameter> parameters_;
  size_t count_ = 0;
  void* places_[kMost];
  alignas(16) char room_[kMost * kRoom];
};
