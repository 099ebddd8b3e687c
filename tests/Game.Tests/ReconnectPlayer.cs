using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Realm.Rules;
using Ardo.Ui;

namespace Ardo;

/// <summary>
/// Plays while the connection breaks again and again in different situations. Each time the client has to reconnect or to return to the title screen.
/// </summary>
public sealed class ReconnectPlayer : GamePlayer
{
    /// <summary>Seconds until the client must have reconnected: enough for ten attempts and for loading a zone.</summary>
    const float GIVEN = 90;

    const float LONGEST_PLAY = 6, LONGEST_GONE = 80;
    const int GIVEN_UP = 20036, HANGS = 16_000;

    static readonly eUI_TYPE[] s_windows = [eUI_TYPE.Inventory, eUI_TYPE.QuestJournal, eUI_TYPE.MailBoxBoard, eUI_TYPE.Skill];

    readonly List<string> m_lost = [];

    float m_now;

    enum Harm { Cut, CutTwice, Travels, Window, Hangs, Gone }

    /// <summary>Receives a line of text about each reconnect.</summary>
    public Action<string> Told { get; init; } = static _ => { };

    /// <summary>How often the client returned to the title screen.</summary>
    public int Titles { get; private set; }

    /// <summary>The longest reconnect in seconds.</summary>
    public float Longest { get; private set; }

    static NetworkManager Network => NetworkManager.Instance!;

    static bool IsBack => Network is { IsConnected: true, p_ReConnect: 0, p_ConnectError: 0 } && IsPlaying();

    /// <summary>Plays with this many interruptions. Returns a description of each interruption after which the client was stuck.</summary>
    public IReadOnlyList<string> Play(int cuts, int seed)
    {
        Random random = new(seed);
        GameData data = GameData.Load(App.ContentFolder);
        StartRealm(settings => settings with { Data = data, Clock = TimeProvider.System });
        WalkToTheLobby();
        Realm.Game!.Do(() => Realm.Game.Accounts.FindCharacter("Brenna")!.Level = 20);
        Start();
        HearOut();
        for (int cut = 1; cut <= cuts; cut++)
        {
            Harm harm = (Harm)(cut % 6);
            if (harm == Harm.Gone && cut % 12 != 5) harm = Harm.Cut;
            Play(random.NextSingle() * LONGEST_PLAY);
            if (!AutoPlayManager.Instance.IsAuto && random.Next(2) == 0) InGameInfoAutoButton.OnHoldAuto();
            Befall(harm, random);
            Return($"{cut}, {harm}");
        }
        return m_lost;
    }

    protected override void RunFrame(float seconds)
    {
        base.RunFrame(seconds);
        m_now += seconds;
    }

    void Befall(Harm harm, Random random)
    {
        switch (harm)
        {
            case Harm.Cut:
                Cut();
                break;
            case Harm.CutTwice:
                Cut();
                Until(() => !Network.IsConnected);
                Until(() => Network.IsConnected);
                Play(random.NextSingle() * 3);
                Cut();
                break;
            case Harm.Travels:
                int here = DataManager.Instance.Access<Data.World>().ZoneMetaID;
                int point = MetaTable.Instance.All<warppoint_meta.warppoint_data>().First(row => row.Zone_meta_id != here && row.Prior_quest_id == 0).Meta_id;
                Network.cq_move_warppoint(point, 0);
                Play(random.NextSingle() * 3);
                Cut();
                break;
            case Harm.Window:
                Ui.Open(s_windows[random.Next(s_windows.Length)]);
                Play(random.NextSingle());
                Cut();
                break;
            case Harm.Hangs:
                Realm.Game!.Post(() => Thread.Sleep(HANGS));
                Until(() => !Network.IsConnected || Network.p_ConnectError != 0 || Network.p_ReConnect != 0);
                break;
            case Harm.Gone:
                // As in a crash, the clients get no message that the server ends.
                Cut();
                Realm.Dispose();
                Play(random.NextSingle() * LONGEST_GONE);
                StartRealm();
                break;
        }
    }

    void Cut() => Realm.Game!.Do(() => Realm.Game.Players.ToList().ForEach(player => player.Close()));

    /// <summary>Plays on for this many seconds.</summary>
    void Play(float seconds)
    {
        for (float end = m_now + seconds; m_now < end;) Breathe();
    }

    void Until(Func<bool> isSo)
    {
        for (float end = m_now + GIVEN; !isSo() && m_now < end;) Breathe();
    }

    /// <summary>Runs one frame in real time, since the server uses the real clock here.</summary>
    void Breathe()
    {
        Thread.Sleep((int)(Frame * 1000));
        Step();
    }

    void Return(string cut)
    {
        float began = m_now;
        // The client notices the lost connection only after a moment.
        Play(0.5f);
        Until(() => IsBack || Says(LocalizeText.Translation(GIVEN_UP)) || SceneNow == eSCENE_TYPE.Login);
        float took = m_now - began;
        Longest = Math.Max(Longest, took);
        if (IsBack)
        {
            Told($"{cut}: back after {took:0.0} s");
            Ui.UICloseAllMenu();
            return;
        }
        bool told = Says(LocalizeText.Translation(GIVEN_UP));
        Told($"{cut}: {(told ? "the title is offered" : $"LOST in {SceneNow}: {string.Join(" | ", Texts.Take(6))}")} after {took:0.0} s");
        Titles += told ? 1 : 0;
        if (!told) m_lost.Add(cut);
        if (told) Confirm();
        else Network.errorNetworkConnect();
        if (!told && SceneNow != eSCENE_TYPE.Login) SceneManager.Instance!.ChangeScene(eSCENE_TYPE.Login);
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Ui.IsOpenUI(eUI_TYPE.Lobby) && Selection.Node.ActiveInTree);
        Start();
    }
}
