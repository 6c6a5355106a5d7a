/*
 * Keeps the texts of one cache as a single JSON file, named after the role's id or "common".
 * Reading answers a map even on failure, and how it failed decides whether later writes may touch
 * the file.
 */
#include "storage/remembered/LocalCacheWriter.h"

#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "kernel/formats/json.h"
#include "kernel/Method.h"
#include "storage/ConstString.h"

DESCRIBE(LocalCacheWriter, CommonLocalCacheWriter)

LocalCacheWriter::LocalCacheWriter(uint64_t dbId) : LocalCacheWriter(toText(dbId)) {}
LocalCacheWriter::LocalCacheWriter(const std::string& name)
    : m_logFilePath(eng::writableDir() + std::string(ConstString::RutimeResourceConfig) + "/cache/" + name + ".so") {}

Ref<LocalCacheWriter::Entries> LocalCacheWriter::ReadLocalCache() {
  SCRIPTED(ReadLocalCache);
  std::string text;
  try {
    // A missing file and an empty one both end as an empty map, without a log entry.
    text = eng::readFileIfAny(m_logFilePath).value_or("");
  } catch (const Error& e) {
    // The caller now starts from an empty map, which must not replace the file's content.
    unreadable_ = true;
    eng::error(e.message());
  }
  if (text.empty()) return make<Entries>();
  try {
    return fromJson<Entries>(text);
  } catch (const Error& e) {
    eng::error(m_logFilePath + ": " + e.message());
  }
  try {
    // Moving the file frees its path, so the next write does not destroy the damaged content.
    eng::moveFile(m_logFilePath, m_logFilePath + ".bad");
  } catch (const Error& e) {
    eng::error(e.message());
  }
  return make<Entries>();
}

void LocalCacheWriter::WriteLocalCache(const std::string& content) {
  SCRIPTED(WriteLocalCache, content);
  if (unreadable_) return;
  try {
    eng::replaceFile(m_logFilePath, content);
  } catch (const Error& e) {
    eng::error(e.message());
  }
}
