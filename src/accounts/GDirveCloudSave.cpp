/*
 * Reads, writes and deletes one saved game through GameServices, with status as the gate. Init
 * opens it with a trial read whose text is ignored. Save and Delete work only while status is
 * INITIALIZED, and Load closes the gate until OnRead has judged the answer.
 */
#include "accounts/GDirveCloudSave.h"

#include "engine/text/DateTime.h"

using namespace engine;
using services::GameServices;
using services::Outcome;

namespace vym {

void GDirveCloudSave::Init(OnInitProgress onInit) {
  GameServices::ReadSavedGame(id, {this, &GDirveCloudSave::OnOpened, onInit});
}

void GDirveCloudSave::OnOpened(OnInitProgress onInit, Outcome outcome, std::optional<std::string>) {
  status = outcome == Outcome::Success ? State::INITIALIZED : State::FAILED;
  onInit(Type::GPGS, status);
}

void GDirveCloudSave::Save(Record record, OnSaveProgress onSave) {
  if (status != State::INITIALIZED) return;
  DateTime now = DateTime::Now();
  // The record is copied into the function, so what is played later doesn't change the text.
  // onSave follows at once, without the outcome of the write.
  GameServices::WriteSavedGame(
      id, [data = *record] { return data.ToText(); }, "Saved game at " + now.ToString(), now - now.Date());
  onSave(Type::GPGS);
}

void GDirveCloudSave::Load(OnLoadProgress onLoad) {
  if (status != State::INITIALIZED) return onLoad({DataFiles::Answer::Failed, nullptr});
  status = State::IN_PROGRESS;  // what is being read is not written over
  GameServices::ReadSavedGame(id, {this, &GDirveCloudSave::OnRead, onLoad});
}

void GDirveCloudSave::OnRead(OnLoadProgress onLoad, Outcome outcome, std::optional<std::string> text) {
  using enum DataFiles::Answer;
  auto data = text ? GameSaveData::Parse(*text) : std::nullopt;
  // Success without a text means that nothing is saved yet, and saving may begin. A text that
  // can't be parsed counts as Failed, and status then keeps Save from writing over it.
  bool isKnown = outcome == Outcome::Success && (data || !text);
  status = isKnown ? State::INITIALIZED : State::FAILED;
  onLoad({!isKnown ? Failed
          : data   ? Found
                   : NotThere,
          data ? std::make_shared<GameSaveData>(std::move(*data)) : nullptr});
}

void GDirveCloudSave::Delete(ActionWith<bool> onDelete) {
  if (status != State::INITIALIZED) return;
  auto answered = [](ActionWith<bool> onDelete, Outcome outcome) { onDelete(outcome == Outcome::Success); };
  GameServices::DeleteSavedGame(id, ActionWith<Outcome>::Free(answered, onDelete));
}

}  // namespace vym
