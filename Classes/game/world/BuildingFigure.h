#pragma once

// A building on the map, as its panel knows it.
class BuildingFigure {
public:
    virtual ~BuildingFigure() = default;
    // Raises its level. isClearTime pays for a queue that is busy.
    virtual void doLevelUp(bool isClearTime) = 0;
};
