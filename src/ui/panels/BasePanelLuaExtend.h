#pragma once
#include "ui/panels/ScriptObject.h"

class BasePanel;

// What accompanies a panel through its life; it hears of each step after the panel itself.
class IBasePanelExnted : public Object {
  CLASS(IBasePanelExnted, Object);
  virtual void OnEnable() = 0;
  virtual void OnDisable() = 0;
  virtual void OnDestroy() = 0;
  virtual void EnableCanvas() = 0;
  virtual void DisableCanvas() = 0;
  virtual void OnResize() = 0;
  virtual void OnShow(const Value& data) = 0;
  virtual void SetData(const Value& data) = 0;
  virtual void Fresh() = 0;
  virtual void OnClose() = 0;
  virtual void OnCloseBtnClick() = 0;
  virtual void ClosePanel() = 0;
  virtual Value GetData() const = 0;
};

// The object of the scripts behind a panel whose class they claim in "UIPanelClassDef". "UIPanelClassDef2" names its
// module.
class BasePanelLuaExtend : public IBasePanelExnted {
  CLASS(BasePanelLuaExtend, IBasePanelExnted);
  FIELD(0, Ref<ScriptObject>, object);
  // None, and an error line, when the scripts have no such class.
  static Ref<IBasePanelExnted> Create(const std::string& luaScritpName, BasePanel* container);

  void OnEnable() override { object->Call("S_OnEnable"); }
  void OnDisable() override { object->Call("S_OnDisable"); }
  void OnDestroy() override;
  void EnableCanvas() override { object->Call("S_EnableCanvas"); }
  void DisableCanvas() override { object->Call("S_DisableCanvas"); }
  void OnResize() override { object->Call("S_OnResize"); }
  void OnShow(const Value& data) override { object->Call("S_OnShow", {data}); }
  void SetData(const Value& data) override { object->Call("S_SetData", {data}); }
  void Fresh() override { object->Call("S_Fresh"); }
  void OnClose() override { object->Call("S_OnClose"); }
  void OnCloseBtnClick() override { object->Call("S_OnCloseBtnClick"); }
  void ClosePanel() override { object->Call("S_ClosePanel"); }
  Value GetData() const override { return object->luaScritp; }
};
