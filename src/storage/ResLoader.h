#pragma once
#include "engine/assets/Texture.h"
#include "kernel/Callback.h"
#include "storage/packed/MemoryStream.h"

namespace eng {
class Bundle;
}

// Texts, bytes and pictures from outside the object pool: built in, on this device, or on the web.
class ResLoader : public Object {
 public:
  CLASS(ResLoader, Object);
  STATIC_FIELD(int32_t, beginTime);  // ms; of the latest DownloadCdnResources2Text

  // A configuration file: the copy that was put on this device, else the built-in one.
  static std::string LoadStringFromSystem(const std::string& fileName);
  // Built-in files, by name without extension.
  static std::string LoadStringFromResource(const std::string& fileName);  // "" when it is missing
  static Bytes LoadByteFromResource(const std::string& fileName);
  static Ref<MemoryStream> LoadStreamFromResource(const std::string& fileName);

  // Local files, or files of the development host. Any thread.
  static std::string LoadFile(const std::string& filePath);  // "" when it is missing
  static Bytes LoadByteFile(const std::string& filePath);
  static Ref<MemoryStream> LoadStream(const std::string& filePath);
  static void WriterFile(const std::string& filePath, const std::string& content);  // and a line end

  // Web requests. Each answer comes once, between frames; a callback that throws is called again, without data. Data is
  // none after a failure, a plain text empty. `isShowProgressBar` shows the bar of the loading screen meanwhile.
  using BytesAnswer = Callback<void(const std::string& url, const Bytes& bytes)>;
  using BundleAnswer = Callback<void(const std::string& url, const Ref<eng::Bundle>& bundle)>;
  using PictureAnswer = Callback<void(const std::string& url, const Ref<eng::Texture>& picture)>;
  using TextAnswer = Callback<void(const std::string& url, const Text& text)>;
  using ContentAnswer = Callback<void(const std::string& url, const Text& text, const Text& error)>;
  using SavedAnswer = Callback<void(bool saved)>;
  static void LoadWwwBytes(const std::string& url, BytesAnswer callback, bool isShowProgressBar = false);
  static void LoadWwwBytes(const std::string& url, const std::string& localAbsPath, SavedAnswer callback,
                           bool isShowProgressBar = false);
  static void ExportGameLoaderBytes(const std::string& url, const std::string& localAbsPath, SavedAnswer callback,
                                    bool isShowProgressBar = false);
  static void LoadAssetBundle(const std::string& url, BundleAnswer callback, bool isShowProgressBar = false);
  static void LoadWwwText(const std::string& url, TextAnswer callback, bool isShowProgressBar = false);
  static void LoadWwwText1(const std::string& url, ContentAnswer callback, bool isShowProgressBar = false);
  static void LoadWwwTexture2D(const std::string& url, PictureAnswer callback);

  // A small text, given up after 3 seconds. What the callback throws stays with the frame.
  static void LoadConfigContent(const std::string& url, ContentAnswer callback);
  // The same past all caches of the delivery network; the backup network gets a second try.
  static void DownloadCdnResources2Text(const std::string& url, ContentAnswer success, bool showBar = false);
};
