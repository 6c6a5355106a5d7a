/*
 * Plain records and named numbers that carry data without behaviour of their own. The ranking
 * records build on one another: RankPlayerTest is a single row, RankDataTest holds many of them
 * and RankDataSelfTest holds one, both beside the type of the ranking.
 */
#pragma once
#include "kernel/List.h"

// Who gets a gift.
class FriendGifData : public Object {
  CLASS(FriendGifData, Object);
  FIELD(0, uint64_t, dbid);
  FIELD(0, std::string, name);
};

// What three requests about a marriage are for.
CONSTANTS(PandoraRewardType, OnceReward = 0, DayReward = 1);
CONSTANTS(ShowFereName, no = 0, yes = 1);
CONSTANTS(WeddingQueryType, OtherWedding = 0, MyWedding = 1);

// Rankings for the scripts' own tests.
class RankPlayerTest : public Object {
  CLASS(RankPlayerTest, Object);
  FIELD(0, int32_t, ranking);
  FIELD(0, int32_t, vip);
  FIELD(0, std::string, playerName);
  FIELD(0, int32_t, realm);
  FIELD(0, std::string, sortAttri);
  FIELD(0, std::string, extraDesc);
};

class RankDataTest : public Object {
  CLASS(RankDataTest, Object);
  FIELD(0, int32_t, rankType);
  // The rows are references, so one row object can stand here and in RankDataSelfTest as well.
  FIELD(0, std::vector<Ref<RankPlayerTest>>, rankPlayerList);
};

class RankDataSelfTest : public Object {
  CLASS(RankDataSelfTest, Object);
  FIELD(0, int32_t, rankType);
  FIELD(0, Ref<RankPlayerTest>, rankPlayerSelf);
};

class RankPlayerCreator : public Object {
  CLASS(RankPlayerCreator, Object);
};
