/*
 * Shows a player's picture from a file on the device, or else downloads it over https and keeps it
 * for the next time.
 */
#include "accounts/UserInfo.h"

#include "engine/files/DataFiles.h"
#include "engine/picture/Image.h"
#include "engine/web/WebRequest.h"

using namespace engine;

namespace vym {

static constexpr int64_t largestPicture = 4'000'000;  // bytes

Task UserInfo::SetProfilePic(UserInfo user, Ref<Image> image) {
  co_await NextFrame();
  std::string file = "profilephoto_" + DataFiles::SafeName(user.id).value_or("");
  DataFiles::Content kept = DataFiles::Read(file);
  // Stays empty when the kept bytes make no picture, and then it is downloaded again.
  Sprite picture;
  if (kept) picture = Sprite::FromBytes(file, kept.text);
  bool isSafe = user.profilePicURL.starts_with("https://");
  if (!picture && isSafe) {
    WebRequest request = WebRequest::Get(user.profilePicURL).SetSizeLimit(largestPicture);
    co_await request;
    if (request.IsGood()) picture = Sprite::FromBytes(file, request.Bytes());
    // Only bytes that made a picture are kept.
    if (picture) DataFiles::Write(file, request.Bytes());
  }
  if (picture && image) image->SetSprite(picture);
}

}  // namespace vym
