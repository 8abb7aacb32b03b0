// Hands a target to libFuzzer, which keeps the inputs that reach new code.
#include "tests/fuzz/kit/Damage.h"

extern "C" size_t LLVMFuzzerMutate(uint8_t* data, size_t size, size_t longest);

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    feed({data, data + size});
    return 0;
}

// The seeds come in here too, so it needs no folder to begin with.
extern "C" size_t LLVMFuzzerCustomMutator(uint8_t* data, size_t size, size_t longest, unsigned seed) {
    std::mt19937 dice(seed);
    if (dice() % 4 == 0) return LLVMFuzzerMutate(data, size, longest);
    const Fuzz& target = fuzzTarget();
    std::string input = dice() % 4 == 0 ? target.seeds[dice() % target.seeds.size()] : std::string(data, data + size);
    damage(input, target, dice);
    return input.copy(reinterpret_cast<char*>(data), longest);
}
