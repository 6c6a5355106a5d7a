#include "features/chat/ChatData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"
namespace Modules::Data {

DESCRIBE(ChatPrivateData, ChatGskfData, ChatData)

std::string ChatData::CreateLinkMsg(const std::string& content, const ChatLinks& links, bool withData) {
  SCRIPTED_STATIC(ChatData, CreateLinkMsg, content, links, withData);
  NOT_YET();
  return content;
}

bool ChatPrivateData::IsHavePrivateMsg() const {
  NOT_YET();
  return false;
}
void ChatPrivateData::RemovePrivateMsgNotFriend() { NOT_YET(); }
bool ChatGskfData::IsHaveGskfMsg() const {
  NOT_YET();
  return false;
}
Ref<List<Ref<PbChatInfoResp>>> ChatData::GetMainUIChatInfo() const {
  NOT_YET();
  return make<List<Ref<PbChatInfoResp>>>();
}

}  // namespace Modules::Data
