#pragma once

namespace engine {
class Image;
}

namespace vym {

// The faces that notices and questions show.
enum class EMOTICON_TYPE { DELETE_ACCOUNT, NO_INTERNET, SAD, SIGN_OUT, STOP, THUMBS_UP, TRY_AGAIN };

void ShowEmoticon(engine::Image& image, EMOTICON_TYPE type);

}  // namespace vym
