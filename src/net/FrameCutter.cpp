/*
 * Turns bytes that come in pieces of any size into whole packets. take() first fills the head,
 * lets beginFrame() work out the body's length from it, then fills the body and pushes it. A part
 * that is still incomplete stays in the members until the next call.
 */
#include "net/FrameCutter.h"

#include "kernel/numbers.h"
#include "net/TCPClientWorker.h"

namespace GameLoader::Utils::Network {

void FrameCutter::take(std::string_view bytes, eng::Channel<std::string>& packets) {
  while (!bytes.empty()) {
    const bool inHead = head_.size() < kHead;
    std::string& part = inHead ? head_ : body_;
    // Takes no more than the current part lacks: with 4 bytes of the head held, only 2 go there
    // and the rest waits for the next round.
    const size_t size = std::min(bytes.size(), (inHead ? kHead : length_) - part.size());
    part += bytes.substr(0, size);
    bytes.remove_prefix(size);
    if (inHead && head_.size() == kHead) beginFrame();
    // A frame without a packet gets past this as soon as its head is full, as 0 < 0 is false; it
    // ends without a push.
    if (head_.size() < kHead || body_.size() < length_) continue;
    if (length_ > 0) packets.push(std::move(body_));
    TCPClientWorker::trace("接收包体--包读取完     beginTime:");
    // All three are reset together, since the next round tells from the size of head_ that a new
    // frame begins; body_ may have been moved from.
    head_.clear();
    body_.clear();
    length_ = 0;
  }
  if (length_ > 0) TCPClientWorker::trace("接收包体--包读取中     beginTime:");
}

void FrameCutter::beginFrame() {
  int32_t length;
  std::memcpy(&length, head_.data(), sizeof length);
  if (length < int32_t(kHead) || length > kLongest)
    throw BrokenStream("the server sent a frame of the length " + toText(length));
  // The sent length counts the head too: 10 leaves a body of 4 bytes, 6 leaves none.
  length_ = size_t(length) - kHead;
  body_.reserve(std::min<size_t>(length_, 64000));  // the rest is believed when it comes
  TCPClientWorker::trace("接收包头     beginTime:");
}

}  // namespace GameLoader::Utils::Network
