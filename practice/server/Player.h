#pragma once
#include <deque>

#include "practice/server/Link.h"
#include "practice/server/Packet.h"
#include "practice/server/World.h"

namespace practice {

struct Entity {
  const EntityType* type = nullptr;
  uint16_t x = 0, y = 0;  // hundredths of a metre
  std::map<std::string, std::string> properties;
};

// The session of one player. It outlives its connections: both sides number the packets that count, and what the other
// one lacks after a reconnect is sent again.
class Player {
 public:
  Player(const World& world, std::shared_ptr<Link> link, std::string token);

  const std::string token, key;  // let the player in, and in again after a lost connection
  std::shared_ptr<Link> link;    // none while the connection is lost

  void enter();  // the game; from now on packets count
  void take(uint16_t id, uint16_t serial, Fields& fields);
  bool canResume(uint32_t clientHas) const;
  void resume(std::shared_ptr<Link> link, uint32_t clientHas);

  void react(const std::string& event, const Words& arguments = {});
  void act(const Words& words);  // one line of the world's text
  std::string view() const;      // the ids of the entities in view

 private:
  // What a line of the world's text can tell the server to do; their words stand beside the table in Player.cpp.
  struct Deed;
  void handOver(const Words& words);
  void refuse(const Words& words);
  void attach(const Words& words);
  void place(const Words& words);
  void call(const Words& words);
  void set(const Words& words);
  void show(const Words& words);
  void hide(const Words& words);
  void move(const Words& words);
  void kick(const Words& words);
  void cut(const Words& words);
  void fallSilent(const Words& words);
  void sendAny(const Words& words);
  void sendRaw(const Words& words);

  void takeCall(const std::vector<Method>& methods, uint16_t serial, Fields& fields);
  void send(const Packet& packet);
  void write(const std::string& packet);
  Packet attachment() const;
  Packet everythingInView() const;

  const World& world_;
  Entity own_;
  uint32_t id_ = 0;
  uint64_t dbid_ = 0;
  std::map<uint32_t, Entity> view_;

  bool entered_ = false;
  uint32_t received_ = 0, sent_ = 0;                      // packets that count
  std::deque<std::pair<uint32_t, std::string>> history_;  // each with what sent_ was after it
};

}  // namespace practice
