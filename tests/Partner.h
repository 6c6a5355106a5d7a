#pragma once
#include <sys/types.h>

#include <string>

// The second client of a journey for two. It plays partners/NAME.lua on the first one's server, in a process of its own,
// and frame by frame with the first.
class Partner {
 public:
  enum class State : char { Playing, Succeeded, Failed };

  // Make it before the first client: a process with threads can't fork safely. Without `shots` it saves no pictures.
  Partner(const std::string& journey, const std::string& shots);
  ~Partner();
  void join(const std::string& configuration);  // the address of the server's cfg.xml
  void frame();
  State state() const { return state_; }  // it tells by itself why it has failed

 private:
  pid_t process_ = 0;
  int in_ = -1, out_ = -1;
  State state_ = State::Playing;
};
