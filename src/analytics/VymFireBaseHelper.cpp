#include "analytics/VymFireBaseHelper.h"

#include "analytics/EventContext.h"
#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "start/VymFirebaseInitialize.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"

using namespace engine;

namespace vym {

REGISTER(VymFireBaseHelper);
void VymFireBaseHelper::Describe(Description<VymFireBaseHelper, Component>& it) {}

// Far more than a launch says before the service is ready; without a service the rest is let go.
static constexpr size_t MostHeld = 1000;

bool EventParms::IsNothing(const Value& value) {
  if (auto* text = std::get_if<std::string>(&value)) return text->empty();
  if (auto* number = std::get_if<int64_t>(&value)) return *number <= 0;
  return std::get<double>(value) <= 0;
}

void VymFireBaseHelper::RunWhenFirebaseReady(std::function<void()> call) {
  if (VymFirebaseInitialize::IsFirebaseInited) return call();
  if (held->size() == MostHeld) return;
  held->push_back(std::move(call));
  if (held->size() == MostHeld) Log::Warning("analytics is not ready: further events are lost");
  VymFirebaseInitialize::OnFirebaseInitedAction->AddOnce(Action::Free(&TellHeld));
}

void VymFireBaseHelper::TellHeld() {
  for (const auto& call : std::exchange(*held, {})) call();
}

void VymFireBaseHelper::LogFireBaseEvent(const std::string& event, std::vector<EventParms> parameters) {
  RunWhenFirebaseReady([=] { Append(event, parameters, true); });
}

void VymFireBaseHelper::LogFireBaseEvent(const std::string& event, const EventParms& parameter, bool send) {
  RunWhenFirebaseReady([=] { Append(event, {parameter}, send); });
}

void VymFireBaseHelper::LogEventWithAllParams(const std::string& event,
                                              const std::vector<EventParms>& parameters) {
  services::AnalyticsEvent told{.name = event};
  for (const EventParms& parameter : parameters) {
    if (parameter.given) told.parameters.push_back(parameter.firebaseParameter);
  }
  services::Analytics::LogEvent(told);
}

void VymFireBaseHelper::Append(const std::string& event, const std::vector<EventParms>& parameters,
                               bool send) {
  if (pending->name != event) Send();
  pending->name = event;
  for (const EventParms& parameter : parameters) {
    if (parameter.given) pending->parameters.push_back(parameter.firebaseParameter);
  }
  if (send) Send();
}

void VymFireBaseHelper::Send() {
  if (!pending->name.empty()) services::Analytics::LogEvent(std::exchange(*pending, {}));
}

void VymFireBaseHelper::PauseChanged(bool paused) {
  if (paused) Send();
}

void VymFireBaseHelper::UserProperty(const std::string& name, const std::string& value) {
  RunWhenFirebaseReady([=] { services::Analytics::SetUserProperty(name, value); });
}

void VymFireBaseHelper::DaysCountEvent(int day) {
  static constexpr std::array milestones{1, 2, 3, 7, 14, 21, 28, 45, 90};
  if (!Contains(milestones, day)) return;
  LogFireBaseEvent(fmt::format("get_user_day_{}", day), {{"action", fmt::format("day_{}", day)}});
}

std::string VymFireBaseHelper::spendVirtualCurrency(const Price& price, const std::string& item,
                                                    Share share) {
  std::string source = share == Share::Bought ? "bought" : "earned";
  bool diamonds = price.currency == Reward::Type::DIAMOND;
  std::string part = EventContext::StoryPartName();
  LogFireBaseEvent("spend_virtual_currency",
                   {{"item_name", item},
                    {diamonds ? "diamond_source" : "coin_source", source},
                    {"story_type", EventContext::GetCurrentStoryType()},
                    {"virtual_currency_name", "coin"},
                    {"value", price.amount},
                    {"content_name", part},
                    {"level", Place::Topic().chapter},
                    {"content_name", item == "unlock_story" ? EventContext::StoryName() : part}});

  UserProperty("total_coins_spent", GameConstants::TotalCoinsSpent);
  struct {
    const char *item, *property;
    const Synced<int>& count;
  } counted[] = {{"dress", "unlock_dress", GameConstants::BoughtDressCount},
                 {"response", "unlock_responses", GameConstants::BoughtDialogCount},
                 {"hair", "unlock_hair", GameConstants::BoughtHairCount}};
  for (const auto& kind : counted) {
    if (item == kind.item) UserProperty(kind.property, kind.count += 1);
  }
  return source;
}

}  // namespace vym
