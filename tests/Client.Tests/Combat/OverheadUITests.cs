/*
 * Drives the signs that hang over units: name tags with guild, title, quest icon, bars and crop
 * timers, and the windows for emoticons and shown items. The constructor opens the UnitStatus
 * window and registers the rows that the units refer to, so a test can bring a unit in with Come
 * right away. A test then triggers a change through MessageSender, a manager or m_ui, lets time
 * run with Step or Pass where the display needs it, and reads the result from the tag or the
 * window. Timing matters: several checks hold only between two moments, so the lengths passed to
 * Pass belong together.
 */
using Ardo.Content;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using buff_meta;
using emoticon_meta;
using guild_meta;
using item_meta;
using quest_meta;
using title_meta;
using unit_meta;
using static Ardo.Combat.UnitStatusUI;

namespace Ardo.Combat;

/// <summary>Names and icons over the heads of units near the player.</summary>
public class OverheadUITests : PlayerHost
{
    /// <summary>
    /// BOAR, FOLK and BED are the Meta_id of a kind of unit, while OTHER is the instant ID of one
    /// unit in the world. The two kinds of number must not be mixed up in calls to Come, which
    /// takes the instant ID first.
    /// </summary>
    const int BOAR = 1, FOLK = 2, BED = 3, OTHER = 50;

    readonly UnitStatusUI m_ui;

    public OverheadUITests()
    {
        m_ui = (UnitStatusUI)UIManager.Instance!.Open(eUI_TYPE.UnitStatus)!;
        MetaTable.Instance.With(
            new unit_data { Meta_id = BOAR, UnitType = UnitType_e.Monster, Guard_gauge = 50 },
            new unit_data { Meta_id = FOLK, UnitType = UnitType_e.Npc },
            new unit_data { Meta_id = BED, UnitType = UnitType_e.Crops },
            new title_data { Meta_id = 4, Title_resource = "tag" },
            new guild_data { Meta_id = GuildLookups.GUILD_META_ID, Emblem_infos = [new() { Path = "guild_mark01" }, new() { Path = "guild_mark02" }] });
    }

    /// <summary>
    /// Looks the tag up again at each use, so it follows whichever tag serves OTHER at that moment.
    /// Once the unit has gone, keep the tag in a local variable instead, since the lookup goes by
    /// the unit's ID.
    /// </summary>
    UnitStatusBarItem Tag => m_ui.GetUnitStatus(OTHER)!;

    [Fact]
    public void GuildTitleAndPriceStandAboveEachOtherAndGoWithTheirBearer()
    {
        // The title is set and announced while the unit has no guild yet, so that its height
        // without a guild line can be measured first.
        UnitData data = Come(OTHER, WARRIOR, more: [(SyncVar.UNIT_GUILD_EMBLEM, 1), (SyncVar.UNIT_BIT_FLAG, 4)]).p_UnitData;
        data.Title = 4;
        MessageSender.Instance.GameUpdateUnitStatusTitle(OTHER);
        float alone = Tag.m_sprTitle.Node.LocalPosition.Y;
        Assert.False(Tag.m_objGuild.Active);

        (data[SyncVar.UNIT_GUILD_DB_ID2], data.GuildName) = (9, "[FF0000]Owls");
        MessageSender.Instance.GameUpdateUnitStatusGuild(OTHER);
        UnitStatusBarItem tag = Tag;
        // The emblem number counts from 0, so emblem 1 is the second path, guild_mark02. The
        // guild's name contains a colour code on purpose: it has to appear as escaped text and
        // must not colour the label.
        Assert.Equal(("guild_mark02", Label.Escape(data.GuildName)), (tag.m_sprGuild.SpriteName, tag.m_lbGuildName.Text));
        Assert.True(tag.m_sprTitle.Node.LocalPosition.Y > alone);
        Assert.True(tag.m_sprFieldPkWantedIcon is { Active: true } mark && mark.Node.LocalPosition.Y > tag.m_sprTitle.Node.LocalPosition.Y);

        // The name tag is reused for a monster, and must not show the player's guild or title any more.
        Units.RemoveUnit(OTHER);
        // An idle tag has the UnitInstantId 0. Boars are brought in until one of them gets this
        // very tag, because a different tag would prove nothing about leftovers. The IDs start at
        // 100 to stay clear of OTHER.
        for (int id = 100; tag.UnitInstantId == 0; id++) Come(id, BOAR);
        Assert.False(tag.m_objGuild.Active || tag.m_objTitle.Active || tag.m_sprFieldPkWantedIcon.Active);
    }

    /// <summary>
    /// The objective's category selects the icon: Hunt gives QuestCondition, Meeting gives
    /// QuestDialog and Gesture gives QuestGesture. The second row differs from the first only in
    /// that no quest follows (next is 0), and that alone takes the icon away.
    /// </summary>
    [Theory]
    [InlineData(BOAR, QuestCategory_e.Hunt, 2, eSTATUS_TYPE.QuestCondition)]
    [InlineData(BOAR, QuestCategory_e.Hunt, 0, eSTATUS_TYPE.None)]
    [InlineData(FOLK, QuestCategory_e.Meeting, 2, eSTATUS_TYPE.QuestDialog)]
    [InlineData(FOLK, QuestCategory_e.Gesture, 2, eSTATUS_TYPE.QuestGesture)]
    public void QuestsMarkWhomTheyAreAboutUnlessTheStoryEndsThere(int kind, QuestCategory_e wish, int next, eSTATUS_TYPE status)
    {
        // The same number is the objective's target and the kind of the unit that comes, so the
        // quest is about that unit. Quest 2 exists so that a Quest_meta_next of 2 leads to a real
        // row.
        MetaTable.Instance.With(
            new quest_data
            {
                Meta_id = 1, Type = QuestType_e.Main, Quest_meta_next = next, Objective_type1 = wish, Objective_meta_id1 = kind, Objective_count1 = 1,
            },
            new quest_data { Meta_id = 2, Type = QuestType_e.Main, Order = 1 });
        // The unit is there before the quest begins, so the icon has to reach a tag that already
        // exists.
        Come(OTHER, kind);
        QuestManager.Instance.GetQuestHandler.SetNew(
            new() { QuestId = 1, Type = QuestType_e.Main, Objectives = [] }, 0, bWaitLevelUp: false);
        // This message also comes when a buff ends. The quest's icon must stay then.
        MessageSender.Instance.GameUpdateUnitStatusInMinigame(OTHER, bHide: false);
        Assert.Equal((status, status != eSTATUS_TYPE.None), (Tag.StatusType, Tag.m_sprIcon.Active));
    }

    [Fact]
    public void NamesStepUpForNearerOnesAndTheLastHaveToWait()
    {
        // The boars arrive in the order 2, 0, 3, 1, but stand at z 4, 4.02, 4.04 and 4.06 by
        // number. The result must therefore follow from where they stand and not from who came
        // first.
        foreach (int i in (int[])[2, 0, 3, 1]) Come(OTHER + i, BOAR, z: 4 + (i * 0.02f));
        // This one stands 3 to the side, so its name overlaps none of the others and needs no
        // offset.
        Come(OTHER + 4, BOAR, x: 3, z: 4);
        Pass(1.2f);
        UnitStatusBarItem[] tags = [.. Enumerable.Range(OTHER, 5).Select(id => m_ui.GetUnitStatus(id)!)];
        // Three names fit above each other, at offsets 0, 22 and 44. The fourth is crowded out and
        // keeps offset 0, so an offset of 0 alone doesn't tell whether a name is shown.
        Assert.Equal([false, false, false, true, false], tags.Select(tag => tag.IsCrowdedOut));
        Assert.Equal([0, 22, 44, 0, 0], tags.Select(tag => tag.OverlapOffset));
        // The offset has to move the node in the world too, not just be stored as a number.
        Assert.True(tags[1].Node.Position.Y > tags[0].Node.Position.Y + 0.05f);
    }

    /// <summary>Names are hidden where the message about a new level is shown, and come back afterwards.</summary>
    [Fact]
    public void NamesMakeWayForANewLevelAndComeBack()
    {
        // Their names are at the height of the eyes, so in the upper half of the screen.
        MetaTable.Instance.Get<unit_data>(BOAR)!.Height = 1.6;
        // Two columns, at x 0 and 3, with z running from 3 to 20.5, spread the names so that some
        // lie behind the message and others beside or below it.
        for (int i = 0; i < 8; i++) Come(OTHER + i, BOAR, x: (i % 2) * 3, z: 3 + (i * 2.5f));
        Pass(1.2f);
        // Names that are crowded out already are left out, because they would be hidden for
        // another reason than the message.
        UnitStatusBarItem[] tags = [.. Enumerable.Range(OTHER, 8).Select(id => m_ui.GetUnitStatus(id)!).Where(tag => tag.WantsRoom)];
        UIManager.Instance!.Open<Quests.LevelUpUI, Quests.LevelUpUI.LevelUpUIParam>(eUI_TYPE.LevelUp, new(null));
        Pass(1);
        // Without this check, the next one could pass even if no name had been in the way.
        Assert.Contains(tags, tag => !tag.WantsRoom);
        // A name gives way if it is less than 310 from the middle of the canvas and also less than
        // 300 from its top. For example, 200 to the side and 250 below the top hides it, while 350
        // below the top leaves it visible.
        Assert.All(tags, tag => Assert.Equal(tag.WantsRoom, Math.Abs(tag.ScreenPosition.X - (Canvas.Width / 2)) >= 310
            || Canvas.Height - tag.ScreenPosition.Y >= 300));
        // Five seconds after the message was opened, the names must be back.
        Pass(4);
        Assert.All(tags, tag => Assert.True(tag.WantsRoom));
    }

    [Fact]
    public void AShieldShowsUntilItIsBrokenAndMiniGamesShowNoHealth()
    {
        Come(OTHER, BOAR, more: (SyncVar.CREATURE_SHIELD_GAUGE, 50));
        // The steps build on each other, on one tag: 20 of 50 fills the bar to 0.4 and shows it, 0
        // hides it, and the return to 50 doesn't bring it back. The health bar stays visible
        // throughout.
        foreach ((float shield, bool shows) in ((float, bool)[])[(20, true), (0, false), (50, false)])
        {
            m_ui.SetUpdateStatus(OTHER, 100, 1, bDead: false, shield, shield / 50, bRevival: false);
            Assert.Equal((true, shows), (Tag.m_progressHpBar.Active, Tag.m_progressShieldBar.Active));
        }
        // The same SetStatus call is made with and without a mini-game processor, so the processor
        // alone accounts for the missing health bar.
        MiniGameManager.Instance.pMiniGameProcessor = new Node("game").Add<HideAndSeekGameProcessor>();
        m_ui.SetStatus(OTHER, true, true, bActiveHelth: true, bAlwaysHelth: true, true);
        Assert.False(Tag.m_progressHpBar.Active);
        MiniGameManager.Instance.DestroyProcessor();
        m_ui.SetStatus(OTHER, true, true, bActiveHelth: true, bAlwaysHelth: true, true);
        Assert.True(Tag.m_progressHpBar.Active);
    }

    [Fact]
    public void ACropCountsDownInThePlaceOfItsName()
    {
        Come(OTHER, BED);
        // A locked crop has an icon and no text, so the name label is switched off. The next state
        // has to switch it on again for the countdown.
        m_ui.UpdateStateCrop(OTHER, CropController.ePROGRESS.Lock, default);
        Assert.Equal(("farm_icon_lock", false), (Tag.m_sprIcon.SpriteName, Tag.m_lbName.Enabled));
        m_ui.UpdateStateCrop(OTHER, CropController.ePROGRESS.Middle, TimeManager.Instance.GetCurrentTime(false).AddSeconds(2));
        // This message colours the names of units anew. A crop's label shows a countdown instead
        // of a name and must keep its own colour.
        MessageSender.Instance.GameUpdateUnitNameColor();
        Assert.Equal((true, ConfigData.UIColor.DISABLE_TEXT_COLOR), (Tag.m_lbName.Enabled, Tag.m_lbName.Color));
        m_ui.UpdateStateCrop(OTHER, CropController.ePROGRESS.Complete, TimeManager.Instance.GetCurrentTime(false));
        Assert.Equal(LocalizeText.Translation(22301), Tag.m_lbName.Text);
        // A destroyed crop loses its tag at once, without the unit being removed.
        m_ui.UpdateStateCrop(OTHER, CropController.ePROGRESS.Destroy, default);
        Assert.Null(m_ui.GetUnitStatus(OTHER));
    }

    [Fact]
    public void NewsOfBuffsComeOneAtATimeAndFade()
    {
        Come(OTHER, BOAR);
        Step();
        // Both messages come in the same moment. After one second only the later one may be left,
        // and after two seconds none.
        MessageSender.Instance.GameBuffNotify(OTHER, "Warm", BuffResultType.Buff);
        MessageSender.Instance.GameBuffNotify(OTHER, "Cold", BuffResultType.Debuff);
        Pass(1);
        Assert.Equal("Cold", Assert.Single(Tag.Node.GetAll<NotifyBuffState>(below: true)).m_buffName.Text);
        Pass(1);
        Assert.Empty(Tag.Node.GetAll<NotifyBuffState>(below: true));
    }

    [Fact]
    public void ASecondEmoticonStaysItsWholeTimeAndTheWindowGoesWithTheLast()
    {
        MetaTable.Instance.With(
            new emoticon_data { Meta_id = 1, Emoticon_name = "emotion_smile" },
            new emoticon_data { Meta_id = 2, Emoticon_name = "emotion_cry" });
        UnitEmoticonUI faces = null!;
        // The second face comes 2.5 seconds after the first. At 5 seconds the first has run out
        // and the second, 2.5 seconds old, must still be there: the end of the first must not take
        // it along. At 6.2 seconds the second is over as well, and the window closes.
        foreach (int face in (int[])[1, 2])
        {
            faces = UIManager.Instance!.Open<UnitEmoticonUI, UnitEmoticonUI.UnitEmoticonParam>(eUI_TYPE.UnitEmoticon, new(OWN_ID, face))!;
            Pass(2.5f);
        }
        Assert.Equal("emotion_cry", Assert.Single(faces.Node.GetAll<UnitEmoticonItem>(below: true)).m_sprEmoticon.SpriteName);
        Pass(1.2f);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.UnitEmoticon));
    }

    [Fact]
    public void ThePlayerShowsOffForTenSecondsAndOthersUntilTheyStop()
    {
        MetaTable.Instance.With(new item_data { Meta_id = 30 });
        Come(OTHER, WARRIOR);
        UnitProudUI bubbles = Show(OWN_ID, 30);
        Show(OTHER, 30);
        Pass(9);
        // After 9 seconds the player's own bubble is still there, and it alone has a button to
        // close it.
        Assert.Equal([OWN_ID], Shown().Where(bubble => bubble.m_btnClose.Node.Active).Select(bubble => bubble.UnitInstantId));
        Pass(2);
        // Eleven seconds have passed, so the player's bubble has ended by itself, while the other
        // unit's bubble has no such limit.
        Assert.Equal(OTHER, Assert.Single(Shown()).UnitInstantId);
        // Item 0 means that the unit has stopped showing. As this was the last bubble, the window
        // closes with it.
        Show(OTHER, 0);
        Pass(0.6f);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.UnitProud));

        // Only a player who wants to see the item is told that it has been put away.
        FakeServerMessages.Take(new ardo_msg_area.sa_proud_item_info { Unit_instant_id = OTHER });
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.InGameNotice));
        // An empty list counts as an answer without items and opens the notice. The message before
        // it left Items unset, which must stay silent.
        FakeServerMessages.Take(new ardo_msg_area.sa_proud_item_info { Unit_instant_id = OTHER, Items = [] });
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.InGameNotice));

        List<UnitProudItem> Shown() => bubbles.Node.GetAll<UnitProudItem>(below: true);

        static UnitProudUI Show(int unit, int item) =>
            UIManager.Instance!.Open<UnitProudUI, UnitProudUI.UnitProudParam>(eUI_TYPE.UnitProud, new(unit, item))!;
    }
}
