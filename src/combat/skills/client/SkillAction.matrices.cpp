// Caster, target, cast point and bullet all move while an action runs. Their places are taken at its begin, at its fix
// time and at its judging; its record says whose place, of which moment, its region stands on.
#include "actor/events/ACTHandler.h"
#include "combat/bullets/EntityBullet.h"
#include "combat/movement/InputManager.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/client/SkillAction.h"
#include "combat/skills/CombatSystemTools.h"
#include "core/log/LoggerHelper.h"
#include "engine/Node.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "tables/combat/skill_helper.h"
#include "world/ai/EntityAI.h"
#include "world/entities/EntityCreature.h"

// The result is empty for a null creature and for one without a transform, so callers can tell "no
// place" from a real matrix and pick their own fallback.
std::optional<Mat4> SkillAction::placeOf(const Ref<EntityCreature>& creature) {
  const eng::Node* body = creature ? creature->GetTransform() : nullptr;
  return body ? std::optional(body->matrix()) : std::nullopt;
}

// Whole hundredths go in under keys 1 (x) and 2 (z); the height is dropped. An offset of (1.5, 2,
// -0.25) is stored as 150 and -25. Callers add key 3 themselves afterwards.
void SkillAction::writeOffset(LuaTable& table, Vec3 offset) {
  table.Clear();
  table.Add(1, int32_t(low32(offset.x * 100)));
  table.Add(2, int32_t(low32(offset.z * 100)));
}

// _haveTarget is settled here and is not touched by the later captures. An Auto origin therefore
// keeps the choice made at the begin, even if the target is gone by the judging.
void SkillAction::ResetTargetWorldMatrixOnActive() {
  SCRIPTED(ResetTargetWorldMatrixOnActive);
  const auto place = placeOf(CombatSystemTools::GetCreatureByID(mainTargetID()));
  _haveTarget = place.has_value();
  onActive_.target = place.value_or(Mat4());
}

void SkillAction::ResetBulletWorldMatrixOnActive() {
  SCRIPTED(ResetBulletWorldMatrixOnActive);
  const auto bullet = GetBullet();
  onActive_.bullet = bullet ? bullet->localToWorldMatrix() : Mat4();
}

void SkillAction::InitOtherMatrix() {
  SCRIPTED(InitOtherMatrix);
  // The later moments start as copies of the begin, because capture() leaves alone what it cannot
  // find. onActive_ must be filled before this runs.
  onFixTime_ = onJudge_ = onActive_;
}
void SkillAction::ResetWorldMatrixOnJudge() {
  SCRIPTED(ResetWorldMatrixOnJudge);
  capture(onJudge_);
}

// Overwrites only what can still be found: a target or bullet that has vanished keeps its last
// stored place. The cast point is renewed only together with the caster's place.
void SkillAction::capture(Places& places) const {
  if (const auto place = placeOf(_owner.get())) {
    places.owner = *place;
    places.castPoint = GetCastPointWorldMatrix();
  }
  places.target = placeOf(CombatSystemTools::GetCreatureByID(mainTargetID())).value_or(places.target);
  if (const auto bullet = GetBullet()) places.bullet = bullet->localToWorldMatrix();
}

Ref<EntityBullet> SkillAction::GetBullet() const {
  SCRIPTED(GetBullet);
  return cast<EntityBullet>(TessikWorld::GetEntity(_bulletID));
}

Vec3 SkillAction::GetCastPoint() const {
  SCRIPTED(GetCastPoint);
  using GameData::skill_helper;
  if (isPlayers()) {
    const auto input = playersInput();
    return input ? input->GetSkillTouchPoint(skill_helper::GetPos(skillID), skill_helper::GetTouchPointType(skillID))
                 : Vec3();
  }
  // A caster that is no player aims at the enemy its AI has on the blackboard. Without an AI or an
  // enemy the point is the zero vector.
  const auto enemy = _owner->entityAI ? TessikWorld::GetEntity(_owner->entityAI->blackBoard->enemyId) : nullptr;
  return enemy ? enemy->position() : Vec3();
}

Mat4 SkillAction::GetCastPointWorldMatrix() const {
  SCRIPTED(GetCastPointWorldMatrix);
  // Only the position is set. That is enough, because FixSrcMatrix reads nothing else from its
  // second matrix.
  return {.position = {GetCastPoint(), 1}};
}

Mat4 SkillAction::GetRegionJudgeMatrix(int32_t regionJudgeTime, int32_t originType) {
  SCRIPTED(GetRegionJudgeMatrix, regionJudgeTime, originType);
  const auto now = placeOf(_owner.get());
  if (!now) return ownerWorldMatrixOnSkillActive;
  // Start from the whole cell on each call; only an Auto origin without a target switches to the
  // second three numbers further down.
  ResetFixOriginAdjust(false);
  if (regionJudgeTime == RegionJudgeTime::OnSkillActive) return ownerWorldMatrixOnSkillActive;
  const Places* places = regionJudgeTime == RegionJudgeTime::OnActionActive  ? &onActive_
                         : regionJudgeTime == RegionJudgeTime::OnActionJudge ? &onJudge_
                         : regionJudgeTime == RegionJudgeTime::OnFixTime     ? &onFixTime_
                                                                             : nullptr;
  // With any other judge time the region stands on the caster's present place, and the origin type
  // is not looked at.
  if (!places) return *now;
  if (originType == OriginType::Target || (originType == OriginType::Auto && _haveTarget))
    return FixSrcMatrix(places->owner, places->target);
  if (originType == OriginType::Custom) return FixSrcMatrix(places->owner, places->castPoint);
  if (originType == OriginType::Bullet) return FixSrcMatrix(places->owner, places->bullet);
  if (originType == OriginType::Auto) ResetFixOriginAdjust(true);
  return places->owner;
}

// The result stands at the second place and looks away from the first: from (0, 0, 0) to (0, 0, 5)
// it stands at z 5 and faces along +z.
Mat4 SkillAction::FixSrcMatrix(const Mat4& srcMatrix, const Mat4& fixMatrix) const {
  SCRIPTED(FixSrcMatrix, srcMatrix, fixMatrix);
  const Vec3 point = MatrixTools::position(fixMatrix);
  return Mat4::pose(point, lookRotation(normalise(point - MatrixTools::position(srcMatrix))));
}

// The cell: forward, right, turn; then perhaps the same three for an Auto origin that has found no target.
void SkillAction::ResetFixOriginAdjust(bool fix) {
  SCRIPTED(ResetFixOriginAdjust, fix);
  const auto cell = SkillActionAdjuster::GetOriginAdjust(this);
  // Six numbers are needed before the second three can be taken. With fix set, {100, 0, 0, 300,
  // 50, 90} yields {300, 50, 90}; a shorter cell is used whole, and a missing one leaves null.
  _fixOriginAdjust =
      fix && cell && cell->size() > 5 ? make<List<int32_t>>(std::vector(cell->begin() + 3, cell->begin() + 6)) : cell;
}

void SkillAction::ResetActiveOriginMatrix() {
  SCRIPTED(ResetActiveOriginMatrix);
  const int32_t type = SkillActionAdjuster::GetOriginType(this);
  // This call must come first, since it also refreshes _fixOriginAdjust, which is read below.
  Mat4 origin = GetRegionJudgeMatrix(_regionJudgeTime, type);
  // Without a target, the Target and Auto origins go back to the caster's place at the begin,
  // whichever moment the record asks for.
  if (!_haveTarget && type != OriginType::Self && type != OriginType::Custom && type != OriginType::Bullet)
    origin = onActive_.owner;
  // The shift is made in the origin's own axes: {200, 50} moves it 2 forward and 0.5 to the right.
  // The turn is not applied here.
  if (!_fixOriginAdjust)
    LoggerHelper::Error(fmt("ResetActiveOriginMatrix, fixOriginAdjust is null, ActionID = {0}.", actionID));
  else if (const auto& cm = _fixOriginAdjust->items; cm.size() >= 2)
    origin.position = origin * Vec4(float(cm[1]) * 0.01f, 0, float(cm[0]) * 0.01f, 1);
  _actHandler->actionActiveOrigin = _activeOriginMatrix = origin;

  // For a player the point is written once; later calls still move the origin but keep the first
  // record.
  if (!isPlayers() || _activeOriginPoint->Count() > 0) return;
  writeOffset(*_activeOriginPoint, MatrixTools::position(origin) - MatrixTools::position(onActive_.owner));
  _activeOriginPoint->Add(3, low32(MatrixTools::rotation(origin).euler().y * 0.5f));
}
