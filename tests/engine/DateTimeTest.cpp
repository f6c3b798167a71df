/*
 * Checks that dates survive being written and read, that bad texts give no date, and that sums
 * stay within the first and last date. Parse turns times with an offset into UTC, while ParseLocal
 * gives the time of the device.
 */
#include "engine/text/DateTime.h"

#include <gtest/gtest.h>

#include "engine/app/Clock.h"

using engine::DateTime;

TEST(DateTime, TextsComeBackAsTheSameDate) {
  for (DateTime date :
       {*DateTime::Of(2025, 3, 7, 14, 5, 9), *DateTime::Of(2024, 2, 29), DateTime(), DateTime::Max()}) {
    EXPECT_EQ(DateTime::Parse(date.ToString()), date) << date.ToString();
  }
  EXPECT_EQ(DateTime::Of(2025, 3, 7, 14, 5, 9)->ToString(), "03/07/2025 14:05:09");
  // Unix time is in milliseconds here.
  EXPECT_EQ(DateTime::Of(2025, 3, 7)->ToUnix(), 1741305600000);
  EXPECT_EQ(DateTime::Of(2025, 3, 7, 23, 59, 59)->Date(), DateTime::Of(2025, 3, 7));
}

TEST(DateTime, WhatIsNoDateReadsAsNone) {
  for (const char* text : {"", "soon", "02/30/2025 00:00:00", "13/01/2025 00:00:00", "03/07/2025 24:00:00",
                           "03/07/2025 14:05:09 and more", "03/07", "2025-13-01", "03/07/2025 14"}) {
    EXPECT_FALSE(DateTime::Parse(text)) << text;
  }
}

TEST(DateTime, ReadsTheFormsThatServersAndTablesUse) {
  const std::pair<const char*, DateTime> cases[] = {
      {"3/7/2025", *DateTime::Of(2025, 3, 7)},
      {"2025-03-07", *DateTime::Of(2025, 3, 7)},
      {"2020-6-26T18:20", *DateTime::Of(2020, 6, 26, 18, 20)},
      {"2025-03-07T14:05:09.250Z", DateTime::Of(2025, 3, 7, 14, 5, 9)->AddSeconds(0.25)},
      {"2025-03-07T01:00:00+02:00", *DateTime::Of(2025, 3, 6, 23)},
      {"3/7/2025 12:05:00 AM", *DateTime::Of(2025, 3, 7, 0, 5)},
      {"3/7/2025 2:05 PM", *DateTime::Of(2025, 3, 7, 14, 5)},
  };
  for (const auto& [text, date] : cases) EXPECT_EQ(DateTime::Parse(text), date) << text;
  // Uses the entry with index 3, so new cases belong after it.
  EXPECT_EQ(cases[3].second.ToString("yyyy-MM-ddTHH:mm:ss.fffZ"), cases[3].first);
  EXPECT_EQ(DateTime::Max().ToString("yyyy-MM-dd"), "9999-12-31");
  EXPECT_EQ(engine::SpanText(3661, "hh:mm:ss"), "01:01:01");
  // Without a place for hours, the full hour is dropped and the minutes start again at zero.
  EXPECT_EQ(engine::SpanText(3600, "mm:ss"), "00:00");
}

TEST(DateTime, DaysAreCountedByMidnights) {
  DateTime evening = *DateTime::Of(2024, 12, 31, 23, 59), morning = evening.AddMinutes(2);
  // Only two minutes lie between 23:59 and 00:01, but also one midnight.
  EXPECT_EQ(morning.DaysSince(evening), 1);
  EXPECT_EQ(evening.DaysSince(morning), -1);
  EXPECT_EQ(morning.DayOfWeek(), 3);
  // Sums that would leave the range stop at its ends.
  EXPECT_EQ(DateTime::Max().AddDays(1e9), DateTime::Max());
  EXPECT_EQ(DateTime().AddHours(-1), DateTime());
}

TEST(DateTime, TheDeviceHasItsOwnTime) {
  engine::Clock::Simulate(DateTime::Of(2025, 3, 7, 23)->ToUnix(), 120);
  EXPECT_EQ(DateTime::Now(), DateTime::Of(2025, 3, 8, 1));
  EXPECT_EQ(DateTime::Max().ToLocal(), DateTime::Max());
  engine::PerLaunchBase::ResetAll();
  DateTime utc = *DateTime::Parse("2025-03-07T12:00:00Z");
  // Compared with ToLocal instead of a fixed hour, so that it holds in whatever zone the device
  // has.
  EXPECT_EQ(DateTime::ParseLocal("2025-03-07T14:00:00+02:00"), utc.ToLocal());
  EXPECT_EQ(DateTime::ParseLocal("2025-03-07 14:00:00"), DateTime::Of(2025, 3, 7, 14));
}
