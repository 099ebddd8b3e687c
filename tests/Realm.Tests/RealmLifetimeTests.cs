using System.Diagnostics;
using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Wire;
using Xunit;

namespace Ardo.Tests;

/// <summary>Starting, sharing and ending a local server.</summary>
public sealed class RealmLifetimeTests : IDisposable
{
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(30);

    readonly string m_folder = Directory.CreateTempSubdirectory("ardo-life").FullName;

    public void Dispose() => Directory.Delete(m_folder, true);

    [Fact]
    public void Nothing_answered_is_lost_and_nothing_exists_twice_when_the_realm_is_killed()
    {
        using TradeCrashSimulation turmoil = new(7);
        for (int kill = 0; kill < 3; kill++)
        {
            turmoil.RunAndKill(300);
            Assert.Empty(turmoil.FindFaults());
        }
        Assert.True(turmoil.Answered >= 900);
    }

    [Fact]
    public void The_realm_outlives_the_game_that_started_it_and_ends_after_the_last()
    {
        RealmSettings settings = new() { DataFolder = m_folder, ContentFolder = m_folder, GamePort = 0, WebPort = 0 };
        SharedRealm first = SharedRealm.Join(settings), second = SharedRealm.Join(settings);
        Assert.Equal(first.Address, second.Address);
        first.Dispose();
        Thread.Sleep(1500);
        using (TestClient client = new(second.Address))
            client.Login("anna");
        // If the server's process dies, the next client that looks for it starts a new one.
        using (Process process = Process.GetProcessById(first.ProcessId))
        {
            process.Kill();
            process.WaitForExit();
        }
        using (TestClient client = new(second.Find()))
            client.Login("anna");
        second.Dispose();
        // The lock can only be taken when the server has ended.
        Assert.True(SpinWait.SpinUntil(() => DataLock.ReadPorts(m_folder) is null, s_patience));
        using LocalRealm own = LocalRealm.Start(settings);
        Assert.True(own.IsOwner);
        Assert.Equal(first.Address.PacketKey, own.Address.PacketKey);
    }

    /// <summary>A running realm keeps its tables, but new clients load the latest ones. With other prices than the realm's they couldn't play.</summary>
    [Fact]
    public void A_game_with_newer_tables_does_not_join_the_realm_of_an_older_one()
    {
        string content = Directory.CreateDirectory(Path.Combine(m_folder, "content")).FullName;
        RealmSettings settings = new() { DataFolder = m_folder, ContentFolder = content, GamePort = 0, WebPort = 0 };
        using LocalRealm realm = LocalRealm.Start(settings);
        // New sounds don't matter.
        File.WriteAllText(Path.Combine(content, "sound.ardo"), "new");
        using SharedRealm older = SharedRealm.Join(settings);
        File.WriteAllText(Path.Combine(content, "meta_data.ardo"), "new");
        Assert.Contains("Another version", Assert.Throws<StoreException>(() => SharedRealm.Join(settings)).Message);
        // The older game still finds its realm after a lost connection.
        Assert.Equal(realm.Address, older.Find());
    }

    /// <summary>The server ends when it finds no client's lock file. A new client must be found even while several threads check at once.</summary>
    [Fact]
    public async Task Whoever_comes_while_others_look_is_seen()
    {
        using CancellationTokenSource end = new();
        Task[] lookers = [.. Enumerable.Range(0, 3).Select(_ => Task.Run(() =>
        {
            while (!end.IsCancellationRequested)
                LockFile.IsAnyIn(m_folder);
        }))];
        int unseen = 0;
        for (int guest = 0; guest < 5000; guest++)
        {
            using LockFile file = LockFile.Join(m_folder);
            unseen += LockFile.IsAnyIn(m_folder) ? 0 : 1;
        }
        await end.CancelAsync();
        await Task.WhenAll(lookers);
        Assert.Equal(0, unseen);
    }

    /// <summary>If other users could read the lock file, they could lock it and keep the server from starting.</summary>
    [Fact]
    public void Only_its_owner_can_hold_the_realms_lock_and_only_one_process_does()
    {
        string held = Path.Combine(m_folder, "lock");
        File.WriteAllText(held, "");
        using (DataLock? first = DataLock.TryTake(m_folder, out _))
        {
            Assert.True(OperatingSystem.IsWindows() || File.GetUnixFileMode(held) == (UnixFileMode.UserRead | UnixFileMode.UserWrite));
            first!.Announce(1, 2);
            Assert.True(OperatingSystem.IsWindows()
                || File.GetUnixFileMode(Path.Combine(m_folder, "ports")) == (UnixFileMode.UserRead | UnixFileMode.UserWrite));
            Assert.Null(DataLock.TryTake(m_folder, out int[] running));
            Assert.Equal([1, 2], running);
            // Simulates a file that belongs to another user: a folder can't be read as a file, either.
            File.Delete(Path.Combine(m_folder, "ports"));
            Directory.CreateDirectory(Path.Combine(m_folder, "ports"));
            Assert.Contains("Another user", Assert.Throws<StoreException>(() => DataLock.TryTake(m_folder, out _)).Message);
            Directory.Delete(Path.Combine(m_folder, "ports"));
        }
        // The error message is the same if only the key can't be written at the first start.
        Directory.CreateDirectory(Path.Combine(m_folder, "full", "key.new"));
        RealmSettings settings = new() { DataFolder = Path.Combine(m_folder, "full"), ContentFolder = m_folder, GamePort = 0, WebPort = 0 };
        Assert.Contains("nothing can be written there", Assert.Throws<StoreException>(() => LocalRealm.Start(settings)).Message);
        // A lock that can't be written doesn't count as taken by another server.
        Directory.CreateDirectory(Path.Combine(m_folder, "other", "lock"));
        Assert.Contains("nothing can be written there", Assert.Throws<StoreException>(() => DataLock.TryTake(Path.Combine(m_folder, "other"), out _)).Message);
    }

    [Theory]
    [InlineData("")]
    [InlineData("short")]
    [InlineData("0123456789abcde\0")]
    public void A_damaged_key_is_made_anew(string key)
    {
        File.WriteAllText(Path.Combine(m_folder, "key"), key);
        RealmSettings settings = new() { DataFolder = m_folder, ContentFolder = m_folder, GamePort = 0, WebPort = 0 };
        string made;
        using (LocalRealm realm = LocalRealm.Start(settings))
        {
            made = realm.Address.PacketKey;
            Assert.Equal(16, made.Length);
            using TestClient client = new(realm);
            client.Login("anna");
        }
        using LocalRealm again = LocalRealm.Start(settings);
        Assert.Equal(made, again.Address.PacketKey);
    }
}
