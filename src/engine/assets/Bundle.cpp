#include "engine/assets/Bundle.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/assets/assets.h"
#include "engine/assets/pictures.h"
#include "engine/assets/standIns.h"
#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "engine/templates/Template.h"
#include "engine/templates/wordLines.h"
#include "engine/world/AnimationController.h"
#include "engine/world/Mesh.h"
#include "engine/world/navigation.h"
#include "kernel/Error.h"
#include "kernel/format.h"
#include "kernel/formats/Zip.h"
#include "kernel/text.h"

DESCRIBE(eng::Bundle)

namespace eng {

namespace {
// The name must be longer than the extension: a file called just ".png" does not count.
bool hasExtension(std::string_view file, std::initializer_list<std::string_view> extensions) {
  for (std::string_view e : extensions)
    if (file.size() > e.size() && equalNoCase(file.substr(file.size() - e.size()), e)) return true;
  return false;
}
bool isPicture(std::string_view file) { return hasExtension(file, {".png", ".jpg", ".jpeg"}); }

// A single file is looked at when it is opened: a download that was cut off must not pass for a bundle.
void requireWhole(const std::string& file, const std::string& bytes) {
  // The order of the tests counts. Text with a known first line is parsed whole, just to let
  // mistakes throw, so a template that gets past this test has a wrong first line. Nine characters
  // are enough to tell "<!doctype", whatever follows it. A file that no test fits passes as it is.
  std::string_view format = textFormat(bytes);
  if (!format.empty())
    readWordLines(bytes);
  else if (file.ends_with(kTemplateExt))
    throw FormatError("line 1, column 1: a template begins with \"node 1\"");
  else if (isPicture(file) && !pictureSize(bytes).width)
    throw FormatError("it is no picture");
  else if (file.ends_with(".folder"))
    throw FormatError("it is no archive");
  else if (std::string start = lower(trimmed(bytes).substr(0, 9)); start.starts_with("<html") || start == "<!doctype")
    throw FormatError("it is a web page");  // of a portal that stands before the network
}

// "data/Resources/ui/shop.prefab" gives "ui/shop.prefab". Without that folder the last part
// remains, and without any slash the whole path, since npos + 1 is 0.
std::string bundleNameOf(const std::string& path) {
  constexpr std::string_view kFolder = "Resources/";
  size_t at = path.rfind(kFolder);
  return at == path.npos ? path.substr(path.rfind('/') + 1) : path.substr(at + kFolder.size());
}

struct PackLine {
  std::string name, file;
};
std::vector<PackLine> readPack(std::string_view text) {
  std::vector<PackLine> all;
  auto lines = split(text, "\n");
  for (size_t i = 1; i < lines.size(); i++) {
    std::string_view line = trimmed(lines[i]);
    if (line.empty() || line[0] == '#') continue;
    size_t equals = line.find('=');
    Text file = equals == line.npos ? Text() : safeRelativePath(trimmed(line.substr(equals + 1)));
    if (!file)
      throw FormatError(
          fmt("line {0}, column 1: \"name = file\" is needed, the file below the bundle's folder", i + 1));
    all.push_back({std::string(trimmed(line.substr(0, equals))), file.str()});
  }
  return all;
}
}  // namespace

std::string assetNameOf(std::string_view file) {
  file.remove_prefix(file.rfind('/') + 1);
  return std::string(file.substr(0, file.rfind('.')));
}

std::vector<Ref<Asset>> readAssets(const std::string& file, std::string bytes) {
  std::string_view format = textFormat(bytes);
  // Every result passes through here: none becomes an error with the file's name, and an asset
  // that brought no name of its own gets the file's.
  auto named = [&](Ref<Asset> asset) -> std::vector<Ref<Asset>> {
    if (!asset) throw FormatError(file + ": the file is damaged");
    if (asset->name.empty()) asset->name = assetNameOf(file);
    return {asset};
  };
  if (format == "node") return named(Template::read(file, bytes));
  if (format == "scene") return named(SceneAsset::read(file, bytes));
  if (format == "anim") return named(AnimationController::read(file, bytes));
  if (format == "font") return named(Font::read(bytes));
  if (format == "mesh") return named(Mesh::read(bytes));
  if (format == "material") return named(Material::read(bytes));
  if (format == "nav") return named(NavMesh::read(bytes));
  if (isPicture(file)) {
    // The texture must have its name before Sprite::of copies it. It goes last in the list, where
    // load() looks first.
    auto texture = cast<Texture>(named(Texture::decodeLater(std::move(bytes)))[0]);
    return {Sprite::of(texture), texture};
  }
  if (hasExtension(file, {".wav", ".ogg", ".mp3"})) return named(SoundClip::decode(bytes));
  if (hasExtension(file, {".ttf", ".otf"})) return named(make<Font>());
  if (hasExtension(file, {".mat"})) return named(make<Material>());
  if (hasExtension(file, {".shader"})) return named(make<Shader>());
  auto text = make<TextAsset>();
  text->bytes = std::move(bytes);
  return named(text);
}

Ref<Bundle> Bundle::read(const std::string& given, std::string name) {
  std::string path = normalPath(given);
  if (name.empty()) name = bundleNameOf(path);
  try {
    if (folderExists(path)) {
      auto bundle = make<Bundle>();
      bundle->name = name;
      for (const std::string& file : listFiles(path, "*.*", true))
        bundle->entries_.push_back({file.substr(path.size() + 1), {}});
      // The plain pointer is enough, since the bundle owns this function; a Ref would make the
      // bundle hold itself and never die. Entry names are cut right after the folder's path, so
      // joining them again gives the file.
      bundle->read_ = [path, b = bundle.get()](size_t i) { return readFile(path + "/" + b->entries_[i].name); };
      bundle->open();
      return bundle;
    }
    if (auto bytes = readFileIfAny(path)) return fromBytes(std::move(*bytes), name, path.substr(0, path.rfind('/')));
  } catch (const Error& e) {
    print("the bundle " + path + " can't be read: " + e.message());
    return nullptr;
  }
  if (assets().canMake(name)) return standIn(name);
  print("there is no bundle " + path);
  return nullptr;
}

Ref<Bundle> Bundle::fromBytes(std::string bytes, std::string name, const std::string& folder) {
  auto bundle = make<Bundle>();
  bundle->name = std::move(name);
  // A slip of the content's author is told aloud; what was damaged on its way is fetched again.
  const bool isSlip = !textFormat(bytes).empty() && folder.starts_with(packagedDir() + "/");
  // The first line was judged above, because the branches below move the bytes away.
  try {
    if (bytes.starts_with("PK\3\4")) {
      auto zip = std::make_shared<ZipReader>(ZipReader::fromBytes(std::move(bytes)));
      std::vector<std::pair<std::string, size_t>> files;
      for (size_t i = 0; i < zip->entries().size(); i++)
        if (!zip->entries()[i].isFolder) files.emplace_back(zip->entries()[i].name, i);
      std::sort(files.begin(), files.end());
      for (auto& file : files) bundle->entries_.push_back({file.first, {}});
      // Sorting parts the entries from the archive's order, so the archive's own index travels
      // with each name. If it stores "b" and then "a", entry 0 is "a" and reads index 1.
      bundle->read_ = [zip, files](size_t i) { return zip->read(files[i].second); };
    } else if (textFormat(bytes) == "pack") {
      auto pack = readPack(bytes);
      for (auto& line : pack) bundle->entries_.push_back({line.name, {}});
      // The listed files are read only when their entry is loaded, so opening the pack does not
      // test them.
      bundle->read_ = [pack, folder](size_t i) { return readFile(folder + "/" + pack[i].file); };
    } else {
      requireWhole(bundle->name, bytes);
      bundle->entries_.push_back({bundle->name, {}});
      // Gives a copy each time, as the entry may be read again once its assets are gone.
      bundle->read_ = [bytes = std::move(bytes)](size_t) { return bytes; };
    }
  } catch (const Error& e) {
    isSlip ? error(bundle->name + ": " + e.message())
           : print("the bundle " + bundle->name + " is damaged: " + e.message());
    return nullptr;
  }
  bundle->open();
  return bundle;
}

Ref<Bundle> Bundle::standIn(const std::string& name) {
  auto bundle = make<Bundle>();
  bundle->name = name;
  StandIn kind = standInFor(name);
  // These two have no entries, so there is nothing to register. With anyName_ set, load() passes
  // every request on to the library.
  if (kind == StandIn::Nothing || kind == StandIn::Sprites) {
    bundle->anyName_ = kind == StandIn::Sprites;
    return bundle;
  }
  bundle->entries_.push_back({name, {}});
  std::string asset = assetNameOf(name);
  switch (kind) {
    case StandIn::Picture: {
      auto texture = cast<Texture>(makeStandIn(Texture::classType(), asset));
      bundle->entries_[0].assets = {Sprite::of(texture), texture};
      break;
    }
    case StandIn::Font: bundle->entries_[0].assets = {makeStandIn(Font::classType(), asset)}; break;
    case StandIn::Sound: bundle->entries_[0].assets = {makeStandIn(SoundClip::classType(), asset)}; break;
    case StandIn::Material: bundle->entries_[0].assets = {makeStandIn(Material::classType(), asset)}; break;
    case StandIn::Shader: bundle->entries_[0].assets = {makeStandIn(Shader::classType(), asset)}; break;
    // The other kinds are made as text and go through readAssets() on first use, like a file. The
    // cases above have no read_, so their assets can't come back once they are gone.
    default: bundle->read_ = [text = standInText(kind, name)](size_t) { return text; };
  }
  bundle->open();
  return bundle;
}

// Call it only when entries_ is complete, because the library takes the names from there.
void Bundle::open() { assets().opened(*this); }

// The library holds plain pointers to bundles, so this one must leave it before it dies. The
// entries are still there at this point, and closed() needs their names.
Bundle::~Bundle() {
  if (hasEngine()) assets().closed(*this);
}

std::vector<std::string> Bundle::names() const {
  std::vector<std::string> all;
  for (auto& entry : entries_) all.push_back(entry.name);
  return all;
}

// Tries the exact name first. A wanted name below "assets/resources/" is then compared in any
// letter case, with and without that prefix, and never falls back to the last part. Other names
// may match the last part: "btn" and "btn.png" both find "atlas/btn.png", "atlas/btn" does not.
// The first in stored order wins.
const Bundle::Entry* Bundle::entry(std::string_view wanted) const {
  constexpr std::string_view kMain = "assets/resources/";
  for (auto& entry : entries_)
    if (entry.name == wanted) return &entry;
  if (wanted.size() > kMain.size() && equalNoCase(wanted.substr(0, kMain.size()), kMain)) {
    std::string_view path = wanted.substr(kMain.size());
    for (auto& entry : entries_)
      if (equalNoCase(entry.name, path) || equalNoCase(entry.name, wanted)) return &entry;
    return nullptr;
  }
  for (auto& entry : entries_) {
    std::string_view file = std::string_view(entry.name).substr(entry.name.rfind('/') + 1);
    if (file == wanted || file.substr(0, file.rfind('.')) == wanted) return &entry;
  }
  return nullptr;
}

// Reads the entry only when none of its assets is alive. After an error the list stays empty, so
// the next request tries again.
const std::vector<Ref<Asset>>& Bundle::assetsOf(Entry& entry) {
  std::erase_if(entry.assets, [](auto& asset) { return asset->gone(); });
  if (!entry.assets.empty() || !read_) return entry.assets;
  try {
    // The index comes from the entry's place in memory: pass an element of entries_ itself, never
    // a copy.
    entry.assets = readAssets(entry.name, read_(size_t(&entry - entries_.data())));
    for (auto& asset : entry.assets) assets().loaded(asset);
  } catch (const Error& e) {
    error(fmt("{0} in the bundle {1} can't be loaded: {2}", entry.name, name, e.message()));
  }
  return entry.assets;
}

// Where a file yields several assets, the last one is the file itself.
Ref<Asset> Bundle::load(std::string_view wanted, const Type& kind) {
  auto found = const_cast<Entry*>(entry(wanted));
  if (!found)
    return anyName_ ? assets().find(&kind == &Asset::classType() ? Sprite::classType() : kind, std::string(wanted))
                    : nullptr;
  auto& all = assetsOf(*found);
  // Goes backwards: for a picture, a request for any Asset gives the texture, and one for a Sprite
  // passes over it to the sprite.
  for (size_t i = all.size(); i-- > 0;)
    if (all[i]->type().is(kind)) return all[i];
  return nullptr;
}

std::vector<Ref<Asset>> Bundle::loadAll() {
  std::vector<Ref<Asset>> all;
  for (auto& entry : entries_)
    for (auto& asset : assetsOf(entry)) all.push_back(asset);
  return all;
}

// The loading happens within this call, so the caller waits for it; the Op only carries the
// result, which may be none.
Ref<Op<Ref<Asset>>> Bundle::loadAsync(std::string_view wanted) {
  auto op = ::make<Op<Ref<Asset>>>();
  op->finish(load(wanted));
  return op;
}

Ref<Op<std::vector<Ref<Asset>>>> Bundle::loadAllAsync() {
  auto op = ::make<Op<std::vector<Ref<Asset>>>>();
  op->finish(loadAll());
  return op;
}

void Bundle::release(bool withAssets) {
  // Must come before the entries are emptied, since the library finds its rows by their names. The
  // destructor's second call then has nothing left to do.
  assets().closed(*this);
  for (auto& entry : std::exchange(entries_, {}))
    for (auto& asset : entry.assets)
      if (withAssets) destroyNow(asset.get());
  read_ = nullptr;
}

// A bundle that can't be had still finishes the Op, with none as its result.
Ref<Op<Ref<Bundle>>> Bundles::open(const std::string& path, const std::string& name) const {
  auto op = make<Op<Ref<Bundle>>>();
  op->finish(Bundle::read(path, name));
  return op;
}

Ref<Op<Ref<Bundle>>> Bundles::fromBytes(std::string bytes) const {
  auto op = make<Op<Ref<Bundle>>>();
  op->finish(Bundle::fromBytes(std::move(bytes)));
  return op;
}

}  // namespace eng
