#pragma once
#include "kernel/Error.h"

namespace script {

// An error that a script raised or let pass: the message begins with file and line, the stack with the script's calls.
class LuaError : public Error {
 public:
  using Error::Error;
  LuaError(std::string message, std::exception_ptr cause, std::string scriptCalls)
      : Error(std::move(message), std::move(cause), std::move(scriptCalls)) {}
};

}  // namespace script
