/*
 * Sends chat texts to a web service and turns its answers into a verdict or a masked text.
 * IsExsitBadWord and DoFilterWord both go through ask, which turns away a text that is already
 * under way, and then through RequestHttp, which takes off the link data and tries up to two
 * addresses by way of fetch. The one Service object holds the configuration, the count of failures
 * and the digests under way. With a service configured the result comes by callback, so a caller
 * can't rely on it when the call returns.
 */
#include "features/chat/filter/BadWordFilter.h"

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/Method.h"
#include "kernel/OrderedMap.h"
#include "net/HttpUtils.h"
#include "storage/SystemConfig.h"
#include "ui/tips/SystemInfoManager.h"

DESCRIBE(BadWordFilter)

namespace {

constexpr int32_t kUnderWayTip = 30013, kFailedTip = 30018, kBannedTip = 638;

// An entry that is present but empty counts as missing.
std::string configured(const char* key, const std::string& otherwise) {
  const std::string value = SystemConfig::GetValueInCfg(key);
  return value.empty() ? otherwise : value;
}

// The web configuration stands when this is first used.
struct Service {
  // Must stay declared before backup, which falls back to it. Without a backup address the second
  // try goes to the same host again.
  const std::string host = configured("BadWordFilterUrl", "");
  const std::string backup = configured("BadWordFilterBgpUrl", host);
  const std::string language = configured("BadWordFilterLanguage", "mix_" + SystemConfig::Language);
  const int32_t timeout = parse<int32_t>(configured("BadWordFilterTimeout", "3"));
  // Counts failed requests, not failed texts: one text that fails at both addresses adds two.
  // Nothing lowers it again.
  int32_t failures = 0;
  // Two sets, so that the same text may be checked and masked at the same time.
  OrderedSet<std::string> checking, masking;  // digests of the texts under way
};
Service& service() { return eng::single<Service>(); }

void report(const std::string& message) {
  constexpr int32_t kCode = 4001;
  LoggerHelper::Info(fmt("{0} {1}", kCode, message));
  // The message may hold an address with several parameters; its "&" is escaped for the report,
  // while the log above keeps it as it is.
  HttpUtils::reportError(kCode, replace(message, "&", "%26"));
}

// A chat text goes without its link data.
struct Parts {
  // Splits at the last "|": "hello|[1;5]" gives shown "hello" and links "|[1;5]". If there is
  // another "|" before it, shown begins behind that one. A text without any is shown whole and has
  // no links.
  explicit Parts(const std::string& text) {
    const size_t bar = text.rfind('|');
    if (bar == text.npos) {
      shown = text;
      return;
    }
    links = text.substr(bar);
    const size_t before = bar == 0 ? text.npos : text.rfind('|', bar - 1);
    const size_t start = before == text.npos ? 0 : before + 1;
    shown = text.substr(start, bar - start);
  }
  std::string shown, links;
};

// Asks once for each text at a time. `onValue` gets the trimmed answer; after a time-out that is "TRUE", all is well.
void ask(OrderedSet<std::string> Service::*queue, const std::string& kind, const std::string& text,
         const Callback<void(const std::string&)>& onValue) {
  // Taken from the whole text, links included, so the same words with other links count as another
  // text.
  const std::string digest = md5Hex(text);
  // The add both tests and enters the digest; a text that is in already ends here with a tip, and
  // onValue isn't called.
  if (!(service().*queue).add(digest)) return SystemInfoManager::Instance()->Show(kUnderWayTip);
  BadWordFilter::RequestHttp(kind, text, [=](const std::string& value, const std::string& error) {
    (service().*queue).remove(digest);
    if (contains(error, "timed out")) return onValue("TRUE");
    if (!error.empty()) return SystemInfoManager::Instance()->Show(kFailedTip);
    // An empty answer is reported but still passed on; both callers take it as nothing found.
    if (value.empty()) report("敏感词检测返回有问题: result = " + value);
    onValue(trim(value));
  });
}

void fetch(const std::string& host, const std::string& kind, const std::string& text,
           const HttpUtils::Done& onDone, const HttpUtils::Fail& onFail) {
  const std::string plainAddress = BadWordFilter::UrlFormat(host, kind, "");  // nobody else reads what players write
  const auto done = [=](const std::string& body) {
    if (body.empty()) report("返回内容解析为空, url = " + plainAddress);
    onDone(body);
  };
  const auto fail = [=](int64_t code, const std::string& message) {
    report(fmt("http_code = {0}, msg ={1} url = {2}", code, message, plainAddress));
    service().failures++;
    onFail(int32_t(code), message);
  };
  // This address holds the text itself, so it stays out of the reports, which use plainAddress.
  HttpUtils::Get3(BadWordFilter::UrlFormat(host, kind, text), done, Callback<void(int64_t, const std::string&)>(fail),
                  service().timeout);
}

}  // namespace

bool BadWordFilter::IsActive() {
  SCRIPTED_STATIC(BadWordFilter, IsActive);
  return !service().host.empty();
}

void BadWordFilter::IsExsitBadWord(const std::string& text, const Callback<void(bool)>& callback, bool isTips) {
  SCRIPTED_STATIC(BadWordFilter, IsExsitBadWord, text, callback, isTips);
  if (!IsActive() || text.empty()) return callback.callIfAlive(false);
  // Only the exact answer "FALSE" bans; any other value lets the text pass.
  ask(&Service::checking, "c", text, [=](const std::string& value) {
    const bool isBanned = value == "FALSE";
    if (isBanned && isTips) SystemInfoManager::Instance()->Show(kBannedTip);
    callback.callIfAlive(isBanned);
  });
}

void BadWordFilter::DoFilterWord(const std::string& text, const Callback<void(bool, const std::string&)>& callback) {
  SCRIPTED_STATIC(BadWordFilter, DoFilterWord, text, callback);
  if (!IsActive() || text.empty()) return callback.callIfAlive(false, text);
  ask(&Service::masking, "f", text, [=](const std::string& value) {
    const bool isClean = value.empty() || value == "TRUE";
    // The service saw the text without its links, so a masked answer gets them back at its end. A
    // clean text is returned untouched instead of being put together again.
    callback.callIfAlive(!isClean, isClean ? text : value + Parts(text).links);
  });
}

// A failed request is made once more, at the backup address.
void BadWordFilter::RequestHttp(const std::string& kind, const std::string& text, const Answer& callback) {
  SCRIPTED_STATIC(BadWordFilter, RequestHttp, kind, text, callback);
  const std::string shown = Parts(text).shown;
  const HttpUtils::Done onDone = [=](const std::string& body) { callback.callIfAlive(body, ""); };
  // The code of the first failure is dropped here, as fetch has reported it already. Only a
  // failure of the second try reaches the callback, with the code as value and the message as
  // error.
  fetch(GetHost(), kind, shown, onDone, [=](int32_t, const std::string&) {
    fetch(service().backup, kind, shown, onDone,
          [=](int32_t code, const std::string& message) { callback.callIfAlive(toText(code), message); });
  });
}

std::string BadWordFilter::GetHost() {
  SCRIPTED_STATIC(BadWordFilter, GetHost);
  constexpr int32_t kMostFailures = 3;
  // After three failures the backup becomes the first address too. Two texts are enough: the first
  // fails at both addresses, which makes 2, and the second fails at the host, which makes 3.
  return service().failures >= kMostFailures ? service().backup : service().host;
}

std::string BadWordFilter::UrlFormat(const std::string& host, const std::string& kind, const std::string& text) {
  SCRIPTED_STATIC(BadWordFilter, UrlFormat, host, kind, text);
  // The kind is the name of the last parameter and the text its value. Escaping keeps a "&" or "#"
  // in the text from ending it early.
  return fmt("{0}/mask?g={1}&p={2}&{3}={4}", host, "vkrt", service().language, kind, escapeUri(text));
}
