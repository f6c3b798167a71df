#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "services/Analytics.h"
#include "state/Price.h"

namespace vym {

// Marks a parameter that is left out when it is an empty text or a number not above 0.
inline constexpr struct OptionalParameter {
} Optional;

// A parameter of an event: a text, a whole number or a decimal one.
struct EventParms {
  template <class T>
  EventParms(std::string name, const T& value, bool given = true)
      : firebaseParameter{std::move(name), ValueOf(value)}, given(given) {}
  template <class T>
  EventParms(std::string name, const T& value, OptionalParameter)
      : EventParms(std::move(name), value, !IsNothing(ValueOf(value))) {}

  services::AnalyticsParameter firebaseParameter;
  bool given;

 private:
  using Value = decltype(services::AnalyticsParameter::value);
  template <class T>
  static Value ValueOf(const T& value) {
    if constexpr (std::is_convertible_v<const T&, std::string>) {
      return std::string(value);
    } else if constexpr (std::is_floating_point_v<T>) {
      return double(value);
    } else {
      return int64_t(value);
    }
  }
  static bool IsNothing(const Value& value);
};

// The way of every event to the analytics service. A whole event is one expression:
//   VymFireBaseHelper::LogFireBaseEvent("rewind_info_popup", {{"content_name", story},
//                                                             {"button_name", button, Optional},
//                                                             {"action", "shown"}});
// What is said before the service is ready is kept and told in order. Standing in the first scene, the
// component sends what is half said when the app is left.
class VymFireBaseHelper : public engine::Component {
 public:
  static void Describe(engine::Description<VymFireBaseHelper, engine::Component>& it);

  static void LogFireBaseEvent(const std::string& event, std::vector<EventParms> parameters = {});
  // One parameter at a time: the event goes out with the last one, or when another event begins.
  static void LogFireBaseEvent(const std::string& event, const EventParms& parameter, bool send);

  // At once, whatever is half said.
  static void LogEventWithAllParams(const std::string& event, const std::vector<EventParms>& parameters);
  // The service's own event for a sign-in.
  static void LogEvent() { LogFireBaseEvent("login"); }

  static void UserProperty(const std::string& name, const std::string& value);
  static void UserProperty(const std::string& name, int value) { UserProperty(name, std::to_string(value)); }

  // Marks some of the days on which the game was started.
  static void DaysCountEvent(int day);
  // Tells what was paid for, and answers with the share's name: "bought" or "earned".
  static std::string spendVirtualCurrency(const Price& price, const std::string& item, Share share);

  static void RunWhenFirebaseReady(std::function<void()> call);

 protected:
  void PauseChanged(bool paused) override;

 private:
  static void Append(const std::string& event, const std::vector<EventParms>& parameters, bool send);
  static void Send();
  static void TellHeld();

  static inline engine::PerLaunch<services::AnalyticsEvent> pending;
  static inline engine::PerLaunch<std::vector<std::function<void()>>> held;
};

}  // namespace vym
