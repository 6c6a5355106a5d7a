/*
 * Passes the five message types of chat.h to DESCRIBE.
 */
#include "protocol/chat.h"

DESCRIBE(PbChatInfoResp, PbChatVoiceResp, PbChatAvatarInfo, PbChatInfo, PbChatItem)
