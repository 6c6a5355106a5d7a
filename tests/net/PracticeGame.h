#pragma once
#include <functional>

#include "net/RemoteProxy.h"
#include "PracticeClient.h"

// Only the network of a client, and the practice server. The frames come from run() and until(); the client's clock
// moves only with them.
class PracticeGame : public TestEngine, public PracticeHost {
 public:
  explicit PracticeGame(const std::string& world = "");  // "": the world of the practice content
  // Runs frames. One is long enough for the client to notice that its connection is dead.
  void run(int frames, double frame = 0.02);
  bool until(const std::function<bool()>& holds);  // false when it doesn't come true within some seconds
  void logIn();                                    // up to the attachment of the account
};
