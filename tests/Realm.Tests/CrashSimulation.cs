using System.Diagnostics;
using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using ardo_msg_area;
using ardo_msg_lobby;

namespace Ardo.Tests;

/// <summary>
/// Players who act at random as fast as they can, while the server is killed again and again. Derived classes check the saved data after each kill.
/// </summary>
/// <param name="serve">The argument with which the test program runs as the server.</param>
/// <param name="players">The number of players.</param>
/// <param name="seed">The seed of all random decisions.</param>
abstract class CrashSimulation(string serve, int players, int seed) : IDisposable
{
    Process? m_realm;

    protected string Folder { get; } = Directory.CreateTempSubdirectory("ardo-turmoil").FullName;

    /// <summary>The ids of the players' characters.</summary>
    protected long[] Characters { get; } = new long[players];

    protected Random Luck { get; } = new(seed);

    /// <summary>The number of requests that the server has answered.</summary>
    public abstract int Answered { get; }

    /// <summary>Returns what is wrong in the saved data; empty if all is right.</summary>
    public abstract List<string> FindFaults();

    /// <summary>Starts the server in the process that is going to be killed.</summary>
    public static LocalRealm Start(string folder, GameData world) =>
        LocalRealm.Start(new() { DataFolder = folder, ContentFolder = folder, GamePort = 0, WebPort = 0, Data = world });

    /// <summary>Tells the test that the server is ready, and waits to be killed.</summary>
    public static void Wait()
    {
        Console.WriteLine("ready");
        Thread.Sleep(Timeout.Infinite);
    }

    /// <summary>
    /// Lets the players act until the server has answered this many more requests. Then kills the server without waiting for the remaining answers.
    /// </summary>
    public void RunAndKill(int deeds)
    {
        int goal = Answered + deeds;
        RunAndKill(serve, Enumerable.Range(0, players).Select(Player), () => Answered >= goal);
    }

    public void Dispose()
    {
        m_realm?.Kill();
        Directory.Delete(Folder, true);
    }

    /// <summary>Sends the player's next request.</summary>
    protected abstract void Act(TestClient client, int self, Random luck);

    /// <summary>Called when the player has entered the world.</summary>
    protected virtual void Begin(int self, CharacterInfo2 info) { }

    /// <summary>Creates an account and a character with the same name.</summary>
    protected Character Add(AccountStore store, int number, Password password, long gold)
    {
        Character character = new() { Name = "Player" + number, MetaId = RealmHost.Warrior, Gold = gold, BagSize = 1000 };
        store.Add(store.Add(character.Name, password), character);
        Characters[number] = character.Id;
        return character;
    }

    /// <param name="program">The argument with which the test program runs as the server.</param>
    /// <param name="deeds">What each player does until the server is killed.</param>
    /// <param name="isEnough">Returns true when the server shall be killed.</param>
    protected void RunAndKill(string program, IEnumerable<Action<LocalRealm>> deeds, Func<bool> isEnough)
    {
        ProcessStartInfo start = new("dotnet", [typeof(CrashSimulation).Assembly.Location, program, Folder])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        };
        using Process process = m_realm = Process.Start(start)!;
        process.ErrorDataReceived += (_, _) => { };
        process.BeginErrorReadLine();
        process.StandardOutput.ReadLine();
        using (LocalRealm realm = LocalRealm.Start(new() { DataFolder = Folder }))
        {
            Thread[] threads = [.. deeds.Select(play => new Thread(() => play(realm)))];
            foreach (Thread thread in threads)
                thread.Start();
            while (!isEnough() && Array.Exists(threads, thread => thread.IsAlive))
                Thread.Sleep(1);
            process.Kill();
            foreach (Thread thread in threads)
                thread.Join();
        }
        process.WaitForExit();
        m_realm = null;
    }

    /// <summary>Returns the next line of the server's output; null once the server has ended.</summary>
    protected string? Hear() => m_realm!.StandardOutput.ReadLine();

    Action<LocalRealm> Player(int number)
    {
        Random luck = new(Luck.Next());
        return realm => Play(realm, number, luck);
    }

    void Play(LocalRealm realm, int self, Random luck)
    {
        try
        {
            using TestClient client = new(realm);
            client.Login("Player" + self);
            client.Ask<sa_lobby_characterlist>(new cq_lobby_characterlist());
            Begin(self, WorldHost.EnterZone(client, Characters[self]).Self);
            while (true)
                Act(client, self, luck);
        }
        catch (Exception e) when (e is System.Net.Sockets.SocketException or Xunit.Sdk.XunitException)
        {
            // The server was killed.
        }
    }
}
