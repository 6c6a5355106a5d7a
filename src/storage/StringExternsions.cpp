/*
 * Offers helpers for paths, small files, player names, XML, lists and digests. Loading is passed
 * on to ResLoader, so the switch between local files and the development host applies here as
 * well, and GetPath builds addresses to match it. Path helpers work on the text alone and never
 * touch the disk. ToXMLSecurityElement and MD5 take either a path or the content itself, and
 * decide by whether a file of that name exists.
 */
#include "storage/StringExternsions.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/assets/assets.h"
#include "engine/system/files.h"
#include "kernel/formats/digests.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "loading/Loader.h"
#include "storage/CryptoUtils.h"
#include "storage/ResLoader.h"
#include "storage/SystemConfig.h"
#include "storage/textFile.h"

DESCRIBE(StringExternsions, StringExtensionsUnity)

std::string StringExternsions::GetPath(const std::string& fileName) {
  SCRIPTED_STATIC(StringExternsions, GetPath, fileName);
  // With a host set, the resource path starts with its address and needs the scheme in front;
  // without one, it is a plain path.
  return (Loader::ip.empty() ? "" : "http://") + SystemConfig::RuntimeResourcePath + fileName;
}

std::string StringExternsions::LoadFile(const std::string& fileName) {
  SCRIPTED_STATIC(StringExternsions, LoadFile, fileName);
  return ResLoader::LoadFile(fileName);
}
Bytes StringExternsions::LoadByteFile(const std::string& fileName) {
  SCRIPTED_STATIC(StringExternsions, LoadByteFile, fileName);
  return ResLoader::LoadByteFile(fileName);
}

void StringExternsions::SaveText(const std::string& text, const std::string& fileName) {
  SCRIPTED_STATIC(StringExternsions, SaveText, text, fileName);
  eng::replaceFile(fileName, text);
}

std::string StringExternsions::GetDirectoryName(const std::string& fileName) {
  SCRIPTED_STATIC(StringExternsions, GetDirectoryName, fileName);
  // Only forward slashes count here, unlike in the two methods below. "a/b/c.txt" gives "a/b",
  // "/c.txt" gives an empty text, and a bare "c.txt" throws.
  const size_t slash = fileName.rfind('/');
  if (slash == fileName.npos) throw IndexError("the name \"" + fileName + "\" has no folder");
  return fileName.substr(0, slash);
}

std::string StringExternsions::FileName(const std::string& str) {
  SCRIPTED_STATIC(StringExternsions, FileName, str);
  // Without a slash the search returns npos, and adding 1 wraps it to 0, so the whole name is
  // kept.
  return str.substr(str.find_last_of("/\\") + 1);
}

std::string StringExternsions::TrimSuffix(const std::string& str) {
  SCRIPTED_STATIC(StringExternsions, TrimSuffix, str);
  const std::string name = str.substr(str.find_last_of("/\\") + 1);
  // The folder goes as well, and only the last extension: "data/a.b.xml" becomes "a.b". A name
  // without a dot stays whole, as npos then means everything.
  return name.substr(0, name.rfind('.'));
}

std::string StringExternsions::ReplaceFirst(const std::string& input, const std::string& oldValue,
                                            const std::string& newValue, int32_t startAt) {
  SCRIPTED_STATIC(StringExternsions, ReplaceFirst, input, oldValue, newValue, startAt);
  // `startAt` counts UTF-16 units, but the string is searched by bytes. The size of the part
  // before it gives the byte offset: with "éa" and 1, the search starts at byte 2. An empty
  // `oldValue` matches right there, so `newValue` is inserted.
  const size_t at = input.find(oldValue, u16sub(input, 0, startAt).size());
  return at == input.npos ? input : std::string(input).replace(at, oldValue.size(), newValue);
}

std::string StringExternsions::OptimizePlayerName(const std::string& name, const std::string& option) {
  SCRIPTED_STATIC(StringExternsions, OptimizePlayerName, name, option);
  const auto parts = split(name, "#");
  // "Hero#12" with "showNumber" keeps the number in grey; with another option just "Hero" is left.
  // Anything behind a second # is dropped in both cases.
  if (parts.size() > 1 && option == "showNumber") return parts[0] + "<color=#6b6b6b>#" + parts[1] + "</color>";
  return parts[0];
}

Ref<XmlElement> StringExternsions::ToXMLSecurityElement(const std::string& str) {
  SCRIPTED_STATIC(StringExternsions, ToXMLSecurityElement, str);
  // A text that isn't the name of an existing file is parsed as XML itself, so a mistyped path
  // ends up in the parser. Empty content gives null.
  const std::string text = eng::fileExists(str) ? textOfFile(eng::readFile(str)) : str;
  return text.empty() ? nullptr : XmlElement::parse(text);
}

std::string StringExternsions::UnityAssetBundleName(const std::string& str) {
  SCRIPTED_STATIC(StringExternsions, UnityAssetBundleName, str);
  // The suffix is added without a check, so a name that already has it gets a second one.
  return str + ".u";
}

std::string StringExternsions::PackList(const Ref<AnyList>& list, Separator listSpriter) {
  SCRIPTED_STATIC(StringExternsions, PackList, list, listSpriter);
  // The separator is one character, passed as a view of length 1 because it has no terminating
  // zero. The items 1, 2 and 3 with a comma give "1,2,3".
  return join(Value(list).to<std::vector<Value>>(), {&listSpriter.character, 1});
}
std::string StringExternsions::PackArray(const Ref<AnyList>& array, Separator listSpriter) {
  SCRIPTED_STATIC(StringExternsions, PackArray, array, listSpriter);
  return PackList(array, listSpriter);
}

std::string StringExternsions::MD5(const std::string& str) {
  SCRIPTED_STATIC(StringExternsions, MD5, str);
  // The path of a missing file is digested as a text, so the result looks valid either way; check
  // that the file exists when its content matters.
  return md5Hex(eng::fileExists(str) ? eng::readFile(str) : str);
}

std::string StringExtensionsUnity::LoadFileExtensionForUnity(const std::string& mStr) {
  SCRIPTED_STATIC(StringExtensionsUnity, LoadFileExtensionForUnity, mStr);
  // A leading slash stands for a built-in asset, not for an absolute path: "/a/b.txt" loads the
  // asset "b", without its folder. Anything else is read from the disk. Both ways give an empty
  // text when nothing is found.
  if (!mStr.starts_with('/')) return eng::readFileIfAny(mStr).value_or("");
  auto text = cast<eng::TextAsset>(eng::resources().load(StringExternsions::TrimSuffix(mStr)));
  return text ? text->bytes : "";
}
