/*
 * Names the events by which chat panels, message handling and voice recording or playback reach
 * each other over the bus. Most declare their argument types, so a wrong listener or value fails
 * to compile; the untyped ones are checked when they are fired. Listeners run inside the firing
 * call, and strings and references reach them as constant references, so whoever needs one later
 * has to keep a copy.
 */
#pragma once
#include "events/Event.h"

// Declarations are enough for the argument lists below; a listener that reads fields has to
// include the full definitions.
class ChatItemLinkWrapper;
struct PbChatInfoResp;
struct PbChatVoiceResp;

namespace eng {
class Node;
}

namespace Modules::Events {

class ChatEvents : public Object {
  HEADER_CLASS(ChatEvents, Object);
  EVENT(OPEN_CHAT_PANEL, "ChatEvents_OpenChatPanel");
  EVENT(CLOSE_CHAT_PANEL, "ChatEvents_CloseChatPanel");
  EVENT(SELECT_EMOJI, "ChatEvents_SelectEmoji", int32_t);
  // The argument types come from the first listener: if it takes a uint32_t, firing with the plain
  // literal 5, an int, throws.
  UNTYPED_EVENT(UPDATE_PRIVATE_CHAT_RECENT_PLAYER, "ChatEvents_UpdatePrivateChatRecentPlayer");
  // Both nodes have the same type, so the compiler does not notice when they are swapped.
  EVENT(ON_CLICK_ACHIEVEMENT_LINK, "ChatEvents_OnClickAchievementLink", Handle<eng::Node>, Handle<eng::Node>, int32_t);
  EVENT(READ_CHAT_NEW_MSG, "ChatEvents_ReadChatNewMsg", int32_t);
  EVENT(RECEIVE_CHAT_NEW_MSG, "ChatEvents_ReceiveChatNewMsg", int32_t);
  EVENT(STOP_OLD_VOICE_ANIM_WHEN_START_NEW_VOICE, "ChatEvents_StopOldVoiceAnimWhenStartNewVoice", std::string);
  EVENT(PLAY_VOICE, "ChatEvents_PlayVoice", std::string, uint64_t);
  EVENT(END_PLAY_VOICE, "ChatEvents_EndPlayVoice", std::string);
  EVENT(CHAT_MICROPHONE_HAS_LOCKED, "ChatEvents_ChatMicrophoneHasLocked", Ref<PbChatVoiceResp>);
  EVENT(CHAT_MICROPHONE_UNLOCK, "ChatEvents_ChatMicrophoneUnlock");
  EVENT(RECEIVE_REAL_TIME_VOICE_AUDIO, "ChatEvents_ReceiveRealTimeVoiceAudio", Ref<PbChatVoiceResp>);
  EVENT(CHAT_EXHIBIT_ITEM, "ChatEvents_CHAT_EXHIBIT_ITEM", Ref<ChatItemLinkWrapper>);
  EVENT(CHAT_QUERY_AVATAR_INFO, "ChatEvents_CHAT_QUERY_AVATAR_INFO");
  EVENT(CLEAR_CHAT_INPUT_DATA, "ChatEvents_CLEAR_CHAT_INPUT_DATA");
  EVENT(GVOICE_RECORDING_SHOW, "ChatEvents_GVOICE_RECORDING_SHOW");
  EVENT(GVOICE_RECORDING_HIDE, "ChatEvents_GVOICE_RECORDING_HIDE");
  EVENT(GVOICE_RECORD_CANCEL_SHOW, "ChatEvents_GVOICE_RECORD_CANCEL_SHOW");
  EVENT(GVOICE_RECORD_CANCEL_HIDE, "ChatEvents_GVOICE_RECORD_CANCEL_HIDE");
  EVENT(GVOICE_RECORD_START, "ChatEvents_GVOICE_RECORD_START");
  EVENT(GVOICE_RECORD_END, "ChatEvents_GVOICE_RECORD_END");
  // Same argument types as PLAY_VOICE, but the text differs, so the two have separate listeners.
  EVENT(GVOICE_DOWNLOAD_RECORDED_FILE, "ChatEvents_GVOICE_DOWNLOAD_RECORDED_FILE", std::string, uint64_t);
  EVENT(GVOICE_STOP_RECORDING, "ChatEvents_GVOICE_STOP_RECORDING");
  UNTYPED_EVENT(GVOICE_REFRESH_STATE, "ChatEvents_GVOICE_REFRESH_STATE");
  UNTYPED_EVENT(GVOICE_VOICE_STATE_UPDATE, "ChatEvents_GVOICE_VOICE_STATE_UPDATE");
  EVENT(SDK_START_TALK, "ChatEvents_SdkStartTalk");
  EVENT(SDK_END_TALK, "ChatEvents_SdkEndTalk", std::string, int32_t);
  EVENT(SDK_TALK_ERROR, "ChatEvents_SdkTalkError", std::string);
  EVENT(SDK_VOICE_MESSAGE, "ChatEvents_SdkVoiceMessage", std::string);
  EVENT(SDK_VOICE_VOLUME, "ChatEvents_SdkVoiceVolume", int32_t);
  EVENT(SDK_START_PLAY_VOICE, "ChatEvents_SdkStartPlayVoice", std::string);
  EVENT(SDK_NO_VOICE_FILE_TO_PLAY, "ChatEvents_SdkNoVoiceFileToPlay", std::string);
  EVENT(RECEIVE_CONTENT, "ChatEvents_ReceiveContent", int32_t, Ref<PbChatInfoResp>);
  // The bus knows events by text alone, and this one has no class prefix: another constant with
  // the same text would share its listeners. Swapped arguments do not compile if the first is a
  // 64-bit variable, as it does not fit the uint32_t.
  EVENT(REFRESH_PRIVATE_CHANNEL_HEAD_ICON, "REFRESH_PRIVATE_CHANNEL_HEAD_ICON", uint64_t, uint32_t);
  EVENT(TRANSLATE_CONTENT, "ChatEvents_TranslateContent", Ref<PbChatInfoResp>);
  EVENT(RESIZE_AFTER_TRANSLATE, "ChatEvents_ResizeAfterTranslate");
  EVENT(OPEN_TRANSLATE_MASK, "ChatEvents_OpenTranslateMask");
  EVENT(CLOSE_TRANSLATE_MASK, "ChatEvents_CloseTranslateMask");
};

}  // namespace Modules::Events

using Modules::Events::ChatEvents;
