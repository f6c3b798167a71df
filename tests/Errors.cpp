#include "Errors.h"

#include <gtest/gtest.h>

#include <mutex>

#include "engine/app/Log.h"

namespace {

std::mutex errorsLock;
std::vector<std::string> errors;

struct ErrorsFail : testing::EmptyTestEventListener {
  ErrorsFail() {
    engine::Log::onError = [](const std::string& text) {
      std::lock_guard guard(errorsLock);
      errors.push_back(text);
    };
  }
  // By now the test's game has ended, too.
  void OnTestEnd(const testing::TestInfo&) override {
    for (const std::string& error : TakeErrors()) ADD_FAILURE() << "In the log: " << error;
  }
};
const bool errorsFail = (testing::UnitTest::GetInstance()->listeners().Append(new ErrorsFail), true);

}  // namespace

void ExpectErrors(const std::string& part) {
  std::lock_guard guard(errorsLock);
  auto isMeant = [&](const std::string& error) { return error.find(part) != error.npos; };
  EXPECT_GT(std::erase_if(errors, isMeant), 0u) << "no error in the log says: " << part;
}

std::vector<std::string> TakeErrors() {
  std::lock_guard guard(errorsLock);
  return std::exchange(errors, {});
}
