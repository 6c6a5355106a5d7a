#pragma once
#include "core/LuaTable.h"
#include "world/entities/EntityCreature.h"

class ActorDeathController;
namespace eng {
class Material;
}
namespace GameData {
struct monster_value;
}

CONSTANTS(MonsterType, NONE = 0, SMALL_MONSTER = 1, BIG_MONSTER = 2, BOSS = 3);
// How its hit points are shown: the first number of the column hp_show.
CONSTANTS(HpShow, Never = -1, WhenHit = 0, BossBar = 1, OtherBossBar = 2, Always = 3);

// What the server's monsters and the client's dummies share: a row of the table, a birth, and a corpse that outlasts
// them. One with an avatar_id is that avatar's pet.
class EntityMonsterBase : public EntityCreature {
  CLASS(EntityMonsterBase, EntityCreature);
  CONSTANT(Color, GOLD_COLOR, Color(1, 1, 0, 0.2f));  // of the rim, by the shader's number
  CONSTANT(Color, BLUE_COLOR, Color(109 / 255.f, 1, 1, 0.2f));
  OWN_SETTER(uint32_t, monster_id);
  FIELD(0, std::string, monster_id_str, "0");
  FIELD(0, int32_t, isNoDrop);
  FIELD(0, int32_t, actionId);  // of the space action that has made it
  FIELD(0, Ref<LuaTable>, buff_client);
  FIELD(0, uint8_t, is_not_play_spawn_anim);
  FIELD(0, uint8_t, event_id);
  FIELD(0, uint16_t, monster_level);
  FIELD(0, uint8_t, scale);  // in tenths
  OWN_SETTER(uint32_t, avatar_id);
  OWN_SETTER(uint32_t, drop_owner_id);
  OWN_SETTER(uint32_t, drop_team_id);
  FIELD(0, uint32_t, boss_id);
  FIELD(0, Ref<GameData::monster_value>, _monster_value_cfg);  // only dummies have these two
  FIELD(0, Ref<GameData::monster_value>, _monster_value_cfg2);

  EntityMonsterBase();
  ~EntityMonsterBase() override;
  void Reuse() override;
  void OnEnterWorld() override;
  void OnEnterSpace() override;
  void OnLeaveSpace() override;
  void OnLeaveWorld() override;
  void ClearData() override;
  void Update() override;
  void OnDeath() override;
  void OnRelive() override;
  virtual void OnAvatarIdChange();
  virtual void OnMonsterIdChange();

  bool IsMonster() const override;
  bool IsPet() const override;
  bool IsLoaded() const override;
  virtual int32_t GetMonsterLevel();
  int32_t GetExp() const;
  int32_t GetHitShakeID() const override;
  int32_t hpShow() const;
  bool hasOwnLifeBar() const { return hpShow() == HpShow::BossBar || hpShow() == HpShow::OtherBossBar; }

  // ---- Its model (EntityMonsterBase.model.cpp)
  Handle<ActorDeathController> actorDeathController() const;  // none without a model
  void OnActorLoaded() override;
  void DestroyActor() override;
  void AddBoxCollider() override;
  void InitRadius();
  void ResetScale();
  void HandleLifeBar();
  void RefreshBillboardVisible() override;
  void ChangeReadyDamagedState(bool isDamaged);

  // A large one is animated also off the screen, until 4 s after its birth has begun.
  virtual void PlayBornAnimation();
  void CallBack();
  void ResetTimer();
  void TimerCallBack();
  void SetUpdateWhenOffScreen(bool update);

  void SetModelShader(int32_t shaderId);  // a flashing rim: 1 golden, others blue
  void ResetModelShader();
  using EntityCreature::ChangeSelfShadingLightDir;
  void ChangeSelfShadingLightDir(const Ref<eng::Material>& mat, Vec3 cameraForward);
  Vec3 GetShadingLightDir(const Ref<eng::Material>& mat) const;
  void SetShadingLightDir(const Ref<eng::Material>& mat, Vec3 vec);

 protected:
  static constexpr uint8_t kMonstersCamp = 99;
  int32_t row() const { return int32_t(monster_id_); }
  int32_t treeOfRow();  // its aiID, which the row gives where it has none

 private:
  void leaveCreatureList() const;
  void endOwnership() const;
  void prepareCorpse() const;

  float timer = 0;
  float ownScale_ = 1;  // among its multipliers
};
