#pragma once
#include <list>
#include <mutex>
#include <thread>

#include "practice/server/Player.h"

namespace practice {

// A small game server on this machine. It knows the protocol by itself, so that client and server can't be wrong in the
// same way. What it does in its world stands in a text (practice/world.txt).
class Server {
 public:
  struct Setup {
    std::string definitions;     // the folder of the entity definition files
    std::string world;           // the text
    std::vector<int16_t> key;    // of the packets
    std::string token;           // lets a player into the game who has not logged in here
    int port = 0, gamePort = 0;  // 0: any free ones
    std::function<void(const std::string& event)> tell = [](auto&) {};  // one call at a time, on the server's threads
  };
  explicit Server(Setup setup);
  ~Server();
  int port() const { return login_.listener.port(); }
  int gamePort() const { return game_.listener.port(); }

  // Does a line of the world's text for the player who came last: act("call OnArenaResp 7001 0 {}"). Any thread.
  void act(const std::string& line);
  // Each connection that begins from now on dies within so many packets, in either direction; 0: none does.
  void cutWithin(int packets);
  std::string view() const;  // what the player who came last should see

 private:
  struct Port {
    explicit Port(int port) : listener(port) {}
    struct Visit {
      std::shared_ptr<Link> link;
      std::shared_ptr<std::atomic<bool>> ended;
      std::thread thread;
    };
    eng::Listener listener;
    std::list<Visit> visits;
    std::thread thread;
  };
  void open(Port& port);
  void close(Port& port);
  void serve(const std::shared_ptr<Link>& link);
  void handle(const std::shared_ptr<Link>& link, Link::Frame frame);
  void enter(const std::shared_ptr<Link>& link, const std::string& token);
  void resume(const std::shared_ptr<Link>& link, const std::string& key, uint32_t clientHas);

  const Setup setup_;
  mutable std::recursive_mutex lock_;  // of all that follows but the ports
  World world_;
  std::list<Player> players_;
  int cutWithin_ = 0;
  eng::Rng random_{1};
  Port login_, game_;
};

}  // namespace practice
