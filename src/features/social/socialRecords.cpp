#include "features/social/socialRecords.h"

#include "kernel/Method.h"

DESCRIBE(TeamGoal, FriendGifData, RankPlayer)
