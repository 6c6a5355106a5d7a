#include <cstdio>
#include <filesystem>

#include "boot/Driver.h"
#include "engine/Engine.h"
#include "engine/system/claim.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "server/packing.h"
#include "tools/pack/packMap.h"
#include "tools/pack/packSkin.h"

namespace fs = std::filesystem;

// Its data in one packed file, its scripts in a bundle, its skin as an atlas and sounds, its maps with their
// navigation meshes.
static void installAll(const std::string& content, const std::string& target) {
  practice::install(content, target);
  packAtlas(target + "/Resources", Driver::Language);
  packTones(target + "/Resources");
  for (const auto& [name, bytes] : mapBundles(content)) practice::installFile(target + "/" + name, bytes);
}

static void pack(const std::string& content, const std::string& target, bool isPublishing) {
  const fs::path inClientFolder = fs::path(target + "/").lexically_normal().parent_path();
  if (!isPublishing) eng::claimFolder(inClientFolder.parent_path());
  eng::Options options;
  options.packagedDir = content;
  options.writableDir = target + "/pack.run";
  options.prefs = "memory";
  eng::echoConsole(true, false);  // an author reads what is wrong with his content
  {
    eng::Engine engine(options);
    isPublishing ? practice::publish(content, target) : installAll(content, target);
  }
  fs::remove_all(options.writableDir);
}

// Installs a content folder for a client, or publishes its patches for the practice server:
//   pack practice run.d/RuntimeResource
//   pack --publish practice run.d/server/published
int main(int argc, char** argv) {
  try {
    const bool isPublishing = argc > 1 && std::string_view(argv[1]) == "--publish";
    if (argc != 3 + isPublishing) throw Error("usage: pack [--publish] CONTENT FOLDER");
    pack(fs::canonical(argv[argc - 2]), fs::absolute(argv[argc - 1]), isPublishing);
  } catch (const std::exception& e) {
    std::fprintf(stderr, "%s\n", e.what());
    return 1;
  }
}
