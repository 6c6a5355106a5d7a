#pragma once
#include "kernel/Type.h"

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
