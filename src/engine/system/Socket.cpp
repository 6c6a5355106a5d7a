/*
 * Opens, reads, writes and closes TCP connections with waiting calls that another thread can end.
 * connect() resolves the host and tries its addresses in turn against one deadline, on a
 * descriptor that starts to block only once the connection stands. Reads and writes go on while
 * connected_ holds. close() sets the flags and shuts the connection down, which wakes waiting
 * calls, but the number stays taken until the destructor. A failed attempt, read or write goes
 * through fail(), which clears connected_ and throws.
 */
#include "engine/system/Socket.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <netdb.h>
#include <netpacket/packet.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/ioctl.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <thread>

#include "engine/system/workers.h"
#include "engine/time.h"
#include "kernel/numbers.h"

namespace eng {

namespace {
std::string reason(int code) { return std::generic_category().message(code); }

Address addressOf(const sockaddr* a) {
  char text[INET6_ADDRSTRLEN]{};
  bool v6 = a->sa_family == AF_INET6;
  const void* bits = v6 ? static_cast<const void*>(&reinterpret_cast<const sockaddr_in6*>(a)->sin6_addr)
                        : &reinterpret_cast<const sockaddr_in*>(a)->sin_addr;
  return {inet_ntop(a->sa_family, bits, text, sizeof text), v6};
}

struct Found {
  int failure;
  std::vector<Address> addresses;
};
Found lookUp(const std::string& host, int flags) {
  // One socket type is asked for, since getaddrinfo() would otherwise list an address once for
  // each type.
  addrinfo wanted{.ai_flags = flags, .ai_family = AF_UNSPEC, .ai_socktype = SOCK_STREAM}, *first = nullptr;
  Found found{getaddrinfo(host.c_str(), nullptr, &wanted, &first), {}};
  for (addrinfo* a = first; a; a = a->ai_next) found.addresses.push_back(addressOf(a->ai_addr));
  if (first) freeaddrinfo(first);
  return found;
}

void option(int descriptor, int level, int name, int value) {
  setsockopt(descriptor, level, name, &value, sizeof value);
}

// Waits until the descriptor is ready or the time is over; false then.
bool ready(int descriptor, short what, double until) {
  // The deadline is absolute, so after a signal the wait goes on with only the time that is left:
  // until 12.5 at 12.0 seconds gives 500 ms. A deadline that has passed gives 0, and poll() looks
  // once without waiting.
  while (true) {
    pollfd one{descriptor, what, 0};
    int left = until < 0 ? -1 : int(std::max(0.0, (until - machineSeconds()) * 1000));
    int n = poll(&one, 1, left);
    if (n > 0) return true;
    if (n == 0 || errno != EINTR) return false;
  }
}
}  // namespace

// The system's look-up can't be interrupted, so it runs on a thread that nobody waits for, not even the engine's end.
std::vector<Address> resolve(const std::string& host, int ms) {
  Found found = lookUp(host, AI_NUMERICHOST);
  if (found.failure) {
    // The thread shares the channel and has its own copy of the host, so an answer that comes
    // after the time-out still has a place to go.
    auto answer = std::make_shared<Channel<Found>>();
    std::thread([host, answer] { answer->push(lookUp(host, 0)); }).detach();
    auto came = answer->wait(std::chrono::milliseconds(ms));
    if (!came) throw SocketError("the look-up of the host " + host + " timed out");
    found = std::move(*came);
  }
  if (found.failure || found.addresses.empty())
    throw SocketError("the host " + host + " is unknown: " + gai_strerror(found.failure));
  return found.addresses;
}

std::string hostName() {
  // The last byte stays zero, so a name that fills the buffer still ends.
  char name[256]{};
  gethostname(name, sizeof name - 1);
  return name;
}

std::string hardwareAddress() {
  std::string found;
  ifaddrs* first = nullptr;
  if (getifaddrs(&first) != 0) return found;
  for (ifaddrs* i = first; i && found.empty(); i = i->ifa_next) {
    if (!i->ifa_addr || i->ifa_addr->sa_family != AF_PACKET || (i->ifa_flags & IFF_LOOPBACK)) continue;
    const auto* link = reinterpret_cast<const sockaddr_ll*>(i->ifa_addr);
    // The length is capped, for some hardware has addresses longer than this field. A length of 0
    // leaves the text empty, and the search goes on.
    found.assign(reinterpret_cast<const char*>(link->sll_addr), std::min<size_t>(link->sll_halen, sizeof link->sll_addr));
  }
  freeifaddrs(first);
  return found;
}

Socket::Socket(int descriptor) : descriptor_(descriptor), connected_(true) {
  option(descriptor, IPPROTO_TCP, TCP_NODELAY, 1);
}
Socket::~Socket() {
  // The callback goes first: its destructor waits for a close() that it runs in another thread, so
  // that one can't use the number after it is freed.
  withEngine_.reset();
  if (descriptor_ >= 0) ::close(descriptor_);
}

void Socket::connect(const std::string& host, int port, int ms, int bufferSize) {
  // The look-up and the attempts share the time: of 3000 ms, a look-up that takes 1000 leaves 2000
  // for all addresses together.
  double until = machineSeconds() + ms / 1000.0;
  auto addresses = resolve(host, ms);
  connect(addresses, port, int((until - machineSeconds()) * 1000), bufferSize);
}

void Socket::connect(const std::vector<Address>& addresses, int port, int ms, int bufferSize) {
  if (withEngine_) throw SocketError("a socket connects only once");
  // This stays set even when every attempt fails, which is how a second connect() is noticed. If
  // the engine is ending already, close() runs right here and the attempt below gives up.
  withEngine_.emplace(ending(), [this] { close(); });
  double until = machineSeconds() + ms / 1000.0;
  for (size_t i = 0; i < addresses.size(); i++) {
    try {
      return tryConnect(addresses[i], port, until, bufferSize);
    } catch (const SocketError&) {
      // A failed address gives way to the next one. The caller gets the failure of the last, or
      // the first one after close().
      if (closed_ || i + 1 == addresses.size()) throw;
    }
  }
}

void Socket::tryConnect(const Address& address, int port, double until, int bufferSize) {
  int made = ::socket(address.v6 ? AF_INET6 : AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
  if (made < 0) fail(errno);
  if (descriptor_ < 0) {
    descriptor_ = made;
  } else {  // a second attempt keeps the number: another thread may be closing it just now
    // dup3() closes the old socket and puts the new one under its number in one step, so the
    // number is never free in between.
    dup3(made, descriptor_, O_CLOEXEC);
    ::close(made);
  }
  int d = descriptor_;
  option(d, IPPROTO_TCP, TCP_NODELAY, 1);
  option(d, SOL_SOCKET, SO_SNDBUF, bufferSize);
  option(d, SOL_SOCKET, SO_RCVBUF, bufferSize);

  sockaddr_storage to{};
  auto v4 = reinterpret_cast<sockaddr_in*>(&to);
  auto v6 = reinterpret_cast<sockaddr_in6*>(&to);
  to.ss_family = address.v6 ? AF_INET6 : AF_INET;
  (address.v6 ? v6->sin6_port : v4->sin_port) = htons(uint16_t(port));
  inet_pton(to.ss_family, address.text.c_str(), address.v6 ? static_cast<void*>(&v6->sin6_addr) : &v4->sin_addr);

  int failure = ::connect(d, reinterpret_cast<sockaddr*>(&to), sizeof to) == 0 ? 0 : errno;
  if (failure == EINPROGRESS && !closed_) {
    if (!ready(d, POLLOUT, until)) fail(ETIMEDOUT);
    // Being ready to write only means that the attempt is over. SO_ERROR tells how it ended, with
    // 0 for success.
    socklen_t size = sizeof failure;
    getsockopt(d, SOL_SOCKET, SO_ERROR, &failure, &size);
  }
  if (closed_) fail(ECANCELED);
  if (failure) fail(failure);
  fcntl(d, F_SETFL, 0);  // from here on calls wait
  connected_ = true;
}

void Socket::fail(int code) {
  connected_ = false;
  if (code == ETIMEDOUT) throw SocketError("the connection timed out");
  throw SocketError("the connection failed: " + reason(code));
}

int Socket::available() const {
  int bytes = 0;
  return connected_ && ioctl(descriptor_, FIONREAD, &bytes) == 0 ? bytes : 0;
}

size_t Socket::read(void* into, size_t most) {
  while (connected_) {
    ssize_t n = recv(descriptor_, into, most, 0);
    // A result of 0 means that the other side has closed, but not when 0 bytes were asked for, so
    // that case returns before connected_ is cleared.
    if (n > 0 || most == 0) return size_t(n);
    if (n < 0 && errno == EINTR) continue;
    // An error after close() is the expected end of the wait, so it gives 0 and doesn't throw.
    if (n < 0 && !closed_) fail(errno);
    connected_ = false;
  }
  return 0;
}

bool Socket::readAll(void* into, size_t size) {
  for (size_t got = 0, n; got < size; got += n)
    if ((n = read(static_cast<char*>(into) + got, size - got)) == 0) return false;
  return true;
}

void Socket::write(std::string_view bytes) {
  while (!bytes.empty()) bytes.remove_prefix(send(bytes, 0));
}
size_t Socket::writeSome(std::string_view bytes) {
  size_t written = 0;
  // n starts at 1 only to let the first round in. send() gives 0 when the system's buffer is full,
  // and that ends the loop with the count so far.
  for (size_t n = 1; n > 0 && written < bytes.size(); written += n) n = send(bytes.substr(written), MSG_DONTWAIT);
  return written;
}

size_t Socket::send(std::string_view bytes, int flags) {
  while (connected_) {
    // Without MSG_NOSIGNAL, writing to a connection that the other side has closed would raise
    // SIGPIPE, which ends the program by default.
    ssize_t n = ::send(descriptor_, bytes.data(), bytes.size(), flags | MSG_NOSIGNAL);
    if (n >= 0) return size_t(n);
    if (errno == EAGAIN && flags) return 0;
    if (errno != EINTR) fail(errno);
  }
  fail(ENOTCONN);
}

// The descriptor itself goes with the object: a number that is free again could be another file by the time that a
// waiting thread looks at it.
void Socket::close() {
  // Set before the shutdown, so that a call which wakes from it can tell that this side has
  // closed.
  closed_ = true;
  connected_ = false;
  if (descriptor_ >= 0) shutdown(descriptor_, SHUT_RDWR);
}

Listener::Listener(int port) : descriptor_(::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
  sockaddr_in here{.sin_family = AF_INET, .sin_port = htons(uint16_t(port)), .sin_addr = {htonl(INADDR_LOOPBACK)}};
  option(descriptor_, SOL_SOCKET, SO_REUSEADDR, 1);
  auto address = reinterpret_cast<sockaddr*>(&here);
  socklen_t size = sizeof here;
  if (bind(descriptor_, address, size) != 0 || listen(descriptor_, SOMAXCONN) != 0 ||
      getsockname(descriptor_, address, &size) != 0) {
    // Saved first, because close() may change errno.
    int code = errno;
    ::close(descriptor_);
    throw SocketError("port " + toText(port) + " can't be opened: " + reason(code));
  }
  // getsockname() has written the bound address back, so port 0 has become the number that the
  // system chose.
  port_ = ntohs(here.sin_port);
}
Listener::~Listener() { ::close(descriptor_); }

std::unique_ptr<Socket> Listener::accept() {
  while (true) {
    int made = accept4(descriptor_, nullptr, nullptr, SOCK_CLOEXEC);
    if (made >= 0) return std::make_unique<Socket>(made);
    // A caller who gave up before he was accepted is no reason to stop. Other errors end the
    // waiting, also the one that follows close().
    if (errno != EINTR && errno != ECONNABORTED) return nullptr;
  }
}
void Listener::close() { shutdown(descriptor_, SHUT_RDWR); }

}  // namespace eng
