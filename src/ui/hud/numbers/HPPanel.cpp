/*
 * Supplies copies of the damage number's model and shows gains of experience as rising lines.
 * OnExpChange queues each gain, and CheckMove gives the front one to an idle line once the newest
 * line has made room. A line goes from PREPARE to MOVING to END, and the panel's update resets it
 * to PREPARE for reuse. The static instance set in OnCreate must exist before GetDamage is called.
 */
#include "ui/hud/numbers/HPPanel.h"

#include "core/Global.h"
#include "engine/time.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "ui/hud/numbers/glyphs.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(ExpData, ExpMove, HPPanel)

void HPPanel::OnCreate() {
  instance = this;
  numberModel_.node().makeRect().setHeight(128);
  // Set on the models before they are copied, so that the copies start with these settings.
  for (eng::Text* model : {&*numberModel_, &*gainModel_}) {
    model->hit = false;
    model->rich(false);  // "<" is a digit of their font
    model->wrap(false);
  }
  for (Handle<ExpMove>& line : lines_) {
    eng::Node* copy = eng::spawn(&gainModel_.node(), gainModel_.node().parent());
    copy->localScale({0.5f, 0.5f, 1});
    copy->active(true);
    line = copy->add<ExpMove>();
    line->Reset();
  }
  // Hidden only after the copying; the copies were activated on their own.
  gainModel_.show(false);
}

void HPPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MainUIEvents::REFRESH_EXP, &HPPanel::OnExpChange);
  listen(MainUIEvents::CLEAR_ALL_EXP_SHOW, &HPPanel::DeleteAllExp);
  SetData(data);
  isInitialed = true;
  BasePanel::OnShow(data);
}

Found<DamageGridNew> HPPanel::GetDamage() {
  SCRIPTED_STATIC(HPPanel, GetDamage);
  auto* number = eng::spawn(&instance->numberModel_.node(), instance->numberLayer_)->add<DamageGridNew>();
  number->SetParent(instance->numberLayer_);
  // Clears startAni and parks the new number out of the way until Show places it.
  number->Reset();
  return number;
}

// ---- Gains of experience. The first value of a login comes from 0, and is no gain.

void HPPanel::OnExpChange(uint64_t source, uint64_t newValue) {
  SCRIPTED(OnExpChange, source, newValue);
  constexpr size_t kMostWaiting = 20;
  constexpr int32_t kExpRate = 152;
  // The signed cast turns a fall into a negative number: from 100 to 70 gives -30, which is
  // skipped along with no change.
  if (!isShowExp || source == 0 || waitingGains_.size() > kMostWaiting || int64_t(newValue - source) < 1) return;
  const auto gain = make<ExpData>();
  gain->exp_final = int64_t(newValue - source);
  // The rate is read when the gain arrives, so a later change does not affect gains already
  // waiting.
  gain->add_rate = float(PlayerAvatar::Player()->GetAttribute(kExpRate));
  waitingGains_.push_back(gain);
}

void HPPanel::CheckMove() {
  SCRIPTED(CheckMove);
  if (Global::isDevado || waitingGains_.empty()) return;
  // Keeps two lines from overlapping: the next gain waits until the newest line has risen far
  // enough.
  if (newest_ && newest_->move_phase == MOVE_PHASE::MOVING && !newest_->is_can_next_move()) return;
  const auto idle = std::ranges::find(lines_, MOVE_PHASE::PREPARE, [](const auto& line) { return line->move_phase; });
  // With no line idle, the gain stays at the front of the queue and is tried again on the next
  // update.
  if (idle == lines_.end()) return;
  newest_ = *idle;
  newest_->data = waitingGains_.front();
  waitingGains_.pop_front();
  newest_->StartMove();
}

void HPPanel::update() {
  CheckMove();
  // Runs after CheckMove, so a line that has ended can take a new gain from the next update on.
  for (const Handle<ExpMove>& line : lines_)
    if (line->move_phase == MOVE_PHASE::END) line->Reset();
}

void HPPanel::DeleteAllExp() {
  SCRIPTED(DeleteAllExp);
  waitingGains_.clear();
  for (const Handle<ExpMove>& line : lines_) line->Reset();
}

// ---- One of them

bool ExpMove::is_can_next_move() const {
  GETTER(is_can_next_move);
  return hasMadeRoom_;
}

void ExpMove::is_can_next_move(bool value) {
  SETTER(is_can_next_move, value);
  // Fires only on the change from false to true. update passes true again on each frame above the
  // threshold, and those calls stay silent.
  if (!std::exchange(hasMadeRoom_, value) && value) EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_GET_EXP_SHOW);
}

void ExpMove::StartMove() {
  SCRIPTED(StartMove);
  move_phase = MOVE_PHASE::MOVING;
  // Clears what the last climb left, or the next gain could start at once on top of this one.
  is_can_next_move(false);
  node().makeRect().at(start_);
  RefreshInfo();
}

void ExpMove::Reset() {
  SCRIPTED(Reset);
  move_phase = MOVE_PHASE::PREPARE;
  is_can_next_move(false);
  node().makeRect().at({-800, -600});
}

// "+EXP1234(150%)"
void ExpMove::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  using GameData::inst_type_operate_helper;
  constexpr std::string_view kGreen = "zijihuixue";
  const int32_t chapter = hud::chapterType();
  hud::GlyphLine line;
  line.addWord(kGreen);
  line.addWord("exp");
  line.addNumber(uint64_t(data->exp_final), kGreen);
  // A rate of 1 gets no bracket. Otherwise a chapter type missing from the table shows it, and a
  // listed one follows its own setting.
  if (data->add_rate != 1 &&
      (!inst_type_operate_helper::Contains(chapter) || inst_type_operate_helper::IsShowExpAddRate(chapter))) {
    line.addWord("expkuohaozuo");
    // A rate of 1.5 prints 150; a negative one is raised to 0 before the unsigned cast.
    line.addNumber(uint64_t(std::max<int64_t>(0, roundEven(data->add_rate * 100))), kGreen);
    line.addWord("expbaifenhao");
    line.addWord("expkuohaoyou");
  }
  text_->text(line.text);
}

void ExpMove::update() {
  constexpr float kSpeed = 100, kRoomForNext = 30, kHighest = 120;
  if (move_phase != MOVE_PHASE::MOVING) return;
  eng::Rectangle& rect = node().makeRect();
  // At 100 a second the line makes room after about 0.3 seconds and ends after about 1.2.
  rect.at(rect.at() + Vec2(0, kSpeed * eng::delta()));
  const float risen = rect.at().y - start_.y;
  if (risen > kRoomForNext) is_can_next_move(true);
  if (risen > kHighest) move_phase = MOVE_PHASE::END;
}

}  // namespace ModuleMainUI
