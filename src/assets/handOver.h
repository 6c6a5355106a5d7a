#pragma once
#include "engine/Node.h"

// Gives an instance that was loaded to whoever has asked for it. When he has ended meanwhile, the instance ends too.
template<class... More> void handOver(eng::Node* instance, const Callback<void(eng::Node*, More...)>& receiver,
                                      const std::type_identity_t<More>&... more) {
  if (instance && receiver.dead()) eng::destroy(instance);
  receiver.callIfAlive(instance, more...);
}
