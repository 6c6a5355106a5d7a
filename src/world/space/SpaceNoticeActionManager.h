#pragma once
#include "core/LuaTable.h"
#include "core/Singleton.h"
#include "kernel/Type.h"
#include "ui/tips/SystemNoticeData.h"

struct EntitySystemNoticeActionData;
struct PbSpaceActionEvent;

// Carries the notices of a space to the battle display: those of the client's own actions, and those that it makes of
// what the server says about its actions. Each is announced at once, and stays pending until the display takes it.
class SpaceNoticeActionManager : public Object, public Singleton<SpaceNoticeActionManager> {
  CLASS(SpaceNoticeActionManager, Object);
  FIELD(0, std::vector<Ref<SystemNoticeData>>, _dataList);  // the pending ones, oldest first

  // Nobody takes the counters at the top of the screen: a new value of one replaces the pending value.
  void AddSystemNotice(const Ref<SystemNoticeData>& notice);
  void RemoveSystemNotice(const Ref<SystemNoticeData>& notice);
  void ShowSystemNotice();  // announces the pending ones again, newest first
  void forgetNotices();
  // That of a notice action, unless it is meant for another camp. `arguments` are those of its text.
  void showNoticeOf(const EntitySystemNoticeActionData& record, bool isFromServer, const Ref<List<Value>>& arguments);

  // ---- From the server
  void SpaceActionEventResp(uint32_t mapId, const Bytes& bytes);
  void MoreSpaceActionEventResp(uint32_t mapId, const Bytes& bytes);
  void SpaceNoticeActionResp(uint32_t mapId, uint16_t actionId, const Ref<LuaTable>& table);
  void ShowCombatAttri(const Bytes& bytes);
  void SpaceActionEventDebugResp(const Bytes& bytes);  // marks the server's running actions in the scene

 private:
  void ProcessSpaceActionEvent(const Ref<PbSpaceActionEvent>& event);
};
