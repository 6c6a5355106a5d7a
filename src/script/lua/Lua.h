#pragma once
#include <functional>
#include <memory>

#include "script/lua/LuaError.h"
#include "script/lua/LuaFunction.h"
#include "script/ScriptTable.h"

namespace script {

// The one state of the scripts. It is made at first use and ends with the engine; handles that outlive it are empty
// ones. Main thread only.
//
// What scripts see: `client` holds every class by its full name, as in client.GameData.boss_helper. A class is called
// to make an object; members, properties and methods have their own names, static ones too. Objects keep their
// identity, and one that has ended answers only to `isNone`. Lists and maps are the living ones, counted from 1;
// vectors and colours are copies; enumerations are values with `name` and `value`. Out parameters come back as further
// results.
//   local own = replace("BagManager.Sort", function(self, bag) ... end)  runs the function in place of the method;
//   own(self, bag)                                                        runs the method's own body;
//   replace("BagManager.Sort")                                            restores it.
// Several methods of one name are "Show#1", "Show#2" in the order of the code; the halves of a property are "Level.get"
// and "Level.set"; "BagManager.made" gets each finished object. client.BasePanel.OnClose(self) calls that very class's.
class Lua {
 public:
  Lua();
  ~Lua();
  Lua(const Lua&) = delete;

  // Text only: compiled chunks are refused. The name stands before the line numbers of errors; "@UI/Main.lua" is a
  // file.
  void run(std::string_view source, const std::string& name) { load(source, name)->call({}); }
  Ref<LuaFunction> load(std::string_view source, const std::string& name);

  ScriptTable& globals() const { return *globals_; }
  Ref<ScriptTable> newTable();
  std::string place() const;  // of the script that runs: "features/greeting.lua:12: "; empty when none does

  // What `require` asks for a module: the function that runs it, or a text that says where there was none. Right after
  // the modules that are built in, or after everything else.
  using Search = std::function<Value(const std::string& module)>;
  void searchModules(Search search, bool last = false);
  void builtIn(const std::string& module, std::function<Value()> open);

  // Lets go what C++ and scripts no longer hold of each other. The engine calls it once per frame.
  void tidy();

 private:
  struct State;
  std::unique_ptr<State> state_;
  Ref<ScriptTable> globals_;
};
Lua& lua();

}  // namespace script
