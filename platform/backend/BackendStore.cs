using System.Globalization;
using System.Security.Cryptography;
using Engine.Core;
using Microsoft.Data.Sqlite;

namespace Platform;

/// <summary>The memory of the local backend, for all players of this computer. No crash leaves it half written.</summary>
sealed class BackendStore : IDisposable
{
    const int Version = 5;

    /// <summary>The service of an identity whose id is the user that a device was before its player signed in.</summary>
    const string Guest = "Guest";

    /// <summary>Adds what older files lack.</summary>
    const string Schema = """
        CREATE TABLE IF NOT EXISTS runs (id INTEGER PRIMARY KEY, settings TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS users (id TEXT PRIMARY KEY, last_login TEXT);
        CREATE TABLE IF NOT EXISTS installations (id TEXT PRIMARY KEY, user TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS guests (installation TEXT PRIMARY KEY, user TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS identities (service TEXT, id TEXT, user TEXT NOT NULL, PRIMARY KEY (service, id));
        CREATE TABLE IF NOT EXISTS accounts (name TEXT PRIMARY KEY, salt BLOB NOT NULL, password BLOB NOT NULL, email TEXT, user TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS preferences (user TEXT, key TEXT, value TEXT, PRIMARY KEY (user, key));
        CREATE TABLE IF NOT EXISTS saves (user TEXT PRIMARY KEY, version INTEGER NOT NULL, date TEXT NOT NULL, installation TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS scores (board INTEGER, user TEXT, score REAL NOT NULL, PRIMARY KEY (board, user));
        CREATE TABLE IF NOT EXISTS participants (test INTEGER, user TEXT, PRIMARY KEY (test, user));
        CREATE TABLE IF NOT EXISTS tickets (id INTEGER PRIMARY KEY, user TEXT NOT NULL, date TEXT NOT NULL, ticket TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS codes (id TEXT PRIMARY KEY, user TEXT NOT NULL, json TEXT NOT NULL, date TEXT NOT NULL, redeemed TEXT);
        CREATE TABLE IF NOT EXISTS claims (code TEXT PRIMARY KEY, user TEXT NOT NULL, claim TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS deletions (user TEXT PRIMARY KEY, done INTEGER NOT NULL);
        """;

    /// <summary>SQLite's numbers for a file that is no sound database.</summary>
    const int Corrupt = 11, NoDatabase = 26;

    /// <summary>A power cut may take the last writes back, but no frame waits for the disk.</summary>
    const string WithoutWaiting = "PRAGMA synchronous = NORMAL";

    /// <summary>SQLite's number for another program's write.</summary>
    const int Busy = 5;

    /// <summary>For a run in which the file can't be used: forgets all at its end.</summary>
    internal const string Memory = ":memory:";

    readonly SqliteConnection connection;

    internal BackendStore(string file)
    {
        try
        {
            connection = Open(file);
        }
        catch (SqliteException e) when (e.SqliteErrorCode is Corrupt or NoDatabase)
        {
            Log.Error($"The backend's data can't be read and stay in {file}.broken: {e.Message}");
            File.Move(file, file + ".broken", overwrite: true);
            // Left behind, the last writes would be taken for those of the new file.
            if (File.Exists(file + "-wal")) File.Move(file + "-wal", file + ".broken-wal", overwrite: true);
            File.Delete(file + "-shm");
            connection = Open(file);
        }
    }

    /// <summary>Whether another program writes just now, perhaps another profile's game. Nothing has happened then, and the caller can try again.</summary>
    internal static bool IsBusy(Exception failure) => failure is SqliteException { SqliteErrorCode: Busy };

    /// <summary>Installation ids, letters and addresses are for this user of the computer alone. SQLite gives its log the rights of the data.</summary>
    static void KeepPrivate(string file)
    {
        if (OperatingSystem.IsWindows() || file == Memory) return;
        const UnixFileMode mine = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            // Never one that is there: to close it would end the locks that SQLite may have on it.
            if (!File.Exists(file)) new FileStream(file, new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, Share = FileShare.ReadWrite, UnixCreateMode = mine }).Dispose();
            // Earlier versions let everybody read them.
            foreach (var made in Directory.GetFiles(Path.GetDirectoryName(file)!, Path.GetFileName(file) + "*")) File.SetUnixFileMode(made, mine);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Other users of this computer may be able to read {file}: {failure.Message}");
        }
    }

    static SqliteConnection Open(string file)
    {
        KeepPrivate(file);
        // Below zero, it never waits for other programs: that would hold up the frame.
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = -1 }.ToString());
        try
        {
            connection.Open();
            Execute(connection, $"PRAGMA journal_mode = WAL; {WithoutWaiting}");
            // Opening reads the head only.
            if (Execute(connection, "PRAGMA quick_check(1)") is string found and not "ok") throw new SqliteException(found, Corrupt);
            if (IsOlder(connection))
            {
                using var making = connection.BeginTransaction();
                if (IsOlder(connection)) Execute(connection, $"{Schema} PRAGMA user_version = {Version}");
                making.Commit();
            }
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    static bool IsOlder(SqliteConnection connection) => Convert.ToInt32(Execute(connection, "PRAGMA user_version")) < Version;

    /// <remarks>A command that is left to the collector keeps the files open. Closed at last, it deletes whatever log has their name by then.</remarks>
    static object? Execute(SqliteConnection connection, string sql)
    {
        using var command = Command(connection, sql);
        return command.ExecuteScalar();
    }

    public void Dispose() => connection.Dispose();

    /// <summary>Runs a change as a whole: all that it writes happens, or nothing, and no other program writes in between. It is on the disk at the end: the game will rely on it.</summary>
    internal T Together<T>(Func<T> write)
    {
        Run("PRAGMA synchronous = FULL");
        try
        {
            using var writing = connection.BeginTransaction();
            var result = write();
            writing.Commit();
            return result;
        }
        finally
        {
            Run(WithoutWaiting);
        }
    }

    /// <summary>Parameters are named $0, $1 and so on.</summary>
    internal int Run(string sql, params object?[] values)
    {
        using var command = Command(connection, sql, values);
        return command.ExecuteNonQuery();
    }

    internal List<T> Read<T>(Func<SqliteDataReader, T> make, string sql, params object?[] values)
    {
        using var command = Command(connection, sql, values);
        using var reader = command.ExecuteReader();
        List<T> rows = [];
        while (reader.Read()) rows.Add(make(reader));
        return rows;
    }

    /// <summary>The first value of the first row.</summary>
    internal string? Text(string sql, params object?[] values) => Read(r => r.IsDBNull(0) ? null : r.GetString(0), sql, values).FirstOrDefault();

    internal string? UserOf(string installation) => Text("SELECT user FROM installations WHERE id = $0", installation);

    internal bool IsDeleted(string user) => Text("SELECT user FROM deletions WHERE user = $0 AND done", user) is not null;

    /// <summary>A name at the Harbour Office or an account leads to that user.</summary>
    internal bool IsLinked(string user) =>
        Text("SELECT user FROM identities WHERE user = $0 AND service = 'GooglePlayGames' UNION SELECT user FROM accounts WHERE user = $0", user) is not null;

    /// <summary>An installation leaves one user for another. Unless somebody can still sign in as the first, it is deleted with the second.</summary>
    internal void NoteGuest(string installation, string left, string user)
    {
        if (!IsLinked(left)) Run("INSERT OR REPLACE INTO guests VALUES ($0, $1)", installation, left);
        Run("""
            INSERT OR IGNORE INTO identities SELECT $0, $1, $2
            WHERE NOT EXISTS (SELECT 1 FROM identities WHERE user = $1) AND NOT EXISTS (SELECT 1 FROM accounts WHERE user = $1)
            """, Guest, left, user);
    }

    /// <summary>The user that an installation was before its player signed in, who from now on is deleted with nobody. Null where there was none.</summary>
    internal string? TakeGuest(string installation)
    {
        var user = Text("SELECT user FROM guests WHERE installation = $0", installation);
        Run("DELETE FROM guests WHERE installation = $0", installation);
        Run("DELETE FROM identities WHERE service = $0 AND id = $1", Guest, user);
        return user;
    }

    /// <summary>Deletes a user who has asked for it. Only the ids stay, so that each of their installations can be told.</summary>
    internal void CarryOutDeletion(string? user)
    {
        if (Text("SELECT user FROM deletions WHERE user = $0 AND done < 2", user) is null) return;
        Together(() =>
        {
            if (Run("UPDATE deletions SET done = 1 WHERE user = $0 AND NOT done", user) == 0) return false;
            foreach (var gone in Read(r => r.GetString(0), "SELECT id FROM identities WHERE service = $0 AND user = $1", Guest, user).Append(user))
            {
                foreach (var table in (string[])["identities", "accounts", "preferences", "saves", "scores", "participants", "tickets", "codes", "claims", "guests"])
                    Run($"DELETE FROM {table} WHERE user = $0", gone);
                Run("DELETE FROM users WHERE id = $0", gone);
            }
            return true;
        });
        // Deleted rows would stay readable in the file and its log. Another program may be in the way: then this comes with the next try.
        Run("VACUUM");
        Run("UPDATE deletions SET done = 2 WHERE user = $0", user);
        Run("PRAGMA wal_checkpoint(TRUNCATE)");
    }

    static SqliteCommand Command(SqliteConnection connection, string sql, params object?[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i}", values[i] ?? DBNull.Value);
        return command;
    }

    internal static string Stamp(DateTime time) => time.ToString("o", CultureInfo.InvariantCulture);

    internal static byte[] Scramble(string password, byte[] salt) => Rfc2898DeriveBytes.Pbkdf2(password, salt, 100_000, HashAlgorithmName.SHA256, 32);
}
