using System.Diagnostics;
using Ardo.Account;
using Ardo.Assets;
using Ardo.Core;
using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Lobby;
using Ardo.Net;
using Ardo.Realm;
using Ardo.Ui;
using Ardo.World;
using character_meta;

namespace Ardo.Benchmarks;

/// <summary>Runs the game client in real time with a data folder of its own, in a window if there is a display.</summary>
sealed class GameRun : IDisposable
{
    const double FRAME = 1 / 60.0;

    readonly Window? m_window;
    readonly Stopwatch m_watch = Stopwatch.StartNew();
    double m_last;
    bool m_skipsGuide;

    public GameRun(string dataFolder, Window? window = null)
    {
        App.Forget();
        App.System<LogBook>().Output = null;
        App.System<DeviceState>().DataFolder = dataFolder;
        m_window = window;
        m_window?.Attach();
    }

    static Data.Account Account => DataManager.Instance.Access<Data.Account>();

    /// <summary>Returns false and prints a hint if the game's content has not been built.</summary>
    public static bool HasContent()
    {
        bool built = Directory.Exists(Path.Combine(App.ContentFolder, "patch"));
        if (!built) Console.WriteLine("       left out: build the content first");
        return built;
    }

    /// <summary>Starts a local realm on free ports and makes the client use that realm.</summary>
    public static LocalRealm StartRealm(string folder, Realm.Rules.GameData? data = null)
    {
        LocalRealm realm = LocalRealm.Start(new()
        {
            DataFolder = Path.Combine(folder, "realm"), ContentFolder = App.ContentFolder, GamePort = 0, WebPort = 0, Data = data,
        });
        (LaunchSettings.Server, LaunchSettings.PacketKey) = (realm.Address.PatchUrl, realm.Address.PacketKey);
        return realm;
    }

    public double Seconds => m_watch.Elapsed.TotalSeconds;

    /// <summary>Seconds spent in screen fades and the intro. They last a fixed time, so benchmarks subtract them.</summary>
    public double Faded { get; private set; }

    /// <summary>Duration of the longest frame in milliseconds.</summary>
    public double LongestFrame { get; private set; }

    public void Until(Func<bool> isSo, double atMost = 120)
    {
        for (double start = Seconds; !isSo();)
        {
            if (Seconds - start > atMost) throw new TimeoutException(string.Join('\n', App.System<LogBook>().Entries.Select(entry => entry.ToString())));
            double now = Seconds;
            if (SceneManager.Instance is { } scenes && (scenes.p_bFade || scenes.GetSceneType() == eSCENE_TYPE.Intro)) Faded += now - m_last;
            if (m_window is null) App.Loop.Frame(now - m_last);
            else m_window.Frame(now - m_last);
            m_last = now;
            LongestFrame = Math.Max(LongestFrame, (Seconds - now) * 1000);
            double early = now + FRAME - Seconds;
            if (early > 0) Thread.Sleep(TimeSpan.FromSeconds(early));
        }
    }

    /// <summary>Starts the game and runs frames until the title screen is shown. Confirms the patch dialog if it opens.</summary>
    public void ToTitle()
    {
        new Node(nameof(Main)).Add<Main>().Node.Keep();
        Until(() =>
        {
            UIManager.Instance?.Get<PatchMsgBoxUI>(eUI_TYPE.MsgBox_Patch)?.OnClickOK();
            return UIManager.Instance?.Get<LoginUI>(eUI_TYPE.Login) is { m_BtnLogin.Node.ActiveInTree: true };
        });
    }

    /// <summary>Logs in from the title screen and runs frames until the character creation is shown.</summary>
    /// <param name="port">The port of a proxy in front of the realm; 0 connects to the realm directly.</param>
    public void ToLobby(ushort port = 0)
    {
        Until(() => Account.Acceess.server_list.Count > 0);
        ServerInfo server = Account.Acceess.server_list[0];
        (Account.LastConnection.strId, Account.LastConnection.strPassword) = ("benchmark", "benchmark");
        App.Post(() =>
        {
            Account.SetSelectServer(server.ServerSeq);
            LoginManager.Instance!.ProcessLogin(server.ServerPublicIP, port == 0 ? server.ServerPort : port);
        });
        Until(() => LobbyManager.Instance is { p_eCurrentState: LobbyManager.eSTATE.Create, MapCamera: not null });
    }

    /// <summary>
    /// Creates a character and enters the world with it. Returns the seconds that the zone took to load, and the seconds of the whole transition with its
    /// fades.
    /// </summary>
    public (double Loading, double All) ToWorld()
    {
        character_data row = MetaTable.Instance.GetContainerIter<character_data>().First(row => row.Value.Open).Value;
        // While the lobby's UI still loads, the client doesn't send requests.
        Until(() => UIManager.Instance?.IsWaitingFor(UIManager.eLoadingType.UI) != true);
        App.Post(() => LobbyManager.Instance!.CreateCharacter("Bench", row.Meta_id, 1, 1, 1, LobbyManager.Instance.EquipParts(null, row, null, 0, 0)!));
        Until(() => Account.LobbyCharData.lobbyChars.Count > 0);
        ardo_msg_lobby.LobbyCharacterInfo character = Account.LobbyCharData.lobbyChars[0];
        double start = Seconds;
        App.Post(() => LobbyManager.Instance!.StartGame(character.Db_id, character.Meta_id, character.Name));
        Until(() => GameManager.Instance is not null);
        double loads = Seconds;
        Until(() => UnitManager.Instance is { PC: not null });
        loads = Seconds - loads;
        Until(() => GameManager.Instance is { p_LoadedState: GameManager.LOAD_STATE.LOAD_COMPLETE });
        return (loads, Seconds - start);
    }

    /// <summary>Skips the dialogs, cut-scenes and the prologue that greet a new character, until none has appeared for ten seconds.</summary>
    public void ToQuiet()
    {
        double busy = Seconds;
        Until(() =>
        {
            if (SkipTalks()) busy = Seconds;
            return Seconds - busy > 10;
        });
    }

    /// <summary>Skips an open dialog, cut-scene or prologue. Returns true if there was one, or if the zone is still loading.</summary>
    public bool SkipTalks()
    {
        bool hasCome = GameManager.Instance is { p_LoadedState: GameManager.LOAD_STATE.LOAD_COMPLETE };
        DialogUI? talk = UIManager.Instance!.IsOpenUI(eUI_TYPE.Dialog) ? UIManager.Instance.Get<DialogUI>(eUI_TYPE.Dialog) : null;
        talk?.Node.GetAll<Button>(below: true).Find(button => button.Node is { Name: "skip", ActiveInTree: true })?.OnClick();
        bool plays = TimelineCutSceneManager.Instance?.IsPlay() == true;
        if (plays) TimelineCutSceneManager.Instance!.CutSceneStop();
        bool isTold = !hasCome || UIManager.Instance.IsOpenUI(eUI_TYPE.PrologueGameBoardUI);
        if (isTold && hasCome && !m_skipsGuide)
        {
            m_skipsGuide = true;
            App.Post(() => NetworkManager.Instance?.cn_guide_input(spawn_ani_completed: false, skip_guide: true, pet_completed: false, cutscene3_end: false));
        }
        return talk is not null || plays || isTold;
    }

    public void Dispose()
    {
        App.Loop.End();
        App.Reset.Invoke();
        App.Forget();
    }
}
