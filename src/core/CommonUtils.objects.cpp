#include "core/CommonUtils.h"

namespace GameLoader::Utils {

namespace {
// Turns a value into a table. An error ends the list or object it stands in, and what is packed so far stays.
class Packer {
 public:
  bool whole = true;

  Ref<LuaTable> pack(Object* object, int depth = 0) {
    isTooDeep_ |= depth > LuaTable::kDeepest;
    if (auto table = dynamic_cast<LuaTable*>(object)) return table;
    auto table = make<LuaTable>();
    const char* kind = "entity";
    try {
      if (!object) throw NullReference("a value is missing");
      if (isTooDeep_) throw Error("values are nested too deep");
      if (auto map = dynamic_cast<AnyMap*>(object)) {
        kind = "dictionary";
        for (const Value& key : map->keys())
          add(*table, toText(key), key.kind() != Kind::Int32, withoutBool(map->at(key)), map->itemType(), depth);
      } else if (auto list = dynamic_cast<AnyList*>(object)) {
        kind = "list";
        for (size_t i = 0; i < list->size(); i++)
          add(*table, toText(i + 1), false, withoutBool(list->at(i)), list->itemType(), depth);
      } else {
        for (const Field& field : object->type().fields)
          if (!field.address) add(*table, toText(table->size() + 1), false, field.get(*object), field.type, depth);
      }
    } catch (...) {
      LoggerHelper::Error(std::string("PackLuaTable ") + kind + " error: " + currentErrorMessage());
      whole = false;
    }
    return table;
  }

 private:
  static Value withoutBool(const Value& value) {
    return value.kind() == Kind::Bool ? Value(value.to<int32_t>()) : value;
  }

  // Objects become tables of their own. A missing one can't, unlike a missing text.
  void add(LuaTable& table, const std::string& key, bool isString, const Value& value, bool isObject, int depth) {
    if (isObject && value.isNone()) throw NullReference("a value is missing");
    table.Add(key, isString, value.kind() == Kind::Object ? Value(pack(value.object(), depth + 1)) : value);
    if (isTooDeep_) throw Error("values are nested too deep");
  }

  // Ends all that is packed: a value that refers back to itself twice would else take for ever.
  bool isTooDeep_ = false;
};

// A plain value of a table as the text that it was read from.
Value unpack(const Value& value, Kind kind, const Type* type) {
  auto nested = dynamic_cast<const LuaTable*>(value.object());
  if (!nested) return CommonUtils::GetValue(value.to<::Text>(), kind, type);
  if (!type) throw CastError("a table stands where a plain value belongs");
  return CommonUtils::ParseLuaTable(*nested, *type);
}
Value unpack(const Value& value, const Field& field) {
  if (!value.is<LuaTable>()) return CommonUtils::GetValue(value.to<::Text>(), field);
  if (!field.list) return unpack(value, field.kind, field.type ? &field.type() : nullptr);
  auto items = make<List<Value>>();
  auto table = value.to<Ref<LuaTable>>();
  for (auto& [key, entry] : *table)
    items->items.push_back(unpack(entry.value, field.kind, field.type ? &field.type() : nullptr));
  return items;
}

// By name, or by number from 1 on: the class's own members come before those of its bases.
const Field* memberOf(const Type& type, const std::string& key, bool isName) {
  if (isName) return type.field(key);
  size_t number = parse<uint32_t>(key);
  if (number == 0) throw IndexError("members are counted from 1");
  for (const Type* t = &type; t; t = t->base()) {
    if (number <= t->fields.size()) return &t->fields[number - 1];
    number -= t->fields.size();
  }
  return nullptr;
}
}  // namespace

bool CommonUtils::PackLuaTable(const Value& target, Ref<LuaTable>& result) {
  Packer packer;
  result = packer.pack(target.object());
  return packer.whole;
}

Ref<Object> CommonUtils::ParseLuaTable(const LuaTable& luaTable, const Type& type) {
  Ref<Object> object = type.make();
  auto map = cast<AnyMap>(object.get());
  auto list = cast<AnyList>(object.get());
  for (auto& [key, entry] : luaTable) {
    if (map)
      map->add(key, unpack(entry.value, map->itemKind(), map->itemType()));
    else if (list)
      list->add(unpack(entry.value, list->itemKind(), list->itemType()));
    else if (const Field* field = memberOf(type, key, entry.isString))
      field->set(*object, unpack(entry.value, *field));
    else
      LoggerHelper::Error("type:" + std::string(type.name) + " has no property " + key);
  }
  return object;
}

bool CommonUtils::ParseLuaTable(std::string_view text, const Type& type, Ref<Object>& result) {
  result = nullptr;
  Ref<LuaTable> table;
  if (!ParseLuaTable(text, table)) return false;
  if (!type.is(typeOf<AnyMap>()) && table->Count() > 0) {
    LoggerHelper::Error("Parse LuaTable error: type is not Dictionary: " + std::string(type.name));
    return false;
  }
  try {
    // Only tables can be objects: plain values are left out.
    auto objects = make<LuaTable>();
    for (auto& [key, entry] : *table)
      if (entry.value.is<LuaTable>()) objects->Add(key, entry.isString, entry.value);
    result = ParseLuaTable(*objects, type);
    return true;
  } catch (...) {
    LoggerHelper::Error("Parse LuaTable error: " + std::string(text) + describeCurrentError());
    return false;
  }
}

}  // namespace GameLoader::Utils
