/*
 * Builds what the uploaders post: head() opens a report with the time and the device, and form()
 * puts the finished report into fields together with an MD5 digest that takes in the bytes of
 * key().
 */
#include "core/log/errorReport.h"

#include "engine/Engine.h"
#include "engine/system/application.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/text.h"

namespace GameLoader::errorReport {

std::string key() {
  std::string digits = eng::deviceFact("reportKey", "0000000000000000"), bytes;
  // Two hexadecimal digits make one byte: "1f" becomes 31.
  for (size_t i = 0; i < digits.size(); i += 2) bytes += char(parseHex(digits.substr(i, 2)));
  return bytes;
}

std::string head() {
  return std::string(54, '-') + "\n" +
         fmt("logtime：[{0}]\nplatform：{1} deviceinfo：device={2}", eng::localNow().format("yyyy-MM-dd HH:mm:ss fff"),
             eng::engine().options.platform, eng::deviceFact("model"));
}

eng::HttpFields form(const std::string& report) {
  // The time is taken once, because the digest and the field "time" must carry the same value.
  const std::string serverId = "0", force = "1", time = toText(eng::utcNow().unixSeconds());
  std::vector<uint8_t> numbers;
  for (char byte : key()) numbers.push_back(uint8_t(byte));
  // The order of the parts belongs to the signature: the host has to join them the same way to get
  // the same digest.
  std::string verify = md5Hex(serverId + force + time + join(numbers, ","));
  return {{"serverId", serverId}, {"bug", report}, {"force", force}, {"time", time}, {"verify", verify}};
}

}  // namespace GameLoader::errorReport
