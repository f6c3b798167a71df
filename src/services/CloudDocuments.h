#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "engine/tree/Action.h"

namespace services {

// The publisher's document store: documents with fields, in collections. Whoever is signed in reaches the
// documents under their own id and no others. Here each document is a file of the folder "cloud".
class CloudDocuments {
 public:
  enum class Answer { Done, NotThere, Failed, Refused };
  using Answered = engine::ActionWith<Answer>;
  // Of the fields that are there when a write arrives. It changes nothing, and is refused, when they aren't
  // what its sender expects.
  using Expected = std::function<bool(const engine::Json& fields)>;

  // Replaces all fields; makes the document when there is none.
  static void Set(const std::string& collection, const std::string& id, engine::Json fields, Answered done,
                  Expected expected = {});
  // Changes these fields of a document that exists.
  static void Update(const std::string& collection, const std::string& id, engine::Json fields,
                     std::vector<std::string> deletions, Answered done, Expected expected = {});
  static void Read(const std::string& collection, const std::string& id,
                   engine::ActionWith<Answer, engine::Json> done);
  static void Delete(const std::string& collection, const std::string& id, Answered done);
  // What the publisher does when an account ends.
  static void ForgetAccount(const std::string& id);
};

}  // namespace services
