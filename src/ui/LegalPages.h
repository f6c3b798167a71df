#pragma once

namespace vym {

// What the publisher promises, on its website.
class LegalPages {
 public:
  static void OpenTermsOfService();
  static void OpenPrivacyPolicy();
};

}  // namespace vym
