/*
 * Drives `DungeonManager` with the messages of a run and watches the state that it leaves behind.
 * The constructor puts the player into a zone that belongs to an abyss and initializes the
 * processor, so each test begins inside a dungeon. `Tell` feeds in the steps, two listeners write
 * start and end into `m_heard`, and `Run` shows the dungeon data that the manager keeps in
 * `DataManager`.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using ardo_msg_area;
using dungeon_meta;
using dungeon_step_meta;
using zone_meta;

namespace Ardo.Content;

/// <summary>Repeated messages about a dungeon have an effect only once. For each dungeon type the client counts how often the player has entered.</summary>
public sealed class DungeonManagerTests : GameHost
{
    const int ZONE = 20, ABYSS = 1, OTHER_ABYSS = 2, MINT = 3, STEP = 30;

    /// <summary>
    /// The announcements in the order of their arrival. A duplicate shows up as an additional
    /// entry.
    /// </summary>
    readonly List<string> m_heard = [];

    public DungeonManagerTests()
        : base(patched: true)
    {
        // The zone row names the dungeon and the step, so the zone alone is enough to find the
        // run. Two dungeons share the type `Abyss`, which the test of the counters relies on.
        MetaTable.Instance.With(
            Row(ABYSS, DungeonType_e.Abyss),
            Row(OTHER_ABYSS, DungeonType_e.Abyss),
            Row(MINT, DungeonType_e.SpecialDungeon),
            new dungeon_step_data { Meta_id = STEP, Zone_meta_id = ZONE },
            new zone_data { Meta_id = ZONE, Type = AreaType_e.Dungeon, Zone_ex_meta_id = ABYSS, Step_meta_id = STEP });
        // The tables have to be filled before this. `InitializeProcessor` in turn needs the zone
        // to choose the processor for its dungeon.
        DataManager.Instance.Access<Data.World>().SetZoneMetaData(ZONE);
        new Node("game").Add<World.GameManager>();
        Manager.InitializeProcessor();
        MessageManager.Instance!.Listen<Message.DungeonStartProcess>(_ => m_heard.Add("start"));
        MessageManager.Instance!.Listen<Message.DungeonStopTime>(_ => m_heard.Add("end"));
    }

    static DungeonManager Manager => DungeonManager.Instance;

    static Dungeon Run => DataManager.Instance.Access<Dungeon>();

    [Fact]
    public void Who_comes_back_into_a_dungeon_finds_it_running_and_each_step_happens_once()
    {
        // No start message has come yet. Processor, dungeon and step stem from the zone that the
        // constructor has set.
        Assert.IsType<AbyssProcessor>(Manager.pDungeonProcessor);
        Assert.Equal((ABYSS, STEP), (Run.DungeonMeta!.Meta_id, Run.DungeonStepMeta!.Meta_id));
        Tell(Event_Zone_Step_e.Started);
        Tell(Event_Zone_Step_e.Started);
        Tell(Event_Zone_Step_e.Ended);
        Tell(Event_Zone_Step_e.Ended);
        Assert.Equal(["start", "end"], m_heard);
        // The end of the run has brought up its result window, which is closed before the next
        // floor.
        UIManager.Instance!.Close(eUI_TYPE.DungeonResult);
        // The state is reset, so that the next floor waits for its own start message.
        Manager.InitializeProcessor();
        Assert.Equal(default, Manager.DungeonState);
    }

    [Fact]
    public void Who_has_given_up_leaves_without_a_result()
    {
        Tell(Event_Zone_Step_e.Started);
        DungeonManager.GiveupDungeon();
        // After giving up, the end message is swallowed: `m_heard` keeps its single entry.
        Tell(Event_Zone_Step_e.Ended);
        Assert.Equal(["start"], m_heard);
        // The character stays in the dungeon until the server has confirmed that it can leave.
        Assert.NotNull(Run.DungeonMeta);
        FakeServerMessages.Take(new sa_zone_leave());
        Assert.Equal((null, default), (Run.DungeonMeta, Manager.DungeonState));
        // Without a dungeon a start message has no effect, even though the state was reset and
        // would otherwise accept it.
        Tell(Event_Zone_Step_e.Started);
        Assert.Equal(["start"], m_heard);
    }

    [Fact]
    public void Beginning_anew_counts_for_one_kind_only()
    {
        foreach (int id in (int[])[ABYSS, OTHER_ABYSS, MINT]) Manager.UpdateCountInfo(new() { Meta_id = id, Max_count = 2, Use_count = 2 });
        // A second message for the same dungeon updates its entry. If it added one, the list below
        // would have four counts instead of three.
        Manager.UpdateCountInfo(new() { Meta_id = ABYSS, Max_count = 2, Use_count = 1 });
        Manager.UpdateUseCountReset(new() { Type = DungeonType_e.Abyss, Reset_count = 1 });
        // The reset works by type: both abysses go to 0, including the one at 2, while `MINT`
        // keeps its 2. The number of resets is also kept apart for each type.
        Assert.Equal([0, 0, 2], Manager.DungeonSelectInfo!.Dungeon_count_info!.Select(count => count.Use_count));
        Assert.Equal((1, 0), (Manager.DungeonSelectInfo.Abyss_reset_count, Manager.DungeonSelectInfo.Special_reset_count));
    }

    [Fact]
    public void A_cleared_lair_floor_opens_the_next()
    {
        Run.DungeonMeta!.Type = DungeonType_e.DarkLair;
        Run.DungeonStepMeta!.Mission_data = new() { Step = 3 };
        // The known progress is behind the floor that is being played. Finishing floor 3 has to
        // move the current step on to 4.
        Manager.DungeonSelectInfo = new() { Darklair_step = 2 };
        Manager.DungeonResult(new());
        Assert.Equal(4, Manager.getCurDarklairStep);
    }

    /// <summary>Only objects that have to be used, or that give points, show their name.</summary>
    [Theory]
    [InlineData(dungeon_mission_type.target_kill, true)]
    [InlineData(dungeon_mission_type._BEGIN, true)]
    [InlineData(dungeon_mission_type.survival, false)]
    public void Objects_are_asked_for_unless_they_only_give_shelter(dungeon_mission_type type, bool isAskedFor)
    {
        // Unit 7 is the target of the mission and 8 is not, so 8 is refused whatever the type. For
        // 7 the type decides.
        Run.DungeonStepMeta!.Mission_data = new() { Type = type, Target_unit_meta_id = 7 };
        Assert.Equal((isAskedFor, false), (Run.IsAskedFor(7), Run.IsAskedFor(8)));
    }

    static dungeon_data Row(int id, DungeonType_e type) => new() { Meta_id = id, Type = type, Step_meta_ids = [STEP], Time_play = 60_000 };

    /// <summary>
    /// `Success` is false in all steps, so the tests that use this see how an unsuccessful run is
    /// announced.
    /// </summary>
    static void Tell(Event_Zone_Step_e step) => Manager.SetState(new() { State = step, Success = false });
}
