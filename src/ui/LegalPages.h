#pragma once

#include <string>

namespace vym {

// What the publisher promises, on its website.
class LegalPages {
 public:
  static void OpenTermsOfService();
  static void OpenPrivacyPolicy();
  // "terms-of-service" or "privacy-policy", for whoever tells it their own way.
  static void Open(const std::string& page);
};

}  // namespace vym
