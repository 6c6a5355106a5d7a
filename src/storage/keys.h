#pragma once
#include <cstdint>
#include <string>
#include <vector>

// The keys that stored files and servers share with this client: settings of "keys.ini" in the packaged folder, one
// "name=value" per line. Never logged. Any thread.
struct Keys {
  std::string index;             // 8 bytes: the index of the packed data file
  std::string packs;             // 8 bytes: the passwords of update packs are built from it
  int32_t mask = 0;              // of masked numbers
  std::vector<int16_t> packets;  // of the bytes that go to the game server
};
const Keys& keys();
