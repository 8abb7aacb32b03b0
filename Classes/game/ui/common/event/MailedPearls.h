#pragma once

// After many searches or observations the server mails pearls. The player is told once he has had a look at what this one has
// brought, also when he has closed the window by then.
void tellOfMailedPearls(const char* milestone, int pearls);
