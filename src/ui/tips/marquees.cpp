/*
 * Runs two kinds of marquee. SpotlightView moves labels between an idle and a running list while
 * texts scroll left; the banner panel shows one text per timer, closing and reopening itself in
 * between. Both take single entries or lists and queue them until there is room.
 */
#include "ui/tips/marquees.h"

#include "core/ExtensionUtil.h"
#include "core/time/TimerHeap.h"
#include "engine/Rectangle.h"
#include "engine/ui/Tween.h"
#include "kernel/Method.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/kit/placing.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/input/pointerRelays.h"

DESCRIBE(SpotlightData)
OPEN_NEW(SpotlightData, const std::string&, int32_t, int32_t);

namespace ModuleCommonUI {

DESCRIBE(SpotlightView, SpotlightPanel, SpotlightTwoPanel)

constexpr Vec3 kCollapsedBanner{0.01f, 0.01f, 1};

template<class T> static void appendOneOrAll(std::deque<T>& waiting, const Value& data) {
  // Lists are unfolded recursively, so nested ones work. A value of another type is ignored.
  if (const AnyList* list = cast<AnyList>(data.object())) {
    for (size_t i = 0; i < list->size(); i++) appendOneOrAll(waiting, list->at(i));
  } else if (data.is<T>()) {
    waiting.push_back(data.to<T>());
  }
}

void SpotlightView::OnCreate() {
  for (const Found<eng::Text> label : {first_.get(), second_.get()}) {
    if (!label) continue;
    label->node().parent(strip_, false);
    label->node().rect()->at({strip_->rect()->width(), 0});
    label->text("");
    idle_.push_back(label);
  }

  node().add<RaycastComponent>();
  Visible(false);
}

void SpotlightView::Show(const Value& data) {
  SCRIPTED(Show, data);
  Visible(true);
  appendOneOrAll(waiting_, data);
  ShowData();
}

void SpotlightView::ShowData() {
  SCRIPTED(ShowData);
  // One call starts at most one text. With nothing waiting and both labels idle, the view hides
  // and reports the end.
  if (!idle_.empty() && !waiting_.empty()) {
    startNext();
  } else if (std::ssize(idle_) == TXT_COUNT) {
    Visible(false);
    onFinish.Invoke();
  }
}

void SpotlightView::startNext() {
  float x = strip_->rect()->width();
  // With two labels at most one text is running here, so front() is the one to follow. In a strip
  // 600 wide, a text ending at 550 puts the next at 650; one ending at 300 leaves it at 600.
  if (!running_.empty()) x = std::max(x, rightEndOf(running_.front()) + INTERVAL_WIDTH);
  running_.push_back({idle_.front(), waiting_.front()});
  idle_.pop_front();
  waiting_.pop_front();
  eng::Text& label = *running_.back().label;
  label.text(running_.back().data->Content);
  label.align(int32_t(TextAlignment::MiddleLeft));
  label.wrap(false);
  label.node().rect()->size(label.naturalSize());
  label.node().rect()->at({x, 0});
}

float SpotlightView::rightEndOf(const Running& text) {
  const eng::Rectangle& rect = *text.label->node().rect();
  return rect.at().x + rect.width();
}

void SpotlightView::update() {
  for (size_t i = running_.size(); i-- > 0;) {
    // ShowData may run onFinish handlers inside the loop, so the index is checked again. A text
    // has passed once its right end lies below -50.
    if (i >= running_.size() || rightEndOf(running_[i]) >= -50) continue;
    const Running passed = running_[i];
    running_.erase(running_.begin() + i);
    idle_.push_back(passed.label);
    passed.label->text("");
    // A ShowTime of 3 gives three passes: 3 to 2 and 2 to 1 queue it again, 1 to 0 ends it.
    // Queueing precedes ShowData, which could otherwise hide the view.
    if (--passed.data->ShowTime > 0) waiting_.push_back(passed.data);
    ShowData();
  }

  for (const Running& text : running_) {
    eng::Rectangle& rect = *text.label->node().rect();
    rect.at(rect.at() - Vec2(SPEED, 0));
  }
}

void SpotlightPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  _topSpotLight->Show(data);
  BasePanel::SetData(data);
}

void SpotlightTwoPanel::OnCreate() {
  movePivot(*banner_->rect(), {0.5f, 0.5f});
  banner_->localScale(kCollapsedBanner);
  text_->hit = false;
  back_->hit = false;
}

void SpotlightTwoPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  appendOneOrAll(waiting_, data);
  ShowData();
  BasePanel::SetData(data);
}

void SpotlightTwoPanel::ShowData() {
  SCRIPTED(ShowData);
  // While a text is on its timer, new ones just wait.
  if (isTimed_ || waiting_.empty()) return;
  text_->text(waiting_.front());
  waiting_.pop_front();
  back_.node().localScale({1, text_->lineCount() > 1 ? 1.5f : 1, 1});
  eng::tweenScale(*banner_, Vec3::one, 0.2f, {.ease = eng::Ease::Out});
  isTimed_ = true;
  TimerHeap::AddTimer(2500, 0, bind(this, &SpotlightTwoPanel::onTimeUp));
}

void SpotlightTwoPanel::onTimeUp() {
  // Cleared before reopening, or ShowData would return without showing the next text.
  isTimed_ = false;
  ClosePanel();
  ExtensionUtil::Show(PanelName::SpotlightTwo);
}

void SpotlightTwoPanel::OnClose() {
  SCRIPTED(OnClose);
  // Shrinks the banner so the next tween starts small again.
  banner_->localScale(kCollapsedBanner);
  BasePanel::OnClose();
}
}  // namespace ModuleCommonUI
