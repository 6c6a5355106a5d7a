#pragma once
#include "engine/Component.h"
#include "script/lua/handles.h"

// What accompanies a view through its life.
class IKContainerExnted : public Object {
 public:
  CLASS(IKContainerExnted, Object);
  virtual void OnEnable() = 0;
  virtual void OnDisable() = 0;
  virtual void OnDestroy() = 0;
  virtual Value GetData() const = 0;
};

// The object of the scripts behind a view whose class they claim in "ViewClassDef". Its module, which "ViewClassDef2"
// names, is required with the first view of the class.
class KContainerLuaExtend : public IKContainerExnted {
 public:
  CLASS(KContainerLuaExtend, IKContainerExnted);
  KContainerLuaExtend(const std::string& luaScritpName, const Ref<eng::Component>& container);
  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;
  Value GetData() const override;  // the object; none without one

 private:
  Ref<script::ScriptTable> luaScritp;
  script::LuaParseGameObj m_LuaParseGameObj;
  script::LuaAwakeGameObject m_LuaAwake;
  script::LuaOnEnable m_LuaOnEnable;
  script::LuaOnDisable m_LuaOnDisable;
  script::LuaOnDestroy m_LuaDestroy;
};
