#pragma once
#include "actor/equipment/AvatarModelData.h"
#include "net/LoginInfo.h"

CONSTANTS(Gender, Female = 0, Male = 1);
CONSTANTS(Vocation, None = 0, Assassin = 1, Magic = 2);
CONSTANTS(SELECTROLE_TYPE, CREATEROLE = 0, SELECTROLE = 1);

// One character of the account, or one that could be created.
struct AvatarInfo : Object {
  CLASS(AvatarInfo, Object);
  FIELD(0, uint64_t, DBID);
  FIELD(0, std::string, Name);
  FIELD(0, int32_t, Vocation);
  FIELD(0, int32_t, Level);
  FIELD(0, int32_t, ClothDressId);  // chooses the model
  FIELD(0, int32_t, WingId);
  FIELD(0, int32_t, MagicWeaponDressId);
  FIELD(0, int32_t, GreatWeaponDressId);
  FIELD(0, int32_t, WeaponDressId);
  FIELD(0, int32_t, SoulcaliburDressId);
  FIELD(0, int32_t, HeadDressId);
  FIELD(0, Ref<AvatarModelData>, avatarModelData, make<AvatarModelData>());
};

// What a launcher on the desktop says about the player.
struct WindowsPlatformLoginData : Object {
  CLASS(WindowsPlatformLoginData, Object);
  FIELD(0, Text, username);
  FIELD(0, Text, time);
  FIELD(0, Text, server);
  FIELD(0, Text, cm);
  FIELD(0, Text, flag);
  FIELD(0, Text, platform_id);
  FIELD(0, Text, device_type);
  FIELD(0, Text, name);
  FIELD(0, Text, game);
  FIELD(0, Text, orvelpid);
  FIELD(0, Text, orvelgid);
};

// The same from the address of a web page that has started the game.
struct WindowsWebPlatformLoginData : WindowsPlatformLoginData {
  CLASS(WindowsWebPlatformLoginData, WindowsPlatformLoginData);
  FIELD(0, Text, cid);
  FIELD(0, Text, oid);
  FIELD(0, Text, aid);
  FIELD(0, Text, orvelppid);
};

// These two are for the scripts.
struct PlatformUserData : Object {
  CLASS(PlatformUserData, Object);
  STATIC_FIELD(Text, accessToken);
};

struct LoginData : Object {
  CLASS(LoginData, Object);
};
