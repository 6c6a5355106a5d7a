/*
 * Serves one HTTP request per connection: serve() reads head and body, find() chooses the answer,
 * and reply() writes it with "Connection: close". The connection threads and the owner share the
 * answers, the log of requests and the sign of the end under one lock. The destructor gives that
 * sign before it closes the port, because closing waits for the threads.
 */
#include "server/HttpHost.h"

#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/text.h"

HttpHost::HttpHost(int port) : port_(port) {
  // Connections can come in from here on. port_ is the last member, so what its threads use has
  // been built before it.
  port_.open([this](const std::shared_ptr<eng::Socket>& socket) {
    try {
      serve(*socket);
    } catch (const std::exception&) {  // the client has gone, or speaks no HTTP
    }
  });
}

HttpHost::~HttpHost() {
  {
    // Set under the lock, so that a thread between its look at ending_ and its wait can't miss the
    // call.
    std::lock_guard guard(lock_);
    ending_ = true;
  }
  endingNow_.notify_all();
  // The lock must be free by now: a delayed thread takes it again to wake up, and this waits for
  // that thread.
  port_.close();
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
  // Logged before the search, so paths without an answer show up, too.
  if (keepsRequests) requests_.push_back(request);
  // The full path wins: "/a?x=1" is looked up first, then "/a".
  for (auto& path : {request.path, request.path.substr(0, request.path.find('?'))})
    if (auto found = answers_.find(path); found != answers_.end()) return found->second;
  // Called as a copy and without the lock, so the function may take long or call answer() itself
  // without a deadlock.
  auto rest = rest_;
  guard.unlock();
  return rest ? rest(request) : HostAnswer("there is no such page", 404);
}

// Any web page that the player has open can send requests here.
constexpr size_t kLongestHead = 1 << 16, kLongestBody = 4 << 20;

// Reads single bytes, so that nothing behind the end is taken from the body. If the stream ends
// early, the text comes back without its end.
static std::string readUpTo(eng::Socket& socket, std::string_view end) {
  std::string text;
  for (char c; !text.ends_with(end) && socket.read(&c, 1);) {
    text += c;
    if (text.size() > kLongestHead) throw FormatError("a head is too long");
  }
  return text;
}

struct BodyTooLong : FormatError {
  BodyTooLong() : FormatError("a body is too long") {}
};

// Takes memory only for what has arrived.
static void readPart(eng::Socket& socket, uint64_t size, std::string& body) {
  // The body never exceeds the limit, so this can't wrap around, while adding a huge size to the
  // body's could. The limit holds for all chunks together.
  if (size > kLongestBody - body.size()) throw BodyTooLong();
  char piece[1 << 14];
  while (size > 0) {
    const size_t count = socket.read(piece, std::min<uint64_t>(size, sizeof piece));
    if (count == 0) throw FormatError("a body is cut off");
    body.append(piece, count);
    size -= count;
  }
}

// A body of known length, or one in chunks that each begin with their length.
static std::string readBody(eng::Socket& socket, const HostRequest& request) {
  // Such a client holds its body back until it gets this.
  if (request.header("Expect") == "100-continue") socket.write("HTTP/1.1 100 Continue\r\n\r\n");
  std::string body;
  if (request.header("Transfer-Encoding") != "chunked") {
    readPart(socket, parseOrZero<uint64_t>(request.header("Content-Length")), body);
    return body;
  }
  // A chunk of size 0 ends the body: "3", "abc", "0", each on a line, gives "abc".
  while (const auto size = parseHex(trim(readUpTo(socket, "\r\n")))) {
    readPart(socket, size, body);
    readUpTo(socket, "\r\n");
  }
  return body;
}

void HttpHost::serve(eng::Socket& socket) {
  std::string head = readUpTo(socket, "\r\n\r\n");
  if (head.empty()) return;
  auto lines = splitNonEmpty(head, "\r\n");
  auto words = split(lines.at(0), " ");
  HostRequest request{words[0], words.at(1), {}, ""};
  for (size_t i = 1; i < lines.size(); i++) {
    size_t colon = lines[i].find(':');
    request.headers.emplace_back(lines[i].substr(0, colon), trim(lines[i].substr(colon + 1)));
  }
  try {
    request.body = readBody(socket, request);
  } catch (const BodyTooLong& e) {
    // Only a body that is too long gets an answer. Other errors of format leave serve() and end
    // the connection.
    return reply(socket, request, {e.message(), 413});
  }

  HostAnswer answer = find(request);
  if (answer.delay > 0) {
    std::unique_lock guard(lock_);
    // Waiting frees the lock, so other connections go on meanwhile. The destructor cuts the delay
    // short.
    endingNow_.wait_for(guard, std::chrono::duration<double>(answer.delay), [this] { return ending_; });
  }
  reply(socket, request, std::move(answer));
}

// The bytes from the first up to the second that "bytes=100-" or "bytes=100-199" asks for.
static std::pair<size_t, size_t> rangeOf(const std::string& header, size_t size) {
  // Of 500 bytes, "bytes=100-199" gives 100 and 200, and "bytes=100-" gives 100 and 500. An end
  // past the size is cut to it. A start past the end becomes the end, which makes the range empty.
  const auto ends = split(header.substr(header.find('=') + 1), "-");
  const auto last = tryParse<size_t>(ends.at(1));
  const size_t end = last && *last < size ? *last + 1 : size;
  return {std::min(parseOrZero<size_t>(ends[0]), end), end};
}

static void sendFile(eng::Socket& socket, const std::string& path, size_t from, size_t count) {
  eng::File file(path);
  file.seek(int64_t(from));
  std::string piece(1 << 18, '\0');
  while (const size_t size = file.read(piece.data(), std::min(count, piece.size()))) {
    socket.write({piece.data(), size});
    count -= size;
  }
}

void HttpHost::reply(eng::Socket& socket, const HostRequest& request, HostAnswer answer) {
  const size_t size = answer.file.empty() ? answer.body.size() : size_t(eng::fileSize(answer.file));
  size_t from = 0, end = size;
  if (const std::string range = request.header("Range");
      ranges && answer.ranges && answer.status == 200 && !range.empty()) {
    std::tie(from, end) = rangeOf(range, size);
    answer.status = from < end ? 206 : 416;
    const std::string part = from < end ? fmt("{0}-{1}", from, end - 1) : "*";
    answer.headers.emplace_back("Content-Range", fmt("bytes {0}/{1}", part, size));
  }
  const int64_t length = answer.length == HostAnswer::kTrue ? int64_t(end - from) : answer.length;
  std::string head = "HTTP/1.1 " + toText(answer.status) + " As Asked\r\nConnection: close\r\n";
  if (length >= 0) head += "Content-Length: " + toText(length) + "\r\n";
  for (auto& [name, value] : answer.headers) head += name + ": " + value + "\r\n";
  socket.write(head + "\r\n");
  if (request.method == "HEAD") return;
  // May send less than Content-Length has promised, to play a connection that dies.
  const size_t count = std::min(end - from, answer.breakAfter);
  if (!answer.file.empty()) return sendFile(socket, answer.file, from, count);
  socket.write(std::string_view(answer.body).substr(from, count));
}
