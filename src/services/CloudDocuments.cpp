/*
 * Keeps JSON documents as files, one for each collection and id. Set, Update, Read and Delete go
 * through Reach, which checks the service, the network and the signed-in account, then hands on a
 * file name, or an empty one when the document may not be reached. ReadDocument turns that name
 * into fields and an answer, with Failed for the empty name. ForgetAccount asks nobody and deletes
 * at once.
 */
#include "services/CloudDocuments.h"

#include "engine/files/DataFiles.h"
#include "services/Accounts.h"
#include "services/Network.h"

using namespace engine;

namespace services {

namespace {
std::string FileOf(const std::string& collection, const std::string& name) {
  return fmt::format("cloud/{}/{}.json", collection, name);
}

// When the service can be reached, does the work with the document's file.
template <class Work>
void Reach(const std::string& collection, const std::string& id, Work work) {
  StandIn::Answer("cloud", [collection, id, work](Outcome outcome) {
    auto name = DataFiles::SafeName(id);
    // Looked up when the answer comes, so whoever signed out in the meantime reaches nothing.
    auto account = Accounts::Current();
    // The id itself is compared, while the path is built from its safe form. An id that has no
    // safe form is turned away as well.
    bool isOwn = name && account && account->id == id;
    bool works = outcome == Outcome::Success && Network::Reachable() && isOwn;
    work(works ? FileOf(collection, *name) : "");
  });
}

std::pair<CloudDocuments::Answer, Json> ReadDocument(const std::string& file) {
  using enum CloudDocuments::Answer;
  if (file.empty()) return {Failed, Json()};
  auto content = DataFiles::Read(file);
  if (content.answer == DataFiles::Answer::NotThere) return {NotThere, Json()};
  Json fields = ParseOutside(content.text);
  // The braces evaluate from left to right, so the fields are looked at before they are moved out.
  return {fields.is_object() ? Done : Failed, std::move(fields)};
}
}  // namespace

void CloudDocuments::Set(const std::string& collection, const std::string& id, Json fields, Answered done,
                         Expected expected) {
  Reach(collection, id, [fields = std::move(fields), done, expected](const std::string& file) {
    if (file.empty()) return done(Answer::Failed);
    auto [answer, former] = ReadDocument(file);
    // Only a document that could be read is put to expected; when there is none yet, Set makes it
    // without asking.
    if (expected && answer == Answer::Done && !expected(former)) return done(Answer::Refused);
    DataFiles::Write(file, fields.dump());
    done(Answer::Done);
  });
}

void CloudDocuments::Update(const std::string& collection, const std::string& id, Json changes,
                            std::vector<std::string> deletions, Answered done, Expected expected) {
  Reach(collection, id, [changes = std::move(changes), deletions, done, expected](const std::string& file) {
    // An empty file name needs no test here: it comes back as Failed and goes on to done. NotThere
    // does too, so Update doesn't make a document.
    auto [answer, fields] = ReadDocument(file);
    if (answer == Answer::Done && expected && !expected(fields)) answer = Answer::Refused;
    if (answer == Answer::Done) {
      // Deletions come last, so a name in both is gone. Fields {"a":1,"b":2} with the change
      // {"b":3} and the deletion "a" become {"b":3}. A nested object is replaced whole, not
      // merged.
      fields.update(changes);
      for (const std::string& name : deletions) fields.erase(name);
      DataFiles::Write(file, fields.dump());
    }
    done(answer);
  });
}

void CloudDocuments::Read(const std::string& collection, const std::string& id,
                          ActionWith<Answer, Json> done) {
  Reach(collection, id, [done](const std::string& file) {
    auto [answer, fields] = ReadDocument(file);
    done(answer, std::move(fields));
  });
}

void CloudDocuments::Delete(const std::string& collection, const std::string& id, Answered done) {
  Reach(collection, id, [done](const std::string& file) {
    if (!file.empty()) DataFiles::Delete(file);
    // Done means that the document could be reached, also when there was none to delete.
    done(file.empty() ? Answer::Failed : Answer::Done);
  });
}

void CloudDocuments::ForgetAccount(const std::string& id) {
  // Needs no signed-in account, and touches the collection "userdata" alone.
  if (auto name = DataFiles::SafeName(id)) DataFiles::Delete(FileOf("userdata", *name));
}

}  // namespace services
