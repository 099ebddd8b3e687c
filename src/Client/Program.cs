using System.Diagnostics;
using System.Globalization;
using System.Net.Sockets;
using Ardo.Options;
using Ardo.Realm;

using LocalRealm? realm = Settings.Server == "" ? StartRealm() : null;
if (!Play()) return 1;
// Others on this machine may still play here.
realm?.WaitForLastPlayer();
return 0;

static LocalRealm StartRealm()
{
    RealmSettings settings = new() { ContentFolder = App.ContentFolder };
    LocalRealm realm;
    try
    {
        realm = LocalRealm.Start(settings);
    }
    catch (SocketException)
    {
        realm = LocalRealm.Start(settings with { GamePort = 0, WebPort = 0 });
    }
    Settings.Server = realm.Address.PatchUrl;
    Settings.PacketKey = realm.Address.PacketKey;
    return realm;
}

static bool Play()
{
    using Window? window = Window.Open("Ardo", TheGlobal.BASE_WIDTH, TheGlobal.BASE_HEIGHT, out string error);
    if (window is null)
    {
        Console.Error.WriteLine(error);
        return false;
    }
    FirstLevel.Keep(window.HasGraphicsCard);
    double seconds = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
    Log.Info(string.Create(CultureInfo.InvariantCulture, $"The window stands after {seconds:0.00} s of starting"));
    SoundOutput.Open();
    Secrets.UseKeyStore();
    new Node(nameof(Main)).Add<Main>().Node.Keep();
    window.Run();
    return true;
}
