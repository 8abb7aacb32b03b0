// An answer of 1 MB as property objects, against jsoncpp's own parse of the same text. It may take twice as much of the
// processor.
#include "bench/SideBySide.h"
#include "service/object/XCAsObject.h"

#include <json/reader.h>

#include <memory>

namespace {

// Builds one JSON text before the timing starts and gives it to both parsers in full. Entries h0,
// h1 and so on are added while the text is shorter than 1048576 bytes, and the last is always
// completed, so the result is slightly longer. Each entry mixes whole numbers, a fraction, a bool,
// a null, an array and text outside ASCII.
std::string answer() {
    std::string text = R"({"id":"7","code":200,"message":"","data":{)";
    for (int i = 0; text.size() < 1 << 20; ++i) {
        std::string number = std::to_string(i);
        text += (i ? ",\"h" : "\"h") + number + R"(":{"uid":"f81d4fae-)" + number + R"(","itemId":"Hero-)" + number +
                R"(","className":"PHero","level":)" + number +
                R"(,"experience":12345,"power":0.75,"name":"刘备","locked":false,)" +
                R"("endTime":1700000000000,"skill":null,"equips":["a","b",""]})";
    }
    return text + "}}";
}

void parseAnswer(benchmark::State& state) {
    const std::string text = answer();
    sideBySide(
        state, [&] { benchmark::DoNotOptimize(XCAsObject::createWithJsonStr(text)); },
        [&] {
            Json::Value root;
            Json::CharReaderBuilder builder;
            // On by default in jsoncpp; the text has no comments to collect.
            builder["collectComments"] = false;
            // newCharReader leaves the reader to its caller, so the unique_ptr deletes it in each
            // round.
            std::unique_ptr<Json::CharReader> reader(builder.newCharReader());
            benchmark::DoNotOptimize(reader->parse(text.data(), text.data() + text.size(), &root, nullptr));
        });
}
BENCHMARK(parseAnswer)->Unit(benchmark::kMillisecond)->MinTime(3);

}  // namespace
