/*
 * Puts arguments into the numbered places of a text and then converts its styles. The variant by
 * id takes the text from system_info_helper and cuts out everything in square brackets between the
 * two steps.
 */
#include "ui/SystemInfoUtil.h"

#include "core/TessikStringUtils.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "kernel/Regex.h"
#include "tables/system/system_info_helper.h"

DESCRIBE(SystemInfoUtil)

static std::string filled(const std::string& text, const Ref<AnyList>& arguments) {
  static const Regex place("\\{([0-9]+)(,[^{}]*)?\\}");
  // With two arguments, "{1,item}" becomes the second one, while "{2}" stays as written, and so
  // does a number too large for uint32_t.
  return place.replace(text, [&](const RegexMatch& match) {
    const auto number = tryParse<uint32_t>(match.groups[1].view());
    return number && arguments && *number < arguments->size() ? toText(arguments->at(*number)) : match.text;
  });
}

std::string SystemInfoUtil::GenerateContent(const std::string& content, const Ref<AnyList>& param) {
  SCRIPTED_STATIC(SystemInfoUtil, GenerateContent, content, param);
  return TessikStringUtils::ConvertStyle(filled(content, param));
}

std::string SystemInfoUtil::GenerateContentBySystemInfoId(int32_t systemInfoId, const Ref<AnyList>& param) {
  SCRIPTED_STATIC(SystemInfoUtil, GenerateContentBySystemInfoId, systemInfoId, param);
  static const Regex link("\\[.*?\\]");
  const std::string text = filled(GameData::system_info_helper::GetContent(systemInfoId), param);
  // Cutting comes after filling, so brackets that an argument brought in go too.
  return TessikStringUtils::ConvertStyle(link.replace(text, ""));
}
