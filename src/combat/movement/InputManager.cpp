/*
 * Keeps an aiming offset for a skill position and turns it back into a point in the world by
 * adding the owner's position at the moment of asking. Offsets come from a touch, through
 * SetSkillTouchDirection, or from the skill tables, where ReCheckCastPoint works out a point and
 * stores it by the same route. Apart from that, StartRecordInfo and EndRecordInfo gather the two
 * halves of a charge that GetSpecialPoint uses up, and events switch the battle flag. Create
 * subscribes to the events; Release undoes this and drops the owner, whom the aiming methods need.
 */
#include "combat/movement/InputManager.h"

#include "actor/ACTActor.h"
#include "combat/targeting/EntityFilter.h"
#include "combat/targeting/SkillPreviewFXManager.h"
#include "combat/targeting/TargetFilter.h"
#include "events/EventDispatcher.h"
#include "events/InputEvents.h"
#include "events/PlayerEvents.h"
#include "events/SpaceActionEvents.h"
#include "net/TessikWorld.h"
#include "tables/combat/skill_helper.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(InputManager)

using GameData::skill_helper;

// Create and Release both walk this table, so a row added here is subscribed and unsubscribed
// alike. The handlers must take no arguments.
static constexpr std::pair<const TessikEngine::Events::Event<>*, void (InputManager::*)()> kInputListeners[] = {
    {&SpaceActionEvents::SpaceActionEvents_MissionEnd, &InputManager::OnMissionEnd},
    {&PlayerEvents::ON_ENTER_SPACE, &InputManager::EnableInput},
    {&InputEvents::ON_ENTER_HALL, &InputManager::DisableInput},
    {&InputEvents::ON_MISSION_END, &InputManager::DisableInput}};

Ref<InputManager> InputManager::Create(PlayerAvatar* owner) {
  SCRIPTED_STATIC(InputManager, Create, owner);
  const auto input = make<InputManager>();
  input->_owner = owner;
  for (const auto& [event, handler] : kInputListeners)
    EventDispatcher::AddEventListener(*event, bind(input.get(), handler));
  return input;
}

void InputManager::Release() {
  SCRIPTED(Release);
  for (const auto& [event, handler] : kInputListeners)
    EventDispatcher::RemoveEventListener(*event, bind(this, handler));
  _owner = nullptr;
}

// ---- aiming

InputManager::Aim InputManager::aimOf(int32_t skillPos) const {
  const Aim* aim = aims_.tryGet(skillPos);
  return aim ? *aim : Aim();
}

void InputManager::SetSkillTouchDirection(int32_t skillPos, Vec3 touchDirection, bool needSetTouchPoint) {
  SCRIPTED(SetSkillTouchDirection, skillPos, touchDirection, needSetTouchPoint);
  _lastestTouchDirection = touchDirection;
  // The whole Aim is replaced, so a call without needSetTouchPoint also wipes a point saved
  // earlier. With the owner at (10, 0, 5) and a direction of (3, 0, 0) the saved point is (13, 0,
  // 5), and it stays there when he walks on.
  aims_.set(skillPos, Aim{touchDirection, needSetTouchPoint ? _owner->position() + touchDirection : Vec3()});
}

Vec3 InputManager::GetSkillTouchPoint(int32_t skillPos, int32_t touchPointType) const {
  SCRIPTED(GetSkillTouchPoint, skillPos, touchPointType);
  return _owner->position() + aimOf(skillPos).offset;
}

Vec3 InputManager::GetLastestSkillTouchPoint() const {
  SCRIPTED(GetLastestSkillTouchPoint);
  return _owner->position() + _lastestTouchDirection;
}

bool InputManager::GetSaveTouchPoint(int32_t skillPos) const {
  SCRIPTED(GetSaveTouchPoint, skillPos);
  return aimOf(skillPos).saved != Vec3();
}

void InputManager::ReCheckCastPoint(int32_t skillid, int32_t skillPos) {
  SCRIPTED(ReCheckCastPoint, skillid, skillPos);
  // castPoint answers in world coordinates, so his position is taken off to get an offset; the
  // true saves the same world point beside it.
  SetSkillTouchDirection(skillPos, castPoint(skillid) - _owner->position(), true);
}

static float previewRangeOf(int32_t skillId) {
  // The table counts in hundredths and the sign is dropped: 600 and -600 both give 6.
  return std::abs(float(skill_helper::GetSkillPreRange(skillId))) * 0.01f;
}

// Without a target, rule 0 falls back to the point ahead and rule 1 to his model's position. Rule
// 2 takes the point ahead even if a target was found, and an unknown rule gives the owner's
// position.
Vec3 InputManager::castPoint(int32_t skillId) {
  enum Rule : int32_t { kTargetOrAhead = 0, kTargetOrSelf = 1, kAhead = 2 };
  const int32_t rule = skill_helper::GetCastPointRule(skillId);
  const uint32_t targetId = GetTargetId(skillId);
  const Vec3 here = _owner->position();
  if (rule < kTargetOrAhead || rule > kAhead) return here;
  if (const auto target = targetId != 0 && rule != kAhead ? TessikWorld::GetEntity(targetId) : nullptr) {
    const Vec3 way = target->position() - here;
    const float range = previewRangeOf(skillId);
    // The distance includes the height, but the shortened way runs level. With a range of 6 and a
    // target at (8, 0, 6) from here, the length is 10, so the point lies at (4.8, 0, 3.6) from
    // here.
    return way.length() > range ? here + normalise(way.flat()) * range : target->position();
  }
  return rule == kTargetOrSelf ? _owner->actor()->position() : GetForwardSkillPreRangePoint(skillId);
}

Vec3 InputManager::GetForwardSkillPreRangePoint(int32_t skillId) const {
  SCRIPTED(GetForwardSkillPreRangePoint, skillId);
  return _owner->actor()->position() + _owner->actor()->forward() * previewRangeOf(skillId) * 0.5f;
}

uint32_t InputManager::GetTargetId(int32_t skillId) {
  SCRIPTED(GetTargetId, skillId);
  const Ref<PlayerAvatar> player = _owner.get();
  const int32_t targetType = skill_helper::GetSearchTargetType(skillId);
  if (targetType == TargetType::MySelf) return player->id;
  const eng::Node* model = player->GetTransform();
  // The region is laid out from the model's matrix, so without a model nobody can be found.
  if (!model) return 0;
  const auto orders = skill_helper::GetTargetFilterOrders(skillId);
  const auto arguments = skill_helper::GetTargetFilterArgs(skillId);
  // One list serves each search, so it has to be emptied first, and its contents last only until
  // the next call.
  findEntityList->items.clear();
  auto found = EntityFilter::GetEntitiesByRangeType(
      findEntityList, model->matrix(), skill_helper::GetSearchRegionType(skillId),
      skill_helper::GetSearchRegionArg(skillId), skill_helper::GetOriginAdjust(skillId),
      EntityFilterType::SKILL_SUBJECT_FILTER, EntityFilter::GetSearchTargetType(orders, arguments));
  // Takes the player out before the filters choose, so that a skill meant for others can't settle
  // on him.
  std::erase(found->items, player->id);
  found = TargetFilter::GetCreaturesByTargetType(player, found, targetType, false, false, false, false);
  found = TargetFilter::FilterTarget(player, found, orders, arguments, 1, 1, 0, 0);
  return found->size() > 0 ? (*found)[0] : 0;
}

// ---- the special point

void InputManager::notePose() {
  const Handle<ACTActor> model = _owner->actor();
  // Without a model the last noted pose stays, and GetSpecialPoint can still answer from it.
  if (!model) return;
  startPos = model->position();
  startForward = model->forward();
}

void InputManager::StartRecordInfo(float maxDis, float timeParam1) {
  SCRIPTED(StartRecordInfo, maxDis, timeParam1);
  charge_.hasBegun = true;
  charge_.reach = maxDis;
  charge_.fullTime = timeParam1;
  notePose();
}

void InputManager::EndRecordInfo(float buffLeaveTime) {
  SCRIPTED(EndRecordInfo, buffLeaveTime);
  charge_.hasEnded = true;
  charge_.timeLeft = buffLeaveTime;
}

Vec3 InputManager::GetSpecialPoint() {
  SCRIPTED(GetSpecialPoint);
  notePose();
  // The charge is emptied whatever follows, so a second call gives zero until both halves have
  // been recorded again.
  const Charge charge = std::exchange(charge_, {});
  // Written as a negation, the test also turns away a NaN, and it keeps the division below from a
  // zero.
  if (!charge.hasBegun || !charge.hasEnded || !(charge.fullTime > 0)) return {};
  // With a reach of 8 and a fullTime of 2, a timeLeft of 0.5 gives 2 ahead. A timeLeft of 3 is
  // capped at 2 and gives the whole 8.
  return startPos +
         normalise(startForward) * (std::min(charge.fullTime, charge.timeLeft) / charge.fullTime * charge.reach);
}

// ---- whether he fights

bool InputManager::IsInBattleMode() const {
  GETTER(IsInBattleMode);
  return _isInBattleMode;
}

void InputManager::EnableInput() {
  SCRIPTED(EnableInput);
  _isInBattleMode = true;
}

void InputManager::DisableInput() {
  SCRIPTED(DisableInput);
  _isInBattleMode = false;
}

void InputManager::OnRoundEndResult(uint32_t winner, int32_t result) {
  SCRIPTED(OnRoundEndResult, winner, result);
  DisableInput();
}

void InputManager::OnMissionEnd() {
  SCRIPTED(OnMissionEnd);
  SkillPreviewFXManager::Instance()->StopVisualFxs(-1);
}
