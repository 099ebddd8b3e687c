/*
 * Checks which choices a dead player gets, in the prompt of its own and in the message box with
 * the revival layout, and how leaving a colosseum run is handled. The constructor sets up a field,
 * a dungeon, two kinds of revival stones and a limit of 3 revivals. Fall puts the player into a
 * zone with a given number of revivals left and opens the prompt; the tests then compare buttons,
 * labels and texts.
 */
using Ardo.Combat;
using Ardo.Content;
using Ardo.Data;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_party;
using dungeon_meta;
using item_meta;
using zone_meta;

namespace Ardo.Ui;

/// <summary>The choices that a dead player gets in the two revival windows.</summary>
public sealed class RevivalTests : GameHost
{
    const int FIELD = 1, DUNGEON = 2, STONE = 11, TIME_STONE = 12;

    public RevivalTests()
        : base(patched: true)
    {
        MetaTable.Instance.With(
            new zone_data { Meta_id = FIELD, Type = AreaType_e.Field },
            new zone_data { Meta_id = DUNGEON, Type = AreaType_e.Dungeon });
        MetaTable.Instance.With(new[] { STONE, TIME_STONE }.Select(id => new item_data { Meta_id = id }));
        var revive = ConfigManager.Instance.config.revive;
        (revive.NormalReviveItemID, revive.WyrmholdXReviveItemID) = (STONE, TIME_STONE);
        // Each stone is held as often as its id says, 11 and 12 times, so the count on its own
        // tells which kind was looked up.
        foreach (int id in (int[])[STONE, TIME_STONE])
            DataManager.Instance.Access<Item>().InsertElement(new ItemInfo { Item_db_id = id, Item_meta_id = id, Item_count = id }, bNew: false);
        DataManager.Instance.Access<Dungeon>().DungeonStepMeta = new() { Revive_cnt = 3 };
    }

    string m_chosen = "";

    static UIManager Ui => UIManager.Instance!;

    /// <summary>
    /// In the field there is no limit and so no count. In the dungeon 2 of 3 are left, or none,
    /// which turns the number red and takes the button away. With -1 the player can still revive,
    /// but a text replaces the numbers. The last two cases also show that the prompt and the box
    /// hide the stones under different conditions.
    /// </summary>
    [Theory]
    [InlineData(FIELD, 0, true, true, true, "")]
    [InlineData(DUNGEON, 2, true, true, true, "02[-]/03")]
    [InlineData(DUNGEON, -1, true, true, false, "20821")]
    [InlineData(DUNGEON, 0, false, false, true, "[f71616]00[-]/03")]
    public void ThePlaceDecidesWhatIsOffered(int zone, int left, bool possible, bool stonesInPrompt, bool stonesInBox, string count)
    {
        MsgBoxUI_Revival prompt = Fall(zone, left);
        Assert.Equal((possible, !possible), (prompt.m_btnResurrection.Active, prompt.m_objDisable.Active));
        Assert.Equal((stonesInPrompt, count != ""), (prompt.m_lbTicketCount.Active, prompt.m_lbDungeonCount.Active));
        // Compares the end of the text only, since a colour code may stand in front of the number.
        Assert.EndsWith(count, prompt.m_lbDungeonCount.Text);

        MsgBoxItem page = MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.RevivalButton, "", "", ePopUpType: MsgBoxUI.ePOPUP_TYPE.Revival))!.m_msgBoxItem;
        Assert.Equal((possible, stonesInBox), (page.m_TwoButtonRevival!.btnInfo1.btnObject.Active, page.m_PopUpRevival.m_lbLimit.Active));
        Assert.Equal(prompt.m_lbDungeonCount.Text, page.m_PopUpRevival.m_lbRevival.Text);
    }

    [Theory]
    [InlineData(false, "20833")]
    [InlineData(true, "20833\n20835")]
    public void WhoeverCantStandUpAnyMoreIsAdvisedToStayWithHisTeam(bool hasTeam, string text)
    {
        // The other member is online, so there is a team to stay with; without members the second
        // line of advice is left out.
        party_member_info other = new() { Pc_db_id = 40, Online = true, Grade = party_member_grade_e.Normal, Position = new() };
        DataManager.Instance.Access<Party>().SetPartyMembers(hasTeam ? [other] : []);
        Assert.Equal(text, Fall(DUNGEON, 0).m_lbDescription.Text);
    }

    /// <summary>
    /// The type of the dungeon must count only inside a dungeon: in the field the ordinary stones
    /// are used even with type 8 still set.
    /// </summary>
    [Theory]
    [InlineData(FIELD, 8, STONE)]
    [InlineData(DUNGEON, 1, STONE)]
    [InlineData(DUNGEON, 8, TIME_STONE)]
    public void DungeonsOutsideTimeCountTheirOwnStones(int zone, int type, int held)
    {
        DataManager.Instance.Access<Dungeon>().DungeonMeta = new() { Type = (DungeonType_e)type };
        Fall(zone, 1);
        Assert.Equal(held, RevivalText.RevivalStoneCount);
    }

    [Fact]
    public void TheBackKeyReachesNothingBelowThePrompt()
    {
        MsgBoxUI.Show("below", "");
        // This box lies below the prompt and could be closed with the back key. Both have to be
        // open after the key was pressed.
        Fall(FIELD, 0);
        Press("Escape");
        Step();
        Assert.True(Ui.IsOpenUI(eUI_TYPE.MsgBoxRevival) && Ui.IsOpenUI(eUI_TYPE.MsgBox));
    }

    /// <summary>The window has no main button. So a controller's attack button first marks the free way, and only the next press chooses it.</summary>
    [Fact]
    public void AControllerChoosesOnlyWhatIsMarked()
    {
        MsgBoxUI_Revival prompt = Fall(FIELD, 0, () => m_chosen = "safety");
        Pass(0.6f);
        for (int i = 0; i < 2; i++)
        {
            // At the start of both rounds nothing has been chosen yet; the frame around the marked
            // button is missing in the first and visible in the second.
            Assert.Equal(("", i == 1), (m_chosen, Ui.m_keyFrame!.Active));
            Press(Command.Attack);
            Assert.InRange(Vector2.Distance(Place(prompt.m_btnCancel), Place(Ui.m_keyFrame)), 0, 1);
            Pass(0.6f);
        }
        Assert.Equal("safety", m_chosen);
    }

    [Fact]
    public void LeavingWaitsForTheServerAndOnlyThenForgetsTheRun()
    {
        Ui.Open<MsgBoxUI_ExitColosseum, MsgBoxUI_ExitColosseum.Param>(eUI_TYPE.ExitColosseum, new("", "", 0))!.m_btnExit.OnClick();
        // The window closes at once, but the data of the run stays until the server confirms the
        // departure. Clearing it earlier would lose the run if the answer never came.
        Assert.True(Ui.IsWaiting() && !Ui.IsOpenUI(eUI_TYPE.ExitColosseum));
        Assert.NotNull(DataManager.Instance.Access<Dungeon>().DungeonStepMeta);
        FakeServerMessages.Take(new sa_zone_leave());
        Assert.Null(DataManager.Instance.Access<Dungeon>().DungeonStepMeta);
    }

    static MsgBoxUI_Revival Fall(int zone, int left, Action? onCancel = null)
    {
        // The player and the zone have to be set before the window opens, because it decides then
        // what to offer.
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.PC_DUNGEON_REVIVE_CNT] = left };
        DataManager.Instance.Access<Data.World>().SetZoneMetaData(zone);
        return Ui.Open<MsgBoxUI_Revival, MsgBoxUI_Revival.RevivalParam>(eUI_TYPE.MsgBoxRevival, new(null, onCancel))!;
    }
}
