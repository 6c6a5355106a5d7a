#pragma once
#include "kernel/List.h"

// What the login remembers on this device. The lists are absent until something is in them.
class LocalSettingData : public Object {
 public:
  CLASS(LocalSettingData, Object);
  using Servers = List<int32_t>;
  using ServersByPlatform = Map<std::string, Ref<Servers>>;

  FIELD(1, std::string, SelectedCharacter);   // role name entered last
  FIELD(2, int32_t, SelectedServerID);        // the server to log into
  FIELD(3, std::string, UserAccount);         // used last
  FIELD(4, std::string, SelectedServerTemp);  // id of the server-list entry chosen last
  FIELD(5, uint64_t, SelectedAvatarDbid);     // the role played last
  FIELD(7, int32_t, showSoloTitle, 1);
  FIELD(11, std::string, SelectedPlatformTemp);
  FIELD(12, std::string, SelectedPlatform);
  FIELD(0, Ref<Servers>, CreateRoleServerList);    // where this device created a role
  FIELD(0, Ref<Servers>, HistoryLoginServerList);  // most recent first
  FIELD(0, Ref<ServersByPlatform>, CreateRoleServerListWithPlatform);
  FIELD(0, Ref<ServersByPlatform>, HistoryLoginServerListWithPlatform);

  // Takes over all but the role's name and id. The lists are shared from then on.
  void Copy(const Ref<LocalSettingData>& other);

  std::string encode() const;                                   // one protocol-buffers message
  static Ref<LocalSettingData> decode(std::string_view bytes);  // damage throws FormatError
};
