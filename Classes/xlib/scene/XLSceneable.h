#pragma once

// What is built in three steps: it reads its data, builds its nodes, and is complete.
class XLSceneable {
public:
    virtual ~XLSceneable() = default;
    virtual void read() {}
    virtual void setup() {}
    virtual void ready() {}
};
