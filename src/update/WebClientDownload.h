#pragma once
#include "update/Downloader.h"

// Fetches one file, block of bytes or text at a time, past all caches. A request that comes meanwhile is dropped. A
// file that fails brings the box; bytes and texts that fail or are empty go to `onFail` at once.
class WebClientDownload : public Downloader {
  CLASS(WebClientDownload, Downloader);
  using DataCallback = Callback<void(const std::string& url, const Bytes& bytes)>;
  using TextCallback = Callback<void(const std::string& url, const std::string& text)>;

  FIELD(0, std::string, uri);  // the address that is really asked for
  FIELD(0, UrlCallback, onFileCompleted);
  FIELD(0, DataCallback, onDataCompleted);
  FIELD(0, TextCallback, onStringCompleted);

  // The file is replaced when the new one is complete; until then that grows beside it, also over several attempts.
  void AsyncDownloadFile(const std::string& url, const std::string& localAbsPath, bool isShowProgress,
                         int32_t currentFileNum, int32_t totalFileCount, const UrlCallback& onCompleted,
                         const UrlCallback& onFail);
  void AsyncDownloadData(const std::string& url, bool isShowProgress, const DataCallback& onCompleted,
                         const UrlCallback& onFail);
  void AsyncDownloadString(const std::string& url, bool isShowProgress, const TextCallback& onCompleted,
                           const UrlCallback& onFail);

  // The start of each; false while another is running.
  bool SetDownloadInfo(const std::string& url, const std::string& localAbsPath, bool isShowProgress,
                       int32_t currentFileNum, int32_t totalFileCount, const UrlCallback& onFail);
  void RemoveEvents();  // of the running transfer nothing more is heard
  void Clear() override;
  void HandlerError(const std::string& msg);

 private:
  void fetchBody(void (WebClientDownload::*take)(const std::string& body));
  void takeData(const std::string& body);
  void takeText(const std::string& body);
  void onBodyFailed(const std::string& error);
  void onFileArrived(const std::string&);
  void tellFile();
  void onFileFailed(const std::string& error);
};
