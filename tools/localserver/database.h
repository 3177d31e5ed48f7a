#pragma once

#include <cstdint>
#include <initializer_list>
#include <map>
#include <string>
#include <string_view>
#include <variant>

struct sqlite3;
struct sqlite3_stmt;

// One value bound to a "?" of a statement.
using SqlValue = std::variant<int64_t, std::string>;

// The server's SQLite file. Statements are prepared once and kept; values are always bound, never pasted in.
class Database {
  public:
    // The rows of a running query; one at a time for each statement.
    class Rows {
      public:
        explicit Rows(sqlite3_stmt* statement) : mStatement(statement) {}
        ~Rows();
        Rows(const Rows&) = delete;
        Rows& operator=(const Rows&) = delete;

        bool Next();
        int64_t Int(int column) const;
        std::string Text(int column) const;

      private:
        sqlite3_stmt* mStatement;
    };

    // Opens or creates the file. A database that can't be opened or written throws std::runtime_error, here
    // and in every operation: the request fails then, and nothing of it is kept.
    explicit Database(const std::string& path);
    ~Database();
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    Rows Query(std::string_view sql, std::initializer_list<SqlValue> values = {});
    void Run(std::string_view sql, std::initializer_list<SqlValue> values = {});
    int64_t LastId() const;

    // All changes until Commit; without one they are undone.
    class Transaction {
      public:
        explicit Transaction(Database& database);
        ~Transaction();
        void Commit();

      private:
        Database& mDatabase;
        bool mOpen = true;
    };

  private:
    sqlite3_stmt* Prepare(std::string_view sql, std::initializer_list<SqlValue> values);

    sqlite3* mFile = nullptr;
    std::map<std::string, sqlite3_stmt*, std::less<>> mStatements;
};
