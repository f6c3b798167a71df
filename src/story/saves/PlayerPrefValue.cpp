#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "flow/Flowchart.h"
#include "state/Saved.h"

using namespace engine;

namespace vym {

namespace {

template <class T>
T ReadFrom(const VymPrefs& store, const std::string& key) {
  if constexpr (std::is_same_v<T, int>) return store.GetInt(key, 0);
  if constexpr (std::is_same_v<T, float>) return store.GetFloat(key, 0);
  if constexpr (std::is_same_v<T, std::string>) return store.GetString(key, "");
}

void WriteTo(VymPrefs& store, const std::string& key, int value) { store.SetInt(key, value); }
void WriteTo(VymPrefs& store, const std::string& key, float value) { store.SetFloat(key, value); }
void WriteTo(VymPrefs& store, const std::string& key, const std::string& value) {
  store.SetString(key, value);
}

}  // namespace

// From the player's save into the flowchart's variable of the same name.
template <class T>
class GetPlayerPrefValue : public flow::Command {
 public:
  static void Describe(Description<GetPlayerPrefValue, flow::Command>& it) {
    it.Fields(FIELD(playerPrefKey));
  }

  void OnEnter() override {
    VymPrefs& store = In(Store::Synced);
    if (store.HasKey(playerPrefKey))
      this->GetFlowchart()->SetVariable(playerPrefKey, ReadFrom<T>(store, playerPrefKey));
    this->Continue();
  }

 private:
  std::string playerPrefKey;
};
REGISTER_AS(GetPlayerPrefValue<float>, "GetPlayerPrefValueFloat");
REGISTER_AS(GetPlayerPrefValue<int>, "GetPlayerPrefValueInt");
REGISTER_AS(GetPlayerPrefValue<std::string>, "GetPlayerPrefValueString");

template <class T>
class SetPlayerPrefValue : public flow::Command {
 public:
  static void Describe(Description<SetPlayerPrefValue, flow::Command>& it) {
    it.Fields(FIELD(playerPrefKey), FIELD(playerPrefValue));
  }

  void OnEnter() override {
    WriteTo(In(Store::Synced), playerPrefKey, playerPrefValue);
    this->Continue();
  }

 private:
  std::string playerPrefKey;
  T playerPrefValue{};
};
REGISTER_AS(SetPlayerPrefValue<float>, "SetPlayerPrefValueFloat");
REGISTER_AS(SetPlayerPrefValue<int>, "SetPlayerPrefValueInt");
REGISTER_AS(SetPlayerPrefValue<std::string>, "SetPlayerPrefValueString");

}  // namespace vym
