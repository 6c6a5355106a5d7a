/*
 * Fetches one address into one file, starting after the bytes already there. askLength should come
 * first: without a known total, present() gives 0 and run() loads everything anew.
 */
#include "update/FileFetch.h"

#include <chrono>

#include "engine/system/files.h"
#include "engine/system/web.h"
#include "kernel/text.h"
#include "loading/bootTexts.h"

static eng::FetchOptions optionsOf(const FileFetch& fetch) {
  return {.timeout = fetch.timeout, .readTimeout = fetch.readTimeout, .stop = fetch.stop};
}

void FileFetch::askLength(const std::string& method) {
  eng::FetchOptions options = optionsOf(*this);
  // Refusing the first chunk ends the request; only the stated length is wanted.
  options.onChunk = [](auto, auto&) { return false; };
  total = eng::fetch(method, url, options).length;
}

int64_t FileFetch::present() const { return total != kUnknown && eng::fileExists(path) ? eng::fileSize(path) : 0; }

bool FileFetch::run(const Progress& progress) const {
  using Clock = std::chrono::steady_clock;
  int64_t done = present();
  if (const size_t slash = path.rfind('/'); slash != path.npos) eng::makeFolders(path.substr(0, slash + 1));
  // Write keeps the earlier bytes, Truncate drops them. With 400 bytes present, writing and
  // request both begin at offset 400.
  eng::File file(path, done ? eng::File::Write : eng::File::Truncate);
  file.seek(done);

  eng::FetchOptions options = optionsOf(*this);
  options.from = done;
  options.onChunk = [&, nextReport = Clock::now()](std::string_view chunk, const eng::HttpAnswer& head) mutable {
    // At most one report in 80 ms, and it doesn't count the chunk in hand.
    if (Clock::now() >= nextReport) {
      progress(done, total == kUnknown ? head.length : total);
      nextReport = Clock::now() + std::chrono::milliseconds(80);
    }
    file.write(chunk);
    done += int64_t(chunk.size());
    // The chunk is already written: at 990 of 1000, 20 more make 1010, the transfer stops and
    // run() gives false.
    return total == kUnknown || done <= total;  // a host that sends more would fill the disk
  };
  if (!isThere()) eng::fetch("GET", url, options);
  const bool isWhole = total == kUnknown || done == total;
  // The last chunk may have gone unreported, so the end is told separately, with equal numbers
  // even when the length was unknown.
  if (isWhole) progress(done, done);
  return isWhole;
}

std::string downloadFailureText(const std::string& error, int32_t whenMissing) {
  const std::pair<const char*, int32_t> textByPart[] = {{"ConnectFailure", 0},
                                                        {"NameResolutionFailure", 0},
                                                        {"No route to host", 0},
                                                        {"(404) Not Found", whenMissing},
                                                        {"403", whenMissing},
                                                        {"Disk full", 2},
                                                        {"timed out", 3},
                                                        {"Error getting response stream", 3},
                                                        {"Sharing violation on path", 4}};
  // The path in a file's error may hold any digits.
  const std::string cause = error.substr(0, error.find('/'));
  // The first match in the order of the table decides.
  for (const auto& [part, text] : textByPart)
    if (contains(cause, part)) return bootText(text);
  // The uncut error goes along here, path included.
  return withStorageFault(bootText(5), error);
}
