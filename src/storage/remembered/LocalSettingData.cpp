/*
 * Converts the login record to one protocol-buffers message and back. The plain fields are written
 * by the record itself, the lists by SettingLists, whose numbers fill the gaps 6, 8, 9 and 10.
 * Decoding reads the same bytes twice, and each type picks out its own fields.
 */
#include "storage/remembered/LocalSettingData.h"

#include "kernel/Method.h"
#include "kernel/wire/wire.h"

using Servers = LocalSettingData::Servers;
using ServersByPlatform = LocalSettingData::ServersByPlatform;

namespace storage {

// The lists as they are stored, behind the plain fields in the same message.
struct PlatformServers : Object {
  CLASS(PlatformServers, Object);
  FIELD(1, std::string, platform);
  FIELD(2, std::vector<int32_t>, servers);
};
// These numbers must differ from those in LocalSettingData, since both share one message. Changing
// one would lose that list in files already stored.
struct SettingLists : Object {
  CLASS(SettingLists, Object);
  FIELD(6, std::vector<int32_t>, created);
  FIELD(8, std::vector<int32_t>, visited);
  FIELD(9, std::vector<Ref<PlatformServers>>, createdByPlatform);
  FIELD(10, std::vector<Ref<PlatformServers>>, visitedByPlatform);
};
DESCRIBE(PlatformServers, SettingLists)

static std::vector<int32_t> stored(const Ref<Servers>& servers) {
  // An absent list is stored like an empty one, and loaded turns both into null.
  return servers ? servers->items : std::vector<int32_t>();
}
static std::vector<Ref<PlatformServers>> stored(const Ref<ServersByPlatform>& all) {
  std::vector<Ref<PlatformServers>> list;
  if (all)
    for (auto& [platform, servers] : *all) {
      list.push_back(make<PlatformServers>());
      list.back()->platform = platform;
      list.back()->servers = stored(servers);
    }
  return list;
}

static Ref<Servers> loaded(const std::vector<int32_t>& servers) {
  return servers.empty() ? nullptr : make<Servers>(servers);
}
static Ref<ServersByPlatform> loaded(const std::vector<Ref<PlatformServers>>& list) {
  if (list.empty()) return nullptr;
  auto all = make<ServersByPlatform>();
  // A platform stored without servers gets an empty list here, not null. If one is named twice,
  // the later entry stays.
  for (auto& entry : list) all->entries.set(entry->platform, make<Servers>(entry->servers));
  return all;
}

}  // namespace storage

DESCRIBE(LocalSettingData)

void LocalSettingData::Copy(const Ref<LocalSettingData>& other) {
  SCRIPTED(Copy, other);
  // Taken as copies before the assignment overwrites them.
  auto mine = std::pair(SelectedCharacter, SelectedAvatarDbid);
  *this = *other;
  std::tie(SelectedCharacter, SelectedAvatarDbid) = mine;
}

std::string LocalSettingData::encode() const {
  storage::SettingLists lists;
  lists.created = storage::stored(CreateRoleServerList);
  lists.visited = storage::stored(HistoryLoginServerList);
  lists.createdByPlatform = storage::stored(CreateRoleServerListWithPlatform);
  lists.visitedByPlatform = storage::stored(HistoryLoginServerListWithPlatform);
  // Two encoded messages joined end to end are one valid message with the fields of both, so no
  // wrapper or length is needed.
  return writeRecord(*this) + writeRecord(lists);
}

Ref<LocalSettingData> LocalSettingData::decode(std::string_view bytes) {
  auto data = readRecord<LocalSettingData>(bytes);
  auto lists = readRecord<storage::SettingLists>(bytes);
  data->CreateRoleServerList = storage::loaded(lists->created);
  data->HistoryLoginServerList = storage::loaded(lists->visited);
  data->CreateRoleServerListWithPlatform = storage::loaded(lists->createdByPlatform);
  data->HistoryLoginServerListWithPlatform = storage::loaded(lists->visitedByPlatform);
  return data;
}
