/*
 * Flattens the table of vocations into one list with an entry per outfit, built on first use and
 * then shared by all callers.
 */
#include "login/roles/RoleData.h"

#include "tables/system/create_player_helper.h"

DESCRIBE(CreatePlayerData, RoleData)

Ref<RoleData::Looks> RoleData::GetPlayerDataList() {
  SCRIPTED_STATIC(RoleData, GetPlayerDataList);
  if (_createPlayerDataList) return _createPlayerDataList;
  const auto looks = make<Looks>();
  for (const auto& row : *GameData::create_player_helper::GetCreatePlayerList()) {
    // Restarts for each row: a vocation with three outfits numbers them 0, 1 and 2.
    int32_t place = 0;
    for (int32_t outfit : *row->cloth()) {
      const auto look = make<CreatePlayerData>();
      look->player = row;
      look->fashion = outfit;
      look->fashionIdx = place++;
      looks->items.push_back(look);
    }
  }
  return _createPlayerDataList = looks;
}
