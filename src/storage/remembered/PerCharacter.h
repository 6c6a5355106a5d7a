#pragma once
#include "storage/remembered/LocalCacheHelper.h"

// Says whether another character has entered the world since it was asked last:
//   if (character_.hasChanged()) forgetAll();
class CharacterMark {
 public:
  bool hasChanged() { return std::exchange(owner_, LocalCacheHelper::_dbId) != LocalCacheHelper::_dbId; }

 private:
  uint64_t owner_ = LocalCacheHelper::_dbId;
};

// What a manager, a view or a function keeps for the character who plays. It starts anew when another one enters:
//   PerCharacter<std::set<uint64_t>> seen_;
//   seen_->insert(id);
// The data objects of PlayerDataManager are made anew at each entry, and need no such care.
template<class T> class PerCharacter {
 public:
  PerCharacter(T initial = T()) : initial_(initial), value_(std::move(initial)) {}
  T& operator*() {
    if (mark_.hasChanged()) value_ = initial_;
    return value_;
  }
  T* operator->() { return &**this; }

 private:
  CharacterMark mark_;
  const T initial_;
  T value_;
};
