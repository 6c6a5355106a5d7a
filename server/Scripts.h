#pragma once
#include <functional>
#include <list>

#include "server/Datum.h"

struct lua_State;

namespace practice {

// The server's own Lua state, which has nothing of the client's. Scripts reach no files and no programs but through
// what is offered here. One thread at a time.
class Scripts {
 public:
  using Function = std::function<Datum(const Datum& arguments)>;  // arguments.item(0) ...

  Scripts();
  ~Scripts();
  Scripts(const Scripts&) = delete;

  // As host.NAME; what it throws is an error of the script that called it.
  void offer(const char* name, Function function);
  // Errors of the scripts throw, and so does a run that doesn't end.
  void run(const std::string& source, const std::string& fileName);
  Datum call(const char* function, const std::vector<Datum>& arguments = {});  // host.FUNCTION

 private:
  Datum finish(int arguments);

  lua_State* const L_;
  std::list<Function> offered_;
};

}  // namespace practice
