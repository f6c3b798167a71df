#pragma once

#include "accounts/SaveGame.h"
#include "engine/app/PerLaunch.h"
#include "services/CloudDocuments.h"

namespace vym {

// Keeps the progress of a signed-in player in their cloud document, one field for each key: all of it the
// first time, then what has changed. One write is under way at a time; what comes meanwhile follows.
//
// Nothing is written before the document has been read, or is known not to exist, nor once another device has
// gone on there (Headway): that is for AccountProgress to decide. At every save this device keeps a copy,
// with what the cloud has not heard of.
class FireStoreCloudSave : public SaveGame {
 public:
  explicit FireStoreCloudSave(const CloudSaveConfig& config);
  void Init(OnInitProgress onInit) override;
  void Save(Record record, OnSaveProgress onSave) override;
  void Load(OnLoadProgress onLoad) override;
  void Delete(engine::ActionWith<bool> onDelete) override;
  void UpdateConfig(const CloudSaveConfig& config) override;
  Record LastCopy() override;

  // Without becoming its backend: the document of whoever is signed in, and all of it written anew, unless
  // another device has gone on from the former one.
  static void Read(const std::string& id, OnLoadProgress onLoad);
  static void Replace(const std::string& id, Record record, Record former, engine::ActionWith<bool> onDone);

  // The progress of this account that this device saw last.
  static Record LastKnown(const std::string& id);
  static void ForgetLastKnown(const std::string& id);
  // What is played here from now on doesn't go back to theirs.
  static void ForgetOthers(const std::string& id);

  // The next save replaces the whole document.
  static void SetSaveAll(bool all);
  // Since the launch.
  static inline engine::PerLaunch<int> FirestoreWriteCalls{0};

 private:
  using Answer = services::CloudDocuments::Answer;
  struct Sent {
    Record record;
    size_t dirty, deleted;  // how much of its lists
    int wholeRequest;       // 0 when only changes were sent
    std::string headway;
    void Arrived() const;
  };
  bool Write(Record record);
  void OnWritten(std::string to, Sent sent, int number, Answer answer);
  void OnRead(std::string from, OnLoadProgress onLoad, LoadedSave loaded);

  std::string id;
  bool isKnown = false;                // whether there is a document, and what it holds
  std::optional<double> writingSince;  // none while nothing is on its way
  int writes = 0;
  Record waiting;  // to be written next
  // Counts the requests for a whole document; 0 while changes will do.
  static inline engine::PerLaunch<int> saveAll{0}, lastRequest{0};
};

}  // namespace vym
