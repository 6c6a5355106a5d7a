#pragma once
#include "kernel/List.h"
#include "login/loginData.h"
#include "net/entities/Entity.h"
#include "net/Listeners.h"

// The account on the game server, from the login until a character enters the world. It asks for the characters, opens
// the panel to choose or to create one, and starts the game with him.
class PlayerAccount : public Entity {
  CLASS(PlayerAccount, Entity);
  PlayerAccount() { entityType = "Account"; }
  static Ref<PlayerAccount> current();  // none before the login, and in the world

  // The server sets these.
  FIELD(0, std::string, name);
  FIELD(0, int8_t, timezone);  // of the server, as hours to take from UTC
  FIELD(0, uint16_t, game_step);
  FIELD(0, uint64_t, last_avatar_dbid);
  FIELD(0, Value, avatars_info);
  FIELD(0, uint32_t, active_avatar_id);
  FIELD(0, uint16_t, anti_addiction);
  FIELD(0, uint32_t, addiction_time);

  using Avatars = Map<uint64_t, Ref<AvatarInfo>>;
  FIELD(0, Ref<Avatars>, avatarList, make<Avatars>());
  FIELD(0, uint64_t, curAvatarDbid);  // with whom the game was to start last
  FIELD(0, std::string, curRoleName);
  FIELD(0, std::string, mobileInfoReqErr);  // how far the report about the device has come
  STATIC_FIELD(bool, is_new_account);       // it had no character when this run began
  STATIC_FIELD(bool, is_new_role);          // one was created in this run
  STATIC_FIELD(uint64_t, role_to_greet);    // the one created last, until the main interface has greeted him; 0: none

  void OnEnterWorld() override;
  void OnLeaveWorld() override;
  void AddEventListener();
  void RemoveEventListener();
  bool HasCharacter() const;

  // ---- Requests, each with its answer
  void GetAvatarList();
  void OnCharaterInfoResp(const Bytes& byteArr);
  void OnStartGameReq(uint64_t avatarDbid);
  void OnEnterGameResp(uint16_t errorID);
  void OnCreateRoleReq(const std::string& roleName, uint8_t vocation, int32_t fashion);
  void OnCreateCharacterResp(uint16_t errorID, uint64_t avatarDbid, const std::string& roleName);
  void RandomNameReq(int32_t vocation);
  void OnRandomNameResp(const std::string& randomName);
  void ExitLoginReq();
  void ExitLoginResp(uint16_t respCode);
  void RecordGameStepReq(int32_t step);  // of a new account: 1 at the creation panel, 2 in its scene, 3 has asked
  void SendMobileInfo();

  // ---- What the server says unasked
  void OnUpdateLoginQueue(uint32_t curPos, uint32_t maxQueue, uint32_t waitTime);
  void OnMultiLogin();
  void OnCheckVersionResp(uint16_t errorID);
  void HeartBeatResp();

  void JumpWithAccount();
  void Jump();
  void UpdateLocalData(uint64_t avatarDbid);
  Listeners listeners_;
};
