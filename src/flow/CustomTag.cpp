/*
 * Replaces the symbols of all enabled tags in a text, in the order they were enabled, so a later
 * tag also works on what an earlier one wrote.
 */
#include "flow/CustomTag.h"

#include "engine/template/Describe.h"
#include "engine/text/Letters.h"

using namespace engine;

namespace flow {

void CustomTag::Describe(Description<CustomTag, Component>& it) {
  it.Fields(FIELD(tagStartSymbol), FIELD(tagEndSymbol), FIELD(replaceTagStartWith), FIELD(replaceTagEndWith));
}
REGISTER(CustomTag);

std::string CustomTag::WriteOut(std::string text) {
  for (const CustomTag* tag : *active) {
    Letters::Replace(text, tag->tagStartSymbol, tag->replaceTagStartWith);
    // Without a replacement the end symbol stays.
    if (!tag->replaceTagEndWith.empty()) Letters::Replace(text, tag->tagEndSymbol, tag->replaceTagEndWith);
  }
  return text;
}

}  // namespace flow
