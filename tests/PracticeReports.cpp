#include "practice/PracticeServer.h"

#include <gtest/gtest.h>

// A report that a test has not taken from its server fails it.
static const bool isListening = [] {
    PracticeServer::setReportListener([](const std::string& report) { ADD_FAILURE() << "practice server: " << report; });
    return true;
}();
