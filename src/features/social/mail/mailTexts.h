#pragma once
#include "protocol/mail.h"

namespace ModuleSocial {

// A text of the server may hold one for each language: "en|$|Hello#*#kr|$|...". This is the player's, or all of it.
std::string inOwnLanguage(const std::string& text);

// What a mail is called, and what it says. The words of a system mail stand in a table, the mail brings what fills them.
std::string titleOf(const PbMail& mail);
std::vector<std::string> linesOf(const PbMail& mail);

// A line with a link reads "$url$address$/url$!text!".
struct MailLine {
  std::string text, address;  // no address: no link
};
MailLine readMailLine(const std::string& line);

}  // namespace ModuleSocial
