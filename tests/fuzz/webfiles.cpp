/*
 * Feeds arbitrary bytes to the code that reads downloaded text. The first byte picks the reader,
 * or none if it is another letter, and the rest is the text. An Error is a proper answer to
 * garbled text and ends the input quietly; whatever else goes wrong counts as a finding.
 */
#include "login/servers/ServerListManager.h"
#include "quietEngine.h"
#include "seeds.h"
#include "storage/VersionInfo.h"
#include "update/PackUpdater.h"

// The first byte says what it is.
SEEDS(
    "c<c><serverlist>http://a/</serverlist><ProgramVersion>1.2</ProgramVersion><ResourceVersion>1</ResourceVersion>"
    "<ProgressBarBgVersion>1</ProgressBarBgVersion><PackageUrl>p</PackageUrl><PackageMd5List>m</PackageMd5List>"
    "<ApkUrl>a</ApkUrl><ApkMd5>5</ApkMd5><CDNVersion>0.0.0.9</CDNVersion></c>",
    "v<config><ProgramVersion>1.0.0.1</ProgramVersion><FullResourceVersion>2</FullResourceVersion></config>",
    "s<root><s><id_i>1</id_i><name_s>Oak</name_s><ip_s>127.0.0.1</ip_s><port_i>80</port_i><flag_i>1</flag_i></s></"
    "root>",
    "p<list><p n='package1.0.0.5-1.0.0.6.pkg'>0123456789abcdef</p><p n='../a-b'>x</p></list>")

namespace {
// Cuts off what would follow the reading, so that a run fetches and takes nothing. Each pack is
// called needed, so that no entry is passed over on that ground.
struct Packs : PackUpdater {
  using PackUpdater::readList;
  Packs() : PackUpdater(make<VersionInfo>()) {}
  Ref<UpdatePack> packNamed(const std::string&) const override { return make<UpdatePack>(); }
  std::string versionsIn(const std::string& fileName) const override { return replace(fileName, "package", ""); }
  bool isNeeded(const UpdatePack&) const override { return true; }
  void fetch(const UpdatePack&) override {}
  void closeFetch() override {}
  void take(const Ref<UpdatePack>&) override {}
  void onAllTaken() override {}
};
}  // namespace

// What the start reads from the web: configuration, versions, servers, and the list of updates.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  quietEngine();
  // Without this, data[0] would lie outside the input and size - 1 would wrap to a huge length.
  if (size == 0) return 0;
  const std::string text(data + 1, size - 1);
  try {
    if (data[0] == 'c') SystemConfig::Init(text, text, {});
    if (data[0] == 'v') make<VersionInfo>()->ReadFromXml(text, false);
    if (data[0] == 's') {
      // LoadServerList is handed no text, so the input has to lie on the disk before it runs.
      eng::replaceFile(SystemConfig::RuntimeResourcePath + "Config/localServers.xml", text);
      ServerListManager::LoadServerList(nullptr);
      for (const auto& server : ServerListManager::all()) ServerListManager::GetServerState(server);
    }
    if (data[0] == 'p') make<Packs>()->readList("", text);
  } catch (const Error&) {}
  return 0;
}
