/*
 * Times two starts of the game up to its title, one after the other in the same temporary folder
 * and against one local realm, so that the second finds what the first has left there. The second
 * run then goes on into the lobby, where the memory is read. Without built content nothing is
 * measured; without a window the runs still take place. Both helper methods drive the game through
 * GameRun.Until, which holds them until a condition is true.
 */
using System.Diagnostics;
using Ardo.Account;
using Ardo.Assets;
using Ardo.Core;
using Ardo.Data;
using Ardo.Lobby;
using Ardo.Realm;
using Ardo.Ui;

namespace Ardo.Benchmarks;

/// <summary>What a player waits for: the way to the title on a new machine and on the next day, and the memory that the lobby takes.</summary>
sealed class StartBenchmark : Benchmark
{
    const double MEBIBYTE = 1 << 20;

    static Data.Account Account => DataManager.Instance.Access<Data.Account>();

    public override void Run()
    {
        if (!Directory.Exists(Path.Combine(App.ContentFolder, "patch")))
        {
            Console.WriteLine("       left out: build the content first");
            return;
        }
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        // Both ports are given as 0, so the address for the game's settings is taken from the
        // realm after it has started.
        using (LocalRealm realm = LocalRealm.Start(new() { DataFolder = Path.Combine(folder, "realm"), ContentFolder = App.ContentFolder, GamePort = 0, WebPort = 0 }))
        {
            (Settings.Server, Settings.PacketKey) = (realm.Address.PatchUrl, realm.Address.PacketKey);
            using Window? window = Window.Open("Benchmark", TheGlobal.BASE_WIDTH, TheGlobal.BASE_HEIGHT, out string error);
            if (window is null) Console.WriteLine($"       without a window: {error}");
            using (GameRun first = new(folder, window)) Tell("first start to title, with the patch", ToTitle(first), "s");
            using GameRun next = new(folder, window);
            Tell("next start to title", ToTitle(next), "s");
            ToLobby(next);
            Tell("managed memory in the lobby", GC.GetTotalMemory(forceFullCollection: true) / MEBIBYTE, "MiB");
            using Process process = Process.GetCurrentProcess();
            Tell("all memory of the process, realm included", process.WorkingSet64 / MEBIBYTE, "MiB");
        }
        Directory.Delete(folder, recursive: true);
    }

    static double ToTitle(GameRun game)
    {
        new Node(nameof(Main)).Add<Main>().Node.Keep();
        game.Until(() =>
        {
            // The patch box is confirmed at each check that finds it. The title counts as reached
            // only when the login button is active in the tree.
            UIManager.Instance?.Get<PatchMsgBoxUI>(eUI_TYPE.MsgBox_Patch)?.OnClickOK();
            return UIManager.Instance?.Get<LoginUI>(eUI_TYPE.Login) is { m_BtnLogin.Node.ActiveInTree: true };
        });
        return game.Seconds;
    }

    static void ToLobby(GameRun game)
    {
        // The list must have an entry before the first one is read below.
        game.Until(() => Account.Acceess.server_list.Count > 0);
        ServerInfo server = Account.Acceess.server_list[0];
        (Account.LastConnection.strId, Account.LastConnection.strPassword) = ("benchmark", "benchmark");
        App.Post(() =>
        {
            Account.SetSelectServer(server.ServerSeq);
            LoginManager.Instance!.ProcessLogin(server.ServerPublicIP, server.ServerPort);
        });
        game.Until(() => LobbyManager.Instance is { p_eCurrentState: LobbyManager.eSTATE.Create, MapCamera: not null });
        // Two more seconds pass once the lobby's state and camera are there, so that the memory
        // isn't read right at the change.
        double shown = game.Seconds;
        game.Until(() => game.Seconds > shown + 2);
    }
}
