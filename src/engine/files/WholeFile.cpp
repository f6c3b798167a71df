/*
 * Wraps the POSIX file calls so that a whole file is read or written in one call. Each function
 * opens its own descriptor through a small owner that closes it on every way out. Reads and writes
 * carry on after short transfers and interrupting signals, and errors come back as codes, except
 * that flushing a folder is silent.
 */
#include "engine/files/WholeFile.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>

namespace engine {

namespace {
class OpenFile {
 public:
  OpenFile(const std::filesystem::path& path, int how) : file(open(path.c_str(), how | O_CLOEXEC, 0600)) {}
  ~OpenFile() { Close(); }
  OpenFile(const OpenFile&) = delete;
  operator int() const { return file; }
  // The descriptor is swapped for -1 first, so the destructor does not close it a second time.
  bool Close() { return file < 0 || close(std::exchange(file, -1)) == 0; }

 private:
  int file;
};
}  // namespace

static std::error_code LastError() { return {errno, std::generic_category()}; }

std::optional<std::string> ReadWholeFile(const std::filesystem::path& path, std::error_code& why) {
  why.clear();
  OpenFile file(path, O_RDONLY);
  if (file < 0) {
    if (errno != ENOENT) why = LastError();
    return std::nullopt;
  }
  struct stat facts = {};
  fstat(file, &facts);
  std::string bytes(size_t(facts.st_size) + 1, '\0');  // the end is seen without growing
  size_t done = 0;
  while (true) {
    // A read into no room returns 0, which would pass for the end, so a full buffer grows first. A
    // file of 10 bytes gets a buffer of 11, and the second read finds the end.
    if (done == bytes.size()) bytes.resize(done * 2);
    ssize_t got = read(file, bytes.data() + done, bytes.size() - done);
    if (got < 0 && errno == EINTR) continue;
    if (got < 0) {
      why = LastError();
      return std::nullopt;
    }
    if (got == 0) break;
    done += size_t(got);
  }
  bytes.resize(done);
  return bytes;
}

std::error_code WriteWholeFile(const std::filesystem::path& path, std::string_view bytes) {
  OpenFile file(path, O_WRONLY | O_CREAT | O_TRUNC);
  if (file < 0) return LastError();
  while (!bytes.empty()) {
    ssize_t written = write(file, bytes.data(), bytes.size());
    if (written < 0 && errno == EINTR) continue;
    if (written < 0) return LastError();
    bytes.remove_prefix(size_t(written));
  }
  // Closing can fail too, so its result counts here and is not left to the destructor.
  if (fsync(file) != 0 || !file.Close()) return LastError();
  return {};
}

std::error_code FlushFile(const std::filesystem::path& path) {
  OpenFile file(path, O_WRONLY);
  return file < 0 || fsync(file) != 0 ? LastError() : std::error_code();
}

void FlushFolder(const std::filesystem::path& path) {
  OpenFile folder(path, O_RDONLY | O_DIRECTORY);
  if (folder >= 0) fsync(folder);
}

}  // namespace engine
