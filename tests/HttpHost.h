#pragma once
#include <condition_variable>
#include <functional>
#include <map>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/Socket.h"
#include "engine/web.h"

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
  static constexpr int64_t kTrue = -2;
};

// A web server on this machine for one test, with a thread per connection. Byte ranges and HEAD are answered as they
// should be; paths without an answer get 404.
//   HttpHost host;
//   host.answer("/cfg.xml", "<root/>");
//   eng::web().get(host.url("/cfg.xml"));
class HttpHost {
 public:
  HttpHost();
  ~HttpHost();
  std::string url(const std::string& path = "/") const;
  int port() const { return listener_.port(); }
  void answer(const std::string& path, HostAnswer answer);  // with or without a query
  // Answers all other paths; runs on the server's threads.
  void answerRest(std::function<HostAnswer(const HostRequest&)> rest);
  std::vector<HostRequest> requests() const;
  bool ranges = true;  // false: a host that knows none sends everything

 private:
  void serve(eng::Socket& socket);
  HostAnswer find(const HostRequest& request);

  mutable std::mutex lock_;
  std::condition_variable endingNow_;
  bool ending_ = false;
  std::map<std::string, HostAnswer> answers_;
  std::function<HostAnswer(const HostRequest&)> rest_;
  std::vector<HostRequest> requests_;
  std::vector<std::weak_ptr<eng::Socket>> sockets_;
  std::vector<std::thread> threads_;
  eng::Listener listener_;
  std::thread acceptor_;
};
