#pragma once

// The "typeId" of a line of the chat. A player can speak on the first four.
struct ChatType {
    enum : int { All = -1, World, Country, Legion, Private, System, LegionBattle, PersonalMine, Farm, ShiTu };
};
