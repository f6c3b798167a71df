#include "ads/AdSupply.h"

#include "services/Network.h"

using namespace engine;
using services::AdNetwork;

namespace vym {

void AdSupply::Created() { AdNetwork::OnNews->Add({this, &AdSupply::OnNews}); }

void AdSupply::Load(Kind kind) {
  Stock& its = stock[size_t(kind)];
  if (its.asked || !*AdNetwork::profile || AdNetwork::IsReady(kind) || !services::Network::Reachable())
    return;
  its.asked = true;
  AdNetwork::Load(kind);
}

void AdSupply::LoadSoon(Kind kind) { After(2, {this, &AdSupply::Load, kind}); }

void AdSupply::LoadAll() {
  stock = {};
  Load(Kind::Interstitial);
  Load(Kind::Rewarded);
}

void AdSupply::OnNews(Kind kind, AdNetwork::News news) {
  using News = AdNetwork::News;
  Stock& its = stock[size_t(kind)];
  if (news == News::Loaded || news == News::LoadFailed) its.asked = false;
  if (news == News::Loaded || news == News::Displayed) its.retries = 0;
  // Five times, with longer and longer pauses; then only when somebody asks.
  if (news == News::LoadFailed && its.retries < 5) After(2 * ++its.retries, {this, &AdSupply::Load, kind});
  if (news == News::Closed && kind == Kind::Rewarded) return Load(kind);
  if (news == News::Closed || news == News::DisplayFailed) LoadSoon(kind);
}

}  // namespace vym
