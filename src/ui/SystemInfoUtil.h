#pragma once
#include "kernel/List.h"

// Fills the places of tips and mails, "{0}" and "{0,item}", with the plain texts of their arguments, and gives them
// their styles. A place without an argument stays.
class SystemInfoUtil : public Object {
  CLASS(SystemInfoUtil, Object);
  static std::string GenerateContent(const std::string& content, const Ref<AnyList>& param);
  static std::string GenerateContentBySystemInfoId(int32_t systemInfoId, const Ref<AnyList>& param);  // without links
};
