/*
 * Checks the digest, Base64 and UUID helpers against known values and against each other. MD5 is
 * fed whole and in pieces, and Base64 is run both ways, also on untidy input.
 */
#include "xlib/util/XLBase64.h"
#include "xlib/util/XLData.h"
#include "xlib/util/XLMD5.h"
#include "xlib/util/XLUUID.h"

#include <gtest/gtest.h>

#include <regex>

TEST(MD5, KnownDigests) {
    EXPECT_EQ(XLMD5::md5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(XLMD5::md5("message digest"), "f96b697d7cb7938d525a2f31aaf161d0");
    EXPECT_EQ(XLMD5::md5("12345678901234567890123456789012345678901234567890123456789012345678901234567890"),
              "57edf4a22be3c955ac49da2e2107b67a");
    // Without finalize there is no digest to show.
    EXPECT_EQ(XLMD5().hexdigest(), "");
}

TEST(MD5, PiecesGiveTheSameDigest) {
    std::string text(200, 'x');
    // MD5 works on blocks of 64 bytes and ends with a marker byte and an 8-byte length. So 55 is
    // the longest rest that still fits one block, and 56 needs another.
    for (size_t cut : {1, 55, 56, 63, 64, 65, 130}) {
        XLMD5 md5;
        md5.update(text.data(), cut);
        md5.update(text.data() + cut, text.size() - cut);
        // A second finalize must not change the digest.
        EXPECT_EQ(md5.finalize().finalize().hexdigest(), XLMD5::md5(text)) << cut;
    }
}

TEST(Base64, RoundTrip) {
    const char* cases[][2] = {{"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xFB\xEF\xFFz", "++//eg=="}};
    for (auto& [bytes, text] : cases) {
        // The old content shows that the output is replaced, not appended to.
        std::string out = "old";
        EXPECT_TRUE(XLBase64::encode(bytes, out));
        EXPECT_EQ(out, text);
        EXPECT_TRUE(XLBase64::decode(text, out));
        EXPECT_EQ(out, bytes);
    }
}

TEST(Base64, ReadsWhatServersSend) {
    // Blanks and line breaks are skipped, and reading stops at the first padding. A last group
    // that is neither full nor padded is dropped: "Zm9vYg" gives only "foo".
    const char* cases[][2] = {
        {"Zm\r\n9v Yg=\n=", "foob"}, {"Zm9vYg", "foo"}, {"Zm9v=Zm9v", "foo"}, {"Zm9", ""}, {"Zm9vY=", ""}, {"", ""},
    };
    for (auto& [text, bytes] : cases) {
        std::string out = "old";
        // An empty result counts as failure, and the output is cleared even then.
        EXPECT_EQ(XLBase64::decode(text, out), *bytes != 0) << text;
        EXPECT_EQ(out, bytes);
        XLData* data = XLBase64::decodeToData(text);
        EXPECT_EQ(data ? std::string(reinterpret_cast<char*>(data->getBytes()), data->getLength()) : "", bytes);
    }
    std::string out;
    // The bytes are E4 B8 89 E5 9B: one whole character and a cut one, which becomes a single
    // question mark.
    EXPECT_TRUE(XLBase64::decodeAndFixUTF8("5LiJ5Zs=", out));
    EXPECT_EQ(out, "三?");
}

TEST(UUID, IsAVersion4Text) {
    std::regex form("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}");
    std::string first = XLUUID::generateV4();
    EXPECT_TRUE(std::regex_match(first, form)) << first;
    // A seed that somebody sets does not repeat it.
    std::srand(1);
    std::string second = XLUUID::generateV4();
    std::srand(1);
    EXPECT_NE(second, XLUUID::generateV4());
}
