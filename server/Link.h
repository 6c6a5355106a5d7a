#pragma once
#include <deque>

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
  // On a slow line each packet takes about `delay` seconds, up to two thirds of it more or less, and none overtakes
  // another. Its time passes with advance(). Equal seeds delay equally.
  explicit Link(std::shared_ptr<eng::Socket> socket, double delay = 0, uint64_t seed = 1)
      : socket_(std::move(socket)), delay_(delay), random_(seed) {}

  std::optional<Frame> read();  // waits; none at the end
  void add(Frame frame) { toServer_.emplace_back(dueAfter(toServer_), std::move(frame)); }
  std::optional<Frame> arrived();  // the next of those that were added
  void advance(double seconds);
  double transit() const;  // seconds until all that is on its way has arrived
  void write(std::string packet, const std::vector<int16_t>& key);
  void writeRaw(std::string bytes);
  void close() { socket_->close(); }

  void cutAt(int packet, double part) { left_ = packet, part_ = part; }
  bool cutsNow() { return left_ > 0 && --left_ == 0; }

  uint16_t nextSerial = 0;  // of remote calls
  bool silent = false;      // writes nothing any more

 private:
  template<class T> using Lane = std::deque<std::pair<double, T>>;  // what is on its way, each with its due time
  template<class T> double dueAfter(const Lane<T>& lane) {
    const double due = time_ + delay_ * (1 + (random_.nextDouble() * 2 - 1) * 2 / 3);
    return lane.empty() ? due : std::max(due, lane.back().first);
  }
  void deliver();  // to the client

  std::shared_ptr<eng::Socket> socket_;
  const double delay_;
  double time_ = 0;
  eng::Rng random_;
  Lane<Frame> toServer_;
  Lane<std::string> toClient_;
  int left_ = 0;     // packets in both directions until it dies; 0: it lives
  double part_ = 0;  // of the last frame that still goes out
};

}  // namespace practice
