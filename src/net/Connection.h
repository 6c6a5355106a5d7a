#pragma once
#include <atomic>
#include <functional>
#include <future>
#include <memory>

#include "engine/system/Socket.h"
#include "net/FrameCutter.h"

namespace GameLoader::Utils::Network {

// One connection to a server, from the attempt to its end: there is no second attempt. Main thread, except where said.
class Connection : public std::enable_shared_from_this<Connection> {
 public:
  using Packets = eng::Channel<std::string>;

  explicit Connection(Packets& received) : received_(received) {}
  ~Connection() { end(); }

  // Looks up the host and connects on another thread, in 3 s together. The answer comes between frames: "" or what went
  // wrong.
  void open(const std::string& host, int port, std::function<void(const std::string& failure)> opened);
  // From now on packets arrive. None does any more when the stream is broken.
  void receive(std::function<void()> broken);
  // Never waits: what the socket doesn't take now goes before the next frame. False when the connection is lost.
  bool send(std::string_view frame = {});
  void end();  // nothing is called and nothing arrives after this

  bool connected() const { return socket_.connected(); }
  std::atomic<int32_t> beginTime = 0;  // when data came last, in ms

 private:
  void connect(const std::string& host, int port);  // these run on other threads
  void read();

  eng::Socket socket_;
  std::future<void> reading_;  // ready when no thread reads any more
  std::atomic<bool> ended_ = false;
  std::function<void(const std::string&)> opened_;
  std::function<void()> broken_;
  std::string unsent_;

  Packets& received_;
  FrameCutter cutter_;  // of the reading thread
};

}  // namespace GameLoader::Utils::Network
