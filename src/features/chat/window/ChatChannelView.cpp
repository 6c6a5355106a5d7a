/*
 * Shows one channel's messages as a scrolling list, oldest on top, and keeps the reader's place as
 * rows come and go. OnEnable and each RECEIVE_CONTENT lead through ReadContent to ShowContent,
 * which takes the waiting messages, adds and trims rows, lays them out and then scrolls. OnCreate
 * must have built the scroll view, list and layout before that. The content's y is the scroll
 * offset, 0 at the top and growing downwards, while the rows' own y runs into the negative.
 */
#include "features/chat/window/ChatChannelView.h"

#include "core/GameOfTheSeasonManager.h"
#include "core/log/LoggerHelper.h"
#include "events/ChatEvents.h"
#include "features/chat/ChatData.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/chat/rows/ChatContentItem.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/GlobalParams.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

using GameData::global_params_helper;
using TessikEngine::Events::Event;

DESCRIBE(ChatChannelView)
OPEN_GETTER(ChatChannelView, NewMsgCount,
            static_cast<int32_t (ChatChannelView::*)() const>(&ChatChannelView::NewMsgCount));
// The cast picks the overload that takes a value; the bare name would be ambiguous.
OPEN_SETTER(ChatChannelView, NewMsgCount,
            static_cast<void (ChatChannelView::*)(int32_t)>(&ChatChannelView::NewMsgCount));

// So far from the end still counts as being at the end.
constexpr float kBottomTolerance = 5;

// A derived view may give another type, but it has to be a ChatRow: the methods here read all rows
// as such.
const Type& ChatChannelView::itemType() const { return ModuleChat::ChatContentItem::classType(); }

// ---- Building

eng::Node* ChatChannelView::findTemplate() const {
  // The search starts two levels up, so the view must sit inside a body whose parent holds the
  // template.
  const Handle body = node().parent(), window = body->parent();
  return window->find("Container_liaotianneirong/ScrollView_liebiao");
}

void ChatChannelView::OnCreate() {
  const Handle source = findTemplate();
  eng::Node* copy = eng::spawn(&*source, &node());
  // Each view works on its own copy. It is switched on here because the template itself may be
  // hidden.
  copy->active(true);
  copy->pos(source->pos());
  scrollView_ = copy->getOrAdd<KScrollView>();
  list_ = scrollView_->ContentList();
  list_->SetPadding(2, 1, 5, 1);
  list_->SetGap(5, 0);
  list_->SetDirection(KList::TopToDown, 1, KList::kUnlimited);
  layout_ = list_->node().getOrAdd<ListLayoutComponent>();
  layout_->InitListLayoutInfo(KList::TopToDown);
  // Set before the first message is read, since both the number of rows and NewMsgCount are held
  // to it.
  MAX_ITEM_COUNT = chatParam(&GlobalParams::GetChatMsgNumLimit, MAX_ITEM_COUNT);
  // Held until OnDestroy, because the season may change while the view is hidden and its old rows
  // must go then, too.
  EventDispatcher::AddEventListener(Event<>(SeasonEvent::SwitchBeginEvents),
                                    bind(this, &ChatChannelView::OnSeasonChange));
}

void ChatChannelView::OnDestroy() {
  EventDispatcher::RemoveEventListener(Event<>(SeasonEvent::SwitchBeginEvents),
                                       bind(this, &ChatChannelView::OnSeasonChange));
}

void ChatChannelView::OnEnable() {
  IsForceContentMoveBottom = true;
  // This comes before the reading. Afterwards it would throw away the new character's messages
  // along with the former one's.
  emptyForOtherPlayer();
  ReadContent(ReadContentType::OnEnable);
  listen(ChatEvents::RECEIVE_CONTENT, &ChatChannelView::OnReceiveContent);
  listen(ChatEvents::RESIZE_AFTER_TRANSLATE, &ChatChannelView::onResize);
}

void ChatChannelView::emptyForOtherPlayer() {
  if (character_.hasChanged()) OnSeasonChange();
}

void ChatChannelView::OnSeasonChange() {
  list_->RemoveAll();
  newSeqIds_.clear();
}

void ChatChannelView::onResize() { RecalculateItemPosition(); }

// ---- Messages

void ChatChannelView::OnReceiveContent() { ReadContent(ReadContentType::EventDispatcher); }

void ChatChannelView::ReadContent(ReadContentType readContentType) {
  SCRIPTED(ReadContent, readContentType);
  ShowContent(ofPlayer<ChatData>()->GetChannelChatInfoList(Channel), readContentType);
  // Done after the rows are in, as the wanted one may be among them, and after ShowContent's own
  // scrolling, which would otherwise undo the jump.
  if (readContentType == ReadContentType::OnEnable) SlideToRegressionRedEnvelope();
}

void ChatChannelView::ShowContent(const Ref<ChatMessages>& chatInfoList, ReadContentType readContentType) {
  SCRIPTED(ShowContent, chatInfoList, readContentType);
  // The messages are moved out of the shared list, so a second reading can't add them twice. What
  // arrives while the rows are built waits in the emptied list for the next call.
  const ChatMessages messages(std::exchange(chatInfoList->items, {}));
  if (readContentType == ReadContentType::OnEnable) {
    NewMsgCount(int32_t(messages.size()));
    markNew(messages);
  }
  // Measured before addRows, which may already remove rows from the top. The row is held by a
  // handle because it can be removed itself; then there is no place to keep.
  const Handle<eng::Node> read = lastRowInView();
  const float placeBefore = read ? read->makeRect().at().y : 0;
  addRows(messages);
  limitSystemTips();
  if (messages.size() > 0) RecalculateItemPosition();
  // What he reads holds still though rows leave above it.
  const float risen = read ? read->makeRect().at().y - placeBefore : 0;
  // Suppose 40 units of rows leave above a row at -300. It moves to -260, risen is 40, and an
  // offset of 200 becomes 160, so the row stays at the same height in the window. The offset
  // doesn't go below 0.
  if (risen != 0) SetContentY(std::max(content().at().y - risen, 0.f));
  // This follows the correction, so that a move to the bottom wins over the place that was held.
  RefreshChannelContent(messages);
  ProcessReadNewMsgFlag();
}

void ChatChannelView::markNew(const ChatMessages& messages) {
  newSeqIds_.clear();
  for (const auto& message : messages) newSeqIds_.push_back(message->seq_id);
}

void ChatChannelView::addRows(const ChatMessages& messages) {
  for (const auto& message : messages) {
    // Room is made before each message, not once per batch: at a limit of 30, the thirtieth row
    // stays and the next message pushes out the oldest.
    RemoveBottomItem();
    const int32_t rows = list_->Count();
    try {
      list_->AddItem2(itemType(), Value(message), false);
    } catch (const std::exception&) {
      // Error lines may be uploaded, and the reason can quote what the player wrote: that stays in the log.
      const std::string id = ofPlayer<ChatData>()->ChatLinkData->CreateChatUidStr(message);
      LoggerHelper::Error("a chat line can't be shown, chat id = " + id, false);
      LoggerHelper::Warning(fmt("chat id = {0}: {1}", id, currentErrorMessage()), false);
      // AddItem2 may fail after the row was put in. With 12 rows before, the broken one has index
      // 12 and is taken out again; the loop then goes on with the next message.
      if (list_->Count() > rows) list_->RemoveItemAt(rows);
    }
  }
}

// More rows than the limit aren't kept, so 45 waiting messages count as 30 at a limit of 30.
void ChatChannelView::NewMsgCount(int32_t value) { newMsgCount_ = std::min(value, MAX_ITEM_COUNT); }

// The row that goes is the one at index 0, the oldest and topmost. Its id leaves newSeqIds_ as
// well, so SlideToAppointPoint looks only for new messages that can still have a row. The test for
// 0 rows covers a limit of 0 or less.
void ChatChannelView::RemoveBottomItem() {
  SCRIPTED(RemoveBottomItem);
  if (list_->Count() == 0 || list_->Count() < MAX_ITEM_COUNT) return;
  const auto oldest = list_->Items<ModuleChat::ChatRow>().front()->record();
  if (oldest) std::erase(newSeqIds_, oldest->seq_id);
  list_->RemoveItemAt(0);
}

// Some tips of the system come in crowds. They have their id in the place of the sender's name; a player may be called
// like that, too.
void ChatChannelView::limitSystemTips() {
  if (!global_params_helper::IsNoticeChannelLimit(Channel)) return;
  std::vector<int32_t> tips;
  const auto rows = list_->Items<ModuleChat::ChatRow>();
  for (int32_t i = 0; i < std::ssize(rows); i++) {
    const auto& message = rows[size_t(i)]->record();
    const auto id = message && ChatInfoHelper::IsSystem(message) ? tryParse<int32_t>(message->send_name.view())
                                                                 : std::nullopt;
    if (id && global_params_helper::IsInSystemInfoInLimitList(*id)) tips.push_back(i);
  }
  const int64_t surplus = std::ssize(tips) - global_params_helper::GetSystemInfoInLimitNum();
  // The oldest tips go, and from the back, so that the remaining indexes stay right. Of five tips
  // at a limit of three, the surplus is 2: tips[1] is removed, then tips[0]. With no surplus the
  // loop doesn't run.
  for (int64_t i = surplus - 1; i >= 0; i--) list_->RemoveItemAt(tips[size_t(i)]);
}

void ChatChannelView::ProcessReadNewMsgFlag() { SCRIPTED(ProcessReadNewMsgFlag); }
void ChatChannelView::CheckMsgShow() { SCRIPTED(CheckMsgShow); }

// ---- Scrolling

float ChatChannelView::windowHeight() const { return scrollView_->ScrollRect()->node().makeRect().height(); }

eng::Node* ChatChannelView::lastRowInView() const {
  // This is the window's lower edge measured from the top of the content. At offset 200 and height
  // 400 it is 600: a row at -560 begins above it, one at -640 doesn't. Searching from the newest
  // row gives the lowest that qualifies.
  const float bottom = content().at().y + windowHeight();
  for (int32_t i = list_->Count(); i-- > 0;)
    if (eng::Node& row = list_->Item(i)->node(); -row.makeRect().at().y < bottom) return &row;
  return nullptr;
}

void ChatChannelView::RecalculateItemPosition() {
  SCRIPTED(RecalculateItemPosition);
  // Places first, then the list's size: CalculateBottomPosition relies on both, so this must run
  // after rows change and before it.
  layout_->RecalculateItemPosition();
  list_->RecalculateSize();
}

// The player's own words are always brought into view. Those of others leave a locked list where it is.
void ChatChannelView::RefreshChannelContent(const ChatMessages& messages) {
  SCRIPTED(RefreshChannelContent, messages);
  // Only a message that comes alone counts as his own here; for a larger batch the lock decides.
  const bool isOwn = messages.size() == 1 && ChatInfoHelper::IsSelf(messages[0]);
  if (!isOwn && ofPlayer<ChatData>()->IsLock && !ofPlayer<ChatData>()->IsMoveToBottom) return;
  // The request overrides the lock once and is used up here.
  ofPlayer<ChatData>()->IsMoveToBottom = false;
  MoveContentToBottom(CalculateBottomPosition());
}

Vec2 ChatChannelView::CalculateBottomPosition() const {
  SCRIPTED(CalculateBottomPosition);
  // Content that fits into the window has nothing to scroll, so its bottom position is 0.
  if (list_->Count() == 0 || content().height() <= windowHeight()) return {content().at().x, 0};
  const eng::Rectangle& last = list_->Item(list_->Count() - 1)->node().makeRect();
  // A last row at -900 with a height of 60 ends at 960; in a window of 400 the offset is 560.
  return {content().at().x, std::abs(last.at().y) + last.height() - windowHeight()};
}

void ChatChannelView::MoveContentToBottom(Vec2 bottomPos) {
  SCRIPTED(MoveContentToBottom, bottomPos);
  if (list_->Count() > 0) content().at(bottomPos);
}

bool ChatChannelView::CheckCanMoveBottom(const Ref<ChatMessages>& chatInfoList, Vec2& bottomPos) const {
  SCRIPTED(CheckCanMoveBottom, chatInfoList, bottomPos);
  if (chatInfoList->size() == 0) return false;
  bottomPos = CalculateBottomPosition();
  const float lastRow = layout_->RecalculateItemSize(list_->Count() - 1, 1).y;
  // Asked after the new row is in, so a reader who was at the end is now one row short of it. For
  // a last row of 60, up to 65 units still count. bottomPos is filled even when the answer is
  // false, but not for an empty chatInfoList.
  return ChatInfoHelper::IsSelf(chatInfoList->items.back()) ||
         bottomPos.y - content().at().y <= lastRow + kBottomTolerance;
}

bool ChatChannelView::IsForceMoveBottom() {
  SCRIPTED(IsForceMoveBottom);
  return std::exchange(IsForceContentMoveBottom, false);
}

bool ChatChannelView::IsContentBottom() const {
  SCRIPTED(IsContentBottom);
  // Content of 1000 in a window of 400 at offset 597 has 3 left, which counts as the bottom.
  // Content shorter than the window gives a negative rest and counts, too.
  return content().height() - windowHeight() - content().at().y <= kBottomTolerance;
}

void ChatChannelView::SetContentY(float value) {
  SCRIPTED(SetContentY, value);
  content().at({content().at().x, value});
}

void ChatChannelView::ResetContentPostion() {
  SCRIPTED(ResetContentPostion);
  scrollView_->ResetContentPosition();
}

void ChatChannelView::SlideToAppointPoint() {
  SCRIPTED(SlideToAppointPoint);
  const auto rows = list_->Items<ModuleChat::ChatRow>();
  const auto first = std::ranges::find_if(rows, [this](const auto* row) {
    return row->record() && std::ranges::find(newSeqIds_, row->record()->seq_id) != newSeqIds_.end();
  });
  // The rows are in the list's order, so the position found is also the item's index. Without a
  // match it jumps to the top row.
  scrollView_->JumpToSelectedIndex(first == rows.end() ? 0 : int32_t(first - rows.begin()));
}

// The scripts may want a certain red envelope in view.
void ChatChannelView::SlideToRegressionRedEnvelope() {
  const auto scripts = newScriptData("RegressionDataManager");
  if (callOn<int32_t>(scripts, "S_GetIsJumpToRedEnvelope") != 1) return;
  // The wish is cleared before the jump, so showing the view again doesn't repeat it.
  callOn(scripts, "S_SetIsJumpToRedEnvelope", 0);
  const auto id = callOn<Text>(scripts, "S_GetJumpRedEnvelopeIdStr");
  const auto rows = list_->Items<ModuleChat::ChatRow>();
  // The row is recognised by its msg, which has to equal the id as a whole. If it isn't among the
  // rows, the top row is shown.
  const auto wanted =
      std::ranges::find_if(rows, [&](const auto* row) { return row->record() && row->record()->msg == id; });
  scrollView_->JumpToSelectedIndex(wanted == rows.end() ? 0 : int32_t(wanted - rows.begin()));
}
