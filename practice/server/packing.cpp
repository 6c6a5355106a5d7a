/*
 * Builds the files that the client loads. install() gathers data, tables, actor files and maps
 * into one package, with the scripts in a bundle beside it; publish() makes one package for each
 * patch, with a list of them. Both collect names and bytes in Files before anything is packed.
 * Tables are written as XML and become .pbuf files on the way, by the row type that the client has
 * for a table of that name.
 */
#include "practice/server/packing.h"

#include <filesystem>

#include "engine/files.h"
#include "kernel/digests.h"
#include "kernel/format.h"
#include "kernel/Regex.h"
#include "kernel/text.h"
#include "kernel/Zip.h"
#include "practice/packMap.h"
#include "practice/server/actorFiles.h"
#include "practice/tableFile.h"
#include "storage/PkgFileUtils.h"
#include "storage/TessikFileSystem.h"
#include "storage/VersionCodeInfo.h"
#include "tables/XMLManager.h"

namespace practice {

static void addData(Files& files, const std::string& name, const std::string& bytes) {
  if (!name.ends_with(".pbuf")) {
    files[name] = bytes;
    return;
  }
  // A .pbuf is stored as an archive with one entry under its bare name: data/pbufs/a.pbuf holds
  // a.pbuf.
  ZipWriter archive;
  archive.add(name.substr(name.rfind('/') + 1), bytes);
  files[name] = archive.finish();
}

// Names keep the last part of the folder: below /c/data, the file /c/data/x/a.txt becomes
// data/x/a.txt. So the folder must not end with a slash.
Files filesBelow(const std::string& folder) {
  Files files;
  for (const std::string& path : eng::listFiles(folder, "*.*", true))
    addData(files, path.substr(folder.rfind('/') + 1), eng::readFile(path));
  return files;
}

static void addTable(Files& files, const std::string& path, const std::string& xml) {
  const std::string name = std::filesystem::path(path).stem();
  const auto table = GameData::XMLManager::find(name);
  if (!table) throw Error(path + ": the client has no table " + name);
  addData(files, "data/pbufs/" + name + ".pbuf", tableFile(table->row, xml));
}

Files dataFiles(const std::string& content) {
  // The order decides between equal names: tables replace files from the data folder, and actor
  // files replace both. Maps are added with emplace(), which leaves a file that is already there.
  Files files = filesBelow(content + "/data");
  for (const std::string& path : eng::listFiles(content + "/tables", "*.xml"))
    addTable(files, path, eng::readFile(path));
  for (const ActorDataFile& file : actorDataFiles())
    addData(files, std::string("data/pbufs/") + file.name, actorFile(file, content));
  if (eng::folderExists(content + "/maps"))
    for (const auto& map : std::filesystem::directory_iterator(content + "/maps"))
      files.emplace("data/block_maps/s" + map.path().filename().string() + ".bm", blockMap(map.path()));
  return files;
}

void writePackedFile(const std::string& path, const Files& files) {
  // Written under another name and moved at the end, so that a run that breaks off leaves no half
  // package at the path.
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

// "ui/main.lua" is "ui.main.bytes" there.
Files scriptBundle(const std::string& content) {
  const std::string folder = content + "/scripts";
  ZipWriter bundle;
  for (const std::string& path : eng::listFiles(folder, "*.lua", true)) {
    // The 5 are the slash after the folder and ".lua": with the folder c/scripts,
    // c/scripts/ui/main.lua has 21 characters, and 21 - 9 - 5 = 7 leaves ui/main.
    const std::string module = path.substr(folder.size() + 1, path.size() - folder.size() - 5);
    bundle.add(lower(replace(module, "/", ".")) + ".bytes", eng::readFile(path));
  }
  const auto names = Regex("[a-zA-Z_0-9]+").all(eng::readFile(content + "/data/lua/lua.txt"));
  if (names.empty()) throw FormatError(content + "/data/lua/lua.txt names no bundle for the scripts");
  return {{"Resources/luaasset/" + names[0].text + ".folder", bundle.finish()}};
}

void install(const std::string& content, const std::string& runtimeResource) {
  const Files data = dataFiles(content);
  // The scripts are written on each run, before the stamp is compared, and don't go into the
  // digest.
  for (const auto& [name, bytes] : scriptBundle(content)) eng::replaceFile(runtimeResource + "/" + name, bytes);

  Md5 all;
  all.add(eng::readFile(content + "/keys.ini"));
  // Archives are unpacked for the digest, so that it depends on their content and not on how they
  // were packed.
  for (const auto& [name, bytes] : data)
    all.add(name + (name.ends_with(".pbuf") ? PkgFileUtils::UnpackMemory(bytes) : bytes));
  const std::string digest = toHex(all.finish()), stamp = runtimeResource + "/installed.md5";
  if (eng::readFileIfAny(stamp) == digest && eng::fileExists(runtimeResource + "/pkg")) return;
  eng::deleteFile(runtimeResource + "/Config/VersionInfo.xml");  // the patches have to come again
  writePackedFile(runtimeResource + "/pkg", data);
  // The stamp comes last: if writing the package fails, the next run does it again.
  eng::replaceFile(stamp, digest);
}

// Patches

using Tables = std::map<std::string, Ref<XmlElement>>;  // by file name, as the patches so far have left them

static void changeRows(XmlElement& table, const XmlElement& changes) {
  const auto idOf = [](const Ref<XmlElement>& row) { return row->children.at(0)->text; };
  for (const auto& row : changes.children) {
    // The first child of a row is its id. A changed row takes the place of all with that id but
    // goes to the end: rows 1, 2, 3 with a change to 2 become 1, 3, 2. A patch can add and replace
    // rows, not remove them.
    std::erase_if(table.children, [&](const Ref<XmlElement>& old) { return idOf(old) == idOf(row); });
    table.children.push_back(row);
  }
}

static Files filesOfPatch(const std::string& content, const std::string& patch, Tables& tables) {
  Files files = filesBelow(patch + "/data");
  files.merge(filesBelow(patch + "/Resources"));
  for (const std::string& path : eng::listFiles(patch + "/tables", "*.xml")) {
    const std::string name = std::filesystem::path(path).filename();
    Ref<XmlElement>& table = tables[name];
    // Only the first patch that touches a table reads it from the content; later ones build on the
    // result. A table that exists only in patches starts empty. The package then gets the whole
    // table, not just the changes.
    if (!table) table = XmlElement::parse(eng::readFileIfAny(content + "/tables/" + name).value_or("<root/>"));
    changeRows(*table, *XmlElement::parse(eng::readFile(path)));
    addTable(files, path, table->toXml());
  }
  return files;
}

std::string writePack(const std::string& path, const Files& files) {
  // CompressDirectory() works on a folder, so the files are laid out beside the package for a
  // moment.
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
  // Sorted as text, 1.0.10 would come before 1.0.9, and the patches build on each other.
  std::ranges::sort(versions, [](auto& a, auto& b) { return VersionCodeInfo(a).Compare(VersionCodeInfo(b)) < 0; });
  return versions;
}

void publish(const std::string& content, const std::string& site) {
  const auto common = XmlElement::parse(eng::readFile(content + "/web/common.xml"));
  // A reference into common, so each step changes the document too. From 1.0.0 with patches 1.0.1
  // and 1.0.2 come package1.0.0-1.0.1.pkg and package1.0.1-1.0.2.pkg, and common.xml ends up with
  // 1.0.2.
  std::string& version = common->child("ResourceVersion")->text;
  std::string list;
  Tables tables;
  for (const std::string& next : patchVersions(content)) {
    const Files files = filesOfPatch(content, content + "/patches/" + next, tables);
    list += writePack(fmt("{0}/packages/package{1}-{2}.pkg", site, version, next), files) + "\n";
    version = next;
  }
  eng::replaceFile(site + "/packages/list.xml", "<list>\n" + list + "</list>\n");
  // Written last, so that the new version is announced only when its packages and the list are in
  // place.
  eng::replaceFile(site + "/common.xml", common->toXml(2));
}

}  // namespace practice
