#pragma once
#include <atomic>
#include <functional>
#include <memory>
#include <optional>
#include <stop_token>
#include <string>
#include <string_view>
#include <vector>

#include "kernel/Error.h"

namespace eng {

class SocketError : public Error {
 public:
  using Error::Error;
};

struct Address {
  std::string text;  // "127.0.0.1" or "::1"
  bool v6 = false;
};
// The addresses of a host name, or the one that the text is. Waits no longer than asked for; none found throws
// SocketError.
std::vector<Address> resolve(const std::string& host, int ms = 3000);
std::string hostName();
std::string hardwareAddress();  // the bytes of the first interface that has one; else empty

// One TCP connection. Small packets leave at once. Any thread may use it, also while another one reads, writes or
// connects: the object only has to outlive their calls. The end of the engine closes connections that it opened.
class Socket {
 public:
  Socket() = default;
  explicit Socket(int descriptor);  // of a connection that came in
  Socket(const Socket&) = delete;
  ~Socket();

  void connect(const std::string& host, int port, int ms = 3000, int bufferSize = 64000);  // throws SocketError
  void connect(const std::vector<Address>& addresses, int port, int ms = 3000, int bufferSize = 64000);
  bool connected() const { return connected_; }
  int available() const;                  // bytes that read() gives without waiting
  size_t read(void* into, size_t most);   // waits for at least one byte; 0 when either side has closed
  bool readAll(void* into, size_t size);  // false when the connection ends before
  void write(std::string_view bytes);
  size_t writeSome(std::string_view bytes);  // as much as goes without waiting
  void close();  // calls that wait in other threads return

 private:
  void tryConnect(const Address& address, int port, double until, int bufferSize);
  size_t send(std::string_view bytes, int flags);
  [[noreturn]] void fail(int code);

  std::atomic<int> descriptor_ = -1;
  std::atomic<bool> connected_ = false, closed_ = false;
  std::optional<std::stop_callback<std::function<void()>>> withEngine_;
};

// Takes connections on this machine's loopback address.
class Listener {
 public:
  explicit Listener(int port = 0);  // 0: any free one
  Listener(const Listener&) = delete;
  ~Listener();
  int port() const { return port_; }
  std::unique_ptr<Socket> accept();  // waits; none once closed
  void close();                      // any thread

 private:
  int descriptor_, port_;
};

}  // namespace eng
