/*
 * Shows recent chat in two strips, each with its own channel filter. A message comes from the
 * stored chat or from an event, passes the filter, and is shown at once or joins a queue. A line
 * that overflows the strip starts a roll, which update() carries on frame by frame; when it ends,
 * the oldest line may go and the next waiting message gets its turn. Until the font has loaded and
 * begin() has run, the queue only collects.
 */
#include "ui/hud/main/ChatView.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/ChatEvents.h"
#include "features/chat/ChatMainUIItem.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/ParamCells.h"
#include "ui/LoadingContentManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/lists/ListLayoutComponent.h"
#include "world/player/ofPlayer.h"

namespace ModuleMainUI {

using ModuleChat::ChatMainUIItem;
using TessikEngine::Events::Event;

DESCRIBE(ChatContentView, ChatView)

void ChatView::OnCreate() {
  // SetChannelList reads the stored chat at once, but without the font those messages only queue;
  // update() shows them after begin().
  left_->SetChannelList(GameData::ParamCells::list(1528));
  right_->SetChannelList(GameData::ParamCells::list(1529));
  font_.load(LoadingContentManager::FONT_ASSET_PATH(), [this](eng::Font*) {
    left_->begin();
    right_->begin();
    WelcomToGame();
  });
}

void ChatView::WelcomToGame() {
  SCRIPTED(WelcomToGame);
  constexpr int32_t kWelcomeTip = 33551;
  SystemInfoManager::Instance()->Show(kWelcomeTip);
}

void ChatView::beginAnew() {
  for (ChatContentView* strip : {&*left_, &*right_}) {
    // Empty first, then refill: ReadContent only appends, so the former character's lines would
    // stay above the new ones.
    strip->OnSeasonChange();
    strip->ReadContent();
  }
}

// ---- A strip. It follows the chat also while it is hidden.

void ChatContentView::OnCreate() {
  strip_.node().name = "mask";
  stripHeight_ = strip_.node().makeRect().height();
  list_.node().parent(&strip_.node(), false);
  content().at({});
  list_.node().add<ListLayoutComponent>()->InitListLayoutInfo(KList::TopToDown);
  EventDispatcher::AddEventListener(ChatEvents::RECEIVE_CONTENT, bind(this, &ChatContentView::OnReceiveContent));
  EventDispatcher::AddEventListener(Event<>(SeasonEvent::SwitchBeginEvents),
                                    bind(this, &ChatContentView::OnSeasonChange));
}

void ChatContentView::OnDestroy() {
  EventDispatcher::RemoveEventListener(ChatEvents::RECEIVE_CONTENT, bind(this, &ChatContentView::OnReceiveContent));
  EventDispatcher::RemoveEventListener(Event<>(SeasonEvent::SwitchBeginEvents),
                                       bind(this, &ChatContentView::OnSeasonChange));
}

void ChatContentView::SetChannelList(const Ref<List<int32_t>>& channels) {
  SCRIPTED(SetChannelList, channels);
  channels_ = channels;
  ReadContent();
}

void ChatContentView::ReadContent() {
  SCRIPTED(ReadContent);
  const auto chat = ofPlayer<ChatData>();
  if (!chat) return;
  // Walks a copy, so a change of the stored list during the loop cannot disturb it.
  for (const Message& message : std::vector(chat->GetMainUIChatInfo()->items)) AddNewChatData(message);
}

void ChatContentView::OnReceiveContent(int32_t channel, const Message& message) {
  SCRIPTED(OnReceiveContent, channel, message);
  AddNewChatData(message);
}

void ChatContentView::AddNewChatData(const Message& message) {
  SCRIPTED(AddNewChatData, message);
  constexpr size_t kMostWaiting = 20;
  if (channels_ && !ExtensionUtil::Contains(channels_, int32_t(message->channel_id))) return;
  // The queue must be empty as well: a message arriving between the end of a roll and the next
  // update() would otherwise overtake those that wait.
  if (!isRolling_ && hasFont_ && waiting_.empty()) return show(message);
  // The oldest gives way: with 20 waiting, a 21st message drops the first.
  if (waiting_.size() == kMostWaiting) waiting_.pop_front();
  waiting_.push_back(message);
}

void ChatContentView::show(const Message& message) {
  list_->AddItem<ChatMainUIItem>(message);
  // Any removal comes before the layout and the height test, so both count only the lines that
  // remain.
  if (GameData::global_params_helper::IsNoticeChannelLimit(int32_t(message->channel_id))) limitKillNotices();
  RecalculateItemPosition();
  isRolling_ = heightOfItems() > stripHeight_;
}

// A notice of the system has its id in the place of the sender's name.
void ChatContentView::limitKillNotices() {
  std::vector<int32_t> places;
  const auto items = list_->Items<ChatMainUIItem>();
  for (int32_t i = 0; i < std::ssize(items); i++) {
    const auto id = tryParse<int32_t>(items[i]->record()->send_name.view());
    if (id && GameData::global_params_helper::IsInSystemInfoInLimitList(*id)) places.push_back(i);
  }
  // One removal per call, the oldest match: with a limit of 3, a fourth such notice takes out the
  // first. The indices fit list_ because show() puts only ChatMainUIItem into it.
  if (!places.empty() && std::ssize(places) > GameData::ParamCells::number(1400)) list_->RemoveItemAt(places.front());
}

void ChatContentView::update() {
  if (!isRolling_) {
    if (waiting_.empty() || !hasFont_) return;
    const Message next = waiting_.front();
    waiting_.pop_front();
    return show(next);
  }
  if (CalculateBottomPosition().y - content().at().y > 1) return SetContentY(content().at().y + 1);
  isRolling_ = false;
  // The first line goes only if the others still overflow the strip. With a strip of 60 and lines
  // of 25, three lines roll to about 15 and all stay, since the last two make 50; a fourth rolls
  // to about 40, the last three make 75, so the first is removed and y goes back to 15, which
  // keeps the picture in place.
  if (heightOfItems(1) <= stripHeight_) return;
  list_->RemoveItemAt(0);
  RecalculateItemPosition();
  content().at(CalculateBottomPosition());
}

float ChatContentView::heightOfItems(size_t from) const {
  float height = 0;
  for (size_t i = from; i < list_->ItemList().size(); i++) height += list_->ItemList()[i]->node().makeRect().height();
  return height;
}

Vec2 ChatContentView::CalculateBottomPosition() const {
  SCRIPTED(CalculateBottomPosition);
  return {content().at().x, std::max(heightOfItems() - stripHeight_, 0.f)};
}

void ChatContentView::SetContentY(float y) {
  SCRIPTED(SetContentY, y);
  content().at({content().at().x, y >= content().height() ? content().height() - stripHeight_ : y});
}

bool ChatContentView::CheckCanMoveBottom() const {
  SCRIPTED(CheckCanMoveBottom);
  constexpr float kPadding = 5;
  return CalculateBottomPosition().y - content().at().y <= heightOfItems(list_->ItemList().size() - 1) + kPadding;
}

void ChatContentView::RecalculateItemPosition() {
  SCRIPTED(RecalculateItemPosition);
  Handle(list_.node().get<ListLayoutComponent>())->RecalculateItemPosition();
  list_->RecalculateSize();
}

void ChatContentView::OnSeasonChange() {
  SCRIPTED(OnSeasonChange);
  // channels_ and hasFont_ stay, so new messages go on arriving without another set-up.
  waiting_.clear();
  isRolling_ = false;
  list_->RemoveAll();
  content().at({content().at().x, 0});
  RecalculateItemPosition();
}

void ChatContentView::OnClickDummy() {
  SCRIPTED(OnClickDummy);
  constexpr int32_t kWorldChannel = 11;
  ExtensionUtil::Show(PanelName::Chat, kWorldChannel);
}

}  // namespace ModuleMainUI
