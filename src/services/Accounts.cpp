/*
 * Keeps a list of accounts and the id of the current one in a JSON file, which is read on first
 * use and then held in memory for the launch. SignIn, Unlink and DeleteCurrent go through Ask,
 * which makes their change only once the service has answered well and the network is reachable,
 * then saves and reports. SignOut waits for nobody and also works offline.
 */
#include "services/Accounts.h"

#include "engine/app/Contains.h"
#include "engine/app/PerLaunch.h"
#include "engine/files/DataFiles.h"
#include "services/CloudDocuments.h"
#include "services/Identifier.h"
#include "services/Network.h"

using namespace engine;

namespace services {

namespace {
constexpr const char* fileName = "accounts.json";

struct AccountList {
  std::vector<Account> accounts;
  std::string current;
  RECORD(accounts, current)

  Account* Find(auto&& fits) {
    auto found = std::ranges::find_if(accounts, fits);
    return found == accounts.end() ? nullptr : &*found;
  }
  Account* Current() {
    return Find([this](const Account& account) { return account.id == current; });
  }
};
PerLaunch<std::optional<AccountList>> known;

AccountList& All() {
  // Text that doesn't parse as a list counts as an empty one, and the next Keep() writes over it.
  if (!*known) *known = ParseRecord<AccountList>(DataFiles::Read(fileName).text).value_or(AccountList());
  return **known;
}
void Keep() { DataFiles::Write(fileName, WriteRecord(All())); }

// Changes the accounts when the service can be reached. Whoever has signed in or out meanwhile isn't meant.
template <class Change>
void Ask(Accounts::Answered done, Change change) {
  // The id is taken when the request is made, not when the answer comes. With "a1" at the request
  // and "" after a SignOut, the two differ, so the change isn't run and the outcome is Failed.
  StandIn::Answer("signin", [done, change, player = All().current](Outcome outcome) {
    if (outcome == Outcome::Success && !Network::Reachable()) outcome = Outcome::Failed;
    if (outcome == Outcome::Success) {
      // The list is written even when a change returns false, so a change has to leave the
      // accounts as they were in that case.
      if (All().current != player || !change(All())) outcome = Outcome::Failed;
      Keep();
    }
    done(outcome);
  });
}
}  // namespace

bool Account::IsLinked(const std::string& provider) const { return Contains(providers, provider); }

std::optional<Account> Accounts::Current() {
  const Account* current = All().Current();
  return current ? std::optional(*current) : std::nullopt;
}

void Accounts::SignIn(const std::string& provider, const std::string& proof, Answered done) {
  Ask(done, [provider, proof](AccountList& all) {
    if (proof.empty()) return false;
    Account* owner = all.Find([&](const Account& account) { return account.IsLinked(provider); });
    // Somebody signed in stays current: a provider that is already theirs changes nothing and
    // succeeds, and one without an owner is added to them. With nobody signed in, the provider's
    // account becomes the current one.
    if (Account* current = all.Current()) {
      if (owner && owner != current) return false;  // leads to somebody else
      if (!owner) current->providers.push_back(provider);
      return true;
    }
    if (!owner) {
      all.accounts.push_back({.id = NewIdentifier(), .name = "Player", .providers = {provider}});
      // Taken after the push_back, which can move the accounts to other memory.
      owner = &all.accounts.back();
    }
    all.current = owner->id;
    return true;
  });
}

void Accounts::SignOut() {
  // The account stays in the list, so the same provider leads back to it.
  All().current.clear();
  Keep();
}

void Accounts::Unlink(const std::string& provider, Answered done) {
  Ask(done, [provider](AccountList& all) {
    Account* current = all.Current();
    // Fails when nobody is signed in or the provider wasn't linked.
    return current && std::erase(current->providers, provider) > 0;
  });
}

void Accounts::DeleteCurrent(Answered done) {
  Ask(done, [](AccountList& all) {
    CloudDocuments::ForgetAccount(all.current);
    // The id stays in current, but no account has it any more, so Current() answers as if nobody
    // were signed in.
    return std::erase_if(all.accounts, [&](const Account& a) { return a.id == all.current; }) > 0;
  });
}

}  // namespace services
