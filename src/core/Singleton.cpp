/*
 * Makes the object of a SingletonPlace on demand, under a lock, and keeps a reference to it.
 */
#include "core/Singleton.h"

namespace Common::Utils {

SingletonPlace::SingletonPlace() = default;
SingletonPlace::~SingletonPlace() = default;

Object* SingletonPlace::make(const Type& type) {
  std::lock_guard guard(lock_);
  // Checked again under the lock, since another thread may have made the object after get() found
  // none.
  if (!instance_) {
    made_.push_back(type.make());
    instance_ = made_.back().get();
  }
  return instance_;
}

}  // namespace Common::Utils
