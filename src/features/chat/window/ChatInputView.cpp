/*
 * Runs the typing side of the chat bar. Refresh turns it to a channel and a partner, and the later
 * steps read those two. A typed message goes from OnClickSend to sendText, which has mayWrite
 * judge it, then through send, which masks it and picks its type, and deliver, which hands it to
 * ChatManager. Item links are held twice, as text in the field and as entries in links_, and both
 * must keep the same order for the items to go out. A shared position goes straight to
 * ChatManager, with a pause of its own.
 */
#include "features/chat/window/ChatInputView.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/public_config.h"
#include "events/ChatEvents.h"
#include "features/chat/ChatContentUtils.h"
#include "features/chat/ChatManager.h"
#include "features/social/TeamData.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "storage/SystemConfig.h"
#include "tables/boss/lineBossHelpers.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/instanceTables.h"
#include "tables/instance/map_helper.h"
#include "tables/system/GlobalParams.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(ChatInputView)

constexpr int32_t kTooLongTip = 212;

static void refuse(int32_t tip, const std::vector<Value>& arguments = {}) {
  SystemInfoManager::Instance()->Show(tip, arguments);
}
static bool isCrossChannel(int32_t channel) {
  return channel == public_config::CHANNEL_ID_CROSS || channel == public_config::CHANNEL_ID_LITTLE_CROSS;
}

void ChatInputView::OnCreate() {
  INTERVAL_WORLD_CHAT_CD = uint32_t(chatParam([] { return int32_t(GlobalParams::GetChatWorldCd()); }, 5));
  INTERVAL_CROSS_CHAT_CD = uint32_t(ofPlayer<ChatData>()->ChatCrossCdLimit);
  MAX_CHAR_COUNT = chatParam(&GlobalParams::GetChatMsgMaxCharCount, MAX_CHAR_COUNT);
  CHAT_WORLD_LEVEL_LIMIT = chatParam(&GlobalParams::GetChatWorldLevelLimit, 0);
  _input->limit = MAX_CHAR_COUNT;
  _input->onSelect.AddListener(bind(this, &ChatInputView::onSelected));
  _input->onDeSelect.AddListener(bind(this, &ChatInputView::onDeselected));
  // sendText doesn't look at the cool-down. The disabled button is what holds a message back, so
  // the keyboard's submit has to ask it too.
  _input->onSubmit.AddListener([this](KInputField*) {
    if (_btnSend->usable()) OnClickSend();
  });
  _btnLocationGrey.show(false);
  _btnVoice.show(SystemConfig::GetValueInCfg("IsHideVoiceButton") != "1");
}

void ChatInputView::OnEnable() {
  listen(ChatEvents::SELECT_EMOJI, &ChatInputView::OnSelectEmoji);
  listen(ChatEvents::CHAT_EXHIBIT_ITEM, &ChatInputView::AddItemLink);
  listen(ChatEvents::CLEAR_CHAT_INPUT_DATA, &ChatInputView::onClearRequest);
  enableVoice();
}

void ChatInputView::OnDisable() {
  disableVoice();
  _input->text("");
}

// The channel is stored first, because showCooldown and refreshButtons read it. With 3 seconds
// left in the world channel, a turn to the team channel frees the button at once.
void ChatInputView::Refresh(int32_t channel, uint64_t playerDbid) {
  SCRIPTED(Refresh, channel, playerDbid);
  _channel = channel;
  _playerDbid = playerDbid;
  showHint();
  showCooldown();
  refreshButtons();
}

// ---- Writing

bool ChatInputView::hasRoomFor(const std::string& text) const {
  // Counts each UTF-16 unit once, while mayWrite counts those above 127 twice, so a text with room
  // here may still be refused on sending.
  return u16len(_input->text()) + u16len(text) <= MAX_CHAR_COUNT;
}
// The properties of all things travel together, and a table takes no longer text.
bool ChatInputView::hasRoomBeside(const Ref<ChatItemLinkWrapper>& link) const {
  constexpr size_t kMostBytes = 999;
  // Tries it out on a new list, so links_ stays as it was. A result of exactly 999 bytes still
  // passes.
  const ChatLinks all = linkedThings();
  all->items.push_back(link);
  return ChatData::CreateInstanceObjs(all).size() <= kMostBytes;
}
ChatLinks ChatInputView::linkedThings() const {
  const auto things = make<ChatLinks::Target>();
  for (const auto& link : links_) things->items.push_back(link->linkWrapper);
  return things;
}
// Adds at the end, so a new link comes after the earlier ones, in the text as in links_. The caret
// is counted in UTF-16 units, not in bytes.
void ChatInputView::append(const std::string& text) {
  _input->text(_input->text() + text);
  _input->caret(u16len(_input->text()));
}

void ChatInputView::SetContent(const std::string& content) {
  SCRIPTED(SetContent, content);
  if (content.empty() || !hasRoomFor(content)) return;
  _input->text("");
  append(content);
  showHint();
}

// Two bars may be open, one under the other: only the upper one takes what is picked.
bool ChatInputView::isUppermost() const {
  const auto panels = PanelManager::Instance();
  // A bar outside the Chat panel always answers yes. The one inside gives way while
  // FriendChatPanel shows and lies above it.
  const bool isInWindow = panels->GetPanelName(&node()) == PanelName::Chat;
  return !isInWindow || !panels->IsPanelShowing(PanelName::FriendChatPanel) ||
         panels->IsUpper(PanelName::Chat, PanelName::FriendChatPanel);
}

void ChatInputView::AddItemLink(const Ref<ChatItemLinkWrapper>& link) {
  SCRIPTED(AddItemLink, link);
  const std::string text = ChatData::CreateLinkContentByChatLinkBaseWrapper(link);
  if (!isUppermost() || !hasRoomFor(text)) return;
  // Has to come before the size check, so that deleted links don't use up the 999 bytes, and
  // before the new entry, so that links_ follows the text again.
  dropLostLinks();
  if (!hasRoomBeside(link)) return refuse(kTooLongTip);
  append(text);
  const auto added = make<ChatInputLinkInfo>();
  added->content = text;
  added->linkWrapper = link;
  links_.push_back(added);
  showHint();
}

void ChatInputView::OnSelectEmoji(int32_t index) {
  SCRIPTED(OnSelectEmoji, index);
  const std::string text = fmt("[E{0}]", index);
  if (!isUppermost() || !hasRoomFor(text)) return;
  append(text);
  showHint();
}

// The player may have deleted some of the links. Those that are left stand in the order of the text.
void ChatInputView::dropLostLinks() {
  const auto inText = ofPlayer<ChatData>()->ChatLinkData->GetLinkMatchList(_input->text());
  if (inText.size() >= links_.size()) return;
  // Walks both lists together. With A, B and C in links_ and A and C in the text, A matches and
  // next moves on to C; B doesn't match C and goes; C matches and stays. next is captured by
  // reference, as the algorithm may copy the function.
  size_t next = 0;
  std::erase_if(links_, [&](const auto& link) {
    const bool isThere = next < inText.size() && inText[next] == link->content;
    next += isThere;
    return !isThere;
  });
}

bool ChatInputView::IsItemLinksValid(const std::string& text) const {
  const auto inText = ofPlayer<ChatData>()->ChatLinkData->GetLinkMatchList(text);
  // True for the same links in the same order, letter for letter. One missing, changed or added by
  // hand makes it false, and send then leaves the item data out.
  return std::ranges::equal(inText, links_, {}, {}, &ChatInputLinkInfo::content);
}

void ChatInputView::onClearRequest() {
  if (isUppermost()) clear();
}
void ChatInputView::clear() {
  _input->text("");
  showHint();
}
void ChatInputView::showHint() { hint_.show(trimmed(_input->text()).empty() && !_input->editing()); }
void ChatInputView::OnClickHint() {
  SCRIPTED(OnClickHint);
  hint_.show(false);
  _input->edit();
}

// ---- Sending

void ChatInputView::OnClickSend() {
  SCRIPTED(OnClickSend);
  const int64_t mutedUntil = Global::GetNoSpeakTime();
  // 0 means not muted, and so does a time from 1 up to the second before now. With the server at
  // 1000, 999 may speak, while 1000, 1001 and a negative time are muted. The setting "1" lets the
  // message go on to sendText.
  const bool isMuted = mutedUntil != 0 && !(mutedUntil >= 1 && mutedUntil < Global::serverTimeStampSecond()) &&
                       SystemConfig::GetValueInCfg("IsCloseNoSpeakTips") != "1";
  if (isMuted) return ExtensionUtil::Show(PanelName::ForbiddenComplaint);
  ExtensionUtil::Close(PanelName::ChatEmoji);
  sendText();
}

void ChatInputView::sendText() {
  const std::string text = _input->text();
  if (!mayWrite(text)) return;
  send(text);
  startCooldown();
  // Not before send, which reads links_ to build the message.
  links_.clear();
  clear();
}

// Shows the tip of the first rule that fails and looks no further. A GM message is excused from
// the level, but not from the team, the length or the styles.
bool ChatInputView::mayWrite(const std::string& text) {
  constexpr int32_t kStyleTip = 34907, kEmptyTip = 211;
  if (!ofPlayer<ChatData>()->IsGmMsg(text) && !hasLevel(_channel)) return false;
  if (!hasTeam(_channel)) return false;
  const std::u16string units = toU16(text);
  // Units above 127 count twice. With a limit of 60, 30 Chinese characters just fit and 31 make
  // 62. An emoji made of a surrogate pair counts 4.
  const auto wide = std::ranges::count_if(units, [](char16_t unit) { return unit > 127; });
  if (std::ssize(units) + wide > MAX_CHAR_COUNT) return refuse(kTooLongTip), false;
  // Matches the beginnings of tags, so "<b" also catches "<bag". "a < b" passes, because of the
  // space.
  for (const std::string_view style : {"<size", "<color", "<b", "<i", "</"})
    if (contains(text, style)) return refuse(kStyleTip), false;
  if (text.empty()) refuse(kEmptyTip);
  return !text.empty();
}

// A season has levels of its own, which the scripts know.
bool ChatInputView::hasLevel(int32_t channel) const {
  constexpr int32_t kLevelTip = 33552;
  // Outside a season just the world channel asks for a level; in the others 0 lets everyone pass.
  // In a season the script's figure replaces this one, also for the world channel.
  int32_t least = channel == public_config::CHANNEL_ID_WORLD ? CHAT_WORLD_LEVEL_LIMIT : 0;
  if (GameOfTheSeasonManager::IsInSeason())
    least = callOn<int32_t>(newScriptData("LuaChatDataManager"), "S_CheckChannelCanSendLv", channel);
  if (int32_t(PlayerAvatar::Player()->level()) >= least) return true;
  refuse(kLevelTip, {least});
  return false;
}

bool ChatInputView::hasTeam(int32_t channel) {
  constexpr int32_t kNoTeamTip = 36842;
  if (channel != public_config::CHANNEL_ID_TEAM || ofPlayer<TeamData>()->teamId() != 0) return true;
  refuse(kNoTeamTip);
  return false;
}

// What the player has typed can't pass for a link or for link data.
void ChatInputView::send(const std::string& typed) {
  // The inner calls run first: a typed backslash and n becomes a line break, then each "|" becomes
  // "*", and ReplacePlayerInputSendTime gets the result.
  const std::string text =
      ChatContentUtils::ReplacePlayerInputSendTime(replace(replace(typed, "\\n", "\n"), "|", "*"), "*");
  // Kept apart from text, in which the links must stay readable for IsItemLinksValid and
  // CreateLinkMsg.
  const std::string harmless = ofPlayer<ChatData>()->ChatLinkData->ReplacePlayerInputLinkType(text, "*");
  const bool hasPartner = _channel == public_config::CHANNEL_ID_PRIVATE || _channel == public_config::CHANNEL_ID_GSKF;
  const uint64_t partner = hasPartner ? _playerDbid : 0;
  if (links_.empty()) return deliver(harmless, ChatContentType::Text, partner, "");
  // Links that no longer agree with links_ go out as masked text marked InvalidItem, with no
  // object data.
  if (!IsItemLinksValid(text)) return deliver(harmless, ChatContentType::InvalidItem, partner, "");
  const ChatLinks links = linkedThings();
  deliver(ChatData::CreateLinkMsg(text, links, true), ChatContentType::Item, partner,
          ChatData::CreateInstanceObjs(links));
}

void ChatInputView::deliver(const std::string& content, uint8_t contentType, uint64_t partner,
                            const std::string& objectStr) {
  // A private message that scripts hold back ends here. sendText isn't told, and empties the field
  // as usual.
  if (_channel == public_config::CHANNEL_ID_PRIVATE && !CheckSendOfflineMsg()) return;
  ChatManager::Instance()->RequestSendTextToPlayer(_channel, content, partner, contentType, objectStr, "");
}

bool ChatInputView::CheckSendOfflineMsg() {
  SCRIPTED(CheckSendOfflineMsg);
  return true;
}

// ---- Cool-downs

uint32_t ChatInputView::nextSendTime() const {
  // 0 stands for a channel without a cool-down: it always lies in the past.
  if (_channel == public_config::CHANNEL_ID_WORLD) return _nextSendWorldChatTime;
  return isCrossChannel(_channel) ? _nextSendCrossChatTime : 0;
}

// The ends are kept as server times, so they run on while the bar shows another channel. Sent at
// 1000 with 5 seconds, the next may go at 1005. Both cross channels share one time.
void ChatInputView::startCooldown() {
  const uint32_t now = Global::serverTimeStampSecond();
  if (_channel == public_config::CHANNEL_ID_WORLD) _nextSendWorldChatTime = now + INTERVAL_WORLD_CHAT_CD;
  if (isCrossChannel(_channel)) _nextSendCrossChatTime = now + INTERVAL_CROSS_CHAT_CD;
  showCooldown();
}

// Runs once a second while there is something to count.
void ChatInputView::showCooldown() {
  constexpr int32_t kSendText = 12029, kSecondsText = 12030;
  // Signed, because a past time would wrap round in unsigned arithmetic and lock the button: 0
  // less 1000 must be -1000. It is worked out from the server's clock each time, so late ticks
  // don't add up.
  const int64_t left = int64_t(nextSendTime()) - Global::serverTimeStampSecond();
  if (left > 0) {
    _btnSend->SetButtonDisable(false);
    _txtSend->text(ExtensionUtil::ToLanguage(kSecondsText, left));
    return startTimer(1000, 0, &ChatInputView::showCooldown);
  }
  stopTimer(&ChatInputView::showCooldown);
  _txtSend->text(ExtensionUtil::ToLanguage(kSendText));
  _btnSend->SetButtonActive();
}

// Shared places and spoken words have a pause of their own, which the button doesn't show.
bool ChatInputView::CheckSendWorldChatCd(int32_t channel) {
  if (channel != public_config::CHANNEL_ID_WORLD) return true;
  const uint32_t now = Global::serverTimeStampSecond();
  // A clock that has gone back gives 0 rather than a huge unsigned number. Last at 100 with 5
  // seconds, 104 is refused and 105 goes.
  const uint32_t passed = now > _lastSendWorldChatTime ? now - _lastSendWorldChatTime : 0;
  if (passed < INTERVAL_WORLD_CHAT_CD) return false;
  // Asking uses up the turn, so ask only when about to send.
  _lastSendWorldChatTime = now;
  return true;
}

// ---- The buttons beside the text

void ChatInputView::refreshButtons() {
  // On a cross channel the place button gives way to one of the other two, chosen by whether cross
  // chat is blocked already.
  const bool isCross = isCrossChannel(_channel), isHidden = ofPlayer<ChatData>()->IsForbiddenCrossChat;
  _btnLocation.show(!isCross);
  _btnForbidden.show(isCross && !isHidden);
  _btnCancelForbidden.show(isCross && isHidden);

  const bool isService = _channel == public_config::CHANNEL_ID_GSKF;
  for (const auto* button : {&_btnChatBag, &_btnVoice, &_btnEmoji}) setUsable(**button, !isService);
  const int32_t instance = GameSceneManager::GetInstance()->curInstanceID();
  const int32_t map = instance ? GameData::instance_helper::GetChapterType(instance) : 0;
  const bool isCampMap =
      map == GameData::ChapterType::CrossManorCamp || GameData::instance_helper::IsSeasonCrossManorChapterType(map);
  // The camp channel takes a position from camp maps alone; the others, except GSKF, take one from
  // any map but DevilCrack. The map is read when this runs, so a change of map shows at the next
  // Refresh.
  setUsable(*_btnLocation, _channel == public_config::CHANNEL_ID_CROSS_CAMP
                               ? isCampMap
                               : !isService && map != GameData::ChapterType::DevilCrack);
}

void ChatInputView::OnClickForbidden() {
  SCRIPTED(OnClickForbidden);
  ofPlayer<ChatData>()->SaveCrossChatForbidden(ChatForbiddenStatus::Forbidden);
  refreshButtons();
}
void ChatInputView::OnClickCancelForbidden() {
  SCRIPTED(OnClickCancelForbidden);
  ofPlayer<ChatData>()->SaveCrossChatForbidden(ChatForbiddenStatus::Permission);
  refreshButtons();
}

void ChatInputView::togglePicker(int32_t picker, int32_t other, const eng::Component& button) {
  const auto isOpen = [](int32_t panel) { return PanelManager::Instance()->IsPanelShowing(panel); };
  if (isOpen(other)) ExtensionUtil::Close(other);
  isOpen(picker) ? ExtensionUtil::Close(picker) : ExtensionUtil::Show(picker, button.node().pos());
}
void ChatInputView::OnClickEmoji() {
  SCRIPTED(OnClickEmoji);
  togglePicker(PanelName::ChatEmoji, PanelName::ChatBag, *_btnEmoji);
}
void ChatInputView::OnClickChatBag() {
  SCRIPTED(OnClickChatBag);
  togglePicker(PanelName::ChatBag, PanelName::ChatEmoji, *_btnChatBag);
}

// ---- Where the player is

constexpr int32_t kNotAcrossServersTip = 12043;

void ChatInputView::OnClickLocationGrey() {
  SCRIPTED(OnClickLocationGrey);
  if (isCrossChannel(_channel)) TessikUtils::FloatTips(kNotAcrossServersTip);
}

void ChatInputView::OnClickLocation() {
  SCRIPTED(OnClickLocation);
  constexpr int32_t kNotHereTip = 61902;
  const auto scene = GameSceneManager::GetInstance();
  const auto player = PlayerAvatar::Player();
  if (scene->IsStigMataMine()) return;
  if (isCrossChannel(_channel)) return TessikUtils::FloatTips(kNotAcrossServersTip);
  if (!CheckSendWorldChatCd(_channel)) return;
  const int32_t instance = GameData::map_helper::GetInstanceIDByMapID(scene->curMapID());
  const int32_t type = GameData::instance_helper::GetChapterType(instance);
  // A type that the table doesn't list may be shared; so may a listed one whose coordinate_share
  // isn't 1. Contains guards GetConfig.
  if (GameData::inst_type_operate_helper::Contains(type) &&
      GameData::inst_type_operate_helper::GetConfig(type)->coordinate_share() == 1)
    return refuse(kNotHereTip);
  const auto place = make<ChatSharePosLinkWrapper>(placeText(instance, player->position()), scene->curMapID(),
                                                   int32_t(player->curLine), player->position(),
                                                   GameOfTheSeasonManager::IsInSeason() ? 1 : 0);
  // Goes past sendText, so the typed text and the button's cool-down stay as they are.
  ChatManager::Instance()->RequestInviteLinkSendChat(
      _channel, _playerDbid, make<ChatLinks::Target>(std::vector<Ref<ChatLinkBaseWrapper>>{place}));
}

// Some places go by the boss who lives there.
std::string ChatInputView::placeText(int32_t instance, Vec3 position) const {
  using namespace GameData;
  constexpr int32_t kCoordinatesText = 12034, kWaterText = 308572, kPriesthoodText = 306135, kFireText = 305153,
                    kForgetText = 339133;
  const auto text = [](int32_t id, const auto&... arguments) { return ExtensionUtil::ToLanguage(id, arguments...); };
  const std::string name = instance_helper::GetInstName(instance);
  const std::string coordinates =
      text(kCoordinatesText, roundEven<int32_t>(position.x), roundEven<int32_t>(position.z));
  // In the first three cases a missing row leads to the plain form at the end, the instance's name
  // and the coordinates.
  switch (instance_helper::GetChapterType(instance)) {
    case ChapterType::WaterDungeionBoss:
      if (const auto boss = waterdungeoon_boss_helper::GetWaterDungeonCfgByInstId(instance))
        return text(kWaterText, boss->type(), text(boss->name())) + coordinates;
      break;
    case ChapterType::PriesthoodBoss:
      if (const auto boss = priesthood_boss_helper::GetPriesthoodCfgByInstId(instance))
        return text(kPriesthoodText, boss->type(), text(boss->name())) + coordinates;
      break;
    case ChapterType::MagicFireBoss:
      if (const auto boss = magic_fire_helper::GetMagicFireCfgByInstId(instance))
        return text(kFireText, boss->stairs(), text(boss->name())) + name + coordinates;
      break;
    case ChapterType::ForgetBoss: {
      const auto boss = forget_boss_helper::GetForgetBossCfgByInstId(instance);
      return boss ? text(kForgetText, PlayerAvatar::Player()->name(), text(boss->name()), coordinates) : "";
    }
  }
  return name + coordinates;
}
