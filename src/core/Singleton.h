#pragma once
#include "engine/Engine.h"
#include "kernel/Type.h"

namespace Common::Utils {

// Where a singleton stands.
class SingletonPlace {
 public:
  SingletonPlace();
  ~SingletonPlace();
  Object* get(const Type& type) {
    Object* one = instance_.load(std::memory_order_acquire);
    return one ? one : make(type);
  }
  void clear() { instance_ = nullptr; }

 private:
  Object* make(const Type& type);
  std::atomic<Object*> instance_ = nullptr;
  std::vector<Ref<Object>> made_;
  std::recursive_mutex lock_;
};

// Gives a manager its one shared object: class GuildManager : public Object, public Singleton<GuildManager>. It is made
// at first use, by any thread.
template<class T> class Singleton {
 public:
  static T* Instance() {
    static_assert(std::is_same_v<typename T::Self, T>, "a singleton is a described class");
    return static_cast<T*>(eng::single<Place>().get(T::classType()));
  }
  // The next use makes a new one. Who has the old one keeps it.
  static void Depose() { eng::single<Place>().clear(); }

 private:
  struct Place : SingletonPlace {};
};

}  // namespace Common::Utils

using Common::Utils::Singleton;
