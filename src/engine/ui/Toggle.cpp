/*
 * Switches a toggle by click or code and lets a group turn off the others. on() and setQuietly()
 * meet in set(), which tells the group only when turning on, so the set(false) it calls on the
 * others doesn't come back to it. A toggle joins its group when enabled and leaves it when
 * disabled.
 */
#include "engine/ui/Toggle.h"

#include "engine/ui/PointerEvent.h"

DESCRIBE(eng::Toggle, eng::ToggleGroup)

namespace eng {

void Toggle::group(Handle<ToggleGroup> group) {
  if (group_) group_->remove(this);
  group_ = group;
  if (group_ && active()) group_->add(this);
}

void Toggle::enable() {
  Selectable::enable();
  if (group_) group_->add(this);
  showMark();
}
void Toggle::disable() {
  if (group_) group_->remove(this);
  Selectable::disable();
}

void Toggle::set(bool value, bool tell) {
  if (on_ == value) return;
  // Stored first, so that callbacks of the toggles turned off below already see the new value.
  on_ = value;
  if (on_ && group_ && active()) group_->turnedOn(*this, tell);
  showMark();
  if (tell) changed.run(on_);
}

void Toggle::pointerClick(PointerEvent& event) {
  if (event.button == 0) submit();
}
void Toggle::submit() {
  bool mustStay = on_ && group_ && group_->active() && group_->keepOneOn;
  if (usable() && !mustStay) on(!on_);
}

void Toggle::showMark() {
  if (mark()) mark()->tint(Color::white.withAlpha(on_ ? 1 : 0));
}

void ToggleGroup::add(Toggle* toggle) {
  if (std::find(members_.begin(), members_.end(), toggle) != members_.end()) return;
  members_.push_back(toggle);
  // One that joins while on turns the others off: the latest wins.
  if (toggle->on()) turnedOn(*toggle, true);
}
void ToggleGroup::remove(Toggle* toggle) {
  std::erase_if(members_, [&](const Handle<Toggle>& m) { return !m || m == toggle; });
}

Toggle* ToggleGroup::chosen() const {
  for (auto& member : members_)
    if (member && member->on()) return member.get();
  return nullptr;
}

void ToggleGroup::turnedOn(Toggle& toggle, bool tell) {
  // Runs over a copy, since a callback may add or remove members.
  for (auto& member : std::vector(members_))
    if (member && !(member == &toggle)) member->set(false, tell);
}

}  // namespace eng
