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

  // Of the services that spoken messages need; a client without them leaves them out.
  std::string voiceUpload, voiceDownload;  // the salts of the voice server's signatures
  std::string voiceAppId, voiceAppKey;     // for the platform's voice engine
  std::string speechUrl, speechTokenUrl;   // of the service that turns speech into text
  std::string speechId, speechSecret;      // by which it knows this client
};
const Keys& keys();
