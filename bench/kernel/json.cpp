/*
 * Reads and writes one large JSON text with the project's own functions and with nlohmann, which
 * sets the goal.
 */
#include "kernel/formats/json.h"

#include <nlohmann/json.hpp>

#include "bench.h"

// A manifest of 5000 bundles, as the client reads one at every start.
static const std::string& manifest() {
  static const std::string text = [] {
    auto bundles = make<Map<std::string, Ref<List<std::string>>>>();
    for (int i = 0; i < 5000; i++)
      bundles->entries.set("characters/monster/model_" + toText(Value(i)),
                           make<List<std::string>>(std::vector<std::string>{"shader/common", "textures/tex_1"}));
    return toJson(*bundles);
  }();
  return text;
}

BENCH("JSON read, beside nlohmann") {
  // A goal of 0.5 asks for at most half of nlohmann's time.
  compare(
      0.5, [&] { keep(parseJson(manifest())); }, [&] { keep(nlohmann::json::parse(manifest())); });
}

BENCH("JSON written, beside nlohmann") {
  // Both sides parse the text before the timing, so only the writing is compared.
  Value ours = parseJson(manifest());
  auto theirs = nlohmann::json::parse(manifest());
  compare(
      1.0, [&] { keep(toJson(ours)); }, [&] { keep(theirs.dump()); });
}
