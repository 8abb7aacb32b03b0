// A fuzz target gives a reader what it should never get. It is one file:
//
//     struct PoemFuzz : Fuzz {
//         PoemFuzz() : Fuzz(Form::Text) { seeds = {"<poem>…</poem>"}; }
//         bool read(const std::string& input) override { return Poem::create(input); }
//     };
//     FUZZ_TARGET(PoemFuzz)
//
// It fails on a sanitizer's report, a broken promise, and an input that takes too long or too much memory.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Fuzz {
public:
    // Damage that keeps to the form gets past the first lines of a reader.
    enum class Form { Bytes, Text, Json };

    explicit Fuzz(Form form, unsigned playsOneIn = 1) : form(form), playsOneIn(playsOneIn) {}
    virtual ~Fuzz() = default;

    // False when the reader has turned the input down.
    virtual bool read(const std::string& input) = 0;
    // What is too slow for every input, such as to show it. It follows read().
    virtual void play(const std::string& /*input*/) {}

    const Form form;
    const unsigned playsOneIn;
    std::vector<std::string> seeds;  // sound inputs, and small ones; the reader has to take each

protected:
    static void promise(bool isKept, const char* what);
    // The contents of those built assets in a folder whose names fit a pattern such as "b*.kd7".
    static std::vector<std::string> assets(const std::string& folder, const char* pattern);
};

std::unique_ptr<Fuzz> createFuzzTarget();
#define FUZZ_TARGET(Class) \
    std::unique_ptr<Fuzz> createFuzzTarget() { return std::make_unique<Class>(); }

// --- For the drivers
Fuzz& fuzzTarget();
struct FuzzOutcome {
    bool isTaken, isPlayed;
};
// Whether an input is played depends on the input alone, so that a failure can be repeated.
FuzzOutcome feed(const std::string& input);
