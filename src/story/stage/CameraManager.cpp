/*
 * Moves a story's camera, lays fades over the screen and lets the player drag the view between two
 * places. Fades and pans are tasks that go one step further each frame and run their action at the
 * end; LateFrame then shows the fade's current strength on the cover. A new pan ends the previous
 * one and any swiping, so that they do not pull the camera two ways. Swiping in turn begins with a
 * pan to its first place and is switched on when that arrives.
 */
#include "story/stage/CameraManager.h"

#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/app/Screen.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Canvas.h"
#include "engine/picture/Image.h"
#include "engine/tree/Scenes.h"
#include "engine/tree/Survivors.h"
#include "engine/widgets/Input.h"
#include "flow/Hold.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

CameraManager* CameraManager::Instance() { return &Survivors::Shared<CameraManager>("CameraManager"); }

void CameraManager::Created() {
  auto* canvas = node->Add<Canvas>();
  canvas->order = 900;  // above the chapter and its popups
  cover = Node::Create("cover", node)->Add<Image>();
  cover->node->SetAnchors({0, 0}, {1, 1});
  // The canvas lies above everything in the chapter, so its pictures must let touches through to
  // what is beneath.
  cover->catchesTouch = false;
  cover->node->SetActive(false);
  swipePanIcon = Node::Create("swipePanIcon", node)->Add<Image>();
  swipePanIcon->catchesTouch = false;
  swipePanIcon->node->SetActive(false);
  Scenes::OnLoaded->Add({this, &CameraManager::OnSceneLoaded});
}

static bool IsThere(const Component* camera) {
  if (!camera) Log::Warning("Camera is null");
  return camera != nullptr;
}

// --- The fade

// No fade lies over the next scene: a chapter's end, or the chapter itself when the player rewinds.
void CameraManager::OnSceneLoaded(std::string, Scenes::Mode mode) {
  if (mode != Scenes::Mode::Single) return;
  // Comes first, since a fade that still runs would set fadeAlpha again in its next step.
  StopTasks();
  fadeAlpha = 0;
  SetScreenFadeTexture({});
}

// The player leaves the story, perhaps in the middle of a fade.
void CameraManager::Disabled() {
  fadeAlpha = 0;
  // Hidden right here instead of waiting for another LateFrame.
  if (cover) cover->node->SetActive(false);
}

void CameraManager::SetScreenFadeTexture(const Sprite& texture) { cover->SetSprite(texture); }

Sprite CameraManager::CreateColorTexture(Color color, int width, int height) {
  Pixels pixels{width, height, {}};
  for (int i = 0; i < width * height; ++i) {
    for (float part : {color.r, color.g, color.b, color.a}) {
      // Clamped before it becomes a byte: 0.5 gives 128, and 1.2 gives 255 instead of running
      // over.
      pixels.rgba.push_back(uint8_t(std::lround(std::clamp(part, 0.f, 1.f) * 255)));
    }
  }
  return Sprite::FromPixels("colour", std::move(pixels));
}

void CameraManager::Fade(float targetAlpha, float fadeDuration, Action fadeAction) {
  Start(FadeInternal(targetAlpha, fadeDuration, std::move(fadeAction)));
}

Task CameraManager::FadeInternal(float targetAlpha, float fadeDuration, Action fadeAction) {
  float startAlpha = fadeAlpha;
  // If the strength is already right, the duration is not waited out: the action runs after one
  // frame.
  if (std::abs(startAlpha - targetAlpha) < 0.0001f) {
    co_await NextFrame();
  } else {
    // While Hold is on no time is added, so the fade stands still and later goes on from the same
    // strength. From 0 to 1 in 2 seconds, 0.5 seconds give 0.25. A duration of 0 skips the loop
    // and with it the division.
    for (float passed = 0; passed < fadeDuration; passed += flow::Hold::IsOn() ? 0 : Clock::Delta()) {
      fadeAlpha = Mix(startAlpha, targetAlpha, passed / fadeDuration);
      co_await NextFrame();
    }
  }
  // The loop ends without reaching the full share, so the exact target is set here. It has to come
  // before the action, which may start the next fade from this value.
  fadeAlpha = targetAlpha;
  fadeAction();
}

void CameraManager::FadeToView(StageCamera* camera, flow::View* view, float fadeDuration, bool fadeOut,
                               Action fadeAction) {
  StopSwipePan();
  fadeAlpha = 0;
  // With a fadeDuration of 1, fadeOut gives half a second to cover and half to uncover. Without it
  // the cover is full at once, and the whole second goes to uncovering.
  float out = fadeOut ? fadeDuration / 2 : 0;
  Fade(1, out, {this, [=, this, camera = Ref<StageCamera>(camera), view = Ref<flow::View>(view)] {
                  // Runs when the cover is full, so the camera's jump is not seen. If camera or
                  // view is gone by then, only the jump is left out: the fade back must still run,
                  // or the screen would stay covered.
                  if (camera && view) {
                    PanToPosition(camera, view->node->WorldPosition(), view->node->Rotation(), view->viewSize,
                                  0);
                  }
                  Fade(0, fadeDuration - out, fadeAction);
                }});
}

void CameraManager::LateFrame() {
  // fadeAlpha itself is not touched while the store is open or Hold is on, so the cover returns
  // with the same strength.
  bool isSeen = fadeAlpha > 0 && cover->GetSprite() && !GameConstants::isStoreLoaded && !flow::Hold::IsOn();
  cover->node->SetActive(isSeen);
  if (isSeen) cover->SetAlpha(fadeAlpha);
  swipePanIcon->node->SetActive(swipePanActive && swipePanIcon->GetSprite());
}

// --- The camera's way

static void PlaceCamera(StageCamera* camera, Vec2 at, float rotation, float size) {
  camera->node->SetWorldPosition(at);
  camera->node->SetRotation(rotation);
  camera->SetSize(size);
}

void CameraManager::PanToPosition(StageCamera* camera, Vec2 targetPosition, float targetRotation,
                                  float targetSize, float duration, Action arriveAction) {
  if (!IsThere(camera)) return;
  // A pan that is cut off here does not run its arriveAction.
  panCoroutine.Stop();
  StopSwipePan();
  // Such a short pan needs no task: the camera is placed and arriveAction runs before this method
  // returns.
  if (duration < 0.0001f) {
    PlaceCamera(camera, targetPosition, targetRotation, targetSize);
    arriveAction();
  } else {
    panCoroutine = Start(
        PanInternal(camera, targetPosition, targetRotation, targetSize, duration, std::move(arriveAction)));
  }
}

Task CameraManager::PanInternal(Ref<StageCamera> camera, Vec2 targetPosition, float targetRotation,
                                float targetSize, float duration, Action arriveAction) {
  Vec2 startPosition = camera->node->WorldPosition();
  float startRotation = camera->node->Rotation(), startSize = camera->Size();
  // Takes the shorter way round: from 350 to 10 degrees it turns by 20, not by -340.
  float turn = std::remainder(targetRotation - startRotation, 360.f);
  for (float timer = 0; timer < duration;) {
    co_await NextFrame();
    // The camera may vanish between two frames; then the pan ends without its arriveAction.
    if (!IsThere(camera)) co_return;
    // Held at duration, so that the last step lands exactly on the target.
    timer = std::min(timer + Clock::Delta(), duration);
    // Starts and ends gently: a quarter of the time gives about 0.16 of the way, half the time
    // gives half.
    float t = timer / duration, s = t * t * (3 - 2 * t);
    PlaceCamera(camera, Mix(startPosition, targetPosition, s), startRotation + turn * s,
                Mix(startSize, targetSize, s));
  }
  arriveAction();
}

void CameraManager::PanToPath(StageCamera* camera, const std::vector<flow::View*>& viewList, float duration,
                              Action arriveAction) {
  if (!IsThere(camera)) return;
  panCoroutine.Stop();
  StopSwipePan();
  // The path begins where the camera stands now. Sizes are packed into points with a y of 0, so
  // that PointAlong can serve for both lists, which have the same number of entries.
  std::vector<Vec2> places{camera->node->WorldPosition()}, sizes{{camera->Size(), 0}};
  for (const flow::View* view : viewList) {
    places.push_back(view->node->WorldPosition());
    sizes.push_back({view->viewSize, 0});
  }
  panCoroutine = Start(
      PanToPathInternal(camera, std::move(places), std::move(sizes), duration, std::move(arriveAction)));
}

Task CameraManager::PanToPathInternal(Ref<StageCamera> camera, std::vector<Vec2> places,
                                      std::vector<Vec2> sizes, float duration, Action arriveAction) {
  for (float timer = 0; timer < duration;) {
    co_await NextFrame();
    if (!IsThere(camera)) co_return;
    timer = std::min(timer + Clock::Delta(), duration);
    // Only place and size follow the views; the camera keeps its own rotation. The time is used
    // evenly, without the easing of a single pan.
    PlaceCamera(camera, Tween::PointAlong(places, timer / duration), camera->node->Rotation(),
                Tween::PointAlong(sizes, timer / duration).x);
  }
  arriveAction();
}

// Swiping is no task but a flag, so it goes on after this.
void CameraManager::Stop() { StopTasks(); }

// --- Swiping

// How far a place lies on the way from one view to the other, from 0 to 1.
static float ShareOfWay(Vec2 at, const flow::View& from, const flow::View& to) {
  Vec2 start = from.node->WorldPosition(), way = to.node->WorldPosition() - start, gone = at - start;
  float length = way.x * way.x + way.y * way.y;
  // Here length is the squared distance, which makes this the projection onto the way. From (0, 0)
  // to (10, 0), a place at (4, 3) gives 40 / 100 = 0.4. Two views in the same place give 0 instead
  // of a division by zero.
  return length > 0 ? std::clamp((gone.x * way.x + gone.y * way.y) / length, 0.f, 1.f) : 0;
}

// Keeps the place in the box between the two views, whichever of them lies further left or lower.
// With views set diagonally it may leave the straight line, which is why SizeAt goes by the
// projection.
static Vec2 KeepBetween(Vec2 at, const flow::View& viewA, const flow::View& viewB) {
  Vec2 a = viewA.node->WorldPosition(), b = viewB.node->WorldPosition();
  return {std::clamp(at.x, std::min(a.x, b.x), std::max(a.x, b.x)),
          std::clamp(at.y, std::min(a.y, b.y), std::max(a.y, b.y))};
}

static float SizeAt(Vec2 at, const flow::View& viewA, const flow::View& viewB) {
  return Mix(viewA.viewSize, viewB.viewSize, ShareOfWay(at, viewA, viewB));
}

void CameraManager::StartSwipePan(StageCamera* camera, flow::View* viewA, flow::View* viewB, float duration,
                                  float speedMultiplier, Action arriveAction) {
  if (!IsThere(camera)) return;
  // Both views must be given. A camera outside their box is first brought to the nearest place
  // within it.
  Vec2 start = KeepBetween(camera->node->WorldPosition(), *viewA, *viewB);
  // The swipe fields are set only on arrival, since PanToPosition itself calls StopSwipePan and
  // would clear them again.
  PanToPosition(camera, start, 0, SizeAt(start, *viewA, *viewB), duration,
                {this, [=, this, camera = Ref<StageCamera>(camera), viewA = Ref<flow::View>(viewA),
                        viewB = Ref<flow::View>(viewB)] {
                   swipeCamera = camera;
                   swipePanViewA = viewA;
                   swipePanViewB = viewB;
                   swipeSpeedMultiplier = speedMultiplier;
                   swipePanActive = true;
                   arriveAction();
                 }});
}

void CameraManager::StopSwipePan() {
  swipePanActive = false;
  swipeCamera = nullptr;
  swipePanViewA = swipePanViewB = nullptr;
}

// A corner of the screen is a corner of the icon, too: it never leaves the screen.
void CameraManager::SetSwipePanIcon(const Sprite& icon, Vec2 swipeIconPosition) {
  // The given height counts from the opposite edge to the anchors: (0.2, 0.1) becomes (0.2, 0.9).
  Vec2 corner{swipeIconPosition.x, 1 - swipeIconPosition.y};
  swipePanIcon->SetSprite(icon);
  swipePanIcon->node->SetAnchors(corner, corner);
  swipePanIcon->node->SetPivot(corner);
  swipePanIcon->node->SetSize(icon.Size());
}

void CameraManager::EachFrame() {
  // The flag is tested first, so the warning about a missing camera does not appear in every frame
  // without swiping.
  if (!swipePanActive || !IsThere(swipeCamera) || !Input::Current().isDown) return;
  Vec2 moved = Input::Current().moved, screen = Screen::Size();
  // As a share of the screen, the same gesture moves the camera equally far at any resolution.
  Vec2 share{moved.x / screen.x, moved.y / screen.y};
  // The minus lets the picture follow the finger: a drag to the right moves the camera left. A
  // tenth of the screen's width with a multiplier of 10 moves it by 2 units.
  Vec2 wanted = swipeCamera->node->WorldPosition() + share * (-2 * swipeSpeedMultiplier);
  Vec2 at = KeepBetween(wanted, *swipePanViewA, *swipePanViewB);
  // The size is worked out anew from the place, so the zoom changes along with the drag.
  PlaceCamera(swipeCamera, at, swipeCamera->node->Rotation(), SizeAt(at, *swipePanViewA, *swipePanViewB));
}

}  // namespace vym
