#pragma once
#include "engine/system/web.h"

namespace GameLoader {

// Sends every failure of the first start-up stage to the error-report service. The updater learns from the server
// whether and where.
class LogUploader {
 public:
  LogUploader();
  static LogUploader& GetInstance();

  std::string UploadLogUrl;  // at first the start option device.reportUrl
  bool NeedUploadLog = true;

  void UploadBug(const std::string& report);  // main thread
};

}  // namespace GameLoader
