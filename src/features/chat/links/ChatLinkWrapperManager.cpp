/*
 * Finds the maker for a link's type number and lets it build the link. A data string is stripped
 * of its brackets and split into fields; the first field picks a creator from the table, and that
 * creator hands the whole list to ParseDataString of a new link. The table is filled in made, and
 * RegisterLinkWrapper can add to it later.
 */
#include "features/chat/links/ChatLinkWrapperManager.h"

#include "kernel/Method.h"

DESCRIBE(ChatLinkWrapperManager)

template<class T> static Ref<ChatLinkBaseWrapper> readLink(const std::vector<std::string>& fields) {
  // The link is made by its default constructor, so each type here needs one. What ParseDataString
  // throws goes through to the caller.
  const auto link = make<T>();
  link->ParseDataString(fields);
  return link;
}

OPEN_STATIC(ChatItemLinkWrapper, CreateLinkWrapper, &readLink<ChatItemLinkWrapper>);
OPEN_STATIC(ChatGuildLinkWrapper, CreateLinkWrapper, &readLink<ChatGuildLinkWrapper>);
OPEN_STATIC(ChatTeamInviteLinkWrapper, CreateLinkWrapper, &readLink<ChatTeamInviteLinkWrapper>);
OPEN_STATIC(ChatSharePosLinkWrapper, CreateLinkWrapper, &readLink<ChatSharePosLinkWrapper>);
OPEN_STATIC(ChatLotteryNoticeLinkWrapper, CreateLinkWrapper, &readLink<ChatLotteryNoticeLinkWrapper>);
OPEN_STATIC(ChatMarketLinkWrapper, CreateLinkWrapper, &readLink<ChatMarketLinkWrapper>);
OPEN_STATIC(ChatPlayerNameLinkWrapper, CreateLinkWrapper, &readLink<ChatPlayerNameLinkWrapper>);

void ChatLinkWrapperManager::made() {
  // Voice gets no entry here, so a data string of type 2 gives no link unless a creator for it is
  // added.
  RegisterLinkWrapper(ChatLinkType::Item, &readLink<ChatItemLinkWrapper>);
  RegisterLinkWrapper(ChatLinkType::Guild, &readLink<ChatGuildLinkWrapper>);
  RegisterLinkWrapper(ChatLinkType::TeamInvite, &readLink<ChatTeamInviteLinkWrapper>);
  RegisterLinkWrapper(ChatLinkType::SharePosition, &readLink<ChatSharePosLinkWrapper>);
  RegisterLinkWrapper(ChatLinkType::LotteryNotice, &readLink<ChatLotteryNoticeLinkWrapper>);
  RegisterLinkWrapper(ChatLinkType::Market, &readLink<ChatMarketLinkWrapper>);
  RegisterLinkWrapper(ChatLinkType::PlayerName, &readLink<ChatPlayerNameLinkWrapper>);
}

void ChatLinkWrapperManager::RegisterLinkWrapper(int32_t linkType, const Creator& creator) {
  SCRIPTED(RegisterLinkWrapper, linkType, creator);
  // A second creator for a type that is taken is dropped silently.
  if (!creators_.has(linkType)) creators_.add(linkType, creator);
}

bool ChatLinkWrapperManager::IsExsitChatLinkType(int32_t linkType) const {
  SCRIPTED(IsExsitChatLinkType, linkType);
  return creators_.has(linkType);
}

Ref<ChatLinkBaseWrapper> ChatLinkWrapperManager::CreateWrapperFromDataString(const std::string& dataString) const {
  SCRIPTED(CreateWrapperFromDataString, dataString);
  // In "[8;42;Ayla;3]" start is 1 and end is 12, which leaves "8;42;Ayla;3". For a string of
  // nothing but brackets, start is its size and end wraps round to 0; max then makes the length 0
  // instead of a huge number.
  const size_t start = std::min(dataString.find_first_not_of("[]"), dataString.size());
  const size_t end = dataString.find_last_not_of("[]") + 1;
  const auto fields = split(dataString.substr(start, std::max(end, start) - start), ";");
  const auto linkType = tryParse<int32_t>(fields.front());
  // A first field that isn't a number gives no link, as an unknown type does, while a bad field
  // behind a known type throws. The type stays in the list, which is why links read their own
  // fields from place 1.
  return linkType ? InternalCreateWrapper(*linkType, fields) : nullptr;
}

Ref<ChatLinkBaseWrapper> ChatLinkWrapperManager::InternalCreateWrapper(int32_t linkType,
                                                                       const std::vector<std::string>& fields) const {
  SCRIPTED(InternalCreateWrapper, linkType, fields);
  const Creator* creator = creators_.tryGet(linkType);
  return creator ? (*creator)(fields) : nullptr;
}
