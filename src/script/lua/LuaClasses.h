#pragma once
#include <deque>

#include "kernel/Method.h"
#include "script/lua/luaStack.h"

namespace script {

// How classes, their objects and enumerations look to the scripts.
class LuaClasses {
 public:
  explicit LuaClasses(lua_State* L);
  ~LuaClasses();
  void restoreMethods();  // ends every replacement

  // Objects keep their identity: the same object is the same value as long as a script holds it.
  bool pushKnown(lua_State* L, const Object* object);
  void pushNew(lua_State* L, Object* object);
  void pushEnum(lua_State* L, const EnumType& type, int64_t value);
  // Takes an object or an enumeration from the stack; false when it is neither. An object that has ended is none.
  static bool read(lua_State* L, int index, Value& value);
  std::vector<Object*> heldOnlyByScripts(lua_State* L) const;
  static void prepareChange(AnyList& list);  // before a script changes its length

 private:
  struct Class;   // what the objects of one class have in common
  struct Member;  // a field or property
  struct Calls;   // the methods behind one name
  struct Scope;   // a class by its name, or a namespace
  struct Thing;   // an object on the side of the scripts
  struct Choice;  // a value of an enumeration there
  class Substitutes;

  static Thing* thingAt(lua_State* L, int index);
  static Object& objectAt(lua_State* L, int index);
  template<class T> static T& objectAs(lua_State* L, int index);
  Class& classOf(lua_State* L, const Type& type);
  void pushCalls(lua_State* L, std::vector<const Method*> methods, Method::Way way);
  void pushMember(lua_State* L, Class& c, std::string_view name);
  void pushScope(lua_State* L, std::string name);
  bool pushStatic(lua_State* L, const Scope& scope, std::string_view key);
  void pushEnumType(lua_State* L, const EnumType& type);

  static int callMethod(lua_State* L);
  static int getMember(lua_State* L);
  static int readMember(lua_State* L);
  static int setMember(lua_State* L);
  static int getItem(lua_State* L);
  static int setItem(lua_State* L);
  static int countItems(lua_State* L);
  static int walkItems(lua_State* L);
  static int nextItem(lua_State* L);
  static int nextEntry(lua_State* L);
  static int callObject(lua_State* L);
  static int describeObject(lua_State* L);
  static int dropObject(lua_State* L);
  static int getInstance(lua_State* L);
  static int getStatic(lua_State* L);
  static int setStatic(lua_State* L);
  static int makeObject(lua_State* L);
  static int getChoice(lua_State* L);
  static int replace(lua_State* L);

  std::unordered_map<const Type*, std::unique_ptr<Class>> classes_;
  std::unordered_map<const EnumType*, int> enums_;  // a table each: number -> value
  std::unordered_map<const Method*, Ref<Substitutes>> replacements_;
  std::deque<Calls> calls_;
  std::deque<Scope> scopes_;
  int things_ = 0;       // a table: address -> value, which doesn't keep the values alive
  int choiceTable_ = 0;  // the metatable of enumerations
};

}  // namespace script
