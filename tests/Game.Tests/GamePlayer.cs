using System.Diagnostics;
using Ardo.Account;
using Ardo.Assets;
using Ardo.Combat;
using Ardo.Dialogue;
using Ardo.Lobby;
using Ardo.Net;
using Ardo.Realm;
using Ardo.Realm.Net;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo;

/// <summary>Plays the whole client against a local server. The test reads the texts on the screen and uses only controls that a player could reach.</summary>
public abstract class GamePlayer : TestHost, IDisposable
{
    /// <summary>
    /// Milliseconds for which the test sleeps in each frame, so that the server can work. The client's clock runs several times as fast as the real one.
    /// </summary>
    const int BREATH = 2;

    /// <summary>Frames for which a control has to be reachable before the test clicks it.</summary>
    const int HAND = 8;

    /// <summary>Frames that a window gets to close.</summary>
    const int SECOND = 60;

    /// <summary>If the environment variable ARDO_PICTURES names a folder, the tests run in a real window and save a picture of each new screen there.</summary>
    static readonly string? s_pictures = Environment.GetEnvironmentVariable("ARDO_PICTURES");

    readonly string m_folder = Directory.CreateTempSubdirectory("ardo-realm-").FullName;
    RealmSettings m_settings;
    RealmProcess? m_process;
    string m_over = "";

    /// <summary>Whether the test is skipping a guide now.</summary>
    bool m_leaves;
    Window? m_window;

    /// <summary>The first exception on the server's thread, where it would otherwise only be logged.</summary>
    Exception? m_failed;

    protected GamePlayer()
    {
        m_settings = new()
        {
            Clock = RealmClock, DataFolder = m_folder, ContentFolder = App.ContentFolder, GamePort = 0, WebPort = 0, TellsTale = false, Seed = 1,
        };
        if (s_pictures is not null) OpenWindow();
    }

    /// <summary>Whether the test itself handles guides that point at a menu button.</summary>
    protected bool FollowsMenuGuides { get; set; }

    /// <summary>Whether frames run as fast as possible. The server then gets its time only while the test waits for something.</summary>
    protected virtual bool Hurries => false;

    protected LocalRealm Realm { get; private set; } = null!;

    /// <summary>The server's clock, which advances with the frames of the client.</summary>
    private protected TestClock RealmClock { get; } = new();

    protected static UIManager Ui => UIManager.Instance!;

    protected static eSCENE_TYPE SceneNow => SceneManager.Instance?.GetSceneType() ?? eSCENE_TYPE.None;

    protected static LoginUI Title => Shown<LoginUI>(eUI_TYPE.Login)!;

    protected static LobbyUI_Create Creation => Page<LobbyUI_Create>(ILobbyPage.ePAGE.Create);

    protected static LobbyUI_Select Selection => Page<LobbyUI_Select>(ILobbyPage.ePAGE.Select);

    protected static List<LobbyUI_SelectSlot> Slots => Selection.Node.GetAll<LobbyUI_SelectSlot>(below: true);

    /// <summary>All texts that are visible on the screen.</summary>
    protected IEnumerable<string> Texts => UIManager.Instance?.Node.GetAll<Label>(below: true).Where(IsSeen).Select(label => label.Text) ?? [];

    void IDisposable.Dispose() => EndGame();

    protected void EndGame()
    {
        (LaunchSettings.Server, LaunchSettings.FindRealm) = ("", null);
        m_window?.Dispose();
        m_window = null;
        try
        {
            Dispose();
        }
        finally
        {
            Realm?.Dispose();
            m_process?.Dispose();
            Directory.Delete(m_folder, recursive: true);
        }
        if (m_failed is not null) throw new InvalidOperationException("Something failed in the realm's turn.", m_failed);
    }

    /// <summary>Starts the server in this process, or in a process of its own if the test wants to kill it later (`apart`).</summary>
    protected void StartRealm(Func<RealmSettings, RealmSettings>? change = null, bool apart = false)
    {
        m_settings = change?.Invoke(m_settings) ?? m_settings;
        if (apart) m_process = new(m_settings);
        // The server's tasks must not run on the client's thread, or the server would stop whenever the test doesn't step the client.
        Realm = Result(Task.Run(() => LocalRealm.Start(m_settings)));
        Assert.Equal(apart, !Realm.IsOwner);
        if (!apart) Realm.Game!.Faulted += e => m_failed ??= e;
        if (m_settings.Clock == RealmClock) RealmClock.Settle = Realm.WaitUntilIdle;
        m_settings = m_settings with { GamePort = Realm.Address.GamePort, WebPort = Realm.Address.WebPort };
        (LaunchSettings.Server, LaunchSettings.PacketKey) = (Realm.Address.PatchUrl, Realm.Address.PacketKey);
    }

    /// <summary>Kills the server's process, as a crash would.</summary>
    protected void KillRealm() => m_process!.Dispose();

    protected void FreezeRealm(bool on) => m_process!.Freeze(on);

    /// <summary>Breaks the connection and waits until the client has reconnected.</summary>
    protected void BreakTheLine()
    {
        Await("there is a line", () => NetworkManager.Instance is { IsConnected: true, p_ReConnect: 0 });
        NetworkManager.Instance!.ForceReConnect();
        Await("the game notices", () => NetworkManager.Instance!.p_ReConnect != 0);
        Await("the line is back",
            () => NetworkManager.Instance is { IsConnected: true, p_ReConnect: 0 } && !Ui.IsOpenUI(eUI_TYPE.MsgBoxNetworkError)
                && UnitManager.Instance?.PC is { p_UnitParts: not null });
    }

    /// <summary>Routes the connection through a proxy that can delay or lose packets.</summary>
    private protected StallingProxy Relay()
    {
        StallingProxy line = new(TheGlobal.nPort);
        TheGlobal.nPort = line.Port;
        BreakTheLine();
        return line;
    }

    protected static T? Shown<T>(eUI_TYPE type) where T : class, IWindow => UIManager.Instance?.Get<T>(type);

    protected bool Says(string text) =>
        UIManager.Instance?.Node.GetAll<Label>(below: true).Exists(label => label.Text.Contains(text, StringComparison.Ordinal) && IsSeen(label)) == true;

    /// <summary>
    /// Runs frames until the condition is true. The test fails only after `atMost` seconds on both clocks, since the client's clock runs ahead of the real one.
    /// </summary>
    protected void Await(string what, Func<bool> isSo, float atMost = 90)
    {
        long start = Stopwatch.GetTimestamp();
        for (float passed = 0; !isSo(); passed += Frame)
        {
            if (passed > atMost && Stopwatch.GetElapsedTime(start).TotalSeconds > atMost)
                Assert.Fail($"Not within {atMost} s: {what}\nScene: {SceneNow}\nTexts: {string.Join(" | ", Texts)}\nIn reach: {m_over}\n"
                    + $"Waits for an answer: {!IsScreenFree()}\n{string.Join('\n', Messages)}");
            if (Hurries) Thread.Sleep(BREATH); // otherwise each frame has this time
            Step();
            LeaveMenuGuide();
        }
    }

    /// <summary>Skips a guide that points at the menu button of a new feature, unless the test is about such guides.</summary>
    void LeaveMenuGuide()
    {
        if (m_leaves || FollowsMenuGuides || Shown<UITutorialGuide>(eUI_TYPE.TutorialGuide) is not { IsMenu: true }) return;
        m_leaves = true;
        while (IsGuided()) Step();
        m_leaves = false;
    }

    protected void AwaitText(string text) => Await($"the text \"{text}\"", () => Says(text));

    /// <summary>Breaks the connection on the server's side and waits until the client has reconnected.</summary>
    protected void BreakLineAtServer()
    {
        Player? before = null;
        Realm.Game!.Do(() => (before = Realm.Game.Players.Single(player => player.Avatar is { Player.IsBot: false })).Close());
        Await("the line", () =>
        {
            bool isBack = Realm.Game.Read(() => Realm.Game.Players.Any(player => player != before && player.Avatar is { IsReady: true }));
            return isBack && NetworkManager.Instance is { p_ReConnect: 0 } && !Ui.IsOpenUI(eUI_TYPE.MsgBoxNetworkError);
        });
    }

    /// <summary>Presses all of these keys together. While the client waits for an answer, the screen takes no keys, so this waits, too.</summary>
    public override void Press(params string[] keys)
    {
        Await("the client has its answers", IsScreenFree);
        PressAtOnce(keys);
    }

    /// <summary>Presses keys even while the client waits for an answer, as an impatient player does. `Tap` with a position does the same for a click.</summary>
    protected void PressAtOnce(params string[] keys) => base.Press(keys);

    /// <summary>Clicks a control in the first frame in which no window covers it and the client doesn't wait for an answer.</summary>
    public override void Tap(UiRect widget)
    {
        // A label or picture takes its clicks through a button above it or beside it.
        Await($"{widget.Node.Name} can be touched",
            () => IsScreenFree() && HitAt(widget) is { } hit && (IsBelow(hit, widget.Node.Parent ?? widget.Node) || IsBelow(widget.Node, hit)));
        base.Tap(widget);
    }

    /// <summary>Clicks a control after it has been reachable for a moment.</summary>
    protected void Press(string what, Func<Component?> control)
    {
        int frames = 0;
        Await($"{what} can be touched", () =>
            (frames = !IsGuided() && IsScreenFree() && control() is { Node.ActiveInTree: true } found && IsInReach(found) ? frames + 1 : 0) > HAND);
        if (Touch(control()!)) return;
        // A window or guide that opened or moved at that moment has taken the click, so this clicks once more, as a player would.
        for (int i = 0; i < SECOND; i++) Step();
        Await("the client has its answers", () => !IsGuided() && IsScreenFree());
        if (control() is { Node.ActiveInTree: true } still && IsInReach(still)) Touch(still);
    }

    /// <summary>Clicks the control. Returns whether a button has received the click or a toggle is on afterwards; always true for other controls.</summary>
    bool Touch(Component control)
    {
        bool heard = false;
        void Hear() => heard = true;
        Button? button = control.Node.Get<Button>();
        Toggle? toggle = control.Node.Get<Toggle>();
        bool wasOn = toggle?.Value == true;
        button?.Clicked.AddOnce(Hear);
        Tap(control.Node.Get<UiRect>()!);
        button?.Clicked.Remove(Hear);
        return heard || (button is null && (toggle is null || wasOn || toggle.Value));
    }

    /// <summary>Skips the tutorial of a new window, if one is open. Returns whether there was one.</summary>
    protected bool IsGuided()
    {
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.TutorialGuide) != true) return false;
        // The tutorial asks for a confirmation.
        if (Shown<UITutorialGuide>(eUI_TYPE.TutorialGuide)?.m_objQuit is { ActiveInTree: true } asks)
        {
            Tap(asks.GetAll<Button>(below: true).Single(button => button.Node.Name == "leave").Node.Get<UiRect>()!);
            // Clicks in quick succession are ignored.
            for (int i = 0; i < SECOND; i++) Step();
        }
        else Press("Escape");
        return true;
    }

    /// <summary>Presses the key until the window has closed. More than once, since a message in between may open another page of the window.</summary>
    protected void Leave(eUI_TYPE window, string key = "Escape")
    {
        int frames = 0;
        Await($"{window} is left", () =>
        {
            if (Ui.IsOpenUI(window) && !IsGuided() && frames++ % SECOND == 0) Press(key);
            return !Ui.IsOpenUI(window);
        });
    }

    /// <summary>Opens a window from its button on the main screen, or from the menu if there is no such button.</summary>
    protected void PressMenu(string what, DisplayUIType_e content)
    {
        InGameInfoMenu? Menu() => Ui.Node.GetAll<InGameInfoMenu>(below: true).Find(menu => menu.Node.ActiveInTree);
        QuickMenuItem? Way() => Menu()?.Node.GetAll<QuickMenuItem>(below: true).Find(way => way.m_Type == content && way.Node.ActiveInTree);
        Await("the menu", () => Menu() is not null);
        if (Way() is null) Press("the whole menu", () => Menu()?.m_btnArrow);
        Press(what, () => Way()?.m_Button);
    }

    protected void Write(string what, Func<InputField> field, string text)
    {
        Press(what, field);
        Press("LeftControl", "A");
        Type(text);
        Assert.True(text == field().Value, $"{what} holds \"{field().Value}\" instead of \"{text}\"; written to: {UiCamera.Focus?.Name}");
    }

    /// <summary>Starts the client on a new machine and waits for the title screen.</summary>
    protected void GoToTitle()
    {
        if (Realm is null) StartRealm();
        LinkBundles();
        new Node(nameof(Main)).Add<Main>().Node.Keep();
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
        // The server's clock stops while a busy machine draws a frame, so silence doesn't mean that the connection is lost.
        if (Realm!.IsOwner && m_settings.Clock == RealmClock) NetworkManager.Instance!.LongestSilence = TimeSpan.MaxValue;
    }

    /// <summary>Links the built bundles to where the patcher looks for downloaded ones. Otherwise each test would download and write 250 MB.</summary>
    static void LinkBundles()
    {
        string folder = BuildUtil.LOCAL_PATH + "bundle";
        if (Directory.Exists(folder)) return;
        Directory.CreateDirectory(folder);
        foreach (string bundle in Directory.EnumerateFiles(Path.Combine(App.ContentFolder, "patch"), "*.ardo", SearchOption.AllDirectories))
        {
            string name = Path.GetFileName(bundle);
            File.CreateSymbolicLink(Path.Combine(folder, name), bundle);
            // The patcher accepts any revision here, so it doesn't have to calculate the checksum.
            RevisionFile.Append(BuildUtil.LOCAL_PATH + ABPatchModel.PATCHING_TEMP, [new("bundle/" + name, 0)]);
        }
    }

    /// <summary>Closes the client and starts it again. With `isLast` no other client is left, so the local server ends, too, and is started again.</summary>
    protected void CloseAndStart(bool isLast = false)
    {
        bool drawn = m_window is not null;
        m_window?.Dispose();
        m_window = null;
        Reopen();
        if (isLast)
        {
            Realm.Dispose();
            StartRealm(settings => settings with { GamePort = 0, WebPort = 0 });
        }
        if (drawn) OpenWindow();
        (LaunchSettings.Server, LaunchSettings.PacketKey) = (Realm.Address.PatchUrl, Realm.Address.PacketKey);
        GoToTitle();
    }

    protected void LogIn(string id, string password)
    {
        Write("the name's field", () => Title.m_InputID, id);
        Write("the password's field", () => Title.m_InputPassword, password);
        Press("the login", () => Title.m_BtnLogin);
        Await("the servers, or a login", () => Ui.IsOpenUI(eUI_TYPE.ServerSelect) || SceneNow == eSCENE_TYPE.Lobby || Ui.IsOpenUI(eUI_TYPE.MsgBox));
        if (Ui.IsOpenUI(eUI_TYPE.ServerSelect)) Press("the connection", () => Shown<LoginServerSelectUI>(eUI_TYPE.ServerSelect)?.m_btnConnect);
    }

    protected void Confirm() => Press("the message's button", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_OneButton.Buttons.First().btnObject);

    /// <summary>Runs a few steps, which fails if something still holds the player's character.</summary>
    protected void AssertCanRun()
    {
        Vector3 place = UnitManager.Instance!.PC!.p_Transform.Position;
        Devices.Key("S", down: true);
        Await("running", () => Vector3.Distance(place, UnitManager.Instance.PC!.p_Transform.Position) > 2);
        Devices.Key("S", down: false);
    }

    /// <summary>Presses the first of a message's two buttons.</summary>
    protected void AnswerYes() => Press("yes", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButton.Buttons.First().btnObject);

    /// <summary>Creates a character with the class at this index, a sex and a name.</summary>
    protected void Create(int job, int sex, string name)
    {
        Press("a class", () => Creation.m_tabJob.GetToggle(job));
        Press("a sex", () => Creation.m_tabSex.GetToggle(sex));
        Press("the way to the looks", () => Creation.m_btnCreate);
        Write("the character's name", () => Creation.m_inputName, name);
        Press("the making", () => Creation.m_btnCreate);
    }

    /// <summary>Goes through patching and login to the lobby, and creates a character.</summary>
    protected void WalkToTheLobby()
    {
        GoToTitle();
        Look("title");
        LogIn("anna", "secret");
        Await("the classes", () => SceneNow == eSCENE_TYPE.Lobby && Ui.IsOpenUI(eUI_TYPE.Lobby) && Creation.m_objSelect.ActiveInTree);
        Look("classes");
        Create(0, 0, "Brenna");
        Await("the characters", () => Selection.Node.ActiveInTree && Says("Brenna"));
        Look("characters");
    }

    /// <summary>Enters the world with the selected character.</summary>
    protected void Start()
    {
        Press("the start", () => Selection.m_BtnStart);
        Await("the town", IsPlaying);
    }

    protected static bool IsPlaying() => GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && InputManager.Instance is { bInputBlock: false }
        && !Ui.IsOpenUI(eUI_TYPE.MsgBoxNetworkError);

    /// <summary>Skips the dialogue that opens next.</summary>
    protected void HearOut()
    {
        Await("somebody speaks", () => Ui.IsOpenUI(eUI_TYPE.Dialog));
        Press("the end of the talk", () => Shown<DialogUI>(eUI_TYPE.Dialog)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "skip"));
        Await("the talk is over", () => !Ui.IsOpenUI(eUI_TYPE.Dialog));
    }

    /// <summary>Chooses the first answer of the NPC's dialogue, which opens the shop.</summary>
    protected void AskForWares() =>
        Press("what he has",
            () => Shown<NpcQuestDialogUI>(eUI_TYPE.NpcQuestDialog)?.Node.GetAll<TalkAnswerRow>(below: true).FirstOrDefault()?.Node.Get<Button>());

    /// <summary>Draws all further frames in a real window.</summary>
    protected void OpenWindow()
    {
        if (m_window is not null) return;
        m_window = Window.Open("Ardo", TheGlobal.BASE_WIDTH, TheGlobal.BASE_HEIGHT, out string error) ?? throw new InvalidOperationException(error);
        m_window.Listens = false;
    }

    protected override void RunFrame(float seconds)
    {
        if (m_window is null) base.RunFrame(seconds);
        else m_window.Frame(seconds);
        if (!Hurries) Thread.Sleep(BREATH);
        RealmClock.Advance(TimeSpan.FromSeconds(seconds));
    }

    /// <summary>Saves a picture of the window and returns it.</summary>
    protected Texture Draw(string screen, string folder)
    {
        Texture picture = m_window!.Picture();
        File.WriteAllBytes(Path.Combine(Directory.CreateDirectory(folder).FullName, screen + ".png"), picture.ToPng());
        return picture;
    }

    /// <summary>Called by the tests at each new screen. Checks its texts, and saves a picture if that is wanted.</summary>
    protected virtual void Look(string screen)
    {
        if (s_pictures is not null) Draw(screen, s_pictures);
        string[] texts = [.. Texts];
        Assert.NotEmpty(texts);
        // A missing text would be shown as its id or with its placeholders.
        Assert.DoesNotContain(texts, text => text.StartsWith('#') || text.Contains("{0}", StringComparison.Ordinal));
    }

    static T Page<T>(ILobbyPage.ePAGE page) where T : ILobbyPage => (T)Shown<LobbyUI>(eUI_TYPE.Lobby)!.GetPage(page)!;

    /// <summary>Whether a click at the control's position would hit this control.</summary>
    protected bool IsInReach(Component control) => control.Node.Get<UiRect>() is { } rect && IsBelow(HitAt(rect), control.Node);

    /// <summary>Returns what a click at the widget's position would hit.</summary>
    Node? HitAt(UiRect widget)
    {
        Node? hit = Node.Find<UiCamera>() is { } eye ? eye.HitAt(Place(widget), eye.EventMask)?.Node : null;
        m_over = hit?.Name ?? "";
        return hit;
    }

    /// <summary>Whether the screen takes input: it doesn't while the client waits for an answer.</summary>
    static bool IsScreenFree() => UIManager.Instance?.IsWaiting() != true;

    static bool IsBelow(Node? node, Node top)
    {
        while (node is not null && node != top) node = node.Parent;
        return node is not null;
    }

    bool IsSeen(Label label)
    {
        if (label.Text == "" || label.FinalAlpha < 0.05f) return false;
        Vector2 place = Place(label);
        return place.X > 0 && place.Y > 0 && place.X < ScreenSize.X && place.Y < ScreenSize.Y;
    }
}
