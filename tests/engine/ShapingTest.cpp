#include <gtest/gtest.h>

#include "engine/text/Shaping.h"

using engine::Shaping;

TEST(Shaping, JoinsLettersAndTurnsThemRound) {
  struct Case {
    const char* text;
    const char* shown;
  };
  for (Case c : {
           Case{"سلام", "ﻡﻼﺳ"},
           Case{"plain text", "plain text"},
           Case{"", ""},
           Case{"فصل 3", "٣ ﻞﺼﻓ"},
           Case{"سلام\nفصل", "ﻞﺼﻓ\nﻡﻼﺳ"},
           Case{"<b>سلام</b> فصل", "ﻞﺼﻓ <b>ﻡﻼﺳ</b>"},
           Case{"Maya. سلام فصل!", "!ﻞﺼﻓ ﻡﻼﺳ .Maya"},
           Case{"The word سلام.", "The word ﻡﻼﺳ."},
           Case{"سلام\n+5", "+5\nﻡﻼﺳ"},
           Case{"سلام {wi} فصل", "ﻞﺼﻓ {wi} ﻡﻼﺳ"},
       }) {
    EXPECT_EQ(Shaping::ForDisplay(c.text), c.shown) << c.text;
  }
  EXPECT_EQ(Shaping::ForDisplay("فصل 3", {.arabicDigits = false}), "3 ﻞﺼﻓ");
  EXPECT_EQ(Shaping::ForDisplay("سَلام", {.keepMarks = false}), "ﻡﻼﺳ");
}
