#pragma once
#include "kernel/Callback.h"

namespace Init::Update {

// Downloads of the first start-up stage. Each answer comes once, between frames, with the address that was asked for.
// Only a whole file counts: over http, an answer with status 200. Local addresses work, too.
class HttpWrappr {
 public:
  using TextAnswer = Callback<void(const std::string& url, const Text& content, const Text& errorMsg)>;
  using DataAnswer = Callback<void(const std::string& url, const Bytes& data, const Bytes& srcData)>;
  using Data1Answer =
      Callback<void(const std::string& url, const Bytes& data, const Bytes& srcData, const Text& errorMsg)>;

  static void LoadConfigContent(const std::string& url, TextAnswer callback);  // given up after 3 seconds

  // `srcData` is what came, `data` the first text in it if that is an asset bundle and `isBytes` doesn't keep it whole.
  // A failed download gives empty data, or an error text. A callback that throws is called again, without data.
  static void LoadWwwData(const std::string& filePath, DataAnswer callback, bool isBytes);
  static void LoadWwwData1(const std::string& filePath, Data1Answer callback, bool isBytes);
  static void LoadWwwDataForSpecial(const std::string& filePath,
                                    Callback<void(const std::string& url, const Bytes& bytes)> callback);

  // These wait for the answer, 3 seconds at most without a byte.
  static Bytes DownloadGzipData(const std::string& url);                        // none after a failure
  static void DownloadGzipString(const std::string& url, TextAnswer callback);  // an empty one is asked for again
};

}  // namespace Init::Update

using Init::Update::HttpWrappr;
