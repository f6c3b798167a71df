#pragma once

namespace vym {

// The jar in which the pet of the current story saves coins for the player: some at certain save points of
// each chapter. Full, it can be emptied into the wallet. All of it is read and written in the synced store.
class PetJar {
 public:
  // Stories without one have no pet either.
  static bool IsThere();

  static int Coins();
  static int Percent();  // 100: it is full
  static bool IsFull() { return Percent() >= 100; }
  // Whole fillings; the rest stays in the jar.
  static int Claimable();

  // So many save points has the chapter now. What that brings is saved at once, and comes only once: not
  // after a rewind, nor when the chapter is read again, unless on another track. Says how much.
  static int Award(int savePoints);
  // Whoever takes coins out pays them; the next save keeps both.
  static void Take(int coins);
};

}  // namespace vym
