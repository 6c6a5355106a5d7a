// What keeps a message back, or changes it: forbidden words, and limits against floods.
#include "features/chat/ChatManager.h"
#include "core/public_config.h"
#include "core/time/TimerHeap.h"
#include "features/chat/ChatContentUtils.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/chat/chatMarkup.h"
#include "kernel/Method.h"
#include "tables/system/chatHelpers.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {
using GameData::chat_restrict_helper;

// ---- The word filter

std::string ChatManager::ProcessFilterChatContent(uint64_t sendDbid, const std::string& msg, int32_t msgType,
                                                  int32_t clientChannelType) {
  SCRIPTED(ProcessFilterChatContent, sendDbid, msg, msgType, clientChannelType);
  // An empty text needs no probe and stays empty.
  if (msg.empty()) return "";
  return DoFilterChatContent(CreateChatInfoBeUsedForFilter(sendDbid, msg, msgType, clientChannelType))->msg.str();
}

Ref<PbChatInfoResp> ChatManager::CreateChatInfoBeUsedForFilter(uint64_t sendDbid, const std::string& msg,
                                                               int32_t msgType, int32_t clientChannelType) {
  // A throwaway message with just what the checks are given to judge by. The channel id is not
  // set, so a check that needs it would have to get it here first.
  SCRIPTED(CreateChatInfoBeUsedForFilter, sendDbid, msg, msgType, clientChannelType);
  const auto probe = make<PbChatInfoResp>();
  probe->send_dbid = sendDbid;
  probe->msg = msg;
  probe->msg_type = uint32_t(msgType);
  probe->client_channel_type = uint32_t(clientChannelType);
  return probe;
}

Ref<PbChatInfoResp> ChatManager::DoFilterChatContent(const Message& chatInfo) {
  SCRIPTED(DoFilterChatContent, chatInfo);
  // Changes the message it was given and returns the same one, not a copy.
  if (IsChatMsgNeedFilter(chatInfo)) chatInfo->msg = FilterContent(chatInfo->msg.str());
  return chatInfo;
}

bool ChatManager::IsChatMsgNeedFilter(const Message& chatInfo) {
  SCRIPTED(IsChatMsgNeedFilter, chatInfo);
  // One exemption is enough to leave the whole text unfiltered.
  return !IsChatLinkMsg(chatInfo) && !ChatInfoHelper::IsSystem(chatInfo) &&
         !ofPlayer<ChatData>()->IsTipsChannelMsg(chatInfo) && !ofPlayer<ChatData>()->IsSystemChannelMsg(chatInfo) &&
         !IsChatMsgContainsLinkOrEmoji(chatInfo->msg.str()) && !IsChatPosMsg(chatInfo);
}
bool ChatManager::IsChatItemMsg(const Message& chatInfo) const {
  SCRIPTED(IsChatItemMsg, chatInfo);
  return chatInfo->msg_type == ChatContentType::Item;
}
bool ChatManager::IsChatLinkMsg(const Message& chatInfo) const {
  SCRIPTED(IsChatLinkMsg, chatInfo);
  // Only type Team counts here. Guild and TeamRecruit links do go through the filter, and
  // FilterContent keeps their data part unchanged.
  return chatInfo->msg_type == ChatContentType::Team;
}
bool ChatManager::IsChatPosMsg(const Message& chatInfo) const {
  SCRIPTED(IsChatPosMsg, chatInfo);
  return chatInfo->msg_type == ChatContentType::SharePosition;
}
bool ChatManager::IsChatMsgContainsLinkOrEmoji(const std::string& msg) const {
  SCRIPTED(IsChatMsgContainsLinkOrEmoji, msg);
  return false;
}

std::string ChatManager::FilterContent(const std::string& msg) {
  SCRIPTED(FilterContent, msg);
  const auto filter = ofPlayer<ChatData>()->FilterWordsInfo();
  if (!ofPlayer<ChatData>()->ChatLinkData->IsChatLinkInfo(msg)) return filter->FilterContent(msg);
  // Only the shown part may be filtered, since a changed data part would break the link. With S as
  // the separator, "hi<time=5>S12" is cut at 10 and then, because of the time tag, at 2: "hi" is
  // filtered and the rest is put back as it was.
  size_t end = msg.rfind(chatMarkup::kDataSeparator);
  const std::string shown = msg.substr(0, end);
  if (ChatContentUtils::IsContentContainsSendTime(shown)) end = shown.rfind("<time=");
  return filter->FilterContent(msg.substr(0, end)) + msg.substr(end);
}

// ---- Against floods

bool ChatManager::IsSendRequestChat(int32_t channel, const std::string& content, bool isGmMsg) {
  SCRIPTED(IsSendRequestChat, channel, content, isGmMsg);
  constexpr int32_t kMostCopies = 2;
  // These pass without touching the count, so a private line between two equal world texts doesn't
  // interrupt the row.
  if (content.empty() || channel != public_config::CHANNEL_ID_WORLD || isGmMsg) return true;
  *repeated_ = {content, content == repeated_->text ? repeated_->count + 1 : 1};
  // Sending a, a, a counts 1, 2, 3, and the third is held back. With a, b, a each counts 1,
  // because only the previous text is compared.
  return repeated_->count <= kMostCopies;
}

bool ChatManager::CheckChatRestrict() {
  SCRIPTED(CheckChatRestrict);
  constexpr int32_t kTooManyTip = 33557, kMsPerMinute = 60000;
  const int32_t row = chat_restrict_helper::GetIdByLevel();
  // With enough diamonds there is no limit, and the message isn't counted.
  if (chat_restrict_helper::IsDiamondEnough(row)) return false;
  // Another character must not inherit the period or the count of the last one.
  if (sender_.hasChanged()) {
    RefreshChatRestrict();
    sendNum_ = 0;
  }
  if (!restrictTimer_) {
    // The count of the period that has ended helps to choose the new rate, so it may be reset only
    // after this lookup.
    const auto rates = chat_restrict_helper::GetChatRestrictDict(row, sendNum_, 0);
    if (rates->Count() == 0) return false;
    restrictNum_ = rates->values[0];
    // The key is in minutes and the value is the number allowed. A pair of 2 and 5 runs for 120000
    // ms: five messages pass, the sixth gets the tip.
    restrictTimer_ = TimerHeap::AddTimer(uint32_t(rates->keys[0] * kMsPerMinute), 0,
                                         bind(this, &ChatManager::RefreshChatRestrict));
    sendNum_ = 0;
  }
  if (sendNum_ < restrictNum_) {
    sendNum_++;
    return false;
  }
  SystemInfoManager::Instance()->Show(kTooManyTip);
  return true;
}

void ChatManager::RefreshChatRestrict() {
  SCRIPTED(RefreshChatRestrict);
  // A timer of 0 means that no period runs, and the next private message starts one. The count
  // stays, because that start still reads it.
  TimerHeap::DelTimer(std::exchange(restrictTimer_, 0));
}

}  // namespace Modules::Mgr
