/*
 * Keeps lists of listeners steady while they run. During a run, removeAt() and clear() leave empty
 * places instead of shifting entries, so the positions the run counts by still hold. When the last
 * Running ends, dropDead() sweeps these places out along with listeners whose target has ended.
 * size() and empty() leave out the dead, so they can differ from what entries_ holds.
 */
#include "kernel/Callback.h"

#include "kernel/Error.h"
#include "kernel/Type.h"

std::string AnyCallback::name() const {
  Object* object = target();
  if (auto callable = dynamic_cast<Callable*>(object)) return callable->name();
  return object ? std::string(object->type().name) : dead() ? "nothing" : "a function";
}

void throwWrongAnswer(const Callable& from) {
  throw CastError(from.name() + " gave a wrong answer: " + currentErrorMessage());
}

bool AnyCallbackList::has(const AnyCallback& callback) const {
  // An empty callback equals the empty places that a removal leaves during a run, so it must be
  // refused here.
  return callback && std::ranges::find(entries_, callback) != entries_.end();
}

size_t AnyCallbackList::size() const { return entries_.size() - std::ranges::count_if(entries_, &AnyCallback::dead); }
bool AnyCallbackList::empty() const { return std::ranges::all_of(entries_, &AnyCallback::dead); }

void AnyCallbackList::append(const AnyCallback& callback) {
  if (entries_.size() == entries_.capacity()) dropDead();  // a list that never runs must not grow for ever
  entries_.push_back(callback);
}

bool AnyCallbackList::remove(const AnyCallback& callback) {
  const auto found = std::ranges::find(entries_, callback);
  if (!callback || found == entries_.end()) return false;
  removeAt(found - entries_.begin());
  return true;
}

bool AnyCallbackList::removeLast(const AnyCallback& callback) {
  const auto found = std::find(entries_.rbegin(), entries_.rend(), callback);
  if (!callback || found == entries_.rend()) return false;
  removeAt(entries_.rend() - found - 1);
  return true;
}

// What a listener owns may come back to the list when it goes, so it goes last.
void AnyCallbackList::removeAt(size_t i) {
  const AnyCallback removed = std::exchange(entries_[i], {});
  if (!runs_.count) entries_.erase(entries_.begin() + i);
}

void AnyCallbackList::clear() {
  // The old listeners live until the end of the function, when the list already has its new state,
  // because what they own may come back to it.
  const auto removed = std::exchange(entries_, std::vector<AnyCallback>(runs_.count ? entries_.size() : 0));
}

void AnyCallbackList::dropDead() const {
  if (!runs_.count) std::erase_if(entries_, [](const AnyCallback& entry) { return entry.dead(); });
}

AnyCallbackList::Running::~Running() {
  list.runs_.count--;
  list.dropDead();
}
