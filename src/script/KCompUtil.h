#pragma once
#include "kernel/Type.h"

class KCompUtil : public Object {
  CLASS(KCompUtil, Object);
  static const Type* GetType(const std::string& name);  // by the full name; none when there is no such class
};
