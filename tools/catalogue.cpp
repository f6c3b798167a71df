// The store's catalogue, for those who set its prices; tools/catalogue builds and runs it.
#include <cstdio>
#include <fstream>

#include "devtools/GetIapData.h"
#include "engine/files/WholeFile.h"
#include "engine/text/Numbers.h"

using namespace engine;
using namespace vym;

namespace {

constexpr const char* usage = R"(catalogue WHAT
  export        adds the line that the server announces as "iap_data" to iap_data.json
  ids           lists the packs' ids in the store
  prices FILE   takes over story packs' prices from rows like "155,1.99,50,50": story, price, discount to show, discount
)";
constexpr const char* catalogueFile = TALEVORA_CONTENT "/resources/ScriptableObjects/IAPList.json";

std::string Whole(const std::string& file) {
  std::error_code why;
  auto text = ReadWholeFile(file, why);
  if (!text) throw std::runtime_error(file + ": " + why.message());
  return *text;
}

// One pack a line, as people write it. Only what is new is written anew.
std::string Rewritten(const std::string& before, const std::vector<IAPItem>& items) {
  Json packs = Json::parse(before);
  auto known = ParseRecord<std::vector<IAPItem>>(before).value();
  std::vector<std::string> lines;
  for (size_t i = 0; i < items.size(); ++i) {
    const IAPItem &was = known[i], &is = items[i];
    auto number = [](float value) { return Json::parse(Numbers::ToText(value)); };
    if (was.defaultPrice != is.defaultPrice) packs[i]["defaultPrice"] = number(is.defaultPrice);
    if (was.discount != is.discount) packs[i]["discount"] = number(is.discount);
    if (was.discountForDisplay != is.discountForDisplay)
      packs[i]["discountForDisplay"] = is.discountForDisplay;
    std::vector<std::string> fields;
    for (const auto& [name, value] : packs[i].items()) {
      fields.push_back(fmt::format("\"{}\": {}", name, value.dump()));
    }
    lines.push_back(fmt::format("  {{{}}}", fmt::join(fields, ", ")));
  }
  return fmt::format("[\n{}\n]\n", fmt::join(lines, ",\n"));
}

}  // namespace

int main(int count, char** words) {
  std::string what = count > 1 ? words[1] : "";
  if (count != (what == "prices" ? 3 : 2) || (what != "export" && what != "ids" && what != "prices")) {
    std::fputs(usage, stderr);
    return 2;
  }
  try {
    std::string text = Whole(catalogueFile);
    GetIapData tool{ParseRecord<std::vector<IAPItem>>(text).value()};
    if (what == "ids") std::fputs(tool.GetIAPIDList().c_str(), stdout);
    if (what == "export") {
      std::string line = tool.GenerateIAPJSON();
      std::ofstream("iap_data.json", std::ios::app) << line << "\n";
      std::puts(line.c_str());
    }
    if (what == "prices") {
      std::string stopped;
      try {
        tool.ApplyIAPData(Whole(words[2]));
      } catch (const std::exception& why) {
        stopped = why.what();
      }
      if (auto why = WriteWholeFile(catalogueFile, Rewritten(text, tool.catalogue)))
        throw std::runtime_error(why.message());
      if (!stopped.empty()) throw std::runtime_error(stopped + "; the rows before it were taken over");
    }
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    return 1;
  }
  return 0;
}
