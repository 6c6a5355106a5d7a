#pragma once
#include "kernel/List.h"

// Which classes the scripts may use, and of which they may replace methods. Here every class and method says so itself
// (kernel/Method.h); the lists are for scripts that ask. Byte strings are texts to the scripts.
class LuaUtil : public Object {
  CLASS(LuaUtil, Object);
  using Names = List<std::string>;
  STATIC_FIELD(Ref<Names>, mymodule_monkey_cs_list);  // classes asked for by name; filled before the scripts run
  STATIC_FIELD(Ref<Names>, mymodule_lua_call_cs_list);
  STATIC_FIELD(Ref<Names>, mymodule_cs_call_lua_delegate_list);  // callbacks that functions of the scripts may serve
  static void FillLists();

  // The same lists, which grow by all classes that the rules select each time.
  static Ref<Names> mymodule_monkey_cs_list2();
  static Ref<Names> mymodule_lua_call_cs_list2();

  // The rules take full names; nested classes follow a "+".
  static bool CanGenWrap(const std::string& fullName);  // may scripts use the class?
  static bool CanMonkey(const std::string& fullName);   // may they replace its methods?

  static int32_t GetByteLength(const Bytes& data);
  static Bytes CreateBytes(int32_t size);  // zeros
  static std::string EncodingUTF8(const Bytes& data);
};
