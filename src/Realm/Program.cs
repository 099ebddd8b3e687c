using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace Ardo.Realm;

/// <summary>
/// The server as a program of its own. If a client has started it, it runs until the last client closes, otherwise until it is terminated. Optional arguments:
/// the content folder, the game port and the web port.
/// </summary>
static class Program
{
    /// <summary>Text in the first line of output, which is printed when clients can connect.</summary>
    public const string Listening = "listens on";

    static int Main(string[] args)
    {
        bool forGames = args.Length > 0 && args[0] == SharedRealm.Mode;
        if (forGames)
            args = args[1..];
        bool forDevelopers = args.Contains(SharedRealm.ForDevelopers);
        args = [.. args.Where(arg => arg != SharedRealm.ForDevelopers)];
        RealmSettings settings = new()
        {
            ContentFolder = args.Length > 0 ? args[0] : Environment.GetEnvironmentVariable("ARDO_CONTENT") ?? "build/content", ForDevelopers = forDevelopers,
        };
        if (args.Length > 2)
            settings = settings with { GamePort = ushort.Parse(args[1]), WebPort = ushort.Parse(args[2]) };
        try
        {
            using LocalRealm realm = forGames ? StartAnywhere(settings) : LocalRealm.Start(settings);
            Console.WriteLine(realm.IsOwner ? $"The realm {Listening} {realm.Address}." : $"A realm already {Listening} {realm.Address}.");
            if (realm.IsOwner)
                Wait(realm, forGames);
            return 0;
        }
        catch (Exception e) when (e is StoreException or SocketException or IOException)
        {
            Console.WriteLine(e.Message);
            return 1;
        }
    }

    static LocalRealm StartAnywhere(RealmSettings settings)
    {
        try
        {
            return LocalRealm.Start(settings);
        }
        catch (SocketException)
        {
            // Another program uses the default ports. Clients are told the new ones.
            return LocalRealm.Start(settings with { GamePort = 0, WebPort = 0 });
        }
    }

    static void Wait(LocalRealm realm, bool forGames)
    {
        using ManualResetEventSlim end = new();
        // Closing the terminal of the first client must not end the realm for the other clients.
        using PosixSignalRegistration interrupt = On(PosixSignal.SIGINT, !forGames), hangUp = On(PosixSignal.SIGHUP, !forGames),
            terminate = On(PosixSignal.SIGTERM, true);
        if (forGames)
            realm.WaitForLastGame(end.WaitHandle);
        else
            end.Wait();

        PosixSignalRegistration On(PosixSignal signal, bool ends) => PosixSignalRegistration.Create(signal, context =>
        {
            context.Cancel = true;
            if (ends)
                end.Set();
        });
    }
}
