#include "features/chat/ChatData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"
namespace Modules::Data {

DESCRIBE(ChatData)

std::string ChatData::CreateLinkMsg(const std::string& content, const ChatLinks& links, bool withData) {
  SCRIPTED_STATIC(ChatData, CreateLinkMsg, content, links, withData);
  NOT_YET();
  return content;
}

}  // namespace Modules::Data
