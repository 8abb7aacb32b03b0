// Stands in for libFuzzer where the compiler has none: damages the files of some folders at random, each time alike.
//     PROGRAM -runs=NUMBER FOLDER...
#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <random>
#include <string_view>
#include <vector>

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size);

using Bytes = std::vector<uint8_t>;

// Makes one change at a random place. Setting a telling byte is twice as likely as the other
// changes. Cutting at 0 empties the file, and further damage then leaves it empty.
static void damage(Bytes& bytes, std::mt19937& random) {
    // The edges of a byte: zero, one, the largest and smallest signed values, and all bits set.
    static constexpr uint8_t telling[] = {0, 1, 0x7f, 0x80, 0xff};
    if (bytes.empty()) return;
    const size_t at = random() % bytes.size();
    switch (random() % 5) {
        case 0: bytes[at] = static_cast<uint8_t>(random()); break;
        case 1:
        case 2: bytes[at] = telling[random() % std::size(telling)]; break;
        case 3: bytes.resize(at); break;
        case 4: bytes.insert(bytes.begin() + static_cast<long>(at), telling[random() % std::size(telling)]); break;
    }
}

int main(int count, char** arguments) {
    long runs = 0;
    // A block of 64 zeros comes first, so there is always a seed to choose and the remainder below
    // never divides by zero.
    std::vector<Bytes> seeds{Bytes(64)};
    for (int i = 1; i < count; ++i) {
        std::string_view argument = arguments[i];
        if (argument.starts_with("-runs=")) {
            runs = std::atol(arguments[i] + 6);
            continue;
        }
        for (const auto& entry : std::filesystem::directory_iterator(argument)) {
            if (entry.path().extension() == ".png") continue;
            std::ifstream file(entry.path(), std::ios::binary);
            seeds.emplace_back(std::istreambuf_iterator<char>(file), std::istreambuf_iterator<char>());
        }
    }
    // Starts from its fixed default seed, so the same files in the same order are damaged alike.
    std::mt19937 random;
    for (long run = 0; run < runs; ++run) {
        // A copy, so damage doesn't add up from run to run. One run in eight or so leaves it
        // whole.
        Bytes bytes = seeds[random() % seeds.size()];
        for (unsigned times = random() % 8; times > 0; --times) damage(bytes, random);
        LLVMFuzzerTestOneInput(bytes.data(), bytes.size());
    }
    std::printf("%ld damaged files read\n", runs);
}
