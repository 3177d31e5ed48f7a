#pragma once

#include <cstddef>
#include <cstdint>

#include "base/bytes.h"

inline namespace G_UTIL {

// A bounded row of bytes with one position for writing and reading. What doesn't fit is skipped, and a read
// then gives 0. Numbers of 16 bits lie least significant byte first.
class ByteBuffer {
  public:
    static ByteBuffer allocate(int size);

    void putShort(int16_t value);
    int16_t getShort();
    uint8_t GetByte();
    bool GetBytes(uint8_t* target, int length);  // all of them or none

    void Rewind() { mPos = 0; }
    const Bytes& Array() const { return mArray; }

  private:
    bool HasRoom(int length) const;

    Bytes mArray;
    size_t mPos = 0;
};

}  // namespace G_UTIL
