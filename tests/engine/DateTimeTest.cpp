#include "engine/DateTime.h"

#include <gtest/gtest.h>

using engine::DateTime;

TEST(DateTime, TextsComeBackAsTheSameDate) {
  for (DateTime date :
       {*DateTime::Of(2025, 3, 7, 14, 5, 9), *DateTime::Of(2024, 2, 29), DateTime(), DateTime::Max()}) {
    EXPECT_EQ(DateTime::Parse(date.ToString()), date) << date.ToString();
  }
  EXPECT_EQ(DateTime::Of(2025, 3, 7, 14, 5, 9)->ToString(), "03/07/2025 14:05:09");
  EXPECT_EQ(DateTime::Of(2025, 3, 7)->ToUnix(), 1741305600000);
  EXPECT_EQ(DateTime::Of(2025, 3, 7, 23, 59, 59)->Date(), DateTime::Of(2025, 3, 7));
}

TEST(DateTime, WhatIsNoDateReadsAsNone) {
  for (const char* text : {"", "soon", "02/30/2025 00:00:00", "13/01/2025 00:00:00", "03/07/2025 24:00:00",
                           "03/07/2025 14:05:09 and more", "03/07/2025"}) {
    EXPECT_FALSE(DateTime::Parse(text)) << text;
  }
}
