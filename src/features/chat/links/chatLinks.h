#pragma once
#include "kernel/List.h"

CONSTANTS(ChatLinkType, Item = 1, Voice = 2, Guild = 3, TeamInvite = 4, SharePosition = 5, LotteryNotice = 6,
          Market = 7, PlayerName = 8);
// What an item link shows: a thing in one of the player's bags, or, as Item, one with all its properties.
CONSTANTS(ItemLinkType, Normal = 1, Wing = 2, Title = 3, Achievement = 4, Item = 5);

// What a link in a chat text leads to. It travels behind the text as "[type;field;field]".
class ChatLinkBaseWrapper : public Object {
  CLASS(ChatLinkBaseWrapper, Object);
  FIELD(0, uint32_t, LinkId);  // for scripts
  std::string LinkDesc() const;  // the words of the link; that there are none is logged
  void LinkDesc(const std::string& value);
  int32_t LinkType() const { return linkType_; }

  // Takes the fields in their order, the type first. What isn't as it should be throws.
  void ParseDataString(const std::vector<std::string>& dataStringSplits);
  std::string ToDataString() const;

 protected:
  using Fields = std::vector<std::string>;
  explicit ChatLinkBaseWrapper(int32_t type = ChatLinkType::Item) : linkType_(type) {}
  virtual void read(const Fields&) {}
  virtual Fields write() const { return {}; }  // without the type; none: nothing is sent

 private:
  const int32_t linkType_;
  std::string linkDesc_;
};

using ChatLinks = Ref<List<Ref<ChatLinkBaseWrapper>>>;

class ChatItemLinkWrapper : public ChatLinkBaseWrapper {
  CLASS(ChatItemLinkWrapper, ChatLinkBaseWrapper);
  FIELD(0, int32_t, itemLinkType);
  FIELD(0, std::string, name);  // of one that was received: "1" when it comes from a season
  FIELD(0, int32_t, bag);
  FIELD(0, int32_t, grid);
  FIELD(0, int32_t, quality);
  FIELD(0, int32_t, itemId);
  FIELD(0, uint64_t, getTime);
  FIELD(0, int32_t, achievementId);
  FIELD(0, uint64_t, playerDbid);
  FIELD(0, std::string, instanceObj);  // its properties, which travel beside the text

  ChatItemLinkWrapper() = default;
  ChatItemLinkWrapper(const std::string& name, int32_t bag, int32_t grid, int32_t quality);
  ChatItemLinkWrapper(const std::string& name, int32_t wingId);
  ChatItemLinkWrapper(const std::string& name, int32_t titleId, uint64_t getTime);
  ChatItemLinkWrapper(int32_t itemLinkType, const std::string& name, int32_t itemId, int32_t quality,
                      uint64_t playerDbid, const std::string& instanceObj);

 protected:
  void read(const Fields& fields) override;
  Fields write() const override;
};

class ChatGuildLinkWrapper : public ChatLinkBaseWrapper {
  CLASS(ChatGuildLinkWrapper, ChatLinkBaseWrapper);
  ChatGuildLinkWrapper() : ChatLinkBaseWrapper(ChatLinkType::Guild) {}
  ChatGuildLinkWrapper(uint64_t guildId, const std::string& linkDesc, uint64_t builderId, std::string builderName,
                       std::string guildName, int32_t responseCount);
  FIELD(0, uint64_t, guildId);
  FIELD(0, uint64_t, builderId);
  FIELD(0, std::string, builderName);
  FIELD(0, std::string, guildName);
  FIELD(0, int32_t, responseCount);

 protected:
  void read(const Fields& fields) override;
  Fields write() const override;
};

class ChatTeamInviteLinkWrapper : public ChatLinkBaseWrapper {
  CLASS(ChatTeamInviteLinkWrapper, ChatLinkBaseWrapper);
  ChatTeamInviteLinkWrapper() : ChatLinkBaseWrapper(ChatLinkType::TeamInvite) {}
  ChatTeamInviteLinkWrapper(const std::string& linkDesc, uint32_t teamId);
  FIELD(0, uint32_t, teamId);
  FIELD(0, uint32_t, recruitId);  // for scripts

 protected:
  void read(const Fields& fields) override;
  Fields write() const override;
};

class ChatSharePosLinkWrapper : public ChatLinkBaseWrapper {
  CLASS(ChatSharePosLinkWrapper, ChatLinkBaseWrapper);
  ChatSharePosLinkWrapper() : ChatLinkBaseWrapper(ChatLinkType::SharePosition) {}
  ChatSharePosLinkWrapper(const std::string& desc, int32_t mapId, int32_t mapLine, Vec3 position, int32_t type);
  FIELD(0, std::string, desc);
  FIELD(0, int32_t, mapId);
  FIELD(0, int32_t, mapLine);
  FIELD(0, Vec3, position);  // travels in whole metres
  FIELD(0, int32_t, type);

 protected:
  void read(const Fields& fields) override;
  Fields write() const override;
};

class ChatLotteryNoticeLinkWrapper : public ChatLinkBaseWrapper {
  CLASS(ChatLotteryNoticeLinkWrapper, ChatLinkBaseWrapper);
  explicit ChatLotteryNoticeLinkWrapper(int32_t lotteryId = 0);
  FIELD(0, int32_t, lotteryId);

 protected:
  void read(const Fields& fields) override;
  Fields write() const override;
};

class ChatMarketLinkWrapper : public ChatLinkBaseWrapper {
  CLASS(ChatMarketLinkWrapper, ChatLinkBaseWrapper);
  ChatMarketLinkWrapper() : ChatLinkBaseWrapper(ChatLinkType::Market) {}
  explicit ChatMarketLinkWrapper(int32_t itemId);
  FIELD(0, int32_t, itemId);

 protected:
  void read(const Fields& fields) override;
  Fields write() const override;
};

class ChatPlayerNameLinkWrapper : public ChatLinkBaseWrapper {
  CLASS(ChatPlayerNameLinkWrapper, ChatLinkBaseWrapper);
  explicit ChatPlayerNameLinkWrapper(uint64_t playerDbid = 0, const std::string& playerName = "", int32_t colorId = 0);
  FIELD(0, uint64_t, playerDbid);
  FIELD(0, std::string, playerName);
  FIELD(0, int32_t, colorId);

 protected:
  void read(const Fields& fields) override;
  Fields write() const override;
};
