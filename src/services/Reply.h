#pragma once

#include <memory>
#include <optional>

#include "engine/app/Clock.h"
#include "engine/tree/Action.h"
#include "engine/tree/Task.h"

namespace services {

// A task's way to wait for a service:
//   Reply<std::string> id;
//   Backend::InstallationId(id);
//   co_await id.Within(10);
//   if (id) Use(*id);
template <class T>
class Reply {
 public:
  operator engine::ActionWith<T>() const {
    return engine::ActionWith<T>::Free([](Reply reply, T value) { *reply.value = std::move(value); }, *this);
  }

  // Real seconds.
  auto Within(double seconds) const {
    return engine::Until([value = value, end = engine::Clock::Real() + seconds] {
      return value->has_value() || engine::Clock::Real() >= end;
    });
  }
  explicit operator bool() const { return value->has_value(); }
  const T& operator*() const { return **value; }

 private:
  std::shared_ptr<std::optional<T>> value = std::make_shared<std::optional<T>>();
};

}  // namespace services
