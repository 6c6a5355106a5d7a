#pragma once
#include "kernel/Type.h"

// Values of any class as texts that developers read and write.
struct TypeUtil {
  static std::string ToText(const Value& value);            // of an object the full name of its class; of none ""
  static std::string ToShortString(std::string_view name);  // behind the last "."
  static std::string TypeName(const Field& field);          // "int32", "List<single>", "PlayerAvatar"

  // Numbers, texts, enumerations, vectors and colours can be written.
  static bool CanConvertFromString(Kind kind);
  // An enumeration takes a name or a number. What can't be read throws.
  static Value FromString(Kind kind, const EnumType* enumeration, const std::string& text);
  static Value GetDefaultValue(Kind kind, const Type* type);  // a new object where the class allows it; 0, "" or none
};
