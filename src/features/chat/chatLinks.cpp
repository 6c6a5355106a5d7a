/*
 * Registers the link classes with DESCRIBE and holds no logic.
 */
#include "features/chat/chatLinks.h"

#include "kernel/Method.h"

DESCRIBE(ChatLinkBaseWrapper, ChatItemLinkWrapper, ChatSharePosLinkWrapper, ChatLotteryNoticeLinkWrapper,
         ChatMarketLinkWrapper, ChatPlayerNameLinkWrapper)
