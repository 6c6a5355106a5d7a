#pragma once
#include "net/entities/AttachedInfo.h"

// Where the server's word meets the scripts: they hear it first, and what they don't claim reaches the entity manager.
// The scripts' skill bar hears of cool-downs, skills and energy here, too.
class CSharpCallLuaUtils : public Object {
  CLASS(CSharpCallLuaUtils, Object);
  using AttachedInfo = TessikEngine::RPC::AttachedInfo;
  using BaseAttachedInfo = TessikEngine::RPC::BaseAttachedInfo;
  using CellAttachedInfo = TessikEngine::RPC::CellAttachedInfo;

  static void InitLuaEnv();

  // How the scripts take a call of the server: as (name, action, error, bytes) 1, (name, time, time) 2, (name, bytes)
  // 4, (name, action, error, code, bytes) 5, else as (name, arguments). The first word on a name stays.
  static void RegisterLuaRPC(const std::string& functionName, int32_t type);
  static void RPCCall(const std::string& funcName, const Ref<List<Value>>& args);

  static void OnEntityAttached(const Ref<BaseAttachedInfo>& info);
  static void OnEntityCellAttached(const Ref<CellAttachedInfo>& info);
  static void CreateAOIEntity(const Ref<CellAttachedInfo>& info);
  static void DestroyEntity(uint32_t id);
  static void SynAvatarAttri(const Ref<AttachedInfo>& info);
  static void SynOtherAttri(const Ref<AttachedInfo>& info);
  static void OnEntityPosSync(const Ref<CellAttachedInfo>& info);
  static void OnOtherEntityPosSync(const Ref<CellAttachedInfo>& info);
  static void OnEntityPosTeleport(const Ref<CellAttachedInfo>& info);
  static void OnOtherEntityPosTeleport(const Ref<CellAttachedInfo>& info);
  static void OnReConnectSucceeded();

  static void SkillCoolDown(int32_t position, float tick);  // ms that are left for a slot of the skill bar
  static void SetSkillId(int32_t position, int32_t skillId);
  static void SetSkillEp(int32_t position, float rate);  // 0 to 1: how much of the energy it needs is there
  static void SlideSkillCoolDown(float tick);
};
