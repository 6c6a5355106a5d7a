/*
 * Runs one socket connection: open() connects and receive() reads on threads of their own, while
 * their outcomes are posted back through eng::post(). send() keeps what the socket won't take yet.
 * end() silences the callbacks and waits for the reader.
 */
#include "net/Connection.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/mail.h"
#include "engine/time.h"
#include "kernel/format.h"

namespace GameLoader::Utils::Network {

void Connection::open(const std::string& host, int port, std::function<void(const std::string&)> opened) {
  opened_ = std::move(opened);
  eng::workApart([self = shared_from_this(), host, port] {
    std::string failure;
    try {
      self->connect(host, port);
    } catch (...) {
      failure = describeCurrentError();
    }
    eng::post([self, failure] {
      // Taken out before the call, so it runs once, and not at all after end().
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
  // Finding the address and connecting share the 3000 ms: if the first took 1200, 1800 are left.
  socket_.connect(addresses, port, duration_cast<milliseconds>(begin + kPatience - steady_clock::now()).count());
}

void Connection::receive(std::function<void()> broken) {
  broken_ = std::move(broken);
  beginTime = eng::tickMs();
  auto end = std::make_shared<std::promise<void>>();
  reading_ = end->get_future();
  // The thread holds only a plain pointer, so end() must have waited for it before the connection
  // is destroyed.
  eng::workApart([this, end] {
    read();
    end->set_value();
  });
}

bool Connection::send(std::string_view frame) try {
  if (!unsent_.empty()) unsent_.erase(0, socket_.writeSome(unsent_));
  // Older bytes go first, or frames would mix. If 60 of 100 bytes are written, 40 wait for the
  // next call; while older bytes remain, the new frame is queued whole.
  if (unsent_.empty()) frame.remove_prefix(socket_.writeSome(frame));
  unsent_ += frame;
  return connected();
} catch (const eng::SocketError&) {
  return false;
}

void Connection::end() {
  // Set before the socket closes, so that read() takes the resulting error as expected. The wait
  // comes last, and must not happen on the reading thread itself.
  ended_ = true;
  opened_ = nullptr;
  broken_ = nullptr;
  socket_.close();
  if (reading_.valid()) reading_.wait();
}

// A connection that failed or that the server ended stays as it is until the silence is noticed: two devices with one
// account would else throw each other out without end.
void Connection::read() try {
  std::string chunk(64000, '\0');
  while (size_t size = socket_.read(chunk.data(), chunk.size())) {
    // Each arrival restarts the measure of silence.
    beginTime = eng::tickMs();
    cutter_.take({chunk.data(), size}, received_);
  }
  throw Error("the server ended the connection");
} catch (const BrokenStream& e) {
  LoggerHelper::Error(e.message());
  socket_.close();
  // Held weakly, since the connection may be gone when this runs.
  eng::post([self = weak_from_this()] {
    auto connection = self.lock();
    if (auto broken = connection ? std::exchange(connection->broken_, nullptr) : nullptr) broken();
  });
} catch (const std::exception& e) {
  if (ended_ || eng::ending().stop_requested()) return;
  auto error = dynamic_cast<const Error*>(&e);
  LoggerHelper::Error(fmt("-receive() 接收包出错, reason:{0}  Message:{1}  bodyBuffer:{2}   readNum:{3}   size:{4}",
                          error ? error->stack() : "", e.what(), cutter_.length(), cutter_.arrived(),
                          cutter_.length() - cutter_.arrived()));
  LoggerHelper::Error("msgLen:" + toText(cutter_.length()));
}

}  // namespace GameLoader::Utils::Network
