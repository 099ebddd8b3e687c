using Ardo.Auto;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using zone_meta;

namespace Ardo;

/// <summary>The tutorials for keys in the first hour: each key is taught when it is first needed, and only if the player hasn't used it yet.</summary>
public sealed class KeyGuideTests : GamePlayer
{
    const int WILDS = 21102001, MEADOW = 1001, LAMPS = 1002, KEEPER = 1004, BAG_GUIDE = 1501, LEVEL_GUIDE = 1506;
    const int RUN = 77161, STRIKE = 77162, RUN_BY_STICK = 77901, VIEW = 77902, MAP = 77903, BAG = 77904;

    const string HURT = "You are hurt";

    Character m_brenna = null!;

    Avatar Avatar => Realm.Game!.PlayerOf(m_brenna)!.Avatar!;

    HashSet<string> Learned => m_brenna.Get<GuideState>().Steps;

    [Fact]
    public void Whoever_has_not_heard_the_tale_learns_his_keys_outside()
    {
        WalkToTheLobby();
        Start();
        HearOut();
        Realm.Game!.Do(() => m_brenna = Realm.Game.Accounts.FindCharacter("Brenna")!);

        Await("how to run", () => Says(Words(RUN, "W A S D")));
        Devices.Controller(0, "Pad", [0, 1, 0, 0], 0);
        Await("how to run with a stick", () => Says(Words(RUN_BY_STICK)));
        Devices.Controller(0, "", [], 0);
        Devices.Key("S", down: true);
        Await("running", () => Learned.Contains("tutorial01"));
        Devices.Key("S", down: false);
        // A key that the player has used already isn't taught.
        Press("M");
        Await("the map", () => Ui.IsOpenMenu() || Ui.IsOpenPopup() || Ui.IsOpenUI(eUI_TYPE.WorldMap));
        Press("Escape");
        Assert.Equal(["tutorial01"], Learned);

        Realm.Game.Do(() => Travel.Send(Avatar, WILDS, StartPosition.Of(Realm.Game.Data.Find<zone_data>(WILDS)!)));
        Await("the meadow", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == WILDS && IsPlaying());
        Realm.Game.Do(() => Avatar.Position = Avatar.Zone.Creatures.First(creature => creature.IsMonster).Position);
        Await("how to strike", () => Says(Words(STRIKE, "Space")));
        // While another window is open, the tutorial is hidden and the key doesn't reach it.
        Ui.Open(eUI_TYPE.OptionMain);
        Await("silence", () => !Says(Words(STRIKE, "Space")));
        Press("Space");
        Ui.UICloseAllMenu();
        Await("how to strike, still", () => Says(Words(STRIKE, "Space")));
        Press("Space");
        Await("striking", () => Learned.Contains("tutorial03"));
        Press("One");

        Realm.Game.Do(() =>
        {
            QuestLog log = m_brenna.Get<QuestLog>();
            log.Running.Clear();
            log.Done[MEADOW] = new(1, Realm.Game.Now);
            foreach (int quest in (int[])[LAMPS, BAG_GUIDE, LEVEL_GUIDE]) log.Running.Add(new() { Id = quest, Began = Realm.Game.Now, Counts = [0] });
            Realm.Game.Get<QuestTracker>().SendAll(Avatar);
            Travel.Send(Avatar, WILDS, StartPosition.Of(Realm.Game.Data.Find<zone_data>(WILDS)!));
        });
        Await("the bag", () =>
        {
            Assert.False(Says(Words(MAP, "M")));
            if (Says(Words(VIEW, "C"))) Press("C");
            if (Ui.IsOpenUI(eUI_TYPE.Dialog)) Press("Enter");
            return Says(Words(BAG, "B"));
        });
        // Auto-play has to go on after the player has closed the inventory and its tutorial.
        Assert.True(AutoPlayManager.Instance.PlayAuto(new QuestControllerData(LAMPS)));
        Press("B");
        Await("the guide through it", () => TutorialManager.Instance.IsGuide && Says(Words(77211)));
        // The first Enter completes the text that is still appearing, the second one turns the page.
        Press("Enter");
        Press("Enter");
        Await("its next words", () => Says(Words(77212)));
        Assert.False(AutoPlayManager.Instance.IsAuto);
        Await("its end", () => !IsGuided() && !TutorialManager.Instance.IsGuide);
        Pass(2);
        Assert.Equal((true, true), (Ui.IsOpenUI(eUI_TYPE.Inventory), AutoPlayManager.Instance.IsWaitingForPlayer));
        Press("Escape");
        Await("free hands", () => !Ui.IsOpenMenu() && Learned.IsSupersetOf(["bag", "map"]) && AutoPlayManager.Instance.IsAutoQuest());

        // The explanation of the required level opens only the first time that a main quest waits for a level.
        AutoPlayManager.Instance.StopQuest();
        Wait();
        Await("what brings a level", () => Ui.IsOpenUI(eUI_TYPE.GuideLevelUp));
        Await("that it is known", () => QuestManager.IsComplete(LEVEL_GUIDE));
        Press("Escape");
        Wait();
        Pass(5);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.GuideLevelUp));
    }

    /// <summary>A character that has recovered before the player could read the lesson needs the lesson again later.</summary>
    [Fact]
    public void The_lesson_about_potions_is_shown_only_while_health_is_low()
    {
        WalkToTheLobby();
        Start();
        HearOut();
        Realm.Game!.Do(() => m_brenna = Realm.Game.Accounts.FindCharacter("Brenna")!);
        Await("another lesson", () => Says(Words(RUN, "W A S D")));
        Assert.False(Says(HURT));
        // Otherwise the character would drink a potion before the lesson begins.
        SystemOption options = DataManager.Instance.Access<SystemOption>();
        options.SetGameOption(options.GameOptionState with { RecoveryHpPerCent = 0 });

        SetHealth(percent: 30);
        AwaitText(HURT);
        SetHealth(percent: 100);
        Await("the lesson is hidden", () => !Says(HURT));
        Pass(5);
        Assert.False(Says(HURT) || Learned.Contains("potion"));
        SetHealth(percent: 30);
        AwaitText(HURT);
    }

    void SetHealth(int percent) => Realm.Game!.Do(() => Avatar.Zone.SetVariables(Avatar, (SyncVar.UNIT_HP, Avatar.MaxHp * percent / 100)));

    static void Wait() => QuestManager.Instance.GetQuestHandler.SetNew(new() { QuestId = KEEPER, Type = QuestType_e.Main }, 0, bWaitLevelUp: true);

    static string Words(int text, string key = "") => LocalizeText.Translation(text, key);
}
