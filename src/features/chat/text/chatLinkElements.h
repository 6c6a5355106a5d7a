/*
 * Turns the links of a chat text into pieces of rich text that answer a tap. There are two
 * families: one extends TextElement and takes its words from a link or a given string, the other
 * extends GraphicElement, reports one size for its fragment and holds an eng::Text label, for
 * which subclasses supply the text, colour and shadow. A concrete class says in OnContentClick
 * what a tap does. Apart from the market element, each also keeps its link in a const link_, so an
 * element stays with one link for life, and another link needs another element.
 */
#pragma once
#include "features/chat/links/chatLinks.h"
#include "ui/richtext/ContentElement.h"

// The links of a chat text (chatLinks.h). Some flow like text: they may break over several lines, each piece of which
// can be tapped. Others are one label.
class ChatLinkElement : public TextElement {
  CLASS(ChatLinkElement, TextElement);
  void AddFragmentComponent(eng::Node& fragment) override;
  virtual void OnContentClick() = 0;

 protected:
  // A null link is allowed here, so a subclass that keeps the same link in its own link_ has to
  // expect null there too.
  explicit ChatLinkElement(const Ref<ChatLinkBaseWrapper>& link);  // none: it shows nothing
  // For a subclass whose words don't come from a link wrapper, such as ChatVoiceElement, which
  // passes on the text taken from its token.
  explicit ChatLinkElement(std::string text) : TextElement(std::move(text)) {}
  Handle<eng::Node> lastFragment_;
};

class ChatGuildLinkElement : public ChatLinkElement {
  CLASS(ChatGuildLinkElement, ChatLinkElement);
  // The link is handed on twice: the base knows it only as a ChatLinkBaseWrapper, while link_
  // keeps the exact type, so the methods here need no cast.
  explicit ChatGuildLinkElement(const Ref<ChatGuildLinkWrapper>& link) : ChatLinkElement(link), link_(link) {}
  void OnContentClick() override;
  uint64_t GetGuildId() const;
  uint64_t GetBuilderId() const;
  std::string GetBuilderName() const;
  std::string GetGuildName() const;
  int32_t GetResponseCount() const;

 private:
  const Ref<ChatGuildLinkWrapper> link_;
};

class ChatTeamInviteLinkElement : public ChatLinkElement {
  CLASS(ChatTeamInviteLinkElement, ChatLinkElement);
  explicit ChatTeamInviteLinkElement(const Ref<ChatTeamInviteLinkWrapper>& link) : ChatLinkElement(link), link_(link) {}
  void OnContentClick() override;

 private:
  const Ref<ChatTeamInviteLinkWrapper> link_;
};

class ChatSharePosLinkElement : public ChatLinkElement {
  CLASS(ChatSharePosLinkElement, ChatLinkElement);
  explicit ChatSharePosLinkElement(const Ref<ChatSharePosLinkWrapper>& link) : ChatLinkElement(link), link_(link) {}
  void OnContentClick() override;

 private:
  const Ref<ChatSharePosLinkWrapper> link_;
};

class ChatPlayerNameLinkElement : public ChatLinkElement {
  CLASS(ChatPlayerNameLinkElement, ChatLinkElement);
  explicit ChatPlayerNameLinkElement(const Ref<ChatPlayerNameLinkWrapper>& link) : ChatLinkElement(link), link_(link) {}
  // This takes the place of the override in ChatLinkElement, whose work on a fragment is done for
  // player names only if this one calls it.
  void AddFragmentComponent(eng::Node& fragment) override;
  void OnContentClick() override;
  std::string GetPlayerName() const;
  uint64_t GetPlayerDbid() const;
  int32_t GetColorId() const;

 private:
  bool isTakenByScripts();
  const Ref<ChatPlayerNameLinkWrapper> link_;
};

// ---- Those that are one label

class ChatLabelElement : public GraphicElement {
  CLASS(ChatLabelElement, GraphicElement);
  Vec2 GetFragmentSize() const override;
  void AddFragmentComponent(eng::Node& fragment) override;
  virtual void OnContentClick() = 0;

 protected:
  using GraphicElement::GraphicElement;
  // Must not be called from a constructor of this class: it is pure virtual, and the subclass's
  // link_ isn't set until the base is complete.
  virtual std::string text() const = 0;
  virtual std::optional<Color> color() const { return {}; }  // none: that of the block
  virtual bool hasShadow() const { return true; }
  Handle<eng::Text> label_;
};

class ChatItemLinkElement : public ChatLabelElement {
  CLASS(ChatItemLinkElement, ChatLabelElement);
  ChatItemLinkElement(const std::string& token, const Ref<ChatItemLinkWrapper>& link)
      : ChatLabelElement(token), link_(link) {}
  void AddFragmentComponent(eng::Node& fragment) override;
  void OnContentClick() override;
  bool IsSeasonLink() const;
  std::string GetItemLinkLabel() const;
  int32_t GetItemLinkQuality() const;
  int32_t GetItemLinkType() const;
  int32_t GetAchievementId() const;
  // one number: what it stands for depends on the link's type
  int32_t GetItemId() const;
  int32_t GetWingId() const;
  int32_t GetTitleId() const;
  uint64_t GetTitleGetTime() const;
  uint64_t GetPlayerDbid() const;
  Bytes GetInstanceObj() const;  // the item's message; none: its id is all that is known

 protected:
  std::string text() const override;
  std::optional<Color> color() const override;

 private:
  // Reads one field of the link, or gives `otherwise` when there is no link: by default 0 for a
  // number and an empty string for text. T is deduced from both arguments, so a fallback must have
  // exactly the field's type; a plain 0 for a uint64_t field doesn't compile.
  template<class T> T valueOf(T ChatItemLinkWrapper::*field, T otherwise = {}) const {
    return link_ ? (*link_).*field : otherwise;
  }
  void showItem() const;
  const Ref<ChatItemLinkWrapper> link_;
  int32_t itemLinkIndex_ = 0;  // among the links to things in bags
};

class ChatLotteryNoticeLinkElement : public ChatLabelElement {
  CLASS(ChatLotteryNoticeLinkElement, ChatLabelElement);
  ChatLotteryNoticeLinkElement(const std::string& token, const Ref<ChatLotteryNoticeLinkWrapper>& link)
      : ChatLabelElement(token), link_(link) {}
  void OnContentClick() override;
  std::string GetLinkContent() const;

 protected:
  std::string text() const override;
  // A value here takes precedence over the block's colour, so this label is opaque red in any
  // block.
  std::optional<Color> color() const override { return Color(1, 0, 0, 1); }
  bool hasShadow() const override { return false; }

 private:
  const Ref<ChatLotteryNoticeLinkWrapper> link_;
};

class ChatMarketLinkElement : public ChatLabelElement {
  CLASS(ChatMarketLinkElement, ChatLabelElement);
  // There is no link wrapper to keep, so the token is all that this element is given.
  explicit ChatMarketLinkElement(const std::string& token) : ChatLabelElement(token) {}
  void OnContentClick() override;

 protected:
  std::string text() const override;
};
