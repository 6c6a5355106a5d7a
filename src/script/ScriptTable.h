#pragma once
#include <functional>

#include "kernel/Callback.h"
#include "kernel/crossing.h"
#include "script/lua/LuaPin.h"

namespace script {

class LuaFunction;

// A table of the scripts, live. The same table is the same object as long as somebody holds it. Reading follows the
// table's own rules for missing keys, so members of a script class are found.
class ScriptTable : public LooseTable {
 public:
  CLASS(ScriptTable, AnyMap);
  explicit ScriptTable(int place) : pin(this, place) {}

  size_t size() const override;  // of all entries
  int32_t length() const override;
  Value at(const Value& key) const override;
  void add(const Value& key, const Value& value) override;
  void set(const Value& key, const Value& value) override;
  bool remove(const Value& key) override;
  std::vector<Value> keys() const override;
  void each(const std::function<void(const Value& key, const Value& value)>& visit) const;  // in no certain order

  // A missing number or truth value throws MissingKey, other missing things read as none.
  template<class T, class K> T get(const K& key) const {
    Value value;
    if constexpr (std::is_convertible_v<const K&, std::string_view>)
      value = member(key);
    else
      value = at(key);
    if constexpr (std::is_arithmetic_v<T>)
      if (value.isNone()) missing(key);
    return value.to<T>();
  }

  Value member(std::string_view name) const;  // at(name), without a copy of the name
  Value member(const char* name) const;       // faster for a name that is asked for again
  // Numbers by the shortest way: false when the member is missing, or no number that fits.
  bool number(const char* name, int64_t& value) const;
  bool number(const char* name, double& value) const;

  // Along a path: "Main.RegisterPanel". A missing step gives none, and so does what is no function or no table.
  Value find(std::string_view path) const;
  Ref<Callable> function(std::string_view path) const;
  Ref<ScriptTable> table(std::string_view path) const;

  // The functions that were taken from it by name and have no second holder: they are those of the table's owner.
  std::vector<const LuaFunction*> functionsOfOwner() const;

  const LuaPin pin;

 private:
  mutable std::vector<std::pair<std::string, AnyHandle>> taken_;
  [[noreturn]] void missing(const Value& key) const;
};

}  // namespace script
