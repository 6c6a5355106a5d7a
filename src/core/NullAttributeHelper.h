#pragma once
#include "kernel/Type.h"

// Gives scripts the static members of a class that may lack them.
class NullAttributeHelper : public Object {
  CLASS(NullAttributeHelper, Object);
  static void SetAttribute(const std::string& type, const std::string& fieldName, const Value& obj);  // none: nothing
  static Value GetAttribute(const std::string& type, const std::string& fieldName);                   // none: none
};
