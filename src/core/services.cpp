#include "core/services.h"

#include "engine/Engine.h"
#include "kernel/numbers.h"

core::Services& core::services() { return eng::single<Services>(); }

std::string core::globalParam(int32_t id) {
  Text value = services().globalParam(id);
  if (!value) throw MissingKey("配置表global_params.xml 未找到配置项： " + toText(id));
  return *value;
}
