#pragma once
#include "script/ScriptTable.h"

// The object of the scripts behind a panel or a list item. Its functions are called without the object in front of
// their arguments; one that it lacks is passed over, and so are all when there is no object.
class ScriptObject : public Object {
  CLASS(ScriptObject, Object);
  FIELD(0, Ref<script::ScriptTable>, luaScritp);

  // What the global function at this path, "Bag.New", makes of the node; an empty one when there is no such function.
  static Ref<ScriptObject> Create(const std::string& constructor, const Value& node);
  // Runs the module of a class of the scripts, unless it has run to its end before.
  static void Require(const std::string& className, const std::string& modulePath);

  bool Has(std::string_view function) const { return luaScritp && luaScritp->function(function); }
  Value Call(std::string_view function, std::initializer_list<Value> arguments = {}) const;
  void Forget() { luaScritp = nullptr; }
};
