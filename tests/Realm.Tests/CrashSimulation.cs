using System.Diagnostics;
using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using ardo_msg_area;
using ardo_msg_lobby;

namespace Ardo.Tests;

/// <summary>Players who do whatever they like as fast as they can, in a realm that is killed again and again in the middle of it.</summary>
/// <param name="serve">What the test's program is called with to be that realm.</param>
/// <param name="players">How many there are.</param>
/// <param name="seed">Of all that is left to chance.</param>
abstract class CrashSimulation(string serve, int players, int seed) : IDisposable
{
    Process? m_realm;

    protected string Folder { get; } = Directory.CreateTempSubdirectory("ardo-turmoil").FullName;

    /// <summary>The players' characters.</summary>
    protected long[] Characters { get; } = new long[players];

    protected Random Luck { get; } = new(seed);

    /// <summary>How many of their deeds were answered.</summary>
    public abstract int Answered { get; }

    /// <summary>What is wrong with what the realm has kept; empty when all is right.</summary>
    public abstract List<string> FindFaults();

    /// <summary>The realm's side, in a process that is going to be killed.</summary>
    public static LocalRealm Start(string folder, GameData world) =>
        LocalRealm.Start(new() { DataFolder = folder, ContentFolder = folder, GamePort = 0, WebPort = 0, Data = world });

    /// <summary>Tells the test that the realm is there, and goes on until it is killed.</summary>
    public static void Wait()
    {
        Console.WriteLine("ready");
        Thread.Sleep(Timeout.Infinite);
    }

    /// <summary>Lets them act until so many more deeds are answered, and kills the realm in the middle of the next ones.</summary>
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

    /// <summary>What a player does next.</summary>
    protected abstract void Act(TestClient client, int self, Random luck);

    /// <summary>He is in the world.</summary>
    protected virtual void Begin(int self, CharacterInfo2 info) { }

    /// <summary>A character with an account of the same name.</summary>
    protected Character Add(AccountStore store, int number, Password password, long gold)
    {
        Character character = new() { Name = "Player" + number, MetaId = RealmHost.Warrior, Gold = gold, BagSize = 1000 };
        store.Add(store.Add(character.Name, password), character);
        Characters[number] = character.Id;
        return character;
    }

    /// <param name="program">What the test's program is called with.</param>
    /// <param name="deeds">What each player does, until the realm is gone.</param>
    /// <param name="isEnough">It is killed then, in the middle of what they do.</param>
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

    /// <summary>What the realm says on its way, line by line; null when it is gone.</summary>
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
            // The realm was killed.
        }
    }
}
