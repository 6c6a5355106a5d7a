/*
 * Turns a chat message into a block of text with faces, links and voice signs. The static Create
 * functions clean the text, cut off the link data behind the separator, make the block, hand it
 * the message through takeMessage and only then call Build. FindGraphics marks the tokens in the
 * text, and CreateOtherElement makes an element for each kind. The smaller forms override that
 * step and pass on what they don't treat themselves, from MainUIChatTextBlock to
 * SmallChatTextBlock to ChatTextBlock.
 */
#include "features/chat/ChatTextBlock.h"

#include "assets/ObjectPool.h"
#include "core/ExtensionUtil.h"
#include "core/public_config.h"
#include "core/texts/ColorDefine.h"
#include "features/chat/ChatContentUtils.h"
#include "features/chat/ChatData.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/chat/chatMarkup.h"
#include "features/chat/text/ChatEmojiElement.h"
#include "features/chat/text/chatLinkElements.h"
#include "features/chat/text/voiceElements.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(ChatTextBlock, MainUIChatTextBlock, MiniChatTextBlock)

namespace {

// System messages keep their size tags; those of other senders lose them here, before anything is
// measured or cut.
std::string shownText(const Ref<PbChatInfoResp>& message) {
  const std::string text = ChatTextBlock::GetLinkContentWithoutSendTime(message);
  return ChatInfoHelper::IsSystem(message) ? text : HtmlHelper::WithoutSizes(text);
}

bool hasBar(const std::string& text) { return contains(text, {&chatMarkup::kDataSeparator, 1}); }

}  // namespace

// The font file depends on the language of the client, so its path is built anew on each call.
FontData ChatTextBlock::fontOf(int32_t size, TextAlignment alignment, float lineSpacing) {
  const std::string file = fmt("font/{0}/fzzhunyuan-m02s.ttf", SystemConfig::LocalLanguage);
  return {.font = cast<eng::Font>(ObjectPool::Instance()->GetAssemblyObject(file)),
          .fontSize = size,
          .alignment = int32_t(alignment),
          .lineSpacing = lineSpacing};
}

ChatTextBlock::ChatTextBlock(const std::string& content, float maxWidth, const FontData& fontSettings, Color fontColor)
    : TextBlock(content, std::nullopt, maxWidth, fontSettings, fontColor) {}

// The order matters: link data is cut off before the loudspeaker is added, or a sign at the end
// would be cut with it, and the name comes last so that it stands in front of both.
Ref<ChatTextBlock> ChatTextBlock::CreateBlock(const Message& message, float maxWidth, Color fontColor, bool showName,
                                              float lineSpacing, TextAlignment textAnchor) {
  SCRIPTED_STATIC(ChatTextBlock, CreateBlock, message, maxWidth, fontColor, showName, lineSpacing, textAnchor);
  std::string text = shownText(message);
  // Asked before the cut, because takeMessage must know whether the message had a separator at
  // first. It also guards the substr below, which would throw if rfind had found nothing.
  const bool mayHaveLinks = hasBar(text);
  if (const size_t bar = text.rfind(chatMarkup::kDataSeparator);
      mayHaveLinks && !chatMarkup::dataStringsOf(std::string_view(text).substr(bar)).empty())
    text.resize(bar);
  // The loudspeaker stands before the words of one's own message and behind those of others.
  if (message->msg_type == ChatContentType::Voice)
    text.insert(ChatInfoHelper::IsSelf(message) ? 0 : text.size(), chatMarkup::kLoudspeaker);
  if (showName && !ChatInfoHelper::IsSystem(message)) text = "#,name#" + text;  // no name replaces these signs

  const auto block = make<ChatTextBlock>(text, maxWidth, fontOf(24, textAnchor, lineSpacing), fontColor);
  // Must come before Build: createLink looks into LinkWrapperList, and without it the links would
  // find no data.
  block->takeMessage(message, mayHaveLinks);
  block->Build();
  return block;
}

void ChatTextBlock::takeMessage(const Message& message, bool mayHaveLinks) {
  // With a separator the link data decides, and LinkWrapperList stays empty if none can be made.
  // Without one, only the message type InvalidItem marks the item links as invalid; otherwise the
  // field keeps its default, true.
  if (mayHaveLinks) {
    const auto links = ofPlayer<ChatData>()->ChatLinkData->CreateChatLinkInfo(message);
    if (links) LinkWrapperList = links->linkWrapperList;
    IsExsitLinkDataString = LinkWrapperList && LinkWrapperList->size() > 0;
  } else {
    IsItemLinksValid = message->msg_type != ChatContentType::InvalidItem;
  }
  SendDbid = message->send_dbid;
  SendServerId = message->send_sever_id;
  SendLv = message->send_level;
  ChannelId = int32_t(message->channel_id);
  if (message->msg_type == ChatContentType::Voice) VoiceId = message->voice_id.str();
}

// ---- Its parts

std::vector<TextBlock::Span> ChatTextBlock::FindGraphics() const {
  // The spans come from the same tokensOf that CreateOtherElement uses to tell the kinds apart, so
  // both agree on what is a graphic.
  std::vector<Span> spans;
  for (const auto& token : chatMarkup::tokensOf(Content)) spans.push_back({token.at, token.length});
  return spans;
}

Ref<ContentElement> ChatTextBlock::CreateOtherElement(const std::string& match) {
  SCRIPTED(CreateOtherElement, match);
  // The match has to hold at least one token, as the spans of FindGraphics do; at(0) throws on a
  // text without any.
  switch (chatMarkup::tokensOf(match).at(0).kind) {
    case chatMarkup::Token::Emoji: return make<ChatEmojiElement>(match);
    case chatMarkup::Token::Loudspeaker: return make<ChatLoudspeakerElement>(match);
    case chatMarkup::Token::Link: return createLink(match);
  }
  return nullptr;
}

// Each link takes its place in the list, whatever it is.
Ref<ContentElement> ChatTextBlock::createLink(const std::string& token) {
  // The index is taken before the type is known, so links that use no wrapper count too: in item,
  // market, guild the guild link reads entry 2. If the list is missing or too short, the wrapper
  // is null.
  const auto link = GetLinkWrapper(GetLinkWrapperIndex());
  switch (chatMarkup::linkTypeOf(token)) {
    case ChatLinkType::Item: return make<ChatItemLinkElement>(token, cast<ChatItemLinkWrapper>(link));
    case ChatLinkType::Voice: return make<ChatVoiceElement>(token);
    case ChatLinkType::Guild: return make<ChatGuildLinkElement>(cast<ChatGuildLinkWrapper>(link));
    case ChatLinkType::TeamInvite: return make<ChatTeamInviteLinkElement>(cast<ChatTeamInviteLinkWrapper>(link));
    case ChatLinkType::SharePosition: return make<ChatSharePosLinkElement>(cast<ChatSharePosLinkWrapper>(link));
    case ChatLinkType::LotteryNotice:
      return make<ChatLotteryNoticeLinkElement>(token, cast<ChatLotteryNoticeLinkWrapper>(link));
    case ChatLinkType::Market: return make<ChatMarketLinkElement>(token);
    case ChatLinkType::PlayerName: return make<ChatPlayerNameLinkElement>(cast<ChatPlayerNameLinkWrapper>(link));
    // A type without an element of its own is shown as text.
    default: return CreateTextElement(token);
  }
}

// All texts of a line are as high as its highest part, against which they are centred.
Ref<TextLine> ChatTextBlock::CreateTextLine(const Ref<TextLine>& previousLine, float width) {
  SCRIPTED(CreateTextLine, previousLine, width);
  const auto line = TextBlock::CreateTextLine(previousLine, width);
  for (int i = 0; line && i < line->DisplayObject->childCount(); i++) {
    eng::Node& part = *line->DisplayObject->child(i);
    if (part.get<eng::Text>() && part.makeRect().height() < line->Height) part.makeRect().setHeight(line->Height);
  }
  return line;
}

Ref<ChatLinkBaseWrapper> ChatTextBlock::GetLinkWrapper(int32_t index) const {
  SCRIPTED(GetLinkWrapper, index);
  return LinkWrapperList && index < int32_t(LinkWrapperList->size()) ? (*LinkWrapperList)[size_t(index)] : nullptr;
}
void ChatTextBlock::AddItemLink(const std::string& request) {
  SCRIPTED(AddItemLink, request);
  itemLinks_.push_back(request);
}
std::string ChatTextBlock::GetItemLink(int32_t index) const {
  SCRIPTED(GetItemLink, index);
  // An index below 0 or past the last request gives an empty text instead of failing.
  return index >= 0 && index < int32_t(itemLinks_.size()) ? itemLinks_[size_t(index)] : "";
}

Color ChatTextBlock::GetChannelFontColor(int32_t channel) {
  SCRIPTED_STATIC(ChatTextBlock, GetChannelFontColor, channel);
  switch (channel) {
    case public_config::CHANNEL_ID_VICINITY: return ColorDefine::GetColorById(ColorDefine::COLOR_ID_CHAT_NEARBY);
    case public_config::CHANNEL_ID_WORLD: return ColorDefine::GetColorById(ColorDefine::COLOR_ID_CHAT_WORLD);
    case public_config::CHANNEL_ID_TEAM: return ColorDefine::GetColorById(ColorDefine::COLOR_ID_CHAT_TEAM);
    case public_config::CHANNEL_ID_PRIVATE: return ColorDefine::GetColorById(ColorDefine::COLOR_ID_CHAT_PRIVATE);
    default: return ColorDefine::GetColorById(ColorDefine::COLOR_ID_CHAT_ALL);
  }
}
Vec2 ChatTextBlock::GetChatLinkContentSize(const std::string& content) {
  const Vec2 size = GetTextContentSize(content);
  // Adding one after floor leaves spare width even for whole numbers: 120.4 and 120.0 both become
  // 121, where rounding up would leave 120.0 without any.
  return {std::floor(size.x) + 1, size.y};
}
std::string ChatTextBlock::GetLinkContentWithoutSendTime(const Message& message) {
  SCRIPTED_STATIC(ChatTextBlock, GetLinkContentWithoutSendTime, message);
  return ChatContentUtils::GetLinkContentWithoutSendTime(message->msg.str());
}

// ---- Small forms

Ref<ContentElement> SmallChatTextBlock::CreateOtherElement(const std::string& match) {
  // Only the faces differ from the large form; links and loudspeakers are made by the base class.
  if (chatMarkup::tokensOf(match).at(0).kind == chatMarkup::Token::Emoji) return make<MiniChatEmojiElement>(match);
  return ChatTextBlock::CreateOtherElement(match);
}

// Here nobody plays a voice: a tap on its words opens the chat, like one on any line.
Ref<ContentElement> MainUIChatTextBlock::CreateOtherElement(const std::string& match) {
  SCRIPTED(CreateOtherElement, match);
  const bool isVoice = chatMarkup::linkTypeOf(match) == ChatLinkType::Voice;
  return isVoice ? CreateTextElement(chatMarkup::linkTextOf(match)) : SmallChatTextBlock::CreateOtherElement(match);
}

// Cuts at the first separator, whatever follows it, while CreateBlock cuts at the last and only if
// data follows. With separators at 5 and 12 the first 5 bytes stay; without one find gives npos
// and the whole text stays.
static std::string beforeBar(const std::string& text) { return text.substr(0, text.find(chatMarkup::kDataSeparator)); }

Ref<MainUIChatTextBlock> MainUIChatTextBlock::CreateMainUIBlock(const Message& message, float maxWidth, Color fontColor,
                                                                bool isShowName, bool isAddEllipsisSign) {
  SCRIPTED_STATIC(MainUIChatTextBlock, CreateMainUIBlock, message, maxWidth, fontColor, isShowName, isAddEllipsisSign);
  constexpr int32_t kNameText = 12035, kRedEnvelopeText = 377172;
  // The uncut text is kept, since hasBar has to see the separator that beforeBar removes.
  const std::string whole = shownText(message);
  std::string text = beforeBar(whole);
  // For a red envelope the sentence with the sender's name replaces the text; for other types the
  // name goes in front of it. Without a sender's name the text stays as it is, even for a red
  // envelope.
  if (isShowName && !message->send_name.isEmpty())
    text = message->msg_type == public_config::CHAT2_MSG_TYPE_RED_ENVELOPE
               ? ExtensionUtil::ToLanguage(kRedEnvelopeText, message->send_name)
               : ExtensionUtil::ToLanguage(kNameText, message->send_name) + text;
  const auto block = make<MainUIChatTextBlock>(text, maxWidth, fontOf(19, TextAlignment::UpperLeft), fontColor);
  block->takeMessage(message, hasBar(whole));
  block->Build();
  return block;
}

Ref<MiniChatTextBlock> MiniChatTextBlock::CreateMiniBlock(const Message& message, float maxWidth, Color fontColor,
                                                          bool isShowName, bool isAddEllipsisSign) {
  SCRIPTED_STATIC(MiniChatTextBlock, CreateMiniBlock, message, maxWidth, fontColor, isShowName, isAddEllipsisSign);
  const std::string whole = shownText(message);
  std::string text = beforeBar(whole);
  if (isShowName) text = fmt("{0}：{1}", ChatInfoHelper::IsSystem(message) ? "系统" : "", text);
  const auto block = make<MiniChatTextBlock>(text, maxWidth, fontOf(24, TextAlignment::UpperLeft), fontColor);
  block->takeMessage(message, hasBar(whole));
  // ShowContent reads this flag, so it is set before Build.
  block->IsAddEllipsisSign = isAddEllipsisSign;
  block->Build();
  return block;
}

void MiniChatTextBlock::ShowContent() {
  SCRIPTED(ShowContent);
  // Just one line is made, by the method of TextBlock itself, so labels aren't stretched to the
  // line's height here. A CurrentElement left after it means that content remains, and only then
  // do the dots appear.
  if (const auto line = TextBlock::CreateTextLine(nullptr, MaxWidth())) {
    lineList_.push_back(line);
    if (IsAddEllipsisSign && CurrentElement()) endWithEllipsis(*line->DisplayObject);
  }
  DoLineListLayout();
}

// Two narrow characters make room for it, or a wide one. A face stays.
void MiniChatTextBlock::endWithEllipsis(eng::Node& line) const {
  const auto label = line.childCount() ? line.child(line.childCount() - 1)->get<eng::Text>() : nullptr;
  if (!label || contains(label->node().name, "graphic")) return;
  // In UTF-16 a common Chinese character is one unit, so the units can be counted as characters;
  // in UTF-8 it would be three bytes.
  std::u16string text = toU16(label->text());
  // The last character alone decides: "hello" becomes "hel...", "你好啊" becomes "你好...". A label of
  // one character gives way to the dots entirely, which also keeps the subtraction of 2 from going
  // below zero.
  if (text.size() > 1) {
    const bool isNarrow = text.back() < 0x80;
    text.resize(text.size() - (isNarrow ? 2 : 1));
  } else {
    text.clear();
  }
  label->text(fromU16(text) + "...");
}
