using Ardo.Realm;

// The realm on its own, for several games at once: ends when it is told to. May be given the content's folder, the game port and the web port.
RealmSettings settings = new() { ContentFolder = args.Length > 0 ? args[0] : Environment.GetEnvironmentVariable("ARDO_CONTENT") ?? "build/content" };
if (args.Length > 2)
    settings = settings with { GamePort = ushort.Parse(args[1]), WebPort = ushort.Parse(args[2]) };
using LocalRealm realm = LocalRealm.Start(settings);
Console.WriteLine(realm.IsOwner ? $"The realm listens on {realm.Address}." : $"A realm already listens on {realm.Address}.");
if (!realm.IsOwner)
    return 0;
using ManualResetEventSlim end = new();
Console.CancelKeyPress += (_, e) =>
{
    e.Cancel = true;
    end.Set();
};
end.Wait();
return 0;
