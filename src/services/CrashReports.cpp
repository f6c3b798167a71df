/*
 * Turns failures of the app into reports in memory. Begin hooks Report to the failure event, and
 * Report adds the keys and notes as they stand at that moment.
 */
#include "services/CrashReports.h"

#include "engine/app/App.h"

using namespace engine;

namespace services {

static constexpr size_t most = 100, mostNotes = 10;

static void Append(std::vector<std::string>& lines, std::string line, size_t longest) {
  lines.push_back(std::move(line));
  // Drops the oldest: the 101st report pushes out the first, the 11th note likewise. One removal
  // is enough, as each call adds one line.
  if (lines.size() > longest) lines.erase(lines.begin());
}

static void Report(std::string report) {
  for (const auto& [key, value] : *CrashReports::keys) report += fmt::format("\n{}: {}", key, value);
  for (const std::string& note : *CrashReports::notes) report += "\n" + note;
  Append(CrashReports::reports, std::move(report), most);
}

void CrashReports::Note(const std::string& what) { Append(notes, what, mostNotes); }

void CrashReports::Begin() { App::OnFailure->AddOnce(ActionWith<std::string>::Free(&Report)); }

}  // namespace services
