#include "login/PlayerAccount.h"

#include "common/inputStates.h"
#include "core/Global.h"
#include "core/LoggerHelper.h"
#include "events/EventDispatcher.h"
#include "events/LoginEvents.h"
#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "kernel/text.h"
#include "net/ServerProxy.h"

DESCRIBE(PlayerAccount)

void PlayerAccount::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  Entity::OnEnterWorld();
  LoggerHelper::Info("timezone:" + toText(timezone));
  Global::serverTimeZone = timezone;
  GetAvatarList();
  ServerProxy::Instance()->enableTimeout(true);
  ServerProxy::Instance()->IsEnableReconnect(true);
}

void PlayerAccount::GetAvatarList() {
  SCRIPTED(GetAvatarList);
  RpcCall("charater_info_req", {});
}

void PlayerAccount::OnCharaterInfoResp(const Bytes& byteArr) {
  SCRIPTED(OnCharaterInfoResp, byteArr);
  LoggerHelper::Info("[账号角色信息的返回]");
}

void PlayerAccount::OnRandomNameResp(const std::string& randomName) {
  SCRIPTED(OnRandomNameResp, randomName);
  EventDispatcher::TriggerEvent(LoginEvents::RANDOM_NAME_RESP, randomName);
}

void PlayerAccount::HeartBeatResp() {
  SCRIPTED(HeartBeatResp);
  if (GMState::showheartbeatinfo) LoggerHelper::Info("HeartBeatResp in PlayerAccount.");
}

void PlayerAccount::OnEnterGameResp(uint16_t errorId) {
  SCRIPTED(OnEnterGameResp, errorId);
  NOT_YET();
}
