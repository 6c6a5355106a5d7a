/*
 * Answers what a server is called, what its status says and whether it admits players, with names
 * and details in the local language where a translation exists.
 */
#include "login/servers/ServerInfo.h"

#include "storage/SystemConfig.h"

DESCRIBE(ServerInfo)

// Translations are written "en|$|Meadow#*#de|$|Wiese".
static std::string inOwnLanguage(const std::string& translations, const std::string& plain) {
  // For "de" the example gives "Wiese"; a language that isn't listed gets the plain text. Entries
  // that don't split into exactly two parts are skipped.
  if (!SystemConfig::isMultiLanguagePackage) return plain;
  for (const std::string& entry : split(translations, "#*#"))
    if (const auto parts = split(entry, "|$|"); parts.size() == 2 && parts[0] == SystemConfig::LocalLanguage)
      return parts[1];
  return plain;
}

std::string ServerInfo::GetInfo() const {
  SCRIPTED(GetInfo);
  // The server's own text goes before the words for its flag.
  if (!text.empty()) return text;
  if (flag == ServerType::Weihu) return "maintaining...";
  return flag == ServerType::Close ? "server close" : "";
}

bool ServerInfo::CanLogin() const {
  SCRIPTED(CanLogin);
  // Under ServerType::Weihu login stays possible, although GetInfo reports maintenance.
  return flag != ServerType::Close;
}

int32_t ServerInfo::number() const { return parseOrZero<int32_t>(text); }

bool ServerInfo::isCalled(const std::string& shownName) const {
  // An empty name matches no server, even one that has an empty name itself.
  return !shownName.empty() && (shownName == name || shownName == listedName || shownName == ownName());
}

std::string ServerInfo::ownName() const { return inOwnLanguage(name_lang, name); }
std::string ServerInfo::ownRegionName() const { return inOwnLanguage(region_name_lang, region_name); }
// Details without translations come back whole, as they are their own fallback.
std::string ServerInfo::ownDetail() const { return inOwnLanguage(detail, detail); }
