#pragma once
#include "ui/panels/BasePanel.h"
#include "ui/panels/ScriptObject.h"

// A panel that is nothing but script. Registered with the class name "Practice.Notes", it requires the module
// "Module.Practice.Notes" and hands each step to the object that Notes.Create(node) answers.
// practice/scripts/Module/Practice/Notes.lua is such a one.
class LuaBasePanel : public BasePanel {
  CLASS(LuaBasePanel, BasePanel);
  FIELD(0, std::string, luaPanelName);
  FIELD(0, Ref<ScriptObject>, object, make<ScriptObject>());
  void RegisterLua(int32_t panelId, eng::Node* go);
  eng::Node* Go() const { return &node(); }
  void Destroy() { DisposeLua(); }
  void DisposeLua();  // nothing reaches the script any more

  int32_t Id() const override { return id_; }
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void Fresh() override;
  void OnClose() override;
  void EnableCanvas() override;
  void DisableCanvas() override;

  void start() override { object->Call("S_Start"); }
  void update() override { object->Call("S_Update"); }
  void destroy() override;

 private:
  int32_t id_ = 0;
};
