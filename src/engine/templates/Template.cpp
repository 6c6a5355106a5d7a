/*
 * Loads templates and scenes from text, checks them, and spawns copies of a template. Both read
 * methods and check look at the format of the text first and then leave the parsing to
 * TemplateReader. Without a list of problems the reader throws at the first mistake; check hands
 * it a list and so gets them collected.
 */
#include "engine/templates/Template.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/system/files.h"
#include "engine/templates/TemplateReader.h"
#include "kernel/Error.h"

DESCRIBE(eng::Template, eng::SceneAsset)

namespace eng {

namespace {
void requireFormat(const std::string& file, std::string_view text, std::string_view format) {
  if (textFormat(text) != format)
    throw FormatError(file + ": line 1, column 1: the first line should be \"" + std::string(format) + " 1\"");
}
}  // namespace

Ref<Template> Template::read(const std::string& file, std::string_view text) {
  requireFormat(file, text, "node");
  auto roots = TemplateReader(file, std::string(text)).readRoots();
  // Text without any node ends here too, with 0 roots; a scene accepts that.
  if (roots.size() != 1) throw FormatError(file + ": a template has one root, not " + toText(roots.size()));
  auto made = make<Template>();
  made->root = roots[0];
  made->name = made->root->name;
  assets().import(*made->root);
  return made;
}

Ref<SceneAsset> SceneAsset::read(const std::string& file, std::string_view text) {
  requireFormat(file, text, "scene");
  auto made = make<SceneAsset>();
  made->roots = TemplateReader(file, std::string(text)).readRoots();
  return made;
}

std::vector<std::string> check(const std::string& file) { return check(file, readFile(file)); }
std::vector<std::string> check(const std::string& file, std::string_view text) {
  std::vector<std::string> problems;
  std::string_view format = textFormat(text);
  if (format != "node" && format != "scene") return {file + ": it is no template and no scene"};
  // The nodes built here are thrown away; building them is what brings the problems to light.
  TemplateReader(file, std::string(text), &problems).readRoots();
  return problems;
}

Node* spawn(const Ref<Asset>& asset, Node* parent) {
  if (!asset) throw NullReference("nothing to spawn");
  auto source = cast<Template>(asset);
  if (!source) throw CastError(asset->name + " is no template but a " + std::string(asset->type().shortName()));
  return spawn(source->root.get(), parent);
}

}  // namespace eng
