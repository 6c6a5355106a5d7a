/*
 * Describes the record classes of the header, which add no methods.
 */
#include "features/social/socialRecords.h"

#include "kernel/Method.h"

DESCRIBE(FriendGifData, RankPlayerTest, RankDataTest, RankDataSelfTest, RankPlayerCreator)
