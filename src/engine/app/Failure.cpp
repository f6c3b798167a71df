#include "engine/app/Failure.h"

#include <string>

#include "engine/app/App.h"
#include "engine/app/Log.h"

namespace engine {

void Failure::Report(std::string_view where, std::exception_ptr failure) {
  std::string what = "unknown failure";
  try {
    std::rethrow_exception(failure);
  } catch (const std::exception& e) {
    what = e.what();
  } catch (...) {
  }
  Log::Error("{} failed: {}", where, what);
  // Whoever collects crash reports may fail too, but not again and again.
  static thread_local bool reporting = false;
  if (std::exchange(reporting, true)) return;
  App::OnFailure->Raise(std::string(where) + ": " + what);
  reporting = false;
}

}  // namespace engine
