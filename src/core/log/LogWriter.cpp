#include "core/log/LogWriter.h"

#include "engine/system/Console.h"
#include "engine/system/workers.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "kernel/text.h"

namespace GameLoader::Utils {

DESCRIBE(LogWriter)
OPEN_GETTER(LogWriter, LogPath, &LogWriter::LogPath);

namespace {
thread_local bool complains = false;

void complain(const std::string& problem) {
  complains = true;
  eng::error(problem);
  complains = false;
}

void echo(const std::string& line, LogLevel level) {
  switch (level) {
    case LogLevel::DEBUG:
    case LogLevel::INFO: return eng::print(line);
    case LogLevel::WARNING: return eng::warn(line);
    case LogLevel::ERROR:
    case LogLevel::EXCEPT:
    case LogLevel::CRITICAL: return eng::error(line);
    case LogLevel::NONE: return;
  }
}
}  // namespace

std::string LogEntry::line() const { return time.toLocal().format("yyyy-MM-dd HH:mm:ss,fff") + printable(body); }

bool LogWriter::complaining() { return complains; }

LogWriter::LogWriter(std::string_view name, Mode mode)
    : folder_(eng::writableDir() + "/RuntimeResource/log"), mode_(mode) {
  path_ = folder_ + "/" + std::string(name) + "_" + eng::localNow().format("yyyyMMdd") + ".txt";
  try {
    if (name == "log") prune(folder_);  // of both logs, before today's file counts
    open();
  } catch (const Error& e) {
    complain(e.message());
  }
  if (mode_ == AtOnce) return;
  idle_ = false;
  worker_ = std::thread([this] { run(); });
  std::unique_lock guard(lock_);
  changed_.wait(guard, [this] { return idle_; });  // until the engine's end knows of it
}

LogWriter::~LogWriter() {
  if (!worker_.joinable()) return;
  {
    std::lock_guard guard(lock_);
    ending_ = true;
  }
  changed_.notify_all();
  worker_.join();
}

void LogWriter::prune(const std::string& folder) {
  auto files = eng::listFiles(folder);
  if (files.size() <= 6) return;
  std::vector<std::string> boot, game;  // the dates in the names put the oldest first
  for (const std::string& path : files) {
    std::string_view name = std::string_view(path).substr(path.rfind('/') + 1);
    if (contains(name, "driver_"))
      boot.push_back(path);
    else if (contains(name, "log_"))
      game.push_back(path);
  }
  for (auto* kind : {&boot, &game})
    for (size_t i = 0; i + 3 < kind->size(); i++) eng::deleteFile((*kind)[i]);
}

void LogWriter::open() {
  eng::makeFolders(folder_);
  file_ = eng::File(path_, eng::File::Append);
}

void LogWriter::WriteLog(LogEntry entry) {
  std::unique_lock guard(lock_);
  if (mode_ == AtOnce) {
    guard.unlock();
    return write({std::move(entry)});
  }
  waiting_.push_back(std::move(entry));
  const bool wake = idle_ && waiting_.size() == 1;
  guard.unlock();
  if (wake) changed_.notify_all();
}

// The log is deleted soon after the engine's end has begun, and its echo on the console comes back to it. So the end
// waits here for what is still to be written; later lines are written at once, by whoever has them.
void LogWriter::run() {
  const std::stop_callback withEngine(eng::ending(), [this, writer = std::this_thread::get_id()] {
    std::unique_lock guard(lock_);
    mode_ = AtOnce;
    ending_ = true;
    changed_.notify_all();
    if (std::this_thread::get_id() != writer) changed_.wait(guard, [&] { return waiting_.empty() && idle_; });
  });
  std::unique_lock guard(lock_);
  while (true) {
    idle_ = true;
    changed_.notify_all();
    changed_.wait(guard, [&] { return !waiting_.empty() || ending_; });
    if (waiting_.empty()) return;
    idle_ = false;
    while (!waiting_.empty()) {
      std::vector<LogEntry> entries;
      entries.swap(waiting_);
      guard.unlock();
      write(entries);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));  // lines come in bunches: the next needn't wake it
      guard.lock();
    }
  }
}

void LogWriter::write(const std::vector<LogEntry>& entries) {
  std::string text;
  for (const LogEntry& entry : entries) {
    std::string line = entry.line();
    if (entry.echo) echo(line, entry.level);
    text += line += '\n';
  }
  try {
    append(text);
  } catch (const Error& e) {
    if (!failed_.exchange(true)) complain(e.message());  // once, until writing works again
  }
}

void LogWriter::append(const std::string& text) {
  std::lock_guard guard(fileLock_);
  if (!file_) return;
  if (!eng::fileExists(path_)) open();  // someone cleaned up
  file_->write(text);
  failed_ = false;
}

void LogWriter::Release() {
  {
    std::unique_lock guard(lock_);
    changed_.wait(guard, [&] { return waiting_.empty() && idle_; });
  }
  std::lock_guard guard(fileLock_);
  file_.reset();
}

void LogWriter::UploadTodayLog() { SCRIPTED(UploadTodayLog); }

}  // namespace GameLoader::Utils
