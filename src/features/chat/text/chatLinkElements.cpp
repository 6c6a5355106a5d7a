/*
 * Draws the parts of a chat text that can be tapped and carries out what a tap on them means.
 * Links of the first family flow like text and may be spread over several fragments; those of the
 * second are one label, which subclasses vary through text(), color() and hasShadow(). Both put a
 * button on the fragment that calls the virtual OnContentClick, where each kind acts on the data
 * in link_. Some kinds also ask the surrounding ChatTextBlock, for the sender or for the request
 * that belongs to an item.
 */
#include "features/chat/text/chatLinkElements.h"

#include "combat/movement/MoveManager.h"
#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/log/LoggerHelper.h"
#include "core/texts/ColorDefine.h"
#include "engine/ui/Shadow.h"
#include "events/ActivityEvents.h"
#include "events/ChatEvents.h"
#include "features/chat/ChatManager.h"
#include "features/chat/ChatTextBlock.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/function_helper.h"
#include "features/social/TeamManager.h"
#include "items/BaseItemInfo.h"
#include "items/itemCreators.h"
#include "items/itemTypes.h"
#include "kernel/formats/digests.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "script/lua/Lua.h"
#include "tables/activity/lottery_type_helper.h"
#include "tables/instance/ChapterType.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/map_helper.h"
#include "ui/dialogs/InteractionManager.h"
#include "ui/dialogs/questions.h"
#include "ui/kit/KDummyButton.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/layout/textHelpers.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(ChatLinkElement, ChatGuildLinkElement, ChatTeamInviteLinkElement, ChatSharePosLinkElement,
         ChatPlayerNameLinkElement, ChatLabelElement, ChatItemLinkElement, ChatLotteryNoticeLinkElement,
         ChatMarketLinkElement)

static void showTip(int32_t id, const std::vector<Value>& arguments = {}) {
  SystemInfoManager::Instance()->Show(id, arguments);
}

// ---- Links that flow like text

ChatLinkElement::ChatLinkElement(const Ref<ChatLinkBaseWrapper>& link) : TextElement(link ? link->LinkDesc() : "") {}

void ChatLinkElement::AddFragmentComponent(eng::Node& fragment) {
  SCRIPTED(AddFragmentComponent, fragment);
  TextElement::AddFragmentComponent(fragment);
  // Each fragment gets a button of its own, so a link broken across lines answers on each of its
  // pieces.
  Ref(fragment.add<KDummyButton>())->clicked.add(bind(this, &ChatLinkElement::OnContentClick));
  // Overwritten by each further fragment; the player menu is later placed at the piece that was
  // set up last.
  lastFragment_ = &fragment;
}

// The scripts may know better. Saying yes only closes the question: joining takes place at the guild.
void ChatGuildLinkElement::OnContentClick() {
  SCRIPTED(OnContentClick);
  constexpr int32_t kTitle = 24, kInvitation = 6300491;
  // Asked before anything else: if the scripts return true, they have dealt with the tap and
  // nothing below runs.
  if (callOn<bool>(newScriptData("LuaChatDataManager"), "S_CheckChatLinkExtendClick", link_)) return;
  // Such a link carries the name of a panel in the field for the guild's name. The whole field
  // goes out with the event, and no question is shown.
  if (contains(link_->guildName, "PanelName.MagicrollActivityNewDelegated"))
    return EventDispatcher::TriggerEvent(ActivityEvents::Magicroll_Chat_Delegate, link_->guildName);
  ask({.title = kTitle,
       .text = ExtensionUtil::ToLanguage(kInvitation, link_->builderName, link_->guildName, link_->responseCount),
       .hasCross = false});
}

void ChatTeamInviteLinkElement::OnContentClick() {
  SCRIPTED(OnContentClick);
  constexpr int32_t kNotInSeasonTip = 36843;
  // During the season a tap only shows the tip; no application is sent to the team.
  if (GameOfTheSeasonManager::IsInSeason()) return showTip(kNotInSeasonTip);
  TeamManager::Instance()->ApplyTeam(link_->teamId);
}

void ChatSharePosLinkElement::OnContentClick() {
  SCRIPTED(OnContentClick);
  constexpr int32_t kOnlyOutsideTip = 36844, kOnlyInSeasonTip = 36845;
  const bool isInSeason = GameOfTheSeasonManager::IsInSeason();
  // The type says where the position was shared: 1 in the season, 0 outside. It must match where
  // the player is now. In the season a link of type 0 gives 1 != 0 and the tip that it works only
  // outside.
  if (int32_t(isInSeason) != link_->type) return showTip(isInSeason ? kOnlyOutsideTip : kOnlyInSeasonTip);

  const auto player = PlayerAvatar::Player();
  const int32_t instance = GameData::map_helper::GetInstanceIDByMapID(link_->mapId);
  const int32_t chapterType = GameData::instance_helper::GetChapterType(instance);
  // Checked before the comparison of instances, so a tap here asks to join the sender's group even
  // if the player is already in that instance. The sender is known to the text block, not to the
  // link.
  if (chapterType == GameData::ChapterType::DevilCrack)
    return PlayerAvatar::ActionPlayerRpcCall("group_action_req", int32_t(action_config::ACTION_GROUP_JOIN_REQ),
                                             {instance, int64_t(cast<ChatTextBlock>(TextBlock.get())->SendDbid)});
  // Already in the right instance: the player walks to the position at the present speed.
  if (instance == GameSceneManager::GetInstance()->curInstanceID())
    return player->moveManager->Move(link_->position, player->moveManager->curMoveSpeed(), nullptr, true, false, 0);
  // Stands below the walk on purpose of order: inside such a chapter the link still leads to the
  // position, from elsewhere a tap does nothing.
  if (chapterType == GameData::ChapterType::HolidayTreasure) return;
  MissionManager::Instance()->RequsetEnterMission(instance, false);
  // The player isn't in that instance yet, so no walk starts here. Instance and position are left
  // in statics of the manager, where the next tap of this kind replaces them.
  MissionManager::TARGET_INSTANCE = instance;
  MissionManager::TARGET_POSITION = link_->position;
}

void ChatPlayerNameLinkElement::AddFragmentComponent(eng::Node& fragment) {
  SCRIPTED(AddFragmentComponent, fragment);
  // Has to come first: it creates the text component that is coloured below.
  ChatLinkElement::AddFragmentComponent(fragment);
  // Without a colour above 0 the text keeps the colour it got from the base class.
  if (link_ && link_->colorId > 0) fragment.get<eng::Text>()->color(ColorDefine::GetColorById(link_->colorId));
  fragment.add<Underline>();
}

// A name without a player belongs to the scripts.
bool ChatPlayerNameLinkElement::isTakenByScripts() {
  const auto special = script::lua().globals().table("SpecialLinkElement");
  // The scripts are called only when the player's id is 0. If they answer with an empty text, the
  // tap goes on to the ordinary menu.
  return link_->playerDbid == 0 && !callOn<Text>(special, "OnLinkContentClick", link_->playerName, Ref(this)).isEmpty();
}

void ChatPlayerNameLinkElement::OnContentClick() {
  SCRIPTED(OnContentClick);
  constexpr float kAbove = -150;
  if (isTakenByScripts()) return;
  const auto player = make<CommonPlayerData>();
  player->playerDbid = link_->playerDbid;
  player->playerName = link_->playerName;
  // The menu hangs on the fragment set up last, so for a name broken across two lines it opens at
  // the second piece.
  InteractionManager::Instance()->ShowInteraction(player, lastFragment_.get(), lastFragment_.get(), PanelName::PkRecord,
                                                  0, 0, kAbove);
}

// ---- Links that are one label

Vec2 ChatLabelElement::GetFragmentSize() const {
  SCRIPTED(GetFragmentSize);
  // Measures the same text() that AddFragmentComponent draws, so the room reserved fits the label.
  // A subclass has to return the same text both times.
  return ChatTextBlock::GetChatLinkContentSize(text());
}

void ChatLabelElement::AddFragmentComponent(eng::Node& fragment) {
  SCRIPTED(AddFragmentComponent, fragment);
  label_ = fragment.add<eng::Text>();
  // The shared settings come before the label's own text and colour, which would otherwise be
  // overwritten by them.
  TextBlock::ApplySharedTextSettings(*label_);
  label_->text(text());
  if (const auto own = color()) label_->color(*own);
  if (hasShadow()) {
    const Ref shadow = fragment.add<eng::Shadow>();
    shadow->color(Color::black);
    // One to the right and about 1.73 down, which makes a shadow 2 long: 1 + 3 = 4, and the root
    // of 4 is 2.
    shadow->distance({1, -1.7320508f});
  }
  fragment.add<Underline>();
  Ref(fragment.add<KDummyButton>())->clicked.add(bind(this, &ChatLabelElement::OnContentClick));
}

std::string ChatItemLinkElement::text() const { return link_ ? "【" + link_->LinkDesc() + "】" : ""; }
std::optional<Color> ChatItemLinkElement::color() const {
  return ColorDefine::GetColorById(GetItemLinkQuality());
}
// The name field serves as a mark here: "1" means season, while an ordinary name isn't a number,
// counts as 0 and gives false.
bool ChatItemLinkElement::IsSeasonLink() const { return link_ && parseOrZero<int32_t>(link_->name) == 1; }

void ChatItemLinkElement::AddFragmentComponent(eng::Node& fragment) {
  SCRIPTED(AddFragmentComponent, fragment);
  ChatLabelElement::AddFragmentComponent(fragment);
  // Only normal links take a number from the text block. A tap hands it back to GetItemLink to
  // find the request for this very item, so it has to be taken while the block is being built.
  if (link_ && link_->itemLinkType == ItemLinkType::Normal)
    itemLinkIndex_ = cast<ChatTextBlock>(TextBlock.get())->GetItemLinkIndex();
}

void ChatItemLinkElement::OnContentClick() {
  SCRIPTED(OnContentClick);
  if (!link_) return;
  // A normal link doesn't show its item by itself: the details are requested through ChatManager.
  // The other two kinds carry enough to act at once, and a link of some further kind ignores the
  // tap.
  if (link_->itemLinkType == ItemLinkType::Normal) {
    const std::string request = cast<ChatTextBlock>(TextBlock.get())->GetItemLink(itemLinkIndex_);
    // An empty request means that the block has nothing for this number, and the tap has no
    // effect.
    if (!request.empty()) ChatManager::Instance()->RequestChatItemDetail(request);
  } else if (link_->itemLinkType == ItemLinkType::Achievement) {
    EventDispatcher::TriggerEvent(ChatEvents::ON_CLICK_ACHIEVEMENT_LINK, TextBlock->DisplayObject,
                                  Handle(&label_->node()), link_->achievementId);
  } else if (link_->itemLinkType == ItemLinkType::Item) {
    showItem();
  }
}

void ChatItemLinkElement::showItem() const {
  const auto tips = ToolTipsManager::Instance();
  // With a serialized item in the link, the tip shows that very piece; without one, an item is
  // made from the id alone.
  const auto item = link_->instanceObj.empty()
                        ? ItemInfoCreator::CreateItemInfo(link_->itemId, 0)
                        : ItemInfoCreator::CreateItemInfoByPbCellItem(
                              TessikProtoUtils::ParseProto<PbCellItem>(GetInstanceObj()));
  if (!item) return;
  const bool isOwn = link_->playerDbid == PlayerAvatar::Player()->dbid();
  // Comparing makes sense only with someone else's item, so the player's own gets the plain tip.
  const int32_t showType = isOwn ? EquipTipShowType::Have : EquipTipShowType::HaveAndCompare;
  // Props are shown for comparison whoever owns them. The season mark is passed on for props,
  // mythical animals' equipment and seals; other items go without it.
  if (item->Type() == BagItemType::Prop)
    tips->ShowItemShareTip(item, PanelName::Chat, EquipTipShowType::HaveAndCompare, IsSeasonLink());
  else if (item->Type() == BagItemType::MythAnimalsEquip || item->Type() == BagItemType::Seal)
    tips->ShowItemTip(item, PanelName::Chat, showType, IsSeasonLink());
  else
    tips->ShowItemTip(item, PanelName::Chat, showType);
}

// Cuts off the first character and everything from the last comma on: in "[Name,12]" the comma is
// at 5, so 4 characters from 1 give "Name". As the last comma counts, the name itself may contain
// some.
std::string ChatLotteryNoticeLinkElement::text() const { return Content.substr(1, Content.rfind(',') - 1); }
void ChatLotteryNoticeLinkElement::OnContentClick() {
  SCRIPTED(OnContentClick);
  const auto lottery = link_ ? GameData::lottery_type_helper::GetLotteryTypeConfig(link_->lotteryId) : nullptr;
  // A missing link, an unknown lottery and a closed function all end here without navigation.
  if (lottery && GameData::isOpen(lottery->function_id(), true)) GameData::navigate(lottery->function_id());
}

std::string ChatMarketLinkElement::text() const {
  constexpr int32_t kToMarket = 20104;
  // The label is the same for each such link and comes from the language table, not from the mark
  // in the text.
  return ExtensionUtil::ToLanguage(kToMarket);
}
void ChatMarketLinkElement::OnContentClick() {
  SCRIPTED(OnContentClick);
  constexpr int32_t kMarketFunction = 89, kMarketTab = 91, kClosedTip = 32028;
  const auto market = GameData::function_helper::GetFunction(kMarketFunction);
  // One function decides whether the market is open, another is handed to the panel. If it is
  // closed, the tip names the market in the player's language; without a table row there is no
  // name to show and no tip.
  if (GameData::isOpen(kMarketFunction))
    ExtensionUtil::Show(PanelName::Market, GameData::function_helper::GetFunction(kMarketTab));
  else if (market)
    showTip(kClosedTip, {ExtensionUtil::ToLanguage(market->name())});
}

// ---- What scripts ask of them

uint64_t ChatGuildLinkElement::GetGuildId() const {
  SCRIPTED(GetGuildId);
  // The getters for guilds and player names read link_ directly, so they may be called only on
  // elements that have a link.
  return link_->guildId;
}
uint64_t ChatGuildLinkElement::GetBuilderId() const {
  SCRIPTED(GetBuilderId);
  return link_->builderId;
}
std::string ChatGuildLinkElement::GetBuilderName() const {
  SCRIPTED(GetBuilderName);
  return link_->builderName;
}
std::string ChatGuildLinkElement::GetGuildName() const {
  SCRIPTED(GetGuildName);
  return link_->guildName;
}
int32_t ChatGuildLinkElement::GetResponseCount() const {
  SCRIPTED(GetResponseCount);
  return link_->responseCount;
}
std::string ChatPlayerNameLinkElement::GetPlayerName() const {
  SCRIPTED(GetPlayerName);
  return link_->playerName;
}
uint64_t ChatPlayerNameLinkElement::GetPlayerDbid() const {
  SCRIPTED(GetPlayerDbid);
  return link_->playerDbid;
}
int32_t ChatPlayerNameLinkElement::GetColorId() const {
  SCRIPTED(GetColorId);
  return link_->colorId;
}
std::string ChatLotteryNoticeLinkElement::GetLinkContent() const {
  SCRIPTED(GetLinkContent);
  // The name as displayed, without the id that follows the last comma in the mark.
  return text();
}
std::string ChatItemLinkElement::GetItemLinkLabel() const {
  SCRIPTED(GetItemLinkLabel);
  return text();
}
int32_t ChatItemLinkElement::GetItemLinkQuality() const {
  SCRIPTED(GetItemLinkQuality);
  return valueOf(&ChatItemLinkWrapper::quality, 1);
}
int32_t ChatItemLinkElement::GetItemLinkType() const {
  SCRIPTED(GetItemLinkType);
  return valueOf(&ChatItemLinkWrapper::itemLinkType);
}
int32_t ChatItemLinkElement::GetAchievementId() const {
  SCRIPTED(GetAchievementId);
  return valueOf(&ChatItemLinkWrapper::achievementId);
}
int32_t ChatItemLinkElement::GetItemId() const {
  SCRIPTED(GetItemId);
  return valueOf(&ChatItemLinkWrapper::itemId);
}
int32_t ChatItemLinkElement::GetWingId() const {
  SCRIPTED(GetWingId);
  // Items, wings and titles share the field itemId. The number alone doesn't tell them apart, so a
  // caller has to know the kind of link first.
  return valueOf(&ChatItemLinkWrapper::itemId);
}
int32_t ChatItemLinkElement::GetTitleId() const {
  SCRIPTED(GetTitleId);
  return valueOf(&ChatItemLinkWrapper::itemId);
}
uint64_t ChatItemLinkElement::GetTitleGetTime() const {
  SCRIPTED(GetTitleGetTime);
  return valueOf(&ChatItemLinkWrapper::getTime);
}
uint64_t ChatItemLinkElement::GetPlayerDbid() const {
  SCRIPTED(GetPlayerDbid);
  return valueOf(&ChatItemLinkWrapper::playerDbid);
}
Bytes ChatItemLinkElement::GetInstanceObj() const {
  SCRIPTED(GetInstanceObj);
  // The link holds the item as Base64 text, which is decoded anew at each call. What comes out are
  // the bytes that showItem parses as a PbCellItem.
  return Bytes(fromBase64(valueOf(&ChatItemLinkWrapper::instanceObj)));
}
