/*
 * Reads and writes the frames of one connection and holds them back in a lane for each direction
 * until they are due. Frames given to add() come out of arrived(), and written ones go to the
 * socket through deliver(). Only advance() moves the time; without a delay a written frame is due
 * at once.
 */
#include "server/Link.h"

#include "kernel/numbers.h"
#include "server/Packet.h"

namespace practice {

constexpr uint32_t kHead = 6, kLongest = 1 << 20;

std::optional<Link::Frame> Link::read() {
  char head[kHead];
  if (!socket_->readAll(head, sizeof head)) return std::nullopt;
  Fields fields({head, sizeof head});
  const auto length = fields.number<uint32_t>();
  // The length counts the head itself, and a packet has at least the two bytes of its id. Checked
  // before memory is taken for it.
  if (length < kHead + 2 || length > kLongest) throw FormatError("a frame has the length " + toText(length));
  Frame frame{fields.number<uint16_t>(), std::string(length - kHead, '\0')};
  if (!socket_->readAll(frame.packet.data(), frame.packet.size())) return std::nullopt;
  return frame;
}

std::optional<Link::Frame> Link::arrived() {
  if (toServer_.empty() || toServer_.front().first > time_) return std::nullopt;
  Frame frame = std::move(toServer_.front().second);
  toServer_.pop_front();
  return frame;
}

void Link::advance(double seconds) {
  time_ += seconds;
  deliver();
}

double Link::transit() const {
  const auto left = [&](const auto& lane) { return lane.empty() ? 0 : lane.back().first - time_; };
  return std::max(left(toServer_), left(toClient_));
}

void Link::write(std::string packet, const std::vector<int16_t>& key) {
  scramble(packet, key, 1);
  std::string frame;
  // Lowest byte first: a packet of 254 bytes gives 260, sent as 4, 1, 0, 0.
  for (uint32_t i = 0, length = uint32_t(kHead + packet.size()); i < 4; i++) frame += char(length >> (8 * i));
  frame += std::string(2, '\0') + packet;
  const bool last = cutsNow();
  if (last) frame.resize(size_t(double(frame.size()) * part_));
  writeRaw(std::move(frame));
  if (last) close();
}

void Link::writeRaw(std::string bytes) {
  toClient_.emplace_back(dueAfter(toClient_), std::move(bytes));
  deliver();
}

void Link::deliver() {
  for (; !toClient_.empty() && toClient_.front().first <= time_; toClient_.pop_front()) {
    try {
      // A silent link drops what is due instead of keeping it.
      if (!silent) socket_->write(toClient_.front().second);
    } catch (const eng::SocketError&) {  // the reading side notices, too
    }
  }
}

}  // namespace practice
