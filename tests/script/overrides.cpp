// A script that replaces a method replaces it for every object of the class. So whoever overrides such a method asks
// for a script, too: an override without its SCRIPTED line would run all the same.
#include <filesystem>

#include "kernel/Method.h"
#include "kernel/text.h"

namespace {
// The functions of this program, as the linker names them.
std::set<std::string> functions() {
  const std::string program = std::filesystem::read_symlink("/proc/self/exe");
  const std::unique_ptr<FILE, int (*)(FILE*)> names(popen(("nm -Dj --defined-only '" + program + "'").c_str(), "r"),
                                                    &pclose);
  std::set<std::string> all;
  for (char line[4096]; names && fgets(line, sizeof line, names.get());)
    if (std::string_view(line).starts_with("_ZN")) all.insert(line);
  return all;
}

// How the linker begins the name of a method of this class.
std::string linkerName(const std::string& qualifiers, const Type& type, std::string_view method) {
  std::string name = "_ZN" + qualifiers;
  for (const std::string& part : split(std::string(type.name) + "." + std::string(method), "."))
    name += toText(int32_t(part.size())) + part;
  return name + "E";
}
}  // namespace

TEST(Overrides, OfReplaceableMethodsAskForScriptsToo) {
  const std::set<std::string> all = functions();
  ASSERT_GT(all.size(), 10'000u);
  const auto has = [&](const std::string& start) {
    const auto next = all.lower_bound(start);
    return next != all.end() && next->starts_with(start);
  };
  const std::set<std::string_view> ofTests{"ModuleYard.LampBehaviour", "SeenCreature"};
  for (const Type* type : Type::all())
    for (const Type* base = ofTests.contains(type->name) ? nullptr : type->base(); base; base = base->base())
      for (const Method* method : base->methods()) {
        if (!method->replaceable || method->form == MethodForm::Made) continue;
        const auto own = type->methodsNamed(method->name);
        if (std::ranges::any_of(own, [&](const Method* other) { return other->name == method->name; })) continue;
        EXPECT_FALSE(has(linkerName("", *type, method->name)) || has(linkerName("K", *type, method->name)))
            << type->name << " overrides " << method->fullName();
      }
}
