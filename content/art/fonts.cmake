# The typefaces of the game's look and those that fill in for other scripts, from Debian's packages.
set(fonts
    opentype/cabin/Cabin-Regular.otf
    opentype/cabin/Cabin-Medium.otf
    opentype/cabin/Cabin-Bold.otf
    opentype/cabin/Cabin-Italic.otf
    opentype/cabin/Cabin-BoldItalic.otf
    truetype/quicksand/Quicksand-Bold.ttf
    truetype/noto/NotoSans-Regular.ttf
    truetype/noto/NotoSans-Bold.ttf
    truetype/noto/NotoSansArabic-Regular.ttf
    truetype/noto/NotoSansArabic-Bold.ttf
    truetype/noto/NotoSansThai-Regular.ttf
    truetype/noto/NotoSansThai-Bold.ttf
    truetype/noto/NotoSansDevanagari-Regular.ttf
    truetype/noto/NotoSansDevanagari-Bold.ttf
    opentype/noto/NotoSansCJK-Regular.ttc
    opentype/noto/NotoSansCJK-Bold.ttc)
list(TRANSFORM fonts PREPEND /usr/share/fonts/)
file(COPY ${fonts} DESTINATION ${CMAKE_BINARY_DIR}/content/Fonts)
