/*
 * Checks the reading of big-endian numbers and length-prefixed texts, what a stream gives once its
 * bytes run out, and the cache of whole files. Inputs are byte strings written to a temporary file
 * from which a stream is made. After a short read the stream answers with zeros, empty texts or -1
 * and reports itself cut off, so callers can check once at the end.
 */
#include "xlib/util/XLDataInputStream.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/util/XLDataCache.h"

#include <gtest/gtest.h>

#include <fstream>

namespace {

XLDataInputStream* streamOf(const std::string& bytes) {
    std::string path = testing::TempDir() + "XLDataInputStreamTest";
    std::ofstream(path, std::ios::binary) << bytes;
    XLDataInputStream* stream = XLDataInputStream::createWithFile(path);
    // The file is gone before the first read, so the stream must not need its path again.
    std::remove(path.c_str());
    return stream;
}

// The length takes two bytes, the higher one first: 200 bytes give 0x00 0xC8.
std::string textOf(const std::string& bytes) { return {static_cast<char>(bytes.size() >> 8), static_cast<char>(bytes.size())}; }

TEST(DataInputStream, ReadsNumbersHighestByteFirst) {
    using namespace std::string_literals;
    // The s suffix keeps the zero bytes, at which a plain C string would end.
    XLDataInputStream* stream = streamOf("\x80\0\x80\0\xFF\xFF\xFF\xFE\xFF\0\0\0\0\0\0\x01\xC8\xC8\x01\0"s);
    EXPECT_EQ(stream->readShort(), -32768);
    EXPECT_EQ(stream->readUnsignedShort(), 32768);
    EXPECT_EQ(stream->readInt(), -2);
    EXPECT_EQ(stream->readLong(), -72057594037927935);
    EXPECT_EQ(stream->readByte(), -56);
    EXPECT_EQ(stream->readUnsignedByte(), 200);
    EXPECT_TRUE(stream->readBoolean());
    EXPECT_FALSE(stream->readBoolean());
    EXPECT_FALSE(stream->isCutOff());
}

TEST(DataInputStream, ReadsTexts) {
    using namespace std::string_literals;
    // The 200 letters need a length byte above 127, which must not be read as negative. A
    // surrogate pair of two three-byte groups becomes one character, C0 80 ends the text, and each
    // broken byte becomes one question mark.
    std::string cases[][2] = {
        {"", ""},
        {std::string(200, 'x'), std::string(200, 'x')},
        {"a\xC3\xA9三", "aé三"},
        {"\xED\xA0\xBD\xED\xB8\x80", "😀"},
        {"a\xC0\x80z", "a"},
        {"\x80\xF0z\xE4\xB8", "??z??"},
    };
    std::string file;
    for (auto& [bytes, text] : cases) file += textOf(bytes) + bytes;
    XLDataInputStream* stream = streamOf(file);
    for (auto& [bytes, text] : cases) EXPECT_EQ(stream->readUTF()->getText(), text);
    EXPECT_FALSE(stream->isCutOff());
}

TEST(DataInputStream, GivesNothingPastTheEnd) {
    for (XLDataInputStream* stream : {streamOf("\x7F"), XLDataInputStream::createWithFile("/no/such/file")}) {
        // One byte is too few for a short: the result is 0 and not 0x7F00, and the lone byte
        // cannot be read afterwards either.
        EXPECT_EQ(stream->readUnsignedShort(), 0);
        EXPECT_TRUE(stream->isCutOff());
        EXPECT_EQ(stream->readInt(), 0);
        EXPECT_EQ(stream->readUnsignedByte(), -1);
        EXPECT_FALSE(stream->readBoolean());
        EXPECT_EQ(stream->readUTF()->getText(), "");
        EXPECT_EQ(stream->skipBytes(5), 0);
    }

    XLDataInputStream* stream = streamOf("abcd");
    EXPECT_EQ(stream->skipBytes(1), 1);
    char buffer[4] = "xxx";
    // The length 9 is cut to the 3 places behind offset 1. Exactly "bcd" is taken, so the stream
    // is not cut off.
    stream->readFully(buffer, 4, 1, 9);
    EXPECT_EQ(std::string(buffer, 4), "xbcd");
    EXPECT_FALSE(stream->isCutOff());
    EXPECT_EQ(stream->skipBytes(INT_MAX), 0);
    EXPECT_TRUE(stream->isCutOff());

    stream = streamOf("ab");
    // Places for which no bytes are left are filled with zeros, over the old content.
    stream->readFully(buffer, 4);
    EXPECT_EQ(std::string(buffer, 4), std::string("ab\0\0", 4));
    EXPECT_TRUE(stream->isCutOff());
    stream->close();
    EXPECT_EQ(stream->readUnsignedByte(), -1);
}

TEST(DataCache, KeepsWholeFilesOfABundle) {
    std::string name = "XLDataCacheTest.dat", before = Files::get().writablePath();
    Files::get().setWritablePath(testing::TempDir());
    std::string path = XLBundle::sharedBundleForDir(XLBundleDir::Writable)->fullPathWithName(name);
    std::ofstream(path, std::ios::binary) << "abc";
    XLData* data = XLDataCache::sharedCache()->getDataForName(name, XLBundleDir::Writable);
    // With the file removed, the second request can only be met from the cache.
    std::remove(path.c_str());
    Files::get().setWritablePath(before);
    ASSERT_EQ(data->getLength(), 3);
    EXPECT_EQ(data->getBytes()[2], 'c');
    EXPECT_EQ(XLDataCache::sharedCache()->getDataForName(name, XLBundleDir::Writable), data);
}

}  // namespace
