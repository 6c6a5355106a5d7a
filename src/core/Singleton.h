#pragma once
#include "engine/Engine.h"
#include "kernel/Ref.h"

namespace Common::Utils {

// Gives a manager its one shared object: class GuildManager : public Object, public Singleton<GuildManager>. It is made
// at first use, by any thread.
template<class T> class Singleton {
 public:
  static T* Instance() {
    Shared& shared = eng::single<Shared>();
    if (T* one = shared.instance.load(std::memory_order_acquire)) [[likely]]
      return one;
    std::lock_guard guard(shared.lock);
    if (!shared.instance) {
      shared.made.push_back(make<T>());
      shared.instance = shared.made.back().get();
    }
    return shared.instance;
  }
  // The next use makes a new one. Who has the old one keeps it.
  static void Depose() { eng::single<Shared>().instance = nullptr; }

 private:
  struct Shared {
    std::atomic<T*> instance = nullptr;
    std::vector<Ref<T>> made;
    std::recursive_mutex lock;
  };
};

}  // namespace Common::Utils

using Common::Utils::Singleton;
