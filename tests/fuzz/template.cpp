/*
 * Reads the input as a text asset and as a bundle. A template made from it must save to the same
 * text after being read back, and is then spawned and destroyed. Inputs that give no template skip
 * that part but still go through the bundle reader and an engine step.
 */
#include "engine/templates/Template.h"

#include <cstdio>

#include "engine/assets/Bundle.h"
#include "engine/assets/standIns.h"
#include "engine/Stage.h"
#include "kernel/Error.h"
#include "kernel/formats/Zip.h"
#include "quietEngine.h"
#include "seeds.h"

static std::string bundle() {
  ZipWriter zip("", 0);
  zip.add("icon.prefab", *eng::builtInText("Icon"));
  zip.add("notes.txt", "text");
  return zip.finish();
}
SEEDS(*eng::builtInText("Dialog/ConfirmBox"), *eng::builtInText("Dialog/ProgressBar"),
      eng::standInText(eng::StandIn::Text, "characters/hero.prefab"),
      eng::standInText(eng::StandIn::Text, "hero.controller"), eng::standInText(eng::StandIn::Scene, "scenes/field"),
      bundle(), "mesh 1\ncone 1,2,1 @1,0,0 rot=0,0,9 c=ff0000 bone=1 mirror=2\n", "material 1\n_Color color=ff0000\n",
      "nav 1\ngrid 0 0 0 1 1\ncorner 0 0 0\ncorner 0 0 9\ncorner 9 0 0\npolygon 0 65535 1 65535 2 65535\n")

// Templates, scenes, controllers and packs. What can be read is copied, ended, and saved so that it reads back the
// same.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  eng::Engine& engine = quietEngine();
  std::string text(data, size);
  // This call stands outside the try, so an Error from it would end the fuzzer.
  eng::check("fuzz", text);
  Ref<eng::Template> made;
  try {
    // Only the last asset is used; if reading fails, made stays null.
    made = cast<eng::Template>(eng::readAssets("fuzz.txt", text).back());
  } catch (const Error&) {}
  if (made) {
    // The first saving may differ from the input, so the two savings are compared with each other.
    std::string saved = eng::save(*made->root), again = eng::save(*eng::Template::read("saved", saved)->root);
    if (again != saved) {
      std::fprintf(stderr, "%s---\n%s", saved.c_str(), again.c_str());
      abort();
    }
    eng::destroyNow(eng::spawn(made));
  }
  eng::Bundle::fromBytes(text, "fuzz");
  engine.step();
  return 0;
}
