#pragma once
#include <algorithm>
#include <memory_resource>
#include <ranges>

#include "world/entities/CreatureManager.h"

// What the managers of casts and of actions share: each is ticked under a name of its own while it has an owner.
class SkillWorkManager : public CreatureManager {
  CLASS(SkillWorkManager, CreatureManager);
  void Release() override;
  virtual void Update() = 0;
  virtual void ClearData() = 0;  // all go back to the pool

 protected:
  void tickAs(const Type& updateDelegate, const char* name);  // once, however often it is asked for
  // A cast that takes time gets the player off his ride.
  void dismountPlayer() const;

  // A visit may add to the list and remove from it: what is new waits, and what has left is passed over.
  enum class From { First, Last };
  template<class T, class Visit> static void walk(const std::vector<Ref<T>>& list, From from, Visit visit) {
    if (list.empty()) return;
    Ref<T>* room[32];
    std::pmr::monotonic_buffer_resource onStack(room, sizeof room);
    std::pmr::vector<Ref<T>> copy(list.begin(), list.end(), &onStack);
    if (from == From::Last) std::ranges::reverse(copy);
    for (const Ref<T>& entry : copy)
      if (std::ranges::count(list, entry) > 0) visit(*entry);
  }
  // False when it had left already.
  template<class T> static bool takeOut(std::vector<Ref<T>>& list, const T& entry) {
    return std::erase_if(list, [&](const Ref<T>& other) { return other.get() == &entry; }) > 0;
  }
  template<class T> static Ref<T> firstWith(const std::vector<Ref<T>>& list, auto key, int32_t value) {
    const auto found = std::ranges::find_if(list, [&](const Ref<T>& entry) { return *entry.*key == value; });
    return found == list.end() ? nullptr : *found;
  }

 private:
  const char* updateName_ = nullptr;
};
