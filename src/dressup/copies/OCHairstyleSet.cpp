#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "story/stage/Figure.h"

using namespace engine;

namespace vym {

// A figure whose hairstyle follows what was chosen for a chapter, when it is shown in that chapter. Each
// chapter has a key and two hairstyles, for 1 and 2.
class OCHairstyleSet : public Component {
 public:
  static void Describe(Description<OCHairstyleSet, Component>& it) {
    it.Fields(FIELD(ChapterNos), FIELD(str), FIELD(hairstyles), FIELD(defHair));
  }

 protected:
  void Enabled() override {
    auto* figure = node->GetBelow<Figure>(Hidden::Too);
    if (!figure) return;
    std::string hair;
    for (size_t i = 0; i < std::min(ChapterNos.size(), str.size()); ++i) {
      int chosen = In(Store::Synced).GetInt(str[i], 0);
      size_t style = 2 * i + size_t(chosen) - 1;
      bool isNow = ChapterNos[i] == GameConstants::currentChapterNumber;
      if (isNow && (chosen == 1 || chosen == 2) && style < hairstyles.size()) hair = hairstyles[style];
    }
    figure->DoHair(hair.empty() ? defHair : hair);
  }

 private:
  std::vector<int> ChapterNos;
  std::vector<std::string> str, hairstyles;
  std::string defHair;
};
REGISTER(OCHairstyleSet);

}  // namespace vym
