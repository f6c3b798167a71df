#include "browse/home/rows/ShareGenre.h"

#include "browse/home/ShareUtility.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void ShareGenre::Describe(Description<ShareGenre, Component>& it) { it.Operations(OPERATION(OnShare)); }
REGISTER(ShareGenre);

void ShareGenre::OnShare() { ShareUtility::OnShare(source); }

}  // namespace vym
