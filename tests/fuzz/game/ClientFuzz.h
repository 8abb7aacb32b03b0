#pragma once

#include "tests/fuzz/kit/Fuzz.h"
#include "tests/game/CityFixture.h"

// A target inside the running game, which one of the tests' fixtures sets up. What would fail a test ends the run.
template <class Fixture = CityTest>
class ClientFuzz : public Fuzz, protected Fixture {
protected:
    ClientFuzz(Form form, unsigned playsOneIn) : Fuzz(form, playsOneIn) {
        GTEST_FLAG_SET(throw_on_failure, true);
        Fixture::SetUp();
    }
    ~ClientFuzz() override {
        this->server.takeReports();  // a client that was told nonsense talks nonsense
        Fixture::TearDown();
    }

private:
    void TestBody() override {}
};
