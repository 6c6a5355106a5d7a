#include "net/Connection.h"

#include "core/LoggerHelper.h"
#include "engine/mail.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "net/TCPClientWorker.h"

namespace GameLoader::Utils::Network {

void Connection::open(const std::string& host, int port, std::function<void(const std::string&)> opened) {
  opened_ = std::move(opened);
  eng::work([self = shared_from_this(), host, port] {
    std::string failure;
    try {
      self->connect(host, port);
    } catch (const Error& e) {
      failure = e.describe();
    }
    eng::post([self, failure] {
      if (auto opened = std::exchange(self->opened_, nullptr)) opened(failure);
    });
  });
}

void Connection::connect(const std::string& host, int port) {
  using namespace std::chrono;
  constexpr milliseconds kPatience(3000);
  const auto begin = steady_clock::now();
  auto addresses = eng::resolve(host, kPatience.count());
  LoggerHelper::Info(fmt("-connect() new 连接服务器[{0}:{1}, host: {2}, type: {3}] [Start]", addresses[0].text, port,
                         host, addresses[0].v6 ? "InterNetworkV6" : "InterNetwork"));
  socket_.connect(addresses, port, duration_cast<milliseconds>(begin + kPatience - steady_clock::now()).count());
}

void Connection::receive(std::function<void()> broken) {
  broken_ = std::move(broken);
  beginTime = eng::tickMs();
  auto end = std::make_shared<std::promise<void>>();
  reading_ = end->get_future();
  eng::work([this, end] {
    read();
    end->set_value();
  });
}

bool Connection::send(std::string_view frame) try {
  if (!unsent_.empty()) unsent_.erase(0, socket_.writeSome(unsent_));
  if (unsent_.empty()) frame.remove_prefix(socket_.writeSome(frame));
  unsent_ += frame;
  return connected();
} catch (const eng::SocketError&) {
  return false;
}

void Connection::end() {
  ended_ = true;
  opened_ = nullptr;
  broken_ = nullptr;
  socket_.close();
  if (reading_.valid()) reading_.wait();
}

namespace {
// The frames after this one can't be found any more.
class BrokenStream : public Error {
 public:
  using Error::Error;
};
}  // namespace

// A connection that failed or that the server ended stays as it is until the silence is noticed: two devices with one
// account would else throw each other out without end.
void Connection::read() try {
  std::string chunk(64000, '\0');
  while (size_t size = socket_.read(chunk.data(), chunk.size())) take({chunk.data(), size});
  throw Error("the server ended the connection");
} catch (const BrokenStream& e) {
  LoggerHelper::Error(e.message());
  socket_.close();
  eng::post([self = weak_from_this()] {
    auto connection = self.lock();
    if (auto broken = connection ? std::exchange(connection->broken_, nullptr) : nullptr) broken();
  });
} catch (const std::exception& e) {
  if (ended_ || eng::ending().stop_requested()) return;
  auto error = dynamic_cast<const Error*>(&e);
  LoggerHelper::Error(fmt("-receive() 接收包出错, reason:{0}  Message:{1}  bodyBuffer:{2}   readNum:{3}   size:{4}",
                          error ? error->stack() : "", e.what(), length_, body_.size(), length_ - body_.size()));
  LoggerHelper::Error("msgLen:" + toText(length_));
}

void Connection::take(std::string_view bytes) {
  beginTime = eng::tickMs();
  while (!bytes.empty()) {
    const bool inHead = head_.size() < kHead;
    std::string& part = inHead ? head_ : body_;
    const size_t size = std::min(bytes.size(), (inHead ? kHead : length_) - part.size());
    part += bytes.substr(0, size);
    bytes.remove_prefix(size);
    if (inHead && head_.size() == kHead) beginFrame();
    if (head_.size() < kHead || body_.size() < length_) continue;
    if (length_ > 0) received_.push(std::move(body_));
    trace("接收包体--包读取完     beginTime:");
    head_.clear();
    body_.clear();
    length_ = 0;
  }
  if (length_ > 0) trace("接收包体--包读取中     beginTime:");
}

void Connection::beginFrame() {
  int32_t length;
  std::memcpy(&length, head_.data(), sizeof length);
  if (length < int32_t(kHead) || length > kLongest)
    throw BrokenStream("the server sent a frame of the length " + toText(length));
  length_ = size_t(length) - kHead;
  body_.reserve(std::min<size_t>(length_, 64000));  // the rest is believed when it comes
  trace("接收包头     beginTime:");
}

void Connection::trace(std::string_view step) const { TCPClientWorker::trace(step, beginTime); }

}  // namespace GameLoader::Utils::Network
