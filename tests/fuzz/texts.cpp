/*
 * Hands one short text to many small parsers and formatters. Those inside tryTo may refuse it with
 * an Error. Two results are checked: a date must keep its year when printed and parsed again, and
 * a version must equal itself.
 */
#include "core/CommonUtils.h"
#include "core/texts/TessikStringUtils.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "quietEngine.h"
#include "storage/VersionCodeInfo.h"

// Each call gets its own try, so a refusal by one does not keep the next from running.
template<class Read> static void tryTo(Read read) {
  try {
    read();
  } catch (const Error&) {}
}

// Short texts in cells, settings and answers: formats, dates, versions, lists and maps.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  quietEngine();
  const std::string text(data, size);
  tryTo([&] { fromBase64(text); });
  tryTo([&] { fmt(text, 7, "seven", 7.5); });
  tryTo([&] { Date::fromUnixSeconds(parseOrZero<int64_t>(text)).format(text); });
  // This and the version check run outside tryTo: an Error from them would end the fuzzer.
  if (const auto date = Date::tryParse(text); date && Date::tryParse(toText(*date))->year() != date->year()) abort();
  if (make<VersionCodeInfo>(text)->Compare(VersionCodeInfo(text)) != 0) abort();
  tryTo([&] { CommonUtils::ParseMapIntFloat(text); });
  tryTo([&] { CommonUtils::ParseListAny<int32_t>(text); });
  tryTo([&] { TessikStringUtils::Convert2OneToManyFloat(text); });
  tryTo([&] { TessikStringUtils::Convert2IntArrayDictionary(text); });
  tryTo([&] { TessikStringUtils::ConvertStyle(TessikStringUtils::ReplaceChangeLine(text)); });
  tryTo([&] { TessikStringUtils::GetSubString(text, int32_t(size) / 2); });
  Vec3 place;
  Color colour;
  CommonUtils::ParseVector3(text, place);
  CommonUtils::ParseColor(text, colour);
  return 0;
}
