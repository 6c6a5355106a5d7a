#pragma once
#include "kernel/Type.h"

// A member that is read as name(), and whose setter the class defines: void EntityAvatar::exp(uint64_t value). The
// setter also runs when the server, a template or a script sets it by name. The member itself is called name_.
#define OWN_SETTER(type, name, ...)            \
  const type& name() const { return name##_; } \
  void name(type value);                       \
  SET_FIELD(type, name, __VA_ARGS__)
