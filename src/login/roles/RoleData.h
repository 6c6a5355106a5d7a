#pragma once
#include "kernel/List.h"
#include "tables/system/createPlayerTables.h"

// A vocation in one of its outfits.
struct CreatePlayerData : Object {
  CLASS(CreatePlayerData, Object);
  FIELD(0, Ref<GameData::create_player>, player);
  FIELD(0, int32_t, fashion);
  FIELD(0, int32_t, fashionIdx);  // among those of the vocation
};

// All that a new character can look like, vocation by vocation.
class RoleData : public Object {
  CLASS(RoleData, Object);
  using Looks = List<Ref<CreatePlayerData>>;
  static Ref<Looks> GetPlayerDataList();

 private:
  STATIC_FIELD(Ref<Looks>, _createPlayerDataList);
};
