#pragma once
#include "features/character/RoleAttributeData.h"
#include "features/character/skills/PassiveSkillData.h"
#include "items/kinds/commonItems.h"
#include "protocol/forge.h"
#include "protocol/pets.h"

namespace GameData {
struct pet;
}

CONSTANTS(PetType, Pet = 1, Ride = 2);

// What the player's pet, his ride and their shapes have in common.
class PetBaseData : public Object {
  CLASS(PetBaseData, Object);
  using Materials = List<Ref<ItemData>>;
  using Skills = List<Ref<PassiveSkillData>>;
  FIELD(0, int32_t, PetType);
  FIELD(0, int32_t, PetId);
  FIELD(0, int64_t, Fight);
  FIELD(0, int32_t, CurUpgradeExp);
  FIELD(0, int32_t, MaxUpgradeExp);  // 0: the top level
  FIELD(0, int32_t, OnBattleLevel);  // the stage in which the one that is out shows itself
  FIELD(0, bool, IsOnBattle);        // it is this one
  FIELD(0, int32_t, StageLevel);
  FIELD(0, std::string, Name);
  FIELD(0, int32_t, ModelId);
  FIELD(0, Ref<Materials>, NormalMaterialList, make<Materials>());  // their StackCount is what the player owns
  FIELD(0, RoleAttributes, PetAttriAddList, make<List<Ref<RoleAttributeData>>>());
  FIELD(0, Ref<Skills>, SkillsList, make<Skills>());  // by the level that opens them

  int32_t Level() const;
  void Level(int32_t value);
  int32_t OnBattleId() const;  // of the pet or shape of this type that is out
  void OnBattleId(int32_t value);
  virtual void UpdateLevel(int32_t level);  // before it is stored
  virtual int32_t GetAttriEffectId(int32_t level) const;
  virtual int32_t expOf(int32_t materialId) const = 0;  // what one piece brings
  virtual void UpdateNormalMaterialNum();
  static int32_t SkillSortFun(const Ref<PassiveSkillData>& a, const Ref<PassiveSkillData>& b);
  int64_t expInBag() const;  // what all its material would bring
  // What the server will do with the pieces; true: a level is gained, and the rest counts for the next one.
  bool feed(int32_t materialId, int64_t pieces);
  virtual int64_t piecesAtOnce() const { return 1; }  // of an automatic feeding

 protected:
  void addMaterials(const IntIntDictionary& expByItem);
  void addSkill(int32_t skillId, int32_t openLevel, const std::string& opensAt);  // one without a row is left out
  void learn(const std::vector<uint32_t>& skillIds);
  void updateAttributes(std::vector<Ref<PbAttri>> attributes);  // and the fight force

 private:
  int32_t level_ = 0, onBattleId_ = 0;
};

// The pet or the ride. Its level counts stages of ten stars: 37 is the seventh star of stage 3. What it devours raises
// a second level.
class PetData : public PetBaseData {
  CLASS(PetData, PetBaseData);
  using SpecialMaterials = List<Ref<PbPanaceaMaterial>>;
  FIELD(0, int64_t, TotalFight);  // with its shapes
  FIELD(0, int32_t, DevourLevel);
  FIELD(0, int32_t, CurDevourExp);
  FIELD(0, int32_t, MaxDevourExp);  // 0: the top level
  FIELD(0, int32_t, StarLevel);
  FIELD(0, Ref<SpecialMaterials>, SpecialMaterialList, make<SpecialMaterials>());
  FIELD(0, Ref<List<int32_t>>, StageNameLangIdList);  // for the scripts, as the row lists them
  FIELD(0, Ref<List<int32_t>>, StageModelIdList);

  PetData() = default;
  explicit PetData(const Ref<PbPetBaseInfo>& petInfo);  // needs the row of its type
  void UpdatePetData(const Ref<PbPetBaseInfo>& petInfo);
  void UpdateSpecialMaterialNum();
  void UpdateLevel(int32_t level) override;
  int32_t GetAttriEffectId(int32_t level) const override;
  int32_t expOf(int32_t materialId) const override;

  bool hasStage(int32_t stage) const;
  int32_t modelOf(int32_t stage) const;     // 0 without one
  std::string nameOf(int32_t stage) const;  // empty without one

 private:
  Ref<GameData::pet> _petData;
  bool isNew_ = true;  // until its first level
};
