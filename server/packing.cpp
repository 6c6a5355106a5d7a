/*
 * Turns a content folder into the files that the client reads, either installed directly or
 * published as patches. Both ways gather files in a map from name to bytes, where addData() gives
 * each its final form, and merge the XML tables by row id before they are encoded. install()
 * compares a digest of the result with a stamp and writes only when something differs or is
 * missing. publish() goes through the patch folders in the order of their versions and carries
 * tables and scripts along, so each patch builds on the one before.
 */
#include "server/packing.h"

#include <filesystem>
#include <set>

#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/formats/Regex.h"
#include "kernel/formats/Zip.h"
#include "kernel/text.h"
#include "kernel/wire/wire.h"
#include "protocol/filterwords.h"
#include "server/actorFiles.h"
#include "server/contentFile.h"
#include "storage/packed/PkgFileUtils.h"
#include "storage/packed/TessikFileSystem.h"
#include "storage/VersionCodeInfo.h"
#include "tables/XMLManager.h"
#include "tools/pack/packMap.h"
#include "tools/pack/tableFile.h"

namespace practice {

// The words that the chat masks, each under itself as the key.
static std::string forbiddenWords(const std::string& lines) {
  filterwords list;
  for (const std::string& word : splitNonEmpty(lines, "\n")) {
    const auto words = make<filterwords_values>();
    words->value.push_back(word);
    list.keys.push_back(word);
    list.values.push_back(words);
  }
  return writeRecord(list);
}

// The name decides the form. The list of stop words becomes an encoded record under ".bytes", a
// ".pbuf" becomes an archive with one entry under its bare name, and anything else stays as it is.
// An earlier file of the same name is replaced.
static void addData(Files& files, const std::string& name, const std::string& bytes) {
  if (name.ends_with("/stopword_sub.txt")) {
    files[name.substr(0, name.size() - 4) + ".bytes"] = forbiddenWords(bytes);
    return;
  }
  if (!name.ends_with(".pbuf")) {
    files[name] = bytes;
    return;
  }
  ZipWriter archive;
  archive.add(name.substr(name.rfind('/') + 1), bytes);
  files[name] = archive.finish();
}

Files filesBelow(const std::string& folder) {
  Files files;
  // Cuts off what stands before the folder's own name: for "c/data", the file "c/data/lua/lua.txt"
  // is named "data/lua/lua.txt".
  for (const std::string& path : eng::listFiles(folder, "*.*", true))
    addData(files, path.substr(folder.rfind('/') + 1), eng::readFile(path));
  return files;
}

// A package with several languages has two of them once for each: chinese_en, system_info_en.
static const GameData::AnyTable* tableOf(const std::string& name) {
  // The full name goes first, so a table that really has an underscore in its name is found as
  // itself. Only then is the last part cut off, which makes "chinese_en" into "chinese".
  if (const auto* table = GameData::XMLManager::find(name)) return table;
  const std::string usual = name.substr(0, name.rfind('_'));
  return usual == "chinese" || usual == "system_info" ? GameData::XMLManager::find(usual) : nullptr;
}

using Tables = std::map<std::string, Ref<XmlElement>>;  // by name

// The id is the text of a row's first child, whatever that child is called. Rows without children
// share the empty id and so replace each other.
static std::string idOf(const XmlElement& row) { return row.children.empty() ? "" : row.children[0]->text; }

// A new row takes the place of the one with its id.
static void changeRows(XmlElement& table, const XmlElement& changes) {
  // The ids are gathered before anything is erased, and the new rows are appended in their own
  // order. A changed row therefore moves to the end, and rows that repeat an id within the changes
  // all stay.
  std::set<std::string> ids;
  for (const auto& row : changes.children) ids.insert(idOf(*row));
  std::erase_if(table.children, [&](const Ref<XmlElement>& old) { return ids.contains(idOf(*old)); });
  table.children.insert(table.children.end(), changes.children.begin(), changes.children.end());
}

// These files may change what was read before. Where two of them have the same row, that is hardly meant: the last one
// wins, and the author is told.
static void readTables(Tables& tables, const std::vector<std::string>& paths) {
  std::map<std::string, std::string> owners;  // their files, by table and id
  for (const std::string& path : paths) {
    const std::string name = std::filesystem::path(path).stem();
    if (!tableOf(name)) throw Error(path + ": the client has no table " + name);
    const auto rows = contentFile(path, XmlElement::parse);
    for (const auto& row : rows->children) {
      // emplace keeps the first file that had the id, so a third one is also reported against the
      // first. A repeated id within one file has the same owner and is not reported.
      const std::string& owner = owners.emplace(name + " " + idOf(*row), path).first->second;
      if (owner != path) eng::error(fmt("{0}: the id {1} is taken in {2}", path, idOf(*row), owner));
    }
    // A name that is new gets an empty entry here, and the rows just read become the table itself.
    // Later files then change that tree in place.
    if (Ref<XmlElement>& table = tables[name])
      changeRows(*table, *rows);
    else
      table = rows;
  }
}

// Those that all features share, and then what each has in a folder of its own.
static Tables tablesOf(const std::string& content) {
  Tables tables;
  readTables(tables, eng::listFiles(content + "/tables", "*.xml"));
  std::vector<std::string> ofFeatures;
  for (const std::string& feature : eng::listFolders(content + "/tables"))
    std::ranges::copy(eng::listFiles(feature, "*.xml"), std::back_inserter(ofFeatures));
  // A second call has owners of its own, so a feature may replace a shared row without a report;
  // only two features with the same row are told of.
  readTables(tables, ofFeatures);
  return tables;
}

static void addTable(Files& files, const std::string& name, const XmlElement& rows) {
  try {
    // The table is known to exist, because readTables() has refused names that tableOf() doesn't
    // find.
    addData(files, "data/pbufs/" + name + ".pbuf", tableFile(tableOf(name)->row, rows.toXml()));
  } catch (const Error& e) {
    throw FormatError(name + ".xml: " + e.message());  // the rows may come from several files of this name
  }
}

// The order decides who wins. Tables from XML and actor files replace files of the same name from
// "data", whereas a block map is only added where "data" has none: emplace leaves an existing
// entry alone. The map folder "12" gives "data/block_maps/s12.bm".
Files dataFiles(const std::string& content) {
  Files files = filesBelow(content + "/data");
  for (const auto& [name, rows] : tablesOf(content)) addTable(files, name, *rows);
  for (const ActorDataFile& file : actorDataFiles())
    addData(files, std::string("data/pbufs/") + file.name, actorFile(file, content));
  if (eng::folderExists(content + "/maps"))
    for (const auto& map : std::filesystem::directory_iterator(content + "/maps"))
      files.emplace("data/block_maps/s" + map.path().filename().string() + ".bm", blockMap(map.path()));
  return files;
}

void writePackedFile(const std::string& path, const Files& files) {
  // The package grows under another name and takes its place only when the index is written. If
  // the work breaks off, the old package is still whole; what it left behind is deleted at the
  // next start.
  const std::string unfinished = path + ".new";
  eng::deleteFile(unfinished);
  TessikFileSystem package;
  package.Init(unfinished);
  for (const auto& [name, bytes] : files) {
    auto info = package.BeginSaveFile(name, int64_t(bytes.size()));
    package.WriteFile(info, bytes, 0, int32_t(bytes.size()));
    package.EndSaveFile(info);
  }
  package.SaveIndexInfo();
  package.CleanBackUpIndex();
  eng::moveFile(unfinished, path);
}

// By their modules: "ui/main". Those that are there already are replaced.
static void readScripts(Files& scripts, const std::string& folder) {
  // Drops the folder with its slash and the ending of four letters. From "c/scripts/ui/main.lua"
  // the 7 characters from position 10 remain: "ui/main".
  for (const std::string& path : eng::listFiles(folder, "*.lua", true))
    scripts[path.substr(folder.size() + 1, path.size() - folder.size() - 5)] = eng::readFile(path);
}

// "ui/main.lua" is "ui.main.bytes" there, and the module "modules" lists them all, in the order of their names.
static Files bundleOf(const Files& scripts, const std::string& content) {
  ZipWriter bundle;
  std::string modules;
  for (const auto& [module, text] : scripts) {
    // Only the entry's name is in lower case; the list of modules keeps the spelling of the files.
    bundle.add(lower(replace(module, "/", ".")) + ".bytes", text);
    modules += fmt("  \"{0}\",\n", module);
  }
  bundle.add("modules.bytes", "return {\n" + modules + "}\n");
  // A bundle's name ends at the first character that is no letter, digit or underscore. Only the
  // first match is used.
  const auto names = Regex("[a-zA-Z_0-9]+").all(eng::readFile(content + "/data/lua/lua.txt"));
  if (names.empty()) throw FormatError(content + "/data/lua/lua.txt names no bundle for the scripts");
  return {{"Resources/luaasset/" + names[0].text + ".folder", bundle.finish()}};
}

Files scriptBundle(const std::string& content) {
  Files scripts;
  readScripts(scripts, content + "/scripts");
  return bundleOf(scripts, content);
}

void installFile(const std::string& path, const std::string& bytes) {
  if (eng::readFileIfAny(path) != bytes) eng::replaceFile(path, bytes);
}

// A power cut leaves empty files.
static bool isThere(const std::string& path) { return eng::fileExists(path) && eng::fileSize(path) > 0; }

// The client prefers the copy of the texts of the start that it has made at its first one.
static void installBootTexts(const std::string& content, const std::string& runtimeResource) {
  for (const std::string& path : eng::listFiles(content + "/builtin", "system_lang_*.txt"))
    installFile(runtimeResource + "/Config/" + path.substr(path.rfind('/') + 1), eng::readFile(path));
}

void install(const std::string& content, const std::string& runtimeResource) {
  // Stands before the comparison of digests, so these texts are put right even when the rest is up
  // to date.
  installBootTexts(content, runtimeResource);
  const std::string pkg = runtimeResource + "/pkg";
  const Files data = dataFiles(content), scripts = scriptBundle(content);
  bool isWhole = isThere(pkg);
  // The digest is taken of what the content makes now, not of the installed files. Those may have
  // been changed by updates, and that must not count as a difference.
  Md5 all;
  // The keys are not installed, but a change of them has to bring a new installation as well.
  all.add(eng::readFile(content + "/keys.ini"));
  for (const auto& [name, bytes] : data) all.add(name + bytes);
  for (const auto& [name, bytes] : scripts) {
    all.add(name + bytes);
    isWhole &= isThere(runtimeResource + "/" + name);
  }
  const std::string digest = toHex(all.finish()), stamp = runtimeResource + "/installed.md5";
  // A matching stamp isn't enough: a package or bundle that is missing or empty is written again
  // too.
  if (isWhole && eng::readFileIfAny(stamp) == digest) return;
  eng::deleteFile(stamp);                                        // whoever is broken off has installed nothing
  eng::deleteFile(runtimeResource + "/Config/VersionInfo.xml");  // the patches have to come again
  for (const auto& [name, bytes] : scripts) eng::replaceFile(runtimeResource + "/" + name, bytes);
  writePackedFile(pkg, data);
  eng::replaceFile(stamp, digest);
}

// Patches

// A patch brings whole tables, and all scripts: as the patches so far have left them.
struct Patched {
  // Stays the same for all patches; bundleOf() reads the bundle's name below it.
  std::string content;
  Tables tables;
  Files scripts;
};

static Files filesOfPatch(const std::string& patch, Patched& game) {
  Files files = filesBelow(patch + "/data");
  // merge() doesn't replace what is there, so a file that the patch brings itself wins over a
  // bundle of the same name made below.
  files.merge(filesBelow(patch + "/Resources"));
  if (eng::folderExists(patch + "/scripts")) {
    readScripts(game.scripts, patch + "/scripts");
    files.merge(bundleOf(game.scripts, game.content));
  }
  const auto changes = eng::listFiles(patch + "/tables", "*.xml");
  readTables(game.tables, changes);
  for (const std::string& path : changes) {
    const std::string name = std::filesystem::path(path).stem();
    // The patch lists only changed rows, but the client gets the whole table with them worked in.
    addTable(files, name, *game.tables[name]);
  }
  return files;
}

// The packer works on a folder, so the files are laid out beside the pack first and removed after
// it. The entry carries the pack's name without its folder, and the digest of the finished file.
std::string writePack(const std::string& path, const Files& files) {
  const std::string folder = path + ".files";
  for (const auto& [name, bytes] : files) eng::replaceFile(folder + "/" + name, bytes);
  PkgFileUtils::CompressDirectory(folder, path, 6, true);
  eng::deleteFolder(folder);
  return fmt("<pack n=\"{0}\">{1}</pack>", path.substr(path.rfind('/') + 1), md5Hex(eng::readFile(path)));
}

static std::vector<std::string> patchVersions(const std::string& content) {
  std::vector<std::string> versions;
  for (const std::string& folder : eng::listFolders(content + "/patches"))
    versions.push_back(std::filesystem::path(folder).filename());
  // Each patch builds on those before, so their order matters. As plain text, 1.10 would come
  // before 1.9.
  std::ranges::sort(versions, [](auto& a, auto& b) { return VersionCodeInfo(a).Compare(VersionCodeInfo(b)) < 0; });
  return versions;
}

void publish(const std::string& content, const std::string& site) {
  const auto common = contentFile(content + "/web/common.xml", XmlElement::parse);
  // A reference into the document: the loop below moves it forward, and common.xml is written with
  // the last version.
  std::string& version = common->child("ResourceVersion")->text;
  std::string list;
  Patched game{content, tablesOf(content), {}};
  readScripts(game.scripts, content + "/scripts");
  for (const std::string& next : patchVersions(content)) {
    const Files files = filesOfPatch(content + "/patches/" + next, game);
    // The version still is the one before here. From 1.0, folders 1.1 and 1.2 give
    // package1.0-1.1.pkg and package1.1-1.2.pkg.
    list += writePack(fmt("{0}/packages/package{1}-{2}.pkg", site, version, next), files) + "\n";
    version = next;
  }
  eng::replaceFile(site + "/packages/list.xml", "<list>\n" + list + "</list>\n");
  // Comes last, so that the new version is announced when its packs and their list are already
  // there.
  eng::replaceFile(site + "/common.xml", common->toXml(2));
}

}  // namespace practice
