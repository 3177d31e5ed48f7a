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
    if (sqlite3_open(path.c_str(), &file_) != SQLITE_OK) {
        std::string problem = sqlite3_errmsg(file_);
        sqlite3_close(file_);
        throw std::runtime_error("can't open the database " + path + ": " + problem);
    }
    sqlite3_busy_timeout(file_, 5000);
    Query("PRAGMA journal_mode=WAL").Next();
    Run("PRAGMA synchronous=NORMAL");
}

Database::~Database() {
    for (auto& [sql, statement] : statements_)
        sqlite3_finalize(statement);
    sqlite3_close(file_);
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
    return sqlite3_last_insert_rowid(file_);
}

sqlite3_stmt* Database::Prepare(std::string_view sql, std::initializer_list<SqlValue> values) {
    auto found = statements_.find(sql);
    if (found == statements_.end()) {
        sqlite3_stmt* statement = nullptr;
        Check(sqlite3_prepare_v2(file_, sql.data(), int(sql.size()), &statement, nullptr), file_, sql);
        found = statements_.emplace(sql, statement).first;
    }
    sqlite3_stmt* statement = found->second;
    int place = 0;
    for (const SqlValue& value : values) {
        ++place;
        if (auto* number = std::get_if<int64_t>(&value)) {
            Check(sqlite3_bind_int64(statement, place, *number), file_, sql);
        } else {
            const std::string& text = std::get<std::string>(value);
            Check(sqlite3_bind_text(statement, place, text.data(), int(text.size()), SQLITE_TRANSIENT), file_,
                  sql);
        }
    }
    return statement;
}

Database::Rows::~Rows() {
    sqlite3_reset(statement_);
    sqlite3_clear_bindings(statement_);
}

bool Database::Rows::Next() {
    int result = sqlite3_step(statement_);
    Check(result, sqlite3_db_handle(statement_), sqlite3_sql(statement_));
    return result == SQLITE_ROW;
}

int64_t Database::Rows::Int(int column) const {
    return sqlite3_column_int64(statement_, column);
}

std::string Database::Rows::Text(int column) const {
    auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement_, column));
    return text ? std::string(text, size_t(sqlite3_column_bytes(statement_, column))) : std::string();
}

Database::Transaction::Transaction(Database& database) : database_(database) {
    database_.Run("BEGIN IMMEDIATE");
}

Database::Transaction::~Transaction() {
    if (!open_) return;
    try {
        database_.Run("ROLLBACK");
    } catch (const std::runtime_error&) {  // SQLite has rolled back already
    }
}

void Database::Transaction::Commit() {
    database_.Run("COMMIT");
    open_ = false;
}
