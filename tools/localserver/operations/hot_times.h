#pragma once

struct Call;

void GrantHotTime(const Call& call,
                  int itemCode);  // an item was bought: the hot time that comes with it may start
