/*
 * Shows a character that could be created, dressed by vocation instead of by what an avatar owns.
 * NewRole keeps the vocation of the look it loads and asks NewRoleHelper for the clothes; the
 * skill classes pass a vocation to their data, and BHNewRole turns animation calls into weapon
 * state and an event.
 */
#include "login/roles/NewRole.h"

#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "actor/equipment/ACTEquipController.h"
#include "actor/equipment/ACTEquipWeapon.h"
#include "core/log/LoggerHelper.h"
#include "events/EventDispatcher.h"
#include "events/SelectRoleEvents.h"
#include "tables/system/create_player_helper.h"

DESCRIBE(NewRoleSkillData, NewRoleSkill, NewRole, NewRoleHelper, BHNewRole)
OPEN_NEW(NewRoleSkill, ACTActor*, int32_t);

void NewRoleSkillData::GetSkillData() {
  SCRIPTED(GetSkillData);
  // Only a check: a vocation without a row in the table is logged, and nothing is filled in.
  if (!GameData::create_player::table[vocation])
    LoggerHelper::Error("[NewRoleSkillData:NewRoleSkillData]=>has not the vocation:  " + toText(vocation));
}

void NewRoleSkill::GetSkillData() {
  SCRIPTED(GetSkillData);
  if (!skillData) skillData = make<NewRoleSkillData>();
  // The data needs its vocation before the base method runs, since its own GetSkillData looks the
  // row up by it.
  cast<NewRoleSkillData>(skillData)->vocation = vocation;
  RoleSkill::GetSkillData();
}

void NewRole::CreateRoleModel(const Ref<AvatarInfo>& look, const OnActor& callback) {
  SCRIPTED(CreateRoleModel, look, callback);
  // Kept first, because PutOnEquip later picks the clothes by it.
  vocation = look->Vocation;
  SelectRoleBase::CreateRoleModel(look, callback);
}

bool NewRole::PutOnEquip() {
  SCRIPTED(PutOnEquip);
  const NewRoleHelper& helper = *NewRoleHelper::Instance();
  wear(helper.GetClothID(vocation), helper.GetWeaponID(vocation), helper.GetWingID(vocation));
  // Unlike the base method, this one never refuses, even when the ids are 0.
  return true;
}

void NewRole::PlayAction() {
  SCRIPTED(PlayAction);
  actor->animationController->PlayAction(ACTAnimationActionID::SELECT_ACTION);
}

void NewRole::EquipAction(int32_t equipID, const Callback<void(int32_t)>& callback) {
  SCRIPTED(EquipAction, equipID, callback);
  // An id of 0 or less means nothing to put on, and the callback does not run.
  if (equipID > 0) callback.callIfAlive(equipID);
}

void NewRoleHelper::made() {
  // Both vocations share one controller.
  for (int32_t vocation : {Vocation::Assassin, Vocation::Magic})
    animatorControllers->entries.add(vocation, "Characters/Avatar/101/ani/101_controller_selectRole.controller");
}

Text NewRoleHelper::GetAnimatorControllerPath(int32_t vocation) const {
  SCRIPTED(GetAnimatorControllerPath, vocation);
  return animatorControllers->at(vocation).to<Text>();
}

int32_t NewRoleHelper::GetClothID(int32_t vocation) const {
  SCRIPTED(GetClothID, vocation);
  return 0;
}

int32_t NewRoleHelper::GetWeaponID(int32_t vocation) const {
  SCRIPTED(GetWeaponID, vocation);
  return 0;
}

int32_t NewRoleHelper::GetWingID(int32_t vocation) const {
  SCRIPTED(GetWingID, vocation);
  return 0;
}

void BHNewRole::Sword(int32_t swordInfo) {
  SCRIPTED(Sword, swordInfo);
  actor->equipController->equipWeapon->InCity(swordInfo == 0);
  // The event carries the raw value, so listeners must also read 0 as sheathed.
  EventDispatcher::TriggerEvent(SelectRoleEvents::NEW_ROLE_PLAY_ACTION, swordInfo);
}
