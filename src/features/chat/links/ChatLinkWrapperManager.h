#pragma once
#include "core/Singleton.h"
#include "features/chat/links/chatLinks.h"

// Makes the link of a data string: "[8;42;Ayla;3]" names a player. Scripts may add types of their own.
class ChatLinkWrapperManager : public Object, public Singleton<ChatLinkWrapperManager> {
  CLASS(ChatLinkWrapperManager, Object);
  using Link = Ref<ChatLinkBaseWrapper>;
  using Creator = Callback<Link(const std::vector<std::string>& fields)>;
  void made() override;

  void RegisterLinkWrapper(int32_t linkType, const Creator& creator);  // the first one of a type stays
  bool IsExsitChatLinkType(int32_t linkType) const;
  Link CreateWrapperFromDataString(const std::string& dataString) const;  // none for an unknown type
  Link InternalCreateWrapper(int32_t linkType, const std::vector<std::string>& fields) const;

 private:
  OrderedMap<int32_t, Creator> creators_;
};
