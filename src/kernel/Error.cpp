/*
 * Records where an error arose and turns it into text for logs. Construction saves only raw return
 * addresses; their names are looked up when stack() or describe() asks, through a cache shared by
 * all threads. Causes are held as exception pointers, so reading one means rethrowing and catching
 * it, and describe() follows the chain that way to its end.
 */
#include "kernel/Error.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <cstdlib>
#include <mutex>
#include <typeinfo>
#include <unordered_map>

namespace {
std::string readableName(const char* symbol) {
  int status = 0;
  char* name = abi::__cxa_demangle(symbol, nullptr, nullptr, &status);
  std::string text = status == 0 && name ? name : symbol;
  // __cxa_demangle allocates the name with malloc, so it must be freed here; on failure this is
  // null, which free accepts.
  std::free(name);
  return text;
}

// Empty when it has no name. The search goes through all symbols, and errors tend to come again.
const std::string& functionAt(void* address) {
  static std::mutex lock;
  static auto& known = *new std::unordered_map<void*, std::string>;  // errors are told until the very end
  const std::lock_guard guard(lock);
  // Addresses without a name are stored too, as empty text, so their search isn't repeated.
  // References into the map survive its growth, so the result may be used after the lock is gone.
  const auto [entry, isNew] = known.try_emplace(address);
  if (Dl_info info; isNew && dladdr(address, &info) && info.dli_sname) entry->second = readableName(info.dli_sname);
  return entry->second;
}

std::string describe(const std::exception& e) {
  if (auto error = dynamic_cast<const Error*>(&e)) return error->describe();
  return readableName(typeid(e).name()) + ": " + e.what();
}
}  // namespace

Error::Error(std::string message) : message_(std::move(message)), frameCount_(backtrace(frames_, 24)) {}

Error::Error(std::string message, std::exception_ptr cause, std::string scriptCalls) : Error(std::move(message)) {
  cause_ = std::move(cause);
  scriptCalls_ = std::move(scriptCalls);
}

Error Error::causedByCurrent(std::string message) {
  Error error(std::move(message));
  error.cause_ = std::current_exception();
  return error;
}

// Without a cause this returns normally, so callers must be ready to go on. A cause that is an
// Error gets the new message and keeps its own class, as the bare throw passes on the same object;
// other exceptions leave unchanged.
void Error::throwCause() const {
  if (!cause_) return;
  try {
    std::rethrow_exception(cause_);
  } catch (Error& error) {
    error.message_ = message_;
    error.scriptCalls_ = scriptCalls_ + error.scriptCalls_;
    throw;
  }
}

std::string Error::stack() const {
  std::string text = scriptCalls_;
  for (int i = 1; i < frameCount_; i++) {  // frame 0 is the constructor
    const std::string& name = functionAt(frames_[i]);
    if (name.empty()) continue;
    if (!text.empty()) text += '\n';
    text += "  at " + name;
  }
  return text;
}

std::string Error::describe() const {
  std::string text = readableName(typeid(*this).name()) + ": " + message_;
  if (auto calls = stack(); !calls.empty()) text += "\n" + calls;
  if (cause_) {
    try {
      std::rethrow_exception(cause_);
    } catch (const std::exception& e) {
      // The :: is needed because the member describe() hides the free function.
      text += "\ncaused by " + ::describe(e);
    } catch (...) {
      text += "\ncaused by something that is no error object";
    }
  }
  return text;
}

std::string describeCurrentError() {
  try {
    // Rethrowing reveals the type of the current exception; with none being handled, this ends the
    // program through std::terminate.
    throw;
  } catch (const std::exception& e) {
    return describe(e);
  } catch (...) {
    return "something that is no error object was thrown";
  }
}

std::string currentErrorMessage() {
  try {
    throw;
  } catch (const std::exception& e) {
    return e.what();
  } catch (...) {
    return "something that is no error object was thrown";
  }
}
