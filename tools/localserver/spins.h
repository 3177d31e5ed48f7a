#pragma once

class Database;

void CreateSpinTables(Database& database);
void ClearSpins(Database& database);
