#pragma once
#include <condition_variable>
#include <functional>
#include <map>
#include <mutex>
#include <vector>

#include "engine/system/web.h"
#include "server/Port.h"

// What came in: host.requests().back().body
struct HostRequest {
  std::string method, path;  // the path with its query
  eng::HttpFields headers;
  std::string body;
  std::string header(std::string_view name) const { return eng::fieldOf(headers, name); }
};

// What goes out. A text alone is a good answer: host.answer("/a", "text").
struct HostAnswer {
  HostAnswer(const char* body) : body(body) {}
  HostAnswer(std::string body = "", int status = 200) : body(std::move(body)), status(status) {}
  std::string body;
  int status = 200;
  eng::HttpFields headers;
  double delay = 0;          // seconds before it begins
  int64_t length = kTrue;    // what Content-Length says; -1: nothing
  size_t breakAfter = ~0ul;  // bytes of the body before the connection dies
  std::string file;          // its content is the body
  bool ranges = true;        // false: everything is sent, whatever was asked for
  static constexpr int64_t kTrue = -2;
};

// A web server on loopback, with a thread per connection. Byte ranges and HEAD are answered as they
// should be; paths without an answer get 404.
//   HttpHost host;
//   host.answer("/cfg.xml", "<root/>");
//   eng::web().get(host.url("/cfg.xml"));
class HttpHost {
 public:
  explicit HttpHost(int port = 0);  // 0: any free one
  ~HttpHost();
  std::string url(const std::string& path = "/") const;
  int port() const { return port_.number(); }
  void answer(const std::string& path, HostAnswer answer);  // with or without a query
  // Answers all other paths; runs on the server's threads.
  void answerRest(std::function<HostAnswer(const HostRequest&)> rest);
  std::vector<HostRequest> requests() const;
  bool ranges = true;         // false: a host that knows none sends everything
  bool keepsRequests = true;  // false: it may run for long

 private:
  void serve(eng::Socket& socket);
  void reply(eng::Socket& socket, const HostRequest& request, HostAnswer answer);
  HostAnswer find(const HostRequest& request);

  mutable std::mutex lock_;
  std::condition_variable endingNow_;
  bool ending_ = false;
  std::map<std::string, HostAnswer> answers_;
  std::function<HostAnswer(const HostRequest&)> rest_;
  std::vector<HostRequest> requests_;
  practice::Port port_;
};
