#!/usr/bin/env python3
"""join.py OUT TABLE...: makes one table of the rooms' tables. A key stands in one of them only."""
import csv
import sys

out, tables = sys.argv[1], sorted(sys.argv[2:])
rows, home, header = [], {}, None
for table in tables:
    with open(table, encoding="utf-8", newline="") as file:
        head, *texts = csv.reader(file)
    if header is None:
        header = head
    if head != header:
        sys.exit(f"{table}:1: the languages are not those of {tables[0]}")
    for row in texts:
        if not row:
            continue
        if row[0] in home:
            sys.exit(f"{table}: {row[0]} stands in {home[row[0]]} already")
        if len(row) > len(header):
            sys.exit(f"{table}: {row[0]} has more cells than there are languages; commas stand in quotation marks")
        home[row[0]] = table
        rows.append(row)
with open(out, "w", encoding="utf-8", newline="") as file:
    csv.writer(file, lineterminator="\n").writerows([header, *rows])
