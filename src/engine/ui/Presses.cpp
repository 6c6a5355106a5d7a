#include "engine/ui/Presses.h"

#include <ranges>

#include "engine/Engine.h"
#include "engine/Rectangle.h"
#include "engine/Screen.h"
#include "engine/Stage.h"
#include "engine/time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Text.h"
#include "kernel/text.h"

namespace eng {

namespace {
constexpr double kDoubleClick = 0.3;  // the longest time between its two presses
constexpr double kToNotice = 0.2;     // that something has happened
constexpr double kLongestAnswer = 5;  // what comes later than that has nothing to do with a press

Node* takerOf(Node* hit) { return handlerOf(hit, kPointerDown | kPointerUp | kPointerClick); }

// What darkens the screen around a window, and takes the taps there.
bool isShade(const Node& node) {
  const Vec2 size = node.rect()->size(), whole = Canvas::around(node)->root().node().rect()->size();
  return size.x > whole.x / 2 && size.y > whole.y / 2;
}

// What was only renewed has been there as long as what it stands on.
double seenSince(const Node& taker, double recently) {
  const Node* seen = &taker;
  for (const Node* n = seen; const Node* parent = n->parent().get(); n = parent)
    if (n->renewed && n->activeSince() > recently) seen = parent;
  return seen->activeSince();
}

// Without its numbers and colours: a button whose count goes on, or turns green, is still the same.
std::u32string wordsOfButton(const Node& node) {
  std::u32string words;
  if (!node.get<Button>()) return words;
  for (const Text* label : node.below<Text>())
    for (const TextLetter& letter : layOutText(label->text(), {.rich = label->rich()}).letters)
      if (letter.character < '0' || letter.character > '9') words += letter.character;
  return words;
}

// A finger never hits the same pixel twice.
bool isNear(Vec2 one, Vec2 other) {
  constexpr float kFinger = 0.06f;  // of the screen's shorter side
  return one.distance(other) < kFinger * std::min(screen().size().x, screen().size().y);
}
}  // namespace

bool Presses::Press::isHeld() const {
  return std::ranges::count(EventSystem::pressed(), pointer, &PointerEvent::pointer);
}

// What he pressed has gone, and this lay below it all along. Words and icons he has to see first, while an X below an X
// needs no reading. Beside a window he has seen the icons.
bool Presses::Press::hasUncovered(const Node& node) const {
  if (taker.empty() || find(taker)) return false;
  if (node.isIcon && (!isBeside || node.isFinal)) return true;
  return std::ranges::any_of(node.below<Text>(), [](const Text* label) { return !label->text().empty(); });
}

// The button that he pressed is another one now: "Wear" has become "Take off".
bool Presses::Press::hasTurned(const Node& node) const { return taker == node.path() && words != wordsOfButton(node); }

bool Presses::canHaveRead(double pressedAt, double liftedAt) {
  return lookingTimeD() >= pressedAt + kToRead && lookingTimeD() >= liftedAt + kToNotice;
}

// A button does its work as he lifts his finger, while the one that steers his steps opens nothing.
bool Presses::Press::canHaveOpened(double since) const {
  const double lastTouch = taker.empty() ? time : std::max(time, liftedAt);
  return time <= since && since < lastTouch + kToRead;
}

bool Presses::hasOpenedByItself(double since) const {
  const auto canHaveOpened = [&](const Press& press) { return press.canHaveOpened(since); };
  const bool isNew = since > lookedAt_ && lookingTimeD() < since + kToNotice;
  return isNew && std::ranges::none_of(all_, canHaveOpened);
}

bool Presses::isTooSoon(Vec2 pixels) const {
  Node* hit = hitAt(pixels).node;
  if (!hit) return false;
  const Node* taker = takerOf(hit);
  const Node& there = taker ? *taker : *hit;
  const double now = lookingTimeD(), recently = now - kToRead, since = seenSince(there, recently);
  // He has flicked the list, and means to stop it.
  if (std::ranges::any_of(ScrollArea::around(hit), &ScrollArea::isFlicked)) return true;
  // It has opened by itself, and he has aimed at what lay there.
  if (hasOpenedByItself(since)) return true;
  bool hasLeft = false;  // a finger that is still down elsewhere is his other thumb
  for (const Press& press : all_ | std::views::reverse) {
    const bool isRead = canHaveRead(press.time, press.liftedAt);
    // Something has opened there since, unless he has tapped elsewhere and comes back for it.
    const bool isBack = hasLeft && press.time < recently;
    const bool isAfter = press.time <= since && since < press.time + kLongestAnswer;
    const bool hasOpened = since > recently && isAfter && !isBack;
    // What he pressed has closed, and this lay below.
    const bool isUncovered = !isRead && press.hasUncovered(there);
    // The same button says something else.
    const bool hasTurned = !isRead && press.hasTurned(there);
    // The same button does something else, and he hasn't noticed yet.
    const bool isUnnoticed = now < press.unnoticedUntil && press.taker == there.path();
    // It is a double click on what can't be taken back.
    const bool isDoubleClick = press.finalAt && press.time > now - kDoubleClick;
    const bool isUnseen = hasOpened || isUncovered || hasTurned || isUnnoticed;
    if (isNear(press.pixels, pixels) && (isUnseen || isDoubleClick)) return true;
    hasLeft = hasLeft || !press.isHeld();
  }
  return false;
}

void Presses::forget() {
  all_.clear();
  lookedAt_ = lookingTimeD();
}

void Presses::add(const PointerEvent& event) {
  const double now = lookingTimeD();
  std::erase_if(all_, [&](const Press& press) { return press.time + kLongestAnswer + kToRead < now; });
  for (Press& earlier : all_)
    if (!isNear(earlier.pixels, event.position)) earlier.unnoticedUntil = 0;  // he is about something else by now
  Press& press = all_.emplace_back(event.position, now, event.pointer);
  if (const Node* taker = takerOf(event.pressed.get())) {
    press.taker = taker->path();
    press.words = wordsOfButton(*taker);
    press.isBeside = isShade(*event.pressed);
  }
}

void Presses::lift(const PointerEvent& event) {
  const auto press = std::ranges::find(all_.rbegin(), all_.rend(), event.pointer, &Press::pointer);
  if (press != all_.rend()) press->liftedAt = lookingTimeD();
}

double Presses::markFinal(bool nextDiffers) {
  if (all_.empty()) return 0;
  Press& press = *std::ranges::max_element(all_.rbegin(), all_.rend(), {}, &Press::liftedAt);
  if (nextDiffers) press.unnoticedUntil = lookingTimeD() + kToNotice;
  return press.finalAt.emplace(lookingTimeD());
}

// Who has pressed again in vain goes on in the same beat, and needs longer to notice that something has happened. Who
// has pressed elsewhere since is about something else by now.
void Presses::nextDiffers(double markedAt) {
  const auto marked = std::ranges::find(all_, markedAt, &Press::finalAt);
  const bool isLate = lookingTimeD() > markedAt + kDoubleClick;
  if (marked == all_.end() || !isLate) return;
  const auto isThere = [&](const Press& next) { return isNear(next.pixels, marked->pixels); };
  if (!std::all_of(marked, all_.end(), isThere)) return;
  const bool isImpatient = marked + 1 != all_.end();
  marked->unnoticedUntil = lookingTimeD() + (isImpatient ? kToRead : kToNotice);
  for (PointerEvent* event : EventSystem::pressed()) {  // he may have pressed, and not lifted his finger yet
    const Node* taker = takerOf(event->pressed.get());
    if (taker && taker->path() == marked->taker) event->clickable = false;
  }
}

Presses& presses() { return single<Presses>(); }

}  // namespace eng
