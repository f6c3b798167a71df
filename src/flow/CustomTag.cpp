#include "flow/CustomTag.h"

#include "engine/Describe.h"

using namespace engine;

namespace flow {

void CustomTag::Describe(Description<CustomTag, Component>& it) {
  it.Fields(FIELD(tagStartSymbol), FIELD(tagEndSymbol), FIELD(replaceTagStartWith), FIELD(replaceTagEndWith));
}
REGISTER(CustomTag);

static void Replace(std::string& text, const std::string& symbol, const std::string& by) {
  if (symbol.empty()) return;
  for (size_t at = 0; (at = text.find(symbol, at)) != text.npos; at += by.size())
    text.replace(at, symbol.size(), by);
}

std::string CustomTag::WriteOut(std::string text) {
  for (const CustomTag* tag : *active) {
    Replace(text, tag->tagStartSymbol, tag->replaceTagStartWith);
    if (!tag->replaceTagEndWith.empty()) Replace(text, tag->tagEndSymbol, tag->replaceTagEndWith);
  }
  return text;
}

}  // namespace flow
