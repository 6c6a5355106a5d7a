#pragma once
#include "kernel/List.h"

// Which skills the player has: those of his vocation or of his war spirit, and those that the dungeon grants. Whenever
// that changes, the list is handed to PlayerSkillManager.
class SpellData : public Object {
  CLASS(SpellData, Object);
  FIELD(0, Ref<List<int32_t>>, SpellList, make<List<int32_t>>());
  FIELD(0, int32_t, spirit, 1);  // the war spirit that he has equipped, with its two levels
  FIELD(0, int32_t, star, 1);
  FIELD(0, int32_t, quality, 1);
  FIELD(0, int32_t, flag, -1);  // of the season; 0: the war spirit lends him no skills

  void UpdatePlayerSkill();
  void ReplacePetSkill(int32_t skillId);
  void OnSpiritIdChange(int32_t spirit_id);
  void OnSpiritStarChange(int32_t spirit_star);
  void OnSpiritQualityChange(int32_t spirit_quality);
  void RefreshSeasonFlag(int32_t fg);
  void RemoveEventListener();

 private:
  void AddEventListener();
  bool follow(int32_t& member, int32_t value);  // true when it has changed
  void followDungeon();
  void keepSpiritModels() const;

  std::vector<int32_t> grantedByDungeon_;
  bool _hasAddEventListener = false;
  uint32_t playerId_ = 0;  // whose properties it listens to
};
