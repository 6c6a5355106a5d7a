#pragma once
#include <atomic>
#include <functional>
#include <future>
#include <memory>

#include "engine/Socket.h"
#include "engine/workers.h"

namespace GameLoader::Utils::Network {

// One connection to a server, from the attempt to its end: there is no second attempt. Main thread, except where said.
// Packets travel in frames: the length of the whole frame in 32 bits, a serial number in 16, the packet.
class Connection : public std::enable_shared_from_this<Connection> {
 public:
  using Packets = eng::Channel<std::string>;
  static constexpr size_t kHead = 6;
  static constexpr int32_t kLongest = 16 << 20;  // a frame that claims to be longer means that the stream is broken

  explicit Connection(Packets& received) : received_(received) {}
  ~Connection() { end(); }

  // Looks up the host and connects on another thread, in 3 s together. The answer comes between frames: "" or what went
  // wrong.
  void open(const std::string& host, int port, std::function<void(const std::string& failure)> opened);
  void receive(
      std::function<void()> broken);  // from now on packets arrive; none does any more when the stream is broken
  // Never waits: what the socket doesn't take now goes before the next frame. False when the connection is lost.
  bool send(std::string_view frame = {});
  void end();  // nothing is called and nothing arrives after this

  bool connected() const { return socket_.connected(); }
  std::atomic<int32_t> beginTime = 0;  // when data came last, in ms

 private:
  void connect(const std::string& host, int port);  // these run on other threads
  void read();
  void take(std::string_view bytes);
  void beginFrame();
  void trace(std::string_view step) const;

  eng::Socket socket_;
  std::future<void> reading_;  // ready when no thread reads any more
  std::atomic<bool> ended_ = false;
  std::function<void(const std::string&)> opened_;
  std::function<void()> broken_;
  std::string unsent_;

  // Of the reading thread
  Packets& received_;
  std::string head_, body_;  // what has arrived of the frame
  size_t length_ = 0;        // of its packet
};

}  // namespace GameLoader::Utils::Network
