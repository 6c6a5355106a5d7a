/*
 * Takes in the server's notices to the player's avatar, from the connection and the calendar to
 * tips, renaming and the fight, and hands them on. Some become events for whoever listens, others
 * go straight to the manager concerned, and a few are only logged. Several of the fight's notices
 * first look up an entity by its id and do nothing when no fitting one is found.
 */
#include "combat/bullets/EntityBullet.h"
#include "combat/movement/inputStates.h"
#include "combat/movement/MoveManager.h"
#include "combat/targeting/SkillLockManager.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "developer/gm/GMManager.h"
#include "events/BattleUIEvents.h"
#include "events/EventDispatcher.h"
#include "events/LoginEvents.h"
#include "events/MainUIEvents.h"
#include "events/PlayerEvents.h"
#include "events/RPCEvents.h"
#include "features/activity/ActivityManager.h"
#include "features/FeatureManager.h"
#include "features/functions/Function.h"
#include "features/welfare/LotteryManager.h"
#include "features/welfare/WelfareManager.h"
#include "items/BagManager.h"
#include "login/basics.h"
#include "login/LoginManager.h"
#include "net/ServerProxy.h"
#include "net/TessikWorld.h"
#include "platform/PlatformSdkMgr.h"
#include "protocol/skills.h"
#include "protocol/TessikProtoUtils.h"
#include "storage/SystemConfig.h"
#include "tables/instance/instance_helper.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerSkillManager.h"
#include "world/player/PlayerTimerManager.h"
#include "world/player/ReliveManager.h"
#include "world/scenes/GameSceneManager.h"

namespace {
// Keeps the order in which the table iterates and drops its keys, so a value is known only by its
// place in the list. A null table gives an empty list, which lets the tips without values take the
// same path.
std::vector<Value> valuesInOrder(const Ref<LuaTable>& table) {
  std::vector<Value> values;
  if (table)
    for (const auto& [key, entry] : *table) values.push_back(entry.value);
  return values;
}

// Parses the damage bytes only to make them readable for the log: a target 7 hit for 120 gives
// "target_id:7   damage:120   ", and several targets follow one another in one line.
std::string describeDamages(const Bytes& bytes) {
  std::string text;
  const auto info = TessikProtoUtils::ParseProto<PbSpellDamageInfo>(bytes);
  for (const auto& unit : info->damages) text += fmt("target_id:{0}   damage:{1}   ", unit->target_id, unit->damage);
  return text;
}
}  // namespace

// ---- the connection

void PlayerAvatar::OnMultiLogin() {
  SCRIPTED(OnMultiLogin);
  PlayerTimerManager::GetInstance()->enableNetTimeoutCheck(false);
  ServerProxy::Instance()->ForgetSession();
  // The restart is only handed over as a callback; when it runs is up to tellOfOtherDevice. The
  // login defaults are reset once that call has returned, so nothing here may rely on the restart
  // having happened.
  login::tellOfOtherDevice([] { PlatformSdkMgr::Instance->RestartGame(); });
  LoginManager::Instance()->ResetLoginDefaultValue();
}

void PlayerAvatar::CrossResp(const std::string& ip, uint16_t port, const std::string& key) {
  SCRIPTED(CrossResp, ip, port, key);
  // Listeners get the port as an int32_t; widening it from uint16_t loses nothing, as 65535 still
  // fits.
  EventDispatcher::TriggerEvent(RPCEvents::BaseLogin, ip, int32_t(port), key);
}
void PlayerAvatar::TickOut() {
  SCRIPTED(TickOut);
  EventDispatcher::TriggerEvent(LoginEvents::ON_KICK_OUT);
}
void PlayerAvatar::OnRandomNameResp(const std::string& randomName) {
  SCRIPTED(OnRandomNameResp, randomName);
  EventDispatcher::TriggerEvent(LoginEvents::RANDOM_NAME_RESP, randomName);
}
void PlayerAvatar::HeartBeatResp() {
  SCRIPTED(HeartBeatResp);
  // The answer itself changes no state here; it leaves a trace only while the GM switch is on.
  if (GMState::showheartbeatinfo) LoggerHelper::Info("HeartBeatResp in PlayerAvatar.");
}

// ---- the calendar

void PlayerAvatar::SyncOpenServerTimeResp(uint64_t time) {
  SCRIPTED(SyncOpenServerTimeResp, time);
  Global::openServerTimeStampSecond = time;
  LoggerHelper::Info("openServerTimeStampSecond:" + toText(time));
}

void PlayerAvatar::ZeroClockResp() {
  SCRIPTED(ZeroClockResp);
  // Welfare is turned over before the notices of functions 69 and 70 are checked, so a check that
  // reads welfare data finds the new day there. The activity data is requested ahead of the checks
  // as well.
  WelfareManager::Instance()->ZeroClock();
  ActivityManager::Instance()->RequestActivityData();
  for (const int32_t functionId : {69, 70}) GameData::Function::CheckNotice(functionId);
  LotteryManager::Instance()->QueryLotteryInfo();
}

// ---- tips

void PlayerAvatar::OnActionResp(uint16_t actionId, uint16_t systemInfoId, const Ref<LuaTable>& table) {
  SCRIPTED(OnActionResp, actionId, systemInfoId, table);
  SystemInfoManager::Instance()->ShowActionConfigWithObjs(actionId, systemInfoId, valuesInOrder(table));
}
void PlayerAvatar::SysInfoResp(uint32_t errorCode, const Ref<LuaTable>& table) {
  SCRIPTED(SysInfoResp, errorCode, table);
  // The code arrives unsigned but is shown through a signed parameter, hence the cast; the table's
  // values go along in their order.
  SystemInfoManager::Instance()->ShowErrorCodeWithObjs(int32_t(errorCode), valuesInOrder(table));
}

// A client of several languages gets them all: "en|$|Hello#*#de|$|Hallo".
void PlayerAvatar::SysInfoTextResp(uint8_t type, const std::string& content) {
  SCRIPTED(SysInfoTextResp, type, content);
  // With a single language the content carries no markers and is shown whole, even if it happened
  // to contain one.
  if (!SystemConfig::isMultiLanguagePackage) return SystemInfoManager::Instance()->ShowInfo(type, content);
  // With "de" as LocalLanguage, the example above splits into two pieces: "en" and "Hello" don't
  // match, "de" and "Hallo" do, so "Hallo" is shown and the loop ends.
  for (const std::string& piece : split(content, "#*#")) {
    const auto parts = split(piece, "|$|");
    // A piece that doesn't split into exactly a language and a text is passed over. If no piece
    // matches the local language, nothing is shown at all.
    if (parts.size() == 2 && parts[0] == SystemConfig::LocalLanguage)
      return SystemInfoManager::Instance()->ShowInfo(type, parts[1]);
  }
}

// ---- small features

void PlayerAvatar::OnChangeNameResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnChangeNameResp, actionId, errorId, bytes);
  LoggerHelper::Info("errorId:" + toText(errorId));
  // When showsError reports a failure, the event goes out and the method ends there, so the bag
  // takes up a new role name only after a successful change.
  if (FeatureManager::showsError(errorId, bytes)) return EventDispatcher::TriggerEvent(MainUIEvents::CHANGE_NAME_ERROR);
  BagManager::Instance()->FreshBagRoleName();
  LoggerHelper::Info("actionId:" + toText(actionId));
}

void PlayerAvatar::OnActiveCodeResp(uint32_t respCode, const std::string& activeCode) {
  SCRIPTED(OnActiveCodeResp, respCode, activeCode);
  EventDispatcher::TriggerEvent(MainUIEvents::ACTIVE_CODE_RESP, respCode, activeCode);
}
void PlayerAvatar::FCodeResp(uint32_t respCode, const Bytes& data) {
  SCRIPTED(FCodeResp, respCode, data);
  EventDispatcher::TriggerEvent(MainUIEvents::F_CODE_RESP, respCode, data);
}
void PlayerAvatar::OnChaosFightResetDesireResp(uint16_t desireValue) {
  SCRIPTED(OnChaosFightResetDesireResp, desireValue);
  EventDispatcher::TriggerEvent(BattleUIEvents::RESET_DESIRE_VALUE, int32_t(desireValue));
}

void PlayerAvatar::OnGetFinalReward() {
  SCRIPTED(OnGetFinalReward);
  // The three dialogs differ only in the configuration key from which their time is read.
  ShowAstarDialog("GetFinalRewardPopAstarTime");
}
void PlayerAvatar::OnGetHorse(int32_t mountId) {
  SCRIPTED(OnGetHorse, mountId);
  ShowAstarDialog("GetHorsePopAstarTime");
}
void PlayerAvatar::OnGetPet() {
  SCRIPTED(OnGetPet);
  ShowAstarDialog("GetPetPopAstarTime");
}
// Only the scripts have a dialog to show.
void PlayerAvatar::ShowAstarDialog(const std::string& key) {
  SCRIPTED(ShowAstarDialog, key);
  const std::string given = SystemConfig::GetValueInCfg(key);
  // An empty entry stands for 10000, and parse is called only on text that has something in it:
  // "3000" is logged as time:3000.
  LoggerHelper::Info(fmt("[{0}] strTime:{1},time:{2}", key, given, given.empty() ? 10000 : parse<uint32_t>(given)));
}

// ---- the fight

void PlayerAvatar::OnDieResp(uint16_t reliveCount, uint16_t cd, const std::string& killer, uint16_t extraCd) {
  SCRIPTED(OnDieResp, reliveCount, cd, killer, extraCd);
  GameSceneManager& scenes = *GameSceneManager::GetInstance();
  // The revivals already used are taken from the number the current instance allows: 5 allowed and
  // 2 used leave 3. With 2 allowed and 3 used this is -1, which is raised to 0 before it is passed
  // on.
  const int32_t left = GameData::instance_helper::GetReliveNum(scenes.curInstanceID()) - reliveCount;
  const int32_t cost =
      ReliveManager::valueFor(reliveCount, GameData::instance_helper::GetReliveCostList(scenes.curInstanceID()));
  scenes.Relive(cd, std::max(left, 0), killer, cost, extraCd);
}

void PlayerAvatar::OnKillTragetNotify(uint32_t be_killed_entity_id) {
  SCRIPTED(OnKillTragetNotify, be_killed_entity_id);
  // The event is raised only when the id leads to an EntityAvatar; the death of any other kind of
  // entity is ignored here.
  if (cast<EntityAvatar>(TessikWorld::GetEntity(be_killed_entity_id)))
    EventDispatcher::TriggerEvent(PlayerEvents::ON_KILLING_AVATAR);
}

void PlayerAvatar::SelfCastSpellResp(uint16_t errorCode, uint16_t skillID, uint32_t targetID) {
  SCRIPTED(SelfCastSpellResp, errorCode, skillID, targetID);
  // A trace for debugging, written at error level even when errorCode is 0. The answer goes to the
  // skill manager whether it is printed or not.
  if (GMManager::print_skill)
    LoggerHelper::Error(
        fmt("SelfCastSpellResp:skillID={0}   targetID={1}   errorCode={2}", skillID, targetID, errorCode));
  PlayerSkillManager::GetInstance()->SelfCastSpellResp(errorCode, skillID, targetID);
}

void PlayerAvatar::OtherCastSpellResp(uint32_t entityID, uint16_t skillID, uint16_t x, uint16_t z, uint8_t face,
                                      uint32_t targetID) {
  SCRIPTED(OtherCastSpellResp, entityID, skillID, x, z, face, targetID);
  // Casts by the entity whose id is pet_monster_eid stop here and don't reach the skill manager.
  if (entityID != pet_monster_eid)
    PlayerSkillManager::GetInstance()->OtherCastSpellResp(entityID, skillID, x, z, face, targetID);
}

void PlayerAvatar::SpellDamageResp(uint32_t attackerID, uint16_t skillID, uint16_t skillActionID,
                                   const Bytes& skillDamageByte) {
  SCRIPTED(SpellDamageResp, attackerID, skillID, skillActionID, skillDamageByte);
  // Only his own hits are traced, and the bytes are unpacked for the text only then. The skill
  // manager gets the raw bytes of every attacker.
  if (GMManager::print_skill && attackerID == id)
    LoggerHelper::Error(fmt("SpellDamageResp:skillID={0}   skillActionID={1}   attackerID={2}   damage={3}", skillID,
                            skillActionID, attackerID, describeDamages(skillDamageByte)));
  PlayerSkillManager::GetInstance()->SpellDamageResp(attackerID, skillID, skillActionID, skillDamageByte);
}

void PlayerAvatar::OnBulletDestroyNotify(uint32_t bulletId) {
  SCRIPTED(OnBulletDestroyNotify, bulletId);
  // The bullet is only marked as absorbed, not removed here; an id without a bullet behind it is
  // ignored.
  if (const auto bullet = cast<EntityBullet>(TessikWorld::GetEntity(bulletId))) bullet->beAbsorbed = true;
}

void PlayerAvatar::OnStopMoveResp(uint32_t eid, uint16_t time, uint16_t x, uint16_t y, uint8_t face) {
  SCRIPTED(OnStopMoveResp, eid, time, x, y, face);
  const auto creature = EntityCreature::find(eid);
  // The creature may be unknown here or have no move manager; either way the stop is dropped.
  if (creature && creature->moveManager) creature->moveManager->OnStopMoveResp(time, x, y, face);
}

void PlayerAvatar::SpellTargetResp(uint32_t targetId, uint16_t errId) {
  SCRIPTED(SpellTargetResp, targetId, errId);
  // A refused request leaves the present lock as it is. Otherwise target 0 means that the lock was
  // released, and any other id is the entity now locked.
  if (errId != 0) return;
  if (targetId != 0)
    skillLockManager->ManualLockEntityResp(targetId);
  else
    skillLockManager->ManualUnlockEntityResp();
}

void PlayerAvatar::PickClientDropResp(uint16_t ecode, uint32_t entityId) {
  SCRIPTED(PickClientDropResp, ecode, entityId);
  // Only a failure is of interest here; an ecode of 0 passes without a trace.
  if (ecode != 0) LoggerHelper::Error("拾取客户端掉落物失败，entityId=" + toText(entityId));
}
