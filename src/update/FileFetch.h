#pragma once
#include <functional>
#include <stop_token>
#include <string>

// Brings a file over HTTP, and goes on where an earlier attempt has ended: what has arrived is in the file. All
// downloaders stand on it. Plain data, for any thread; its calls wait, and what goes wrong throws.
struct FileFetch {
  using Progress = std::function<void(int64_t done, int64_t total)>;
  static constexpr int64_t kUnknown = -1;

  std::string url, path;
  int64_t total = kUnknown;  // the length that the host has stated; without one the whole file is fetched anew
  double timeout = 6, readTimeout = 60;  // seconds until the answer begins, and of silence after that
  std::stop_token stop;

  void askLength(const std::string& method);  // by "HEAD", or by a "GET" that is broken off
  int64_t present() const;                    // the bytes that needn't be fetched
  bool isThere() const { return total != kUnknown && present() >= total; }
  // Tells its progress at the first bytes, then every 80 ms, and at the end. False: the file has another length than
  // the stated one.
  bool run(const Progress& progress) const;
};

// The boot text that explains a failed download; the downloaders differ in the one for a missing file.
std::string downloadFailureText(const std::string& error, int32_t whenMissing);
