#include "core/services.h"

#include "engine/Engine.h"
#include "kernel/digests.h"
#include "kernel/numbers.h"
#include "net/HttpUtils.h"
#include "net/services.h"

namespace {
struct Filled : core::Services {
  Filled() {
    reportError = [](int32_t code, const std::string& escapedMessage) {
      HttpUtils::ReportPlayer(code, unescapeUri(escapedMessage), net::services().platformName());
    };
  }
};
}  // namespace

core::Services& core::services() { return eng::single<Filled>(); }

std::string core::globalParam(int32_t id) {
  Text value = services().globalParam(id);
  if (!value) throw MissingKey("配置表global_params.xml 未找到配置项： " + toText(id));
  return *value;
}
