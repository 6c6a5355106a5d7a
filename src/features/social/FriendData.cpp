/*
 * Keeps four lists of people in step with what the server sends, each as ids in order and a map of
 * profiles. People is a view that joins the two halves of one list, so that adding and removing
 * touch both. An id often comes first with an empty profile, which UpdateAvatarInfos fills in
 * later, so code that reads a profile has to expect null. Marks of new applicants are kept beside
 * the lists, and changing them raises an event.
 */
#include "features/social/FriendData.h"

#include "core/random/TessikMathUtils.h"
#include "engine/system/Console.h"
#include "events/EventDispatcher.h"
#include "events/FriendEvent.h"
#include "features/chat/ChatData.h"
#include "features/social/FriendManager.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/rules.h"
#include "tables/social/coupleHelpers.h"
#include "tables/system/ParamCells.h"
#include "ui/widgets/people/TessikPlayerUtils.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

DESCRIBE(FriendData)

// A list with its profiles. Each id stands in both, once.
struct FriendData::People {
  Profiles& profiles;
  Ids& ids;

  // True also for an id whose profile has not come yet, since list() enters it with an empty one.
  bool has(uint64_t dbid) const { return profiles.entries.has(dbid); }
  Ref<PbAvatarData> profile(uint64_t dbid) const { return profiles.entries.get(dbid); }

  // Replaces a profile that is there, even by an empty one, but leaves a listed id at its place.
  void put(uint64_t dbid, const Ref<PbAvatarData>& profile) {
    profiles.entries.set(dbid, profile);
    GameData::addOnce(ids, dbid);
  }

  // The profile is fetched before its entry goes, so that the caller can put it into another list.
  // It is null when the id was unknown or its profile had not come.
  Ref<PbAvatarData> remove(uint64_t dbid) {
    const Ref<PbAvatarData> removed = profile(dbid);
    profiles.entries.remove(dbid);
    std::erase(ids, dbid);
    return removed;
  }

  // Profiles that are there already stay, also those of players who are no longer listed.
  void list(const Ids& dbids) {
    ids.clear();
    ids.reserve(dbids.size());
    OrderedSet<uint64_t> listed;
    for (const uint64_t dbid : dbids) {
      if (!listed.add(dbid)) continue;
      ids.push_back(dbid);
      profiles.entries.getOrAdd(dbid);
    }
  }
};

FriendData::People FriendData::friends() const { return people(FriendListKind::Friends); }
FriendData::People FriendData::applicants() const { return people(FriendListKind::Applicants); }
FriendData::People FriendData::blocked() const { return people(FriendListKind::Blocked); }
FriendData::People FriendData::recommended() const { return people(FriendListKind::Recommended); }

// The const_cast lets the const questions and the updates share this one mapping. The view holds
// references, so even a const People changes the lists, and it must not be kept once a list's map
// is replaced.
FriendData::People FriendData::people(int32_t kind) const {
  auto& self = const_cast<FriendData&>(*this);
  switch (kind) {
    case FriendListKind::Friends: return {*myFriendDict, self.myFriendList};
    case FriendListKind::Recommended: return {*commendDict, self.commendList};
    case FriendListKind::Applicants: return {*applicationDict, self.applicationList};
    case FriendListKind::Blocked: return {*enermyDict, self.enermyList};
    default: throw Error(fmt("there is no list of people {0}", kind));
  }
}

void FriendData::readName(PbAvatarData& player) {
  player.name = TessikProtoUtils::ParseByteArrToString(player.name_bytes);
}

// ---- questions

int32_t FriendData::FriendOnline() const {
  GETTER(FriendOnline);
  int32_t online = 0;
  for (const auto& [dbid, player] : *myFriendDict) online += player && player->is_online == 1;
  return online;
}

int32_t FriendData::FriendNum() const {
  GETTER(FriendNum);
  return int32_t(myFriendList.size());
}

// Copies the first ids, as many as the parameter says: of 5 ids with a parameter of 3, the first
// three. A negative parameter counts as 0.
static FriendData::Ids upToParam(const FriendData::Ids& ids, int32_t param) {
  const auto limit = size_t(std::max(GameData::ParamCells::number(param), 0));
  return {ids.begin(), ids.begin() + std::min(ids.size(), limit)};
}

FriendData::Ids FriendData::ApplicationList() const {
  GETTER(ApplicationList);
  constexpr int32_t kShownApplicationsParam = 1025;
  return upToParam(applicationList, kShownApplicationsParam);
}

FriendData::Ids FriendData::EnermyList() const {
  GETTER(EnermyList);
  constexpr int32_t kShownBlockedParam = 1024;
  return upToParam(enermyList, kShownBlockedParam);
}

bool FriendData::isFriend(uint64_t dbid) const {
  SCRIPTED(isFriend, dbid);
  return bool(friends().profile(dbid));
}

bool FriendData::IsInBlackList(uint64_t dbid) const {
  SCRIPTED(IsInBlackList, dbid);
  return GameData::holds(enermyList, dbid);
}

// Walks the friends once and keeps those who share the highest intimacy so far; one of them is
// then drawn at random. With intimacies 5, 9, 9 and 3 the list holds the 5, is emptied for the
// first 9, takes the second and skips the 3.
uint64_t FriendData::GetDateFriend() const {
  SCRIPTED(GetDateFriend);
  eng::print(fmt("[ff] friendInfoList  {0}", myFriendDict->size()));
  const int32_t gender = TessikPlayerUtils::GetGender(int32_t(PlayerAvatar::Player()->vocation));
  std::vector<uint64_t> closest;
  int64_t intimacy = -1;
  int32_t i = -1;
  for (const auto& [dbid, profile] : *myFriendDict) {
    i++;
    if (!profile) {
      eng::print(fmt("[ff] friendInfoList[i] == null  {0}", i));
      continue;
    }
    const bool isOtherGender = TessikPlayerUtils::GetGender(int32_t(profile->vocation)) != gender;
    eng::print(fmt("[ff] i:{0} is_online:{1} genderState:{2} intimate:{3}", i, profile->is_online, isOtherGender,
                   profile->intimate));
    if (profile->is_online != 1 || !isOtherGender || profile->intimate < intimacy) continue;
    if (profile->intimate > intimacy) closest.clear();
    intimacy = profile->intimate;
    closest.push_back(dbid);
  }
  if (closest.empty()) return 0;
  // The size is passed as the upper bound, so Random has to leave it out for the index to stay in
  // the list.
  const int32_t chosen = TessikMathUtils::Random(0, int32_t(closest.size()));
  eng::print(fmt("[ff] randomIndex:{0} dbid:{1}", chosen, closest[size_t(chosen)]));
  return closest[size_t(chosen)];
}

std::vector<Ref<PbAvatarData>> FriendData::profilesOf(int32_t kind) const {
  const People listed = people(kind);
  std::vector<Ref<PbAvatarData>> profiles;
  for (const uint64_t dbid : listed.ids)
    if (const auto profile = listed.profile(dbid)) profiles.push_back(profile);
  return profiles;
}

// ---- what the server says

// The list is asked for now and then. What is known of a friend stays until his newer profile arrives.
void FriendData::UpdateMyFriends(const Ids& dbidList) {
  SCRIPTED(UpdateMyFriends, dbidList);
  areFriendsKnown = true;
  // The old profiles are set aside so that friends who are no longer listed drop out of the map;
  // FriendOnline, GetDateFriend and the friend limit in FriendManager go by the map alone. New
  // friends get an empty profile.
  const auto known = std::exchange(myFriendDict->entries, {});
  friends().list(dbidList);
  for (const uint64_t dbid : myFriendList) myFriendDict->entries.set(dbid, known.get(dbid));
}

void FriendData::UpdateApplications(const Ids& dbidList) {
  SCRIPTED(UpdateApplications, dbidList);
  // The new ones must be found before list() runs, as it enters each id into the map and has()
  // would then be true for all of them.
  Ids added;
  for (const uint64_t dbid : dbidList)
    if (!applicants().has(dbid)) GameData::addOnce(added, dbid);
  applicants().list(dbidList);
  for (const uint64_t dbid : added) AddNewApplicationMsgSet(dbid);
}

void FriendData::UpdateBlackList(const Ids& dbids) {
  SCRIPTED(UpdateBlackList, dbids);
  blocked().list(dbids);
}

void FriendData::UpdateCommends(const std::vector<Ref<PbAvatarData>>& players) {
  SCRIPTED(UpdateCommends, players);
  commendList.clear();
  for (const auto& player : players) {
    readName(*player);
    recommended().put(player->dbid, player);
  }
}

void FriendData::UpdateAvatarInfos(const Ref<PbFriendQueryInfoList>& infoList) {
  SCRIPTED(UpdateAvatarInfos, infoList);
  const auto kind = infoList->tag;
  // A tag outside 1 to 4 is dropped here, because people() would throw on it.
  if (kind < FriendListKind::Friends || kind > FriendListKind::Blocked) return;
  const People listed = people(int32_t(kind));
  // The set spares a search through the list for each player. One who is not listed yet is added
  // at the end.
  OrderedSet<uint64_t> known;
  for (const uint64_t dbid : listed.ids) known.add(dbid);
  for (const auto& player : infoList->players) {
    readName(*player);
    listed.profiles.entries.set(player->dbid, player);
    if (known.add(player->dbid)) listed.ids.push_back(player->dbid);
  }
}

void FriendData::AddApplication(const Ref<PbAvatarData>& request) {
  SCRIPTED(AddApplication, request);
  applicants().put(request->dbid, request);
  AddNewApplicationMsgSet(request->dbid);
}

void FriendData::RemoveApplication(uint64_t dbId) {
  SCRIPTED(RemoveApplication, dbId);
  applicants().remove(dbId);
  RemoveNewApplicationMsgSet(dbId);
}

void FriendData::AddFriendSuccess(uint64_t dbId) {
  SCRIPTED(AddFriendSuccess, dbId);
  // The profile moves over from the applicants, since there is only an id to go by. When he is no
  // applicant, just the mark is removed.
  if (applicants().has(dbId)) friends().put(dbId, applicants().remove(dbId));
  RemoveNewApplicationMsgSet(dbId);
}

void FriendData::OtherAddFriend(const Ref<PbAvatarData>& avatarData) {
  SCRIPTED(OtherAddFriend, avatarData);
  friends().put(avatarData->dbid, avatarData);
}

void FriendData::DeleteFriendSuccess(uint64_t dbId, bool hasTip) {
  SCRIPTED(DeleteFriendSuccess, dbId, hasTip);
  if (!friends().has(dbId)) return;
  ofPlayer<ChatData>()->ChatPrivateData->RemoveNewMsg(dbId);
  friends().remove(dbId);
}

void FriendData::AddBlackSuccess(uint64_t dbid) {
  SCRIPTED(AddBlackSuccess, dbid);
  const bool wasFriend = friends().has(dbid);
  // A friend takes his profile along. Anyone else keeps the one he may already have among the
  // blocked; it is asked for below, and UpdateAvatarInfos stores the answer.
  blocked().put(dbid, wasFriend ? friends().remove(dbid) : blocked().profile(dbid));
  RemoveApplication(dbid);  // last: who hears of it no longer counts what he has written
  if (!wasFriend) FriendManager::Instance()->GetBlackInfoList({dbid});
}

void FriendData::RemoveBlackSuccess(uint64_t dbid) {
  SCRIPTED(RemoveBlackSuccess, dbid);
  blocked().remove(dbid);
}

void FriendData::UpdateIntimate(uint64_t dbid, int32_t newIntimate) {
  SCRIPTED(UpdateIntimate, dbid, newIntimate);
  const auto profile = friends().profile(dbid);
  if (!profile) return;
  const auto most = uint32_t(GameData::Intimate_helper::MaxIntimate());  // 0: the table names none
  // With a highest value of 1000, 990 plus 25 gives 1015 and is cut to 1000.
  profile->intimate += uint32_t(newIntimate);
  if (most > 0) profile->intimate = std::min(profile->intimate, most);
}

// ---- marks of what is new

void FriendData::AddNewApplicationMsgSet(uint64_t dbid) {
  SCRIPTED(AddNewApplicationMsgSet, dbid);
  newApplicationMsgSet->add(dbid);
  EventDispatcher::TriggerEvent(FriendEvent::REFRESH_FRIEND_NOTICE);
}

void FriendData::RemoveNewApplicationMsgSet(uint64_t dbid) {
  SCRIPTED(RemoveNewApplicationMsgSet, dbid);
  newApplicationMsgSet->remove(dbid);
  EventDispatcher::TriggerEvent(FriendEvent::REFRESH_FRIEND_NOTICE);
}

// These marks are changed without an event, unlike those of the applicants.
void FriendData::AddNewEnemyMsgSet(uint64_t dbid) {
  SCRIPTED(AddNewEnemyMsgSet, dbid);
  newEnemyMsgSet->add(dbid);
}

void FriendData::RemoveNewEnemyMsgSet(uint64_t dbid) {
  SCRIPTED(RemoveNewEnemyMsgSet, dbid);
  newEnemyMsgSet->remove(dbid);
}

}  // namespace Modules::Data
