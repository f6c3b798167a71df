#include "accounts/FireStoreCloudSave.h"

#include "accounts/Headway.h"
#include "engine/app/Clock.h"
#include "engine/app/Contains.h"
#include "engine/app/Log.h"

using namespace engine;
using services::CloudDocuments;

namespace vym {

static constexpr const char* collection = "userdata";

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

// --- What this device knows of an account

static std::string CopyFile(const std::string& id) { return "lastknown/" + SaveGame::FileOf(id); }

static void KeepCopy(const std::string& id, const GameSaveData& record) {
  if (SaveGame::FileOf(id).empty()) return;
  DataFiles::Write(CopyFile(id), [data = record] { return data.ToText(GameSaveData::Dirty::Told); });
}

SaveGame::Record FireStoreCloudSave::LastKnown(const std::string& id) {
  return FileOf(id).empty() ? nullptr : LoadedSave::FromFile(CopyFile(id)).data;
}

void FireStoreCloudSave::ForgetLastKnown(const std::string& id) { DataFiles::Delete(CopyFile(id)); }

void FireStoreCloudSave::ForgetOthers(const std::string& id) {
  for (const std::string& name : DataFiles::NamesIn("lastknown")) {
    if (name != FileOf(id)) DataFiles::Delete("lastknown/" + name);
  }
}

SaveGame::Record FireStoreCloudSave::LastCopy() { return LastKnown(id); }

// --- The document

static void TellRead(SaveGame::OnLoadProgress onLoad, CloudDocuments::Answer answer, Json fields) {
  using enum DataFiles::Answer;
  SaveGame::Record record = answer == CloudDocuments::Answer::Done ? FromFields(fields) : nullptr;
  if (record) record->inCloud = {Headway::Of(record)};
  bool isKnown = record || answer == CloudDocuments::Answer::NotThere;
  onLoad({record ? Found : isKnown ? NotThere : Failed, record});
}

void FireStoreCloudSave::Read(const std::string& id, OnLoadProgress onLoad) {
  CloudDocuments::Read(collection, id, ActionWith<Answer, Json>::Free(&TellRead, onLoad));
}

static Json AllFields(const GameSaveData& record) {
  Json fields = Json::object();
  for (const auto& [key, value] : record.Values()) fields[key] = ToField(value);
  return fields;
}

// No other device has gone on there since.
static bool IsExpected(const std::vector<std::string>& inCloud, const Json& there) {
  Json counted = Json::object();
  for (const auto& [key, field] : there.items()) {
    if (Headway::Counts(key)) counted[key] = field;
  }
  return inCloud.empty() || Contains(inCloud, Headway::Of(FromFields(counted)));
}

// The copy comes first: should the game end before the answer, the document is known again by it.
void FireStoreCloudSave::Replace(const std::string& id, Record record, Record former,
                                 ActionWith<bool> onDone) {
  std::string headway = Headway::Of(record);
  GameSaveData copy = *record;
  copy.ForgetChanges(copy.dirtyList.size(), copy.deleteList.size());
  copy.inCloud = {"", headway};
  KeepCopy(id, copy);
  Sent sent{record, record->dirtyList.size(), record->deleteList.size(), 0, headway};
  auto written = [](Sent sent, ActionWith<bool> onDone, Answer answer) {
    if (answer == Answer::Done) sent.Arrived();
    onDone(answer == Answer::Done);
  };
  std::vector<std::string> inCloud{former ? Headway::Of(former) : ""};
  auto expected = [inCloud](const Json& there) { return IsExpected(inCloud, there); };
  CloudDocuments::Set(collection, id, AllFields(*record), ActionWith<Answer>::Free(written, sent, onDone),
                      expected);
}

// --- As the backend

FireStoreCloudSave::FireStoreCloudSave(const CloudSaveConfig& config) : SaveGame(Type::FIRESTORE) {
  UpdateConfig(config);
}

void FireStoreCloudSave::UpdateConfig(const CloudSaveConfig& config) {
  id = config.ID;
  isKnown = config.isRead;
  writingSince.reset();
  writes += 1;  // what is still on its way belongs to what was played before
  waiting = nullptr;
  status = State::INITIALIZED;
  SetSaveAll(!isKnown);
}

void FireStoreCloudSave::SetSaveAll(bool all) { saveAll = all ? lastRequest += 1 : 0; }

void FireStoreCloudSave::Init(OnInitProgress onInit) {
  status = State::INITIALIZED;
  onInit(Type::FIRESTORE, status);
}

void FireStoreCloudSave::Save(Record record, OnSaveProgress onSave) {
  FirestoreWriteCalls += 1;
  constexpr double longestWrite = 30;  // seconds; what takes longer is not answered any more
  bool isWriting = writingSince && Clock::Real() - *writingSince < longestWrite;
  if (isWriting) waiting = record;
  if (isWriting || !Write(record)) KeepCopy(id, *record);
  onSave(Type::FIRESTORE);
}

// What the cloud may have once this is sent.
static void Remember(GameSaveData& record, const std::string& headway) {
  constexpr size_t most = 50;  // without any answer
  std::vector<std::string>& inCloud = record.inCloud;
  if (inCloud.empty()) inCloud.push_back("");  // nobody knows
  if (!Contains(inCloud, headway)) inCloud.push_back(headway);
  if (inCloud.size() > most) inCloud.erase(inCloud.begin() + 1);
}

bool FireStoreCloudSave::Write(Record record) {
  if (!isKnown || status == State::CONFLICT) return false;
  Json fields = saveAll ? AllFields(*record) : Json::object();
  std::vector<std::string> deletions;
  for (const auto* keys : {&record->dirtyList, &record->deleteList}) {
    for (const std::string& key : *keys) {
      if (const GameSaveData::Value* value = record->Find(key)) {
        fields[key] = ToField(*value);
      } else {
        deletions.push_back(key);
      }
    }
  }
  if (fields.empty() && deletions.empty()) return false;
  Sent sent{record, record->dirtyList.size(), record->deleteList.size(), saveAll, Headway::Of(record)};
  auto expected = [inCloud = record->inCloud](const Json& there) { return IsExpected(inCloud, there); };
  Remember(*record, sent.headway);
  KeepCopy(id, *record);  // first: should the game end before the answer, this write is known again by it
  writingSince = Clock::Real();
  ActionWith<Answer> done{this, &FireStoreCloudSave::OnWritten, id, sent, ++writes};
  if (sent.wholeRequest) {
    CloudDocuments::Set(collection, id, std::move(fields), done, expected);
  } else {
    CloudDocuments::Update(collection, id, std::move(fields), std::move(deletions), done, expected);
  }
  return true;
}

void FireStoreCloudSave::Sent::Arrived() const {
  record->ForgetChanges(dirty, deleted);
  record->inCloud = {headway};
}

void FireStoreCloudSave::OnWritten(std::string to, Sent sent, int number, Answer answer) {
  if (to != id || number != writes) return;  // another player has signed in meanwhile, or it came too late
  writingSince.reset();
  Record next = std::exchange(waiting, nullptr);
  if (answer == Answer::Done) {
    sent.Arrived();
    if (sent.wholeRequest && sent.wholeRequest == saveAll) SetSaveAll(false);
    KeepCopy(id, next ? *next : *sent.record);
  } else if (answer == Answer::NotThere) {
    SetSaveAll(true);
  } else if (answer == Answer::Refused) {
    status = State::CONFLICT;
  }
  if (next) Write(next);
}

void FireStoreCloudSave::Load(OnLoadProgress onLoad) {
  SetSaveAll(true);
  Read(id, {this, &FireStoreCloudSave::OnRead, id, onLoad});
}

void FireStoreCloudSave::OnRead(std::string from, OnLoadProgress onLoad, LoadedSave loaded) {
  if (from != id) return;
  isKnown = loaded.answer != DataFiles::Answer::Failed;
  if (loaded.data) SetSaveAll(false);
  if (!isKnown) Log::Error("the progress in the cloud cannot be read; nothing is written there");
  onLoad(loaded);
}

void FireStoreCloudSave::Delete(ActionWith<bool> onDelete) {
  ForgetLastKnown(id);
  auto answered = [](ActionWith<bool> onDelete, Answer answer) { onDelete(answer == Answer::Done); };
  CloudDocuments::Delete(collection, id, ActionWith<Answer>::Free(answered, onDelete));
}

}  // namespace vym
