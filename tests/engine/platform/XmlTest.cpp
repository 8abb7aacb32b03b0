/*
 * Parses short documents and compares what the handler was told with an expected text. Recorder
 * writes all events into one string, so order and content are checked together, and text that
 * arrives in several pieces looks like one.
 */
#include "engine/platform/Xml.h"

#include <gtest/gtest.h>

using namespace eng;

namespace {

struct Recorder : XmlHandler {
    void startElement(const std::string& name, const XmlAttributes& attributes) override {
        events += "<" + name;
        for (const auto& [key, value] : attributes) events += " " + key + "=" + value;
        events += ">";
    }
    void endElement(const std::string& name) override { events += "</" + name + ">"; }
    void text(const std::string& text) override { events += text; }
    std::string events;
};

TEST(Xml, ReportsInOrderUpToTheFault) {
    // Events told before a fault stay told: the third document closes a while c is open, so it
    // fails and its events end with the start of c.
    const struct {
        std::string document;
        bool complete;
        std::string events;
    } cases[] = {
        {"<?xml version='1.0' encoding='UTF-8'?><a z='1' b='&lt;营'><b/>t&amp;<![CDATA[<c>]]></a>", true,
         "<a z=1 b=<营><b></b>t&<c></a>"},
        {"\xEF\xBB\xBF<?xml version='1.0'?>\n<a>营</a>", true, "<a>营</a>"},
        {"<a><b k='1'/><c></a>", false, "<a><b k=1></b><c>"},
        {"<a>1", false, "<a>1"},
        {"<a/><b/>", false, "<a></a>"},
        {"", false, ""},
        {"<!DOCTYPE a [<!ENTITY x 'xx'><!ENTITY y '&x;&x;'>]><a k='&y;'>&y;</a>", false, ""},
        {"<!DOCTYPE a [<!ENTITY x SYSTEM 'file:///etc/hostname'>]><a>&x;</a>", false, ""},
        {"<!DOCTYPE a SYSTEM 'file:///etc/hostname'><a>1</a>", true, "<a>1</a>"},
    };
    // A document that declares entities of its own fails before the first event; one that merely
    // names an outside DTD is read as usual.
    for (const auto& each : cases) {
        Recorder recorder;
        EXPECT_EQ(parseXml(each.document, recorder), each.complete) << each.document;
        EXPECT_EQ(recorder.events, each.events) << each.document;
    }
}

TEST(Xml, AttributesByName) {
    XmlAttributes attributes;
    attributes.add("id", "7");
    EXPECT_TRUE(attributes.has("id"));
    EXPECT_EQ(attributes.get("id"), "7");
    // A missing attribute reads as "", so has() is needed to tell it from an empty one.
    EXPECT_FALSE(attributes.has("other"));
    EXPECT_EQ(attributes.get("other"), "");
}

}  // namespace
