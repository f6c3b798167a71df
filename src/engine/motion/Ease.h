#pragma once

namespace engine {

// How a movement gathers and loses speed. Back ones go a little past their end.
enum class Ease {
  Linear,
  InSine,
  OutSine,
  InOutSine,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InExpo,
  OutExpo,
  InOutExpo,
  InBack,
  OutBack,
  InOutBack
};

// How far it has come, from 0 to 1, at a share of its time.
float Eased(Ease ease, float share);

}  // namespace engine
