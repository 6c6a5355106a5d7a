#pragma once
#include "core/LuaTable.h"
#include "core/Singleton.h"
#include "kernel/Type.h"
#include "ui/tips/SystemNoticeData.h"

// Shows what the server says about the actions of a space.
class SpaceNoticeActionManager : public Object, public Singleton<SpaceNoticeActionManager> {
  CLASS(SpaceNoticeActionManager, Object);
  void MoreSpaceActionEventResp(uint32_t mapId, const Bytes& bytes);
  void SpaceActionEventResp(uint32_t mapId, const Bytes& bytes);
  void SpaceActionEventDebugResp(const Bytes& bytes);
  void SpaceNoticeActionResp(uint32_t mapId, uint16_t actionId, const Ref<LuaTable>& table);
  void ShowCombatAttri(const Bytes& bytes);
  void AddSystemNotice(const Ref<SystemNoticeData>& notice);
  void RemoveSystemNotice(const Ref<SystemNoticeData>& notice);
  void ShowSystemNotice();
};
