#include "engine/system/claim.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <thread>

#include "engine/system/files.h"
#include "kernel/Error.h"

namespace eng {

// For the next one who asks. A full disk only keeps the name from him.
static void signFile(int file) {
  if (ftruncate(file, 0) == 0) dprintf(file, "%s, process %d", program_invocation_short_name, getpid());
}

void claimFolder(const std::string& folder, double patience) {
  using Clock = std::chrono::steady_clock;
  makeFolders(folder);
  const std::string path = folder + "/lock";
  const int lock = open(path.c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644);  // held to the program's end
  if (lock < 0) throw FileError(std::generic_category().message(errno) + ": " + path);
  const auto end = Clock::now() + std::chrono::duration<double>(patience);
  while (flock(lock, LOCK_EX | LOCK_NB) != 0) {
    if (errno != EWOULDBLOCK && errno != EINTR) break;  // this file system knows no locks, and so no claims
    if (Clock::now() >= end) {
      close(lock);
      throw Error("the game already runs in " + folder + " (" + readFile(path) + "); end it first");
    }
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
  }
  signFile(lock);
}

}  // namespace eng
