/*
 * Turns the raw bytes of a mail into a title and lines that can be shown. send_reason decides the
 * source: for a system mail the words come from sys_mail_helper, otherwise from the mail itself.
 * linesOf() gives the finished lines, and readMailLine() takes a single line apart into visible
 * text and link address.
 */
#include "features/social/mail/mailTexts.h"

#include "core/ExtensionUtil.h"
#include "core/texts/TessikStringUtils.h"
#include "kernel/formats/Regex.h"
#include "protocol/TessikProtoUtils.h"
#include "storage/SystemConfig.h"
#include "tables/system/chatHelpers.h"
#include "ui/dialogs/UIUtils.h"

namespace ModuleSocial {
using GameData::sys_mail_helper;

// With "en|$|Hello#*#kr|$|Hi" and the language "kr" the result is "Hi". An entry that doesn't
// split into exactly two pieces is passed over, so a plain text comes back unchanged.
std::string inOwnLanguage(const std::string& text) {
  if (!SystemConfig::isMultiLanguagePackage) return text;
  for (const std::string& entry : split(text, "#*#"))
    if (const auto pieces = split(entry, "|$|"); pieces.size() == 2 && pieces[0] == SystemConfig::LocalLanguage)
      return pieces[1];
  return text;
}

static std::string textOf(const Bytes& bytes) { return validText(bytes.view()); }

std::string titleOf(const PbMail& mail) {
  const auto reason = int32_t(mail.send_reason);
  if (sys_mail_helper::IsSystemMail(reason)) return sys_mail_helper::GetSysMailTitle(reason);
  return inOwnLanguage(textOf(mail.mail_title));
}

std::vector<std::string> linesOf(const PbMail& mail) {
  constexpr int32_t kSender = 50002;
  const auto reason = int32_t(mail.send_reason);
  std::string text = ExtensionUtil::ToLanguage(kSender);
  if (sys_mail_helper::IsSystemMail(reason)) {
    const auto arguments = make<List<std::string>>();  // some of them are names
    // The comma separates the arguments, so none of them can contain one.
    for (const std::string& argument : split(textOf(mail.mail_formats), ","))
      arguments->items.push_back(UIUtils::AdjustName(argument).str());
    text += sys_mail_helper::GetSysMailFrom(reason) + "\n" + sys_mail_helper::GetSysMailContent(reason, arguments);
  } else {
    text += TessikProtoUtils::ParseByteArrToString(mail.mail_sender) + "\n" + textOf(mail.mail_content);
  }
  // The server may write a line break as a backslash and an "n"; these become real breaks before
  // the split. Styles are converted while the text is still whole.
  return split(TessikStringUtils::ConvertStyle(replace(text, "\\n", "\n")), "\n");
}

MailLine readMailLine(const std::string& line) {
  static const Regex kLink(R"(\$url\$(.*)\$/url\$!(.*)!)");
  const auto link = kLink.first(line);
  if (!link) return {line, ""};
  std::string address = link->groups[1].str();
  // Full-width punctuation would spoil an address, so it is put back into its plain form. "See
  // $url$a，b$/url$!here! now" gives the address "a,b" and the text "See here now".
  for (const auto& [wide, plain] : {std::pair("，", ","), {"。", "."}, {"：", ":"}, {"；", ";"}})
    address = replace(address, wide, plain);
  const std::string text = line.substr(0, link->at) + link->groups[2].str() + line.substr(link->at + link->text.size());
  return {TessikStringUtils::ConvertStyle(replace(text, "，", ",")), address};
}

}  // namespace ModuleSocial
