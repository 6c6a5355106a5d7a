#pragma once
#include "items/BagData.h"
#include "items/kinds/EquipItemInfo.h"

// The records of the rows of worn pieces.
namespace ModuleForge {

// A place of the body with the piece on it, if there is one.
class WornPlace : public Object {
  CLASS(WornPlace, Object);
  FIELD(0, int32_t, Position);  // a cell of the worn equipment
  FIELD(0, Ref<BaseItemInfo>, ItemInfo);
  Ref<EquipItemInfo> piece() const { return cast<EquipItemInfo>(ItemInfo); }
};

class EnChantEquipWrapper : public WornPlace {
  CLASS(EnChantEquipWrapper, WornPlace);
};

class SoulEquipWrapper : public WornPlace {
  CLASS(SoulEquipWrapper, WornPlace);
};

class EquipSuitWrapper : public Object {
  CLASS(EquipSuitWrapper, Object);
  FIELD(0, int32_t, state);  // an EquipSuitState, for the suit level of the open tab
  FIELD(0, Ref<EquipItemInfo>, itemInfo);
};

// The piece of such a record, or the record when it is one itself.
Ref<EquipItemInfo> pieceOf(const Value& record);

template<class Place> Ref<Place> placeOf(const Ref<EquipItemInfo>& piece) {
  const auto place = make<Place>();
  place->Position = piece->SubType();
  place->ItemInfo = piece;
  return place;
}

// These places in their order, the empty ones last.
template<class Place> std::vector<Ref<Place>> wornPlaces(const std::vector<int32_t>& positions) {
  std::vector<Ref<Place>> places;
  for (int32_t position : positions) {
    places.push_back(make<Place>());
    places.back()->Position = position;
    places.back()->ItemInfo = BagDataManager::ofPlayer(BagType::EquipBag)->GetItemInfo(position);
  }
  std::ranges::stable_partition(places, [](const auto& place) { return bool(place->ItemInfo); });
  return places;
}

}  // namespace ModuleForge
