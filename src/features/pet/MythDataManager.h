#pragma once
#include "items/kinds/mythEquipment.h"
#include "protocol/pets.h"

CONSTANTS(MythEquipType, helmet = 1, breastPlate = 2, handguard = 3, trouser = 4, shoe = 5);

// A stack that has been laid into a place of the casting.
class CastItemWrapper : public Object {
  CLASS(CastItemWrapper, Object);
  FIELD(0, Ref<BaseItemInfo>, item);
  FIELD(0, int32_t, index);  // of the place
};

namespace Modules::Data {

// The player's myth beasts: what each wears on its five parts, which of them assist him, and what he is about to cast.
class MythDataManager : public Object {
  CLASS(MythDataManager, Object);
  CONSTANT(int32_t, MAX_EQUIP_NUM, 5);
  using Pieces = Ref<List<Ref<MythEquipItemInfo>>>;
  using PiecesByPart = Ref<ById<Pieces>>;
  using Worn = Ref<ById<Ref<MythEquipItemInfo>>>;  // by part
  FIELD(0, int32_t, BagAnimalId);                  // the beast for which the bag and the tooltips stand; 0: none yet
  FIELD(0, Ref<List<int32_t>>, AssistList, make<List<int32_t>>());
  FIELD(0, Ref<ById<Worn>>, MythEquipDict, make<ById<Worn>>());  // by beast
  FIELD(0, Ref<List<Ref<CastItemWrapper>>>, updatedItemList, make<List<Ref<CastItemWrapper>>>());
  int32_t MaxGridCount() const;

  // ---- what the server says
  void InitAssistList(const std::vector<uint32_t>& idList);
  void AddAssist(int32_t id);
  void RemoveAssist(int32_t id);
  void InitEquipData(const std::vector<Ref<PbMythWear>>& wear_datas);
  void UpdateWearData(const Ref<PbMythWear>& wear);  // all that one beast wears
  void UpdateMythEquipItemInfo(int32_t animalId, int32_t part, const Ref<MythEquipItemInfo>& item);
  void TakeOffEquip(int32_t animalId, int32_t part, const Ref<MythEquipItemInfo>& item);  // whatever the part has
  void ClearEquipDataById(int32_t animalId);

  // ---- one beast
  Worn GetEquipDictById(int32_t animalId) const;  // never none
  Ref<MythEquipItemInfo> GetMythEquipItemByPart(int32_t animalId, int32_t part);
  bool CheckFullEquip(int32_t animalId) const;
  bool IsAnimalInAssist(int32_t animalId);
  bool CheckAlreadyAssist(int32_t animalId);   // the same
  bool IsBetterAnimalReady(int32_t animalId);  // it could take the place of an assisting one
  bool CanEquip(int32_t animalId, int32_t part, const Pieces& pieces) const;  // with one of them
  bool canBeFilled(int32_t animalId, const PiecesByPart& inBag);  // to assist: with something for each empty part

  // ---- all
  int32_t assistCapacity() const;
  bool IsFullAssistAnimal() const;
  int32_t GetMinIdInAssistList() const;  // INT32_MAX without any
  PiecesByPart GetBagEquipDictOfPartId() const;
  PiecesByPart GetBodyEquipDictOfPartId() const;  // of those that assist
  // Of no pieces at all: INT32_MIN and INT32_MAX.
  int64_t FindMaxScore(const Pieces& pieces) const;
  int64_t FindMinScore(const Pieces& pieces) const;
  int64_t GetMinScoreOfPartOnBody(int32_t part) const;  // 0 when none of those wears it
  int64_t GetMinScoreInBody() const;                    // of all parts; 0 when none assists
  bool CheckNotice();

  // ---- casting
  void AddUpdatedItem(const Ref<CastItemWrapper>& item);
  void RemoveUpdatedItem(const Ref<CastItemWrapper>& item);
  void RecoverUpdatedItem();
  bool IsOnCast(const Ref<BaseItemInfo>& item);
};

}  // namespace Modules::Data

using Modules::Data::MythDataManager;
