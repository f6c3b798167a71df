#pragma once

#include <string>
#include <vector>

// An error in the log fails the test that has caused it. A test that provokes errors says so afterwards, by a
// part of their text; there must be some.
void ExpectErrors(const std::string& part);
// Those that nobody has expected yet, for a test that judges them by itself.
std::vector<std::string> TakeErrors();
