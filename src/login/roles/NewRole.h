#pragma once
#include "combat/skills/RoleSkill.h"
#include "core/Singleton.h"
#include "login/roles/SelectRoleBase.h"

// The show of a vocation's skill. It has events only when scripts give it some.
class NewRoleSkillData : public RoleSkillData {
  CLASS(NewRoleSkillData, RoleSkillData);
  FIELD(0, int32_t, vocation);
  void GetSkillData() override;
};

class NewRoleSkill : public RoleSkill {
  CLASS(NewRoleSkill, RoleSkill);
  using RoleSkill::RoleSkill;
  void GetSkillData() override;
};

// A character that could be created.
class NewRole : public SelectRoleBase {
  CLASS(NewRole, SelectRoleBase);
  FIELD(0, int32_t, vocation);
  FIELD(0, Ref<NewRoleSkill>, _skill);  // scripts make it

  void CreateRoleModel(const Ref<AvatarInfo>& look, const OnActor& callback) override;
  bool PutOnEquip() override;
  void PlayAction();
  void EquipAction(int32_t equipID, const Callback<void(int32_t)>& callback);

 protected:
  bool isNew() const override { return true; }
};

class NewRoleHelper : public Object, public Singleton<NewRoleHelper> {
  CLASS(NewRoleHelper, Object);
  using Paths = Map<int32_t, std::string>;
  FIELD(0, Ref<Paths>, animatorControllers, make<Paths>());  // by vocation
  void made() override;
  Text GetAnimatorControllerPath(int32_t vocation) const;

  // 0, unless scripts answer.
  int32_t GetClothID(int32_t vocation) const;
  int32_t GetWeaponID(int32_t vocation) const;
  int32_t GetWingID(int32_t vocation) const;
};

// On the model of a new character: its animation calls it to draw and to sheathe the weapon.
class BHNewRole : public eng::Component {
  CLASS(BHNewRole, eng::Component);
  FIELD(0, Handle<ACTActor>, actor);
  void Sword(int32_t swordInfo);  // 0: sheathed
};
