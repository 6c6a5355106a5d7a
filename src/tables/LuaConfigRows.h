#pragma once
#include "kernel/List.h"

// The rows of configuration tables that the scripts serve. Their object, which "CSharpGetLuaConfig.GetInstance" gives,
// is bound at the start. Before that, or without the function that is asked for, every call throws.
class LuaConfigRows : public Object {
  CLASS(LuaConfigRows, Object);
  static void Start();
  static Ref<AnyMap> GetLuaConfigKeys(const std::string& configName);              // 1 to n -> id of a row
  static Ref<AnyMap> GetLuaConfigById(const std::string& configName, int32_t id);  // a row: column -> cell
  static Ref<AnyMap> GetLuaConfigAll(const std::string& configName);               // for the scripts only
};
