/*
 * Shows gained items from queues and closes each panel once its queue has run out. The currency
 * and single panels show one item at a time, each start setting the timer that brings the next;
 * the float panel works from update, frame by frame, with several rows at once. OnShow hands its
 * data to SetData, so opening a panel and adding to an open one take the same path. On closing,
 * the currency panel drops what still waits, while the other two keep it for the character.
 */
#include "items/gain/gainPopups.h"

#include "core/reason_config.h"
#include "engine/Rectangle.h"
#include "engine/time.h"
#include "engine/world/Animator.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/tips/ItemGainNoticeManager.h"

namespace ModuleItemGain {

DESCRIBE(ItemGainCurrencyPanel, ItemGainSinglePanel, ItemGainFloatGrid, ItemGainFloatPanel)

// From its start. A template without an animator shows the item standing still.
static void playState(eng::Node& panel, const char* state) {
  const auto animator = panel.get<eng::Animator>();
  if (!animator) return;
  // ItemGainSinglePanel switches its animator off on creation, so it has to be enabled before it
  // can play.
  animator->enabled(true);
  animator->play(state);
}

template<class T> static T takeFirst(std::deque<T>& queue) {
  // The queue must not be empty, which the callers check or ensure. The element is copied out
  // before pop_front destroys it.
  const T first = queue.front();
  queue.pop_front();
  return first;
}

// ---- currencies

void ItemGainCurrencyPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void ItemGainCurrencyPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kMostWaitingParam = 1150;
  const auto most = parse<size_t>(GameData::global_params_helper::GetGlobalParam(kMostWaitingParam));
  for (const auto& stack : data.to<std::vector<Ref<BaseItemInfo>>>()) {
    // A full queue loses its oldest stack: with a limit of 3 and A, B, C waiting, D leaves B, C,
    // D. The stack on display has already left the queue and does not count. The test for empty
    // keeps a limit of 0 from popping nothing.
    if (!waiting_.empty() && waiting_.size() >= most) waiting_.pop_front();
    waiting_.push_back(stack);
  }
  if (!isPlaying_) showNext();
  BasePanel::SetData(data);
}

void ItemGainCurrencyPanel::showNext() {
  // The timer also comes here after the last stack, so that one is shown for its full time before
  // the panel closes.
  if (waiting_.empty()) return ClosePanel();
  isPlaying_ = true;
  startTimer(1000, 0, &ItemGainCurrencyPanel::showNext);  // first, so that it goes on after an item that can't be shown
  cell_->SetItemDataWithBaseItemInfo(takeFirst(waiting_));
  playState(node(), "fx_ui_paowuxian_huobi");
}

void ItemGainCurrencyPanel::OnClose() {
  SCRIPTED(OnClose);
  waiting_.clear();
  // If this stayed set, the next opening would queue its stacks and never start showing them.
  isPlaying_ = false;
  BasePanel::OnClose();
}

// ---- single items

void ItemGainSinglePanel::OnCreate() {
  cell_->IsClickable(false);
  if (const auto animator = node().get<eng::Animator>()) animator->enabled(false);
}

void ItemGainSinglePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void ItemGainSinglePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  ProcessNextGainNotice();
  BasePanel::SetData(data);
}

void ItemGainSinglePanel::OnClose() {
  SCRIPTED(OnClose);
  isPlaying_ = false;
  BasePanel::OnClose();
}

void ItemGainSinglePanel::ProcessNextGainNotice() {
  SCRIPTED(ProcessNextGainNotice);
  // A notice that comes during play stays in the manager's queue until ShowNextItem has used up
  // waiting_ and returns here.
  if (isPlaying_) return;
  auto& notices = ItemGainNoticeManager::Instance()->ItemGainSingleCacheQueue;
  while (!notices.empty()) {
    const auto notice = notices.front();
    notices.erase(notices.begin());
    // A notice without items is skipped: with nothing waiting, PlayAnimator would return without a
    // timer, and nothing would go on to the next notice or close the panel.
    if (notice->rwd_items.empty()) continue;
    reason_ = notice->reason;
    waiting_->insert(waiting_->end(), notice->rwd_items.begin(), notice->rwd_items.end());
    return PlayAnimator();
  }
  ClosePanel();
}

void ItemGainSinglePanel::PlayAnimator() {
  SCRIPTED(PlayAnimator);
  if (isPlaying_ || waiting_->empty()) return;
  isPlaying_ = true;
  // Started before the item is built and shown, so that the sequence goes on even if that fails.
  startTimer(2500, 0, &ItemGainSinglePanel::ShowNextItem);
  const auto stack = ItemInfoCreator::CreateItemInfoByPbItem(takeFirst(*waiting_));
  cell_->SetItemDataWithBaseItemInfo(stack);
  name_->text(stack->ColorName());
  bought_.show(reason_ == reason_config::MARKET_BUY_GAIN);
  playState(node(), "fx_ui_itemgain_single");
}

void ItemGainSinglePanel::ShowNextItem() {
  SCRIPTED(ShowNextItem);
  // Must be cleared first, since both methods called below return at once while it is set.
  isPlaying_ = false;
  if (waiting_->empty()) return ProcessNextGainNotice();
  PlayAnimator();
}

// ---- the rising list

void ItemGainFloatGrid::SetItem(const Ref<BaseItemInfo>& item) {
  SCRIPTED(SetItem, item);
  cell_->SetItemDataWithBaseItemInfo(item);
  name_->text(item->ColorName());
}

void ItemGainFloatPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void ItemGainFloatPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto add = [this](const Value& one) {
    if (const auto stack = cast<BaseItemInfo>(one.object())) waiting_->push_back(stack);
  };
  // The data may be one stack or a list. A list is no BaseItemInfo, so this call adds nothing for
  // it, and its entries are added below; entries of other types are skipped.
  add(data);
  if (const auto list = cast<AnyList>(data.object()))
    for (size_t i = 0; i < list->size(); i++) add(list->at(i));
  BasePanel::SetData(data);
}

void ItemGainFloatPanel::OnClose() {
  SCRIPTED(OnClose);
  while (!showing_.empty()) recycle(0);
  BasePanel::OnClose();
}

void ItemGainFloatPanel::update() {
  // The newest row is at the back and runs out last, so once it is hidden and nothing waits, no
  // row is left to see.
  if (waiting_->empty() && (showing_.empty() || !showing_.back()->Visible())) return ClosePanel();
  // At most one row is added in a frame. lastTipShowTime begins at -1, so the very first row need
  // not wait for the gap.
  if (!waiting_->empty() && eng::gameTime() - lastTipShowTime > GapTime) addRow();
  retireOldRows();
  raiseRows();
}

Vec2 ItemGainFloatPanel::startPlace() const { return original_->makeRect().at() + Vec2(0, 100); }

void ItemGainFloatPanel::addRow() {
  lastTipShowTime = eng::gameTime();
  if (spare_.empty()) {
    eng::Node* copy = eng::spawn(original_, original_->parent());
    copy->localScale(Vec3::one);
    spare_.push_back(copy->add<ItemGainFloatGrid>());
  }
  const auto row = showing_.emplace_back(takeFirst(spare_));
  row->Visible(true);
  row->StartShowTime = lastTipShowTime;
  row->SetItem(takeFirst(*waiting_));
}

// The last rows only hide, so that the others keep their places.
void ItemGainFloatPanel::retireOldRows() {
  // Runs from the back, because recycle erases from showing_ and would shift the places still to
  // be visited.
  for (size_t place = showing_.size(); place-- > 0;) {
    if (eng::gameTime() - showing_[place]->StartShowTime <= STAY_TIME) continue;
    if (waiting_->empty())
      showing_[place]->Visible(false);
    else
      recycle(place);
  }
  // One removal is enough, since a frame adds no more than one row.
  if (showing_.size() > MAX_SHOWING_COUNT) recycle(0);
}

void ItemGainFloatPanel::recycle(size_t place) {
  const auto row = showing_[place];
  showing_.erase(showing_.begin() + place);
  if (!row) return;  // the panel is being destroyed
  row->Visible(false);
  // Put back at the start, so that its next use rises from there and not from where it ended.
  row->node().makeRect().at(startPlace());
  spare_.push_back(row);
}

void ItemGainFloatPanel::raiseRows() {
  if (showing_.empty()) return;
  // Speed is 75 / 0.1 = 750, one row height for each GapTime, so a row can clear its place before
  // the next one comes. A frame of 0.016 moves it by 12.
  const float step = eng::delta() * Speed;
  // One row alone gives 10 - (4 - 1) = 7 heights, or 525 above the start; from four rows on it is
  // the full 10, or 750.
  const int32_t rowsHigh = MAX_SHOWING_COUNT - std::max(0, MIDDLE_INDEX - int32_t(showing_.size()));
  Vec2 place{showing_.front()->node().makeRect().at().x, startPlace().y + Height * float(rowsHigh)};
  for (const auto& row : showing_) {
    eng::Rectangle& rect = row->node().makeRect();
    // A row moves up by at most one step and stays at least Height below the row before it. With
    // the limit at 750, a row at 300 and a step of 12, it goes to 312, and the next row may reach
    // 237.
    place.y = std::min(place.y, rect.at().y + step);
    rect.at(place);
    place.y -= Height;
  }
}

}  // namespace ModuleItemGain
