#pragma once
#include "net/Entity.h"

// The account on the game server, from the login until a character enters the world.
class PlayerAccount : public Entity {
  CLASS(PlayerAccount, Entity);
  FIELD(0, std::string, name);
  FIELD(0, int8_t, timezone);  // of the server, as hours to take from UTC
  FIELD(0, uint16_t, game_step);
  FIELD(0, uint64_t, last_avatar_dbid);

  void OnEnterWorld() override;
  void GetAvatarList();

  // Called by the server
  void OnCharaterInfoResp(const Bytes& byteArr);
  void HeartBeatResp();
  void OnRandomNameResp(const std::string& randomName);
  STATIC_FIELD(bool, is_new_account);
  void OnEnterGameResp(uint16_t errorId);
};
