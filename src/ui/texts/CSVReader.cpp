#include "ui/texts/CSVReader.h"

#include "engine/text/Letters.h"

namespace vym {

std::optional<std::string> CSVReader::ReadLine(bool skipEmptyLines) {
  while (skipEmptyLines && offset < buffer.size() && static_cast<unsigned char>(buffer[offset]) < 0x20)
    ++offset;
  if (offset >= buffer.size()) return std::nullopt;
  size_t end = std::min(buffer.find_first_of("\r\n", offset), buffer.size());
  std::string line(buffer.substr(offset, end - offset));
  offset = end + (buffer.substr(end, 2) == "\r\n" ? 2 : 1);
  engine::Letters::Replace(line, "\\n", "\n");
  return line;
}

std::optional<std::vector<std::string>> CSVReader::ReadCSV() {
  auto line = ReadLine(true);
  if (!line) return std::nullopt;
  std::vector<std::string> cells;
  std::string cell;
  bool quoted = false;
  for (size_t i = 0;; ++i) {
    if (i >= line->size()) {
      if (!quoted) break;
      auto next = ReadLine(false);  // the cell goes on in the next line
      if (!next) return std::nullopt;
      cell += '\n';
      line = std::move(next);
      i = size_t(-1);
      continue;
    }
    char c = (*line)[i];
    if (!quoted && c == ',') {
      cells.push_back(std::exchange(cell, ""));
    } else if (!quoted && c == '"') {
      quoted = true;
      cell.clear();
    } else if (quoted && c == '"') {
      if (i + 1 < line->size() && (*line)[i + 1] == '"') {
        cell += '"';
        ++i;
        continue;
      }
      quoted = false;
      cells.push_back(std::exchange(cell, ""));
      if (i + 1 >= line->size()) return cells;
      if ((*line)[i + 1] == ',') ++i;
    } else {
      cell += c;
    }
  }
  if (!cell.empty()) cells.push_back(std::move(cell));
  return cells;
}

}  // namespace vym
