// Packs a folder as a bundle and tells its digest: tools_bundle FOLDER FILE
#include <cstdio>

#include "engine/files/Bundle.h"
#include "engine/files/WholeFile.h"

int main(int count, char** arguments) {
  if (count != 3) {
    std::fprintf(stderr, "usage: %s FOLDER FILE\n", arguments[0]);
    return 2;
  }
  auto folder = engine::Resources::Folder(arguments[1]);
  std::map<std::string, std::string> files;
  for (const std::string& name : folder->List("")) files[name] = folder->Read(name).value();
  std::string bytes = engine::Bundle::Pack(files);
  if (auto why = engine::WriteWholeFile(arguments[2], bytes)) {
    std::fprintf(stderr, "%s: %s\n", arguments[2], why.message().c_str());
    return 1;
  }
  std::puts(engine::Bundle::Open(arguments[2], bytes)->Digest().c_str());
  return 0;
}
