/*
 * Makes HTTP calls with libcurl, in two ways that share the class Transfer. fetch drives one call
 * on the thread of its caller and returns the answer or throws. Web is for the game: start hands
 * the call to a TransferThread, which drives them together, or reads a local path on a worker.
 * Both finish in Web::ended, which posts to the main thread, where arrived fills the WebRequest
 * and ends it. Web takes no lock around running_, so its other methods belong on the thread that
 * delivers the mail.
 */
#include "engine/system/web.h"

#include <curl/curl.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>

#include <csignal>
#include <mutex>
#include <thread>

#include "engine/Engine.h"
#include "engine/system/files.h"
#include "engine/system/workers.h"
#include "engine/time.h"
#include "kernel/formats/digests.h"
#include "kernel/text.h"

DESCRIBE(eng::WebRequest)

namespace eng {

// The first field of that name counts. A missing field and an empty one both give "".
std::string fieldOf(const HttpFields& fields, std::string_view name) {
  for (auto& [key, value] : fields)
    if (equalNoCase(key, name)) return value;
  return "";
}

std::string_view statusText(int status) {
  static constexpr std::pair<int, std::string_view> texts[] = {{200, "OK"},
                                                               {201, "Created"},
                                                               {202, "Accepted"},
                                                               {204, "No Content"},
                                                               {206, "Partial Content"},
                                                               {301, "Moved Permanently"},
                                                               {302, "Found"},
                                                               {304, "Not Modified"},
                                                               {400, "Bad Request"},
                                                               {401, "Unauthorized"},
                                                               {403, "Forbidden"},
                                                               {404, "Not Found"},
                                                               {406, "Not Acceptable"},
                                                               {405, "Method Not Allowed"},
                                                               {408, "Request Timeout"},
                                                               {410, "Gone"},
                                                               {413, "Payload Too Large"},
                                                               {416, "Range Not Satisfiable"},
                                                               {429, "Too Many Requests"},
                                                               {500, "Internal Server Error"},
                                                               {501, "Not Implemented"},
                                                               {502, "Bad Gateway"},
                                                               {503, "Service Unavailable"},
                                                               {504, "Gateway Timeout"}};
  for (auto& [code, text] : texts)
    if (code == status) return text;
  // An unlisted status has no text, so failureAfter ends its message behind the number in
  // brackets.
  return "";
}

namespace {
// Texts hold no address and no number but the status: callers search them for "403".
HttpError errorOf(CURLcode code, CURL* handle) {
  long system = 0;
  switch (code) {
    case CURLE_COULDNT_RESOLVE_HOST:
    case CURLE_COULDNT_RESOLVE_PROXY: return {HttpFailure::NameResolutionFailure, "Error: NameResolutionFailure"};
    case CURLE_COULDNT_CONNECT:
      // Asked from the handle, which must still be alive: a refused connection and an unreachable
      // network share one curl code, and only the system's number tells them apart.
      curl_easy_getinfo(handle, CURLINFO_OS_ERRNO, &system);
      return {HttpFailure::ConnectFailure,
              "Error: ConnectFailure (" + std::generic_category().message(int(system)) + ")"};
    case CURLE_ABORTED_BY_CALLBACK: return {HttpFailure::Aborted, "The request was aborted"};
    case CURLE_OPERATION_TIMEDOUT: return {HttpFailure::Timeout, "The request timed out"};
    case CURLE_URL_MALFORMAT:
    case CURLE_UNSUPPORTED_PROTOCOL: return {HttpFailure::BadAddress, "The address can't be used"};
    case CURLE_SSL_CONNECT_ERROR:
    case CURLE_PEER_FAILED_VERIFICATION:
    case CURLE_SSL_CACERT_BADFILE:
      return {HttpFailure::TrustFailure, std::string("Error: TrustFailure (") + curl_easy_strerror(code) + ")"};
    default:
      return {HttpFailure::ReceiveFailure,
              std::string("Error getting response stream (") + curl_easy_strerror(code) + ")"};
  }
}

void startCurl() {
  // A static local is set once, even when several threads make their first Transfer together. A
  // failed start is remembered, and every later call throws too.
  static const CURLcode started = [] {
    signal(SIGPIPE, SIG_IGN);  // encrypted connections write without the flag that avoids it
    return curl_global_init(CURL_GLOBAL_DEFAULT);
  }();
  if (started != CURLE_OK) throw Error("no web requests can be made here");
}
}  // namespace

// One call over HTTP. It belongs to the thread that drives it; others may read the two counts.
class Transfer {
 public:
  // Sets what both ways of driving share; fetch and prepare replace some of it afterwards. The
  // empty proxy text also turns off a proxy named by the environment. libcurl keeps `this` for the
  // callbacks, so a Transfer must stay at its address.
  Transfer(const std::string& url, const HttpFields& headers) {
    startCurl();
    handle = curl_easy_init();
    set(CURLOPT_PRIVATE, this);
    set(CURLOPT_URL, url.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_PROXY, "");
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_QUICK_EXIT, 1L);  // no waiting for a look-up that nobody needs any more
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 32L);
    set(CURLOPT_HEADERFUNCTION, onHeader);
    set(CURLOPT_HEADERDATA, this);
    set(CURLOPT_WRITEFUNCTION, onBody);
    set(CURLOPT_WRITEDATA, this);
    // With an empty value the line ends at the colon, and libcurl then leaves that header out.
    for (auto& [name, value] : headers) header(name + ": " + value);
  }
  // The handle goes first, because it still refers to the header lines and the form. It must be
  // out of its multi handle by then.
  ~Transfer() {
    curl_easy_cleanup(handle);
    curl_slist_free_all(lines_);
    curl_mime_free(form_);
  }
  Transfer(const Transfer&) = delete;

  template<class T> void set(CURLoption option, T value) { curl_easy_setopt(handle, option, value); }
  void header(const std::string& line) {
    // The head of the list may change, so the option is set anew each time. libcurl doesn't copy
    // the list; it has to live as long as the handle.
    lines_ = curl_slist_append(lines_, line.c_str());
    set(CURLOPT_HTTPHEADER, lines_);
  }
  // The size has to come first: libcurl copies that many bytes at the second call, and without it
  // would stop at the first zero byte. This also makes the request a POST.
  void send(const std::string& body) {
    set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(body.size()));
    set(CURLOPT_COPYPOSTFIELDS, body.data());
  }
  void send(const std::vector<FormPart>& parts) {
    form_ = curl_mime_init(handle);
    for (auto& part : parts) {
      curl_mimepart* made = curl_mime_addpart(form_);
      curl_mime_name(made, part.name.c_str());
      // The bytes are copied, so the caller's parts may go before the request ends.
      curl_mime_data(made, part.bytes.data(), part.bytes.size());
      if (!part.fileName.empty()) curl_mime_filename(made, part.fileName.c_str());
      if (!part.type.empty()) curl_mime_type(made, part.type.c_str());
    }
    set(CURLOPT_MIMEPOST, form_);
  }
  // What stands after the end; none after an answer below 400.
  std::optional<HttpError> failureAfter(CURLcode code) const {
    // The status comes before the curl code: onBody stops at an error page, and the code would
    // only tell of that stop. A 404 gives "The remote server returned an error: (404) Not Found".
    if (answer.status >= 400) {
      std::string text = "The remote server returned an error: (" + toText(answer.status) + ") ";
      return HttpError(HttpFailure::Status, text + std::string(statusText(answer.status)), answer.status);
    }
    // When onChunk has enough, curl reports a write error, which is no failure here.
    if (code == CURLE_OK || enough) return std::nullopt;
    if (isTooLong_) return HttpError(HttpFailure::ReceiveFailure, "Error getting response stream (it is too long)");
    return errorOf(code, handle);
  }

  CURL* handle;
  HttpAnswer answer;
  std::optional<HttpError> failure;
  // Atomic, since progress is read on another thread. A size of -1 means that the length isn't
  // known.
  std::atomic<int64_t> received = 0, size = -1;
  // Holds only for bodies gathered in memory, not for those given to onChunk.
  int64_t most = kMostInMemory;
  // For fetch.
  int64_t from = 0;
  // Returns false when it wants no more; the call then ends without a failure.
  std::function<bool(std::string_view, const HttpAnswer&)> onChunk;
  std::exception_ptr thrown;  // by onChunk
  double heard = 0;           // when the last bytes came
  bool enough = false;

 private:
  static size_t onHeader(const char* bytes, size_t, size_t count, void* self) {
    auto& t = *static_cast<Transfer*>(self);
    std::string_view line = trimmed({bytes, count});
    t.heard = machineSeconds();
    // "HTTP/1.1 404 Not Found" has its first space at 8, so the four characters " 404" are parsed.
    // A line without a space leaves an empty text and status 0. Clearing the headers makes the
    // last answer the one that counts.
    if (line.starts_with("HTTP/")) {  // also the answers before a redirection
      t.answer.headers.clear();
      t.answer.status = parseOrZero<int>(line.substr(std::min(line.size(), line.find(' '))).substr(0, 4));
    } else if (size_t colon = line.find(':'); colon != line.npos) {
      t.answer.headers.emplace_back(line.substr(0, colon), trimmed(line.substr(colon + 1)));
    } else if (line.empty()) {
      // The empty line ends the headers, so status and length are known before the first byte of
      // the body.
      t.beginBody();
    }
    return count;
  }

  void beginBody() {
    answer.length = tryParse<int64_t>(fieldOf(answer.headers, "Content-Length")).value_or(-1);
    // With `from` 1000, a 206 of 4000 bytes starts at the right place and nothing is skipped. A
    // 200 with 5000 bytes starts at zero: 1000 are to be skipped, and the length becomes 4000.
    unwanted_ = answer.status == 200 ? from : 0;  // a server that knows no ranges sends the beginning, too
    if (answer.length >= 0) answer.length = std::max<int64_t>(0, answer.length - unwanted_);
    size = answer.length;
  }

  // Returning anything but `count` makes libcurl end the call with a write error; failureAfter and
  // fetch find the real reason in the fields set here.
  static size_t onBody(const char* bytes, size_t, size_t count, void* self) {
    auto& t = *static_cast<Transfer*>(self);
    std::string_view chunk(bytes, count);
    t.heard = machineSeconds();
    if (t.answer.status >= 400) return 0;
    // The part to skip may span several chunks: with 1000 unwanted, a chunk of 600 is dropped
    // whole and 400 remain for the next.
    int64_t skipped = std::min(t.unwanted_, int64_t(count));
    t.unwanted_ -= skipped;
    chunk.remove_prefix(size_t(skipped));
    t.received += chunk.size();
    if (!t.onChunk) {
      // The announced size refuses a long body at its first chunk; the received count catches one
      // that announced no length.
      t.isTooLong_ = std::max(t.size.load(), t.received.load()) > t.most;
      if (t.isTooLong_) return 0;
      t.answer.body += chunk;
      // The whole count, not chunk.size(): skipped bytes are taken too, and a smaller number would
      // end the call.
      return count;
    }
    try {
      t.enough = !chunk.empty() && !t.onChunk(chunk, t.answer);
    } catch (...) {  // must not pass through the library
      t.thrown = std::current_exception();
    }
    return t.enough || t.thrown ? 0 : count;
  }

  int64_t unwanted_ = 0;
  bool isTooLong_ = false;
  curl_slist* lines_ = nullptr;
  curl_mime* form_ = nullptr;
};

namespace {
// Without such a line libcurl would declare the body to be a web form.
constexpr const char* kPlainBytes = "Content-Type: application/octet-stream";
using Multi = std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)>;

// Drives the call to its end.
CURLcode drive(Transfer& transfer, CURLM* multi, const FetchOptions& options, const std::atomic<bool>& aborted) {
  // onHeader and onBody set this again, so the timeouts in the loop limit the silence and not the
  // whole call.
  transfer.heard = machineSeconds();
  for (int running = 1, left; running;) {
    curl_multi_perform(multi, &running);
    // Looked at before `aborted`, so a call that has ended keeps its own result.
    if (auto message = curl_multi_info_read(multi, &left)) return message->data.result;
    if (aborted) return CURLE_ABORTED_BY_CALLBACK;
    // Until a status line has come `timeout` counts, after it `readTimeout`.
    double patience = transfer.heard + (transfer.answer.status ? options.readTimeout : options.timeout) - machineSeconds();
    if (patience <= 0) return CURLE_OPERATION_TIMEDOUT;
    // The cap keeps a huge timeout within an int. The added millisecond rounds up: 0.0004 seconds
    // would become 0, and the loop would spin until the time is over.
    curl_multi_poll(multi, nullptr, 0, int(std::min(patience, 3600.0) * 1000) + 1, nullptr);
  }
  return CURLE_RECV_ERROR;
}
}  // namespace

HttpAnswer fetch(const std::string& method, const std::string& url, const FetchOptions& options) {
  Transfer transfer(url, options.headers);
  if (method == "HEAD") transfer.set(CURLOPT_NOBODY, 1L);
  if (method == "PUT" || method == "POST") transfer.send(options.body);
  // send has made it a POST; this changes only the method's name and keeps the body.
  if (method == "PUT") transfer.set(CURLOPT_CUSTOMREQUEST, "PUT");
  if (method == "PUT" && fieldOf(options.headers, "Content-Type").empty()) transfer.header(kPlainBytes);
  // "1000-" asks for everything from byte 1000 to the end.
  if (options.from > 0) transfer.set(CURLOPT_RANGE, (toText(options.from) + "-").c_str());
  // With null, libcurl takes the proxy from the environment variables; an empty text means none.
  transfer.set(CURLOPT_PROXY, options.proxy == "system" ? nullptr : options.proxy.c_str());
  transfer.from = options.from;
  transfer.onChunk = options.onChunk;

  Multi multi(curl_multi_init(), curl_multi_cleanup);
  curl_multi_add_handle(multi.get(), transfer.handle);
  std::atomic<bool> aborted = false;
  CURLcode code;
  {
    auto abort = [&] {
      aborted = true;
      // This is the multi function that libcurl lets other threads call. A wakeup that comes
      // before the poll makes that poll return at once.
      curl_multi_wakeup(multi.get());
    };
    // If a stop was requested earlier, abort runs right here. At the end of the block the
    // destructors wait for an abort still running on another thread, so none touches `multi` after
    // it is gone.
    std::stop_callback withCaller(options.stop, abort), withEngine(ending(), abort);
    code = drive(transfer, multi.get(), options, aborted);
  }
  // `multi` is destroyed before `transfer`, so the handle has to leave it first.
  curl_multi_remove_handle(multi.get(), transfer.handle);
  // Before failureAfter, which would see only the write error that the exception caused.
  if (transfer.thrown) std::rethrow_exception(transfer.thrown);
  if (auto failure = transfer.failureAfter(code)) throw *failure;
  return std::move(transfer.answer);
}

// Drives the requests of the game, all on one thread.
class TransferThread {
 public:
  // The flag is set before the wakeup, so the thread sees it when the poll returns. The join keeps
  // multi_ alive until run has left it. Calls still open are given up without an answer.
  ~TransferThread() {
    ending_ = true;
    curl_multi_wakeup(multi_.get());
    thread_.join();
  }
  void add(std::shared_ptr<Transfer> transfer) { order({std::move(transfer), true}); }
  void drop(std::shared_ptr<Transfer> transfer) { order({std::move(transfer), false}); }

 private:
  struct Order {
    std::shared_ptr<Transfer> transfer;
    bool add;
  };
  // multi_ and active_ belong to the thread, so others only leave orders. The push comes before
  // the wakeup; the other way round the thread could find no order and sleep on.
  void order(Order order) {
    orders_.push(std::move(order));
    curl_multi_wakeup(multi_.get());
  }

  void run() {
    while (!ending_) {
      while (auto order = orders_.take()) follow(*order);
      int count;
      curl_multi_perform(multi_.get(), &count);
      while (auto message = curl_multi_info_read(multi_.get(), &count))
        finish(message->easy_handle, message->data.result);
      // The minute is only an upper limit: a wakeup, a socket or a timer of libcurl ends the wait
      // earlier.
      curl_multi_poll(multi_.get(), nullptr, 0, 60000, nullptr);
    }
    // active_ is destroyed before multi_ and may free the Transfers, so their handles are taken
    // out here.
    for (auto& [handle, transfer] : active_) curl_multi_remove_handle(multi_.get(), handle);
  }
  void follow(const Order& order) {
    CURL* handle = order.transfer->handle;
    if (order.add) {
      // Keeps the Transfer alive while libcurl works with its handle.
      active_[handle] = order.transfer;
      curl_multi_add_handle(multi_.get(), handle);
    } else if (active_.erase(handle)) {
      // The order still holds the Transfer, so the handle is alive. A call that has finished is no
      // longer in active_ and doesn't come here.
      curl_multi_remove_handle(multi_.get(), handle);
    }
  }
  void finish(CURL* handle, CURLcode code) {
    auto transfer = std::move(active_.extract(handle).mapped());
    // This and limitPatience ask the handle about its connection, so both come before its removal.
    transfer->failure = transfer->failureAfter(code);
    limitPatience(handle);
    curl_multi_remove_handle(multi_.get(), handle);
    Web::ended(std::move(transfer));
  }
  // The connection is kept for the next request, and may be dead by then: after a change of the network nobody answers on
  // it any more. When that request isn't received in this time, the library makes a new connection for it.
  static void limitPatience(CURL* handle) {
    constexpr unsigned kPatienceMs = 5000;
    curl_socket_t socket = CURL_SOCKET_BAD;
    curl_easy_getinfo(handle, CURLINFO_ACTIVESOCKET, &socket);
    // The kernel gives up the connection when sent bytes stay unacknowledged for this long.
    // Without a socket the call fails and changes nothing.
    setsockopt(socket, IPPROTO_TCP, TCP_USER_TIMEOUT, &kPatienceMs, sizeof kPatienceMs);
  }

  Multi multi_{curl_multi_init(), curl_multi_cleanup};
  Channel<Order> orders_;
  std::unordered_map<CURL*, std::shared_ptr<Transfer>> active_;
  std::atomic<bool> ending_ = false;
  // Declared last: the thread runs at once and uses the members above, which must exist by then.
  std::thread thread_{[this] { run(); }};
};

// A failed request also counts as 1 once it is done. While the length is unknown or zero this
// stays 0; 512 of 2048 bytes give 0.25.
float WebRequest::progress() const {
  if (done()) return 1;
  return size() > 0 ? float(double(received()) / double(size())) : 0;
}
int64_t WebRequest::received() const { return transfer_ ? transfer_->received.load() : int64_t(body.size()); }
int64_t WebRequest::size() const { return transfer_ ? transfer_->size.load() : int64_t(body.size()); }
std::string WebRequest::text() const { return validText(body); }
void WebRequest::dispose() {
  // drop erases the entry in running_, which may hold the last other reference.
  Ref<WebRequest> alive = this;
  AnyOp::dispose();
  if (transfer_) web().drop(*this);
}

Web& web() { return single<Web>(); }
Web::Web() = default;
// Defined here because TransferThread must be a complete type where its unique_ptr is destroyed.
Web::~Web() = default;

namespace {
std::shared_ptr<Transfer> prepare(const std::string& url, const WebOptions& options, bool hasBody) {
  auto transfer = std::make_shared<Transfer>(url, options.headers);
  // This limits the whole call, in milliseconds: 2.5 becomes 2500. Zero means no limit to libcurl.
  transfer->set(CURLOPT_TIMEOUT_MS, long(options.timeout * 1000));
  transfer->set(CURLOPT_CONNECTTIMEOUT, long(web().silence));
  // Less than one byte a second, for as long as `silence` says, ends the call as timed out.
  transfer->set(CURLOPT_LOW_SPEED_LIMIT, 1L);
  transfer->set(CURLOPT_LOW_SPEED_TIME, long(web().silence));
  transfer->set(CURLOPT_MAXREDIRS, long(options.redirects));
  transfer->most = options.most;
  // Concerns only where redirections lead, not the first address.
  if (options.staysEncrypted) transfer->set(CURLOPT_REDIR_PROTOCOLS_STR, "https");
  if (hasBody) transfer->set(CURLOPT_FRESH_CONNECT, 1L);  // on a kept one that dies the library would send it twice
  // The bare "Expect:" removes the header that libcurl adds for larger bodies, and with it the
  // wait for the server's consent.
  if (hasBody) transfer->header(options.expectContinue ? "Expect: 100-continue" : "Expect:");
  if (hasBody && options.chunked) transfer->header("Transfer-Encoding: chunked");
  return transfer;
}

std::optional<std::string> localPath(std::string_view url) {
  std::string start = lower(url.substr(0, 8));
  if (start.starts_with("http://") || start == "https://") return std::nullopt;
  if (start.starts_with("file://")) url = url.substr(7, url.find('?') - 7);  // a query is for caches on the way
  while (url.starts_with("//")) url.remove_prefix(1);
  return std::string(url);
}
}  // namespace

Ref<WebRequest> Web::get(const std::string& url, const WebOptions& options) {
  return start(url, prepare(url, options, false));
}

Ref<WebRequest> Web::post(const std::string& url, const HttpFields& fields, const WebOptions& options) {
  auto transfer = prepare(url, options, true);
  std::string body;
  // Escaping keeps signs within a value from splitting it: a = "1&2" and b = "3" become
  // "a=1%262&b=3".
  for (auto& [name, value] : fields) body += (body.empty() ? "" : "&") + escapeUri(name) + "=" + escapeUri(value);
  transfer->send(body);
  return start(url, transfer);
}

Ref<WebRequest> Web::postBytes(const std::string& url, const std::string& bytes, const WebOptions& options) {
  auto transfer = prepare(url, options, true);
  if (fieldOf(options.headers, "Content-Type").empty()) transfer->header(kPlainBytes);
  transfer->send(bytes);
  return start(url, transfer);
}

Ref<WebRequest> Web::postParts(const std::string& url, const std::vector<FormPart>& parts, const WebOptions& options) {
  auto transfer = prepare(url, options, true);
  transfer->send(parts);
  return start(url, transfer);
}

Ref<WebRequest> Web::start(const std::string& url, std::shared_ptr<Transfer> transfer) {
  auto request = make<WebRequest>();
  request->url = url;
  request->transfer_ = transfer;
  // Keeps the request alive until it ends, even when the caller lets go of it. The key is an
  // address, and the request holds the Transfer, so no other can take that address meanwhile.
  running_[transfer.get()] = request;
  if (auto path = localPath(url)) {
    // The job holds the Transfer and not the request, which stays with the main thread. A drop
    // doesn't stop the reading; arrived then discards the result.
    work([transfer, path = *path] {
      try {
        transfer->answer.body = readFile(path);
      } catch (const FileError& e) {
        transfer->failure = HttpError(HttpFailure::BadAddress, e.message());
      }
      ended(transfer);
    });
  } else {
    if (!thread_) thread_ = std::make_unique<TransferThread>();
    thread_->add(transfer);
  }
  return request;
}

// With the entry gone, an answer already on its way finds nobody in arrived. For a local path the
// thread knows no such handle and ignores the order.
void Web::drop(WebRequest& request) {
  running_.erase(request.transfer_.get());
  if (thread_) thread_->drop(request.transfer_);
  request.transfer_ = nullptr;
}

void Web::ended(std::shared_ptr<Transfer> transfer) {
  // Called on the transfer thread or a worker. The letter holds the Transfer until arrived has
  // run.
  eng::post([transfer = std::move(transfer)] { web().arrived(transfer); });
}

void Web::arrived(const std::shared_ptr<Transfer>& transfer) {
  auto entry = running_.extract(transfer.get());
  if (!entry) return;  // nobody wants it any more
  Ref<WebRequest> request = entry.mapped();
  request->code = transfer->answer.status;
  request->headers = std::move(transfer->answer.headers);
  // A status failure leaves `error` empty and netError false: after a 404 only `code` tells of it,
  // and the body is empty. Other failures set both.
  if (!transfer->failure)
    request->body = std::move(transfer->answer.body);
  else if (transfer->failure->kind != HttpFailure::Status)
    request->error = transfer->failure->message();
  request->netError = !request->error.empty();
  // Before end(), so that whoever is told there finds the sizes of the body, and a dispose has
  // nothing left to drop.
  request->transfer_ = nullptr;
  request->end();
}

}  // namespace eng
