/*
 * Answers web requests: the page maker given to open is asked first, then the folders in their
 * order, and a fault that spoil has set for the path changes the result last. Requests read the
 * filled names without a lock, so these must be complete before open; faults have a lock and may
 * change at any time.
 */
#include "server/Site.h"

#include "engine/system/files.h"
#include "kernel/formats/digests.h"
#include "kernel/formats/Zip.h"
#include "kernel/text.h"

namespace practice {

static HostAnswer withFault(HostAnswer answer, Fault fault) {
  const size_t size = answer.file.empty() ? answer.body.size() : size_t(eng::fileSize(answer.file));
  switch (fault) {
    case Fault::none: break;
    case Fault::fail: return {"try again later", 503};
    case Fault::missing: return {"there is no such page", 404};
    case Fault::stall: answer.delay = 600; break;
    case Fault::rubbish: return randomBytes(size);
    case Fault::portal: return "<html><body>Welcome!<br>Please enter your room number.</body></html>";
    // A file of 1000 bytes breaks off after 500.
    case Fault::cut: answer.breakAfter = size / 2; break;
    case Fault::noRanges: answer.ranges = false; break;
  }
  return answer;
}

void Site::open(Pages pages) {
  fill("web", host.url(""));
  host.answerRest([this, pages](const HostRequest& request) {
    const std::string path = unescapeUri(request.path.substr(0, request.path.find('?')));
    std::optional<HostAnswer> page = pages(request);
    if (page && path.ends_with(".xml")) page->body = filledIn(page->body);
    // The fault is taken even when there is no such page, so that request uses up one of the
    // times, too.
    return withFault(page ? *page : fileAt(path), takeFault(path));
  });
}

HostAnswer Site::fileAt(const std::string& path) const {
  const Text name = safeRelativePath(path.substr(1));
  for (const std::string& folder : folders_) {
    if (!name || !eng::fileExists(folder + "/" + *name)) continue;
    HostAnswer answer;
    answer.file = folder + "/" + *name;
    // Filling in changes the length, so ".xml" goes out as a body and not by its file name.
    if (!path.ends_with(".xml")) return answer;
    return filledIn(eng::readFile(answer.file));
  }
  return {"there is no such page", 404};
}

std::string Site::filledIn(std::string text) const {
  for (const auto& [mark, value] : filled_) text = replace(text, mark, value);
  return text;
}

void Site::spoil(const std::string& part, Fault fault, int times) {
  std::lock_guard guard(lock_);
  spoiled_[part] = {fault, times};
}

Fault Site::takeFault(const std::string& path) {
  std::lock_guard guard(lock_);
  for (auto& [part, spoiled] : spoiled_) {
    if (spoiled.fault == Fault::none || !contains(path, part)) continue;
    // With 2 times, the first hit leaves 1; the second still gets the fault and clears it. 0 is
    // never counted down.
    const bool isLast = spoiled.times > 0 && --spoiled.times == 0;
    return isLast ? std::exchange(spoiled.fault, Fault::none) : spoiled.fault;
  }
  return Fault::none;
}

}  // namespace practice
