/*
 * Compares two steps of an update with common command-line tools: fetching a large file over HTTP,
 * and unpacking an archive after taking its digest. Both sides work on the same input within one
 * folder, and each round first deletes what the last one wrote. A failed download or command
 * throws, so that it cannot pass as a fast one.
 */
#include "bench.h"
#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/text.h"
#include "practiceContent.h"
#include "server/HttpHost.h"
#include "server/packing.h"
#include "storage/CryptoUtils.h"
#include "storage/packed/PkgFileUtils.h"
#include "storage/packed/TessikFileSystem.h"
#include "update/FileFetch.h"

namespace {

struct Workplace : eng::Engine {
  Workplace() : eng::Engine(withKeys()) {}
  ~Workplace() { eng::deleteFolder(folder); }
  static eng::Options withKeys() {
    eng::Options options = bench::options();
    options.packagedDir = bench::practiceFolder();
    return options;
  }
  // The path is asked for once the base engine has been built, and the destructor deletes the
  // folder while that engine is still alive.
  const std::string folder = eng::writableDir() + "/update";
};

void command(const std::string& line) {
  if (std::system(line.c_str()) != 0) throw Error("this has failed: " + line);
}

}  // namespace

BENCH("update: 200 MB on loopback, against the curl command") {
  const Workplace place;
  const std::string target = place.folder + "/fetched";
  HostAnswer answer;
  answer.file = place.folder + "/large";
  eng::replaceFile(answer.file, std::string(200'000'000, 'x'));
  HttpHost host;
  host.answer("/large", answer);
  compare(
      1.2,
      [&] {
        eng::deleteFile(target);
        FileFetch fetch{.url = host.url("/large"), .path = target};
        fetch.askLength("HEAD");
        if (!fetch.run([](int64_t, int64_t) {})) throw Error("the file is not whole");
      },
      [&] {
        eng::deleteFile(target);
        // With -f an HTTP error makes curl fail, which throws in command, and --noproxy keeps a
        // proxy setting from diverting the request.
        command(fmt("curl -sf --noproxy '*' -o {0} {1}", target, host.url("/large")));
      });
}

// Half of the entries become loose files, half go into the packed data file.
BENCH("update: a pack of 2000 entries, against md5sum and unzip") {
  const Workplace place;
  const std::string pack = place.folder + "/pack", target = place.folder + "/out";
  practice::Files files;
  // Entry i holds 500 + 4 * i random bytes as hex digits, so the sizes run from 1000 to 16,992
  // characters.
  for (int i = 0; i < 2000; i++)
    files[fmt("{0}/{1}/{2}.bytes", i % 2 ? "data" : "Resources", i / 100, i)] = toHex(randomBytes(500 + i * 4));
  practice::writePack(pack, files);
  const std::string& key = CryptoUtils::GetResNumber();
  const std::string password = join(std::vector<uint8_t>(key.begin(), key.end()), ",");
  compare(
      1.2,
      [&] {
        eng::deleteFolder(target);
        TessikFileSystem::Instance()->Init(target + "/pkg");
        keep(CryptoUtils::BuildFileMd5(pack));
        PkgFileUtils::DecompressToTessikFileAndDirectory(target, pack, nullptr);
      },
      [&] {
        eng::deleteFolder(target);
        // unzip gets the key's bytes, joined by commas, as its password; the && makes a failed
        // md5sum count as a failure too.
        command(fmt("md5sum {0} >/dev/null && unzip -q -P {1} {0} -d {2}", pack, password, target));
      });
}
