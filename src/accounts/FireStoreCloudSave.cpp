#include "accounts/FireStoreCloudSave.h"

#include "engine/app/Log.h"
#include "state/Saved.h"

using namespace engine;
using services::CloudDocuments;

namespace vym {

static constexpr const char* collection = "userdata";
// The account's document holds another progress than this device, and the player has not chosen yet.
static const OnDevice<bool> isUndecided{"cloud_undecided_{}"};

static Json ToField(const GameSaveData::Value& value) {
  return std::visit([](const auto& known) { return Json(known); }, value);
}

// Other versions and programs write there too: what isn't one of the game's values is passed over.
static SaveGame::Record FromFields(const Json& fields) {
  if (!fields.is_object()) return nullptr;
  auto record = std::make_shared<GameSaveData>();
  for (const auto& [key, field] : fields.items()) {
    bool isKnown =
        Failure::Guard("reading " + key + " of the cloud document", [&, &key = key, &field = field] {
          if (field.is_string()) {
            record->Put(key, field.get<std::string>());
          } else if (field.is_number_float()) {
            record->Put(key, field.get<float>());
          } else {
            int value = 0;
            FromJson(field.is_boolean() ? Json(int(field.get<bool>())) : field, value);  // in range
            record->Put(key, value);
          }
        });
    if (!isKnown) Log::Warning("the field {} of the cloud document was left out", key);
  }
  return record;
}

void FireStoreCloudSave::SetSaveAll(bool all) { saveAll = all ? lastRequest += 1 : 0; }

void FireStoreCloudSave::Init(OnInitProgress onInit) {
  status = State::INITIALIZED;
  onInit(Type::FIRESTORE, status);
}

void FireStoreCloudSave::Save(Record record, OnSaveProgress onSave) {
  FirestoreWriteCalls += 1;
  if (!isAsked) Compare();
  KeepCopy(*record);
  if (isWriting) {
    waiting = record;
  } else if (isKnown) {
    Write(record);
  }
  onSave(Type::FIRESTORE);
}

void FireStoreCloudSave::Write(Record record) {
  Sent sent{record, record->dirtyList.size(), record->deleteList.size(), saveAll};
  ActionWith<Answer> done{this, &FireStoreCloudSave::OnWritten, id, sent};
  Json fields = Json::object();
  std::vector<std::string> deletions;
  if (sent.wholeRequest) {
    for (const auto& [key, value] : record->Values()) fields[key] = ToField(value);
    isWriting = true;
    return CloudDocuments::Set(collection, id, std::move(fields), done);
  }
  for (const auto* keys : {&record->dirtyList, &record->deleteList}) {
    for (const std::string& key : *keys) {
      if (const GameSaveData::Value* value = record->Find(key)) {
        fields[key] = ToField(*value);
      } else {
        deletions.push_back(key);
      }
    }
  }
  if (fields.empty() && deletions.empty()) return;
  isWriting = true;
  CloudDocuments::Update(collection, id, std::move(fields), std::move(deletions), done);
}

void FireStoreCloudSave::OnWritten(std::string to, Sent sent, Answer answer) {
  if (to != id) return;  // another player has signed in meanwhile
  isWriting = false;
  Record next = std::exchange(waiting, nullptr);
  if (answer == Answer::Done) {
    sent.record->ForgetChanges(sent.dirty, sent.deleted);
    if (sent.wholeRequest && sent.wholeRequest == saveAll) SetSaveAll(false);
    KeepCopy(next ? *next : *sent.record);
  } else if (answer == Answer::NotThere) {
    SetSaveAll(true);
  }
  if (next) Write(next);
}

static void SetUndecided(const std::string& id, bool undecided) {
  isUndecided.Of(id) = undecided;
  In(Store::Device).SaveLocal();
}

void FireStoreCloudSave::Compare() {
  isAsked = true;
  if (!lastKnown) {
    if (isUndecided.Of(id)) return;
    lastKnown = LastCopy();
  }
  isWriting = true;
  SetUndecided(id, true);  // also when the game ends before the answer
  CloudDocuments::Read(collection, id, {this, &FireStoreCloudSave::OnCompared, id});
}

void FireStoreCloudSave::OnCompared(std::string from, Answer answer, Json fields) {
  if (from != id) return;
  isWriting = false;
  Record next = std::exchange(waiting, nullptr);
  if (answer == Answer::Failed) {
    isAsked = false;  // the next save asks again
    return;
  }
  Record record = answer == Answer::Done ? FromFields(fields) : nullptr;
  isKnown = answer == Answer::NotThere || (lastKnown && record && lastKnown->IsChangeOf(*record));
  if (!isKnown) return Log::Warning("the cloud holds another progress of this player; it is left alone");
  SetUndecided(id, false);
  if (next) Write(next);
}

void FireStoreCloudSave::Load(OnLoadProgress onLoad) {
  isAsked = true;
  if (isUndecided.Of(id)) return onLoad({DataFiles::Answer::Failed, nullptr});
  SetSaveAll(true);
  CloudDocuments::Read(collection, id, {this, &FireStoreCloudSave::OnRead, id, onLoad});
}

void FireStoreCloudSave::OnRead(std::string from, OnLoadProgress onLoad, Answer answer, Json fields) {
  using enum DataFiles::Answer;
  if (from != id) return;
  Record record = answer == Answer::Done ? FromFields(fields) : nullptr;
  isKnown = record || answer == Answer::NotThere;
  if (record) SetSaveAll(false);
  if (!isKnown) Log::Error("the progress in the cloud cannot be read; nothing is written there");
  onLoad({record ? Found : isKnown ? NotThere : Failed, record});
}

void FireStoreCloudSave::Delete(ActionWith<bool> onDelete) {
  DataFiles::Delete(CopyFile());
  SetUndecided(id, false);
  auto answered = [](ActionWith<bool> onDelete, Answer answer) { onDelete(answer == Answer::Done); };
  CloudDocuments::Delete(collection, id, ActionWith<Answer>::Free(answered, onDelete));
}

void FireStoreCloudSave::UpdateConfig(const CloudSaveConfig& config) {
  id = config.ID;
  isKnown = isAsked = isWriting = false;
  waiting = lastKnown = nullptr;
  SetSaveAll(true);
}

std::string FireStoreCloudSave::CopyFile() const { return "lastknown/" + FileOf(id); }

bool FireStoreCloudSave::Knows(const std::string& id) {
  return !FileOf(id).empty() &&
         DataFiles::Read("lastknown/" + FileOf(id)).answer != DataFiles::Answer::NotThere;
}

void FireStoreCloudSave::KeepCopy(const GameSaveData& record) const {
  if (FileOf(id).empty()) return;
  DataFiles::Write(CopyFile(), [data = record] { return data.ToText(GameSaveData::Dirty::Told); });
}

SaveGame::Record FireStoreCloudSave::LastCopy() { return LoadedSave::FromFile(CopyFile()).data; }

}  // namespace vym
