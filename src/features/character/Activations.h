#pragma once
#include "engine/time.h"

// For requests whose first step activates something: a dress-up, a shape. Before the answer, a second tap would pay for
// the next step as well. The later steps follow one another as fast as the player likes: nobody asks here for them.
class Activations {
 public:
  // False: it has just been asked for. A silent server is waited for no longer than with other guarded requests.
  bool mayAsk(int32_t id) {
    constexpr double kWait = 5;
    const double now = eng::frameRealTimeD();
    const auto sent = sent_.find(id);
    if (sent != sent_.end() && now - sent->second < kWait) return false;
    sent_[id] = now;
    return true;
  }
  void onRefused() { sent_.clear(); }  // he may try again at once

 private:
  std::map<int32_t, double> sent_;  // when, by the id of what is activated
};
