/*
 * Writes and reads move the same position, and each checks the room first, so that the position
 * never passes the end.
 */
#include "base/byte_buffer.h"

#include <algorithm>

ByteBuffer ByteBuffer::allocate(int size) {
    ByteBuffer buffer;
    buffer.mArray.resize(std::max(size, 0));
    return buffer;
}

// A negative length is refused before the cast would make it huge. The subtraction can't wrap,
// since mPos is at most the size.
bool ByteBuffer::HasRoom(int length) const {
    return length >= 0 && static_cast<size_t>(length) <= mArray.size() - mPos;
}

// Asks for both bytes at once, so half a number is never written. 0x1234 is stored as 0x34, 0x12.
void ByteBuffer::putShort(int16_t value) {
    if (!HasRoom(2)) return;
    mArray[mPos++] = static_cast<uint8_t>(value);
    mArray[mPos++] = static_cast<uint8_t>(value >> 8);
}

int16_t ByteBuffer::getShort() {
    if (!HasRoom(2)) return 0;
    // Read in a statement of its own, because the order in which the two sides of | are evaluated
    // isn't fixed.
    const int low = GetByte();
    return static_cast<int16_t>(low | GetByte() << 8);
}

uint8_t ByteBuffer::GetByte() {
    return HasRoom(1) ? mArray[mPos++] : 0;
}

bool ByteBuffer::GetBytes(uint8_t* target, int length) {
    if (!HasRoom(length)) return false;
    std::copy_n(mArray.begin() + mPos, length, target);
    mPos += length;
    return true;
}
