/*
 * Runs steps one after the other and turns a std::exception into a log line and a false.
 */
#include "core/attempt.h"

#include "core/log/LoggerHelper.h"
#include "kernel/format.h"

// Anything thrown that is not a std::exception passes through, and then attemptEach skips the
// steps that remain.
bool attempt(std::string_view what, const Callback<void()>& step) {
  try {
    step();
    return true;
  } catch (const std::exception&) {
    LoggerHelper::Error(fmt("[{0}] message:{1},reason:{2}", what, currentErrorMessage(), describeCurrentError()));
    return false;
  }
}

void attemptEach(std::string_view what, std::initializer_list<Callback<void()>> steps) {
  for (const Callback<void()>& step : steps) attempt(what, step);
}
