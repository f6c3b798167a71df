#include "services/ads/AdNetwork.h"

#include <set>

#include "engine/app/Settings.h"
#include "engine/text/Numbers.h"
#include "services/Network.h"

using namespace engine;

namespace services {

namespace {
using Kind = AdNetwork::Kind;
using News = AdNetwork::News;

PerLaunch<std::set<Kind>> loaded;
PerLaunch<Ref<HouseAdScreen>> onScreen;

std::string Behaviour() { return Settings::Text("service.ads"); }

void Tell(Kind kind, News news, double after = 0) {
  StandIn::After(after, [kind, news] { AdNetwork::OnNews->Raise(kind, news); });
}

// The player has watched it to its end.
void OnSeen(Kind kind) {
  std::string how = Behaviour();
  if (kind != Kind::Rewarded || how == "early" || how == "late") return;
  for (int i = how == "twice" ? 2 : 1; i > 0; --i) Tell(kind, News::Rewarded);
}

void OnClosed(Kind kind) {
  Tell(kind, News::Closed);
  if (kind == Kind::Rewarded && Behaviour() == "late") Tell(kind, News::Rewarded, 1);
}

void TellEarned(Kind kind, const std::string& placement) {
  AdImpression seen{.network = "own",
                    .instance = "house",
                    .format = kind == Kind::Rewarded ? "rewarded_video" : "interstitial",
                    .precision = "BID",
                    .placement = placement};
  if (auto revenue = Numbers::ParseDouble(Settings::Text("adRevenue"))) seen.revenue = *revenue;
  StandIn::After(0, [seen] { AdNetwork::OnImpression->Raise(seen); });
}
}  // namespace

void AdNetwork::Start(const AdProfile& player, Action started) {
  profile = player;
  StandIn::After(0, [started] { started(); });
}

void AdNetwork::Load(Kind kind) {
  StandIn::After(1, [kind] {
    bool isThere = Behaviour() != "none" && Network::Reachable();
    if (isThere) loaded->insert(kind);
    OnNews->Raise(kind, isThere ? News::Loaded : News::LoadFailed);
  });
}

bool AdNetwork::IsReady(Kind kind) { return loaded->contains(kind) && Behaviour() != "none"; }

void AdNetwork::Show(Kind kind, const std::string& placement, const HouseAd& own) {
  loaded->erase(kind);
  if (Behaviour() == "never") return;
  float seconds = areShort ? 2 : kind == Kind::Rewarded ? 15 : 5;
  auto* screen = Behaviour() == "fail" ? nullptr : HouseAdScreen::Open(own, seconds);
  if (!screen) return Tell(kind, News::DisplayFailed);
  onScreen = screen;
  screen->onSeen = Action::Free(&OnSeen, kind);
  screen->onTap = Action::Free(&Tell, kind, News::Clicked, 0.0);
  screen->onClosed = Action::Free(&OnClosed, kind);
  Tell(kind, News::Displayed);
  TellEarned(kind, placement);
}

void AdNetwork::PressBack() {
  if (*onScreen) (*onScreen)->Close();
}

}  // namespace services
