#include "services/CrashReports.h"

#include "engine/app/App.h"

using namespace engine;

namespace services {

static constexpr size_t most = 100;

// On the main thread, whichever one has failed.
static void Report(std::string what) {
  App::Post([what] {
    CrashReports::reports->push_back(what);
    if (CrashReports::reports->size() > most) CrashReports::reports->erase(CrashReports::reports->begin());
  });
}

void CrashReports::Begin() { App::OnFailure->AddOnce(ActionWith<std::string>::Free(&Report)); }

}  // namespace services
