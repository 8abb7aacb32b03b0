#pragma once

// After many searches or observations the server mails pearls. The player is told once he has had a look at what this one has
// brought, wherever he has gone by then.
void tellOfMailedPearls(const char* milestone, int pearls);
