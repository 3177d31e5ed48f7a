/*
 * Runs SQL on one SQLite connection through a cache of prepared statements, keyed by their SQL
 * text. Query and Run both go through Prepare, which finds or compiles the statement and binds its
 * values; Rows then steps it, and its destructor makes it ready for the next use. As equal text
 * leads to the same statement, a query must not be started again while its Rows still lives.
 */
#include "database.h"

#include <sqlite3.h>

#include <stdexcept>

namespace {

void Check(int result, sqlite3* file, std::string_view what) {
    if (result == SQLITE_OK || result == SQLITE_DONE || result == SQLITE_ROW) return;
    throw std::runtime_error("database: " + std::string(what) + ": " + sqlite3_errmsg(file));
}

}  // namespace

Database::Database(const std::string& path) {
    if (sqlite3_open(path.c_str(), &mFile) != SQLITE_OK) {
        // SQLite gives a handle even when opening fails, and the message belongs to it: copy
        // first, then close. The destructor doesn't run when a constructor throws.
        std::string problem = sqlite3_errmsg(mFile);
        sqlite3_close(mFile);
        throw std::runtime_error("can't open the database " + path + ": " + problem);
    }
    sqlite3_busy_timeout(mFile, 5000);
    Query("PRAGMA journal_mode=WAL").Next();
    Run("PRAGMA synchronous=NORMAL");
}

Database::~Database() {
    // Statements go first, because sqlite3_close refuses to close a connection that still has
    // some.
    for (auto& [sql, statement] : mStatements)
        sqlite3_finalize(statement);
    sqlite3_close(mFile);
}

Database::Rows Database::Query(std::string_view sql, std::initializer_list<SqlValue> values) {
    return Rows(Prepare(sql, values));
}

void Database::Run(std::string_view sql, std::initializer_list<SqlValue> values) {
    Rows rows(Prepare(sql, values));
    while (rows.Next()) {
    }
}

int64_t Database::LastId() const {
    return sqlite3_last_insert_rowid(mFile);
}

sqlite3_stmt* Database::Prepare(std::string_view sql, std::initializer_list<SqlValue> values) {
    auto found = mStatements.find(sql);
    if (found == mStatements.end()) {
        sqlite3_stmt* statement = nullptr;
        Check(sqlite3_prepare_v2(mFile, sql.data(), int(sql.size()), &statement, nullptr), mFile, sql);
        found = mStatements.emplace(sql, statement).first;
    }
    sqlite3_stmt* statement = found->second;
    int place = 0;
    for (const SqlValue& value : values) {
        ++place;
        if (auto* number = std::get_if<int64_t>(&value)) {
            Check(sqlite3_bind_int64(statement, place, *number), mFile, sql);
        } else {
            const std::string& text = std::get<std::string>(value);
            // SQLITE_TRANSIENT makes SQLite copy the text; the caller's values may be gone by the
            // time the rows are stepped.
            Check(sqlite3_bind_text(statement, place, text.data(), int(text.size()), SQLITE_TRANSIENT), mFile,
                  sql);
        }
    }
    return statement;
}

Database::Rows::~Rows() {
    sqlite3_reset(mStatement);
    sqlite3_clear_bindings(mStatement);
}

bool Database::Rows::Next() {
    int result = sqlite3_step(mStatement);
    Check(result, sqlite3_db_handle(mStatement), sqlite3_sql(mStatement));
    return result == SQLITE_ROW;
}

int64_t Database::Rows::Int(int column) const {
    return sqlite3_column_int64(mStatement, column);
}

std::string Database::Rows::Text(int column) const {
    auto* text = reinterpret_cast<const char*>(sqlite3_column_text(mStatement, column));
    // A NULL column becomes an empty string. The length comes from SQLite, so text with zero bytes
    // inside stays whole.
    return text ? std::string(text, size_t(sqlite3_column_bytes(mStatement, column))) : std::string();
}

Database::Transaction::Transaction(Database& database) : mDatabase(database) {
    mDatabase.Run("BEGIN IMMEDIATE");
}

Database::Transaction::~Transaction() {
    if (!mOpen) return;
    try {
        mDatabase.Run("ROLLBACK");
    } catch (const std::runtime_error&) {  // SQLite has rolled back already
    }
}

void Database::Transaction::Commit() {
    mDatabase.Run("COMMIT");
    // Reached only when COMMIT succeeded; if it throws, the destructor still rolls back.
    mOpen = false;
}
