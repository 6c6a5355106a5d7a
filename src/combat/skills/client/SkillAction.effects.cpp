// What an action changes beside hit points and places. Each entry of a cell has a draw of its own.
#include "combat/skills/client/SkillAction.h"
#include "combat/buffs/BufferManager.h"
#include "combat/bullets/EntityBullet.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/SkillManager.h"
#include "core/Global.h"
#include "engine/random.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "tables/combat/skill_helper.h"
#include "world/player/PlayerAvatar.h"

void SkillAction::ChangeCD() {
  SCRIPTED(ChangeCD);
  // The local keeps the dictionary alive during the loop. A temporary in the loop's head could be
  // destroyed before the first entry is read.
  const auto changes = SkillActionAdjuster::GetChgSpellCD(this);
  for (const auto& [group, change] : *changes) {
    const auto player = PlayerAvatar::Player();  // his rates count, whoever casts
    const float rate = player && player->skillManager
                           ? player->skillManager->GetPosCDRate(GameData::spell_helper::GetSkillIDByGroup(group))
                           : 1;
    // A change of -1500 at a rate of 0.5 adds -750. Without a player or his skill manager the rate
    // is 1 and the change goes in as it is.
    _owner->skillManager->AddCDByGroup(group, int32_t(low32(roundEven<double>(rate * float(change)))));
  }
}

void SkillAction::SetEPOnBegin() {
  SCRIPTED(SetEPOnBegin);
  spendEnergy(SkillActionAdjuster::GetUseCosts(this));
}

// ---- buffs. The arguments of one are its chance and its duration.

bool SkillAction::addBuff(EntityCreature& creature, int32_t buff, const Floats& args) const {
  // The tests stand in this order so that a stopped action, or a creature that has left the world,
  // never reaches the buffer manager. They are repeated for each buff, because an earlier one may
  // have changed either.
  return !isStopped() && creature.isInWorld && creature.bufferManager->give(buff, elementOr(args, 1), _owner->id);
}

void SkillAction::AddSelfBuffer() {
  SCRIPTED(AddSelfBuffer);
  const auto buffs = SkillActionAdjuster::GetAddBuffSelf(this);
  // The comparison is strict, so a chance of 0 fails even on a draw of exactly 0.
  for (const auto& [buff, args] : *buffs)
    if (elementOr(args, 0) > eng::unitFloat()) addBuff(*_owner, buff, args);
}

void SkillAction::DelSelfBuffer() {
  SCRIPTED(DelSelfBuffer);
  const auto buffs = SkillActionAdjuster::GetDelBuffSelf(this);
  for (const auto& [buff, chance] : *buffs)
    if (eng::unitFloat() < float(chance)) _owner->bufferManager->RemoveBuffer(buff, 0);
}

// Differs from DelSelfBuffer in one case: a draw equal to the chance removes the buff here and
// leaves it there.
void SkillAction::DelBufferSelf() {
  SCRIPTED(DelBufferSelf);
  const auto buffs = SkillActionAdjuster::GetDelBuffSelf(this);
  for (const auto& [buff, chance] : *buffs)
    if (eng::unitFloat() <= float(chance)) _owner->bufferManager->RemoveBuffer(buff, 0);
}

// Draws anew for this one target, so calls for several targets can give each of them different
// buffs.
void SkillAction::AddBufferTarget(const Ref<EntityCreature>& target) {
  SCRIPTED(AddBufferTarget, target);
  if (!target) return;
  const auto buffs = SkillActionAdjuster::GetAddBuffTarget(this);
  for (const auto& [buff, args] : *buffs)
    if (elementOr(args, 0) >= eng::unitFloat() && !target->IsDeath()) addBuff(*target, buff, args);
}

void SkillAction::AddBufferTarget() {
  SCRIPTED(AddBufferTarget);
  if (_targetIDList.empty()) return;
  const auto buffs = SkillActionAdjuster::GetAddBuffTarget(this);
  // The entry is not split into names here because the lambda below captures it, and before C++20
  // a structured binding can't be captured.
  for (const auto& entry : *buffs) {
    if (elementOr(entry.second, 0) < eng::unitFloat()) continue;
    eachTarget([&](EntityCreature& target) {
      if (!target.IsDeath()) addBuff(target, entry.first, entry.second);
    });
  }
}

void SkillAction::DelBuffTarget() {
  SCRIPTED(DelBuffTarget);
  const auto buffs = SkillActionAdjuster::GetDelBuffTarget(this);
  // No draw is made: each buff listed is removed from each living target, whatever value stands
  // beside it.
  for (const int32_t buff : buffs->keys)
    eachTarget([&](EntityCreature& target) {
      if (!target.IsDeath()) target.bufferManager->RemoveBuffer(buff, 0);
    });
}

// ---- what follows from it

void SkillAction::TriggerAction() {
  SCRIPTED(TriggerAction);
  // An action on the caster himself has him in the list, so it passes this test; one that found
  // nobody triggers nothing.
  if (_targetIDList.empty()) return;
  const auto actions = SkillActionAdjuster::GetFireAction(this);
  for (const auto& [action, chance] : *actions)
    if (chance >= eng::unitFloat())
      _owner->skillManager->AddSkillActionToSkillSubject(skillID, action, ownerWorldMatrixOnSkillActive, mainTargetID(),
                                                         _bulletID, _collisionEntityID, _aiTargetID);
}

void SkillAction::AddBullets() {
  SCRIPTED(AddBullets);
  // The entity is filled in by the callback, which reads the judge point, so this must not run
  // before DetectTargets has set it.
  if (skillActionData->bullet > 0) TessikWorld::CreateEntity("BulletClient", bind(this, &SkillAction::OnBulletCreated));
}

void SkillAction::OnBulletCreated(const Ref<Entity>& entity) {
  SCRIPTED(OnBulletCreated, entity);
  const auto bullet = cast<EntityBullet>(entity);
  const Vec3 start = MatrixTools::position(_judgePointMatrix);
  bullet->bullet_cfg_id = uint32_t(skillActionData->bullet);
  bullet->create_tick = Global::serverTimeStamp();
  bullet->caster_id = _owner->id;
  bullet->spell_id = uint32_t(skillID);
  bullet->action_id = uint32_t(actionID);
  // Hundredths of a unit: 12.5 becomes 1250. The bullet's org_y takes the z of the world, as its
  // origin lies on the ground plane and the height is not passed on.
  bullet->org_x = int32_t(low32(start.x * 100));
  bullet->org_y = int32_t(low32(start.z * 100));
  // The angle is halved to fit into one byte: 270 is sent as 135. Whoever reads it has to double
  // it, and steps finer than 2 are lost.
  bullet->org_face = low8(MatrixTools::rotation(_judgePointMatrix).euler().y * 0.5f);
}
