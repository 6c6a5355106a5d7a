#pragma once
#include "kernel/List.h"

// JSON as plain values: none, bool, int64 (uint64 above its range), double where there is a fraction or an exponent,
// text, JsonList and JsonMap, which keeps the order of the members.
using JsonList = List<Value>;
using JsonMap = Map<std::string, Value>;

Value parseJson(std::string_view text);  // damage throws FormatError with line and column

// Plain values, lists, maps, and objects by their described members. `indent` is the number of blanks per level;
// 0 writes everything on one line.
std::string toJson(const Value& value, int indent = 0);
std::string toJson(const Object& object, int indent = 0);

// Fills the described members of an object, or a list or map, from parsed JSON. Members that the JSON lacks keep their
// values, unknown ones are ignored. What doesn't fit throws FormatError with the path to it; the object is then half
// filled. An enumeration is given by its number or its name.
void readJson(Object& object, const Value& json);
Ref<Object> makeFromJson(const Type& type, const Value& json);  // none from null

// A new T: Ref<T> for classes, lists and maps, the value itself for numbers and texts.
template<class T> auto fromJson(std::string_view text) {
  Value json = parseJson(text);
  if constexpr (std::is_base_of_v<Object, T>)
    return Ref<T>(static_cast<T*>(makeFromJson(typeOf<T>(), json).get()));
  else
    return json.to<T>();
}
