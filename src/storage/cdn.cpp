#include "storage/cdn.h"

#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/SystemConfig.h"

static bool isKnown(std::string_view base) { return !base.empty() && base != "http"; }
static bool isBelow(std::string_view url, std::string_view base) { return isKnown(base) && contains(url, base); }

std::string moveToBase(const std::string& url, const std::string& base, const std::string& newBase) {
  return isBelow(url, base) && isKnown(newBase) ? replace(trimmed(url), base, newBase) : url;
}

std::string uncachedBase(const std::string& randomBase) {
  eng::Rng random = SystemConfig::CreateRandom();
  return fmt("{0}{1}{2}{3}/", randomBase, random.next(0, 100), random.next(0, 100), newGuid().substr(0, 8));
}

std::string uncachedUrl(const std::string& url, const std::string& base, const std::string& randomBase) {
  if (isBelow(url, base)) return moveToBase(url, base, uncachedBase(randomBase));
  eng::Rng random = SystemConfig::CreateRandom();
  return fmt("{0}{1}type={2}&ver={3}&sign={4}", trimmed(url), contains(url, "?") ? "&" : "?", random.next(0, 100),
             random.next(0, 100), newGuid().substr(0, 8));
}

std::string SystemConfig::GetRandomUrl(const std::string& url) {
  SCRIPTED_STATIC(SystemConfig, GetRandomUrl, url);
  return uncachedUrl(url, cdnName, cdnRandomName);
}

std::string SystemConfig::GetBakUrl(const std::string& url) {
  SCRIPTED_STATIC(SystemConfig, GetBakUrl, url);
  return openCDNBak ? moveToBase(url, cdnName, cdnBakName) : url;
}
std::string SystemConfig::GetRandomBakUrl(const std::string& url) {
  SCRIPTED_STATIC(SystemConfig, GetRandomBakUrl, url);
  return openCDNBak && !cdnBakName.empty() ? moveToBase(url, cdnName, uncachedBase(cdnBakRandomName)) : url;
}

bool SystemConfig::IsCDNBakUrl(const std::string& url) {
  SCRIPTED_STATIC(SystemConfig, IsCDNBakUrl, url);
  return openCDNBak && isBelow(url, cdnBakName);
}
std::string SystemConfig::GetMainUrl(const std::string& url) {
  SCRIPTED_STATIC(SystemConfig, GetMainUrl, url);
  return openCDNBak ? moveToBase(url, cdnBakName, cdnName) : url;
}

std::string SystemConfig::IsSwichCDNBak(const std::string& url, bool needRandom) {
  SCRIPTED_STATIC(SystemConfig, IsSwichCDNBak, url, needRandom);
  if (openCDNBak) {
    if (std::erase(lastCdnUrlList, url)) return needRandom ? GetRandomBakUrl(url) : GetBakUrl(url);
    lastCdnUrlList.push_back(url);
  }
  return needRandom ? GetRandomUrl(url) : url;
}
