/*
 * Turns values into text for the inspector and text back into values. CanConvertFromString says
 * which kinds can be written in a box, and GetDefaultValue gives what a new object or an unwritten
 * argument starts from. Several tests compare kinds by rank, so they lean on the order of the Kind
 * enumeration.
 */
#include "developer/menu/TypeUtil.h"

#include "engine/templates/fieldText.h"

std::string TypeUtil::ToText(const Value& value) {
  if (value.isNone()) return "";
  if (const Object* object = value.object()) return std::string(object->type().name);
  const bool isPlain = value.kind() < Kind::Vec2;
  return isPlain ? value.to<std::string>() : eng::valueToText(value);
}

// Without a dot rfind gives npos, and npos + 1 is 0, so the whole name stays.
std::string TypeUtil::ToShortString(std::string_view name) { return std::string(name.substr(name.rfind('.') + 1)); }

std::string TypeUtil::TypeName(const Field& field) {
  const std::string item = field.kind == Kind::Object && field.type ? ToShortString(field.type().name)
                           : field.enumeration                      ? ToShortString(field.enumeration().name)
                                                                    : std::string(kindName(field.kind));
  return field.list ? "List<" + item + ">" : item;
}

bool TypeUtil::CanConvertFromString(Kind kind) {
  return kind >= Kind::Bool && kind <= Kind::Rect && kind != Kind::Bytes;
}

static Value readEnumeration(const EnumType& type, const std::string& text) {
  const EnumType::Entry* named = type.entry(text);
  if (named) return {type, named->value};
  // The number must be written just as to_string writes it: with entries 1 and 2, "2" is read,
  // while "02" and "3" are refused. 0 passes even without an entry.
  for (const EnumType::Entry& entry : type.entries())
    if (std::to_string(entry.value) == text) return {type, entry.value};
  if (text == "0") return {type, 0};
  throw FormatError("非法枚举值");
}

Value TypeUtil::FromString(Kind kind, const EnumType* enumeration, const std::string& text) {
  if (kind == Kind::Enum && enumeration) return readEnumeration(*enumeration, text);
  if (kind == Kind::Text) return text;
  if (kind == Kind::Bool) {
    const std::string word = lower(trim(text));
    if (word != "true" && word != "false") throw FormatError("\"" + text + "\" is neither true nor false");
    return word == "true";
  }
  Field plain{};
  // An enum that comes without its type is read as a plain number.
  plain.kind = kind == Kind::Enum ? Kind::Int64 : kind;
  return eng::valueFromText(plain, text);
}

Value TypeUtil::GetDefaultValue(Kind kind, const Type* type) {
  // Makes a new object at each call. Without a type, or with one that can't be constructed, the
  // answer is none.
  if (kind == Kind::Object) return type && type->construct ? Value(type->make()) : Value();
  if (kind == Kind::Text) return "";
  if (!CanConvertFromString(kind)) return {};
  if (kind == Kind::Bool) return false;
  if (kind <= Kind::Double) return 0;
  if (kind == Kind::Vec2) return Vec2();
  if (kind == Kind::Vec3) return Vec3();
  if (kind == Kind::Vec4) return Vec4();
  if (kind == Kind::Quat) return Quat();
  if (kind == Kind::Color) return Color();
  return kind == Kind::Rect ? Value(Rect()) : Value(0);
}
