// Packs the living pets, each into a bundle of its own, and tells the game what each of them must be. The
// build runs it.
//   tools_pets LIST DRAWN CONTENT SERVER NAME...
// LIST names their versions, DRAWN has their pictures and movements. All go to the content server, those that
// are named also into the app.
#include <cstdio>
#include <filesystem>

#include "engine/files/Bundle.h"
#include "engine/files/WholeFile.h"
#include "engine/text/Letters.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/pet/PrizePetData.h"

using namespace engine;

namespace {

void Write(const std::filesystem::path& file, const std::string& bytes) {
  std::filesystem::create_directories(file.parent_path());
  if (auto why = WriteWholeFile(file, bytes)) throw std::runtime_error(file.string() + ": " + why.message());
}

// What all pets have, what this one has, and its template.
std::string Pack(const std::string& pet, const ResourceSource& drawn) {
  std::map<std::string, std::string> files;
  std::string kind;
  for (const std::string& name : drawn.List("")) {
    std::filesystem::path folder = std::filesystem::path(name).parent_path();
    bool isShared = folder.filename() == "Pet" || folder.filename() == "Toys" || folder.empty();
    if (!isShared && Letters::Lower(folder.filename().string()) != pet) continue;
    if (!isShared) kind = folder.filename();
    files[name] = drawn.Read(name).value();
  }
  if (kind.empty()) throw std::runtime_error("nobody has drawn the pet " + pet);
  files[pet + ".xml"] = fmt::format(R"(<Use template="Toys/Pet" kind="{}" mirrors="false"/>)", kind);
  return Bundle::Pack(files);
}

}  // namespace

int main(int count, char** words) {
  if (count < 5) {
    std::fprintf(stderr, "usage: %s LIST DRAWN CONTENT SERVER NAME...\n", words[0]);
    return 2;
  }
  try {
    std::filesystem::path file = words[1], content = words[3], server = words[4];
    auto text = Resources::Folder(file.parent_path())->Read(file.filename());
    auto list = ParseRecord<vym::PrizePetAnimationsVersionData>(text.value()).value();
    auto drawn = Resources::Folder(words[2]);
    for (vym::PrizePetAnimationVersionData& pet : list.animationVersions) {
      std::string bytes = Pack(pet.petName, *drawn);
      pet.digest = Bundle::Open(pet.petName, bytes)->Digest();
      Write(pet.GetBundlePath(server / "content/talevora", vym::DynamicConstants::platform), bytes);
      bool ships = std::find(words + 5, words + count, pet.petName) != words + count;
      if (ships) Write(content / "prize_pet_animations" / (pet.petName + ".zip"), bytes);
    }
    Write(content / "ScriptableObjects/PrizePetAnimations.json", WriteRecord(list));
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    return 1;
  }
}
