#pragma once
#include <functional>
#include <mutex>

#include "net/RemoteProxy.h"
#include "practice/server/Server.h"
#include "TestEngine.h"

// A client and the practice server. The frames come from run() and until(); the client's clock moves only with them.
class PracticeGame : public TestEngine {
 public:
  explicit PracticeGame(const std::string& world = "");  // "": the world of the practice content
  // Runs frames. One is long enough for the client to notice that its connection is dead.
  void run(int frames, double frame = 0.02);
  bool until(const std::function<bool()>& holds);  // false when it doesn't come true within some seconds
  void logIn();  // up to the attachment of the account

  // What the server has noticed, in order.
  std::vector<std::string> events() const;
  bool heard(const std::string& event) const;
  std::atomic<int> calls = 0;  // among them

 private:
  practice::Server::Setup setup(const std::string& world);
  mutable std::mutex lock_;
  std::vector<std::string> events_;

 public:
  practice::Server server;
};
