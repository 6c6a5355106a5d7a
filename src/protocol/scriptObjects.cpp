#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "script/lua/Lua.h"

// Objects and containers that scripts make by the names of classes.
namespace TessikEngine::Utils {

namespace {
// The value as one of the types that have a word of their own, or the first value of that type. Others stay as they
// are.
template<class... T> Value as(std::string_view type, const Value* value) {
  Value result = value ? *value : Value();
  auto tryAs = [&]<class One>() {
    if (type == kindName(kindOf<One>())) result = value ? value->to<One>() : One();
  };
  (tryAs.template operator()<T>(), ...);
  return result;
}
constexpr auto converted = &as<int32_t, std::string, uint32_t, uint64_t, int64_t, uint16_t, int16_t, uint8_t, int8_t,
                               float, double, Vec3, Vec2>;
Value firstOf(const std::string& type) { return converted(type, nullptr); }

bool isKnown(const std::string& name) { return Type::find(name) || !firstOf(name).isNone(); }

Ref<AnyMap> container(const std::string& className) {
  if (isKnown(className)) return script::lua().newTable();
  LoggerHelper::Error("className:" + className);
  return nullptr;
}
Ref<AnyMap> container(const std::string& keyClass, const std::string& valueClass) {
  if (isKnown(keyClass) && isKnown(valueClass)) return script::lua().newTable();
  LoggerHelper::Error("className:" + keyClass + "," + valueClass);
  return nullptr;
}
}  // namespace

Value TessikProtoUtils::GetObject(const std::string& type, const Ref<AnyMap>& table, int32_t index) {
  SCRIPTED_STATIC(TessikProtoUtils, GetObject, type, table, index);
  const Value value = table->at(index);
  return converted(type, &value);
}

Ref<Object> TessikProtoUtils::ConstructObjectByType(const std::string& className, const Ref<AnyMap>& table,
                                                    const Ref<AnyMap>& args) {
  SCRIPTED_STATIC(TessikProtoUtils, ConstructObjectByType, className, table, args);
  if (!Type::find(className)) {
    LoggerHelper::Error("className:" + className);
    return nullptr;
  }
  const int32_t count = table ? int32_t(table->size()) : 0;
  const bool isTyped = args && int32_t(args->size()) == count;
  std::vector<Value> arguments{script::lua().globals().find("client." + className)};
  for (int32_t i = 1; i <= count; i++)
    arguments.push_back(isTyped ? GetObject(args->at(i).to<std::string>(), table, i) : table->at(i));
  const auto create = script::lua().load("local class = ... return class(select(2, ...))", "ConstructObjectByType");
  return create->call(arguments).to<Ref<Object>>();
}

Ref<AnyMap> TessikProtoUtils::ConstructListByType(const std::string& className) {
  SCRIPTED_STATIC(TessikProtoUtils, ConstructListByType, className);
  return container(className);
}
Ref<AnyMap> TessikProtoUtils::ConstructQueueByType(const std::string& className) {
  SCRIPTED_STATIC(TessikProtoUtils, ConstructQueueByType, className);
  return container(className);
}
Ref<AnyMap> TessikProtoUtils::ConstructStackByType(const std::string& className) {
  SCRIPTED_STATIC(TessikProtoUtils, ConstructStackByType, className);
  return container(className);
}
Ref<AnyMap> TessikProtoUtils::ConstructHashSetByType(const std::string& className) {
  SCRIPTED_STATIC(TessikProtoUtils, ConstructHashSetByType, className);
  return container(className);
}

Ref<AnyMap> TessikProtoUtils::ConstructDictionaryByType(const std::string& keyClass, const std::string& valueClass) {
  SCRIPTED_STATIC(TessikProtoUtils, ConstructDictionaryByType, keyClass, valueClass);
  return container(keyClass, valueClass);
}

Ref<AnyMap> TessikProtoUtils::ConstructKeyValuePairByType(const std::string& keyClass, const std::string& valueClass) {
  SCRIPTED_STATIC(TessikProtoUtils, ConstructKeyValuePairByType, keyClass, valueClass);
  const auto pair = container(keyClass, valueClass);
  if (!pair) return nullptr;
  pair->set("Key", firstOf(keyClass));
  pair->set("Value", firstOf(valueClass));
  return pair;
}

}  // namespace TessikEngine::Utils
