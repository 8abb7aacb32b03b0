#pragma once

#include "xlib/util/XLDataInputStream.h"

// Scenes and backgrounds can share a file, which begins with the places of all but the first. False when there is no such record.
inline bool skipToKd7Record(XLDataInputStream* stream, int record) {
    int offset = record == 0 ? 0 : -1;
    const int count = stream->readUnsignedShort();
    for (int i = 1; i <= count && !stream->isCutOff(); ++i) {
        const int begin = stream->readInt();
        if (i == record) offset = begin;
    }
    return offset >= 0 && stream->skipBytes(offset) == offset && !stream->isCutOff();
}
