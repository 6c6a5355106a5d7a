/*
 * Keeps what a creature can cast, decides whether a cast may start, and hands it to the client's
 * or the server's engine, by what the scene answers at that moment. The learned list is the
 * source: from it each position gets a table of skills by buff, and from that table the one skill
 * that stands there now. A new or longer learned list rebuilds both, while a change of buffs only
 * picks again from the tables. An owner has to be bound before casting, since the checks and the
 * engines work on it; Release empties the object for its next use.
 */
#include "combat/skills/SkillManager.h"

#include "combat/buffs/BufferManager.h"
#include "combat/buffs/StateManager.h"
#include "combat/skills/client/SkillSubjectManager.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "combat/skills/server/SkillSubjectManagerServer.h"
#include "combat/targeting/TargetFilter.h"
#include "core/log/LoggerHelper.h"
#include "developer/gm/GMManager.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/PlayerEvents.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "protocol/skills.h"
#include "tables/combat/skill_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/entities/EntityAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(SkillManager)

static bool holdsSkill(const SkillManager::Ids& ids, int32_t id) { return std::ranges::count(ids->items, id) > 0; }

// Walks a copy of `more`, because it may be the very list that grows here, and pushing into a
// vector breaks a loop over it. Each id is looked up in the growing list, so repeats within `more`
// go in once: [1, 2] with [2, 3, 3] gives [1, 2, 3].
static void addMissingSkills(const SkillManager::Ids& ids, const SkillManager::Ids& more) {
  for (const int32_t id : std::vector(more->items))
    if (!holdsSkill(ids, id)) ids->items.push_back(id);
}

// Takes out the first match and leaves the rest, so [7, 7] becomes [7]. An id that is not there is
// ignored.
static void removeOneSkill(const SkillManager::Ids& ids, int32_t id) {
  if (const auto found = std::ranges::find(ids->items, id); found != ids->end()) ids->items.erase(found);
}

SkillManager::SkillManager()
    : skillSubjectManager(make<SkillSubjectManager>()), skillSubjectManagerServer(make<SkillSubjectManagerServer>()) {}
SkillManager::~SkillManager() = default;

void SkillManager::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  CreatureManager::Reuse(owner);
  _isDramaSkill = owner->isDramaEntity() && !owner->IsPlayer();
  SetInServerMode(UseServerSkill());
  // The list stays the same; the call is made for ResetPosIDMap, so that the positions are chosen
  // again with the buffs of this owner.
  SetLearnedSkillList(_learnedSkillList);
}

void SkillManager::Release() {
  SCRIPTED(Release);
  skillSubjectManager->Release();
  skillSubjectManagerServer->Release();
  // Reuse does not reset these two, so a flag left on would pass to the next owner.
  SetIgnoreEnergy(false);
  SetIgnoreCD(false);
  ClearData();
  CreatureManager::Release();
}

void SkillManager::ClearData() {
  SCRIPTED(ClearData);
  ClearAllCD();
  slottedSkillList->items.clear();
  _learnedSkillList = make<List<int32_t>>();  // the old one may be a cell of a table
  ClearDictionary();
  _cacheCommonCD = 0;
  _curCommonCdSkillId = 0;
  ClearUseSkillNum();
  // These two lists are const members and can only be emptied in place: whoever holds one from its
  // getter sees it go empty too.
  _adjustSkillIDList->items.clear();
  _adjustSkillActionIDList->items.clear();
  passive_skill_list->items.clear();
}

void SkillManager::SetInServerMode(bool state) {
  SCRIPTED(SetInServerMode, state);
  if (state)
    server();
  else
    client();
}

// An engine is ticked from its first use on: most creatures only ever need one.
SkillSubjectManager& SkillManager::client() {
  // Runs on each call, so the engine is given the same owner again even while casts are under way.
  // Without an owner the engine is returned unbound.
  if (_owner) skillSubjectManager->Reuse(_owner.get());
  return *skillSubjectManager;
}
SkillSubjectManagerServer& SkillManager::server() {
  if (_owner) skillSubjectManagerServer->Reuse(_owner.get());
  return *skillSubjectManagerServer;
}

bool SkillManager::inServerMode() const {
  GETTER(inServerMode);
  return UseServerSkill();
}
// Asked anew each time and stored nowhere: if the scene's answer changes, the next PlaySkill goes
// to the other engine and binds it on the way.
bool SkillManager::UseServerSkill() const {
  SCRIPTED(UseServerSkill);
  return !GameSceneManager::GetInstance()->IsUseClientSkill();
}

// ---- skills and positions

void SkillManager::SetLearnedSkillList(const Ids& skillList) {
  SCRIPTED(SetLearnedSkillList, skillList);
  // Null becomes an empty list, since the other methods use _learnedSkillList unchecked. As the
  // list is shared with the caller, a later change to it shows in GetSkillIDByIndex at once, but
  // on the positions only after the next ResetPosIDMap.
  _learnedSkillList = skillList ? skillList : make<List<int32_t>>();
  ResetPosIDMap();
}

void SkillManager::SetLearnedSkillList(const std::vector<int32_t>& skillList) {
  SetLearnedSkillList(make<List<int32_t>>(skillList));
}

void SkillManager::AddLearnedSkillList(const Ids& skillList) {
  SCRIPTED(AddLearnedSkillList, skillList);
  addMissingSkills(_learnedSkillList, skillList);
  ResetPosIDMap();
}

SkillManager::Ids SkillManager::GetLearnedSkillList() const {
  SCRIPTED(GetLearnedSkillList);
  return _learnedSkillList;
}

int32_t SkillManager::GetSkillIDByIndex(int32_t index) const {
  SCRIPTED(GetSkillIDByIndex, index);
  // With [101, 205], 1 gives 101 and 2 gives 205, while 0 and 3 give 0. The lower bound is tested
  // first, so a negative index never reaches the cast to size_t, where it would turn huge.
  return index >= 1 && size_t(index) <= _learnedSkillList->size() ? (*_learnedSkillList)[index - 1] : 0;
}

void SkillManager::SetSlottedSkillList(const Ids& skillList) {
  SCRIPTED(SetSlottedSkillList, skillList);
  addMissingSkills(slottedSkillList, skillList);
}
SkillManager::Ids SkillManager::GetSlottedSkillList() const {
  SCRIPTED(GetSlottedSkillList);
  return slottedSkillList;
}
void SkillManager::UpdateSlotSkill(const Ref<PbSpellSlotInfo>& slotInfo) { SCRIPTED(UpdateSlotSkill, slotInfo); }
Ref<ById<int32_t>> SkillManager::GetCurPosSkillIDMap() const {
  SCRIPTED(GetCurPosSkillIDMap);
  return _curPosSkillIDMap;
}

// The inner tables are kept as spares for placeSkill. They must be emptied here: placeSkill takes
// a spare as it is and lets the first skill of a buff win, so a leftover entry would beat the new
// one.
void SkillManager::ClearDictionary() {
  for (const auto& [pos, skills] : *posToSkillIDListMap) {
    skills->entries.clear();
    poolList.push_back(skills);
  }
  posToSkillIDListMap->entries.clear();
  _curPosSkillIDMap->entries.clear();
}

// An exception ends the rebuild and is logged instead of reaching the caller; the positions filled
// until then stay.
void SkillManager::ResetPosIDMap() {
  try {
    ClearDictionary();
    for (size_t i = 0; i < _learnedSkillList->size(); i++) placeSkill((*_learnedSkillList)[i]);
    OnPosChange();
  } catch (const std::exception& error) {
    LoggerHelper::Error(error.what());
  }
}

void SkillManager::placeSkill(int32_t skillID) {
  const auto skill = CombatLogicObjectPool::GetSkillData(skillID);
  SkillsByBuff& skills = posToSkillIDListMap->entries.getOrAdd(skill->pos);
  if (!skills) {
    skills = poolList.empty() ? make<ById<int32_t>>() : poolList.back();
    if (!poolList.empty()) poolList.pop_back();
  }
  // Worked out in 64 bits, because the absolute value of the smallest int32_t does not fit into
  // 32. A showType of -7 and one of 7 share the entry 7.
  const int32_t buff = narrow<int32_t>(std::abs(int64_t(skill->showType)));
  if (!skills->entries.has(buff)) skills->entries.add(buff, skillID);
  // A default skill takes its position directly; one that belongs to a buff has to be weighed
  // against the buffs the owner has now, which GetSkillIDByPos does.
  _curPosSkillIDMap->entries.set(skill->pos, buff == BUFF_SKILL_DEFALUT ? skillID : GetSkillIDByPos(skill->pos));
}

// Starts from the default skill and lets a buff's skill replace it only by a strictly higher
// showPirority, so on a tie the earlier buff wins. Take default 101 with priority 1, and 102 for
// buff 7 and 103 for buff 9, both with 3: buffs in the order 7, 9 give 102, in the order 9, 7 they
// give 103.
int32_t SkillManager::GetSkillIDByPos(int32_t pos) const {
  SCRIPTED(GetSkillIDByPos, pos);
  const SkillsByBuff skills = posToSkillIDListMap->entries.get(pos);
  if (!skills) return 0;
  // Without a default the position counts as empty, even if a buff's skill is entered there.
  if (!skills->entries.has(BUFF_SKILL_DEFALUT)) {
    LoggerHelper::Error(fmt("{0}在Pos{1}上没有对应可用的默认技能!", _owner->id, pos));
    return 0;
  }
  int32_t best = skills->entries[BUFF_SKILL_DEFALUT];
  if (skills->size() == 1 || !_owner->bufferManager) return best;
  const auto priority = [](int32_t skillID) { return CombatLogicObjectPool::GetSkillData(skillID)->showPirority; };
  const auto buffs = _owner->bufferManager->GetCurBufferIDList();
  // A buff without a skill here yields best itself, which cannot beat its own priority.
  for (const int32_t buff : *buffs)
    if (const int32_t skill = skills->entries.get(buff, best); priority(skill) > priority(best)) best = skill;
  return best;
}

// isAdd plays no part: GetSkillIDByPos reads the owner's current buffs, so the buff manager must
// already show the change when this is called.
void SkillManager::OnBufferChange(int32_t bufferID, bool isAdd) {
  SCRIPTED(OnBufferChange, bufferID, isAdd);
  bool swaps = false;
  for (const auto& [pos, skills] : *posToSkillIDListMap) {
    if (!skills->entries.has(bufferID)) continue;
    const int32_t position = pos;
    _curPosSkillIDMap->entries.set(position, GetSkillIDByPos(position));
    swaps = true;
  }
  // Told once, after the loop, so that a listener finds all the positions up to date.
  if (swaps) OnPosChange();
}

void SkillManager::OnPosChange() {
  SCRIPTED(OnPosChange);
  onPosChange.callIfAlive();
}

// ---- casting

bool SkillManager::PlaySkill(int32_t skillID, uint32_t aiTargetId) {
  SCRIPTED(PlaySkill, skillID, aiTargetId);
  // Held for the whole call, because the events and the engine run other code before the owner is
  // used again at the end.
  const Ref<EntityCreature> owner = _owner.get();
  if (skillID == 0 || !owner || !CombatLogicObjectPool::GetSkillData(skillID)->isKnown()) return false;
  if (GMManager::close_pet_attk && owner->IsPlayerAvatarPet()) return false;
  if (const int32_t refusal = CanDo(skillID); refusal > kAllowed) {
    if (owner->IsPlayerAvatar()) EventDispatcher::TriggerEvent(MainUIEvents::USE_SKILL_ERROR, refusal);
    return false;
  }
  // Raised when nothing refuses the skill any more, but before an engine has it.
  if (owner->IsPlayerAvatar()) EventDispatcher::TriggerEvent(PlayerEvents::ON_USE_SKILL, skillID);
  if (holdsSkill(_learnedSkillList, skillID)) _useSkillNum++;
  // The server's engine gets 0 as target here and learns the real one from OnSkillPlayByServer;
  // aiTargetId counts in client mode only.
  if (UseServerSkill())
    server().AddSkill(skillID, 0);
  else
    client().AddSkill(skillID, aiTargetId);
  owner->SetLastCastSpellTimeSample(eng::realTime());
  return true;
}

// Uses the client's engine whatever the scene says, and leaves out the events, the count of casts
// and the cast time that the other PlaySkill sees to.
bool SkillManager::PlaySkill(int32_t skillID, uint32_t bulletID, uint32_t collisionEntityID) {
  SCRIPTED(PlaySkill, skillID, bulletID, collisionEntityID);
  if (!_owner || !CombatLogicObjectPool::GetSkillData(skillID)->isKnown()) return false;
  client().AddSkill(skillID, bulletID, collisionEntityID);
  return true;
}

int32_t SkillManager::PlaySkillByPos(int32_t pos, uint32_t aiTargetId) {
  SCRIPTED(PlaySkillByPos, pos, aiTargetId);
  const int32_t skillID = GetSkillIDByPos(pos);
  return skillID >= 1 && PlaySkill(skillID, aiTargetId) ? skillID : 0;
}

// The first reason found is the one reported: a skill that is cooling down and also lacks energy
// answers kInCD, not kNoEnergy. An actor of a drama passes over its own cool-down but not over the
// common one.
int32_t SkillManager::CanDo(int32_t skillID) {
  SCRIPTED(CanDo, skillID);
  constexpr int32_t kSafeTip = 33213;
  if (_owner->IsPlayerAvatar() && HasSafeBuff()) {
    SystemInfoManager::Instance()->Show(kSafeTip);
    return kSafe;
  }
  if (IsInCD(skillID) && !_isDramaSkill) return kInCD;
  if (IsInCommonCD(skillID)) return kInCommonCD;
  if (const int32_t refusal = CheckUseCostsAndUseLimit(skillID); refusal > kAllowed) return refusal;
  return _owner->stateManager->CanDO(CharacterAction::ATTACK_ABLE) ? kAllowed : kCannotAttack;
}

bool SkillManager::HasSafeBuff() const {
  SCRIPTED(HasSafeBuff);
  if (!_owner || !_owner->bufferManager) return false;
  const auto safe = GameData::global_params_helper::GetSafeBuffIdList();
  return std::ranges::any_of(*safe, [&](int32_t buff) { return _owner->bufferManager->ContainsBuffer(buff); });
}

int32_t SkillManager::CheckUseCostsAndUseLimit(int32_t skillID) const {
  SCRIPTED(CheckUseCostsAndUseLimit, skillID);
  constexpr int32_t kLevel = 1, kEnergy = 2;  // a third kind, an enemy near death, refuses nothing
  if (!_owner || !_owner->IsEntityAvatar()) return kAllowed;
  const auto limits = CombatLogicObjectPool::GetSkillData(skillID)->useLimit;
  if (!limits) return kAllowed;
  // An energy limit settles the answer alone, and the level is compared only when there is none or
  // energy is ignored. Having exactly enough is allowed: a limit of 30 refuses 29 and lets 30
  // pass.
  if (!_ignoreEnergy && limits->IndexOf(kEnergy) >= 0)
    return _owner->cur_ep < limits->TryGetValue(kEnergy) ? kNoEnergy : kAllowed;
  return _owner->level() < limits->TryGetValue(kLevel) ? kLevelTooLow : kAllowed;
}

// Looks for one enemy avatar that is both weak and near enough. With percent 30 and a region
// starting with 500, an avatar at 250 of 1000 hp within a distance of 5 qualifies, one at 400 does
// not.
bool SkillManager::CheckEnemyPlayerHpValue(int32_t percent, int32_t skillID) const {
  SCRIPTED(CheckEnemyPlayerHpValue, percent, skillID);
  const auto region = GameData::skill_helper::GetSearchRegionArg(skillID);
  if (!region || region->size() == 0) return false;
  const auto entities = TessikWorld::Entities();
  for (const auto& [id, entity] : *entities) {
    const auto avatar = cast<EntityAvatar>(entity);
    // Also keeps the division below from a zero max_hp.
    if (!avatar || avatar->max_hp < 1) continue;
    if (float(avatar->cur_hp) / float(avatar->max_hp) > float(percent) * 0.01f) continue;
    if (avatar->position().distance(_owner->position()) > float((*region)[0]) * 0.01f) continue;
    if (TargetFilter::IsEnemy(_owner.get(), avatar)) return true;
  }
  return false;
}

// Reaches for the members and not for client() or server(), so that breaking does not bind an
// engine.
void SkillManager::BreakCurSkill() {
  SCRIPTED(BreakCurSkill);
  if (UseServerSkill())
    skillSubjectManagerServer->BreakCurSkills();
  else
    skillSubjectManager->BreakCurSkill();
}

// Broken off first: a cast that is only dropped would leave its own buffs behind.
void SkillManager::endCasts() {
  // Both engines whatever the mode, since a bullet's cast runs on the client's even in server
  // mode.
  skillSubjectManager->BreakCurSkill();
  skillSubjectManagerServer->BreakCurSkills();
  skillSubjectManager->Release();
  skillSubjectManagerServer->Release();
}

void SkillManager::AddSkillActionToSkillSubject(int32_t skillID, int32_t skillActionID, const Mat4& ownerWorldMatrix,
                                                uint32_t mainTargetID, uint32_t bulletID, uint32_t collisionEntityID,
                                                uint32_t aiTargetID) {
  SCRIPTED(AddSkillActionToSkillSubject, skillID, skillActionID, ownerWorldMatrix, mainTargetID, bulletID,
           collisionEntityID, aiTargetID);
  // In server mode actions arrive through ActiveSkillActionByServer, so one started locally is
  // dropped.
  if (UseServerSkill()) return;
  client().CreateSkillAction(skillID, skillActionID, ownerWorldMatrix, mainTargetID, bulletID, collisionEntityID,
                             aiTargetID);
}

int32_t SkillManager::GetUseSkillNum() const {
  SCRIPTED(GetUseSkillNum);
  return _useSkillNum;
}
void SkillManager::ClearUseSkillNum() {
  SCRIPTED(ClearUseSkillNum);
  _useSkillNum = 0;
}
void SkillManager::SetIgnoreEnergy(bool ignore) {
  SCRIPTED(SetIgnoreEnergy, ignore);
  _ignoreEnergy = ignore;
}
void SkillManager::SetIgnoreCD(bool ignore) {
  SCRIPTED(SetIgnoreCD, ignore);
  _ignoreCD = ignore;
}

// ---- adjusting records

void SkillManager::AddAdjustSkillID(int32_t skillID) {
  SCRIPTED(AddAdjustSkillID, skillID);
  // Repeats are kept on purpose: each add is matched by one removal, so a record switched on twice
  // stays until both are taken back.
  _adjustSkillIDList->items.push_back(skillID);
}
void SkillManager::RemoveAdjustSkillID(int32_t skillID) {
  SCRIPTED(RemoveAdjustSkillID, skillID);
  removeOneSkill(_adjustSkillIDList, skillID);
}
void SkillManager::AddAdjustSkillActionID(int32_t actionID) {
  SCRIPTED(AddAdjustSkillActionID, actionID);
  _adjustSkillActionIDList->items.push_back(actionID);
}
void SkillManager::RemoveAdjustSkillActionID(int32_t actionID) {
  SCRIPTED(RemoveAdjustSkillActionID, actionID);
  removeOneSkill(_adjustSkillActionIDList, actionID);
}
SkillManager::Ids SkillManager::GetCurAdjustSkillIDList() const {
  SCRIPTED(GetCurAdjustSkillIDList);
  return _adjustSkillIDList;
}
SkillManager::Ids SkillManager::GetCurAdjustSkillActionIDList() const {
  SCRIPTED(GetCurAdjustSkillActionIDList);
  return _adjustSkillActionIDList;
}
