#pragma once
#include "features/pet/PetSwitchShapeData.h"
#include "items/kinds/EquipItemInfo.h"

// The filters that were chosen last for devouring, as the character's cache keeps them. 0: none.
class PetDevourEquipmentCache : public Object {
  CLASS(PetDevourEquipmentCache, Object);
  FIELD(0, int32_t, selectEquipmentQualityCfgId);
  FIELD(0, int32_t, selectEquipmentStairsCfgId);
};

namespace Modules::Data {

// The player's pet and ride with their shapes, and what they may devour. A shape is listed from the start, when an
// answer names it, or once he owns what activates it.
class PetDataManager : public Object {
  CLASS(PetDataManager, Object);
  using Shapes = List<Ref<PetSwitchShapeData>>;
  using Filter = Ref<GameData::pet_equipment_devour_filter>;
  using Filters = GameData::RowList<GameData::pet_equipment_devour_filter>;
  // Pet and ride by their type, shapes by their id.
  FIELD(0, Ref<ById<Ref<PetBaseData>>>, PetDataDict, make<ById<Ref<PetBaseData>>>());
  FIELD(0, Ref<ById<Ref<Shapes>>>, SwitchShapePetDict, make<ById<Ref<Shapes>>>());  // by their type
  FIELD(0, Ref<ById<bool>>, PetTypeShowState, make<ById<bool>>());                  // is it seen in the world?
  FIELD(0, Ref<script::ScriptTable>, _luaScritp);

  void made() override;
  Ref<PetData> pet(int32_t petType) const;      // none before the server has reported it
  Ref<Shapes> shapesOf(int32_t petType) const;  // never none
  int32_t levelOfPet(int32_t petId);
  // Below 0 when the first comes first.
  static int32_t SwitchShapePetSortFunc(const Ref<PetSwitchShapeData>& a, const Ref<PetSwitchShapeData>& b);
  static int32_t PetFilterSortFun(const Filter& a, const Filter& b);

  // ---- what the server says
  void UpdatePetInfo(const Ref<PbPetBaseInfo>& info);
  void UpdateSwitchShapePetData(const Ref<PbPetChangelingList>& list);
  void UpdatePetShowSate(const Ref<PbPetHideInfo>& hide);
  void UpdatePetOnBattleState(const Ref<PbPetOutboundInfo>& outbound);

  // ---- devouring (PetDataManager.devour.cpp). A filter lets through what is not above its `level`.
  // those for the player's level, the highest first
  Filters PetQualityFilterList() const;
  Filters PetStairsFilterList() const;
  Filter DefaultSelectedDevourEquipmentQualityCfg() const;
  Filter DefaultSelectedDevourEquipmentStairsCfg() const;
  int32_t DefaultSelectedDevourEquipmentQuality() const;
  int32_t DefaultSelectedDevourEquipmentStairs() const;
  Filter PlayerSelectedDevourEquipmentQualityCfg();
  Filter PlayerSelectedDevourEquipmentStairsCfg();
  void PlayerSelectedDevourEquipmentQualityCfg(const Filter& value);  // he finds it again after a restart
  void PlayerSelectedDevourEquipmentStairsCfg(const Filter& value);
  ItemStacks GetDevourEquipList();
  bool CanDevour(const Ref<BaseItemInfo>& item) const;
  // Is it worth less than what is worn in its place? A limit of -1 lets all through.
  bool CanSelectDevour(const Ref<EquipItemInfo>& equipItemInfo, int32_t selectQuality, int32_t selectStairs,
                       int32_t selectStarLevel);

  // ---- red dots (PetDataManager.notices.cpp)
  bool CheckPetEquipDevourNotice();
  bool CheckPetNotice(int32_t petType);
  bool CheckPetUpgradeNotice(int32_t petType);
  bool CheckSwitchPetsNotice(int32_t petType);
  bool CheckSwitchPetNotice(const Ref<PetSwitchShapeData>& shape);
  bool CheckSwitchPetUpgradeNotice(const Ref<PetSwitchShapeData>& shape);
  bool CheckSwitchPetStarUpNotice(const Ref<PetSwitchShapeData>& shape);
  bool CheckPetEvolutionNotice(const Ref<PetSwitchShapeData>& shape);
  bool CheckSuitNotice(const Ref<PetSwitchShapeData>& shape);
  const Ref<script::ScriptTable>& scripts();  // who know the evolution and the suits

 private:
  void InitPetShowState();
  void InitSwitchShapePetInfo();
  void addShape(const Ref<PetSwitchShapeData>& shape);
  void UpdatePetTotalFight(int32_t petType);
  bool isListed(const Ref<PetSwitchShapeData>& shape) const;
  Filter remembered(Filter& chosen, int32_t PetDevourEquipmentCache::*slot, const Filter& otherwise);
  void remember(Filter& chosen, int32_t PetDevourEquipmentCache::*slot, const Filter& value);

  Ref<PetDevourEquipmentCache> _cachePetDevourEquipment;
  Filter _playerSelectedDevourEquipmentQualityCfg, _playerSelectedDevourEquipmentStairsCfg;
};

}  // namespace Modules::Data

using Modules::Data::PetDataManager;
