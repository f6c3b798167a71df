#include "engine/app/Failure.h"

#include <string>

#include "engine/app/App.h"
#include "engine/app/Log.h"

namespace engine {

// Whoever collects crash reports may fail too, but not again and again.
static thread_local bool isTelling = false;

void Failure::Report(std::string_view where, std::exception_ptr failure) {
  std::string what = "unknown failure";
  try {
    std::rethrow_exception(failure);
  } catch (const std::exception& e) {
    what = e.what();
  } catch (...) {
  }
  Log::Error("{} failed: {}", where, what);
  if (isTelling) return;
  App::Post([report = fmt::format("{}: {}", where, what)] {
    isTelling = true;
    App::OnFailure->Raise(report);
    isTelling = false;
  });
}

}  // namespace engine
