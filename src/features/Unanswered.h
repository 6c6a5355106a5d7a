#pragma once
#include <map>

#include "engine/time.h"
#include "net/arrivals.h"

// What has been asked for, by id, until the server answers: a second tap before that would pay again, or ask him about
// what is gone by then. Several may be on their way. A silent server is waited for no longer than with other guarded
// requests.
//   if (shapes_.mayAsk(shapeId)) RPC(ACTION_PET_ACTIVATION_REQ, {petType, shapeId});
class Unanswered {
 public:
  bool has(int32_t id) const {
    constexpr double kWait = 5;
    const auto sent = sent_.find(id);
    return sent != sent_.end() && (eng::realTimeD() - sent->second < kWait || mayStillArrive(sent->second));
  }
  void add(int32_t id) { sent_[id] = eng::realTimeD(); }
  void remove(int32_t id) { sent_.erase(id); }
  bool mayAsk(int32_t id) {  // false: it has just been asked for
    const bool isNew = !has(id);
    if (isNew) add(id);
    return isNew;
  }
  void onRefused() { sent_.clear(); }  // he may try again at once

 private:
  std::map<int32_t, double> sent_;  // when
};
