#pragma once
#include "world/entities/EntityAvatar.h"

// The character that is played on this client.
class PlayerAvatar : public EntityAvatar {
  CLASS(PlayerAvatar, EntityAvatar);
  static Ref<PlayerAvatar> Player();  // none before he enters the world; using it then throws

  FIELD(0, uint32_t, main_boss_challege_id);  // the last challenge of the main line that he has won
  uint32_t home_tired() const { return home_tired_; }
  void home_tired(uint32_t value);
  SET_FIELD(uint32_t, home_tired);

  bool IsPlayerAvatar() const override { return true; }
  bool IsOtherAvatar() const override { return false; }
  void ChangeAttr(int32_t attriID, float attriAddValue, bool allScene);
  void OnActionResp(uint16_t actionId, uint16_t systemInfoId, const Ref<LuaTable>& table);
  void dropFindPathComponent();
};
