#pragma once

#include <string>
#include <vector>

#include "state/Price.h"
#include "ui/popups/Popup.h"

namespace engine {
class Label;
}

namespace vym {

enum class AdResult;

// A short list of what helps when something is missing: packs from the store, and a video.
class PackPanel : public Popup {
 public:
  static void Describe(engine::Description<PackPanel, Popup>& it);
  void Show() override;
  void Close() override;
  void OpenStore();
  virtual void WatchAVideo() = 0;

 protected:
  virtual bool HasVideo() const { return true; }
  // What is missing, and for how much of it the panel gives way.
  virtual Price Needed() const = 0;
  virtual std::string Message() const = 0;  // as it is read
  virtual std::vector<std::string> Order() const = 0;
  void EachFrame() override;

 private:
  void Tell(const std::string& action) const;
  engine::Ref<engine::Node> OffersParent, watchVideoObject;
  engine::Ref<engine::Label> messageText;
};

// Too few moves: two are enough to go on.
class OutOfMovesPopupScript : public PackPanel {
 public:
  static void Describe(engine::Description<OutOfMovesPopupScript, PackPanel>& it);
  void WatchAVideo() override;

 protected:
  Price Needed() const override { return {2, Reward::Type::MOVE}; }
  std::string Message() const override;
  std::vector<std::string> Order() const override;
};

// Too few coins for a hairstyle, which no video pays: it offers none.
class OutOfCoinsPopUpHair : public PackPanel {
 public:
  static void Describe(engine::Description<OutOfCoinsPopUpHair, PackPanel>& it);
  void SetInfo(int price, int tier);
  void WatchAVideo() override {}

 protected:
  bool HasVideo() const override { return false; }
  Price Needed() const override { return {price, Reward::Type::COIN}; }
  std::string Message() const override;
  std::vector<std::string> Order() const override;

 private:
  int price = 0, tier = 0;  // tier: a row of the offers, from 0
};

}  // namespace vym
