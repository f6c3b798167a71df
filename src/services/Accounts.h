#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "engine/tree/Action.h"
#include "services/StandIn.h"

namespace services {

struct Account {
  std::string id, name, photo;         // the photo is an address
  std::vector<std::string> providers;  // that lead to it, "google.com"; none for an anonymous one
  RECORD(id, name, photo, providers)

  bool IsLinked(const std::string& provider) const;
};

// The publisher's accounts. Who is signed in stays so over launches. Here they live in a file of this device:
// each provider leads to one account, which is made when it is first used.
class Accounts {
 public:
  using Answered = engine::ActionWith<Outcome>;

  static std::optional<Account> Current();
  // With what the provider gave as a proof. While somebody is signed in, the provider is linked to them.
  static void SignIn(const std::string& provider, const std::string& proof, Answered done);
  static void SignOut();
  static void Unlink(const std::string& provider, Answered done);
  static void DeleteCurrent(Answered done);
};

}  // namespace services
