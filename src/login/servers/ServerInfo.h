#pragma once
#include "kernel/Type.h"

// The `flag` of a server: full, busy, smooth, in maintenance, closed, not yet open.
CONSTANTS(ServerType, Hot = 1, Mang = 2, Normal = 3, Weihu = 4, Close = 5, NotOpen = 6);

// One row of the server list. Its fields are named as the cells of the file.
struct ServerInfo : Object {
  CLASS(ServerInfo, Object);
  FIELD(0, int32_t, id);
  FIELD(0, std::string, name);  // the server panel puts that in the player's language here
  FIELD(0, int32_t, flag);
  FIELD(0, std::string, ip);
  FIELD(0, std::string, bgp);  // this and the next stand in for `ip` at the web login
  FIELD(0, std::string, bgp2);
  FIELD(0, int32_t, port);
  FIELD(0, std::string, text);  // its number; merged servers share one
  FIELD(0, int32_t, is_new);
  FIELD(0, int32_t, is_recommend);
  FIELD(0, std::string, detail);       // why it takes no players
  FIELD(0, int32_t, is_ios_show);      // not 0: hidden on iOS
  FIELD(0, std::string, open_time);    // UTC
  FIELD(0, std::string, lang);         // the languages that it serves
  FIELD(0, std::string, region_name);  // of its category in the server panel
  FIELD(0, std::string, name_lang);
  FIELD(0, std::string, region_name_lang);
  FIELD(0, std::string, region_id);

  std::string listedName;  // `name` as the file has it

  std::string GetInfo() const;
  bool CanLogin() const;
  int32_t number() const;
  std::string region() const { return region_id.empty() ? "1" : region_id; }
  bool isCalled(const std::string& shownName) const;

  // In the player's language.
  std::string ownName() const;
  std::string ownRegionName() const;
  std::string ownDetail() const;
};
