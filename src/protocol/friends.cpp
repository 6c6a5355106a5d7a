/*
 * Passes the messages for friend lists, gifts and invitations to DESCRIBE.
 */
#include "protocol/friends.h"

DESCRIBE(PbFriendQueryList, PbFriendQueryApplicationList, PbFriendQueryBlackList, PbFriendQueryInfoList,
         PbFriendQueryCommendList, PbFriendSendGif, PbFriendQueryDailyGif, PbGifInfo, PbFriendInviteCode,
         PbInviteRecord, PbInviteRecordList, PbInviteReject, PbInviteSharedQueryInfo, PbInviteSharedRewardInfo)
