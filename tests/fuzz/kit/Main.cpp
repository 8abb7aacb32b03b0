// Runs a target without guidance: damages its seeds at random, each time alike.
//     PROGRAM -runs=NUMBER [-seed=NUMBER]
//     PROGRAM FILE...                        repeats the input that a failure has left in the working folder
#include "engine/platform/Files.h"
#include "tests/fuzz/kit/Damage.h"

#include <fcntl.h>
#include <sys/time.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <filesystem>

extern "C" const char* __asan_default_options() {
    return "abort_on_error=1:max_allocation_size_mb=256:hard_rss_limit_mb=2048:intercept_tls_get_addr=0";
}
extern "C" const char* __ubsan_default_options() { return "abort_on_error=1:print_stacktrace=1"; }

namespace {

constexpr long patienceSeconds = 30;  // of the processor, for one input

std::string input, failureFile;

void say(std::string_view text, int file = STDERR_FILENO) {
    if (write(file, text.data(), text.size()) < 0) _exit(1);
}

void keepInput(int) {
    say(input, open(failureFile.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0644));
    for (const char* words : {"The input is in ", failureFile.c_str(), "\n"}) say(words);
    _exit(1);
}

// As a bad access, for which the sanitizer tells where it happened.
void giveUp(int) {
    say("The input takes too long\n");
    raise(SIGSEGV);
}

void setPatience(long seconds) {
    const itimerval patience{{}, {seconds, 0}};
    setitimer(ITIMER_PROF, &patience, nullptr);
}

void run(const Fuzz& target, long runs, unsigned seed) {
    std::mt19937 dice(seed);
    long taken = 0, played = 0;
    for (long done = 1; done <= runs; ++done) {
        input = target.seeds[dice() % target.seeds.size()];
        damage(input, target, dice);
        setPatience(patienceSeconds);
        const FuzzOutcome outcome = feed(input);
        taken += outcome.isTaken;
        played += outcome.isPlayed;
        if (done % 50000 > 0 && done < runs) continue;
        std::printf("%ld inputs from %zu seeds: %ld taken, %ld played\n", done, target.seeds.size(), taken, played);
        std::fflush(stdout);
    }
    setPatience(0);
}

}  // namespace

int main(int count, char** arguments) {
    failureFile = std::filesystem::absolute(std::filesystem::path(arguments[0]).filename().concat(".failure"));
    Fuzz& target = fuzzTarget();
    signal(SIGABRT, keepInput);
    signal(SIGPROF, giveUp);

    long runs = 0;
    unsigned seed = 1;
    for (const std::string argument : std::vector(arguments + 1, arguments + count)) {
        if (std::sscanf(argument.c_str(), "-runs=%ld", &runs) || std::sscanf(argument.c_str(), "-seed=%u", &seed)) continue;
        input = eng::Files::get().readText(std::filesystem::absolute(argument)).value();
        if (target.read(input)) target.play(input);
    }
    // A target whose seeds have gone stale would pass without reaching anything.
    for (size_t i = 0; runs > 0 && i < target.seeds.size(); ++i) {
        if (feed(input = target.seeds[i]).isTaken) continue;
        say("A seed is turned down\n");
        std::abort();
    }
    if (target.seeds.empty()) return say("There are no seeds\n"), 1;
    run(target, runs, seed);
}
