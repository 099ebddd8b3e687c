using Ardo.Realm;

// The realm on its own, for several games at once: ends when it is told to.
using LocalRealm realm = LocalRealm.Start(new() { ContentFolder = args.Length > 0 ? args[0] : Environment.GetEnvironmentVariable("ARDO_CONTENT") ?? "build/content" });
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
