#pragma once

// The page that has asked how a gem is to be taken out, and does it.
class GemRemover {
public:
    // With a card the gem keeps its grade.
    virtual void removeInlay(bool useCard) = 0;

protected:
    ~GemRemover() = default;
};
