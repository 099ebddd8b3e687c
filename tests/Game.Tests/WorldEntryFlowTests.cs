using Ardo.Account;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_social;

namespace Ardo;

/// <summary>Entering and leaving the world, by choice and by problems with the connection.</summary>
public sealed class WorldEntryFlowTests : GamePlayer
{
    /// <summary>Largest distance in metres between the character's positions on client and server.</summary>
    const float NEAR = 0.3f;

    static PCController Pc => UnitManager.Instance!.PC!;

    static NetworkManager Network => NetworkManager.Instance!;

    static SystemOptionUI? Options => Shown<SystemOptionUI>(eUI_TYPE.OptionMain);

    static IEnumerable<string> Neighbours => UnitManager.Instance!.Units.Select(unit => unit.p_UnitData.UnitName).Order();

    [Fact]
    public void Whoever_leaves_comes_back_where_they_stood()
    {
        WalkToTheLobby();
        Start();
        HearOut();
        Vector3 place = Run("W");
        Press("another character", () => OpenPage<OptionAccount>().m_btnToLobby);
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Brenna"));
        Start();
        AssertAt(place);

        place = Run("A");
        OptionDevice.GameSound music = OpenPage<OptionDevice>().m_listSound[(int)OptionDevice.eSOUND_TYPE.eBgm];
        Press("louder", () => music.m_btnPercentUp);
        Press("silence", () => music.m_tgMute);
        Press("the way out", () => OpenPage<OptionAccount>().m_btnLogout);
        Press("its button", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButton.Buttons.First().btnObject);
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Brenna"));
        Start();
        AssertAt(place);
        SoundOption kept = DataManager.Instance.Access<SystemOption>().SoundOptionState;
        Assert.Equal((51, true, 100, false), (kept.BgmVolume, kept.BgmMute, kept.MasterVolume, kept.MasterMute));
    }

    /// <summary>
    /// An invitation arrives while the player goes to the lobby, and the client's answer reaches the server too late. This must neither close the connection
    /// nor prevent the next start.
    /// </summary>
    [Fact]
    public void Whoever_leaves_while_somebody_asks_for_her_can_start_again()
    {
        WalkToTheLobby();
        Start();
        HearOut();
        Character brenna = Realm.Game!.Accounts.FindCharacter("Brenna")!;
        using TestClient bert = new(Realm);
        bert.Login("Bert");
        bert.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = bert.MakeWarrior("Bert", 101) });
        bert.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        using StallingProxy line = Relay();
        OptionAccount page = OpenPage<OptionAccount>();
        Player her = Realm.Game.PlayerOf(brenna)!;
        line.BeLate(true);
        bert.Ask<sa_add_social>(new cq_add_social { Target_pc_db_id = brenna.Id });
        Press("another character", () => page.m_btnToLobby);
        Await("the realm lets her go", () => Realm.Game.PlayerOf(brenna) is null);
        line.BeLate(false);
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Brenna") && Selection.Node.ActiveInTree);
        for (int frame = 0; frame < 100; frame++) Step();
        Start();
        Assert.Same(her, Realm.Game.PlayerOf(brenna));
    }

    [Fact]
    public void The_town_stays_through_a_pulled_cable_a_sleep_and_a_dead_realm()
    {
        StartRealm(apart: true);
        WalkToTheLobby();
        Start();
        HearOut();

        Survive("W", () =>
        {
            Network.ForceReConnect();
            HasNetwork = false;
            AwaitText(LocalizeText.Translation(20034));
            HasNetwork = true;
        });
        Survive("A", () => Loop.Slept(TimeSpan.FromMinutes(2)));
        Survive("D", () =>
        {
            FreezeRealm(true);
            long start = Environment.TickCount64;
            AwaitText(LocalizeText.Translation(20034));
            Assert.InRange(Environment.TickCount64 - start, 0, 16_000);
            FreezeRealm(false);
        });
        // After a crash the server only knows the position that was saved last.
        Survive(null, () =>
        {
            KillRealm();
            AwaitText(LocalizeText.Translation(20034));
            StartRealm(apart: true);
        });
        Run("D");

        KillRealm();
        AwaitText(LocalizeText.Translation(20036));
        Confirm();
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
    }

    /// <summary>After the interruption the player must be in the same town with the same units, without having seen the loading screen.</summary>
    void Survive(string? key, Action befall)
    {
        Vector3? place = key is null ? null : Run(key);
        (string[] people, Node ground) = ([.. Neighbours], NearestThing());
        bool covered = false;
        befall();
        Await("the game notices", () => Network.p_ReConnect != 0);
        Await("the game is back", () =>
        {
            covered |= Ui.IsOpenUI(eUI_TYPE.Loading);
            return Network is { IsConnected: true, p_ReConnect: 0 } && IsPlaying();
        });
        Assert.False(covered);
        Assert.NotNull(ground.Live());
        if (place is null) return;
        AssertAt(place.Value);
        Await("the same people, each once", () => Neighbours.SequenceEqual(people));
    }

    /// <summary>Distant objects appear and disappear with a few steps, so only the nearest one is compared.</summary>
    static Node NearestThing() => EveryLive<WorldPropObject>().MinBy(thing => Vector3.DistanceSquared(thing.Node.Position, Pc.p_Transform.Position))!.Node;

    /// <summary>Runs a few steps and waits until the server knows the new position. Returns that position.</summary>
    Vector3 Run(string key)
    {
        Vector3 from = Pc.p_Transform.Position;
        Devices.Key(key, down: true);
        Await("a few steps", () =>
        {
            // In real time, since the server would otherwise send the character back for moving too fast.
            Thread.Sleep(TimeSpan.FromSeconds(Frame));
            return Vector3.Distance(from, Pc.p_Transform.Position) > 2;
        }, atMost: 5);
        Devices.Key(key, down: false);
        int frames = 0;
        Await("a rest", () => ++frames > 40);
        return Pc.p_Transform.Position;
    }

    static void AssertAt(Vector3 place) => Assert.InRange(Vector3.Distance(place, Pc.p_Transform.Position), 0, NEAR);

    T OpenPage<T>() where T : OptionRoot
    {
        if (Options is null) PressMenu("the options", DisplayUIType_e.Option);
        T page = Options!.m_listOption.OfType<T>().Single();
        if (!page.Node.Active) Press("its tab", () => Options.m_tgMain.GetToggle(Options.m_listOption.IndexOf(page)));
        return page;
    }
}
