#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace vym {

// Reads a table record by record. Cells stand between commas; quotes keep commas and line ends inside a cell,
// and two of them stand for one. "\n" written out is a line break.
class CSVReader {
 public:
  explicit CSVReader(std::string_view bytes) : buffer(bytes) {}

  // The cells of the next record; none at the end, or when a quoted cell never ends.
  std::optional<std::vector<std::string>> ReadCSV();

 private:
  std::optional<std::string> ReadLine(bool skipEmptyLines);

  std::string_view buffer;
  size_t offset = 0;
};

}  // namespace vym
