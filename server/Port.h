#pragma once
#include <list>
#include <thread>

#include "engine/system/Socket.h"

namespace practice {

// A port on loopback that serves each connection on a thread of its own.
class Port {
 public:
  using Serve = std::function<void(const std::shared_ptr<eng::Socket>&)>;

  explicit Port(int number) : listener_(number) {}  // 0: any free one
  ~Port() { close(); }
  int number() const { return listener_.port(); }
  void open(Serve serve);  // a connection is closed when `serve` returns
  void close();            // ends all connections and waits for their threads

 private:
  struct Visit {
    std::shared_ptr<eng::Socket> socket;
    std::atomic<bool> ended = false;
    std::jthread thread;
  };
  eng::Listener listener_;
  std::list<Visit> visits_;
  std::thread acceptor_;
};

}  // namespace practice
