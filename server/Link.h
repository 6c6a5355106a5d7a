#pragma once
#include "engine/random.h"
#include "engine/system/Socket.h"

namespace practice {

// One connection of a client. A frame is its own length in 32 bits, a serial number in 16, and a packet.
class Link {
 public:
  struct Frame {
    uint16_t serial;
    std::string packet;
  };
  explicit Link(std::shared_ptr<eng::Socket> socket) : socket_(std::move(socket)) {}

  std::optional<Frame> read();  // waits; none at the end
  void write(std::string packet, const std::vector<int16_t>& key);
  void writeRaw(std::string_view bytes);
  void close() { socket_->close(); }

  void cutAt(int packet, double part) { left_ = packet, part_ = part; }
  bool cutsNow() { return left_ > 0 && --left_ == 0; }

  uint16_t nextSerial = 0;  // of remote calls
  bool silent = false;      // writes nothing any more

 private:
  std::shared_ptr<eng::Socket> socket_;
  int left_ = 0;     // packets in both directions until it dies; 0: it lives
  double part_ = 0;  // of the last frame that still goes out
};

}  // namespace practice
