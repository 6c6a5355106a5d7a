#pragma once
#include "kernel/List.h"

// The file behind a local cache: texts by slot.
class LocalCacheWriter : public Object {
 public:
  CLASS(LocalCacheWriter, Object);
  using Entries = Map<std::string, std::string>;

  explicit LocalCacheWriter(uint64_t dbId);  // of a role
  // Empty when there is no file. A damaged one is put aside as NAME.bad; one that can't be read is left alone from then
  // on, for its content may still be good.
  Ref<Entries> ReadLocalCache();
  void WriteLocalCache(const std::string& content);  // a failure ends in the engine's log
  void CleanLocalCache() { WriteLocalCache("{}"); }

 protected:
  explicit LocalCacheWriter(const std::string& name);

 private:
  const std::string m_logFilePath;
  bool unreadable_ = false;
};

// The one of the device.
class CommonLocalCacheWriter : public LocalCacheWriter {
 public:
  CLASS(CommonLocalCacheWriter, LocalCacheWriter);
  CommonLocalCacheWriter() : LocalCacheWriter("common") {}
};
