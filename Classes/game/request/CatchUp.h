#pragma once

class XActionDefault;

// For the failure of what is not asked about while it is free, or grows dearer each time. After an error the server may have acted
// all the same: this asks for what the player has now, before he can tap again.
void catchUpAfterError(XActionDefault* failed);
