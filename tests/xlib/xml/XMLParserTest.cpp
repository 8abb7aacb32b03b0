/*
 * Logs parser callbacks into one string, so a single comparison checks names, attributes, text and
 * their order.
 */
#include "xlib/xml/XLXMLParser.h"

#include <gtest/gtest.h>

namespace {

struct Recorder : XLXMLParser {
    std::string log;
    void startElement(const std::string& name, const XmlAttributes& attributes) override {
        // Starts as true so that the "-" proves valueForKey cleared it for a missing attribute.
        bool found = true;
        log += "<" + name + valueForKey("a", attributes) + valueForKey("b", attributes, &found);
        if (!found) log += "-";
    }
    void endElement(const std::string& name) override { log += "/" + name + ">"; }
    void textHandler(const std::string& text) override { log += text; }
};

TEST(XMLParserTest, ReportsInOrderUpToAFault) {
    // The x has no b, hence "<x1-"; in the cut-off document, what came before the fault is still
    // reported.
    for (auto [document, log, isWhole] :
         {std::tuple{"<x a='1'>t<y b='2'/></x>", "<x1-t<y2/y>/x>", true}, {"<x>t<y", "<x-t", false}, {"", "", false}}) {
        Recorder parser;
        EXPECT_EQ(parser.parse(document, static_cast<int>(std::string_view(document).size())), isWhole);
        EXPECT_EQ(parser.log, log);
    }
    EXPECT_FALSE(Recorder().parse("missing.xml", XLBundleDir::Anim));
}

}  // namespace
