/*
 * Reads the input as binary settings and as three JSON types, and checks for each that the form
 * written from it is stable. Each kind has its own try, so one refusal does not stop the others.
 */
#include "assets/BundleCatalogue.h"
#include "kernel/formats/json.h"
#include "seeds.h"
#include "storage/remembered/LocalCacheWriter.h"
#include "storage/remembered/LocalSettingData.h"
#include "storage/SystemConfig.h"
#include "update/UpdateApkMgr.h"

// Fills the account, a list and a list within a map, so that the fuzzer starts from settings with
// nested data.
static std::string settings() {
  const auto data = make<LocalSettingData>();
  data->UserAccount = "Tom";
  data->CreateRoleServerList = make<List<int32_t>>(std::vector{1, 2});
  data->CreateRoleServerListWithPlatform = make<LocalSettingData::ServersByPlatform>();
  data->CreateRoleServerListWithPlatform->entries.set("pc", make<List<int32_t>>(std::vector{3}));
  return data->encode();
}
SEEDS(settings(), R"({"a":"1.5","b":["x","y"],"assetMemoryDict":{"a":1}})", R"({"a":["x"]})")

template<class T> static void readAndWrite(std::string_view json) {
  try {
    // The first writing may differ from the input, as in its spaces, so the second is compared
    // with the first.
    const std::string written = toJson(*Handle<T>(fromJson<T>(json)));
    if (toJson(*fromJson<T>(written)) != written) abort();
  } catch (const Error&) {}
}

// What the device keeps from run to run, in its binary form and as JSON.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  const std::string_view bytes(data, size);
  try {
    const std::string written = LocalSettingData::decode(bytes)->encode();
    if (LocalSettingData::decode(written)->encode() != written) abort();
  } catch (const Error&) {}
  readAndWrite<LocalCacheWriter::Entries>(bytes);
  readAndWrite<BundleMap>(bytes);
  readAndWrite<AssetList>(bytes);
  return 0;
}
