/*
 * Runs one cast from begin to end. Begin turns the caster, keeps its matrix, then fills the list
 * of pending actions, pays cooldown and energy, looks for a target, reports the cast and does the
 * first round of Doing. Later rounds start the pending actions that have come due; each gets the
 * cast's matrix, target and bullet ids and passes to the SkillActionManager, so it can outlive the
 * cast. The owner, the action manager and the bullet or AI ids have to be set after Reset and
 * before Begin, which reads them.
 */
#include "combat/skills/client/SkillSubject.h"

#include "actor/ACTActor.h"
#include "actor/events/ACTHandler.h"
#include "combat/buffs/BufferManager.h"
#include "combat/bullets/EntityBullet.h"
#include "combat/movement/inputStates.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/client/SkillAction.h"
#include "combat/skills/client/SkillActionManager.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "combat/skills/skillConstants.h"
#include "combat/skills/SkillManager.h"
#include "combat/targeting/EntityFilter.h"
#include "combat/targeting/TargetFilter.h"
#include "kernel/Method.h"
#include "net/ServerProxy.h"
#include "net/TessikWorld.h"
#include "tables/system/platform_helper.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(SkillSubject)

void SkillSubject::Reset(SkillData* data) {
  SCRIPTED(Reset, data);
  SkillSubjectBase::Reset(data);
  ownerWorldMatrixOnActive = {};
  _skillActionCreatorList.clear();
  _oldTargetIDList.clear();
  // The ids fall back to 0 here, so SetBulletInfo and SetAITargetId count only when called after
  // Reset.
  _bulletID = _collisionEntityID = _aiTargetId = 0;
}

void SkillSubject::SetSkillActionManager(SkillActionManager* skillActionManager) {
  SCRIPTED(SetSkillActionManager, skillActionManager);
  _skillActionManager = skillActionManager;
}

void SkillSubject::SetBulletInfo(uint32_t bulletID, uint32_t collisionEntityID) {
  SCRIPTED(SetBulletInfo, bulletID, collisionEntityID);
  _bulletID = bulletID;
  _collisionEntityID = collisionEntityID;
}

void SkillSubject::SetAITargetId(uint32_t aiTargetId) {
  SCRIPTED(SetAITargetId, aiTargetId);
  _aiTargetId = aiTargetId;
}
// Returns a copy of the list, so a caller can walk it while the cast starts or drops actions. The
// creators in it are still shared with the cast.
std::vector<Ref<SkillActionCreator>> SkillSubject::GetSkillActionList() const {
  SCRIPTED(GetSkillActionList);
  return _skillActionCreatorList;
}

// ---- its course

void SkillSubject::Begin() {
  SCRIPTED(Begin);
  constexpr float kSeenWithin = 15;
  activate();
  // The turn comes before the matrix is copied, so that the actions start from the new facing.
  // Without a transform the matrix stays as Reset left it.
  if (isPlayers()) FaceOnBegin();
  if (const eng::Node* body = _owner->GetTransform()) ownerWorldMatrixOnActive = body->matrix();
  // Events are scheduled only for a caster near the player; a cast farther off still pays,
  // searches and starts its actions.
  if (isNearPlayer(kSeenWithin)) scheduleEvents(SkillSubjectAdjuster::GetSkillEvents(this, 0));
  // The order matters: the action list must be filled before Doing reads it, and the target must
  // be sought before reportCast sends its id.
  steps(this, {&SkillSubject::ResetSkillActionList, &SkillSubject::ResetSkillBufferList, &SkillSubject::SetCD,
               &SkillSubject::SetEP, &SkillSubject::FindSkillForSkillBegin, &SkillSubject::useUpConditionBuff,
               &SkillSubject::reportCast, &SkillSubject::announceSuccess, &SkillSubject::Doing});
}

// Element 0 of the list is the skill's own cooldown and element 1 the common one: {8, 1} calls
// startCD with 8 and SetCommonCD with 1.
void SkillSubject::SetCD() {
  SCRIPTED(SetCD);
  const auto cd = SkillSubjectAdjuster::GetCD(this);
  _owner->skillManager->SetCommonCD(skillID, elementOr(cd, 1));
  _owner->skillManager->startCD(skillID, elementOr(cd, 0));
}

void SkillSubject::SetEP() {
  SCRIPTED(SetEP);
  spendEnergy(SkillSubjectAdjuster::GetUseCosts(this));
}

// The flag reaches AddBuffer inverted: a buff given at the begin passes false there.
void SkillSubject::addCastBuff(const SkillBuffer& buff, bool atBegin) {
  _owner->bufferManager->AddBuffer(buff.bufferID, buff.duration, true, !atBegin, false, buff.cast_id);
}

// Only the player's own casts are reported. The place goes out in hundredths, cut to 16 bits each,
// without the height: an x of 12.5 is sent as 1250. The actor's position is preferred to the
// entity's where there is an actor.
void SkillSubject::reportCast() {
  if (!isPlayers() || !reportsToServer()) return;
  const Vec3 place = _owner->actor() ? _owner->actor()->position() : _owner->position();
  _owner->RpcCall("cast_spell_client_req",
                  {_owner->id, skillID, low16(place.x * 100), low16(place.z * 100), _owner->face(), mainTargetID()});
}

void SkillSubject::Doing() {
  SCRIPTED(Doing);
  steps(this,
        {&SkillSubject::DoingBuffers, &SkillSubject::DoingEvents, &SkillSubject::DoingActions, &SkillSubject::Facing});
}

// The duration alone does not end a cast: a creator still in the list holds it open, so an action
// due at 1.5 s starts even if the duration is 1 s. A break ends it regardless of both.
bool SkillSubject::CheckEnd() const { return _isBreaked || (_pastTime >= duration && _skillActionCreatorList.empty()); }

void SkillSubject::End() {
  SCRIPTED(End);
  if (curState == SkillState::ENDED) return;
  RemoveEventListeners();
  // ENDED is set before OnBreak and CheckCut because onCut tests it; a cut that arrives from here
  // on does not run OnBreak a second time.
  curState = SkillState::ENDED;
  if (!_isBreaked) {
    OnBreak();
    CheckCut();
  }
  _actHandler->Clear();
  _skillActionManager = nullptr;
  // From here on FindSkillTarget must not be called before the next Reset, since it reads through
  // skillData.
  skillData = nullptr;
  adjustSkillDataList.clear();
  _oldTargetIDList.clear();
}

// The actions that it has started go on.
void SkillSubject::OnBreak() {
  SCRIPTED(OnBreak);
  if (const auto buffs = SkillSubjectAdjuster::GetDelBuffsOnBreak(this))
    for (const int32_t buff : *buffs) _owner->bufferManager->RemoveBuffer(buff, 0);
  _actHandler->ResetDefaultState(_owner->actor());
  dropSchedule();
  // DoingActions may be in the middle of this list when a break comes, which is why it tests its
  // index again at each turn.
  _skillActionCreatorList.clear();
}

void SkillSubject::onCut() {
  if (!_isBreaked && curState != SkillState::ENDED) OnBreak();
}

void SkillSubject::OnBreakSkill() {
  SCRIPTED(OnBreakSkill);
  Break();
}

void SkillSubject::Stop() {
  SCRIPTED(Stop);
  stop();
  RemoveEventListeners();
  if (!isInCall()) forget();
}

// ---- its actions

void SkillSubject::ResetSkillActionList() {
  SCRIPTED(ResetSkillActionList);
  const auto actions = SkillSubjectAdjuster::GetSkillActions(this);
  const auto chances = SkillSubjectAdjuster::GetSkillActionProbs(this);
  const auto times = SkillSubjectAdjuster::GetSkillActionActiveTimes(this);
  const auto cycles = SkillSubjectAdjuster::GetSkillActionCycles(this);
  _skillActionCreatorList.clear();
  // Filled backwards because DoingActions walks from the end: actions 7, 8, 9 are stored as 9, 8,
  // 7 and tried as 7, 8, 9. Removing the one just tried then leaves the places of the others
  // unchanged. Chances and times are matched by index, cycles by action id; a missing chance
  // counts as 1.
  for (size_t i = actions->size(); i-- > 0;) {
    const int32_t action = (*actions)[i];
    auto cycle = cycles->TryGetValue(action);
    // A cycle needs both of its numbers; a shorter entry is treated like a missing one, and the
    // defaults apply.
    if (cycle && cycle->size() < 2) cycle = nullptr;
    _skillActionCreatorList.push_back(make<SkillActionCreator>(action, elementOr(chances, i, 1), elementOr(times, i),
                                                               elementOr(cycle, 0, 1), elementOr(cycle, 1)));
  }
}

void SkillSubject::DoingActions() {
  // Without a connection nothing starts, but the creators stay in the list, so the cast waits for
  // them and does not end by its duration.
  if (!ServerProxy::Connected()) return;
  for (size_t i = _skillActionCreatorList.size(); i-- > 0 && !isStopped();) {
    if (i >= _skillActionCreatorList.size()) continue;  // the cast was broken meanwhile
    // A Ref of its own keeps the creator alive after it has left the list, as its id is still read
    // below.
    const Ref<SkillActionCreator> creator = _skillActionCreatorList[i];
    if (!creator->CheckCanCreate()) continue;
    const bool wins = creator->Create();
    // Removal does not depend on the result of Create: a creator that has lost its draw can be
    // used up too, and would otherwise keep the cast from ending.
    if (creator->CheckCanRemove()) std::erase(_skillActionCreatorList, creator);
    if (wins) AddSkillAction(creator->id);
  }
}

// Builds the action and hands it over last, when owner, matrix, target and bullet are in place. An
// unknown action id is dropped silently. The matrix is the one from the cast's begin, even if the
// caster has moved since.
void SkillSubject::AddSkillAction(int32_t actionID) {
  SCRIPTED(AddSkillAction, actionID);
  if (!CombatLogicObjectPool::GetSkillActionData(actionID)->isKnown()) return;
  const auto action = CombatLogicObjectPool::CreateSkillAction(actionID);
  action->SetOwner(&*_owner);
  action->skillID = skillID;
  action->ownerWorldMatrixOnSkillActive = ownerWorldMatrixOnActive;
  // A repeated search has to come before the next line, which copies the main target into the
  // action.
  SearchTargetRepeat();
  SetTargetToSkillAction(action.get());
  SetBulletInfoToSkillAction(action.get());
  _skillActionManager->AddSkillAction(action.get());
}

void SkillSubject::SetTargetToSkillAction(SkillAction* skillAction) {
  SCRIPTED(SetTargetToSkillAction, skillAction);
  // In this mode the target is locked anew for each action, not just once at the begin.
  if (SkillSubjectAdjuster::GetFaceLockMode(this) == FaceLockMode::LockDuringSkill) lockMainTarget();
  skillAction->mainTargetID(mainTargetID());
}

void SkillSubject::SetBulletInfoToSkillAction(SkillAction* skillAction) const {
  SCRIPTED(SetBulletInfoToSkillAction, skillAction);
  skillAction->SetBulletInfo(_bulletID, _collisionEntityID);
}
void SkillSubject::SetAITargetIdToSkillAction(SkillAction* skillAction) const {
  SCRIPTED(SetAITargetIdToSkillAction, skillAction);
  skillAction->SetAITargetId(_aiTargetId);
}

// ---- its target

void SkillSubject::FindSkillForSkillBegin() {
  SCRIPTED(FindSkillForSkillBegin);
  // Not a unique search, so this target is not remembered: the first action of a
  // ForEveryActionUnique skill may get it again.
  FindSkillTarget(false);
  if (locksOnBegin()) lockMainTarget();
}

// Returns whether a search was made. In the other modes the actions share the target found at the
// begin.
bool SkillSubject::SearchTargetRepeat() {
  SCRIPTED(SearchTargetRepeat);
  const int32_t repeat = SkillSubjectAdjuster::GetSearchTargetRepeat(this);
  const bool unique = repeat == SearchTargetRepeatType::ForEveryActionUnique;
  if (!unique && repeat != SearchTargetRepeatType::ForEveryAction) return false;
  FindSkillTarget(unique);
  return true;
}

// Leaves its result in mainTargetID. The candidates come from a region around the origin, are
// narrowed by target type, then filtered by the skill's orders, and the first one left wins.
void SkillSubject::FindSkillTarget(bool unique) {
  SCRIPTED(FindSkillTarget, unique);
  const Ref<EntityCreature> caster = &*_owner;
  const int32_t targetType = SkillSubjectAdjuster::GetSearchTargetType(this);
  if (targetType == TargetType::MySelf) return mainTargetID(caster->id);

  // The search is centred on the bullet if the skill does not start from the attacker and the
  // bullet still exists; otherwise on the caster's body, or on the entity itself when it has no
  // body.
  const auto bullet = skillData->originType != SkillOriginType::ATTACKER ? GetBullet() : nullptr;
  const eng::Node* body = caster->GetTransform();
  const Mat4 origin = bullet ? bullet->localToWorldMatrix() : body ? body->matrix() : caster->localToWorldMatrix();
  const auto orders = SkillSubjectAdjuster::GetTargetFilterOrders(this);
  const auto args = SkillSubjectAdjuster::GetTargetFilterArgs(this);
  // The list is reused by every search of this cast, so the finds of the last one must go first.
  findEntityList->items.clear();
  auto found = EntityFilter::GetEntitiesByRangeType(
      findEntityList, origin, SkillSubjectAdjuster::GetSearchRegionType(this),
      SkillSubjectAdjuster::GetSearchRegionArg(this), SkillSubjectAdjuster::GetOriginAdjust(this),
      EntityFilterType::SKILL_SUBJECT_FILTER, EntityFilter::GetSearchTargetType(orders, args));
  std::erase(found->items, caster->id);
  // With 5 and 8 in reach and 5 ranked first, three unique searches give 5, then 8, then 0,
  // because the old target is cleared before the search.
  if (unique) {
    mainTargetID(0);
    for (const uint32_t old : _oldTargetIDList) std::erase(found->items, old);
  }
  const bool isNormalAttack = skillData->pos == SkillData::SKILL_POS_ONE;
  found = TargetFilter::GetCreaturesByTargetType(caster.get(), found, targetType, isNormalAttack, false, false, false);
  found = TargetFilter::FilterTarget(caster.get(), found, orders, args, 1, 1, _collisionEntityID, _aiTargetId);
  // A search that is not unique and finds nobody keeps the earlier target.
  if (found->items.empty()) return;
  mainTargetID(found->items[0]);
  if (unique) _oldTargetIDList.push_back(mainTargetID());
}

// The bullet is looked up by its id at each call and not held, so a caller must be ready for null,
// as FindSkillTarget is.
Ref<EntityBullet> SkillSubject::GetBullet() const {
  SCRIPTED(GetBullet);
  return cast<EntityBullet>(TessikWorld::GetEntity(_bulletID));
}

// On a PC the mouse decides and the cast point is not asked; elsewhere a skill that does not aim
// at a point keeps its facing.
void SkillSubject::FaceOnBegin() {
  SCRIPTED(FaceOnBegin);
  if (GameData::platform_helper::InPCPlatform()) return FaceAccordingMouse();
  if (aimsAtCastPoint()) FaceAccordingCastPoint();
}

void SkillSubject::FaceAccordingStick() {
  SCRIPTED(FaceAccordingStick);
  // A stick at rest gives no direction, so the actor then keeps its facing.
  if (const auto actor = _owner->actor(); actor && ControlStickState::strength > 0)
    actor->forward(ControlStickState::GetMoveDirectionByControlStick());
}
