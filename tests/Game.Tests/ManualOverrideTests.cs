/*
 * Checks how auto-play for quests reacts when the player acts by hand. Begin places a character at
 * a certain point of the main story, Follow starts auto-play, and ByHand wraps the player's own
 * action. Afterwards AwaitWay shows that auto-play has resumed, while Stays shows that a journey
 * has ended it. RunFrame heals the character during all this, so that monsters don't decide the
 * result.
 */
using Ardo.Auto;
using Ardo.Content;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;
using zone_meta;

namespace Ardo;

/// <summary>The player does something by hand during auto-play. Auto-play has to wait until that is finished.</summary>
public sealed class ManualOverrideTests : WarriorPlayer
{
    /// <summary>
    /// The first three are zones. STORY is the main quest that Begin leaves open, and HOME is the
    /// item whose use leads to TOWN.
    /// </summary>
    const int TOWN = 21401001, MEADOW = 21102001, FEN = 21102002, STORY = 1015, MIRA = 20101, HOME = 30000020, CHEER = 300803;
    /// <summary>
    /// The two parts of the outbreak quest, and the id of the text that Stays waits for.
    /// </summary>
    const int FIRST_PART = 1401, SECOND_PART = 1403, BY_THE_ARROW = 84969;

    /// <summary>
    /// Stays null until Begin has returned, which RunFrame has to allow for.
    /// </summary>
    Character m_brenna = null!;
    int m_frames;

    static AutoPlayManager Auto => AutoPlayManager.Instance;

    static PCController Pc => UnitManager.Instance!.PC!;

    static int Here => DataManager.Instance.Access<Data.World>().ZoneMetaID;

    /// <summary>
    /// The realm's side of the character, looked up at each use. It fails if she isn't in the
    /// world.
    /// </summary>
    Avatar Avatar => Realm.Game!.PlayerOf(m_brenna)!.Avatar!;

    [Fact]
    public void Who_sets_out_with_a_full_bag_may_make_room_first()
    {
        Begin(TOWN);
        Auto.StopQuest();
        // Lowering the capacity to the present count fills the bag without adding items.
        InventoryManager.Instance.InvenCapacity.Value = InventoryManager.Instance.InvenCount.Value;
        ByHand(() => Ui.Node.GetBelow<InGameInfoAutoButton>()!.OnClickAuto());
        Await("the question", () => Ui.IsOpenUI(eUI_TYPE.MsgBox));
        Assert.False(Auto.IsAutoQuest());
        // Closing the question is enough: auto-play, which was held back until then, sets out.
        Press("Escape");
        Await("the way", () => Auto.IsAutoQuest());
    }

    /// <summary>
    /// Four interruptions follow each other: a shop, the auction, a gesture and a chat line.
    /// AwaitWay after each makes sure that the next one meets a running auto-play.
    /// </summary>
    [Fact]
    public void What_he_opens_writes_or_shows_is_his_until_he_ends_it()
    {
        Begin(TOWN);
        // A player who talks to an NPC by hand can open the shop, although auto-play's quest leads elsewhere.
        Realm.Game!.Do(() => Avatar.Warp(Avatar.Zone.Creatures.First(one => one.Row.Meta_id == MIRA).Position.Towards(Avatar.Position, 3)));
        Await("Mira is near", () => UnitManager.Instance!.GetUnitByUnitMetaID(MIRA) is not null && IsPlaying());
        Follow();
        Await("her errands", () =>
        {
            // The main quest may open a dialogue first.
            if (Ui.IsOpenUI(eUI_TYPE.Dialog)) Press("Enter");
            // Talks to the NPC only once: a second request before the answer would open the dialogue again over the shop.
            else if (!Auto.IsWaitingForPlayer && !Auto.IsApproach)
                ByHand(() => Auto.PlayAuto(new ApproachContollerData(UnitManager.Instance!.GetUnitByUnitMetaID(MIRA)!)));
            return Ui.IsOpenUI(eUI_TYPE.NpcQuestDialog);
        });
        // Leaves auto-play time to interfere with the open dialogue before the shop is requested.
        Pass(15);
        AskForWares();
        Await("her wares", () => Ui.IsOpenUI(eUI_TYPE.StoreCommon));
        Pass(5);
        Assert.True(Ui.IsOpenUI(eUI_TYPE.StoreCommon));
        Leave(eUI_TYPE.StoreCommon);
        AwaitWay();

        ByHand(() => MenuManager.OpenByKey(DisplayUIType_e.Exchange));
        Pass(30);
        // The window is open, the character is still in town, and auto-play is waiting rather than
        // ended.
        Assert.Equal((true, TOWN, true), (Ui.IsOpenUI(eUI_TYPE.Auction), Here, Auto.IsWaitingForPlayer));
        Leave(eUI_TYPE.Auction);
        AwaitWay();

        ByHand(() => InputManager.Instance!.InputGestureSlot(CHEER));
        Await("the cheer", () => Pc.p_UnitState.IsSkill());
        AwaitWay();

        // The first Enter begins a chat line and the second ends it. Auto-play has to wait in
        // between.
        Press("Enter");
        Type("Who has seen");
        Pass(5);
        Assert.True(Input.Writing && Auto.IsWaitingForPlayer);
        Press("Enter");
        AwaitWay();
    }

    /// <summary>
    /// Two journeys of the player's own end auto-play. A third, to an outbreak quest, lets it take
    /// part until only the chests are left.
    /// </summary>
    [Fact]
    public void Where_he_goes_himself_he_stays()
    {
        // At this time an outbreak quest begins in the meadow.
        RealmClock.Is(new(2026, 12, 29, 13, 44, 15, DateTimeKind.Utc));
        Begin(MEADOW);
        Follow();
        ByHand(() => DataManager.Instance.Access<Data.Item>().Elements.First(item => item.MetaId == HOME).Use());
        Stays(TOWN);

        Follow();
        ByHand(() => Ui.Open(eUI_TYPE.FieldPVPListPopup));
        // Takes the first entry whose button is active and has no reason for being disabled.
        Press("go there", () => Shown<FieldPvpListPopupUI>(eUI_TYPE.FieldPVPListPopup)?.Node.GetAll<FieldPvpListItem>(below: true)
            .Select(item => item.m_btnShortcut).FirstOrDefault(button => button is { Active: true, DisabledReason: "" or null }));
        Stays(FEN);

        // The realm moves the character here, so this journey isn't an action by hand.
        Realm.Game!.Do(() => Travel.Send(Avatar, MEADOW, Ardo.Realm.World.Position.Of(Realm.Game.Data.Find<zone_data>(MEADOW)!.StartPosition)));
        Await("the meadow", () => Here == MEADOW && IsPlaying());
        Await("what breaks out", () => QuestManager.OutBreakQuestMetaId == FIRST_PART, atMost: 200);
        Follow();
        ByHand(() => Ui.Open(eUI_TYPE.QuestOutBreakWarpPopup));
        Pass(1);
        Press("Enter");
        Await("he takes part", () => Auto.IsAuto && Auto.AutoQuestMetaId == FIRST_PART);
        // Reports 100 kills at once, which completes the first part and brings on the second.
        Realm.Game.Do(() => Realm.Game.ReportDeed(Avatar, QuestCategory_e.Hunt, 30101, 100));
        Await("its chests", () => QuestManager.OutBreakQuestMetaId == SECOND_PART && !Auto.IsAutoQuest());
        // The chests are left to the player, and auto-play must not lead the character away from them while he is there.
        Vector3 here = Pc.p_Transform.Position;
        Pass(15);
        // Unlike in Stays, auto-play is still waiting for the player here, although it is off.
        Assert.Equal((false, true), (Auto.IsAuto, Auto.IsWaitingForPlayer));
        Assert.True(Vector3.Distance(here, Pc.p_Transform.Position) < 5);
    }

    protected override void RunFrame(float seconds)
    {
        base.RunFrame(seconds);
        // Keeps the character alive.
        if (m_brenna is not null && ++m_frames % 8 == 0)
            Realm.Game!.Do(() => Realm.Game.PlayerOf(m_brenna)?.Avatar?.Hp = Avatar.MaxHp);
    }

    /// <summary>
    /// Marks each main quest with a lower order than STORY as done, so STORY itself remains to be
    /// played.
    /// </summary>
    void Begin(int zone) => m_brenna = Begin(character =>
    {
        character.Level = 24;
        int order = Realm.Game!.Data.Find<quest_data>(STORY)!.Order;
        character.DoneQuests.AddRange(Realm.Game.Data.Rows<quest_data>().Values
            .Where(quest => quest.Type == QuestType_e.Main && quest.Order < order).Select(quest => quest.Meta_id));
        character.MoveTo(zone, Ardo.Realm.World.Position.Of(Realm.Game.Data.Find<zone_data>(zone)!.StartPosition));
        Realm.Game.Inventory.Give(character, HOME, 1);
    });

    /// <summary>Starts auto-play for quests.</summary>
    void Follow()
    {
        InGameInfoAutoButton.OnHoldAuto();
        AwaitWay();
    }

    /// <summary>
    /// Needs all three conditions, because auto-play that waits for the player has not resumed yet.
    /// </summary>
    void AwaitWay() => Await("his way goes on", () => Auto.IsAuto && Auto.IsAutoQuest() && !Auto.IsWaitingForPlayer);

    /// <summary>Auto-play has ended with the journey, and the player is told so each time.</summary>
    void Stays(int zone)
    {
        Await($"zone {zone}", () => Here == zone && IsPlaying());
        AwaitText(LocalizeText.Translation(BY_THE_ARROW));
        // Gives auto-play time to start again by mistake before the final check. That check also
        // rules out mere waiting.
        Pass(15);
        Assert.Equal((zone, false, false), (Here, Auto.IsAuto, Auto.IsWaitingForPlayer));
    }
}
