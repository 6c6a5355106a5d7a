/*
 * Carries a monster through its stay in the world: it is turned to the camera on entry, gets its
 * behaviour tree and skills once its model has loaded, and is set up again when its avatar or its
 * id changes. ChangeAI and SetLearnedSkillList do nothing unless it is the player's pet and has a
 * model, which is why both the loading and the change of avatar call them.
 */
#include "world/entities/EntityMonster.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/SkillManager.h"
#include "core/Global.h"
#include "tables/combat/monster_helper.h"
#include "world/ai/aiKinds.h"
#include "world/cameras/CameraManager.h"
#include "world/entities/EntityConfig.h"
#include "world/entities/SyncPosManager.h"

DESCRIBE(EntityMonster)

EntityMonster::EntityMonster() : _syncPosManager(make<SyncPosManager>()) {
  entityType = EntityConfig::ENTITY_TYPE_MONSTER;
}
EntityMonster::~EntityMonster() = default;

void EntityMonster::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  _syncPosManager->Reuse(this);
  EntityMonsterBase::OnEnterWorld();
  const auto camera = CameraManager::GetInstance()->mainCamera;
  // Half a circle from the camera's yaw, stored in steps of two degrees so that it fits a byte: a
  // camera at 270 gives 450, then 90, and so a face of 45.
  float yaw = camera ? camera->rotationY + 180 : 0;
  if (yaw >= 360) yaw -= 360;
  face(low8(yaw * 0.5f));
  RefreseAccordingMode();
}

void EntityMonster::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  _syncPosManager->Release();
  isBirthDecided_ = false;
  EntityMonsterBase::OnLeaveWorld();
}

void EntityMonster::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  EntityMonsterBase::OnActorLoaded();
  if (!actor()) return;
  face(face());
  actor()->actorController->usePlayerController(false);
  ChangeAI();
  SetLearnedSkillList();
}

void EntityMonster::PlayBornAnimation() {
  SCRIPTED(PlayBornAnimation);
  // One born at second 100 may still play at 103, but not at 104. The decision is marked as taken
  // before the hit points are compared, so one that arrives wounded doesn't play its birth after
  // healing.
  if (isBirthDecided_ || int64_t(Global::serverTimeStampSecond()) - born_time > 3) return;
  isBirthDecided_ = true;
  if (cur_hp == max_hp) EntityMonsterBase::PlayBornAnimation();
}

void EntityMonster::OnAvatarIdChange() {
  SCRIPTED(OnAvatarIdChange);
  EntityMonsterBase::OnAvatarIdChange();
  // ChangeAI returns at once for one that is no longer the player's pet, so the old AI has to be
  // dropped here.
  if (!IsPlayerAvatarPet() && cast<EntityMonsterAI>(entityAI)) {
    dropAI();
    _syncPosManager->OnLeaveFollower();
  }
  ChangeAI();
  SetLearnedSkillList();
  RefreseAccordingMode();
}

void EntityMonster::OnMonsterIdChange() {
  SCRIPTED(OnMonsterIdChange);
  EntityMonsterBase::OnMonsterIdChange();
  ChangeAI();
  SetLearnedSkillList();
}

void EntityMonster::ChangeAI() {
  SCRIPTED(ChangeAI);
  if (!IsPlayerAvatarPet() || !actor()) return;
  dropAI();
  if (treeOfRow() <= 0) return;
  entityAI = make<EntityMonsterAI>(this);
  entityAI->SetBehaviorTree(aiID());
  _syncPosManager->OnEnterFollower(100, 0.2f);
}

void EntityMonster::RefreseAccordingMode() {
  SCRIPTED(RefreseAccordingMode);
  if (isInWorld) moveBy(IsPlayerAvatarPet() ? AccordingMode::AccordingActor : AccordingMode::AccordingEntity);
}

void EntityMonster::SetLearnedSkillList() {
  SCRIPTED(SetLearnedSkillList);
  if (!IsPlayerAvatarPet() || !actor()) return;
  if (const auto monster = GameData::monster_helper::GetMonster(row()))
    skillManager->SetLearnedSkillList(monster->skill_ids()->items);
}
