using System.Diagnostics;
using System.Globalization;
using Ardo.Assets;
using Ardo.DevTools;
using Ardo.Options;
using Ardo.Realm;
using Ardo.Realm.Accounts;

if (!App.HasContent)
{
    Console.Error.WriteLine($"There is no content in {App.ContentFolder}. Build it with ./play, or with: dotnet run --project src/Builder");
    return 1;
}
// If a separate data folder is set for the server, the client stores its data there, too, to keep installations separate.
if (Environment.GetEnvironmentVariable("ARDO_REALM_DATA") is { Length: > 0 } own && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("ARDO_DATA")))
    Environment.SetEnvironmentVariable("ARDO_DATA", Path.Combine(own, "game"));
// Enables developer tools and a server that accepts their commands, with a separate data folder. Released builds ignore this option.
LaunchSettings.ForDevelopers = RealmSettings.CanServeDevelopers && args.Contains("--developer");
if (LaunchSettings.ForDevelopers) LaunchSettings.TestZone = BuildUtil.GetCmdParamInt("--test-zone", 0);
RealmSettings settings = new() { ContentFolder = App.ContentFolder, ForDevelopers = LaunchSettings.ForDevelopers };
if (LaunchSettings.ForDevelopers) settings = settings with { DataFolder = settings.DataFolder + "-developer" };
// The server starts while the window opens.
Task<SharedRealm>? realm = LaunchSettings.Server == "" ? Task.Run(JoinRealm) : null;
bool played = Play();
// The server must run until the client has closed.
if (realm is { IsCompletedSuccessfully: true }) realm.Result.Dispose();
return played ? 0 : 1;

// "--bot [port] [host]" lets another program control the client.
static void OpenToBots(string[] args)
{
    int word = Array.IndexOf(args, "--bot");
    if (word < 0) return;
    string[] given = [.. args.Skip(word + 1).TakeWhile(next => !next.StartsWith("--", StringComparison.Ordinal))];
    if (given is [var port, ..]) JmeterManager.listen_port = ushort.Parse(port, CultureInfo.InvariantCulture);
    if (given is [_, var host, ..]) JmeterManager.ListenHost = host;
    _ = JmeterManager.Instance;
}

SharedRealm JoinRealm()
{
    BuildProgress.Wait();
    return BuildProgress.HasSucceeded ? SharedRealm.Join(settings)
        : throw new StoreException($"The content in {App.ContentFolder} couldn't be built completely. See above for the reason, and start ./play again.");
}

bool Join()
{
    if (realm is null) return true;
    LaunchSettings.FindRealm = () => Find(realm.Result.Find);
    LaunchSettings.Found = Task.Run(() => Find(() => realm.GetAwaiter().GetResult().Address));
    return BuildProgress.IsOn || LaunchSettings.Found.Result;
}

static bool Find(Func<RealmAddress> find)
{
    try
    {
        RealmAddress address = find();
        (LaunchSettings.Server, LaunchSettings.PacketKey) = (address.PatchUrl, address.PacketKey);
        return true;
    }
    catch (StoreException e)
    {
        Console.Error.WriteLine(e.Message);
        return false;
    }
}

bool Play()
{
    using Window? window = Window.Open("Ardo", TheGlobal.BASE_WIDTH, TheGlobal.BASE_HEIGHT, out string error);
    if (window is null)
    {
        Console.Error.WriteLine(error);
        return false;
    }
    AutoGraphicsLevel.Initialize(window.HasGraphicsCard);
    double seconds = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
    Log.Info(string.Create(CultureInfo.InvariantCulture, $"The window stands after {seconds:0.00} s of starting"));
    if (!Join()) return false;
    SoundOutput.Open();
    Secrets.UseKeyStore();
    new Node(nameof(Main)).Add<Main>().Node.Keep();
    if (LaunchSettings.ForDevelopers) OpenToBots(args);
    window.Run();
    return true;
}
