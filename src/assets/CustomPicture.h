#pragma once
#include <deque>

#include "engine/assets/Texture.h"
#include "engine/Component.h"
#include "engine/system/web.h"
#include "kernel/OrderedMap.h"

// How long a picture is kept; requests for the same address add up.
CONSTANTS(CustomPictureSaveMode, TemporaryMemoryCache = 1, MemoryCache = 2, LocalSave = 4);

// Pictures by web address, such as the heads of players: five downloads at a time, each tried four times. Whoever asks
// is called when the picture is there, at once if it is in memory, and never if it can't be had.
class CustomPicture : public eng::Component {
  CLASS(CustomPicture, eng::Component);
  using Answer = Callback<void(const std::string& url, const Ref<eng::Texture>& picture)>;
  static constexpr int32_t COCURRENT_LOADING_COUNT = 5;
  static constexpr int32_t MAX_TRY_DOWN_LOAD_COUNT = 3;
  static constexpr int32_t DELETE_ASSET_INTERVAL = 120;  // seconds between the sweeps of what is only kept for a while
  static constexpr int64_t kMostBytes = 8 << 20;

  static CustomPicture* Instance();
  void LoadAsyncPicture(const std::string& url, Answer action, int32_t saveMode);
  void DeleteLocalCache(const std::string& url);
  void DeleteFile(const std::string& filePath);
  std::string ConvertLocalPath(const std::string& url);  // where the picture is kept on this device
  static std::string pictureCacheRootPath();

  void made() override;
  void late() override;

 private:
  struct Picture {
    int32_t saveMode = 0, retries = 0;
    bool queued = false;
    Ref<eng::WebRequest> request;  // while it loads
    Ref<eng::Texture> texture;     // while it is in memory
    std::vector<Answer> callbacks;
  };
  void enqueue(const std::string& url, Picture& picture);
  void startNext();
  bool hasEnded(const eng::WebRequest& request) const;
  void finish(const std::string& url, Picture& picture);
  void answer(const std::string& url);
  void DaemonDeletePicture();

  OrderedMap<std::string, Picture> pictures_;
  std::deque<std::string> queue_;
  std::vector<std::string> loading_;
  double _lastDeleteAssetTime = 0;
};
