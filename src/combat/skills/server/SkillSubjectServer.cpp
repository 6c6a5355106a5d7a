/*
 * Runs a single cast from its begin to its end. Begin shows it at once and, for the player or a
 * follower, sends a request; CastSpellResp then brings the server's target, while RollBack undoes
 * a refused cast. Doing carries on its buffs, events, facing and aim, and Stop leads to End. The
 * buffs listed by addCastBuff tell OnBreak and RollBack what to take away, and the last sent face
 * and aim tell syncAim what is news to the server.
 */
#include "combat/skills/server/SkillSubjectServer.h"

#include "actor/ACTActor.h"
#include "actor/events/ACTHandler.h"
#include "combat/buffs/BufferManager.h"
#include "combat/movement/InputManager.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/skillConstants.h"
#include "combat/skills/SkillManager.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/LuaTable.h"
#include "developer/gm/GMManager.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "tables/combat/buff_helper.h"
#include "tables/combat/skillTables.h"
#include "tables/system/platform_helper.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(SkillSubjectServer)

SkillSubjectServer::WirePoint::WirePoint(Vec3 point) : x(low16(point.x * 100)), z(low16(point.z * 100)) {}

// Subjects are reused, so whatever the last cast left must go. The time stamp of the last aim
// message is missing here because Begin sets it.
void SkillSubjectServer::Reset(SkillData* data) {
  SCRIPTED(Reset, data);
  SkillSubjectBase::Reset(data);
  _buffAddedList.clear();
  askedAt_.reset();
  _isSendBreakReq = false;
  _lastSendingCastPoint = WirePoint();
  _lastSendingFace = 0;
}

// ---- its begin

void SkillSubjectServer::Begin() {
  SCRIPTED(Begin);
  using Cast = SkillSubjectServer;
  activate();
  // syncAim counts its interval from here, so the Doing at the end of Begin doesn't send the aim
  // again right after the request.
  _lastSendingCastPointReqTimeStamp = _startTimeStamp;
  scheduleEvents(SkillSubjectAdjusterServer::GetSkillEvents(this, 0));
  FindSkillForSkillBegin();
  // FaceOnBegin stands before requestCast because the request carries the owner's face. Casters
  // that are neither the free player nor followers skip both lists and send nothing.
  if (isFreePlayer())
    steps(this, {&Cast::FaceOnBegin, &Cast::SetCommonCD, &Cast::ResetSkillBufferList, &Cast::requestCast,
                 &Cast::useUpConditionBuff, &Cast::announceSuccess});
  else if (isFollowers())
    steps(this,
          {&Cast::SetCommonCD, &Cast::ResetSkillBufferList, &Cast::requestFollowersCast, &Cast::useUpConditionBuff});
  Doing();
}

bool SkillSubjectServer::isFollowers() const {
  // An avatar counts when it follows; any other creature counts only as the pet of the player's
  // avatar. The owner must be set.
  const auto* avatar = cast<EntityAvatar>(_owner.get());
  return avatar ? avatar->IsFollower() : _owner->IsPlayerAvatarPet();
}

void SkillSubjectServer::FindSkillForSkillBegin() {
  // Called twice in an accepted cast: by Begin with the target given at the start, and by
  // CastSpellResp with the server's. A skill that keeps to the cast point locks no target either
  // time.
  SCRIPTED(FindSkillForSkillBegin);
  if (SkillSubjectAdjusterServer::GetAccordingStick(this) == SkillAccordingStickType::ALWAYS_ACCORDING_CAST_POINT)
    return;
  if (locksOnBegin()) lockMainTarget();
}

void SkillSubjectServer::FaceOnBegin() {
  SCRIPTED(FaceOnBegin);
  if (SkillSubjectAdjusterServer::GetAccordingStick(this) == SkillAccordingStickType::NONE) return;
  // On PC the mouse decides the facing of each skill that gets this far; elsewhere only one aimed
  // at the cast point turns its caster.
  if (GameData::platform_helper::InPCPlatform()) return FaceAccordingMouse();
  if (aimsAtCastPoint()) FaceAccordingCastPoint();
}

// The skill's own cool-down starts when the server has accepted it.
void SkillSubjectServer::SetCommonCD() {
  SCRIPTED(SetCommonCD);
  // Set before any answer has come; RollBack takes it back if the server refuses.
  _owner->skillManager->SetCommonCD(skillID, elementOr(SkillSubjectAdjusterServer::GetCD(this), 1));
}

void SkillSubjectServer::addCastBuff(const SkillBuffer& buff, bool atBegin) {
  constexpr float kOutlivesCast = -2;
  // A buff given at the begin with duration -2 is added to the owner but not listed, so neither
  // OnBreak nor RollBack removes it. The same buff given later in the cast is listed.
  if (!atBegin || buff.duration != kOutlivesCast) _buffAddedList.push_back(buff.bufferID);
  _owner->bufferManager->AddBuffer(buff.bufferID, buff.duration, true, false, false, buff.cast_id);
}

// ---- what it tells the server

void SkillSubjectServer::requestCast() {
  askedAt_ = eng::realTimeD();
  // Positions go out as whole centimetres in 16 bits: x = 12.5 m is sent as 1250.
  const WirePoint place(_owner->position());
  const uint64_t stamp = Global::localTimeStamp();
  _owner->RpcCall("cast_spell_req", {skillID, place.x, place.z, _owner->face(), stamp, castPointTable()});
  if (GMManager::print_skill)
    LoggerHelper::Error(
        fmt("=====skillID:{0}   localTimeStamp:{1}   playerPosX:{2}   playerPosZ:{3}   face:{4}   RealTime.time:{5}",
            skillID, stamp, place.x, place.z, _owner->face(), eng::realTime()));
}

bool SkillSubjectServer::awaitsAnswer(double seconds) const {
  constexpr double kPatience = 3;
  // The wait is capped at 3 seconds: with seconds = 10 and a request 4 seconds old the answer is
  // no. Without a request, or after answered(), it is no as well.
  return askedAt_ && eng::realTimeD() - *askedAt_ < std::min(seconds, kPatience);
}

void SkillSubjectServer::requestFollowersCast() {
  const WirePoint place(_owner->position());
  // Sent through the player, with the follower's ID in front. askedAt_ stays unset, so
  // awaitsAnswer doesn't report a follower's cast.
  PlayerAvatar::Player()->RpcCall("follower_cast_spell_req",
                                  {_owner->id, skillID, place.x, place.z, _owner->face(), Global::localTimeStamp()});
}

// 1, 2: where he aims, for a skill that is aimed. 3, 4: how far a skill reaches that he has charged.
Value SkillSubjectServer::castPointTable() {
  const auto table = make<LuaTable>();
  if (const auto row = GameData::spell::table[skillID]; row && !row->skill_pre_fx().empty()) {
    // Remembers what goes into the request, so that syncAim sends only later changes.
    _lastSendingFace = _owner->face();
    _lastSendingCastPoint = WirePoint(touchPoint());
    table->Add(1, _lastSendingCastPoint.x);
    table->Add(2, _lastSendingCastPoint.z);
  } else {
    table->Add(1, 0);
    table->Add(2, 0);
  }
  const auto input = playersInput();
  // Without an input manager, or with a special point of zero, entries 3 and 4 are left out
  // altogether, not filled with zeros.
  if (const Vec3 special = input ? input->GetSpecialPoint() : Vec3(); special != Vec3()) {
    table->Add(3, WirePoint(special).x);
    table->Add(4, WirePoint(special).z);
  }
  return table;
}

// The player steers a skill that goes on.
void SkillSubjectServer::syncAim() {
  constexpr double kInterval = 0.1;
  if (!isPlayers() || _isSendBreakReq || eng::realTimeD() - _lastSendingCastPointReqTimeStamp < kInterval) return;
  if (const auto row = GameData::spell::table[skillID]; !row || row->is_continue() != 1) return;
  // Set even if nothing turns out to have changed, so face and aim are compared at most ten times
  // a second.
  _lastSendingCastPointReqTimeStamp = eng::realTimeD();
  // The exchange stores the new value and compares the old: 40 after 40 sends nothing, 41 after 40
  // sends the face. The aim below works alike, in centimetres.
  if (const uint8_t face = _owner->face(); std::exchange(_lastSendingFace, face) != face)
    _owner->RpcCall("sync_face_req", {face});
  if (const WirePoint aim(touchPoint()); std::exchange(_lastSendingCastPoint, aim) != aim)
    _owner->RpcCall("sync_spell_cast_pos_req", {low16(skillID), aim.x, aim.z});
}

void SkillSubjectServer::OnBreakSkill() {
  SCRIPTED(OnBreakSkill);
  // The flag lets a cast send this request only once, and it also silences syncAim.
  if (!_isBreaked && !std::exchange(_isSendBreakReq, true)) _owner->RpcCall("break_spell_req", {low16(skillID)});
}

// ---- its course

void SkillSubjectServer::CastSpellResp(uint32_t targetID) {
  SCRIPTED(CastSpellResp, targetID);
  mainTargetID(targetID);
  FindSkillForSkillBegin();
}

void SkillSubjectServer::FollowerCastSpellResp(uint32_t targetID) {
  SCRIPTED(FollowerCastSpellResp, targetID);
  CastSpellResp(targetID);
}

void SkillSubjectServer::Doing() {
  SCRIPTED(Doing);
  using Cast = SkillSubjectServer;
  // syncAim comes last, so it reads the face after Facing has had its turn.
  steps(this, {&Cast::DoingBuffers, &Cast::DoingEvents, &Cast::Facing, &Cast::syncAim});
}

void SkillSubjectServer::End() {
  SCRIPTED(End);
  // The state changes before anything else, so a second End, even one called from within this one,
  // does nothing.
  if (std::exchange(curState, SkillState::ENDED) == SkillState::ENDED) return;
  if (!_isBreaked) {
    OnBreak();
    CheckCut();
  }
  // Must follow OnBreak, which still uses the handler to restore the default state.
  _actHandler->Clear();
}

void SkillSubjectServer::OnBreak() {
  SCRIPTED(OnBreak);
  constexpr int32_t kKnownOnlyToClient = 3;  // the server would never take such a buff away
  // Walks a copy, since removing a buff may change the list. Listed buffs of other kinds are left
  // to the server.
  if (isPlayers())
    for (const int32_t buff : std::vector(_buffAddedList))
      if (GameData::buff_helper::GetShow(buff) == kKnownOnlyToClient) _owner->bufferManager->RemoveBuffer(buff, 0);
  _actHandler->ResetDefaultState(_owner->actor());
  dropSchedule();
}

void SkillSubjectServer::RollBack() {
  SCRIPTED(RollBack);
  guarded([this] {
    stopEffects();
    // A refused cast loses all its listed buffs, not just those that only the client knows as in
    // OnBreak.
    for (const int32_t buff : std::vector(_buffAddedList)) _owner->bufferManager->RemoveBuffer(buff, 0);
    _owner->skillManager->RollBackCommonCD();
    CheckTouchFlag();
  });
  Stop();
}

void SkillSubjectServer::Stop() {
  SCRIPTED(Stop);
  stop();
  RemoveEventListeners();
  // End works on the owner, so a subject that never got one skips it.
  if (_owner) guarded([this] { End(); });
  if (!isInCall()) forget();
}
