#pragma once
#include "kernel/Callback.h"
#include "kernel/List.h"

// Plain web calls. Those that say "Sync" wait, on any thread, and so does AsyncDownloadFile in spite of its name.
class DownloadModule : public Object {
  CLASS(DownloadModule, Object);
  using TextCallback = Callback<void(const std::string& text)>;
  // `progress` goes from 0 to 1, and is 100 at the end.
  using OnProcessing = Callback<void(int32_t done, int32_t total, float progress, const std::string& url)>;

  std::string SyncDownloadString(const std::string& url);  // a failure throws
  void SyncDownloadString(const std::string& url, const TextCallback& callback);
  void AsyncDownloadString(const std::string& url, const TextCallback& callback);  // answers on the main thread

  // Gives the text that it has saved; "" when the file came as plain bytes. A failure throws.
  std::string SyncDownloadFile(const std::string& url, const std::string& localAbsPath);
  // Goes on with a partial file. `onFinished` gets its path, `onError` the address.
  void AsyncDownloadFile(const std::string& url, const std::string& localAbsPath, const OnProcessing& onProcessing,
                         const TextCallback& onFinished, const TextCallback& onError);

  Bytes DownloadGzipData(const std::string& url);  // none after a failure
  std::string DownloadGzipString(const std::string& url);
  void UploadFile(const std::string& localAbsPath, const std::string& url);
};

// One request, for scripts that keep them in a list.
class DownloadUnit : public Object {
  CLASS(DownloadUnit, Object);
  using TextCallback = DownloadModule::TextCallback;
  DownloadUnit(std::string url, std::string localAbsPath, std::string remoteMD5,
               DownloadModule::OnProcessing onProcessing, TextCallback onFinished, TextCallback onError);
  FIELD(0, std::string, URL);
  FIELD(0, std::string, LocalAbsPath);
  FIELD(0, std::string, MD5);
  FIELD(0, DownloadModule::OnProcessing, OnProcessing);
  FIELD(0, TextCallback, OnError);
  FIELD(0, TextCallback, OnFinished);
};

// The same calls without an object. A failure goes to `onError` where there is one.
class DownloadMgr : public Object {
  CLASS(DownloadMgr, Object);
  using TextCallback = DownloadModule::TextCallback;
  using OnProcessing = DownloadModule::OnProcessing;
  using Texts = std::vector<std::string>;

  static std::string SyncDownloadString(const std::string& url);
  static void SyncDownloadString(const std::string& url, const TextCallback& callback, const Callback<void()>& onError);
  static void AsyncDownloadString(const std::string& url, const TextCallback& callback,
                                  const Callback<void()>& onError);
  static void AsyncDownloadStringForMainThread(const std::string& url, const TextCallback& callback,
                                               const Callback<void()>& onError);
  static std::string SyncDownloadFile(const std::string& url, const std::string& localAbsPath);
  // A file that doesn't have the digest is deleted and counts as failed; an empty digest isn't checked.
  static void AsyncDownloadFile(const std::string& url, const std::string& localAbsPath, const std::string& remoteMD5,
                                const OnProcessing& onProcessing, const TextCallback& onFinished,
                                const TextCallback& onError);
  static void AsyncDownloadFile(const Texts& url, const Texts& localAbsPath, const Texts& remoteMD5,
                                const OnProcessing& onProcessing, const TextCallback& onFinished,
                                const TextCallback& onError);
};
