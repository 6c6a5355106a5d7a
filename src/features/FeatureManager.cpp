/*
 * Carries requests to the server through the local player, and leads an answer back to the handler
 * whose row has its action. In answer, errors come first: showsError shows the tip, and the rows
 * are then not read.
 */
#include "features/FeatureManager.h"

#include "core/LuaTable.h"
#include "events/RPCEvents.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(FeatureManager)

const Type& OfPlayer::classType() { return PlayerAvatar::classType(); }

void Requests::send(action_config action, const std::vector<Value>& arguments) const {
  PlayerAvatar::Player()->ActionRpcCall(name_, int32_t(action), arguments);
}

void Requests::sendPlain(const std::vector<Value>& arguments) const {
  PlayerAvatar::Player()->RpcCall(name_, arguments);
}

void Requests::sendAbout(uint64_t dbid, action_config action, const std::vector<Value>& arguments) const {
  // Three arguments go out: the action, the player's id, and one table with the rest.
  sendPlain({int32_t(action), dbid, LuaTable::numbered(arguments)});
}

bool FeatureManager::showsError(uint32_t errorId, const Bytes& bytes) {
  if (errorId == 0) return false;
  SystemInfoManager::Instance()->Show(int32_t(errorId), {bytes});
  EventDispatcher::TriggerEvent(RPCEvents::Refused);
  return true;
}

void FeatureManager::answer(uint32_t actionId, uint32_t errorId, const Bytes& bytes, Answers rows) {
  if (!showsError(errorId, bytes)) dispatch(actionId, bytes, rows);
}

bool FeatureManager::dispatch(uint32_t actionId, const Bytes& bytes, Answers rows, uint64_t code) {
  // The first matching row wins, so a second row for the same action would not run.
  for (const Answer& row : rows) {
    if (uint32_t(row.action) != actionId) continue;
    row(*this, code, bytes);
    return true;
  }
  return false;
}
