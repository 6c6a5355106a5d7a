/*
 * Keeps the listeners of one event in order and lets them add, remove or fire again while they are
 * being called. During a walk, removal only marks an entry; the end of the outermost walk clears
 * marked and ended entries away. Script listeners are called through the same walk and get their
 * arguments as a list.
 */
#include "events/GameEvent.h"

#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/Method.h"

namespace TessikEngine::Events {

DESCRIBE(GameEvent_LuaVersion)
OPEN_NEW(GameEvent_LuaVersion, const std::string&);

GameEventBase::GameEventBase(std::string_view type, const Signature& signature) : signature(signature), type_(type) {}
GameEventBase::~GameEventBase() = default;

void GameEventBase::AddEventListener(const AnyCallback& listener) {
  for (const Entry& entry : entries_) {
    // A removed entry may still be waiting for a walk to end; it must not block adding the same
    // listener again.
    if (entry.removed || entry.listener != listener) continue;
    const Object* target = listener.target();
    eng::warn(fmt("重复添加事件监听 EventType: {0} EventTarget: {1} EventListener: {2}", type_,
                  target ? target->type().name : std::string_view(), listener.name()));
    return;
  }
  AddAgain(listener);
}

void GameEventBase::AddAgain(const AnyCallback& listener) {
  tidy();
  entries_.push_back({listener});
}

void GameEventBase::RemoveEventListener(const AnyCallback& listener) {
  // Marks only the first match, so a listener entered twice through AddAgain has to be removed
  // twice.
  auto entry = std::ranges::find_if(entries_, [&](auto& e) { return !e.removed && e.listener == listener; });
  if (entry != entries_.end()) entry->removed = true;
  tidy();
}

void GameEventBase::Clear() {
  for (Entry& entry : entries_) entry.removed = true;
  tidy();
}

size_t GameEventBase::GetListenerCount() const {
  // Asks every entry, so the count is right even before tidy has run.
  return std::ranges::count_if(entries_, [](const Entry& entry) { return !entry.ended(); });
}

GameEventBase::Walk::Walk(GameEventBase* event)
    : event_(event), present_(event->entries_.size()), end_(present_) {
  event->walks_++;
}

GameEventBase::Walk::~Walk() {
  // Walks nest when a listener fires its own event: walks_ goes 1, 2, 1, 0, and only the step to 0
  // tidies. As a destructor, this also runs when a listener throws.
  if (--event_->walks_ == 0 && event_->stale_) event_->tidy();
}

void GameEventBase::tidy() {
  // Entries must not move under a running walk, so the work is left to its end.
  stale_ = walks_ > 0;
  if (stale_) return;
  std::vector<Entry> ended;  // what they own may come back to this record when it goes
  auto kept = entries_.begin();
  // Closes gaps in order: with A, B, C and B ended, A stays, C moves to place 1 and place 2 is
  // erased. The ended entries are released after that, when the list is whole again.
  for (Entry& entry : entries_) {
    if (entry.ended())
      ended.push_back(std::move(entry));
    else if (&*kept++ != &entry)
      kept[-1] = std::move(entry);
  }
  entries_.erase(kept, entries_.end());
}

void GameEvent_LuaVersion::InvokeLua() {
  SCRIPTED(InvokeLua);
  InvokeLua({});
}

void GameEvent_LuaVersion::InvokeLua(std::span<const Value> values) {
  Walk walk(this);
  // Each listener gets a fresh list, so changes one makes to it do not reach the next.
  while (const AnyCallback* listener = walk.next())
    LuaEventDelegate::invoke(*listener, make<List<Value>>(std::vector<Value>(values.begin(), values.end())));
}

}  // namespace TessikEngine::Events
