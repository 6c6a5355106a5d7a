#pragma once
#include "ui/kit/lists/KListItemBase.h"
#include "ui/panels/ScriptObject.h"

// An item of a list that is nothing but script: the list's ScriptName names the class, whose New(node) answers the
// object that gets each step. Without such a class it does nothing.
class KLuaListItemBase : public KListItemBase {
  CLASS(KLuaListItemBase, KListItemBase);
  FIELD(0, std::string, componentName);
  FIELD(0, Ref<ScriptObject>, object, make<ScriptObject>());
  void RegisterLua(const std::string& itemName, eng::Node* go) override;
  void RegisterLua(const Ref<script::ScriptTable>& luaScritp);
  void SetLuaComponentName(const std::string& name) { componentName = name; }

  void Refresh() override { object->Call("S_DoRefreshData"); }
  void Show() override;
  void Hide() override;
  void Dispose() override;

  void wake() override;
  void start() override { object->Call("S_Start"); }
  void pointerDown(eng::PointerEvent& event) override;
  void OnPointerClick(eng::PointerEvent* event) override;

 protected:
  void keepRecord(const Value& data) override;
  Value keptRecord() const override { return object->Call("S_getData"); }
  bool waitsToBeSeen() const override { return true; }

 private:
  void complain() const;
  bool isAwake_ = false;
};
