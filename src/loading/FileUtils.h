#pragma once
#include "kernel/Type.h"

namespace Init::Update {

// Files and digests for the first start-up stage. Any thread. What goes wrong throws.
class FileUtils : public Object {
 public:
  CLASS(FileUtils, Object);
  // Whoever reads the file finds the old content or the new one.
  static void WriterFile(const std::string& filePath, const std::string& content);  // and a line end
  static void WriterFile(const std::string& filePath, const Bytes& data);
  static Bytes LoadByteFile(const std::string& filePath);  // none when there is no such file
  static Text LoadTextFile(const std::string& filePath);
  static std::string LoadByteFromHttp(const std::string& url);  // waits for it
  static std::string CreateMD5(const std::string& data);        // 32 lower-case digits
};

}  // namespace Init::Update

using Init::Update::FileUtils;
