/*
 * Keeps the skill bar in step with the player's skills and passes the server's skill messages on
 * to the creatures. Entering the world subscribes to buttons, energy and skill changes, and
 * leaving undoes it, so the two calls belong together. Skill changes run through OnSkillInfoChange
 * to announce, which compares them with _posCDEndTimeMap and tells only what differs, both as an
 * event and to the scripts. Energy has no such memory and is told for each filled slot. Server
 * answers end in the SkillManager of the player or of the creature found by its id.
 */
#include "world/player/PlayerSkillManager.h"

#include "actor/ACTActor.h"
#include "actor/events/ACTResource.h"
#include "assets/ObjectPool.h"
#include "combat/buffs/BufferManager.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "combat/skills/CombatSystemTools.h"
#include "combat/skills/SkillManager.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "events/BattleUIEvents.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/SceneEvents.h"
#include "protocol/skills.h"
#include "protocol/TessikProtoUtils.h"
#include "script/CSharpCallLuaUtils.h"
#include "tables/combat/skill_helper.h"
#include "tables/system/create_player_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/hud/numbers/PerformaceManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerCommandManager.h"
#include "world/player/PlayerTimerManager.h"

DESCRIBE(PlayerSkillManager, PlayerSkillData)

namespace {
// None stands both for an unknown creature and for one without a skill manager, so callers need a
// single test.
Ref<SkillManager> skillsOf(uint32_t entityId) {
  const auto creature = CombatSystemTools::GetCreatureByID(entityId);
  return creature ? creature->skillManager : nullptr;
}
// 12.5 metres become 1250, the unit in which OtherCastSpellResp passes on the server's x and z.
// Places taken from a creature must go through this before they reach the same SkillManager
// methods.
int32_t hundredths(float metres) { return int32_t(low32(metres * 100)); }
}  // namespace

void PlayerSkillData::Reset() {
  SCRIPTED(Reset);
  skillID = 0;
  endTime = 0;
}

void PlayerSkillManager::OnPlayerEnterWorld() {
  SCRIPTED(OnPlayerEnterWorld);
  // Remembered so that leaving detaches from this very creature, whoever PlayerAvatar::Player()
  // returns by then.
  player_ = PlayerAvatar::Player();
  whileInWorld_.listen(SceneEvents::ON_LOAD_SCENE_FINISH, bind(this, &PlayerSkillManager::OnPlayerEnterMap));
  whileInWorld_.listen(MainUIEvents::MAINUI_T_BTN_SKILL1_ON_CLICK, bind(this, &PlayerSkillManager::OnPlaySkill1));
  whileInWorld_.listen(MainUIEvents::MAINUI_T_BTN_SKILL2_ON_CLICK, bind(this, &PlayerSkillManager::OnPlaySkill2));
  whileInWorld_.listen(MainUIEvents::MAINUI_T_BTN_SKILL3_ON_CLICK, bind(this, &PlayerSkillManager::OnPlaySkill3));
  // The field is watched by its name as text, so renaming cur_ep means changing this string too.
  whileInWorld_.watch(*player_, "cur_ep", bind(this, &PlayerSkillManager::OnEPChange));
  // This is a plain assignment and not part of whileInWorld_, so clear() doesn't undo it;
  // OnPlayerLeaveWorld has to reset it by hand.
  player_->skillManager->onPosChange = bind(this, &PlayerSkillManager::OnPlayerSkillInfoChange);
}

void PlayerSkillManager::OnPlayerLeaveWorld() {
  SCRIPTED(OnPlayerLeaveWorld);
  whileInWorld_.clear();
  // Emptying player_ in the same step makes a second call harmless: it finds no player and leaves
  // the callback alone.
  const auto player = std::exchange(player_, nullptr);
  if (player && player->skillManager) player->skillManager->onPosChange = nullptr;
}

void PlayerSkillManager::OnPlayerEnterMap(int32_t mapID) {
  SCRIPTED(OnPlayerEnterMap, mapID);
  // Without this, announce would find the same ids and ends as before the map change and tell the
  // bar nothing.
  forgetSkills();
  OnPlayerSkillInfoChange();
}

void PlayerSkillManager::SetLearnedSkillList(const Ref<List<int32_t>>& learnedList) {
  SCRIPTED(SetLearnedSkillList, learnedList);
  PlayerAvatar::Player()->skillManager->SetLearnedSkillList(learnedList);
  // The loop runs over a copy of the ids, so a change to the list during these calls can't upset
  // it. The list itself must not be null, though it may be empty.
  for (const int32_t skillId : std::vector(learnedList->items))
    ObjectPool::Instance()->DontDestroy(ACTResource::GetSkillResourcePaths(skillId)->items);
}

// ---- the skill bar

void PlayerSkillManager::OnPlayerSkillInfoChange() {
  SCRIPTED(OnPlayerSkillInfoChange);
  OnSkillInfoChange(&*PlayerAvatar::Player());
}

void PlayerSkillManager::OnSkillInfoChange(EntityCreature* creature) {
  SCRIPTED(OnSkillInfoChange, creature);
  const auto player = PlayerAvatar::Player();
  // The skills and cool-downs come from the creature passed in, but the transformation and the
  // vocation are those of the player. The two agree when the call comes from
  // OnPlayerSkillInfoChange.
  const Ref<SkillManager> skills = creature->skillManager;
  isInTrans = player->bufferManager &&
              player->bufferManager->ContainsBuffer(GameData::create_player_helper::GetTransBuffId(player->vocation));
  // start_trans still holds the state of the last call, so this catches both the change into the
  // other form and the change back. On either, the whole bar has to be told again.
  if (std::exchange(start_trans, isInTrans) != isInTrans) forgetSkills();
  if (isInTrans) {
    // Slots and skills belong together by index, and the shorter list sets the end: with three
    // slots and two skills, the third slot isn't announced and keeps what it showed.
    const auto slots = GameData::global_params_helper::GetSpellBarPos();
    const auto ids = GameData::create_player_helper::GetTransSpellList(player->vocation);
    for (size_t i = 0; i < slots->size() && i < ids->size(); i++)
      announce((*slots)[i], (*ids)[i], skills->GetCDEndTime((*ids)[i]));
    return;
  }
  const auto bySlot = skills->GetCurPosSkillIDMap();
  // A slot without a skill is passed over, not cleared, so the bar is not told here that a skill
  // has gone from it.
  for (int32_t slot = 1; slot <= PLAYER_SKILL_POS_MAX; slot++)
    if (const int32_t* id = bySlot->entries.tryGet(slot)) announce(slot, *id, skills->GetCDEndTime(*id));
}

// Every slot that has a skill is announced anew.
void PlayerSkillManager::forgetSkills() {
  // Only the id is forgotten. endTime must stay, because announce reads it to see whether a
  // countdown is still running in the slot and has to be stopped.
  for (const auto& [slot, told] : _posCDEndTimeMap) told->skillID = 0;
}

// The bar counts down by itself. An end below 0 stands for the common cool-down, which it doesn't show.
void PlayerSkillManager::announce(int32_t slot, int32_t skillId, float end) {
  constexpr int32_t kSlidePosition = 5;
  // A new entry starts with skill 0, so the first real skill in a slot counts as a change and is
  // told.
  if (!_posCDEndTimeMap.has(slot)) _posCDEndTimeMap.add(slot, make<PlayerSkillData>());
  const Ref<PlayerSkillData> told = _posCDEndTimeMap[slot];
  if (std::exchange(told->skillID, skillId) != skillId) {
    EventDispatcher::TriggerEvent(BattleUIEvents::SET_SKILL_ID, slot, skillId, EventOptimize::GCOptimize);
    CSharpCallLuaUtils::SetSkillId(slot, skillId);
    // Setting the remembered end to 0 also makes the new skill's own end count as news, even if it
    // equals the old one. With an old end of 50 at time 42, the bar first gets 0 and then, for a
    // new end of 50, 8000 ms.
    if (std::exchange(told->endTime, 0) > eng::frameRealTime()) tellCoolDown(slot, 0);  // that of the skill before
  }
  // The end is stored even when it is below 0 and not told. If it goes from 50 to -1 and back to
  // 50, the last step is therefore a change again and the bar gets a fresh countdown.
  if (std::exchange(told->endTime, end) == end || end < 0) return;
  // Ends are in seconds of real time, the bar wants the milliseconds left: end 50 at time 42 gives
  // 8000. An end already past gives 0, which is still told and so stops a countdown that was
  // shortened.
  const float ms = std::max(end - eng::frameRealTime(), 0.0f) * 1000;
  tellCoolDown(slot, ms);
  // The slide has its own display, chosen by the skill's position in the table and not by the slot
  // it is in. It is told only in the normal form and with time left.
  if (isInTrans || ms == 0 || GameData::spell_helper::GetPos(skillId) != kSlidePosition) return;
  EventDispatcher::TriggerEvent(BattleUIEvents::SLIDE_SKILL_COOL_DOWN, ms, EventOptimize::GCOptimize);
  CSharpCallLuaUtils::SlideSkillCoolDown(ms);
}

void PlayerSkillManager::tellCoolDown(int32_t slot, float ms) {
  EventDispatcher::TriggerEvent(BattleUIEvents::SKILL_COOL_DOWN, slot, ms, EventOptimize::GCOptimize);
  CSharpCallLuaUtils::SkillCoolDown(slot, ms);
}

void PlayerSkillManager::OnEPChange() {
  SCRIPTED(OnEPChange);
  constexpr int32_t kEnergy = 1;
  const auto player = PlayerAvatar::Player();
  const auto bySlot = player->skillManager->GetCurPosSkillIDMap();
  for (int32_t slot = 1; slot <= PLAYER_SKILL_POS_MAX; slot++) {
    const int32_t* id = bySlot->entries.tryGet(slot);
    if (!id) continue;
    const auto costs = CombatLogicObjectPool::GetSkillData(*id)->useCosts;
    const int32_t cost = costs ? costs->TryGetValue(kEnergy) : 0;
    // The share of the cost that the player can pay: 30 energy for a cost of 40 gives 0.75, and 90
    // is capped at 1. A cost of 0 counts as fully paid, which also avoids dividing by it. Without
    // the casts to float, the division would drop the fraction and give 0 for 30 of 40.
    const float ratio = cost == 0 ? 1 : std::min(float(player->cur_ep) / float(cost), 1.0f);
    EventDispatcher::TriggerEvent(BattleUIEvents::SET_SKILL_EP, slot, ratio, EventOptimize::GCOptimize);
    CSharpCallLuaUtils::SetSkillEp(slot, ratio);
  }
}

void PlayerSkillManager::OnPlaySkill1() {
  SCRIPTED(OnPlaySkill1);
  // The buttons go through the command manager and not straight to the SkillManager, so a click
  // doesn't start a skill here.
  PlayerCommandManager::GetInstance()->PlaySkill(1, 0);
}
void PlayerSkillManager::OnPlaySkill2() {
  SCRIPTED(OnPlaySkill2);
  PlayerCommandManager::GetInstance()->PlaySkill(2, 0);
}
void PlayerSkillManager::OnPlaySkill3() {
  SCRIPTED(OnPlaySkill3);
  PlayerCommandManager::GetInstance()->PlaySkill(3, 0);
}

// ---- casts

void PlayerSkillManager::SelfCastSpellResp(uint16_t errorCode, uint16_t skillID, uint32_t targetID) {
  SCRIPTED(SelfCastSpellResp, errorCode, skillID, targetID);
  const auto player = PlayerAvatar::Player();
  if (errorCode != 0) {
    // The refused skill is rolled back before the refusal is shown and the error event goes out,
    // so listeners to that event find the SkillManager already told.
    player->skillManager->RollBack(skillID);
    showRefusal(errorCode);
    EventDispatcher::TriggerEvent(MainUIEvents::USE_SKILL_ERROR, int32_t(errorCode));
    return;
  }
  // The answer carries neither place nor facing, so the player's present ones are filled in for
  // PlaySkillByServer. When he isn't controlled, the id and the target are enough.
  const Vec3 at = player->position();
  if (player->BeControlled())
    player->skillManager->PlaySkillByServer(skillID, hundredths(at.x), hundredths(at.z), player->face(), targetID);
  else
    player->skillManager->OnSkillPlayByServer(skillID, targetID);
  EventDispatcher::TriggerEvent(MainUIEvents::USE_SKILL_NOTICE, skillID);
}

void PlayerSkillManager::OtherCastSpellResp(uint32_t entityID, uint16_t skillID, int32_t x, int32_t z, uint8_t face,
                                            uint32_t targetID) {
  SCRIPTED(OtherCastSpellResp, entityID, skillID, x, z, face, targetID);
  const auto caster = CombatSystemTools::GetCreatureByID(entityID);
  if (!caster || !caster->skillManager) return;
  // Stamped ahead of the branch, so it counts for followers and for other creatures alike.
  caster->SetLastCastSpellTimeSample(eng::frameRealTime());
  if (IsFollower(caster.get()))
    caster->skillManager->OnFollowerSkillPlayByServer(skillID, x, z, face, targetID);
  else
    caster->skillManager->PlaySkillByServer(skillID, x, z, face, targetID);
}

void PlayerSkillManager::FollowerCastSpellResp(uint16_t errorCode, uint32_t attackerID, uint16_t skillID,
                                               uint32_t targetID) {
  SCRIPTED(FollowerCastSpellResp, errorCode, attackerID, skillID, targetID);
  // Checked before the caster is looked up, so the refusal is shown even if the follower is gone.
  // Unlike the player's own refusal, nothing is rolled back.
  if (errorCode != 0) return showRefusal(errorCode);
  const auto caster = CombatSystemTools::GetCreatureByID(attackerID);
  if (!caster || !caster->skillManager) return;
  const Vec3 at = caster->position();
  caster->skillManager->OnFollowerSkillPlayByServer(skillID, hundredths(at.x), hundredths(at.z), caster->face(),
                                                    targetID);
}

void PlayerSkillManager::showRefusal(uint16_t errorCode) {
  constexpr uint16_t kClocksDiffer = 101;
  PlayerAvatar::Player()->OnActionResp(0, errorCode, make<LuaTable>());
  if (errorCode != kClocksDiffer) return;
  // Logged ahead of the refresh, so that the line shows the two clocks as they were when the
  // server refused.
  LoggerHelper::Info(fmt("RefreshLocalTimeStamp, localTimeStamp = {0}, serverTimeStamp = {1}, time = {2}",
                         Global::localTimeStamp(), Global::serverTimeStamp(), eng::frameRealTime()));
  RefreshLocalTimeStamp();
}

void PlayerSkillManager::RefreshLocalTimeStamp() {
  SCRIPTED(RefreshLocalTimeStamp);
  PlayerTimerManager::GetInstance()->RefreshLocalTimeStamp();
}

bool PlayerSkillManager::IsFollower(EntityCreature* creature) const {
  SCRIPTED(IsFollower, creature);
  // Creatures that aren't an EntityAvatar fail the cast and so count as no follower.
  const auto avatar = cast<EntityAvatar>(creature);
  return avatar && avatar->IsFollower();
}

void PlayerSkillManager::BreakSpellResp(uint32_t eid, uint16_t skillID) {
  SCRIPTED(BreakSpellResp, eid, skillID);
  const auto caster = CombatSystemTools::GetCreatureByID(eid);
  if (!caster) return;
  // A creature without a skill manager is logged here, whereas the answers that use skillsOf drop
  // that case silently.
  if (!caster->skillManager)
    return LoggerHelper::Info(fmt("BreakSpellResp skillManager is null, id = {0}, skillID = {1}", eid, skillID));
  caster->skillManager->BreakSpellResp(skillID);
}

// ---- what casts do

void PlayerSkillManager::SpellActionResp(const Bytes& bytes) {
  SCRIPTED(SpellActionResp, bytes);
  // The caster's id is inside the message, so it has to be parsed before the creature can be
  // looked up.
  const auto action = TessikProtoUtils::ParseProto<PbSpellAction>(bytes);
  if (const auto skills = skillsOf(action->caster_id)) skills->ActiveSkillActionByServer(action);
}

void PlayerSkillManager::SpellDamageResp(uint32_t attackerID, uint16_t skillID, uint16_t skillActionID,
                                         const Bytes& bytes) {
  SCRIPTED(SpellDamageResp, attackerID, skillID, skillActionID, bytes);
  const auto damage = TessikProtoUtils::ParseProto<PbSpellDamageInfo>(bytes);
  if (const auto skills = skillsOf(attackerID)) skills->JudgeSkillActionByServer(skillID, skillActionID, damage);
}

void PlayerSkillManager::SpellActionOriginResp(const Bytes& bytes) {
  SCRIPTED(SpellActionOriginResp, bytes);
  const auto origin = TessikProtoUtils::ParseProto<PbSpellActionOrigin>(bytes);
  if (const auto skills = skillsOf(origin->caster_id)) skills->OnSetActionOriginByServer(origin);
}

void PlayerSkillManager::SpellCdChangeResp(const Bytes& bytes) {
  SCRIPTED(SpellCdChangeResp, bytes);
  constexpr uint32_t kOfGroup = 0, kOfSkill = 1;
  const auto changes = TessikProtoUtils::ParseProto<PbCdChangeSpells>(bytes);
  const Ref<SkillManager> skills = PlayerAvatar::Player()->skillManager;
  for (const auto& change : changes->cd_change_spells) {
    const auto id = int32_t(change->spell_id);
    // The server's change is scaled by the rate for the skill's position: 5000 at a rate of 0.8
    // adds 4000. Halves are rounded to the even number, so 2.5 becomes 2.
    const auto msFor = [&](int32_t skillId) {
      return roundEven<int32_t>(skills->GetPosCDRate(skillId) * float(change->change_cd));
    };
    if (change->type == kOfSkill) skills->AddCD(id, msFor(id));
    // Here spell_id names a group, for which there is no rate, so a skill of the group is looked
    // up to supply it. The group's own id still goes to AddCDByGroup. A change of neither type is
    // ignored.
    if (change->type == kOfGroup) skills->AddCDByGroup(id, msFor(GameData::spell_helper::GetSkillIDByGroup(id)));
  }
}

void PlayerSkillManager::UpdateSpellsPosCdRateResp(const Bytes& bytes) {
  SCRIPTED(UpdateSpellsPosCdRateResp, bytes);
  PlayerAvatar::Player()->skillManager->AddAllPosCDRate(
      TessikProtoUtils::ParseProto<PbUpdateSpellsPosCdRate>(bytes)->spells_pos);
}

// Its arguments are pairs: who was hurt, and how much.
void PlayerSkillManager::SpellSpecialEffectsResp(const Bytes& bytes) {
  SCRIPTED(SpellSpecialEffectsResp, bytes);
  constexpr int32_t kExtraDamage = 20;
  const auto effect = TessikProtoUtils::ParseProto<PbSpellSpecialEffect>(bytes);
  // Effects with caster 0 are shown as well as the player's own; those of other casters are not.
  if (effect->caster_id != 0 && effect->caster_id != PlayerAvatar::Player()->id) return;
  // Testing i + 1 drops an odd argument at the end: five arguments give the pairs 0-1 and 2-3. It
  // also copes with an empty list, where size() - 1 would wrap round to a huge number.
  for (size_t i = 0; i + 1 < effect->ex_arg.size(); i += 2) {
    const auto victim = EntityCreature::find(low32(effect->ex_arg[i]));
    // A victim that has left or has no actor offers no place for the number, so only that pair is
    // skipped.
    if (victim && victim->actor())
      PerformaceManager::GetInstance()->CreateDamageNumber(victim->actor()->position(), effect->ex_arg[i + 1],
                                                           kExtraDamage, false);
  }
}

void PlayerSkillManager::OtherSpellActionResp(const Bytes& bytes) { SCRIPTED(OtherSpellActionResp, bytes); }
void PlayerSkillManager::BulletCollisionResp(uint16_t errorCode, uint32_t id, uint8_t collisionCount) {
  SCRIPTED(BulletCollisionResp, errorCode, id, collisionCount);
}
