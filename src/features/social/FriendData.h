#pragma once
#include "kernel/Set.h"
#include "protocol/friends.h"

// The lists of people, as profiles are asked for and answered.
CONSTANTS(FriendListKind, Friends = 1, Recommended = 2, Applicants = 3, Blocked = 4);

namespace Modules::Data {

// The player's friends, who applied to become one, whom he has blocked and whom the server recommends. Each is a list
// of ids with a profile for each. A profile comes later than its id: until then it is none.
class FriendData : public Object {
  CLASS(FriendData, Object);
  using Profiles = Map<uint64_t, Ref<PbAvatarData>>;
  using Ids = std::vector<uint64_t>;
  FIELD(0, Ref<Profiles>, myFriendDict, make<Profiles>());
  FIELD(0, Ref<Profiles>, applicationDict, make<Profiles>());
  FIELD(0, Ref<Profiles>, enermyDict, make<Profiles>());
  FIELD(0, Ref<Profiles>, commendDict, make<Profiles>());
  FIELD(0, Ids, myFriendList);
  FIELD(0, Ids, applicationList);
  FIELD(0, Ids, enermyList);
  FIELD(0, Ids, commendList);
  bool areFriendsKnown = false;               // the server has sent their list
  FIELD(0, Ref<Set<uint64_t>>, newApplicationMsgSet, make<Set<uint64_t>>());  // applicants that he has not looked at
  FIELD(0, Ref<Set<uint64_t>>, newEnemyMsgSet, make<Set<uint64_t>>());        // for scripts

  static void readName(PbAvatarData& player);  // of a profile that has just arrived

  // ---- questions
  int32_t FriendOnline() const;  // among those of the last profiles
  int32_t FriendNum() const;
  Ids ApplicationList() const;  // as many as the parameters let him see
  Ids EnermyList() const;
  bool isFriend(uint64_t dbid) const;       // one whose profile is there
  bool IsInBlackList(uint64_t dbid) const;  // with or without a profile
  uint64_t GetDateFriend() const;           // the closest one of the other sex who is online; 0: nobody
  std::vector<Ref<PbAvatarData>> profilesOf(int32_t kind) const;  // in the list's order, those that have come

  // ---- what the server says
  void UpdateMyFriends(const Ids& dbidList);
  void UpdateApplications(const Ids& dbidList);  // new ones are marked
  void UpdateBlackList(const Ids& dbids);
  void UpdateCommends(const std::vector<Ref<PbAvatarData>>& players);
  void UpdateAvatarInfos(const Ref<PbFriendQueryInfoList>& infoList);
  void AddApplication(const Ref<PbAvatarData>& request);
  void RemoveApplication(uint64_t dbId);
  void AddFriendSuccess(uint64_t dbId);  // he has accepted an applicant
  void OtherAddFriend(const Ref<PbAvatarData>& avatarData);
  void DeleteFriendSuccess(uint64_t dbId, bool hasTip);
  void AddBlackSuccess(uint64_t dbid);  // of a stranger the profile is asked for
  void RemoveBlackSuccess(uint64_t dbid);
  void UpdateIntimate(uint64_t dbid, int32_t newIntimate);  // adds it, up to the highest there is

  // ---- marks of what is new
  void AddNewApplicationMsgSet(uint64_t dbid);
  void RemoveNewApplicationMsgSet(uint64_t dbid);
  void AddNewEnemyMsgSet(uint64_t dbid);
  void RemoveNewEnemyMsgSet(uint64_t dbid);

 private:
  struct People;
  People friends() const;
  People applicants() const;
  People blocked() const;
  People recommended() const;
  People people(int32_t kind) const;
};

}  // namespace Modules::Data

using Modules::Data::FriendData;
