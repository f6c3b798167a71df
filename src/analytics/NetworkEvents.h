#pragma once

#include <string>

namespace vym {

class NetworkEvents {
 public:
  static void CloseNoInternetPopupEvent(const std::string& source, const std::string& button_name = "close");
};

}  // namespace vym
