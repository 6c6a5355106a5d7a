#pragma once
#include "kernel/Type.h"

class EntityAvatar;
class EntityMonsterBase;

// Applies the player's display settings to the world: the details of the map, the volume of the actors, whether
// monsters are drawn, and how many other players. When there are too many, those with the most hit points are shown.
class GameRenderManager : public Object {
  CLASS(GameRenderManager, Object);
  CONSTANT(int32_t, MAX_COUNT, 999);
  STATIC_FIELD(int32_t, curRenderQuality, 1);  // 1 low, 2 middle, 3 high
  static GameRenderManager* GetInstance();
  void made() override;

  void OnSettingChange(int32_t settingType);
  void OnAvatarEnterWorld(EntityAvatar* avatar);
  void OnAvatarLeaveWorld(EntityAvatar* avatar);
  void OnMonsterEnterWorld(EntityMonsterBase* monster);
  void ReShowAvatar();  // ranks them anew
  int32_t SortFunction(EntityAvatar* a, EntityAvatar* b) const;
  int32_t GetShowAvatarMaxCount() const;

  // Of the player himself.
  bool playerAvatarPetVisible() const;
  void SetPlayerAvatarPetVisible(bool visible);
  bool playerRideVisible() const;
  void SetPlayerRideVisible(bool visible);

 private:
  struct OtherPlayer {
    Handle<EntityAvatar> avatar;
    uint64_t arrival = 0;  // counts up
    bool shown = false;
  };
  void applyQuality(int32_t quality);
  void applyLimit(int32_t limit);
  void applyMonsters(bool visible);
  void switchDetails(int32_t mapId = 0);
  void forget(const EntityAvatar& avatar);
  int32_t shownCount() const;
  void showAsMarked();

  std::vector<OtherPlayer> _avatarList;  // as they were ranked last; newcomers at the end
  uint64_t arrivals_ = 0;
  int32_t _showAvatarMaxCount = MAX_COUNT;
  bool _monsterActorVisible = true, _playerAvatarPetVisible = true, _playerRideVisible = true;
};
