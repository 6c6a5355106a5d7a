/*
 * Fills the core's error-report hook so that each report goes to HttpUtils, with the platform name
 * read at that moment.
 */
#include "core/services.h"

#include "engine/Engine.h"
#include "net/HttpUtils.h"
#include "net/LoginInfo.h"

namespace {
struct Filled : core::Services {
  Filled() {
    reportError = [](int32_t code, const std::string& message) {
      HttpUtils::ReportPlayer(code, message, LoginInfo::platformName);
    };
  }
};
}  // namespace

core::Services& core::services() { return eng::single<Filled>(); }
