#include "server/Session.h"

#include "kernel/formats/digests.h"
#include "server/ids.h"

namespace practice {

// What is told anew after a reconnect doesn't count.
static bool counts(uint16_t id) {
  return id != kAttached && id != kOwnProperties && !(id >= kView && id <= kOtherMoved) && id != kLeft &&
         id != kResumed;
}

Session::Session(int64_t id, std::shared_ptr<Link> link, const std::vector<int16_t>& packetKey)
    : id(id), key(newGuid()), link(std::move(link)), packetKey_(packetKey) {}

void Session::enter() {
  isEntered_ = true;
  received_ = 1;  // the packet that brought the ticket
}

bool Session::canResume(uint32_t clientHas) const {
  return isEntered_ && clientHas <= sent_ && (history_.empty() || history_.front().first <= clientHas + 1);
}

void Session::resume(std::shared_ptr<Link> link, uint32_t clientHas, const std::function<void()>& retell) {
  if (this->link) this->link->close();
  this->link = std::move(link);
  write(Packet(kResumed).number<uint8_t>(0).number(received_).bytes);
  // An attachment doesn't count, but calls have their meaning by it: it is told again in its place among them.
  for (auto& [number, packet] : history_)
    if (number > clientHas || (number == clientHas && Fields(packet).number<uint16_t>() == kAttached)) write(packet);
  isRetelling_ = true;
  retell();
  isRetelling_ = false;
}

void Session::send(const Packet& packet) {
  const auto id = Fields(packet.bytes).number<uint16_t>();
  if (isEntered_ && (counts(id) || (id == kAttached && !isRetelling_))) {
    sent_ += counts(id);
    history_.emplace_back(sent_, packet.bytes);
    if (history_.size() > 1000) history_.pop_front();
  }
  write(packet.bytes);
}

void Session::write(const std::string& packet) {
  if (link) link->write(packet, packetKey_);
}

}  // namespace practice
