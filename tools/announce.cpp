// Writes what the content server says: the values for all games, and a redeem code for each day ahead. Every
// build runs it.
//   tools_announce VALUES CODES OUT
#include <cstdio>

#include "devtools/RedeemDataSetter.h"
#include "engine/files/WholeFile.h"
#include "engine/template/FieldText.h"

using namespace engine;
using namespace vym;

namespace {

std::string Whole(const std::string& file) {
  std::error_code why;
  auto text = ReadWholeFile(file, why);
  if (!text) throw std::runtime_error(file + ": " + why.message());
  return *text;
}

// Whenever this runs, a day has the same code. Yesterday's is still good until six.
RewardCollectionStruct Codes(std::string list) {
  std::erase(list, '\n');
  std::vector<std::string> words = SplitList(list, ',');
  int yesterday = DateTime::Now().AddDays(-1).DaysSince(DateTime::FromUnix(0));
  std::ranges::rotate(words, words.begin() + yesterday % int(words.size()));
  RedeemDataSetter setter{.redeemString = fmt::format("{}", fmt::join(words, ",")), .addDay = -1};
  setter.SetRedeemData();
  return setter.rewardCollection;
}

}  // namespace

int main(int count, char** words) {
  if (count != 4) {
    std::fprintf(stderr, "usage: %s VALUES CODES OUT\n", words[0]);
    return 2;
  }
  try {
    Json said = Json::parse(Whole(words[1]));
    said["redeem_data"] = Json::parse(WriteRecord(Codes(Whole(words[2]))));
    std::string text = said.dump(1);
    std::error_code none;
    if (ReadWholeFile(words[3], none) == text) return 0;  // games that run look at its time
    if (auto why = WriteWholeFile(words[3], text)) throw std::runtime_error(why.message());
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    return 1;
  }
}
