#pragma once
#include "engine/system/workers.h"
#include "kernel/Error.h"

namespace GameLoader::Utils::Network {

// The frames after this one can't be found any more.
class BrokenStream : public Error {
 public:
  using Error::Error;
};

// Cuts what a server sends into packets. Each travels in a frame: the length of the whole frame in 32 bits, a serial
// number in 16, the packet.
class FrameCutter {
 public:
  static constexpr size_t kHead = 6;
  static constexpr int32_t kLongest = 16 << 20;

  void take(std::string_view bytes, eng::Channel<std::string>& packets);  // throws BrokenStream
  size_t length() const { return length_; }                               // of the packet that is arriving
  size_t arrived() const { return body_.size(); }

 private:
  void beginFrame();

  std::string head_, body_;
  size_t length_ = 0;
};

}  // namespace GameLoader::Utils::Network
