/*
 * Posts failure reports as a form to the error-report service and tells on the console how each
 * request ended. Nothing is sent while NeedUploadLog is off or the address is empty.
 */
#include "core/log/LogUploader.h"

#include "core/log/errorReport.h"
#include "engine/Engine.h"
#include "engine/system/application.h"
#include "engine/system/Console.h"

namespace GameLoader {

LogUploader::LogUploader() : UploadLogUrl(eng::deviceFact("reportUrl")) {}
LogUploader& LogUploader::GetInstance() { return eng::single<LogUploader>(); }

static void tellEnd(eng::AnyOp* op) {
  // The cast holds because tellEnd is attached only to the request that post() returns.
  auto request = static_cast<eng::WebRequest*>(op);
  if (request->error.empty())
    eng::print("upload log:" + request->text());
  else
    eng::error("upload log error:" + request->error);
}

void LogUploader::UploadBug(const std::string& report) {
  if (!NeedUploadLog || UploadLogUrl.empty()) return;
  eng::web().post(UploadLogUrl, errorReport::form(report))->then(&tellEnd);
}

}  // namespace GameLoader
