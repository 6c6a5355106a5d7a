#pragma once
#include "kernel/List.h"

// What a team is gathered for.
class TeamGoal : public Object {
  CLASS(TeamGoal, Object);
  FIELD(0, int32_t, minLevel, 1);
  FIELD(0, int32_t, maxLevel);
};

// Who gets a gift.
class FriendGifData : public Object {
  CLASS(FriendGifData, Object);
  FIELD(0, uint64_t, dbid);
  FIELD(0, std::string, name);
};

// A row of a ranking.
class RankPlayer : public Object {
  CLASS(RankPlayer, Object);
  FIELD(0, uint64_t, Dbid);
  FIELD(0, std::string, PlayerName);
  FIELD(0, uint64_t, Alliance_dbid);
  FIELD(0, Ref<Object>, rankPlayerInfo);  // the server's record
};
