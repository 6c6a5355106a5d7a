#pragma once
#include <atomic>
#include <condition_variable>
#include <mutex>
#include <optional>
#include <thread>

#include "engine/system/files.h"
#include "kernel/Date.h"
#include "kernel/Type.h"

namespace GameLoader::Utils {

// Bits of a set.
ENUM(LogLevel, int32_t, NONE = 0, DEBUG = 1, INFO = 2, WARNING = 4, ERROR = 8, EXCEPT = 16, CRITICAL = 32);

struct LogEntry {
  Date time;
  std::string body;
  LogLevel level;
  bool echo;  // also to the engine's console

  std::string line() const;
};

// Writes the entries of one log to its file of the day, on a thread of its own. Any thread.
class LogWriter : public Object {
  CLASS(LogWriter, Object);
  enum Mode { Behind, AtOnce };
  LogWriter(std::string_view name, Mode mode);  // "log" writes log_20190307.txt
  ~LogWriter() override;
  const std::string& LogPath() const { return folder_; }
  void WriteLog(LogEntry entry);
  void Release();         // writes what still waits and closes the file: from then on entries are only echoed
  void UploadTodayLog();  // scripts may supply it

  // Whether this thread is just telling on the console that a log can't be written.
  static bool complaining();

 private:
  static void prune(const std::string& folder);  // above six files, each kind keeps its three newest
  void open();
  void write(const std::vector<LogEntry>& entries);
  void append(const std::string& text);
  void run();

  std::string folder_, path_;
  Mode mode_;
  std::mutex fileLock_;
  std::optional<eng::File> file_;
  std::atomic<bool> failed_ = false;

  std::mutex lock_;
  std::condition_variable changed_;
  std::vector<LogEntry> waiting_;
  bool idle_ = true, ending_ = false;
  std::thread worker_;
};

}  // namespace GameLoader::Utils
