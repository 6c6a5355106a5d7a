#pragma once
#include <functional>
#include <memory>
#include <stop_token>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/Op.h"
#include "kernel/Enum.h"
#include "kernel/Error.h"

namespace eng {

// Header lines or form fields, in their order.
using HttpFields = std::vector<std::pair<std::string, std::string>>;
std::string fieldOf(const HttpFields& fields, std::string_view name);  // letter case ignored; "" when absent

ENUM(HttpFailure, uint8_t, NameResolutionFailure, ConnectFailure, TrustFailure, Timeout, ReceiveFailure, BadAddress,
     Status, Aborted);

// Why a call brought no answer. Callers look into the text for "NameResolutionFailure", "ConnectFailure", "No route to
// host", "timed out", "Error getting response stream", "(404) Not Found" and "403".
class HttpError : public Error {
 public:
  HttpError(HttpFailure kind, std::string text, int status = 0) : Error(std::move(text)), kind(kind), status(status) {}
  HttpFailure kind;
  int status;  // of an answer of 400 and above, else 0
};

struct HttpAnswer {
  int status = 0;
  HttpFields headers;
  int64_t length = -1;  // as the server states it; -1: it doesn't
  std::string body;     // empty when the chunks went to `onChunk`
};
std::string_view statusText(int status);  // "Not Found"

// Bytes of an answer that is kept in memory; a longer one fails.
inline constexpr int64_t kMostInMemory = 256 << 20;

struct FetchOptions {
  HttpFields headers;
  std::string body;
  double timeout = 100;      // seconds until the answer begins
  double readTimeout = 300;  // longest silence after that
  std::string proxy;         // "http://host:port", or "system": what the environment names; none is used without
  int64_t from = 0;          // first byte wanted; a server that ignores it costs time, but the result is the same
  std::function<bool(std::string_view chunk, const HttpAnswer& head)> onChunk;  // false: that was enough
  std::stop_token stop;                                                         // aborts it from another thread
};
// Makes an HTTP call and waits for its end. Any thread. All but a successful answer throws HttpError.
HttpAnswer fetch(const std::string& method, const std::string& url, const FetchOptions& options = {});

struct WebOptions {
  HttpFields headers;
  double timeout = 0;  // seconds for the whole request; 0: as long as bytes come
  int redirects = 32;
  int64_t most = kMostInMemory;
  bool staysEncrypted = false;  // a redirection to plain http fails
  bool expectContinue = false;  // a body is sent when the server has agreed
  bool chunked = false;         // a body is sent without its length
};
struct FormPart {
  std::string name, bytes;
  std::string fileName, type;  // of a file
};

// A request that goes on beside the frames. Whoever no longer wants the answer disposes of it.
class WebRequest : public AnyOp {
  CLASS(WebRequest, AnyOp);
  float progress() const override;
  int64_t received() const;  // bytes so far
  int64_t size() const;      // as stated by the server; -1: unknown

  std::string url;
  int code = 0;           // of the answer
  bool netError = false;  // there was no answer
  std::string error;      // why; empty for any answer, 404 included
  std::string body;       // empty after a failure
  HttpFields headers;
  bool httpError() const { return code >= 400; }
  bool failed() const { return netError || httpError(); }
  std::string text() const;  // the body as text

  void dispose() override;

 private:
  friend class Web;
  std::shared_ptr<class Transfer> transfer_;
};

// Starts requests, any number at once; they end in the order in which the answers come. An address without http is a
// local file: a path, or "file://" or "file:///" and a path, whose query is ignored.
class Web {
 public:
  Web();
  ~Web();
  Ref<WebRequest> get(const std::string& url, const WebOptions& options = {});
  Ref<WebRequest> post(const std::string& url, const HttpFields& fields, const WebOptions& options = {});
  Ref<WebRequest> postBytes(const std::string& url, const std::string& bytes, const WebOptions& options = {});
  Ref<WebRequest> postParts(const std::string& url, const std::vector<FormPart>& parts, const WebOptions& options = {});

  int silence = 30;  // seconds without a byte after which any request fails: a connection may die without a word

 private:
  friend class WebRequest;
  friend class TransferThread;
  Ref<WebRequest> start(const std::string& url, std::shared_ptr<Transfer> transfer);
  static void ended(std::shared_ptr<Transfer> transfer);  // any thread
  void arrived(const std::shared_ptr<Transfer>& transfer);
  void drop(WebRequest& request);

  std::unordered_map<Transfer*, Ref<WebRequest>> running_;
  std::unique_ptr<class TransferThread> thread_;
};
Web& web();

}  // namespace eng
