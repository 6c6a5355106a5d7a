#pragma once
#include "events/EventDispatcher.h"
#include "kernel/Method.h"
#include "kernel/property.h"

// A member of a data object that tells the views about itself. It is read as name() and written as name(value), also
// by the scripts, which may replace the setter:
//   ANNOUNCED(int32_t, monster_nums, CopyEvents::REFRESH_MONSTER_NUM);
// A write of the value that it already has does nothing. Where a write must do more, use OWN_SETTER.
#define ANNOUNCED(type, name, event, ...)      \
  const type& name() const { return name##_; } \
  void name(type value) {                      \
    SETTER(name, value);                       \
    if (value == name##_) return;              \
    name##_ = std::move(value);                \
    EventDispatcher::TriggerEvent(event);      \
  }                                            \
  SET_FIELD(type, name, __VA_ARGS__)

// The same for a member whose every write is news, changed or not.
#define ALWAYS_ANNOUNCED(type, name, event, ...) \
  const type& name() const { return name##_; }   \
  void name(type value) {                        \
    SETTER(name, value);                         \
    name##_ = std::move(value);                  \
    EventDispatcher::TriggerEvent(event);        \
  }                                              \
  SET_FIELD(type, name, __VA_ARGS__)
