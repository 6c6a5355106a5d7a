/*
 * Serves prepared answers over local sockets. The acceptor gives each connection a thread of its
 * own, which reads one request, records it, looks up its answer and writes that back before the
 * socket is closed. lock_ guards the answers, the requests and the ending flag, which the test and
 * the connection threads share.
 */
#include "HttpHost.h"

#include "kernel/text.h"

HttpHost::HttpHost() {
  acceptor_ = std::thread([this] {
    while (std::shared_ptr<eng::Socket> socket = listener_.accept()) {
      sockets_.push_back(socket);
      threads_.emplace_back([this, socket] {
        try {
          serve(*socket);
        } catch (const eng::SocketError&) {  // the client has gone
        }
        socket->close();
      });
    }
  });
}

HttpHost::~HttpHost() {
  // The acceptor fills sockets_ and threads_ without a lock, so they may be read here only after
  // it has been joined.
  listener_.close();
  acceptor_.join();
  {
    std::lock_guard guard(lock_);
    // Set under the lock, so that a serve() about to wait for its delay can't miss the wake-up.
    ending_ = true;
  }
  endingNow_.notify_all();
  // A thread may still be waiting for its client, so the sockets are closed before the joins.
  for (auto& open : sockets_)
    if (auto socket = open.lock()) socket->close();
  for (auto& thread : threads_) thread.join();
}

std::string HttpHost::url(const std::string& path) const { return "http://127.0.0.1:" + toText(port()) + path; }

void HttpHost::answer(const std::string& path, HostAnswer answer) {
  std::lock_guard guard(lock_);
  answers_.insert_or_assign(path, std::move(answer));
}
void HttpHost::answerRest(std::function<HostAnswer(const HostRequest&)> rest) {
  std::lock_guard guard(lock_);
  rest_ = std::move(rest);
}
std::vector<HostRequest> HttpHost::requests() const {
  std::lock_guard guard(lock_);
  return requests_;
}

HostAnswer HttpHost::find(const HostRequest& request) {
  std::unique_lock guard(lock_);
  requests_.push_back(request);
  // The path with its query goes first: "/a?x=1" finds an answer of its own before that of "/a".
  for (auto& path : {request.path, request.path.substr(0, request.path.find('?'))})
    if (auto found = answers_.find(path); found != answers_.end()) return found->second;
  auto rest = rest_;
  // rest runs without the lock, so it may call answer() or requests() on this host without a
  // deadlock.
  guard.unlock();
  return rest ? rest(request) : HostAnswer("there is no such page", 404);
}

static std::string readHead(eng::Socket& socket) {
  std::string head;
  for (char c; !head.ends_with("\r\n\r\n") && socket.read(&c, 1);) head += c;
  return head;
}

// A body of known length, or one in chunks that each begin with their length.
static std::string readBody(eng::Socket& socket, const HostRequest& request) {
  if (request.header("Expect") == "100-continue") socket.write("HTTP/1.1 100 Continue\r\n\r\n");
  std::string body;
  auto add = [&](uint64_t size) {
    std::string part(size, '\0');
    socket.readAll(part.data(), size);
    body += part;
    return size;
  };
  if (request.header("Transfer-Encoding") != "chunked")
    return add(parseOrZero<uint64_t>(request.header("Content-Length"))), body;
  // Gives a chunk's hexadecimal length ("1a" is 26 bytes), and then takes the line end after the
  // chunk. A length of 0 ends the body.
  auto line = [&] {
    std::string text;
    for (char c; !text.ends_with("\r\n") && socket.read(&c, 1);) text += c;
    return text;
  };
  while (add(parseHex(trim(line())))) line();
  return body;
}

void HttpHost::serve(eng::Socket& socket) {
  std::string head = readHead(socket);
  if (head.empty()) return;
  auto lines = splitNonEmpty(head, "\r\n");
  auto words = split(lines[0], " ");
  HostRequest request{words[0], words[1], {}, ""};
  for (size_t i = 1; i < lines.size(); i++) {
    size_t colon = lines[i].find(':');
    request.headers.emplace_back(lines[i].substr(0, colon), trim(lines[i].substr(colon + 1)));
  }
  request.body = readBody(socket, request);

  HostAnswer answer = find(request);
  if (answer.delay > 0) {
    std::unique_lock guard(lock_);
    endingNow_.wait_for(guard, std::chrono::duration<double>(answer.delay), [this] { return ending_; });
  }
  std::string range = request.header("Range");  // "bytes=100-"
  if (ranges && answer.status == 200 && !range.empty()) {
    // Drops the six characters of "bytes=" and the dash at the end: "bytes=100-" has ten
    // characters, so three are kept, "100". A body of 100 bytes then gives 416 and nothing to
    // send, one of 101 gives 206 and its last byte.
    size_t from = parseOrZero<size_t>(range.substr(6, range.size() - 7));
    answer.status = from < answer.body.size() ? 206 : 416;
    answer.body.erase(0, from);
  }
  // Measured after the cut, so the true length counts just the bytes that are left.
  int64_t length = answer.length == HostAnswer::kTrue ? int64_t(answer.body.size()) : answer.length;
  std::string reply = "HTTP/1.1 " + toText(answer.status) + " As Asked\r\nConnection: close\r\n";
  if (length >= 0) reply += "Content-Length: " + toText(length) + "\r\n";
  for (auto& [name, value] : answer.headers) reply += name + ": " + value + "\r\n";
  socket.write(reply + "\r\n");
  // By default breakAfter is beyond the end of the body, so all of it goes out. A smaller one
  // stops short of the length that was announced.
  if (request.method != "HEAD") socket.write(std::string_view(answer.body).substr(0, answer.breakAfter));
}
