#pragma once
#include "kernel/Type.h"

// The place of a feature's data in the player's PlayerDataManager.
class PlayerDataPlace {
 public:
  explicit PlayerDataPlace(const Type& data);  // one that he doesn't hold throws
  const void* find() const;

 private:
  const Field& field_;
};

// The data of one of the player's features: ofPlayer<CopyData>()->world_level. None until he first enters the world.
template<class Data> const Ref<Data>& ofPlayer() {
  static const PlayerDataPlace place(Data::classType());
  return *static_cast<const Ref<Data>*>(place.find());
}
