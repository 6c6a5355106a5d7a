/*
 * Holds what each kind of chat link carries and turns it into a data string and back. ToDataString
 * puts the type number before the fields from write; ParseDataString gives the split string, type
 * included, to read. The two overrides of a class must therefore name the same fields in the same
 * order, with read counting one place further. The words of a link are not among these fields and
 * have to be set separately.
 */
#include "features/chat/links/chatLinks.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"

DESCRIBE(ChatLinkBaseWrapper, ChatItemLinkWrapper, ChatGuildLinkWrapper,
         ChatTeamInviteLinkWrapper, ChatSharePosLinkWrapper, ChatLotteryNoticeLinkWrapper, ChatMarketLinkWrapper,
         ChatPlayerNameLinkWrapper)

static const std::string& fieldAt(const std::vector<std::string>& fields, size_t i) {
  // A data string that is too short ends in an error here and not in a read past the end.
  if (i >= fields.size()) throwIndexError(i, fields.size());
  return fields[i];
}
template<class T> static void readField(const std::vector<std::string>& fields, size_t i, T& member) {
  // Text is taken as it stands; any other type is parsed.
  if constexpr (std::is_same_v<T, std::string>)
    member = fieldAt(fields, i);
  else
    member = parse<T>(fieldAt(fields, i));
}
// The fold over the comma runs from left to right, so the members take consecutive fields in the
// order they are named. Fields beyond them are ignored. When one throws, the members before it
// already have their new values.
template<class... T> static void readFields(const std::vector<std::string>& fields, size_t from, T&... members) {
  (readField(fields, from++, members), ...);
}

std::string ChatLinkBaseWrapper::LinkDesc() const {
  GETTER(LinkDesc);
  // Having no words is logged at each call, but the empty string is still returned.
  if (linkDesc_.empty())
    LoggerHelper::Error(
        "ChatLinkBaseWrapper LinkDesc is null or empty, please ensure that if you set this value !!!", false);
  return linkDesc_;
}
void ChatLinkBaseWrapper::LinkDesc(const std::string& value) {
  SETTER(LinkDesc, value);
  linkDesc_ = value;
}

void ChatLinkBaseWrapper::ParseDataString(const std::vector<std::string>& dataStringSplits) {
  SCRIPTED(ParseDataString, dataStringSplits);
  read(dataStringSplits);
}

std::string ChatLinkBaseWrapper::ToDataString() const {
  SCRIPTED(ToDataString);
  const Fields fields = write();
  // A link with no fields gives an empty string and not a bare "[type]". A guild link with guildId
  // 9, builderId 42, the names Ayla and Owls and responseCount 3 gives "[3;9;42;Ayla;Owls;3]".
  return fields.empty() ? "" : "[" + toText(LinkType()) + ";" + join(fields, ";") + "]";
}

// ---- Items

ChatItemLinkWrapper::ChatItemLinkWrapper(const std::string& name, int32_t bag, int32_t grid, int32_t quality)
    : itemLinkType(ItemLinkType::Normal), name(name), bag(bag), grid(grid), quality(quality) {
  LinkDesc(name);
}
ChatItemLinkWrapper::ChatItemLinkWrapper(const std::string& name, int32_t wingId)
    : itemLinkType(ItemLinkType::Wing), name(name), itemId(wingId) {
  LinkDesc(name);
}
ChatItemLinkWrapper::ChatItemLinkWrapper(const std::string& name, int32_t titleId, uint64_t getTime)
    : itemLinkType(ItemLinkType::Title), name(name), itemId(titleId), getTime(getTime) {
  LinkDesc(name);
}
ChatItemLinkWrapper::ChatItemLinkWrapper(int32_t itemLinkType, const std::string& name, int32_t itemId, int32_t quality,
                                         uint64_t playerDbid, const std::string& instanceObj)
    : itemLinkType(itemLinkType), quality(quality), itemId(itemId), playerDbid(playerDbid), instanceObj(instanceObj) {
  // Unlike in the constructors above, the name becomes just the words of the link, and the member
  // of that name stays empty. For this kind, read uses that member for the season mark.
  LinkDesc(name);
}
OPEN_NEW(ChatItemLinkWrapper, const std::string&, int32_t, int32_t, int32_t);
OPEN_NEW(ChatItemLinkWrapper, const std::string&, int32_t);
OPEN_NEW(ChatItemLinkWrapper, const std::string&, int32_t, uint64_t);
OPEN_NEW(ChatItemLinkWrapper, int32_t, const std::string&, int32_t, int32_t, uint64_t, const std::string&);

void ChatItemLinkWrapper::read(const Fields& fields) {
  // The second field is read first, since it decides what the others mean. For a kind not listed
  // below, the remaining members stay as they are.
  readFields(fields, 1, itemLinkType);
  switch (itemLinkType) {
    case ItemLinkType::Normal: return readFields(fields, 2, bag, grid, quality);
    case ItemLinkType::Wing: return readFields(fields, 2, itemId);
    case ItemLinkType::Title: return readFields(fields, 2, itemId, getTime);
    case ItemLinkType::Achievement: return readFields(fields, 2, achievementId);
    case ItemLinkType::Item:
      readFields(fields, 2, itemId, quality, playerDbid);
      // The season mark may be absent: five fields are enough for this kind. The properties in
      // instanceObj aren't part of the data string and must be set by whoever has them.
      if (fields.size() > 5) name = fields[5];
  }
}

ChatLinkBaseWrapper::Fields ChatItemLinkWrapper::write() const {
  const std::string kind = toText(itemLinkType);
  switch (itemLinkType) {
    case ItemLinkType::Normal: return {kind, toText(bag), toText(grid), toText(quality)};
    case ItemLinkType::Wing: return {kind, toText(itemId)};
    case ItemLinkType::Title: return {kind, toText(itemId), toText(getTime)};
    case ItemLinkType::Achievement: return {kind, toText(achievementId)};
    case ItemLinkType::Item:
      // The season is asked for at the moment of writing and not kept in the link. Item 3001 of
      // quality 4 from player 42 gives "[1;5;3001;4;42;1]" during a season; read then puts the
      // last "1" into name.
      return {kind, toText(itemId), toText(quality), toText(playerDbid),
              GameOfTheSeasonManager::IsInSeason() ? "1" : "0"};
  }
  // An unknown kind has no fields, which makes ToDataString return an empty string.
  return {};
}

// ---- The others

ChatGuildLinkWrapper::ChatGuildLinkWrapper(uint64_t guildId, const std::string& linkDesc, uint64_t builderId,
                                           std::string builderName, std::string guildName, int32_t responseCount)
    : ChatGuildLinkWrapper() {
  // The type is const in the base class and is set by the default constructor this one delegates
  // to. A delegating constructor can't initialize members in its list, so they are assigned here.
  LinkDesc(linkDesc);
  this->guildId = guildId;
  this->builderId = builderId;
  this->builderName = std::move(builderName);
  this->guildName = std::move(guildName);
  this->responseCount = responseCount;
}
OPEN_NEW(ChatGuildLinkWrapper, uint64_t, const std::string&, uint64_t, std::string, std::string, int32_t);
void ChatGuildLinkWrapper::read(const Fields& fields) {
  // The words given to the constructor don't travel in these fields, so a link that was read has
  // none until LinkDesc is set.
  readFields(fields, 1, guildId, builderId, builderName, guildName, responseCount);
}
ChatLinkBaseWrapper::Fields ChatGuildLinkWrapper::write() const {
  return {toText(guildId), toText(builderId), builderName, guildName, toText(responseCount)};
}

ChatTeamInviteLinkWrapper::ChatTeamInviteLinkWrapper(const std::string& linkDesc, uint32_t teamId)
    : ChatTeamInviteLinkWrapper() {
  LinkDesc(linkDesc);
  this->teamId = teamId;
}
OPEN_NEW(ChatTeamInviteLinkWrapper, const std::string&, uint32_t);
void ChatTeamInviteLinkWrapper::read(const Fields& fields) { readFields(fields, 1, teamId); }
ChatLinkBaseWrapper::Fields ChatTeamInviteLinkWrapper::write() const { return {toText(teamId)}; }

ChatSharePosLinkWrapper::ChatSharePosLinkWrapper(const std::string& desc, int32_t mapId, int32_t mapLine, Vec3 position,
                                                 int32_t type)
    : ChatSharePosLinkWrapper() {
  LinkDesc(desc);
  // The description is kept twice, as the link's words and as a member. Neither is among the
  // fields, so reading a data string leaves desc untouched.
  this->desc = desc;
  this->mapId = mapId;
  this->mapLine = mapLine;
  this->position = position;
  this->type = type;
}
OPEN_NEW(ChatSharePosLinkWrapper, const std::string&, int32_t, int32_t, Vec3, int32_t);
void ChatSharePosLinkWrapper::read(const Fields& fields) {
  readFields(fields, 1, mapId, mapLine, position.x, position.y, position.z, type);
}
ChatLinkBaseWrapper::Fields ChatSharePosLinkWrapper::write() const {
  // Positions lose their fractions on the way: an x of 12.3 is written as 12 and read back as
  // 12.0.
  const auto whole = [](float metres) { return toText(roundEven<int32_t>(metres)); };
  return {toText(mapId), toText(mapLine), whole(position.x), whole(position.y), whole(position.z), toText(type)};
}

// Sets no words, so LinkDesc logs an error until someone gives it some. With its default argument
// this is also the default constructor that creators need.
ChatLotteryNoticeLinkWrapper::ChatLotteryNoticeLinkWrapper(int32_t lotteryId)
    : ChatLinkBaseWrapper(ChatLinkType::LotteryNotice), lotteryId(lotteryId) {}
OPEN_NEW(ChatLotteryNoticeLinkWrapper, int32_t);
void ChatLotteryNoticeLinkWrapper::read(const Fields& fields) { readFields(fields, 1, lotteryId); }
ChatLinkBaseWrapper::Fields ChatLotteryNoticeLinkWrapper::write() const { return {toText(lotteryId)}; }

ChatMarketLinkWrapper::ChatMarketLinkWrapper(int32_t itemId) : ChatMarketLinkWrapper() {
  constexpr int32_t kGoToMarket = 20104;
  this->itemId = itemId;
  // The words are looked up when the link is made and stay as they are afterwards. A link made by
  // the default constructor doesn't get them.
  LinkDesc(ExtensionUtil::ToLanguage(kGoToMarket));
}
OPEN_NEW(ChatMarketLinkWrapper, int32_t);
void ChatMarketLinkWrapper::read(const Fields& fields) { readFields(fields, 1, itemId); }
ChatLinkBaseWrapper::Fields ChatMarketLinkWrapper::write() const { return {toText(itemId)}; }

// The player's name goes into its own field and does not become the words of the link; those must
// be set with LinkDesc.
ChatPlayerNameLinkWrapper::ChatPlayerNameLinkWrapper(uint64_t playerDbid, const std::string& playerName,
                                                     int32_t colorId)
    : ChatLinkBaseWrapper(ChatLinkType::PlayerName), playerDbid(playerDbid), playerName(playerName), colorId(colorId) {}
OPEN_NEW(ChatPlayerNameLinkWrapper, uint64_t, const std::string&, int32_t);
// From "[8;42;Ayla;3]" playerDbid becomes 42, playerName Ayla and colorId 3.
void ChatPlayerNameLinkWrapper::read(const Fields& fields) { readFields(fields, 1, playerDbid, playerName, colorId); }
ChatLinkBaseWrapper::Fields ChatPlayerNameLinkWrapper::write() const {
  return {toText(playerDbid), playerName, toText(colorId)};
}
