/*
 * Thin static helpers for reading and replacing files, fetching a body and computing an MD5
 * digest, partly opened to scripts.
 */
#include "loading/FileUtils.h"

#include "engine/system/files.h"
#include "engine/system/web.h"
#include "kernel/formats/digests.h"
#include "kernel/Method.h"

namespace Init::Update {

DESCRIBE(FileUtils)

OPEN_STATIC(FileUtils, LoadByteFile, &FileUtils::LoadByteFile);
OPEN_STATIC(FileUtils, LoadTextFile, &FileUtils::LoadTextFile);
OPEN_STATIC(FileUtils, CreateMD5, &FileUtils::CreateMD5);

void FileUtils::WriterFile(const std::string& filePath, const std::string& content) {
  // The added line end is part of the file: LoadTextFile returns it, and a digest of the file
  // differs from one of content.
  eng::replaceFile(filePath, content + "\n");
}
void FileUtils::WriterFile(const std::string& filePath, const Bytes& data) { eng::replaceFile(filePath, data.view()); }

Bytes FileUtils::LoadByteFile(const std::string& filePath) {
  // A missing file gives a null result, an empty file a result of length 0.
  auto bytes = eng::readFileIfAny(filePath);
  return bytes ? Bytes(std::move(*bytes)) : Bytes();
}
Text FileUtils::LoadTextFile(const std::string& filePath) {
  auto text = eng::readFileIfAny(filePath);
  return text ? Text(std::move(*text)) : Text();
}

std::string FileUtils::LoadByteFromHttp(const std::string& url) { return eng::fetch("GET", url).body; }

std::string FileUtils::CreateMD5(const std::string& data) { return md5Hex(data); }

}  // namespace Init::Update
