#pragma once
#include <deque>

#include "server/Definitions.h"
#include "server/Link.h"
#include "server/Packet.h"

namespace practice {

// The wire to one player. It outlives its connections: both sides number the packets that count, and what the other
// one lacks after a reconnect is sent again.
class Session {
 public:
  Session(int64_t id, std::shared_ptr<Link> link, const std::vector<int16_t>& packetKey);

  const int64_t id;
  const std::string key;            // lets the player in again after a lost connection
  std::string ticket;               // with which he has entered, or will
  std::shared_ptr<Link> link;       // none while the connection is lost
  const EntityType* own = nullptr;  // the type of his entity, by which calls have their numbers

  void enter();  // the game; from now on packets count
  bool isEntered() const { return isEntered_; }
  void countReceived() { received_ += isEntered_; }
  void send(const Packet& packet);

  bool canResume(uint32_t clientHas) const;
  // `retell` sends how the world stands now.
  void resume(std::shared_ptr<Link> link, uint32_t clientHas, const std::function<void()>& retell);

 private:
  void write(const std::string& packet);

  const std::vector<int16_t>& packetKey_;
  bool isEntered_ = false, isRetelling_ = false;
  uint32_t received_ = 0, sent_ = 0;                      // packets that count
  std::deque<std::pair<uint32_t, std::string>> history_;  // each with what sent_ was after it
};

}  // namespace practice
